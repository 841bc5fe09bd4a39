import type { BottomTabNavigationEventMap } from '@react-navigation/bottom-tabs';
import type { EventConsumer, RouteProp, StackActionHelpers } from '@react-navigation/native';
import type { NativeStackNavigationProp } from '@react-navigation/native-stack';
import type { ReorderItemType } from '@/core/constants/lists';
import type { SHARE_EXTENSION } from '@/core/constants/pions';
import type { TutorialRecord } from '@/core/guidance/types';
import type { RouteName } from '@/core/routeNames';
import type { AppleCredential } from '@/platform/signIn/appleSignIn';
import type { RouteAction } from './RouteActions';

/**
 * Every route with its parameters. `| undefined` marks a route that can be opened without any.
 * Parameters are merged, so one that is to act once is cleared by setting it to `undefined`.
 */
export type RouteParams = TabParams & StackParams;

type TabParams = {
  HomeStart: StartParams | undefined;
  Browse: (HomeArrival & { subTab?: string; create?: boolean }) | undefined;
  /** `action` is one of `CAPTURE_ACTIONS` and `subTab` a kind of pion, unless a link says something else. */
  Information: { action?: string; subTab?: string } | undefined;
  HomeTimeline: { addNew?: boolean; timelineId?: Id; homeId?: Id } | undefined;
  TasksLists:
    | {
        /** The list to open. Null opens the perspective of `sortingType`, else the unsorted tasks. */
        tasksList?: Id;
        sortingType?: RouteData['taskSorting'] | null;
        startAddingTask?: boolean;
        homeId?: Id;
        tabBarVisible?: boolean;
      }
    | undefined;
};

export type StackParams = {
  /** Holds the tabs, and hands its parameters to the start tab. */
  Main: StartParams | undefined;

  Intro: { flowType?: 'intro' | 'signUp' | 'login' | null } | undefined;
  Login: undefined;
  SignUp: undefined;
  LoginWithEmail: { email: string };
  SignUpUserInfo: undefined;
  GeneralTerms: { authType: 'google' | 'facebook' | 'apple'; authData?: AppleCredential };
  TermsAndPrivacy: { dataType?: RouteData['legalText']; source?: string } | undefined;
  LearnMore: undefined;
  ResetPassword: undefined;
  /** Without `isFirstHome` it is the first. */
  OnboardingHome: { isFirstHome?: boolean } | undefined;
  ChangeEmailScreen: undefined;
  ChangePasswordScreen: undefined;

  Card: CardParams | undefined;
  Note: (PionParams & { homeId?: Id; isNew?: boolean }) | undefined;
  Photo: (PionParams & { photoId?: Id }) | undefined;
  PDF: (PionParams & { page?: number }) | undefined;
  Brand: BrandParams | undefined;
  Receipt: ReceiptParams | undefined;
  CaptureContentScreen: ScanParams | undefined;
  ARNote: (PionParams & { homeId?: Id }) | undefined;
  /** `noteId` is the anchor of the note to open at. */
  ARCarousel: (PionParams & { noteId?: Id }) | undefined;
  MovePion: MovePionParams;

  Add: undefined;
  Activity: { subTab?: string } | undefined;
  Search: undefined;
  Notifications: undefined;
  Tutorials: { backTitle?: string; tutorialName?: string; tutorialPage?: PageNumber } | undefined;
  TutorialPage: { tutorial: TutorialRecord; page?: PageNumber; title?: string };
  Reorder: ReorderParams;
  AppLock: undefined;
  HelpMeVorla: undefined;
  /** The asset is known by its code, or by a link that ends in it. */
  AssetViewScreen: {
    type: 'visited' | 'scanned';
    code: string | null;
    url: string | null;
    onGoBack?: () => void;
  };
};

/** The types of `data/` that parameters have. That room lies above this one, and fills them in: `data/routeData.ts`. */
// biome-ignore lint/suspicious/noEmptyInterface: completed by interface merging
export interface RouteData {}

/** Records hold null for what they lack, and their fields are passed on as they are. */
type Id = string | null;
type Title = string | null;
/** Counted from 1. A link gives it as text. */
type PageNumber = number | string;

/** What each page of the settings can be asked to do as it opens. */
export type SettingsPageParams = {
  properties: {
    showInviteAlert?: boolean;
    setHomeImage?: boolean;
    /** An invitation that could not be sent, to be tried again. */
    invitation?: { firstName: string; email: string };
  };
  account: { setUserImage?: boolean };
  about: { showReviewDialog?: boolean };
};

/** The home that was just made or switched to. */
type HomeArrival = { id?: Id; isFirstHome?: boolean; showWelcome?: boolean };

/** The start tab opens a page of the settings when it is given that page's parameters. */
type StartParams = HomeArrival &
  Partial<SettingsPageParams> & {
    home?: RouteData['storedHome'];
    title?: Title;
    openHomeSettings?: boolean;
    subTab?: string;
    articleId?: Id;
    /** A pion that a push message announced, to be shown in a popup. */
    pushItem?: RouteData['pion'];
    tabBarVisible?: boolean;
  };

