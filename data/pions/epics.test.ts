/*
 * Runs the item epics against scripted answers, keyed by operation name, and checks the actions,
 * requests and state that come out. An answer can be a value, an error, a Subject that the test
 * fires by hand, or a function of the request's variables. The optional third argument of
 * startEpics is a list of actions that set up the state; these do not appear in app.actions, whose
 * first entry is the dispatched trigger. A Subject keeps a request open, so a test can change the
 * state, the route or the order of answers before the epic goes on.
 */
import { Alert } from 'react-native';
import { combineEpics } from 'redux-observable';
import { Subject } from 'rxjs';
import { requestAction } from '@/core/actions/toolkit';
import { toImmutable } from '@/core/immutable';
import { NavigationService } from '@/core/navigation/NavigationService';
import { LEFT } from '@/core/request/outbox';
import { startEpics } from '@/tools/jest/epics';
import { cache, card } from '../cards/actions';
import { getCardByIdJs } from '../cards/selectors';
import { generalCache, updateTimelineFilters } from '../general/actions';
import { home } from '../homes/actions';
import { cardlessPions, cardlessPionsCache } from '../information/actions';
import { getHomeCardlessPions } from '../information/selectors';
import { favorites, recent } from '../quickStart/actions';
import { quickStartEpic } from '../quickStart/epics';
import type { Pion } from '../records';
import {
  actionPions,
  convertPion,
  createCardTask,
  createPion,
  deleteCardTask,
  deletePion,
  detectTypePlateContent,
  pion,
  recognizeTypePlate,
  TOGGLE_JUST_CREATED,
  updateFileRotation,
  updatePion,
} from './actions';
import { pionsEpic } from './epics';
import {
  getCreatedPion,
  getCreatedPionRequestId,
  getPionLoading,
  getRecognizedBrand,
  getRecognizedImage,
} from './selectors';

// The burst test steps through the pause between questions for action tiles by hand, so it needs a
// clock that it can advance.
jest.useFakeTimers();

/**
 * The fields are spread last, so card: null makes an inbox item. Several items in one test need
 * ids of their own, because the default is p for all of them.
 */
const item = (type: Pion['type'], fields: Partial<Pion> = {}): Pion => ({
  id: 'p',
  type,
  card: 'a',
  home: 'h',
  ...fields,
});
/**
 * The success action of a folder puts it into the state together with its items, so a test can
 * seed it without a request.
 */
const folder = (id: string, pions: Pion[] = []) => card.success({ card: { id, pions } });

test('a new item without a folder goes to the inbox and the recent things', () => {
  const createdPion = item('note', { card: null });
  const app = startEpics(pionsEpic, { CreatePion: { pion: createdPion } });
  app.dispatch(createPion.fetch({ type: 'note' }));
  // The slice drops the trigger. With card null the item goes to the recent list and the cardless
  // cache instead of a folder, and without a startDate there is no timeline action. The order is
  // part of what is checked.
  expect(app.actions.slice(1)).toEqual([
    createPion.success({ createdPion }),
    requestAction(TOGGLE_JUST_CREATED)({ id: 'p' }),
    recent.add({ item: createdPion, homeId: 'h' }),
    cardlessPionsCache.updatePion({ pion: createdPion, homeId: 'h' }),
  ]);
});

test('what an ended app has left shows: a caption in its album or its room, and a note with its pictures', () => {
  // The second photo has no caption yet, so the test covers adding one as well as leaving the
  // first photo's alone.
  const photos = [{ id: 'tap', caption: 'Tap' }, { id: 'sink' }] as Pion['photos'];
  const notes = [
    { caption: 'Valve', image: { id: 'valve' } },
    { caption: 'Meter', image: { id: 'meter' } },
  ];
  // The room needs the id q, because the album beside it in the folder already has p.
  const room = item('arNote', { id: 'q', scene: { id: 'map', notes } as Pion['scene'] });
  const app = startEpics(pionsEpic, {}, [folder('a', [item('photo', { photos }), room])]);
  // The payload names the operation and carries the variables it was to be sent with, which is how
  // each handler recognises its own.
  const leave = (name: string, variables: object) =>
    app.dispatch({ type: LEFT, payload: { name, variables } });
  // Neither item nor folder is named here: the album has to be found through the id of one of its
  // photos.
  leave('UpdateImageFile', { id: 'sink', caption: 'Old sink', replaces: { caption: null } });
  // The outer id is that of the scene, while file is the id of a note's picture. Since meter
  // matches the second note, the first keeps its caption Valve.
  leave('UpdateFile', { id: 'map', notes: [{ file: 'meter', caption: 'Water meter' }] });
  // Files are sent as bare ids but stored as records, so tile has to come out as { id: 'tile' }.
  leave('CreatePion', { cardId: 'a', type: 'note', payload: { title: 'Roof', files: ['tile'] } });
  // Extra fields may be present, but the arrays must agree in length and order, so the new note
  // has to stand once, after the two items that were there.
  expect(getCardByIdJs(app.state(), 'a')?.pions).toMatchObject([
    { photos: [{ caption: 'Tap' }, { caption: 'Old sink' }] },
    { scene: { notes: [{ caption: 'Valve' }, { caption: 'Water meter', image: { id: 'meter' } }] } },
    { title: 'Roof', files: [{ id: 'tile' }] },
  ]);
});

