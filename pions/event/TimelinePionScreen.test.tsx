/*
 * Tests the event editor through the rendered screen: what it sends, when it asks first, and what
 * happens to edits when a save fails or another editor opens. `open` builds a store, opens the
 * editor and returns helpers that read the dispatched requests. No server answers: a test plays
 * that part by dispatching a success or an error with the id of the request it answers. Each test
 * therefore first triggers a request, then answers it, then looks at the screen or at what was
 * sent.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import * as alerts from '@/core/alerts/alerts';
import { toDay } from '@/core/dates/dates';
import { MOVED_IN_PION } from '@/core/dates/timeline';
import { toImmutable } from '@/core/immutable';
import { client } from '@/core/request/client';
import { type CreatedCard, createCard } from '@/data/cards/actions';
import { CardsActionTypes } from '@/data/cards/actionTypes';
import { AUTHENTICATE, fetchHomeTimeline } from '@/data/general/actions';
import { home } from '@/data/homes/actions';
import { createPion, updatePion } from '@/data/pions/actions';
import { PionsActionTypes as Types } from '@/data/pions/actionTypes';
import type { Pion } from '@/data/records';
import { TaggingOverlayContainer } from '@/pions/tagging/TaggingOverlayContainer';
import { pressBack } from '@/tools/jest/backButton';
import { press, renderScreen, wait } from '@/tools/jest/popups';
import { stateAfter } from '@/tools/jest/state';
import { finishEdits } from '@/ui/forms/edits';
import { openEventEditor } from './openEventEditor';

/**
 * Most tests spread this event and alter a field or two, so its values return in what they expect,
 * such as the old values under `replaces`.
 */
const WHOLE = {
  id: 'e1',
  type: 'timeline',
  card: 'roof',
  cardTitle: 'Roof',
  eventTitle: 'New roof',
  eventTypes: ['renovation'],
  timelineDescription: 'Red tiles',
  showOnTimeline: true,
  startDate: '2020-05-04T12:00:00.000Z',
  endDate: null,
  timeGranularity: 'month',
} as Pion<'timeline'>;

/**
 * What `sent` and `lastRequest` look at. The making of folders is gathered separately, by
 * `newFolders`.
 */
const SENT = [Types.CREATE_PION.FETCH, Types.UPDATE_PION.FETCH, Types.DELETE_PION.FETCH];

/**
 * It is never reset between tests, since a repeated number would bring back the same person.
 */
let people = 0;

/** Each time for another person, who finds no edits of the one before. */
function open(props: Partial<Parameters<typeof openEventEditor>[0]>, timelines: Pion[] = []) {
  // Signs in, sets the home and fills the timeline, in that order. The home `h` returns in the
  // expected requests.
  const state = stateAfter(
    { type: AUTHENTICATE.REQUEST, payload: { userId: `${++people}` } },
    home.set({ id: 'h' }),
    fetchHomeTimeline.success({ homeId: 'h', timelines }),
  );
  const { store } = renderScreen(null, state);
  // Spied on only after rendering, so what the first drawing dispatches is not recorded. The spy
  // still passes the actions on to the store.
  const dispatch = jest.spyOn(store, 'dispatch');
  const navigate = jest.fn();
  act(() => openEventEditor({ navigate, ...props }));
  // A payload that wraps an item under `pion` gives that item, and any other is taken whole.
  const sent = () =>
    dispatch.mock.calls.flatMap(([{ type, payload }]) =>
      SENT.includes(type) ? [payload.pion ?? payload] : [],
    );
  // An answer has to carry this id to be matched with its request.
  const lastRequest = () =>
    dispatch.mock.calls.findLast(([{ type }]) => SENT.includes(type))?.[0].payload.requestId;
  // It dispatches the error of an update, so the last request should be one.
  const failLast = () => {
    const requestId = lastRequest();
    act(() => void store.dispatch(updatePion.error({ error: new Error(), requestId })));
  };
  const newFolders = () =>
    dispatch.mock.calls.flatMap(([{ type, payload }]) =>
      type === CardsActionTypes.CREATE_CARD.FETCH ? [payload] : [],
    );
  /** The server answers that it has made the new folder. */
  const endFolder = async () => {
    // Answers the first folder asked for, and throws if there has been none.
    const [{ card, requestId }] = newFolders();
    const createdCard = { id: 'attic', title: card.title } as CreatedCard['createdCard'];
    const made = createCard.success({ createdCard, made: true, requestId });
    await act(async () => void store.dispatch(made));
  };
  return { store, sent, navigate, lastRequest, failLast, newFolders, endFolder };
}

