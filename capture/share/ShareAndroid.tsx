/*
 * Shows the Android share sheet in one of three states: a loading overlay until the content is
 * known, a sign-in sheet when there are no homes, or the sheet that saves. The content comes from
 * useSharedContent, a press goes through useSaving, and opening or closing apps goes through the
 * bridge, which a caller may replace. A finished save and a failed read both end in hasEnded, and
 * the sheet closes once it is also in front. Cancel and the back button close it directly.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { t } from '@/core/i18n/translate';
import { useBackButton } from '@/core/navigation/useBackButton';
import { playHaptic } from '@/platform/system/haptics';
import { SelectorButton } from '@/ui/buttons/SelectorButton';
import { waitingTile } from '@/ui/icons/overlayPictures';
import { AppIcons } from '@/ui/icons/registry';
import { useIsInFront } from '@/ui/layers/roots';
import { LoadingActionOverlay } from '@/ui/overlays/actionOverlays/LoadingActionOverlay';
import { PRESSED_BUTTON_TYPE, type PressedButtonType } from '@/ui/overlays/overlayShell/Buttons';
import { OverlayComponent } from '@/ui/overlays/overlayShell/OverlayComponent';
import { HomePicker } from '@/ui/popups/homePicker/HomePicker';
import { DEFAULT_HOME_PICTURE } from '@/ui/popups/homePicker/RowHomePicker';
import { Color, FontStyle, Padding } from '@/ui/tokens';
import { Illustration } from './parts/Illustration';
import { SharePreview } from './parts/SharePreview';
import { useSaving } from './parts/useSaving';
import { type SharedContent, useSharedContent } from './parts/useSharedContent';
import { BUTTON_TYPES, SHARE_EVENTS, ShareAnalytics } from './shareAnalytics';
import { ShareBridge } from './shareBridge';
import type { ShareHome } from './shareRequests';
import { type ShareType, ShareTypeHelper } from './shareTypes';

/** How long the tick stays before the other app is back. */
const SHOW_DONE = 1000;

/** In milliseconds. On a good line the homes are known before. */
const SPINNER_TIMINGS = { delayIn: 500, fadeIn: 300 };

const { PHOTO, URL, NOTE } = ShareTypeHelper.TYPES;
const { INBOX, SAVE_AND_OPEN } = PRESSED_BUTTON_TYPE;

const logPress = (type: string, pionType: ShareType) =>
  ShareAnalytics.logEvent(SHARE_EVENTS.SHARE_BUTTON_PRESSED, { type, pionType });

function getTitle(type: ShareType, count: number) {
  // Only photos have a plural: three photos take the "photos" word and the multi-item title, while
  // two documents still get the single title of their type.
  const areMany = type === PHOTO && count > 1;
  const named = { type: t(`shareExtension.typeTitles.${areMany ? 'photos' : type}`) };
  return t(areMany ? 'shareExtension.multiItemsTitle' : 'shareExtension.singleItemTitle', named);
}

const Description = ({ children }: { children: string }) => (
  <Text style={styles.description}>{children}</Text>
);

type SheetProps = Omit<SharedContent, 'homes'> & { bridge: typeof ShareBridge; cancel: () => void };
/**
 * Homes are not null here, because ShareAndroid picks this sheet only when it has them.
 */
type SavingProps = SheetProps & { homes: readonly ShareHome[]; end: () => void };

const SignedOutSheet = ({ type, bridge, cancel }: SheetProps) => (
  <OverlayComponent
    icon={AppIcons.INBOX.free}
    titleString={t('shareExtension.login.title')}
    renderSmallImage={() => <Illustration sign="password" />}
    renderBottomContent={() => <Description>{t('shareExtension.login.description')}</Description>}
    leftButtonText={t('shareExtension.login.startVorla')}
    onLeftButtonPress={() => {
      logPress(BUTTON_TYPES.OPEN_APP, type);
      // Nothing waits for this call, since the default bridge catches and reports its own failure.
      // The sheet is not closed by it; cancel does that.
      void bridge.openVorlaAppLogin();
    }}
    rightButtonText={t('header.cancel')}
    onRightButtonPress={cancel}
    showSpinner={false}
    showDoneAnimation={false}
    handleAnimationFinished={() => {}}
  />
);