test('creations that overlap each get their own outcome', () => {
  const answers = { first: new Subject(), second: new Subject(), third: new Subject() };
  const ask = ({ name }: { name: keyof typeof answers }) => answers[name];
  const app = startEpics(pionsEpic, { CreatePion: ask }, [folder('a')]);
  // The name goes in twice: as a field of the item, where ask reads it to choose the Subject, and
  // as the request id that the outcome must carry.
  for (const name of Object.keys(answers)) app.dispatch(createPion.fetch({ type: 'note', name }, name));

  const error = new Error('The server could not be reached');
  // The answers come in the reverse order of the questions. The failure in the middle must not end
  // the stream, or the first creation would never be stored.
  answers.third.next({ pion: item('note', { id: '3' }) });
  answers.second.error(error);
  answers.first.next({ pion: item('note', { id: '1' }) });
  expect(app.actions).toContainEqual(createPion.error({ error, requestId: 'second' }));
  // The folder holds the items in order of arrival, 3 before 1, and the failed second creation has
  // left nothing.
  expect(getCardByIdJs(app.state(), 'a')?.pions).toMatchObject([{ id: '3' }, { id: '1' }]);
  // The first request was answered last, and the latest success is the one that is kept.
  expect(getCreatedPionRequestId(app.state())).toBe('first');
});

test.each([
  ['an address', '/chosen.jpg', '/chosen.jpg'],
  ['but not the id of an upload', 'f', undefined],
])('the photo chosen for a product shows until the server has its own: %s', (_, file, shown) => {
  // The server's record has an id but no address, so a smallUrl can come only from the file that
  // was sent. An f there is an id, which could not be displayed as a picture.
  const app = startEpics(pionsEpic, { CreatePion: { pion: item('brand', { productPhoto: { id: 'f' } }) } });
  app.dispatch(createPion.fetch({ type: 'brand', payload: { file } }));
  expect(getCreatedPion(app.state())?.getIn(['productPhoto', 'smallUrl'])).toBe(shown);
});