const field = (name: string) => screen.getByPlaceholderText(name);
const type = (name: string, text: string) => fireEvent.changeText(field(name), text);
/**
 * No value comes with the event, so the result depends on the switch's present state.
 */
const toggleBothDates = () => fireEvent(screen.getByLabelText('Use start and end dates'), 'valueChange');
/**
 * Hidden elements count too, so an editor lying beneath another layer is still open.
 */
const isOpen = () => screen.queryByPlaceholderText('Title', { includeHiddenElements: true }) !== null;
/**
 * Lets promise callbacks that are already due run, without moving the fake clock.
 */
const settle = () => act(async () => {});

/**
 * Opens the tagging overlay, then calls its `save` and `close` directly instead of picking folders
 * by hand. A null id marks a folder that is yet to be made; without arguments the event ends up in
 * no folder.
 */
function tagWith(...newFolders: string[]) {
  press(/^Tagged/);
  const tags = newFolders.map((title) => ({ id: null, title }));
  const { save, close } = screen.UNSAFE_getByType(TaggingOverlayContainer).props;
  act(() => {
    save(toImmutable(tags), toImmutable([]));
    close();
  });
}

beforeEach(() => {
  jest.useFakeTimers();
  // Keeps requests off the network. The outcomes that matter are dispatched by the tests
  // themselves.
  jest.spyOn(client, 'mutate').mockResolvedValue({ data: {} });
});
afterEach(() => jest.restoreAllMocks());

test('what is changed and changed back is not saved, and too long a text is refused aloud', () => {
  const alert = jest.spyOn(alerts, 'showPlainAlert').mockImplementation();
  // With an end date both dates are on from the start, so the first toggle removes it and the
  // second brings it back.
  const { sent } = open({ pion: toImmutable<Pion>({ ...WHOLE, endDate: '2020-06-05' }) });
  type('Title', 'Newer roof');
  toggleBothDates();
  expect(screen.getByText('Done')).toBeTruthy();
  type('Title', 'New roof');
  toggleBothDates();
  expect(screen.getByText('Cancel')).toBeTruthy();
  // One character over the limit of 500. The refused text must not count as a change either: Back
  // then closes the editor and sends nothing.
  type('Description', 'x'.repeat(501));
  expect(alert).toHaveBeenCalledWith({
    title: '',
    message: 'The description can be max 500 characters long',
  });
  press('Back');
  expect([isOpen(), sent()]).toEqual([false, []]);
});

test('a text that two people have made too long can be shortened', () => {
  open({ pion: { ...WHOLE, timelineDescription: 'x'.repeat(600) } });
  // 599 characters are still over the limit of 500, but fewer than the 600 there were, so the edit
  // is accepted.
  type('Description', 'x'.repeat(599));
  expect(field('Description').props.value).toHaveLength(599);
});

test('a form that cannot be saved asks before it is left', () => {
  // A title alone is not enough, as the date is missing. Cancel returns to the form with the text
  // intact, and Leave closes it without a request.
  const { sent } = open({});
  type('Title', 'Roof');
  press('Back');
  expect(screen.getByText('Date is missing')).toBeTruthy();
  press('Cancel');
  expect(field('Title').props.value).toBe('Roof');
  press('Back');
  press('Leave');
  expect([isOpen(), sent()]).toEqual([false, []]);
});

