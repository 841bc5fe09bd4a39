import { act, fireEvent, screen } from '@testing-library/react-native';
import * as folders from '@/capture/upload/withCreateCardMutation';
import * as alerts from '@/core/alerts/alerts';
import { MOVED_IN_PION } from '@/core/dates/timeline';
import { toImmutable } from '@/core/immutable';
import { client } from '@/core/request/client';
import * as requests from '@/core/request/query';
import { fetchHomeTimeline } from '@/data/general/actions';
import { home } from '@/data/homes/actions';
import { updatePion } from '@/data/pions/actions';
import { PionsActionTypes as Types } from '@/data/pions/actionTypes';
import type { Pion } from '@/data/records';
import { TaggingOverlayContainer } from '@/pions/tagging/TaggingOverlayContainer';
import { press, renderScreen, wait } from '@/tools/jest/popups';
import { stateAfter } from '@/tools/jest/state';
import { openEventEditor } from './openEventEditor';
import type { TimelinePionScreenProps } from './TimelinePionScreen';

/** As the Start tab has it. */
const SHORT = {
  id: 'e1',
  type: 'timeline',
  card: 'roof',
  eventTitle: 'New roof',
  eventTypes: ['renovation'],
  startDate: '2020-05-04T12:00:00.000Z',
  endDate: null,
  timeGranularity: 'month',
} as Pion<'timeline'>;
const WHOLE = { ...SHORT, cardTitle: 'Roof', timelineDescription: 'Red tiles', showOnTimeline: true };

const SENT = [Types.CREATE_PION.FETCH, Types.UPDATE_PION.FETCH, Types.DELETE_PION.FETCH];

function open(props: Partial<TimelinePionScreenProps>, timelines: Pion[] = []) {
  const state = stateAfter(home.set({ id: 'h' }), fetchHomeTimeline.success({ homeId: 'h', timelines }));
  const { store } = renderScreen(null, state);
  const dispatch = jest.spyOn(store, 'dispatch');
  const navigate = jest.fn();
  act(() => openEventEditor({ navigate, ...props }));
  const sent = () =>
    dispatch.mock.calls.flatMap(([{ type, payload }]) =>
      SENT.includes(type) ? [payload.pion ?? payload] : [],
    );
  const failLast = () => {
    const requestId = dispatch.mock.calls.findLast(([{ type }]) => SENT.includes(type))?.[0].payload
      .requestId;
    act(() => void store.dispatch(updatePion.error({ error: new Error(), requestId })));
  };
  return { store, sent, navigate, failLast };
}

const field = (name: string) => screen.getByPlaceholderText(name);
const type = (name: string, text: string) => fireEvent.changeText(field(name), text);
const isOpen = () => screen.queryByPlaceholderText('Title', { includeHiddenElements: true }) !== null;
const settle = () => act(async () => {});

function tagWith(...newFolders: string[]) {
  press(/^Tagged/);
  const tags = newFolders.map((title) => ({ id: null, title }));
  act(() => screen.UNSAFE_getByType(TaggingOverlayContainer).props.close(toImmutable(tags)));
}

beforeEach(() => {
  jest.useFakeTimers();
  jest.spyOn(client, 'mutate').mockResolvedValue({ data: {} });
  jest.spyOn(requests, 'query').mockRejectedValue(new Error('offline'));
});
afterEach(() => jest.restoreAllMocks());

test('what is changed and changed back is not saved, and too long a text is refused aloud', () => {
  const alert = jest.spyOn(alerts, 'showPlainAlert').mockImplementation();
  const { sent } = open({ pion: toImmutable<Pion>(WHOLE) });
  type('Title', 'Newer roof');
  expect(screen.getByText('Done')).toBeTruthy();
  type('Title', 'New roof');
  expect(screen.getByText('Cancel')).toBeTruthy();
  type('Description', 'x'.repeat(501));
  expect(alert).toHaveBeenCalledWith({
    title: '',
    message: 'The description can be max 500 characters long',
  });
  press('Back');
  expect([isOpen(), sent()]).toEqual([false, []]);
});

