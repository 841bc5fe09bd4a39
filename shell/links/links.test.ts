/*
 * Tests links from both ends: `followLink` with many kinds of address, and `useIncomingLinks`,
 * which takes them from the system and holds them until the app is ready. `startApp` gives a store
 * and records of what was visited, dispatched and queried, and the expectations are made on those.
 * The browser, support, sharing and the loading overlay are mocked. A token is saved before each
 * test, which makes it a signed-in one unless the test resets the token.
 */
import { renderHook } from '@testing-library/react-native';
import { fromJS } from 'immutable';
import { openContactSupportComposer } from '@/core/alerts/support';
import { Analytics } from '@/core/analytics/analytics';
import { API_HOST } from '@/core/config';
import { getDeepLinkInAction } from '@/core/deepLinks/deepLinks';
import { resetToken, saveToken } from '@/core/request/token';
import { DEAUTHENTICATE } from '@/core/session/actions';
import { currentHomeId } from '@/core/session/selectors';
import { REHYDRATE } from '@/core/store/rehydrate';
import { getInitialDLParams } from '@/data/analytics/selectors';
import { getHomeId } from '@/data/homes/selectors';
import { getFirstLink, getLaunchLink, listenToLinks } from '@/platform/lifecycle/incomingLinks';
import { shareWords } from '@/platform/sharing/share';
import { openPageInApp } from '@/platform/viewers/browser';
import { NOTE, settle, startApp } from '@/tools/jest/outside';
import { showLoadingOverlay } from '@/ui/overlays/actionOverlays/actionOverlays';
import { followLink } from './followLink';
import { useIncomingLinks } from './useIncomingLinks';

jest.useFakeTimers();
jest.mock('@/core/alerts/support');
jest.mock('@/platform/viewers/browser');
jest.mock('@/platform/lifecycle/incomingLinks');
jest.mock('@/platform/sharing/share');
jest.mock('@/ui/overlays/actionOverlays/actionOverlays', () => ({ showLoadingOverlay: jest.fn() }));

const hide = jest.fn();
const logEvent = jest.spyOn(Analytics, 'logEvent');
const events = () => logEvent.mock.calls.map(([, params]) => params);

/**
 * Starts the link without awaiting it, and leaves it to `settle` to let the work finish: with fake
 * timers, a direct await would hang on any timer that nobody moves on.
 */
async function follow(url: string, incoming = false) {
  void followLink({ url, incoming });
  await settle();
}

beforeEach(async () => {
  jest.clearAllMocks();
  logEvent.mockResolvedValue();
  jest.mocked(showLoadingOverlay).mockReturnValue({ hide });
  // Without a token `follow` returns before it looks at the query; only a secret page that may
  // open in the browser gets past that.
  await saveToken({ token: 'a long secret' });
});

/**
 * The params of a new card with no flag set. A row spreads this and turns on the one flag that it
 * tests.
 */
const newCard = {
  id: null,
  home: 'flat',
  addProduct: false,
  addDataPlateProduct: false,
  addItemBrand: false,
};