describe('the answer is handed to a screen', () => {
  const photos = toImmutable(item('photo', { photos: [{ id: 'f' }] }));
  const create = createPion.fetch({ type: 'note' });
  const update = updatePion.fetch({ id: 'p' });
  const rotate = updateFileRotation.fetch({ cardId: 'a', pion: photos, fileId: 'f' });
  // Leaving out the id gives undefined, as opposed to an explicit null; the first two rows show
  // that both count as a new note.
  const note = (key: string, id?: string | null) => ({ key, name: 'Note', params: { id } });
  const photo = (key: string, id: string) => ({ key, name: 'Photo', params: { id } });

  // The columns are the title, the trigger, the route at the request, the route at the answer, and
  // the names of the params handed over, or null if the screen is told nothing. A matching key is
  // not enough: in the fourth row the key is still 1, but the screen has moved on to another note.
  test.each([
    ['that saved a new note', create, note('1'), note('1'), ['id', 'pion']],
    ['that saved a new note, whose id is null', create, note('1', null), note('1', null), ['id', 'pion']],
    ['but not to a new note opened since', create, note('1'), note('2'), null],
    ['nor to one that shows another note by now', create, note('1'), note('1', 'other'), null],
    ['that changed its note', update, note('1', 'p'), note('1', 'p'), ['pion']],
    ['but not to one that shows another', update, note('1', 'other'), note('1', 'other'), null],
    ['that turned its photo', rotate, photo('1', 'p'), photo('1', 'p'), ['pion']],
    ['but not to photos opened since', rotate, photo('1', 'p'), photo('2', 'other'), null],
  ])('%s', (_, trigger, atRequest, atAnswer, params) => {
    const navigator = { isReady: () => true, getCurrentRoute: jest.fn(() => atRequest), dispatch: jest.fn() };
    NavigationService.setTopLevelNavigator(navigator as never);
    const answer = new Subject();
    startEpics(pionsEpic, { CreatePion: answer, UpdatePion: answer, rotateImage: answer }).dispatch(trigger);
    // The route changes while the request is open, so the epic has to compare the screen it
    // remembered with the one showing now.
    navigator.getCurrentRoute.mockReturnValue(atAnswer);
    // One answer serves all three operations: creating and updating read pion, turning a photo
    // reads rotateImage.
    answer.next({ pion: item('note'), rotateImage: { id: 'f' } });
    // Without a dispatch lastCall is undefined, so told is undefined too and the comparison is
    // made with null.
    const told = navigator.dispatch.mock.lastCall?.[0].payload.params;
    expect(told ? Object.keys(told) : null).toEqual(params);
  });
});

// The rows take the three branches of a fetch that was answered: stored with its folder, stored as
// cardless, and an error with null. Each of them has to clear the loading flag, or a screen would
// wait forever.
test.each([
  ['in a folder', item('note')],
  ['in none', item('note', { card: null })],
  ['that is not there', null],
])('fetching an item %s ends the waiting', (_, fetched) => {
  const app = startEpics(pionsEpic, { FetchPion: { pion: fetched } });
  app.dispatch(pion.fetch({ id: 'p' }));
  expect(getPionLoading(app.state())).toBe(false);
});

describe('an event', () => {
  // A missing showOnTimeline counts as shown, so the first row is added. The last row is not taken
  // off either, but without a startDate there is no place for it.
  test.each([
    [{ startDate: '2025-01-01' }, true],
    [{ startDate: '2025-01-01', showOnTimeline: false }, false],
    [{}, false],
  ])('made with %j is on the timeline: %s', (fields, expected) => {
    const timelinePion = item('timeline', fields);
    const app = startEpics(pionsEpic, { CreatePion: { pion: timelinePion } });
    app.dispatch(createPion.fetch({ type: 'timeline' }));
    // The action is built just to read its type, so the check does not depend on its payload.
    const { type } = generalCache.addHomeTimeline({ timelinePion });
    expect(app.actions.some((action) => action.type === type)).toBe(expected);
  });

  test('given another folder and category moves there, and is not hidden by the filter', () => {
    const event = item('timeline');
    const moved = item('timeline', { card: 'b', payload: { eventTypes: ['repair'] } });
    const before = [folder('a', [event]), folder('b'), createPion.success({ createdPion: event })];
    const app = startEpics(pionsEpic, { UpdatePion: { pion: moved } }, before);
    app.dispatch(updatePion.fetch({ id: 'p', cardId: 'b' }));
    // The change is applied to folder b by an update and by an addition, yet the event must be
    // there once, and gone from a.
    expect(['a', 'b'].map((id) => getCardByIdJs(app.state(), id)?.pions)).toEqual([[], [moved]]);
    // The answer has eventTypes, which asks for new filters. That has to come after the moves, so
    // that the filters are worked out from the event as it now is.
    expect(app.actions.at(-1)).toEqual(updateTimelineFilters());
  });
});

// Folder a has two items that were created automatically, but the confirmed one stays. Nothing is
// loaded for folder b, so there only the product itself is deleted.
test.each([
  ['a', ['p', 'found']],
  ['b', ['p']],
])('a product deleted in folder %s takes with it only what was found in its own', (cardId, deleted) => {
  const open = [
    folder('a', [
      item('pdf', { id: 'found', autoCreated: true }),
      item('pdf', { id: 'kept', autoCreated: true, confirmed: true }),
    ]),
  ];
  const app = startEpics(pionsEpic, { DeletePion: {} }, open);
  app.dispatch(deletePion.fetch({ id: 'p', cardId, type: 'brand' }));
  expect(app.requests.map(({ variables }) => variables?.id)).toEqual(deleted);
});