function SavingSheet({ type, items, homes, bridge, cancel, end }: SavingProps) {
  // The list has at least one entry, as useSharedContent refuses an empty one. Another home picked
  // after a failed try makes a new item there, but once the save has succeeded the item stays
  // where it went.
  const [home, setHome] = useState(homes[0]);
  const [isPickerOpen, setPickerOpen] = useState(false);
  // Saving to the inbox leaves pressed set and turns isSaved and isDone true. Saving and opening
  // turns isSaved true but sets pressed back to null and never sets isDone, so no tick is shown. A
  // failure only sets pressed back to null.
  const { pressed, isSaved, isDone, progress, save } = useSaving({
    type,
    items,
    openMoving: bridge.openVorlaMovePionScreen,
  });
  // After a save to the inbox the button still counts as pressed, so isSaved is needed to end the
  // saving state.
  const isSaving = pressed !== null && !isSaved;
  // With a single home there is nothing to pick: the description takes the selector's place and
  // the photo may be taller.
  const hasChoice = homes.length > 1;

  const press = (button: PressedButtonType) => {
    playHaptic('impactHeavy');
    logPress(button === INBOX ? BUTTON_TYPES.INBOX : BUTTON_TYPES.SAVE_AND_OPEN_APP, type);
    // No guard against a second press is needed here, because save ignores it while the first is
    // running.
    if (home) void save(button, home.id);
  };

  const getTitleString = () => {
    // This has to be asked first: after a save to the inbox isSaving is false again, and the title
    // would fall back to the one from before the press.
    if (isDone) return t('shareExtension.savedInboxOverlay');
    return isSaving ? t('shareExtension.uploading') : getTitle(type, items.length);
  };

  const renderBottomContent = () =>
    hasChoice ? (
      <SelectorButton
        hasTriangle
        title={home?.title ?? ''}
        icon={home?.image?.smallUrl ? { uri: home.image.smallUrl } : DEFAULT_HOME_PICTURE}
        onPress={() => setPickerOpen(true)}
        touchableContainerStyle={styles.home}
      />
    ) : (
      <Description>{t('shareExtension.buttonsDescription')}</Description>
    );

  // Links and notes send no files and so have no progress to report, which is why the spinner is
  // for them alone. Photos and documents show circles in the preview instead.
  return (
    <>
      <OverlayComponent
        icon={AppIcons.INBOX.free}
        titleString={getTitleString()}
        renderSmallImage={() => (
          <SharePreview
            type={type}
            items={items}
            progress={progress}
            isSaving={isSaving}
            showAlmostUploaded={pressed === SAVE_AND_OPEN}
            isLow={hasChoice}
          />
        )}
        renderBottomContent={renderBottomContent}
        leftButtonText={t('shareExtension.saveAndOpen')}
        onLeftButtonPress={() => press(SAVE_AND_OPEN)}
        rightButtonText={t('shareExtension.saveToInbox')}
        onRightButtonPress={() => press(INBOX)}
        pressedButtonType={pressed}
        cancelText={t('header.cancel')}
        onPressCancel={cancel}
        showSpinner={!isSaved && (type === URL || type === NOTE)}
        showDoneAnimation={isDone}
        handleAnimationFinished={() => setTimeout(end, SHOW_DONE)}
      />
      <HomePicker
        isShareModal
        visible={isPickerOpen}
        homes={homes}
        selectedHomeId={home?.id}
        hideOverlay={() => setPickerOpen(false)}
        onPressHome={({ id }) => setHome(homes.find((other) => other.id === id))}
      />
    </>
  );
}

/** The sheet over another app that shares something with this one. */
export function ShareAndroid({ bridge = ShareBridge }: { bridge?: typeof ShareBridge }) {
  const isInFront = useIsInFront();
  const [hasEnded, setEnded] = useState(false);
  const end = () => setEnded(true);
  const content = useSharedContent(bridge, end);
  // Only what is in front can be closed. The person may have left meanwhile, and finds the other app when they return.
  useEffect(() => {
    // Either condition may come true last, so both are dependencies: a save that ends while the
    // sheet is hidden closes it on return.
    if (hasEnded && isInFront) void bridge.closeShareExtension();
  }, [hasEnded, isInFront, bridge]);

  const cancel = () => {
    playHaptic('impactHeavy');
    // This function is made before the check for content below, so the type may not be known yet.
    if (content) logPress(BUTTON_TYPES.CANCEL, content.type);
    void bridge.closeShareExtension();
  };
  // The app itself may be open behind the other one, and would take the press for its own.
  const handleBack = () => {
    void bridge.closeShareExtension();
    return true;
  };
  useBackButton(handleBack, { enabled: isInFront });

  // Ending without content means that the read failed or was given up, and nothing is drawn while
  // the sheet closes. After a save the content is still there, so the sheet stays visible until it
  // is closed.
  if (!content)
    return hasEnded ? null : (
      <LoadingActionOverlay {...SPINNER_TIMINGS} image={waitingTile} infiniteLoading tappable={false} />
    );
  // Null homes lead to the sign-in sheet. An empty list would count as signed in, but it is
  // refused earlier.
  const { homes, ...shared } = content;
  return homes ? (
    <SavingSheet {...shared} homes={homes} bridge={bridge} cancel={cancel} end={end} />
  ) : (
    <SignedOutSheet {...shared} bridge={bridge} cancel={cancel} />
  );
}

/**
 * Shared by the home selector and the description, so the space below stays the same whichever is
 * shown.
 */
const BELOW = { marginBottom: 2 * Padding.MEDIUM };

const styles = StyleSheet.create({
  home: { ...BELOW, maxWidth: '100%' },
  description: {
    ...FontStyle.TEXT_NORMAL,
    color: Color.BLACK(60),
    textAlign: 'center',
    ...BELOW,
  },
});
