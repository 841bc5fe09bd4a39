/*
 * Lays out the steps of creating a home as panels on one screen and shows those that fit the
 * current mode. `useHomeSteps` holds the mode, the answers and the handlers; a panel calls one of
 * them when it is done, and the mode that comes back decides what is visible next. The street
 * picture lies behind the panels, and the camera and the dialogs come after them. The screen
 * itself keeps no state.
 */
import { StatusBar, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { CheckInvitesOverlay } from '@/auth/invites/CheckInvitesOverlay';
import { FadeableView } from '@/auth/kit/FadeableView';
import { FullScreenCamera } from '@/capture/camera/FullScreenCamera';
import type { ScreenProps } from '@/core/navigation/types';
import { useRemoteFlag } from '@/core/remoteConfig';
import { firstName } from '@/data/general/selectors';
import { Color } from '@/ui/tokens';
import { Manual } from '../address/Manual';
import { ApartmentNumber } from './panels/ApartmentNumber';
import { AskProperty } from './panels/AskProperty';
import { Auto } from './panels/Auto';
import { GoogleMapsImage } from './panels/GoogleMapsImage';
import { HomeSuccess } from './panels/HomeSuccess';
import { HomeTypePicker } from './panels/HomeTypePicker';
import { Intro } from './panels/Intro';
import { PropertySuccess } from './panels/PropertySuccess';
import { SetImage } from './panels/SetImage';
import { SkipHomeCreation } from './panels/SkipHomeCreation';
import { WayOut } from './panels/WayOut';
import { type OnboardingHomeMode, OnboardingHomeModes } from './parts/modes';
import { useHomeSteps } from './parts/useHomeSteps';

/**
 * Short names for the modes that the panels are matched with below.
 */
const {
  INTRO,
  AUTO,
  MANUAL,
  TRULY_MANUAL,
  SUCCESS,
  TICKER,
  APARTMENT,
  ASK_PROPERTY,
  PROPERTY_SUCCESS,
  SET_IMAGE,
} = OnboardingHomeModes;

/** A new home, step by step: its address, a few questions about it, and its picture. */
export function OnboardingHomeScreen(props: ScreenProps<'OnboardingHome'>) {
  const name = useSelector(firstName);
  // Without maps the intro offers no automatic search, and leaving the address form leads back to
  // the intro instead of to the question about skipping.
  const hasMaps = useRemoteFlag('maps').value;
  // `flow` gathers what is left of the result, handlers and state alike.
  const { mode, homeTitle, ...flow } = useHomeSteps(props);
  // True if the current mode is among those given, so `is(MANUAL, TRULY_MANUAL)` keeps one form
  // visible across both modes.
  const is = (...modes: OnboardingHomeMode[]) => modes.includes(mode);

  // An address that was typed may have been found all the same. Its picture is left for the last step.
  const isTyped = flow.lastMode === TRULY_MANUAL;
  // Only null rules the picture out here; while the address of the image is undefined the
  // background still shows. `imageNotFound` below is stricter and takes both as missing. After a
  // typed address the background stays empty on the success step, even with a picture at hand, and
  // appears at `SET_IMAGE`.
  const showsStreet = is(AUTO, SUCCESS) && !isTyped && flow.googleImageUrl !== null;

  // The panels stay mounted and are told whether they are visible, while `WayOut` and the camera
  // exist only when needed. What comes later lies on top, so the background is first and the
  // dialogs and camera are last. The search and the form feed the same
  // `updateSuggestionAndMetadata`, so a change between them works on one suggestion. The type
  // picker saves its answers through `onHidden`, apart from `onFinish`, which leads on to the next
  // step.
  return (
    <View testID="OnBoardingHomeScreen" style={styles.screen}>
      <StatusBar hidden />
      <FadeableView visible={showsStreet || is(SET_IMAGE)} style={StyleSheet.absoluteFill}>
        <GoogleMapsImage googleImageUrl={flow.googleImageUrl} showPlaceholder={is(SET_IMAGE)} />
      </FadeableView>
      <Intro
        visible={is(INTRO)}
        firstName={name}
        onAuto={hasMaps ? flow.handleAutoLocation : undefined}
        onManual={flow.handleManualModeSelect}
        onSkip={flow.toggleSkipHomeModal}
      />
      <Auto
        visible={is(AUTO)}
        suggestion={flow.suggestion}
        streetViewMetadata={flow.streetViewMetadata}
        updateSuggestionAndMetadata={flow.updateSuggestionAndMetadata}
        onFinish={flow.handleAutoFinish}
        onManual={flow.handleManual}
        onSkip={flow.toggleSkipHomeModal}
      />
      <Manual
        visible={is(MANUAL, TRULY_MANUAL)}
        updateSuggestionAndMetadata={flow.updateSuggestionAndMetadata}
        onFinish={flow.handleManualFinished}
        handleCreateManualWithoutSuggestion={flow.handleCreateManualWithoutSuggestion}
        // Without a search the form is all there is, and its "Cancel" leads back.
        onSkip={hasMaps ? flow.toggleSkipHomeModal : flow.showIntro}
      />
      <HomeSuccess
        visible={is(SUCCESS)}
        homeTitle={homeTitle}
        imageNotFound={isTyped || !flow.googleImageUrl}
        onFinish={flow.handleSuccess}
        undoHomeCreation={flow.openPreviousMode}
      />
      <HomeTypePicker
        visible={is(TICKER)}
        homeTitle={homeTitle}
        onFinish={flow.handleTicker}
        onHidden={flow.saveAnswers}
        onWhyAskPress={flow.handleTickerWhyAskPress}
      />
      <ApartmentNumber visible={is(APARTMENT)} homeTitle={homeTitle} onFinish={flow.handleApartmentPress} />
      <AskProperty
        visible={is(ASK_PROPERTY)}
        homeTitle={homeTitle}
        busy={flow.isAskingProperty}
        onFinish={flow.handleAskProperty}
        onDecline={flow.handleDeclineProperty}
      />
      <PropertySuccess
        visible={is(PROPERTY_SUCCESS)}
        homeTitle={homeTitle}
        onFinish={flow.showSetImageScreen}
      />
      <SetImage
        visible={is(SET_IMAGE)}
        homeTitle={homeTitle}
        onFinish={flow.setCameraImage}
        onDecline={flow.setImageLater}
      />
      {is(INTRO) && <WayOut navigation={props.navigation} />}
      <SkipHomeCreation
        visible={flow.showSkipHomeModal}
        loading={flow.skipped}
        goBack={flow.toggleSkipHomeModal}
        onSkip={flow.handleSkip}
      />
      {flow.showCamera && (
        <FullScreenCamera
          visible
          returnImagesOnly
          showSpinner={flow.showCameraSpinner}
          close={flow.closeCamera}
        />
      )}
      <CheckInvitesOverlay />
    </View>
  );
}

/**
 * Whatever a panel draws beyond the edge of the screen is cut off.
 */
const styles = StyleSheet.create({ screen: { flex: 1, overflow: 'hidden', backgroundColor: Color.GRAY_1 } });
