/*
 * Offers three ways to enter brand and model: by hand, from a data plate or from a receipt. The
 * parent holds the visibility; a choice closes the overlay, is logged and, after a short delay,
 * opens the brand screen or the scanner for the same folder. `choose` builds the press handlers,
 * and `scan` the start of a scan. The closing is logged too.
 */
import { useEffect } from 'react';
import { StatusBar, StyleSheet, View } from 'react-native';
import { openDirectDocumentScanner, type ScanRequest } from '@/capture/scanner/directDocumentScanner';
import { showPlainAlert } from '@/core/alerts/alerts';
import { Analytics } from '@/core/analytics/analytics';
import { ACTIONS, CHOICES, EVENTS } from '@/core/analytics/events';
import { ActionPionTypes, PionTypes } from '@/core/constants/pions';
import { t } from '@/core/i18n/translate';
import { getCurrentScreenName } from '@/core/navigation/NavigationService';
import type { ScreenNavigation } from '@/core/navigation/types';
import { RouteNames } from '@/core/routeNames';
import type { ImmutableCard } from '@/data/records';
import { Color, Padding } from '@/ui/tokens';
import { BlurredOverlay } from './BlurredOverlay';
import { SourceComponent } from './SourceComponent';

/** The overlay is gone by then. */
const START_DELAY = 250;

/**
 * A call without `choice` spreads undefined, which adds no key, so a dismissal is logged without
 * one.
 */
const log = (action: string, choice?: string) =>
  void Analytics.logEvent(EVENTS.ACTION_TILE, {
    type: ActionPionTypes.ENTER_BRAND_AND_MODEL,
    action,
    ...(choice && { choice }),
    screen: getCurrentScreenName(),
  });

type Props = {
  card: ImmutableCard;
  isOverlayOpened: boolean;
  setIsBrandModelPionSourceOverlayOpened: (isOpen: boolean) => void;
  navigation: ScreenNavigation;
  testID?: string;
};

/** Asks how brand and model are to be entered. */
export function BrandModelPionSourceOverlay({
  card,
  isOverlayOpened,
  setIsBrandModelPionSourceOverlayOpened: setOpened,
  navigation,
  testID = 'BrandModelPionSourceOverlay',
}: Props) {
  const cardId = card.get('id');
  // The function given back is a cleanup: it runs when `isOverlayOpened` turns false or the
  // overlay is unmounted while open. It therefore logs after any closing, one that follows a
  // choice included.
  useEffect(() => (isOverlayOpened ? () => log(ACTIONS.DISMISS) : undefined), [isOverlayOpened]);

  // Gives back the handler, so nothing runs while drawing. Without a folder id the handler stops
  // at the alert: the overlay stays open, and nothing is logged or started.
  const choose = (choice: string, start: () => void) => () => {
    // Without a folder, what is entered would be lost.
    if (!cardId) return showPlainAlert({ title: '', message: t('card.onHoldError') });
    setOpened(false);
    log(ACTIONS.BRAND_AND_MODEL, choice);
    // `start` keeps the folder id of the render in which it was made, also if the card changes
    // within the 250 ms.
    setTimeout(start, START_DELAY);
  };
  // Two arrows: the first fixes the type, the second is the `start` that `choose` calls later.
  const scan = (type: ScanRequest['type']) => () => openDirectDocumentScanner({ type, cardId });

  return (
    <BlurredOverlay visible={isOverlayOpened} onClose={() => setOpened(false)} testID={testID}>
      <StatusBar hidden />
      <View style={styles.sources}>
        <SourceComponent
          imageSource={require('@/src/images/brandPionSources/manual.png')}
          imageStyle={{ width: 80, height: 40 }}
          backgroundColor={Color.WHITE}
          title={t('pion.brand.sourceTypes.manual.title')}
          subtitle={t('pion.brand.sourceTypes.manual.subtitle')}
          onPress={choose(CHOICES.ENTER_MANUALLY, () =>
            navigation.navigate(RouteNames.BRAND, { cardId, title: card.get('title') }),
          )}
          testID={`${testID}-manual`}
        />
        <SourceComponent
          imageSource={require('@/src/images/brandPionSources/dataPlate.png')}
          imageStyle={{ width: 80, height: 65 }}
          backgroundColor={Color.ALTO}
          title={t('pion.brand.sourceTypes.dataPlate.title')}
          subtitle={t('pion.brand.sourceTypes.dataPlate.subtitle')}
          onPress={choose(CHOICES.SCAN_DATA_PLATE, scan(PionTypes.TYPE_PLATE))}
        />
        <SourceComponent
          imageSource={require('@/src/images/brandPionSources/receipt.png')}
          imageStyle={{ width: 80, height: 80 }}
          backgroundColor={Color.BIANCA}
          title={t('pion.brand.sourceTypes.receipt.title')}
          subtitle={t('pion.brand.sourceTypes.receipt.subtitle')}
          onPress={choose(CHOICES.SCAN_RECEIPT, scan(PionTypes.RECEIPT))}
        />
      </View>
    </BlurredOverlay>
  );
}

const styles = StyleSheet.create({
  sources: { marginHorizontal: 2 * Padding.SMALL, pointerEvents: 'box-none' },
});