// Each row holds the query, the home that is current afterwards and the one visit expected. A
// `homeId` does not always switch the home: `tab=Timeline&homeId=cabin` stays in 'flat', while
// `tab=Information&action=addNote&homeId=cabin` goes to 'cabin'. The `subTab` named 'constructor'
// is there because plain objects inherit that name: a careless lookup would find it, but the visit
// must get empty params.
test.each<[query: string, home: string, ...visit: unknown[]]>([
  ['tab=Browse&helpMeVorla', 'flat', 'PUSH', 'HelpMeVorla', undefined],
  ['openPrivacy', 'flat', 'NAVIGATE', 'TermsAndPrivacy', { dataType: 'general', source: 'settings' }],
  ['updateHomeImage', 'flat', 'NAVIGATE', 'HomeStart', { properties: { setHomeImage: true } }],
  ['updateUserImage', 'flat', 'NAVIGATE', 'HomeStart', { account: { setUserImage: true } }],
  ['addProduct', 'flat', 'PUSH', 'Card', { ...newCard, tags: null, addProduct: true }],
  [
    'addDataPlateItemProduct',
    'flat',
    'PUSH',
    'Card',
    { ...newCard, tags: [{ title: 'Item' }], addDataPlateProduct: true },
  ],
  ['tab=Browse&addNote', 'flat', 'PUSH', 'Note', { isNew: true, homeId: 'flat' }],
  ['addBrand', 'flat', 'PUSH', 'Brand', { homeId: 'flat' }],
  ['addTask', 'flat', 'NAVIGATE', 'TasksLists', { sortingType: 'unsorted', startAddingTask: true }],
  ['addEvent', 'flat', 'NAVIGATE', 'HomeTimeline', { addNew: true }],
  ['tab=Add', 'flat', 'PUSH', 'Card', { id: null, title: null, tags: [], home: 'flat' }],
  ['tab=Activity&subTab=tips', 'flat', 'NAVIGATE', 'Activity', { subTab: 'tips' }],
  ['tab=Activity&subTab=constructor', 'flat', 'NAVIGATE', 'Activity', {}],
  ['tab=Timeline&homeId=cabin', 'flat', 'NAVIGATE', 'HomeTimeline', { homeId: 'flat' }],
  ['tab=Information&action=addNote&homeId=cabin', 'cabin', 'NAVIGATE', 'Information', { action: 'addNote' }],
  [
    'tab=Feed&articleId=a&homeId=boat',
    'boat',
    'NAVIGATE',
    'HomeStart',
    { subTab: 'articles', articleId: 'a' },
  ],
  ['tab=Browse&subTab=room', 'flat', 'NAVIGATE', 'Browse', { subTab: 'room' }],
  [
    'screen=Tutorials&tutorialName=folders',
    'flat',
    'NAVIGATE',
    'Tutorials',
    { tutorialName: 'folders', backTitle: 'Back' },
  ],
  ['screen=Tutorials&subTab=account', 'flat', 'NAVIGATE', 'HomeStart', { account: {} }],
  ['screen=AddFreeHome', 'flat', 'NAVIGATE', 'OnboardingHome', { isFirstHome: false }],
  ['shareHome&cardId=sauna&homeId=cabin', 'cabin', 'PUSH', 'Card', { id: 'sauna' }],
])('?%s', async (query, homeId, ...visit) => {
  const app = startApp();
  await follow(`vorla://?${query}`);
  expect(app.visits).toEqual([visit]);
  // The session and the homes each have a selector for the current home, and after a link both
  // must name the same one.
  expect([currentHomeId(app.state()), getHomeId(app.state())]).toEqual([homeId, homeId]);
});

// In `p=%zz` the escape is not valid, and the good `tab=Browse` beside it must then not count
// either. 'constructor' is again a name that plain objects inherit, and must not pass for a tab.
test.each([
  'tab=constructor',
  'screen=Card',
  'cardId=',
  'homeId=cabin&guide',
  'tab=Browse&p=%zz',
  'cardId=sauna&homeId=foreign',
  'shareHome&homeId=foreign',
  'movePionId=note&homeId=foreign',
])('?%s changes nothing', async (query) => {
  const app = startApp();
  const before = app.state();
  await follow(`vorla://?${query}`);
  expect(app.visits).toEqual([]);
  // `toBe` asks for the same object, not an equal one: no reducer may have made a new state, even
  // with the same contents.
  expect(app.state()).toBe(before);
  expect(openPageInApp).not.toHaveBeenCalled();
});

test('no link leads out of the making of a first home', async () => {
  const app = startApp({ firstScreen: 'OnboardingHome' });
  await follow('vorla://?tab=Browse');
  expect(app.visits).toEqual([]);
});

test('a home that arrives after signing out is not listed for the next person', async () => {
  const app = startApp();
  app.query.mockImplementation(async () => {
    // Signs out while the home is being fetched. This is the one action that the test then finds,
    // so the home that came back was not put into the store.
    app.dispatch({ type: DEAUTHENTICATE.REQUEST });
    return { data: { home: { id: 'boat' } } };
  });
  await follow('vorla://?shareHome&homeId=boat');
  expect(app.actions).toHaveLength(1);
  expect(app.visits).toEqual([]);
});

test('what can be asked for together is all done, in order', async () => {
  const app = startApp();
  await follow('vorla://?give-review&intercom-help&recommend&shareHome&source=mail');
  await settle();
  // The order is the app's own and not that of the address: `give-review` stands first in the
  // link, but `shareHome` is done first and the review last.
  expect(app.visits.map(([, , params]) => params)).toEqual([
    { properties: { showInviteAlert: true } },
    { about: { showReviewDialog: true } },
  ]);
  expect(shareWords).toHaveBeenCalledWith({
    title: 'Recommend Vorla',
    message: expect.stringContaining('Vorla'),
  });
  expect(openContactSupportComposer).toHaveBeenCalled();
  expect(events()).toEqual([
    { state: 'loaded', url: expect.any(String), source: 'mail' },
    { shareHome: true },
    { recommend: true },
    { giveReview: true },
  ]);
});

