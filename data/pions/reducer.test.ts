/*
 * Sends actions through the root reducer and reads the outcome back with the selectors, so both
 * are checked as a pair. Tests of single changes build a state from a list of actions, in the
 * order they arrive, and apply one more where before and after are compared. The tests of a whole
 * home write cards and loose pions straight into the state instead. Where toBe compares objects,
 * identity is the point: unchanged input has to give back the same object, or memoized selectors
 * would compute again.
 */
import { requestAction } from '@/core/actions/toolkit';
import { logError } from '@/core/errors/report';
import { toImmutable } from '@/core/immutable';
import { DEAUTHENTICATE } from '@/core/session/actions';
import type { AppAction } from '@/core/store/types';
import { stateAfter } from '@/tools/jest/state';
import { cardlessPionsCache } from '../information/actions';
import type { Card, Pion } from '../records';
import { rootReducer } from '../rootReducer';
import * as actions from './actions';
import { NOT_RECOGNIZED } from './actionTypes';
import * as selectors from './selectors';

// Jest lifts this call above the imports, so the reducers load the mock too, and the test of the
// senseless answer can inspect how it was called.
jest.mock('@/core/errors/report', () => ({ logError: jest.fn() }));

/**
 * The given fields are spread last and win over the defaults, the type included: note('a', { type:
 * 'tip' }) is a tip.
 */
const note = (id: string, fields: Partial<Pion> = {}): Pion => ({
  id,
  type: 'note',
  title: `Note ${id}`,
  ...fields,
});
const { convertPion, createPion, deletePion, tipPions, updatePion } = actions;
const { getRecognizedBrand, getRecognizedModel, getRecognizedProductType } = selectors;

test('a saved pion takes the place of the stored one, until it is deleted', () => {
  const changed = note('a', { content: 'Boiler' });
  const state = stateAfter(
    createPion.success({ createdPion: note('a') }),
    createPion.success({ createdPion: note('b') }),
    updatePion.success({ updatedPion: changed }),
    deletePion.success({ id: 'b' }),
  );
  // The second pion was removed again, and getPionByIdJs turns the missing entry into null rather
  // than undefined.
  expect(['a', 'b'].map((id) => selectors.getPionByIdJs(state, id))).toEqual([changed, null]);
});

test('an answer that makes no sense is reported and changes nothing', () => {
  const state = stateAfter(createPion.success({ createdPion: note('a') }));
  // The cast gets a missing pion past the type checker, as a malformed answer would arrive at run
  // time.
  const next = rootReducer(state, updatePion.success({ updatedPion: undefined as never }));
  // Compared by identity: the reducer has to hand back the very same data, not an equal copy.
  expect(next.getIn(['pions', 'data'])).toBe(state.getIn(['pions', 'data']));
  // The error ends up in the report instead of being thrown out of the reducer, so the rest of the
  // state survives a bad answer.
  expect(logError).toHaveBeenCalledWith('[Pions:dataReducer]', expect.any(TypeError), { report: true });
});

// Each row holds a name, an answer stored under the key x, the selector that reads it and the
// expected value. A detection that found nothing ends as NOT_RECOGNIZED, but a type plate without
// content leaves null, just like a picture that has no answer yet. Of several models the first one
// counts, so K1 wins over K2.
test.each([
  [
    'a brand',
    actions.detectBrand.success({ detectBrand: 'Nordhem', id: 'x' }),
    getRecognizedBrand,
    'Nordhem',
  ],
  ['no brand', actions.detectBrand.success({ detectBrand: '', id: 'x' }), getRecognizedBrand, NOT_RECOGNIZED],
  [
    'models',
    actions.detectModel.success({ detectModel: [{ model: 'K1' }, { model: 'K2' }], id: 'x' }),
    getRecognizedModel,
    'K1',
  ],
  ['no model', actions.detectModel.success({ detectModel: [], id: 'x' }), getRecognizedModel, NOT_RECOGNIZED],
  [
    'no type',
    actions.detectProductType.success({ detectProductType: null, id: 'x' }),
    getRecognizedProductType,
    NOT_RECOGNIZED,
  ],
  [
    'a type plate',
    actions.detectTypePlateContent.success({ typePlateContent: { brand: 'Nordhem', model: null }, id: 'x' }),
    getRecognizedBrand,
    'Nordhem',
  ],
  [
    'no type plate',
    actions.detectTypePlateContent.success({ typePlateContent: null, id: 'x' }),
    getRecognizedBrand,
    null,
  ],
] as const)('%s read off a picture', (_, action, select, expected) => {
  const state = stateAfter(action);
  expect(select(state, 'x')).toBe(expected);
  // An answer must stay under its own key and not show up for other pictures.
  expect(select(state, 'another picture')).toBeNull();
});