const offline = new Error('offline');
// An answer of undefined also ends as a failure, with null in place of an error.
test.each([
  [offline, offline],
  [undefined, null],
])('an item whose deletion ends in %s stays in Recent and among the favourites', (answer, error) => {
  const entry = { item: item('note'), homeId: 'h' };
  const app = startEpics(combineEpics(pionsEpic, quickStartEpic), { DeletePion: answer }, [
    home.set({ id: 'h' }),
    recent.add(entry),
    favorites.add(entry),
  ]);
  const lists = () => app.state().getIn(['quickStart', 'data']);
  const before = lists();
  app.dispatch(deletePion.fetch({ id: 'p' }));
  expect(app.actions[1]).toEqual(deletePion.error({ error, id: 'p' }));
  // The comparison is by identity: the lists must be the very same object as before the attempt,
  // not an equal copy.
  expect(lists()).toBe(before);
});

/**
 * This answer does contain an item; it is the status in its payload that makes the conversion a
 * failure.
 */
const failedConversion = { pion: item('pdf', { payload: { status: 'convertionError' } }) };
test.each([
  [
    'CreatePion',
    {},
    createPion.fetch({ type: 'note' }),
    createPion.error({ error: new Error('Pion creation failed') }),
  ],
  ['UpdatePion', {}, updatePion.fetch({ id: 'p' }), updatePion.error({ error: 'update error' })],
  [
    'UpdatePion',
    failedConversion,
    convertPion.fetch({ id: 'p' }),
    convertPion.error({ error: 'convert error', pionId: 'p' }),
  ],
])('%s that ends in %j is a failure', (operation, answer, trigger, outcome) => {
  const app = startEpics(pionsEpic, { [operation]: answer });
  app.dispatch(trigger);
  // Exactly two actions may occur, so a failed answer writes nothing to a folder or the inbox.
  // Keys that are undefined, such as an absent requestId, do not count in this comparison.
  expect(app.actions).toEqual([trigger, outcome]);
});

test.each([
  ['begun', 'CreateCardTask', createCardTask.fetch({ card: 'a', type: 'propertyInfo', payload: {} })],
  ['given up', 'DeleteCardTask', deleteCardTask.fetch({ pendingPionId: 'p', cardId: 'a', type: 'pending' })],
])('a search that could not be %s says so', (_, operation, trigger) => {
  // Spying again on the same method returns the existing spy, so the calls of the previous row
  // have to be cleared first.
  const alert = jest.spyOn(Alert, 'alert').mockClear();
  startEpics(pionsEpic, { [operation]: offline }).dispatch(trigger);
  expect(alert.mock.lastCall?.[0]).toBe('Not saved');
});

test('nobody hears that a conversion has failed which was cancelled meanwhile', () => {
  const alert = jest.spyOn(Alert, 'alert').mockClear();
  const conversion = new Subject();
  // The conversion to a receipt stays open while the one to pdf is answered at once, so the later
  // error belongs to a request that has been replaced.
  const ask = ({ type }: { type: string }) => (type === 'receipt' ? conversion : { pion: item('pdf') });
  const app = startEpics(pionsEpic, { UpdatePion: ask });
  app.dispatch(convertPion.fetch({ id: 'p', type: 'receipt' }));
  app.dispatch(convertPion.fetch({ id: 'p', type: 'pdf' }));
  conversion.error(offline);
  expect(alert).not.toHaveBeenCalled();
});

test('of a burst of questions for action tiles one is asked', () => {
  const app = startEpics(pionsEpic, { CardActionPions: { actionPions: [] } });
  // The questions come at 0, 1050 and 2100 ms. The pause of 2000 ms starts with a, so b falls into
  // it and c comes after its end.
  for (const id of ['a', 'b', 'c']) {
    app.dispatch(actionPions.fetch({ card: id }));
    jest.advanceTimersByTime(1050);
  }
  expect(app.requests.map(({ variables }) => variables?.card)).toEqual(['a', 'c']);
  expect(app.actions.at(-1)).toEqual(cache.updateCardActionsTilesCount({ card: 'c', count: 0 }));
});