test('a move link holds the flag for its screen; one that fails lets go of flag and overlay', async () => {
  const app = startApp();
  await follow('vorla://movePion?movePionId=note&homeId=cabin');
  expect(app.query).toHaveBeenCalledWith(expect.anything(), { id: 'note' }, true, { timeout: 30_000 });
  expect(app.visits).toEqual([
    ['NAVIGATE', 'MovePion', { pion: fromJS(NOTE), fromSourceScreen: 'shareExtension' }],
  ]);
  expect([currentHomeId(app.state()), getDeepLinkInAction()]).toEqual(['cabin', true]);

  // The flag is still up from the first link, so this failure has to take it down; it is not
  // enough to leave it alone.
  app.query.mockRejectedValue(new Error('timeout'));
  await follow('vorla://movePion?movePionId=note');
  expect(app.visits).toHaveLength(1);
  expect(getDeepLinkInAction()).toBe(false);
  // One call for each link: the overlay is closed with `success: false` also where the move screen
  // did open.
  expect(hide.mock.calls).toEqual([[{ success: false }], [{ success: false }]]);
});

// What opens depends on the address, on the token and on whether the system handed the link in. A
// secret page opens even when signed out, as somebody who resets a password has no token yet; an
// ordinary page needs one. The same kind of page stays shut when it is incoming. `off=50%` ends in
// a broken escape, which may spoil the query but not the page: it still opens.
test.each<[url: string, how: string, opens: boolean]>([
  [`${API_HOST}/complete-reset/key`, 'signed out', true],
  [`${API_HOST}/public/folder/key?tab=Browse`, 'signed in', true],
  [`${API_HOST}/articles/kitchen-table.html`, 'signed in', true],
  ['https://example.com/kitchen-table?off=50%', 'signed in', true],
  ['https://example.com/kitchen-table', 'signed out', false],
  ['https://vorla.example/?guide', 'signed in', false],
  ['vorla://?tab=Browse', 'signed out', false],
  ['vorla://public/folder/key', 'signed in', false],
  [`${API_HOST}/?public=key`, 'signed in', false],
  [`${API_HOST}/public/key?a`, 'incoming', false],
])('%s, %s, opens a browser: %s', async (url, how, opens) => {
  const app = startApp();
  if (how === 'signed out') await resetToken();
  await follow(url, how === 'incoming');
  expect(jest.mocked(openPageInApp).mock.calls.map(([page]) => page)).toEqual(opens ? [url] : []);
  expect(app.visits).toEqual([]);
  // The secret addresses in the table all contain 'key', so finding that word in an event would
  // mean that a secret had reached the analytics. `follow` leaves out the `url` of such pages when
  // it logs.
  expect(JSON.stringify(events())).not.toContain('key');
  if (how === 'signed out') expect(events()).toEqual([]);
});

describe('from outside', () => {
  // Begins as not ready; `rerender(true)` is the app becoming ready, and `rerender(false)` takes
  // that back.
  const listen = () => renderHook((ready: boolean) => useIncomingLinks(ready), { initialProps: false });
  const stop = jest.fn();
  beforeEach(() => void jest.mocked(listenToLinks).mockReturnValue(stop));

  test('links wait while the app is not ready, and the one that launched the app is followed once', async () => {
    const app = startApp();
    jest.mocked(getLaunchLink).mockResolvedValue('vorla://?addNote');
    const root = listen();
    const hear = jest.mocked(listenToLinks).mock.calls[0]?.[0];
    // The launch link arrives a second time, now through the listener. Of the two only one may be
    // followed, so 'Note' appears once in the visits below.
    hear?.('vorla://?addNote');
    hear?.('vorla://?addBrand');
    await settle();
    expect(app.visits).toEqual([]);

    root.rerender(true);
    await settle();
    hear?.('vorla://?addTask');
    await settle();
    expect(app.visits.map(([, name]) => name)).toEqual(['Note', 'Brand', 'TasksLists']);

    // Not ready again: the next link waits and the count stays at 3, until `rerender(true)` lets
    // it through as the fourth.
    root.rerender(false);
    hear?.('vorla://?helpMeVorla');
    await settle();
    expect(app.visits).toHaveLength(3);
    root.rerender(true);
    await settle();
    expect(app.visits).toHaveLength(4);
    root.unmount();
    expect(stop).toHaveBeenCalled();
  });

  test('the first link that holds no secret is kept, once the store is restored', async () => {
    const app = startApp({ restored: false });
    // The first three are passed over: two lead to secret pages, and the third has a broken
    // escape. 'source=flyer' is the first that counts, and 'x?source=mail' comes too late to
    // replace it.
    const links = ['x/complete-reset?key=1', 'x?public&key=1', 'x?p=%zz', 'source=flyer', 'x?source=mail'];
    for (const link of links) {
      jest.mocked(getFirstLink).mockResolvedValue(link);
      // Each round mounts another hook and leaves the earlier ones mounted, so all five are there
      // when the store is restored.
      listen();
      await settle();
    }
    // Nothing may be written before the stored state is in. The REHYDRATE below lets the kept link
    // through.
    expect(app.actions).toEqual([]);
    app.dispatch({ type: REHYDRATE, payload: {} });
    await settle();
    expect(getInitialDLParams(app.state())).toEqual({ source: 'flyer' });
  });
});
