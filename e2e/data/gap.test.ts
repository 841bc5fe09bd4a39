import { createCard } from '@/data/cards/actions';
import { CardsActionTypes } from '@/data/cards/actionTypes';
import { getTimelines } from '@/data/general/timelineSections';
import { updateHome } from '@/data/homes/actions';
import { HOMES } from '@/data/homes/actionTypes';
import { getHomeByIdJs } from '@/data/homes/selectors';
import { getHomeCardlessPions } from '@/data/information/selectors';
import { createPion } from '@/data/pions/actions';
import { getFavoriteItems } from '@/data/quickStart/selectors';
import { createTask, fetchTasksActions, newTask, TASKS, TASKS_LISTS, tasksLists } from '@/data/tasks/actions';
import { getAllTasksByHomeIdJS } from '@/data/tasks/selectors';
import { Person } from './parts/household';
import { eventually, serverForFile } from './parts/phone';

const server = serverForFile();

/** Of the phone that was started last, as its modules are loaded anew. */
const loadHooks = () => ({
  ...(require('react-redux') as typeof import('react-redux')),
  ...(require('@react-navigation/native') as typeof import('@react-navigation/native')),
  ...(require('@react-navigation/native-stack') as typeof import('@react-navigation/native-stack')),
  ...(require('@testing-library/react-native/pure') as typeof import('@testing-library/react-native/pure')),
  ...(require('@/screens/start/parts/useStartFetches') as typeof import('@/screens/start/parts/useStartFetches')),
  ...(require('@/screens/search/information/parts/useHomeFiles') as typeof import('@/screens/search/information/parts/useHomeFiles')),
  ...(require('@/screens/activity/timeline/parts/useTimelineFetch') as typeof import('@/screens/activity/timeline/parts/useTimelineFetch')),
  ...(require('@/ui/hooks/useRequest') as typeof import('@/ui/hooks/useRequest')),
  createElement: (require('react') as typeof import('react')).createElement,
});
let app: ReturnType<typeof loadHooks>;

type Routes = Record<'Start' | 'Others', { homeId: string }>;
type Props = { route: { params: { homeId: string } } };

function Start({ route: { params } }: Props) {
  app.useHomes();
  app.useHomeNews(params.homeId);
  app.useWhatsNew(params.homeId);
  return null;
}

function Others({ route: { params } }: Props) {
  const { homeId } = params;
  app.useHomeFiles(homeId);
  app.useTimelineFetch({ homeId, onEnded: () => {} });
  app.useRequest(TASKS_LISTS, tasksLists.fetch());
  app.useRequest(TASKS, fetchTasksActions.fetch({ crowListId: null, homeId }));
  return null;
}

/** Screens that show nothing, but ask for what the app's tabs do. */
function openScreens({ app: { store } }: Person, homeId: string) {
  app = loadHooks();
  const { createElement: element, createNavigationContainerRef, createNativeStackNavigator } = app;
  const { Navigator, Screen } = createNativeStackNavigator<Routes>();
  const navigation = createNavigationContainerRef<Routes>();
  const screens = Object.entries({ Others, Start }).map(([name, component]) =>
    element(Screen, { key: name, name: name as keyof Routes, component, initialParams: { homeId } }),
  );
  const container = element(
    app.NavigationContainer,
    { ref: navigation } as never,
    element(Navigator, null, screens),
  );
  app.render(element(app.Provider, { store } as never, container));
  // From here on the answers draw them, whenever they come.
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: false });
  return {
    openStart: () => navigation.navigate('Start', { homeId }),
    goBack: () => navigation.goBack(),
  };
}

test('after a gap what is in view is right, and the rest when it comes into view', async () => {
  const anna = await Person.signedIn(server(), 'Anna');
  const bo = await Person.signedIn(server(), 'Bo');
  const home = await anna.makeHome('Villa');
  await anna.takeIn(bo);
  await anna.does(createCard.fetch({ home, title: 'Boat' }));
  const screens = openScreens(bo, home);
  const asked = (type: string) => bo.actions.filter((action) => action.type === type);
  await eventually(() => expect(asked(CardsActionTypes.ALL_HOME_CARDS.SUCCESS)).toHaveLength(1));
  screens.openStart();
  await bo.idle();

  bo.line.breakOff();
  await anna.does(updateHome.fetch({ id: home, city: 'Hamnby' }));
  await anna.does(createCard.fetch({ home, title: 'Shed' }));
  const shed = anna.folder('Shed').id;
  await bo.ask('mutation ($id: ID) { addToFavorites(objectId: $id, objectType: card) }', { id: shed });
  await anna.does(createPion.fetch({ home, type: 'note', payload: { title: 'Bill' } }));
  const event = { eventTitle: 'Painted', startDate: '2024-03-05T12:00:00.000Z' };
  await anna.does(createPion.fetch({ cardId: shed, type: 'timeline', payload: event }));
  anna.dispatch(newTask.create({ tasksList: null, home: { id: home, title: 'Villa' } }));
  const taskId = getAllTasksByHomeIdJS(anna.state, home)[0]?.id as string;
  await anna.does(createTask.fetch({ homeId: home, type: 'task', payload: { title: 'Rake', taskId } }));

  const inView = () => [
    getHomeByIdJs(bo.state, home)?.city,
    getFavoriteItems(bo.state, home).map(({ title }) => title),
  ];
  const rest = () => [
    getHomeCardlessPions(bo.state, home).map(({ title }) => title),
    JSON.stringify(getTimelines(bo.state)).includes('Painted'),
    getAllTasksByHomeIdJS(bo.state, home).map(({ title }) => title),
    bo.folder('Shed')?.title,
  ];
  const before = rest();
  bo.line.restore();
  await eventually(() => expect(inView()).toEqual(['Hamnby', ['Shed']]));
  await bo.idle();
  expect(rest()).toEqual(before);

  screens.goBack();
  await eventually(() => expect(rest()).toEqual([['Bill'], true, ['Rake'], 'Shed']));
  // The home came whole only the first time.
  const [, second, ...more] = asked(CardsActionTypes.ALL_HOME_CARDS.SUCCESS);
  expect([second?.payload.cards.map(({ title }: { title: string }) => title), more]).toEqual([['Shed'], []]);
  app.cleanup();
});

test('what changes while the socket is still coming up shows, and only then is anything asked for twice', async () => {
  const anna = await Person.signedIn(server(), 'Anna');
  const bo = await Person.signedIn(server(), 'Bo');
  const home = await anna.makeHome('Villa');
  await anna.takeIn(bo);
  const startAgain = async (meanwhile = async () => {}) => {
    await bo.stop();
    bo.actions.length = 0;
    bo.line.holdsSockets = true;
    await bo.start();
    openScreens(bo, home).openStart();
    const asked = () => bo.actions.filter(({ type }) => type === HOMES.SUCCESS).length;
    await eventually(() => expect(asked()).toBe(1));
    await bo.idle();
    await meanwhile();
    bo.line.restore();
    await eventually(() => expect(bo.isListening).toBe(true));
    return asked;
  };

  await startAgain(() => anna.does(updateHome.fetch({ id: home, city: 'Hamnby' })).then(() => {}));
  await eventually(() => expect(getHomeByIdJs(bo.state, home)?.city).toBe('Hamnby'));
  app.cleanup();

  const asked = await startAgain();
  await bo.idle();
  expect(asked()).toBe(1);
  app.cleanup();
});