test('a failed conversion clears the mark of its pion, or all marks when nobody knows which failed', () => {
  const converting = stateAfter(...['a', 'b', 'c'].map((id) => convertPion.fetch({ id })));
  // Every call starts again from the state with three marks, so the cases below don't build on
  // each other.
  const marked = (...happened: AppAction[]) =>
    ['a', 'b', 'c'].filter((id) =>
      selectors.isMarkedConverting(happened.reduce(rootReducer, converting), id),
    );
  expect(marked()).toEqual(['a', 'b', 'c']);
  expect(marked(convertPion.error({ error: 'convert error', pionId: 'a' }))).toEqual(['b', 'c']);
  // The success takes the mark off b and the reset takes it off a, which leaves c.
  expect(marked(convertPion.success({ convertedPion: note('b') }), convertPion.resetViewStatus('a'))).toEqual(
    ['c'],
  );
  // Without a pionId the error can't be matched to one conversion. Clearing all three is the way
  // to keep the failed one from staying marked.
  expect(marked(convertPion.error({ error: null }))).toEqual([]);
});

test('tips and action tiles are kept by folder', () => {
  const state = stateAfter(
    tipPions.success({ cardTipPions: [note('t1'), note('t2')], card: 'kitchen' }),
    tipPions.updateViewStatus({ id: 't1', cardId: 'kitchen' }),
    actions.actionPions.success({ actionPions: [note('m', { actionType: 'fetchManual' })], card: 'kitchen' }),
  );
  // The view status put read on t1, which moves it from the unread tips to the read ones of the
  // same folder.
  expect(selectors.getReadTipPionsByIdJS(state, 'kitchen')).toEqual([note('t1', { read: true })]);
  expect(selectors.getUnreadTipPionsByIdJS(state, 'kitchen')).toEqual([note('t2')]);
  // Two calls must give the same array; a new one each time would look like a change to whoever
  // compares by reference.
  expect(selectors.getUnreadTipPionsByIdJS(state, 'kitchen')).toBe(
    selectors.getUnreadTipPionsByIdJS(state, 'kitchen'),
  );
  expect(selectors.hasFetchActionPion(state, 'kitchen')).toBe(true);
  expect(selectors.hasBMActionPion(state, 'kitchen')).toBe(false);
  const done = rootReducer(state, actions.actionPions.delete({ id: 'm', cardId: 'kitchen' }));
  expect(selectors.hasFetchActionPion(done, 'kitchen')).toBe(false);
  // The tip lies in kitchen, so a delete aimed at garage finds nothing and has to return the whole
  // slice as it was.
  const elsewhere = rootReducer(state, tipPions.delete({ id: 't1', cardId: 'garage' }));
  expect(elsewhere.get('pions')).toBe(state.get('pions'));
});

test('a fetched pion that lies in no folder ends the waiting too', () => {
  const fetching = stateAfter(actions.pion.fetch({ id: 'a' }));
  expect(selectors.getPionLoading(fetching)).toBe(true);
  // The answer comes through the cardless cache and not as a success of the pion request, so the
  // view has to listen to this action as well, or the loading flag would stay true.
  const fetched = rootReducer(fetching, cardlessPionsCache.updatePion({ pion: note('a'), homeId: 'h' }));
  expect(selectors.getPionLoading(fetched)).toBe(false);
});

test('the next change leaves the last one in view until it is answered', () => {
  const saved = stateAfter(updatePion.fetch({ id: 'a' }), updatePion.success({ updatedPion: note('a') }));
  // The second request raises the loading flag without lowering the updated flag of the first, so
  // both are true at once.
  const saving = rootReducer(saved, updatePion.fetch({ id: 'a' }));
  expect([selectors.getPionUpdated(saving), selectors.getPionUpdateLoading(saving)]).toEqual([true, true]);
});

test('signing out forgets all but the dismissed tiles', () => {
  const dismissed = { id: 'kitchen', actionPionType: 'fetchManual', dismiss: true };
  const state = stateAfter(
    createPion.success({ createdPion: note('a') }),
    requestAction(actions.TOGGLE_JUST_CREATED)({ id: 'a' }),
    requestAction(actions.TOGGLE_ACTION_PION)(dismissed),
  );
  // Makes sure there is something to forget; otherwise the comparison after signing out would
  // prove less.
  expect(selectors.isJustCreatedById(state, 'a')).toBe(true);
  const signedOut = rootReducer(state, requestAction(DEAUTHENTICATE)());
  expect(selectors.dismissedActionPions(signedOut, 'kitchen').toJS()).toEqual({ fetchManual: true });
  // The expected values come from a fresh state, so a field added to the slice later is covered
  // without a change here.
  const { data, view } = stateAfter().get('pions').toJS();
  expect(signedOut.get('pions').toJS()).toEqual({
    data,
    view: { ...view, dismissedActionPions: { kitchen: { fetchManual: true } } },
  });
});

