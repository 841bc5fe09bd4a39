/*
 * Runs the real navigation on a real store and looks at it from outside: the current route, the
 * stack's routes, the logged screen views and events. `open` puts the store into a given state and
 * renders, and after that each change goes through `step`, so that React has settled before the
 * next line reads. Time stands still unless a test moves it.
 */
import { CommonActions } from '@react-navigation/native';
import { act, render, screen } from '@testing-library/react-native';
import { AppState, type AppStateStatus } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { EMPTY } from 'rxjs';
import { CardScreen } from '@/cards/card/CardScreen';
import { requestAction } from '@/core/actions/toolkit';
import { Analytics } from '@/core/analytics/analytics';
import {
  getAppState,
  getCurrentRoute,
  getCurrentRouteName,
  NavigationService,
} from '@/core/navigation/NavigationService';
import { RouteActions } from '@/core/navigation/RouteActions';
import type { RouteArguments, ScreenName, ScreenProps } from '@/core/navigation/types';
import { DEAUTHENTICATE } from '@/core/session/actions';
import { REHYDRATE } from '@/core/store/rehydrate';
import { dispatch, getStore } from '@/core/store/storeRef';
import type { AppAction } from '@/core/store/types';
import { AUTHENTICATE, generalCache } from '@/data/general/actions';
import { home, homes } from '@/data/homes/actions';
import { HOMES } from '@/data/homes/actionTypes';
import { setActiveTasksTab } from '@/data/tasks/actions';
import * as analyticsService from '@/platform/services/analytics';
import { pressBack } from '@/tools/jest/backButton';
import { startEpics } from '@/tools/jest/epics';
import { GlobalPopupProvider } from '@/ui/popups/context';
import { withAppState } from './appState';
import { Navigation } from './Navigation';

/**
 * The app-state wrapper is joined to the bare navigation, so the lock, links and push hooks play
 * no part here.
 */
const Root = withAppState(() => <Navigation onReady={() => {}} />);

const login = (homesCount: number) =>
  requestAction(AUTHENTICATE)({ userId: 'anna', token: 'secret', acceptPrivacy: true, homesCount });
/**
 * Id and title are the same word, so a test can set a home by "Cottage" and then find that word on
 * the screen.
 */
const twoHomes = homes.success({ homes: ['Birch', 'Cottage'].map((title) => ({ id: title, title })) });
const AT_HOME = [login(2), twoHomes, home.set({ id: 'Birch' })];

/**
 * The result of the action is dropped, so a promise that it returns is not awaited. The async
 * `act` still lets effects and updates run out.
 */
const step = (action: () => unknown) => act(async () => void action());
const navigate = <Name extends ScreenName>(...to: RouteArguments<Name>) =>
  step(() => NavigationService.dispatch(RouteActions.navigate<Name>(...to)));

/**
 * The actions are handed over before the first render, because the navigator picks its first
 * screen from the state it finds then.
 */
async function open(...happened: AppAction[]) {
  const app = startEpics(() => EMPTY, {}, [{ type: REHYDRATE }, ...happened]);
  render(
    <Provider store={getStore()}>
      <SafeAreaInsetsContext value={{ top: 0, bottom: 0, left: 0, right: 0 }}>
        <GlobalPopupProvider>
          <Root />
        </GlobalPopupProvider>
      </SafeAreaInsetsContext>
    </Provider>,
  );
  // An empty step lets what the first render has set going come to rest, so that the current route
  // can be read.
  await step(() => {});
  return app;
}

beforeEach(() => jest.useFakeTimers());
// This forgets the recorded calls but leaves the spies in place, so a spy from one test still
// records in the next.
afterEach(() => jest.clearAllMocks());

it('lets a screen above the tabs open one of them', async () => {
  await open(...AT_HOME);
  await navigate('Card', { id: 'boiler' });
  const { navigation } = screen.UNSAFE_getByType(CardScreen).props as ScreenProps<'Card'>;

  await step(() => navigation.navigate('Information', { subTab: 'note' }));
  expect(getCurrentRoute()?.name).toBe('Information');
  // One route means that the card was left for the tabs below it, and no second "Main" was put on
  // top.
  expect(NavigationService.getTopNavigator()?.getRootState()?.routes).toHaveLength(1);
});