test('a placeholder asks only for its year, and becomes an event of its type', () => {
  const { sent } = open({ pion: MOVED_IN_PION, openEndDatePicker: true });
  press('Done');
  // These rows belong to the full form, and must be absent while only the year is asked for.
  for (const row of ['Use start and end dates', 'Category', 'Tagged'])
    expect(screen.queryByText(row)).toBeNull();
  press('Back');
  // Done was pressed without choosing another date, so the start is today.
  const payload = {
    startDate: toDay(),
    endDate: null,
    eventTitle: 'Moved in',
    description: null,
    timeGranularity: 'year',
    showOnTimeline: true,
    eventTypes: ['movedIn'],
  };
  expect(sent()).toEqual([{ cardId: null, cardTitle: null, home: 'h', type: 'timeline', payload }]);
});

test('an event about the home itself can be taken out of its folder', () => {
  const { sent } = open({ pion: { ...WHOLE, eventTypes: ['movedIn'] } });
  tagWith();
  press('Back');
  // The folder change stands outside the payload. `showOnTimeline` goes along with the value it
  // already had, so `replaces` stays empty.
  expect(sent()).toEqual([
    { id: 'e1', cardId: null, cardTitle: null, payload: { showOnTimeline: true }, replaces: {} },
  ]);
});

test('the form follows what others change, and a save says what its own changes replace', () => {
  // As the Start tab has it: others have changed it since, and it lies in another folder.
  const { timelineDescription: description, showOnTimeline, ...short } = WHOLE;
  // This copy is shaped differently from `WHOLE`: the description and the timeline flag lie under
  // `payload`, and the title is an older one.
  const old = { ...short, eventTitle: 'Roof', payload: { description, showOnTimeline } };
  const { store, sent } = open({ pion: old });
  expect([field('Title').props.value, field('Description').props.value]).toEqual(['Roof', 'Red tiles']);
  type('Title', 'Roof of 2020');
  // The category list is opened before the others' change arrives, so the test covers a choice
  // that is under way as well as a finished one.
  press(/^Category/);

  const theirs = { ...WHOLE, timelineDescription: 'Green tiles', eventTypes: ['renovation', 'insurance'] };
  act(() => void store.dispatch(fetchHomeTimeline.success({ homeId: 'h', timelines: [theirs] })));
  press(/^Important/);
  press('Done');
  // The typed title stays, while the description, which was not touched here, follows the others.
  expect([field('Title').props.value, field('Description').props.value]).toEqual([
    'Roof of 2020',
    'Green tiles',
  ]);
  press('Back');
  // `replaces` holds the values this person started from, not the ones that arrived later. The
  // description is left out because only the others changed it.
  expect(sent()).toEqual([
    {
      id: 'e1',
      payload: { eventTitle: 'Roof of 2020', eventTypes: ['renovation', 'importantEvent'] },
      replaces: { eventTitle: 'Roof', eventTypes: ['renovation'] },
    },
  ]);
});

test('an event opened again while it is being made is the same one, and the system’s Back takes back nothing that was saved', () => {
  const { sent } = open({ pion: MOVED_IN_PION, openEndDatePicker: true });
  press('Done');
  press('Back');
  // The same placeholder is opened while its creation is still unanswered, and must lead to the
  // event being made, not to a second one.
  act(() => openEventEditor({ navigate: jest.fn(), pion: MOVED_IN_PION }));
  expect(screen.queryByText('None')).toBeNull();
  type('Description', 'Never saved');
  act(() => void pressBack());
  act(() => openEventEditor({ navigate: jest.fn(), pion: MOVED_IN_PION }));
  // The count of 1 shows that neither reopening nor going back has sent anything more.
  expect([screen.queryByText('None'), field('Description').props.value, sent().length]).toEqual([
    null,
    '',
    1,
  ]);
});

test('an event that is deleted while it is being made does not stay', async () => {
  const { store, sent, lastRequest } = open({ pion: MOVED_IN_PION, openEndDatePicker: true });
  press('Done');
  press('Back');
  act(() => openEventEditor({ navigate: jest.fn(), pion: MOVED_IN_PION }));
  press('Delete this event');
  const createdPion = { id: 'e2', type: 'timeline' } as Pion;
  // The id `e2` becomes known only with this answer, after the deletion was asked for. The
  // deletion must therefore wait for it.
  act(() => void store.dispatch(createPion.success({ createdPion, requestId: lastRequest() })));
  await settle();
  // The first request is the creation, which `slice` skips.
  expect(sent().slice(1)).toEqual([{ id: 'e2', cardId: null, type: 'timeline' }]);
});

