/*
 * Says which screen belongs to which route name, in one list for each side of the sign-in.
 * `NavigatorFactory` mounts just one of the lists, so a name that is missing from it cannot be
 * reached by navigating until the stack is built from the other. The entries are getters, which
 * `forNavigator` passes on with a looser type, so a screen is looked up when it is needed. What
 * both sides need is kept in one shared list and spread into each.
 */
import type { ComponentType } from 'react';
import { IntroScreen } from '@/auth/intro/IntroScreen';
import { SignUpUserInfoScreen } from '@/auth/name/SignUpUserInfoScreen';
import { ResetPasswordScreen } from '@/auth/reset/ResetPasswordScreen';
import { LoginScreen } from '@/auth/signin/LoginScreen';
import { LoginWithEmailScreen } from '@/auth/signin/LoginWithEmailScreen';
import { SignupScreen } from '@/auth/signup/SignupScreen';
import { GeneralTermsScreen } from '@/auth/social/GeneralTermsScreen';
import { LearnMoreScreen } from '@/auth/terms/LearnMoreScreen';
import { TermsAndPrivacyScreen } from '@/auth/terms/TermsAndPrivacyScreen';
import { CardScreen } from '@/cards/card/CardScreen';
import { isKavloApp } from '@/core/config';
import type { ScreenName, ScreenProps, StackParams } from '@/core/navigation/types';
import { RouteNames } from '@/core/routeNames';
import { AssetViewScreen } from '@/partner/AssetViewScreen';
import { ChangeEmailScreen } from '@/screens/account/credentials/ChangeEmailScreen';
import { ChangePasswordScreen } from '@/screens/account/credentials/ChangePasswordScreen';
import { NotificationsScreen } from '@/screens/account/NotificationsScreen';
import { ActivityScreen } from '@/screens/activity/ActivityScreen';
import { HelpMeVorlaScreen } from '@/screens/guidance/questions/HelpMeVorlaScreen';
import { TutorialPageScreen } from '@/screens/guidance/tutorials/TutorialPageScreen';
import { TutorialsScreen } from '@/screens/guidance/tutorials/TutorialsScreen';
import { OnboardingHomeScreen } from '@/screens/onboarding/home/OnboardingHomeScreen';
import { ARNoteCarouselScreen } from '@/screens/pion-screens/ar/ARNoteCarouselScreen';
import { ARNoteScreen } from '@/screens/pion-screens/ar/ARNoteScreen';
import { NotePionScreen } from '@/screens/pion-screens/note/NotePionScreen';
import { PDFPionScreen } from '@/screens/pion-screens/pdf/PDFPionScreen';
import { PhotoPionScreen } from '@/screens/pion-screens/photo/PhotoPionScreen';
import { BrandPionScreen } from '@/screens/recognition/brand/BrandPionScreen';
import { ContentScreen } from '@/screens/recognition/plate/ContentScreen';
import { ReceiptContentScreen } from '@/screens/recognition/receipt/ReceiptContentScreen';
import { MovePionScreen } from '@/screens/search/move/MovePionScreen';
import { SearchScreen } from '@/screens/search/SearchScreen';
import { ReorderScreen } from '@/screens/start/reorder/ReorderScreen';
import { AppLockSettingsScreen } from '../lock/AppLockSettingsScreen';
import { AddScreen } from './AddScreen';

/** A function, so that the code of a screen runs when it is first opened and not while the app starts. */
export type LazyScreen<Name extends ScreenName> = () => ComponentType<ScreenProps<Name>>;
/**
 * The type ties each name to a screen that takes that route's parameters, so a mismatched pair
 * does not compile. As every key is optional, a route that was left out of a list raises no error.
 */
export type Routes = { [Name in keyof StackParams]?: LazyScreen<Name> };

/** The navigation kit takes screens and names apart. That they fit each other is checked where they are listed. */
export const forNavigator = (screen: () => unknown) => screen as () => ComponentType;

/**
 * A route here can be opened with or without a session. That does not keep it open across a
 * sign-out, since the stack is then replaced as a whole.
 */
const IN_BOTH: Routes = {
  [RouteNames.RESET_PASSWORD]: () => ResetPasswordScreen,
  [RouteNames.LEARN_MORE]: () => LearnMoreScreen,
  [RouteNames.GENERAL_TERMS]: () => GeneralTermsScreen,
  [RouteNames.TERMS_AND_PRIVACY]: () => TermsAndPrivacyScreen,
  [RouteNames.SIGNUP_USER_INFO]: () => SignUpUserInfoScreen,
  [RouteNames.LOGIN_WITH_EMAIL]: () => LoginWithEmailScreen,
  // When the stack begins here, the signed-in list is mounted. The entry in the signed-out list
  // serves for navigating here from a screen such as Intro.
  [RouteNames.ONBOARDING_HOME]: () => OnboardingHomeScreen,
  [RouteNames.CHANGE_EMAIL]: () => ChangeEmailScreen,
  [RouteNames.CHANGE_PASSWORD]: () => ChangePasswordScreen,
};

/**
 * Mounted for any first screen but "Main" and "OnboardingHome". Somebody with a token and a home
 * who has not consented starts at Intro, and so gets this list too.
 */
export const SIGNED_OUT_ROUTES: Routes = {
  // This has to stay, as it is the default first screen of `NavigatorFactory` and what the gate
  // falls back to.
  [RouteNames.INTRO]: () => IntroScreen,
  [RouteNames.LOGIN]: () => LoginScreen,
  [RouteNames.SIGNUP]: () => SignupScreen,
  ...IN_BOTH,
};

/** Beside "Main", which holds the tabs. */
export const SIGNED_IN_ROUTES: Routes = {
  ...IN_BOTH,
  // From here on the names are known only to the signed-in stack. Navigating to "Card" after a
  // sign-out, for example, finds no route and leaves Intro in place.
  [RouteNames.NOTE]: () => NotePionScreen,
  [RouteNames.PHOTO]: () => PhotoPionScreen,
  [RouteNames.PDF]: () => PDFPionScreen,
  [RouteNames.BRAND]: () => BrandPionScreen,
  // The same route can lie on the stack more than once: `push` adds another card each time, and
  // Back takes them off one by one.
  [RouteNames.CARD]: () => CardScreen,
  [RouteNames.NOTIFICATIONS]: () => NotificationsScreen,
  [RouteNames.AR_NOTE]: () => ARNoteScreen,
  [RouteNames.AR_CAROUSEL]: () => ARNoteCarouselScreen,
  [RouteNames.MOVE_PION]: () => MovePionScreen,
  [RouteNames.SEARCH]: () => SearchScreen,
  [RouteNames.CAPTURE_CONTENT_SCREEN]: () => ContentScreen,
  [RouteNames.RECEIPT]: () => ReceiptContentScreen,
  [RouteNames.TUTORIALS]: () => TutorialsScreen,
  [RouteNames.TUTORIAL_PAGE]: () => TutorialPageScreen,
  [RouteNames.REORDER]: () => ReorderScreen,
  [RouteNames.ACTIVITY]: () => ActivityScreen,
  [RouteNames.HELP_ME_VORLA]: () => HelpMeVorlaScreen,
  [RouteNames.ADD]: () => AddScreen,
  [RouteNames.APP_LOCK]: () => AppLockSettingsScreen,
  ...(isKavloApp && { [RouteNames.ASSET_VIEW]: () => AssetViewScreen }),
};