test('a form that cannot be saved asks before it is left', () => {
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
  for (const row of ['Use start and end dates', 'Category', 'Tagged'])
    expect(screen.queryByText(row)).toBeNull();
  press('Back');
  const payload = {
    startDate: new Date().toISOString(),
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
  expect(sent()).toEqual([{ id: 'e1', cardId: null, cardTitle: null, payload: {} }]);
});

describe('an event that is opened by a short record', () => {
  const renamed = { id: 'e1', payload: { eventTitle: 'Newer roof' } };
  const renameAndLeave = () => {
    type('Title', 'Newer roof');
    press('Back');
  };

  test.each(['roof', null])('is completed from the stored timeline, in the folder %s', (card) => {
    const { sent } = open({ pion: { ...SHORT, card } }, [{ ...WHOLE, card }]);
    expect(field('Description').props.value).toBe('Red tiles');
    renameAndLeave();
    expect(sent()).toEqual([renamed]);
    expect(requests.query).not.toHaveBeenCalled();
  });

  test('else from the server, whose answer leaves what has been typed', async () => {
    const stored = { description: 'Red tiles', showOnTimeline: false };
    const pion = { ...SHORT, cardInfo: { id: 'roof', title: 'Roof' }, payload: stored };
    jest.mocked(requests.query).mockResolvedValue({ data: { pion } });
    const { sent } = open({ pion: SHORT });
    type('Title', 'Newer roof');
    await settle();
    expect(field('Description').props.value).toBe('Red tiles');
    press('Back');
    expect(sent()).toEqual([renamed]);
  });

  test('else sends nothing that it lacked, unless that was touched', async () => {
    const { sent } = open({ pion: SHORT });
    await settle();
    renameAndLeave();
    expect(sent()).toEqual([renamed]);

    act(() => openEventEditor({ navigate: jest.fn(), pion: SHORT }));
    type('Description', 'Slate');
    press('Back');
    expect(sent()[1].payload).toEqual({ description: 'Slate' });
  });
});

test.each([
  ['is made first', { data: { card: { id: 'attic', title: 'Attic' } } }, 'attic'],
  ['that cannot be made is left out', null, null],
])('a new folder %s, and the event is saved', async (_, answer, cardId) => {
  const create = jest.spyOn(folders, 'createCardMutation').mockResolvedValue(answer as never);
  const { sent, navigate } = open({ pion: WHOLE });
  tagWith('Attic');
  press('View on timeline');
  expect(screen.queryByLabelText('Back')).toBeNull();
  expect([isOpen(), sent()]).toEqual([true, []]);
  await settle();
  wait(0);
  expect(create.mock.calls).toEqual([[{ title: 'Attic', home: 'h' }]]);
  expect(sent()).toMatchObject([{ id: 'e1', cardId }]);
  expect([isOpen(), navigate.mock.calls]).toEqual([false, [['HomeTimeline']]]);
});

test.each([
  ['roof', WHOLE],
  [null, { ...WHOLE, card: null, cardTitle: null }],
])('deleting asks first, and names the folder that the event lies in: %s', (cardId, pion) => {
  const { sent } = open({ pion });
  type('Title', 'Never saved');
  press('Delete this event');
  expect(sent()).toEqual([]);
  press('Delete');
  expect([isOpen(), sent()]).toEqual([false, [{ id: 'e1', cardId, type: 'timeline' }]]);
});

test('a failed save is offered again as it was: in its own home, and with the folder that was made for it', async () => {
  const alert = jest.spyOn(alerts, 'showFormNotSavedAlert').mockImplementation();
  const create = jest
    .spyOn(folders, 'createCardMutation')
    .mockResolvedValue({ data: { card: { id: 'attic', title: 'Attic' } } } as never);
  const { store, sent, failLast } = open({ pion: WHOLE });
  type('Description', 'Slate');
  tagWith('Attic');
  press('Back');
  await settle();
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
  expect(second).toEqual(first);
  expect(create).toHaveBeenCalledTimes(1);
});

test('an editor that is opened over another has a form of its own', () => {
  open({ pion: WHOLE });
  type('Title', 'Newer roof');
  act(() => openEventEditor({ navigate: jest.fn() }));
  expect(field('Title').props.value).toBe('');
});