test.each([
  ['discarded', false],
  ['opened again and deleted', true],
])('a new event that got no answer, and is %s, does not stay if it was made', async (_, isOpenedAgain) => {
  const alert = jest.spyOn(alerts, 'showFormNotSavedAlert').mockImplementation();
  const { store, sent, lastRequest } = open({ pion: MOVED_IN_PION, openEndDatePicker: true });
  press('Done');
  press('Back');
  const requestId = lastRequest();
  // A lost answer does not tell whether the server made the event, so it has to be deleted in
  // either case.
  await act(async () => void store.dispatch(createPion.error({ error: new Error('lost'), requestId })));
  // The alert's second argument opens the form again, and its third holds `discard`. The defaults
  // let a missing alert show up in the expectation below instead of throwing here.
  const [, openAgain, { discard } = {}] = alert.mock.lastCall ?? [];
  act(() => void (isOpenedAgain ? openAgain : discard)?.());
  if (isOpenedAgain) press('Delete this event');
  await settle();
  // No id came back from the server, so the deletion names the event by the request that was to
  // make it.
  expect(sent().slice(1)).toEqual([{ id: requestId, cardId: null, type: 'timeline' }]);
});

test('an event waits for no new folder, and names it by the key of its making', () => {
  const { sent, navigate, newFolders } = open({ pion: WHOLE });
  tagWith('Attic');
  press('View on timeline');
  wait(0);
  expect([isOpen(), navigate.mock.calls]).toEqual([false, [['HomeTimeline']]]);
  const [{ card, requestId }] = newFolders();
  expect(card).toEqual({ title: 'Attic', home: 'h' });
  // The folder has no id yet, so the id of the request that makes it stands in its place.
  expect(sent()).toMatchObject([{ id: 'e1', cardId: requestId }]);
});

test('a new folder is opened once it is made, and the event goes there', async () => {
  const alert = jest.spyOn(alerts, 'showNotSavedAlert').mockImplementation();
  const { store, sent, navigate, newFolders, endFolder } = open({ pion: WHOLE });
  tagWith('Attic');
  press('Attic');
  // The first attempt to make the folder fails: the person is told once and is taken nowhere.
  const failed = createCard.error({ error: new Error(), requestId: newFolders()[0].requestId });
  await act(async () => void store.dispatch(failed));
  expect([alert.mock.calls.length, navigate.mock.calls.length]).toEqual([1, 0]);
  wait(1000); // a second press at once counts as a double tap
  press('Attic');
  expect(screen.queryByLabelText('Back')).toBeNull();
  // While the folder is being made the editor stays open and the event is not yet sent.
  expect([isOpen(), sent()]).toEqual([true, []]);
  await endFolder();
  wait(0);
  // Here the save has waited for the folder, so it carries the real id `attic` and not that of a
  // request.
  expect(sent()).toMatchObject([{ id: 'e1', cardId: 'attic' }]);
  expect([isOpen(), navigate.mock.calls]).toEqual([
    false,
    [['Card', { id: 'attic', title: 'Attic', home: 'h' }]],
  ]);
});

test('the system’s Back undoes no more than what was typed since the last save, also when that has failed', async () => {
  const alert = jest.spyOn(alerts, 'showFormNotSavedAlert').mockImplementation();
  const { sent, failLast } = open({ pion: WHOLE });
  type('Description', 'Slate');
  press('Back');
  failLast();
  await settle();
  // Takes up the alert's offer to open the form again, with the failed edit in it.
  act(() => alert.mock.lastCall?.[1]());
  type('Title', 'Never saved');
  act(() => void pressBack());
  const [first, second] = sent();
  // Back has dropped the title typed afterwards, but the failed description is sent again exactly
  // as before.
  expect(second).toEqual(first);
});

// The second case lies in no folder, and its deletion must say so with null.
test.each([
  ['roof', WHOLE],
  [null, { ...WHOLE, card: null, cardTitle: null }],
])('deleting asks first, and names the folder that the event lies in: %s', (cardId, pion) => {
  const { sent } = open({ pion });
  type('Title', 'Never saved');
  press('Delete this event');
  expect(sent()).toEqual([]);
  press('Delete');
  // The unsaved title causes no update: the deletion is the only request.
  expect([isOpen(), sent()]).toEqual([false, [{ id: 'e1', cardId, type: 'timeline' }]]);
});