type CardParams = {
  /** Without it the screen makes a new folder, from `title`, `home` and `tags`. */
  id?: Id;
  title?: Title;
  home?: Id;
  tags?: readonly { id?: Id; title: string }[] | null;
  /** The text of the back button. */
  parentTitle?: Title;
  /** The folder from which a new one was begun. */
  parentCardId?: Id;
  /** The pion to scroll to. */
  pion?: RouteData['storedPion'] | null;
  /** It opens with its title being edited: this one is in use. */
  refusedTitle?: string;
  /** Shown until the folder is fetched. */
  cardImage?: { uri?: string | null; averageColor?: string | null } | null;
  addProduct?: boolean;
  addDataPlateProduct?: boolean;
  addItemBrand?: boolean;
  /** Back passes over the screen below, a new folder that was left empty. */
  skipRoute?: boolean;
};

/** A pion that is not given is looked up by its id among those of the folder. */
type PionInFolder = { pion?: RouteData['storedPion'] | null; cardId?: Id; fromSourceScreen?: RouteName };

type PionParams = PionInFolder & {
  /** Absent while the pion is still to be made. */
  id?: Id;
  /** The title of the folder. */
  title?: Title;
  subtitle?: Title;
  parentTitle?: Title;
  /** For the statistics. */
  pionType?: string;
};

type BrandParams = PionParams & { homeId?: Id; showTooltip?: boolean };

/** With `uris` and `type` but no `pionId`, the screen makes a pion of the pictures. */
type ScanParams = PionInFolder & {
  pionId?: Id;
  homeId?: Id;
  /** Without `cardId`, the title of the folder that takes the pion. */
  cardTitle?: Title;
  title?: Title;
  parentTitle?: Title;
  type?: string;
  uris?: readonly { path: string; url?: string; name?: string; mime?: string | null }[];
  /** When it is opened again since something was not sent: by which id its edits are known, and what the tries have left. */
  editsId?: Id;
  unsent?: RouteData['unsentScan'];
};

type ReceiptParams = ScanParams & {
  pionTitle?: Title;
  fromStartScreen?: boolean;
  fromFilesScreen?: boolean;
};

type MovePionParams = {
  /** The screen sets it to null once the pion is moved. */
  pion: RouteData['storedPion'] | null;
  /** The title of the folder that the pion comes from. */
  cardTitle?: Title;
  fromSourceScreen?: RouteName | typeof SHARE_EXTENSION;
  copyPion?: boolean;
  saveFromInbox?: boolean;
  /** Told the new folder when the person chooses not to go there. */
  onGoBack?: (card: { id: string; title?: string; pion?: RouteData['storedPion'] }) => void;
};

type ReorderParams = {
  [Type in ReorderItemType]: {
    type: Type;
    data: readonly RouteData['reorderItems'][Type][];
    homeId: Id;
    headerTitle: string;
    /** The first of a home's pictures is its cover. */
    hasMainImage?: boolean;
    /** What the list held at first, when it is opened again since it was not saved. */
    knownIds?: readonly string[];
  };
}[ReorderItemType];

/** The route names that have a screen. */
export type ScreenName = keyof RouteParams;
export type TabName = keyof TabParams;

/** A route's name and its parameters as a function's arguments, with `More` after them. */
export type RouteArguments<Name extends ScreenName, More extends [unknown?] = []> = Name extends unknown
  ? undefined extends RouteParams[Name]
    ? [name: Name, params?: RouteParams[Name], ...More]
    : [name: Name, params: RouteParams[Name], ...More]
  : never;

/** A screen's way to the others. A tab is reached by `navigate` from anywhere, but cannot be pushed. */
export type ScreenNavigation<Name extends ScreenName = ScreenName> = Pick<
  NativeStackNavigationProp<RouteParams, Name>,
  'goBack' | 'canGoBack' | 'isFocused' | 'setParams' | 'setOptions' | 'addListener'
> &
  StackActionHelpers<StackParams> &
  Pick<EventConsumer<BottomTabNavigationEventMap>, 'addListener'> & {
    /** With `pop` it returns to such a screen further down, in place of opening another. */
    navigate<To extends ScreenName>(...to: RouteArguments<To, [options?: { pop?: boolean }]>): void;
    dispatch(action: RouteAction): void;
  };

/** What the navigator hands the screen of a route: `ScreenProps<'Card'>`. */
export type ScreenProps<Name extends ScreenName> = {
  navigation: ScreenNavigation<Name>;
  route: RouteProp<RouteParams, Name>;
};

declare global {
  namespace ReactNavigation {
    /** Types `useNavigation()`. For `push` and `setParams`, ask for `useNavigation<ScreenNavigation>()`. */
    interface RootParamList extends RouteParams {}
  }
}