describe('all that a home keeps', () => {
  // For home h only kitchen contributes pions: shed belongs to another home, and the folder new
  // has no list at all, which must count as empty and not fail.
  const cards: Record<string, Card> = {
    kitchen: {
      id: 'kitchen',
      title: 'Kitchen',
      home: 'h',
      pions: [
        note('old', { createdAt: '2024-01-01' }),
        { id: 'tip', type: 'tip' },
        { id: 'todo', type: 'action' },
      ],
    },
    shed: { id: 'shed', title: 'Shed', home: 'another', pions: [note('x')] },
    new: { id: 'new', home: 'h' },
  };
  const loose: Pion[] = [note('new', { createdAt: '2025-01-01' }), { id: 'tip2', type: 'tip' }];
  const state = stateAfter()
    .setIn(['cards', 'data', 'cards', 'byId'], toImmutable(cards))
    .setIn(['information', 'data', 'cardlessPions', 'h'], toImmutable(loose));

  test('counts what holds information in folders, and everything outside them', () => {
    // The kitchen's note and the two loose pions make 3. A tip or an action counts only when it
    // lies outside the folders.
    expect(selectors.getPionCountInHome(state, 'h')).toBe(3);
    expect(selectors.getPionCountInHome(state, 'unknown')).toBe(0);
    // Unlike the count, this list keeps the tip and the action, and each pion carries the id and
    // title of its folder.
    expect(selectors.getAllHomeCardPions(state, 'h').map(({ id, cardInfo }) => [id, cardInfo])).toEqual(
      ['old', 'tip', 'todo'].map((id) => [id, { id: 'kitchen', title: 'Kitchen' }]),
    );
  });

  // No direction gives the same order as ASC, with 2025 before 2024; DESC turns it round.
  test.each([
    [undefined, ['new', 'old']],
    ['ASC', ['new', 'old']],
    ['DESC', ['old', 'new']],
  ])('orders a kind %s', (orderDirection, ids) => {
    const notes = selectors.getAllHomePionsByType(state, 'h', 'note', { orderDirection });
    expect(notes.map(({ id }) => id)).toEqual(ids);
    // A change in an unrelated slice must not rebuild the list, hence the comparison by identity.
    const touched = state.set('general', state.get('general').set('token', true));
    expect(selectors.getAllHomePionsByType(touched, 'h', 'note', { orderDirection })).toBe(notes);
  });

  test('leaves out what has no file, unless this device is sending one', () => {
    // Null or an empty list means there is no file, which hides refused, empty and cutOff. The
    // uploading flag saves sending, and film is saved by the upload flag on its file although its
    // url is null.
    const documents: Pion[] = [
      { id: 'refused', type: 'pdf', file: null },
      { id: 'sending', type: 'pdf', file: null, uploading: true },
      { id: 'stored', type: 'pdf', file: { id: 'f' } },
      { id: 'empty', type: 'photo', photos: [] },
      { id: 'cutOff', type: 'youtube', url: null },
      { id: 'film', type: 'youtube', url: null, file: { id: 'f', upload: true } },
    ];
    const held = state.setIn(['information', 'data', 'cardlessPions', 'h'], toImmutable(documents));
    const shown = (type: string) => selectors.getAllHomePionsByType(held, 'h', type).map(({ id }) => id);
    // None of these has a createdAt, so all times are 0 and the stable sort keeps the stored
    // order, sending before stored.
    expect(['pdf', 'photo', 'youtube'].flatMap(shown)).toEqual(['sending', 'stored', 'film']);
  });
});

/**
 * The base case that counts as new. Each row below that expects false changes one field of it, so
 * a failure points to one condition.
 */
const others = { confirmed: true, createdBy: { id: 'u', role: 1 } };
test.each<[string, Partial<Pion>, boolean]>([
  ['a note of somebody in the household', others, true],
  ['a read one', { ...others, read: true }, false],
  ['an automatic one', { ...others, autoCreated: true }, false],
  ['one that nobody confirmed', { ...others, confirmed: false }, false],
  ['one of the staff', { ...others, createdBy: { id: 'u', role: 4 } }, false],
  ['a tip', { ...others, type: 'tip' }, false],
])('%s is marked as new: %j', (_, fields, expected) => {
  expect(selectors.getHasCreatedByOthersPion(stateAfter(), toImmutable(note('a', fields)))).toBe(expected);
});

const page = { id: 'p' };
// A type plate shows its photo and ignores its pages, even when the photo is missing; a receipt
// shows its pages, and other kinds give an empty list.
test.each([
  ['a type plate', { type: 'typePlate', photo: page, pages: [{ id: 'q' }] }, [page]],
  ['a type plate without its photo', { type: 'typePlate', pages: [page] }, []],
  ['a receipt', { type: 'receipt', pages: [page] }, [page]],
  ['a receipt without pages', { type: 'receipt' }, []],
  ['a note', { type: 'note', pages: [page] }, []],
])('the pages of %s', (_, pion, pages) => {
  expect(selectors.getPionContentPhotoPages(stateAfter(), toImmutable(pion) as never)).toEqual(pages);
});
