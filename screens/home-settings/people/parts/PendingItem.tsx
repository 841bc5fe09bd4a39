/*
 * Shows an invited person as an animated tile and asks in a dialog before it hands the id of the
 * invitation to onPress. Its only state is whether that dialog is open. The tile's styles come
 * from UserItem, so members and invited people have the same size in the strip.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { t } from '@/core/i18n/translate';
import type { HomeInvite } from '@/data/records';
import { awaited } from '@/ui/animations/awaited';
import { VectorAnimation } from '@/ui/animations/VectorAnimation';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { GlyphIcon } from '@/ui/icons/GlyphIcon';
import { SettingsModal } from '@/ui/settings/SettingsModal';
import { Color, FontStyle } from '@/ui/tokens';
import { userTile } from './UserItem';

type Props = { pendingInvite: HomeInvite; onPress: (inviteId: string) => void };

/** Somebody who is invited. A press offers to take the invitation back; the tile then goes with the invitation. */
export function PendingItem({ pendingInvite: { id, firstName = '', email, home }, onPress }: Props) {
  // Set by the press on the circle and cleared by the left button only. Confirming leaves it set:
  // the dialog is part of the tile and disappears when the parent stops rendering it.
  const [visible, setVisible] = useState(false);

  // Without a first name the button is labelled with the address instead, while the text under the
  // circle stays empty. The dialog shows the address in both cases, which tells apart two people
  // with the same first name.
  return (
    <View testID={`PendingHomeInvite#${id}`} style={userTile.tile}>
      <Touchable
        label={`${t('invite.stopDialogTitle')}, ${firstName || email}`}
        onPress={() => setVisible(true)}
        style={[userTile.circle, userTile.shadow]}
      >
        <VectorAnimation source={awaited} loop speed={0.2} style={StyleSheet.absoluteFill} />
        <GlyphIcon name="stop" size={12} color={Color.BLACK_50} />
      </Touchable>
      <Text numberOfLines={2} allowFontScaling={false} style={userTile.label}>
        {firstName}
      </Text>
      <SettingsModal
        visible={visible}
        title={t('invite.stopDialogTitle')}
        description={
          <>
            {t('invite.stopInvitationDescription', {
              invitedUserFirstName: firstName,
              invitedHome: home?.title,
            })}
            <Text style={FontStyle.TITLE_TINY}>{email}</Text>
          </>
        }
        extraDescription={t('invite.stopDialogBody')}
        textFromInvite
        leftButtonText={t('invite.stopDialogCancel')}
        onLeftButtonPress={() => setVisible(false)}
        rightButtonText={t('invite.stopDialogConfirm')}
        rightButtonStyle={styles.destructive}
        onRightButtonPress={() => onPress(id)}
      />
    </View>
  );
}

const styles = StyleSheet.create({ destructive: { color: Color.RED } });
