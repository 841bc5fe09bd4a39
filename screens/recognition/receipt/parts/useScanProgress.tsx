import { useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { CAPTURE_ACTIONS } from '@/core/constants/lists';
import { t } from '@/core/i18n/translate';
import { NavigationService } from '@/core/navigation/NavigationService';
import { RouteActions } from '@/core/navigation/RouteActions';
import type { ScreenNavigation } from '@/core/navigation/types';
import { RouteNames } from '@/core/routeNames';
import { ButtonColors, RoundedButton, RoundedButtonSize } from '@/ui/buttons/RoundedButton';
import { useLatest } from '@/ui/hooks/useLatest';
import { useOnChange } from '@/ui/hooks/useOnChange';
import { AppIcons } from '@/ui/icons/registry';
import {
  AnimationTypes,
  type LoadingOverlayHandle,
  showLoadingOverlay,
} from '@/ui/overlays/actionOverlays/actionOverlays';
import { usePopup } from '@/ui/popups/context';
import { PopupType } from '@/ui/popups/types';
import { Padding } from '@/ui/tokens';

type Options = {
  navigation: ScreenNavigation<'Receipt'>;
  /** The pages have just been scanned. */
  isScan: boolean;
  /** Whoever scans from the Files tab may go on to the next receipt at once. */
  fromFilesScreen?: boolean;
  fromStartScreen?: boolean;
  /** The server has answered with the words of the first page, or that they will take a while. */
  isRead: boolean;
  hasFailed: boolean;
  openSheet: () => void;
};

/** Tells how a scan gets on: over the pages, or in a popup that offers the ways on. */
export function useScanProgress(options: Options) {
  const { navigation, isScan, fromFilesScreen, fromStartScreen, isRead, hasFailed, openSheet } = options;
  const { showOverlay, hideOverlay, updateOptions } = usePopup();
  const overlay = useRef<LoadingOverlayHandle>(undefined);
  /** The popup may have been put away by hand, and another be shown by now. */
  const isPopupShown = useRef(false);

  const endWait = useLatest(() => {
    overlay.current?.hide({ success: false });
    overlay.current = undefined;
  });
  const wait = () => {
    openSheet();
    if (isRead) return;
    const animationType = AnimationTypes.SCAN_RECEIPT;
    overlay.current = showLoadingOverlay({ infiniteLoading: true, tappable: true, animationType });
  };

  const goBack = () => {
    navigation.goBack();
    if (fromStartScreen) NavigationService.dispatch(RouteActions.navigate(RouteNames.HOME_START));
  };
  const scanNext = () =>
    NavigationService.dispatch(
      RouteActions.navigate(RouteNames.INFORMATION, { action: CAPTURE_ACTIONS.receipt }),
    );

  const openDoneOverlay = () => {
    const closeThen = (callback: () => void) => () => {
      hideOverlay();
      callback();
    };
    const screen = t(fromStartScreen ? 'tabbar.vorlaStart' : 'tabbar.information');
    showOverlay({
      type: PopupType.GENERAL,
      loading: true,
      icon: AppIcons.RECEIPT_BACKGROUND.free,
      headerText: t('receiptContentScreen.saving'),
      renderContent: () => (
        <WaysOn
          isShown={isPopupShown}
          returnTitle={t('receiptContentScreen.return', { screen })}
          onManage={closeThen(latestWait)}
          onReturn={closeThen(goBack)}
          onScanNext={closeThen(scanNext)}
        />
      ),
    });
  };

  const latestWait = useLatest(wait);
  const begin = useLatest(() => {
    if (!isScan) return;
    if (fromFilesScreen) openDoneOverlay();
    else wait();
  });
  useEffect(() => {
    begin();
    return endWait;
  }, [begin, endWait]);

  useOnChange(isRead, () => {
    if (!isRead) return;
    endWait();
    if (!isPopupShown.current) return;
    updateOptions({
      loading: false,
      icon: AppIcons.RECEIPT_DONE_DARK.free,
      headerText: t('receiptContentScreen.saved'),
    });
  });
  useOnChange(hasFailed, () => {
    if (!hasFailed) return wait();
    endWait();
    if (isPopupShown.current) hideOverlay();
  });
}

type WaysOnProps = {
  isShown: { current: boolean };
  returnTitle: string;
  onManage: () => void;
  onReturn: () => void;
  onScanNext: () => void;
};

function WaysOn({ isShown, returnTitle, onManage, onReturn, onScanNext }: WaysOnProps) {
  useEffect(() => {
    isShown.current = true;
    return () => {
      isShown.current = false;
    };
  }, [isShown]);

  const large = { size: RoundedButtonSize.LARGE };
  return (
    <View style={styles.buttons}>
      <RoundedButton {...large} title={t('receiptContentScreen.manage')} onPress={onManage} />
      <RoundedButton {...large} title={returnTitle} buttonColor={ButtonColors.GREY} onPress={onReturn} />
      <RoundedButton
        {...large}
        title={t('receiptContentScreen.scanNext')}
        buttonColor={ButtonColors.GREY}
        onPress={onScanNext}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  buttons: { gap: Padding.MEDIUM, paddingHorizontal: 3 * Padding.SMALL },
});