it('finds a tab from any screen, goes back through the screens, and tells each of them', async () => {
  const viewed = jest.spyOn(analyticsService, 'logScreenView');
  await open(...AT_HOME);
  const openFolder = () =>
    step(() => NavigationService.dispatch(RouteActions.push('Card', { id: 'boiler' })));

  await openFolder();
  await step(() => NavigationService.dispatch(CommonActions.navigate('Settings') as never));
  await navigate('Browse', { showWelcome: true });
  expect(getCurrentRoute()).toMatchObject({ name: 'Browse', params: { showWelcome: true } });

  await openFolder();
  const handled: boolean[] = [];
  for (let press = 0; press < 3; press++) await step(() => handled.push(pressBack()));
  // The first press closes the card and shows Browse, the second goes from Browse to the start
  // tab, and the third finds nothing to go back to and answers false.
  expect(handled).toEqual([true, true, false]);
  expect(viewed.mock.calls.map(([name]) => name)).toEqual([
    'Main',
    'Card',
    'Browse',
    'Card',
    'Browse',
    'HomeStart',
  ]);
});

it('keeps the screens when the home is switched, and none when the person leaves', async () => {
  const { actions } = await open(...AT_HOME);
  await step(() => dispatch(home.set({ id: 'Cottage' })));
  expect(screen.getByText('Cottage')).toBeTruthy();
  // The count covers the whole run, the opening included, so switching homes has fetched no second
  // list.
  expect(actions.filter(({ type }) => type === HOMES.FETCH)).toHaveLength(1);

  // "ResetPassword" is in both route lists, so by its name alone it could outlast the sign-out.
  // "Card" is not among the signed-out routes, so navigating there afterwards leaves Intro alone.
  await navigate('ResetPassword');
  await step(() => dispatch(requestAction(DEAUTHENTICATE)()));
  await navigate('Card');
  expect(NavigationService.getTopNavigator()?.getRootState()?.routes).toMatchObject([{ name: 'Intro' }]);
});

it('leaves home creation only by its reset, whose parameters reach the start tab', async () => {
  await open(login(0));
  // With a home set the gate would now answer "Main", but `hasEnteredApp` was true before and
  // still is, so nothing is rebuilt and the person stays where they are.
  await step(() =>
    [twoHomes, home.set({ id: 'Birch' }), generalCache.increaseUserDataHomesCount()].map(dispatch),
  );
  expect(getCurrentRouteName()).toBe('OnboardingHome');

  // The id travels from "Main" through `TabNavigation`, which gives it to the start tab as its
  // initial parameters.
  await step(() => NavigationService.dispatch(RouteActions.reset({ name: 'Main', params: { id: 'Birch' } })));
  expect(getCurrentRoute()).toMatchObject({ name: 'HomeStart', params: { id: 'Birch' } });
});

it('starts on the tasks when it was left there', async () => {
  await open(...AT_HOME, setActiveTasksTab({ active: true }));
  expect(getCurrentRouteName()).toBe('TasksLists');
});

// The first row has no user id, so no `app_open`, and stands on Intro, so the time of the visit is
// logged. In the second, `isFirstHome: false` rules that time out, and the user id brings
// `app_open`.
it.each([
  ['a first visit', [], undefined, ['fs_time', 'app_to_background', 'app_to_forefront']],
  [
    'making a further home',
    AT_HOME,
    { isFirstHome: false },
    ['app_to_background', 'app_open', 'app_to_forefront'],
  ],
])('follows %s into the background and back', async (_, happened, params, events) => {
  const listeners: ((state: AppStateStatus) => void)[] = [];
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_type, listener) => {
    listeners.push(listener);
    return { remove: () => {} };
  });
  // This has to be set before `open`, since the hook reads the current state once, as it mounts.
  AppState.currentState = 'active';
  await open(...happened);
  if (params) await navigate('OnboardingHome', params);
  // In the second row the spy is already there while the app opens, so those events must be
  // dropped before counting.
  const logged = jest.spyOn(Analytics, 'logEvent').mockClear();
  const turn = (state: AppStateStatus) => step(() => listeners.map((listener) => listener(state)));
  const settle = () => step(() => jest.advanceTimersByTime(2000));

  await settle();
  expect(getAppState()).toBe('active');
  await turn('background');
  await settle();
  await turn('active');
  // The new state is passed on only after 2000 ms, so right after the return the app still counts
  // as in the background.
  expect(getAppState()).toBe('background');
  await settle();
  expect(getAppState()).toBe('active');
  expect(logged.mock.calls.map(([name]) => name)).toEqual(events);
});