test('a failed save is offered again as it was: in its own home, and in its new folder', async () => {
  const alert = jest.spyOn(alerts, 'showFormNotSavedAlert').mockImplementation();
  const { store, sent, failLast, newFolders } = open({ pion: WHOLE });
  type('Description', 'Slate');
  tagWith('Attic');
  press('Back');
  // Neither a switch to another home nor an error without this save's request id may raise the
  // alert.
  act(() => {
    store.dispatch(home.set({ id: 'cabin' }));
    store.dispatch(updatePion.error({ error: new Error('Of another item') }));
  });
  expect(alert).not.toHaveBeenCalled();

  failLast();
  await settle();
  act(() => alert.mock.lastCall?.[1]());
  expect(field('Description').props.value).toBe('Slate');
  press('Back');
  const [first, second] = sent();
  // The whole request must be equal, although the current home is now `cabin`.
  expect(second).toEqual(first);
  // The server makes one folder for both.
  const [folder, sameFolder] = newFolders();
  expect(sameFolder).toEqual(folder);
});

test('an editor that is out of sight, or that another takes the place of, is saved once, or offered again where it cannot be', () => {
  const alert = jest.spyOn(alerts, 'showFormNotSavedAlert').mockImplementation();
  const { sent } = open({ pion: WHOLE });
  const openNew = () => act(() => openEventEditor({ navigate: jest.fn() }));
  type('Title', 'Newer roof');
  // This saves the edits while the editor stays in place. Opening the next one must then not save
  // them again, hence the single request.
  act(() => finishEdits({ onlyOpen: true }));
  openNew();
  expect(sent()).toMatchObject([{ id: 'e1', payload: { eventTitle: 'Newer roof' } }]);

  expect(field('Title').props.value).toBe('');
  type('Title', 'No date yet');
  // Without a date the form cannot be saved as it is, so the new editor starts empty and the alert
  // offers the old one back.
  openNew();
  expect(field('Title').props.value).toBe('');
  act(() => alert.mock.lastCall?.[1]());
  expect([field('Title').props.value, sent().length]).toEqual(['No date yet', 1]);
  // This time the missing date is filled in with today, and the event is sent instead of being
  // offered again.
  act(() => finishEdits({ onlyOpen: true }));
  expect(sent().at(-1)).toMatchObject({
    payload: { eventTitle: 'No date yet', startDate: toDay(new Date()) },
  });
});

test('a new event that lacks its title is kept while the app may end, and goes if the person gives it up', async () => {
  const { store, sent, lastRequest } = open({});
  type('Description', 'Red tiles\nfrom Anderssons');
  act(() => finishEdits({ onlyOpen: true }));
  // The first line of the description serves as title in the request only: the field on the screen
  // stays empty.
  const payload = { eventTitle: 'Red tiles', startDate: toDay(new Date()) };
  expect(sent()).toMatchObject([{ payload }]);
  expect(field('Title').props.value).toBe('');

  const createdPion = { id: 'e9', type: 'timeline', payload } as Pion;
  await act(async () => void store.dispatch(createPion.success({ createdPion, requestId: lastRequest() })));
  press('Back');
  press('Leave');
  await settle();
  expect(sent().at(-1)).toMatchObject({ id: 'e9' });
  // The two are the early creation and, after Leave, the deletion of what it made.
  expect(sent()).toHaveLength(2);
});

test('an event whose date is taken away is not moved to today behind its back', () => {
  const { sent } = open({ pion: WHOLE });
  press(/2020/);
  press('Remove date');
  // Unlike a new event, a stored one whose date was removed gets no date filled in: nothing is
  // sent, and Back asks about it.
  act(() => finishEdits({ onlyOpen: true }));
  press('Back');
  expect(sent()).toEqual([]);
  // `getByText` throws if the text is absent, so it needs no `expect`.
  screen.getByText('Date is missing');
});