test('the pages of a scan are read side by side, each under its own key', () => {
  const answer = new Subject();
  const app = startEpics(pionsEpic, { RecognizeTypePlate: answer });
  // Both requests listen to the same Subject, so a single answer reaches both. If the second had
  // replaced the first, nothing would be stored under one.
  for (const remoteKey of ['one', 'two']) app.dispatch(recognizeTypePlate.fetch({ remoteKey }));
  answer.next({ typePlate: { detectedWords: [] } });
  expect(['one', 'two'].map((key) => getRecognizedImage(app.state(), key)?.size)).toEqual([1, 1]);
});

test('a picture that the server is still reading is asked about again until it has been read', () => {
  const [words, plate] = [new Subject(), new Subject()];
  const app = startEpics(pionsEpic, { RecognizeTypePlate: words, DetectTypePlateContent: plate });
  const wordsOf = () => getRecognizedImage(app.state(), 'one')?.toJS();
  app.dispatch(recognizeTypePlate.fetch({ remoteKey: 'one' }));
  app.dispatch(detectTypePlateContent.fetch({ remoteKey: 'one' }));
  words.next({ typePlate: { isPending: true } });
  plate.next({ typePlateContent: { isPending: true } });
  expect([wordsOf(), getRecognizedBrand(app.state(), 'one')]).toEqual([{ isPending: true }, null]);
  // Four requests are the two first questions and one repetition of each, caused by the pending
  // answers.
  expect(app.requests).toHaveLength(4);
  words.next({ typePlate: { detectedWords: [] } });
  plate.next({ typePlateContent: { brand: 'Bosch', model: null } });
  expect([wordsOf(), getRecognizedBrand(app.state(), 'one')]).toEqual([{ detectedWords: [] }, 'Bosch']);
  // The count stays at four, because an answer that is no longer pending ends the asking, even
  // with an empty list of words or a model of null.
  expect(app.requests).toHaveLength(4);
});

test('a turned photo keeps its caption', () => {
  const photos = item('photo', { photos: [{ id: 'f', url: '/before', caption: 'Roof' }, { id: 'g' }] });
  const app = startEpics(pionsEpic, { rotateImage: { rotateImage: { id: 'f', url: '/after' } } }, [
    folder('a', [photos]),
  ]);
  app.dispatch(updateFileRotation.fetch({ cardId: 'a', pion: toImmutable(photos), fileId: 'f' }));
  // The answer has no caption, so it must be merged into the stored photo instead of replacing it.
  // Photo g was not turned and stays as it was.
  expect(getCardByIdJs(app.state(), 'a')?.pions?.[0]?.photos).toEqual([
    { id: 'f', url: '/after', caption: 'Roof' },
    { id: 'g' },
  ]);
});

test('turned photos of the inbox keep what came meanwhile, and do not bring back an item that has gone', () => {
  const album = item('photo', { card: null, photos: [{ id: 'f' }, { id: 'g' }] });
  const answers: Record<string, Subject<unknown>> = { f: new Subject(), g: new Subject() };
  const app = startEpics(pionsEpic, { rotateImage: ({ id }: { id: string }) => answers[id] }, [
    cardlessPions.success({ pions: [album], homeId: 'h' }),
  ]);
  // Both turns send the album as it was at the start, so an epic that wrote back what it had been
  // given would undo whatever came in between.
  const turn = (fileId: string) =>
    app.dispatch(updateFileRotation.fetch({ cardId: null, pion: toImmutable(album), fileId }));
  const stored = () => getHomeCardlessPions(app.state(), 'h').map(({ photos }) => photos);
  turn('f');
  turn('g');
  // A third photo arrives while both turns are open, so neither request knows of it.
  const grown = { ...album, photos: [...(album.photos ?? []), { id: 'new' }] };
  app.dispatch(cardlessPionsCache.updatePion({ pion: grown, homeId: 'h' }));
  answers.f?.next({ rotateImage: { id: 'f', url: '/f' } });
  // Only f has its new address: the turn of g is still unanswered, and the new photo has survived.
  expect(stored()).toEqual([[{ id: 'f', url: '/f' }, { id: 'g' }, { id: 'new' }]]);

  app.dispatch(cardlessPionsCache.deletePion({ id: 'p', homeId: 'h' }));
  // The album has left the inbox by now, so this late answer has nothing to be applied to and must
  // not store the album again.
  answers.g?.next({ rotateImage: { id: 'g', url: '/g' } });
  expect(stored()).toEqual([]);
});
