/*
 * Opens the screens of the app one by one from tables, checks that each shows what it should, and
 * goes back to where it began. The types of the tables tie a screen's name to the parameters of
 * its route. Items needed as parameters are looked up in the filled home before the first visit. A
 * visit ends where the next one starts, so the visits must run one after another.
 */
import type { SettingsPageType } from '@/core/constants/lists';
import type { RouteParams, ScreenName } from '@/core/navigation/types';
import { fillHome } from '../../tools/tour/fillHome';
import type { HomeServer } from '../homeServer';
import type { Person } from '../seed';
import { goBack, HOME, openRoute, press, see, startApp, startSignedIn } from './phone';

/**
 * The keys are titles of folders that `fillHome` makes, and the values are the kinds to find
 * there. `as const` keeps them literal, from which `Kind` becomes the union of the six.
 */
const KINDS = {
  Kitchen: ['photo'],
  'Washing machine': ['note', 'pdf', 'brand', 'receipt', 'typePlate'],
} as const;
type Kind = (typeof KINDS)[keyof typeof KINDS][number];
type Item = { id: string; cardId: string };

/** What the screen shows, what it is opened for, and the button that leaves it where Back is not to. */
type Visit<Name extends ScreenName> = ({ heading: string | RegExp } | { text: string | RegExp }) & {
  /**
   * Without it the visit ends with `goBack`. The condition below makes `params` optional where the
   * route can do without them and required elsewhere.
   */
  leave?: string;
} & (undefined extends RouteParams[Name]
    ? { params?: (items: Record<Kind, Item>) => RouteParams[Name] }
    : { params: (items: Record<Kind, Item>) => RouteParams[Name] });

type SignedOut = 'Intro' | 'Login' | 'SignUp';
/** Other stories open these: from the end of a sign-up nothing leads back, and only the partner edition has assets. */
type Elsewhere = 'SignUpUserInfo' | 'AssetViewScreen';

const SIGNED_OUT: { [Name in SignedOut]: Visit<Name> } = {
  Intro: { text: 'Learn more' },
  Login: { heading: 'Log in' },
  SignUp: { text: 'Enter e-mail' },
};

/**
 * The mapped type demands an entry for each screen name that is not set apart above, so a new
 * screen without a visit does not compile.
 */
const SIGNED_IN: { [Name in Exclude<ScreenName, SignedOut | Elsewhere>]: Visit<Name> } = {
  Main: { heading: HOME },
  HomeStart: { heading: HOME },
  Browse: { heading: 'Folders' },
  Information: { heading: 'Files' },
  HomeTimeline: { heading: 'Timeline' },
  TasksLists: { heading: 'Tasks' },

  LoginWithEmail: { heading: 'Log in', params: () => ({ email: 'anna@example.com' }) },
  GeneralTerms: { heading: 'Terms and Privacy', leave: 'Cancel', params: () => ({ authType: 'google' }) },
  TermsAndPrivacy: { heading: 'Terms of Service' },
  LearnMore: { heading: 'This is Vorla' },
  ResetPassword: { heading: 'Forgot password' },
  OnboardingHome: { heading: /add your home/, params: () => ({ isFirstHome: false }) },
  ChangeEmailScreen: { heading: 'Change e-mail' },
  ChangePasswordScreen: { heading: 'Change password' },

  Card: { text: 'The new kitchen', params: ({ photo }) => ({ id: photo.cardId }) },
  Note: { text: /^Run it empty/, params: ({ note }) => note },
  Photo: { text: 'Add caption', params: ({ photo }) => photo },
  PDF: { text: 'Document', params: ({ pdf }) => pdf },
  Brand: { text: 'Serial', params: ({ brand }) => brand },
  Receipt: { text: 'Hemköp El', params: ({ receipt: { id, cardId } }) => ({ pionId: id, cardId }) },
  CaptureContentScreen: {
    text: 'Add details',
    // This route calls the item `pionId`, so the id is renamed, as for Receipt.
    params: ({ typePlate: { id, cardId } }) => ({ pionId: id, cardId }),
  },
  ARNote: { heading: 'AR markers', params: ({ photo: { cardId } }) => ({ cardId }) },
  ARCarousel: { text: /^This is no longer here/ },
  MovePion: {
    text: 'Search destination',
    // Loaded when the visit is made, not when the table is built. The type is added because `Item`
    // carries just the ids, and the route is given an immutable value.
    params: ({ note }) => ({ pion: require('@/core/immutable').toImmutable({ ...note, type: 'note' }) }),
  },

  Add: { text: 'ADD' },
  Activity: { heading: 'Activities' },
  Search: { text: `Search in ${HOME}` },
  Notifications: { heading: 'Notifications' },
  Tutorials: { heading: 'How Vorla works' },
  TutorialPage: {
    text: 'Your home has a lot to tell',
    params: () => ({ tutorial: require('@/core/guidance/tutorials').howVorlaWorks[0] }),
  },
  Reorder: {
    heading: 'Homes',
    params: () => ({ type: 'homes', data: [], homeId: null, headerTitle: 'Homes' }),
  },
  AppLock: { heading: 'App lock' },
  HelpMeVorla: { heading: 'Help Me, Vorla!' },
};

