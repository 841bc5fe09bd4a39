/*
 * Draws the placeholder of an item that is still being fetched: an icon, a title, a stop button
 * and a line of text. The button ends nothing by itself. It opens an alert, and only the first
 * button of that alert calls deleteCardTask, which the parent passes in. The component holds no
 * state of its own.
 */
import { StyleSheet, Text, View } from 'react-native';
import { showAlert } from '@/core/alerts/showAlert';
import { PionTypes } from '@/core/constants/pions';
import { t } from '@/core/i18n/translate';
import { AnimatedPion } from '@/pions/frame/AnimatedPion';
import type { ConnectedPionProps } from '@/pions/frame/connectPion';
import { genericStyles } from '@/pions/frame/genericStyles';
import type { PionKindProps } from '@/pions/frame/PionKind';
import { PionTypeIcon } from '@/pions/frame/PionTypeIcon';
import { ColorType, HeightType, Tappable, WidthType } from '@/ui/buttons/touchables/Tappable';
import { Color, FontStyle, Padding, PionsStyles, Typography } from '@/ui/tokens';

/**
 * deleteCardTask may be absent. The alert then still opens, but its confirming button has no
 * handler to run.
 */
type Props = Pick<PionKindProps, 'pion'> & Partial<Pick<ConnectedPionProps, 'deleteCardTask'>>;

/** Stands for what the service still looks up. It has no frame, and goes when the answer is filed. */
export function PendingPion({ deleteCardTask }: Props) {
  // The confirming button comes first and the keeping one second, and the test picks them by that
  // order. The second has no onPress, so choosing it just leaves the search running.
  const callStopRequestAlert = () =>
    showAlert(
      t('pion.pending.stopFetchingAlertTitle'),
      t('pion.pending.stopFetchingAlertSubtitle'),
      [
        { text: t('pion.pending.stopFetchingAlertConfirm'), style: 'cancel', onPress: deleteCardTask },
        { text: t('pion.pending.stopFetchingAlertCancel') },
      ],
      // Otherwise Back would press the button of the style "cancel", which here stops the search for good.
      { cancelable: true },
    );

  return (
    <AnimatedPion
      testID="PendingPion"
      label={t('pion.pending.title')}
      shadowStyle={[PionsStyles.container, PionsStyles.platePassive]}
      style={[genericStyles.pionContainer, PionsStyles.platePassive]}
    >
      <View style={styles.content}>
        <View style={styles.header}>
          <PionTypeIcon type={PionTypes.PENDING} isLocked />
          <Text numberOfLines={1} style={styles.title}>
            {t('pion.pending.title')}
          </Text>
          <Tappable
            colorType={ColorType.BRIGHT}
            heightType={HeightType.SHORT}
            widthType={WidthType.WIDE}
            onPress={callStopRequestAlert}
            style={styles.stop}
          >
            <Text style={Typography.PION_BUTTON_TITLE}>{t('pion.pending.stopFetchingButtonTitle')}</Text>
          </Tappable>
        </View>
        <Text style={styles.text}>{t('pion.pending.subtitle')}</Text>
      </View>
    </AnimatedPion>
  );
}

/**
 * The title takes all the width that the icon and the button leave, which puts the button at the
 * right end. Its negative margin then moves it slightly into the margin of the content.
 */
const styles = StyleSheet.create({
  content: { margin: 10, marginRight: Padding.MEDIUM },
  header: { flexDirection: 'row', alignItems: 'center', marginBottom: 10 },
  title: { ...Typography.PION_HEADER_TEXT, flex: 1, color: Color.BLACK_70 },
  stop: { marginRight: -Padding.TINY },
  text: { ...FontStyle.TEXT_NORMAL, marginLeft: 2, color: Color.BLACK_100 },
});
