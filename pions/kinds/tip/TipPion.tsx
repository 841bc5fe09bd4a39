/*
 * Shows a tip and turns a tap on it into the action that its payload names: a web page, a guided
 * message or another screen. Whatever the action, the tap ends in markAsRead, which a press on the
 * right title reaches directly. The component holds no state of its own: whether the tip looks
 * read comes from the record in its props.
 */
import { StyleSheet, Text, View } from 'react-native';
import { SuggestedActionSubTypes } from '@/core/constants/lists';
import { ActionPionTypes, PionTypes } from '@/core/constants/pions';
import { toPlain } from '@/core/immutable';
import { openInAppBrowser } from '@/core/links';
import { PionKind, type PionKindProps } from '@/pions/frame/PionKind';
import { addToRecent } from '@/pions/frame/recentEntry';
import { readTip } from '@/pions/status/readTip';
import { viewPion } from '@/pions/status/viewStatus';
import { showMessagingCarousel } from '@/platform/services/messaging';
import { CachedImage } from '@/ui/components/CachedImage';
import { Color, FontStyle, PionsStyles } from '@/ui/tokens';
import { openTipScreen } from './openTipScreen';

const PICTURE = { width: 88, height: 88 };

/**
 * Reports the view by id, adds the tip to the recent entries and then passes it to readTip. The
 * view request is not awaited, so the tap goes on without the server's answer.
 */
function markAsRead({ pion, card }: PionKindProps) {
  void viewPion({ id: pion.get('id') });
  addToRecent({ pion, card });
  readTip(pion, pion.get('card'));
}

/** Advice from the service, with something to do behind a tap. It is read once it was tapped. */
export function TipPion(props: PionKindProps) {
  const { pion, card, onPress, fromNotification, shadowsStyle } = props;
  const { payload, url, intercom, image, content, read, home } = toPlain(pion);

  const act = () => {
    switch (payload?.actionType) {
      case ActionPionTypes.URL:
        // A list that takes presses gets the record itself and opens nothing here. The two other
        // cases ignore onPress.
        if (onPress) onPress(pion);
        else void openInAppBrowser(url);
        break;
      case ActionPionTypes.INTERCOM:
        if (intercom?.subType === SuggestedActionSubTypes.CAROUSEL && intercom.value)
          showMessagingCarousel(intercom.value);
        break;
      case ActionPionTypes.NAVIGATION:
        // The folder's home comes before the tip's own, which serves when there is no card or its
        // home is null. These fields matter only for "Add", any other screen is opened without
        // them.
        if (payload.toScreen)
          openTipScreen(payload.toScreen, { title: null, home: card?.get('home') ?? home });
    }
    markAsRead(props);
  };

  // onPress is set to undefined after the spread, so PionKind does not get the list's handler. The
  // press comes to act, which decides whether to hand it on.
  return (
    <PionKind
      {...props}
      type={PionTypes.TIP}
      onPress={undefined}
      open={act}
      pressFields={{ title: payload?.title, url: payload?.url }}
      onPressRightTitle={() => markAsRead(props)}
      shadowsStyle={[!read && PionsStyles.shadowsPlateElevated, shadowsStyle]}
    >
      <View style={[styles.row, !fromNotification && styles.wide]}>
        {image?.url ? (
          <CachedImage source={{ uri: image.url }} priority="low" style={styles.picture} />
        ) : null}
        <Text style={[styles.text, read && styles.read]}>{content}</Text>
      </View>
    </PionKind>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-start' },
  wide: { width: '100%' },
  picture: { ...PICTURE, borderRadius: 8, marginRight: 13 },
  text: { ...FontStyle.TEXT_NORMAL, flex: 1, color: Color.BLACK_70 },
  read: { color: Color.BLACK_100 },
});