/**
 * The key is also the name of the parameter that opens the page, and the value is a text to be
 * seen there.
 */
const SETTINGS: { [Page in SettingsPageType]: string } = {
  account: 'Account for',
  properties: 'Users with access',
  about: 'Learn how Vorla works',
};

/**
 * Looser than `Visit`, so that one function can take the entries of all the tables.
 */
type AnyVisit = { heading?: string | RegExp; text?: string | RegExp; leave?: string };

/** Opens what has this name, and comes back to where `home` is seen. */
async function visit(
  name: string,
  { heading, text = '', leave }: AnyVisit,
  open: () => Promise<void>,
  home: () => Promise<unknown>,
) {
  try {
    await open();
    // A heading is sought by its role, so a tab or button with the same words does not pass for
    // the screen.
    await (heading ? see(heading, { role: 'heading' }) : see(text));
    await (leave ? press(leave) : goBack());
    await home();
  } catch (error) {
    // Many screens share one test, so the message is given the name of the one that failed:
    // "Photo: ..." for example. The first error stays as the cause.
    throw new Error(`${name}: ${(error as Error).message}`, { cause: error });
  }
}

/** The tables have checked that these belong together. */
const open = openRoute as (name: string, params?: object) => Promise<void>;

async function itemsOf(server: HomeServer, { token }: Person, folders: Map<string, string>) {
  const items = {} as Record<Kind, Item>;
  for (const [title, kinds] of Object.entries(KINDS)) {
    const cardId = folders.get(title) ?? '';
    const { pions } = (
      await server.ask('query ($id: ID) { card(id: $id) { pions { id type } } }', { id: cardId }, token)
    ).card;
    // Takes the first item of the kind. If the folder has none, reading its id throws during the
    // seed, before any screen is opened.
    for (const kind of kinds)
      items[kind] = { id: pions.find(({ type }: { type: string }) => type === kind).id, cardId };
  }
  return items;
}

test('every screen and every page of the settings opens in a home that is lived in, and leads back', async () => {
  // Filled by the seed and read in the loop below, which runs after `startSignedIn` has finished.
  let items = {} as Record<Kind, Item>;
  await startSignedIn({
    seed: async ({ server, anna, home }) => {
      const { folders } = await fillHome(server, anna, home);
      items = await itemsOf(server, anna, folders);
    },
  });
  // The tab and the heading are both required, as the home's name alone could be seen on other
  // screens, such as Search.
  const isBack = async () => {
    await see('Start', { role: 'tab' });
    await see(HOME, { role: 'heading' });
  };
  // The parameters are worked out inside the callback, so an error in them is reported with the
  // screen's name too.
  for (const [name, screen] of Object.entries(SIGNED_IN))
    await visit(name, screen, () => open(name, screen.params?.(items)), isBack);
  // The pages are no routes of their own: "about" becomes `{ about: {} }` for HomeStart.
  for (const [page, text] of Object.entries(SETTINGS))
    await visit(page, { text }, () => open('HomeStart', { [page]: {} }), isBack);
});

test('so does every screen before the sign-in', async () => {
  // Starts without signing in, so the visits come back to the intro, known by "Learn more".
  await startApp();
  for (const [name, screen] of Object.entries(SIGNED_OUT))
    await visit(
      name,
      screen,
      () => open(name),
      () => see('Learn more'),
    );
});
