/*
 * Renders the tagging overlay, the suggestions under a text field and the row of tags, and checks
 * what appears and what reaches the callbacks. Folders and suggestions are put into the state by
 * actions before rendering, so a test starts from known lists. The helpers at the top build those
 * lists and read the tags back from the screen in the order they stand. Time is faked before each
 * test, because some results are due only after a pause that the test lets pass itself.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { Alert } from 'react-native';
import { TAG_SEARCH_TYPES, TAG_TYPES } from '@/core/constants/lists';
import { toImmutable, toPlain } from '@/core/immutable';
import { getState } from '@/core/store/storeRef';
import type { Immutable } from '@/core/typedMap';
import { cache } from '@/data/cards/actions';
import { hintCounterById } from '@/data/general/selectors';
import { priorityTitles, searchSuggestionTags, suggestionTags } from '@/data/suggestions/actions';
import { getTagsCacheKey } from '@/data/suggestions/selectors';
import { hasUnsavedWork } from '@/platform/lifecycle/closing';
import { pressBack } from '@/tools/jest/backButton';
import { press, redrawScreen, renderScreen, wait } from '@/tools/jest/popups';
import { tellPresence } from '@/tools/jest/presence';
import { stateAfter } from '@/tools/jest/state';
import { calculateLeftPadding } from './parts/listPlace';
import { TaggingOverlayContainer, type TaggingOverlayContainerProps } from './TaggingOverlayContainer';
import { Tags } from './Tags';
import { TagsAutoComplete, type TagsAutoCompleteProps } from './TagsAutoComplete';
import type { PickedTag } from './types';

beforeEach(() => jest.useFakeTimers());

/**
 * The place in the list becomes `cardCount`: 'Rare', 'Often' gives Rare 0 and Often 1. A test on
 * order can therefore set the count against the title.
 */
const folders = (...titles: string[]) =>
  titles.map((title, cardCount) => ({ id: `id-${title}`, title, home: 'h', cardCount }));
/**
 * Titles without a folder, marked by `id: null`, which is also what a newly created tag looks like
 * when it is handed back.
 */
const names = (...titles: string[]) => titles.map((title) => ({ id: null, title }));
const titleOf = ({ title }: { title: string }) => title;
/**
 * The pattern takes "Tag#id-Attic" as well as a bare "Tag", but not a longer word such as "Tags".
 * Selected and offered tags are read alike, so a tag that is both counts twice.
 */
const chips = () => screen.queryAllByTestId(/^Tag(#|$)/).map(({ props }) => props.accessibilityLabel);

describe('the tagging overlay', () => {
  // The lists are stored under the key for home 'h', the same home that `open` gives the overlay.
  const criteria = getTagsCacheKey({ homeId: 'h' });
  const offered = stateAfter(
    suggestionTags.success({ criteria, type: TAG_TYPES.SUGGESTION, suggestions: names('Roof', 'Bath') }),
    suggestionTags.success({
      criteria,
      type: TAG_TYPES.RECENT_TAGS,
      suggestions: folders('Attic', 'Hall', 'Shed', 'Yard', 'Well'),
    }),
    suggestionTags.success({ criteria, type: TAG_TYPES.MOST_USED, suggestions: folders('Rare', 'Often') }),
    searchSuggestionTags.success({
      criteria,
      type: TAG_SEARCH_TYPES.MOST_USED,
      suggestions: folders('Kitchen', 'Big kitchen'),
    }),
  );
  const attic = { id: 'id-Attic', title: 'Attic' };

  // Opens with Attic selected. `props` are spread last, so an explicit `tags: undefined` takes
  // Attic away. `results` is a function because the saves happen after `open` has returned; it
  // gives the first argument of each save.
  function open(props: Partial<TaggingOverlayContainerProps> = {}) {
    const [save, close] = [jest.fn(), jest.fn()];
    const { store } = renderScreen(
      <TaggingOverlayContainer
        visible
        homeId="h"
        tags={toImmutable<PickedTag[]>([attic])}
        save={save}
        close={close}
        {...props}
      />,
      offered,
    );
    return { store, close, results: () => save.mock.calls.map(([tags]) => toPlain(tags)) };
  }
  const field = () => screen.getByLabelText('Search or create tag');
  function create(title: string) {
    fireEvent.changeText(field(), title);
    fireEvent(field(), 'submitEditing');
  }

  test('offers what is not selected, and hands back the whole selection', () => {
    const { results } = open();
    // Attic comes once, as the selected tag, though it is also among the recent ones. Well, the
    // fifth recent title, is not offered.
    expect(chips()).toEqual(['Attic', 'Bath', 'Roof', 'Hall', 'Shed', 'Yard', 'Often', 'Rare']);
    // Hall and Roof are added, while pressing the selected Attic takes it out and puts it back
    // among the offers.
    for (const title of ['Hall', 'Roof', 'Attic']) press(title);
    expect(screen.getByTestId('Tag#id-Attic')).toBeOnTheScreen();
    // The second Cellar and the blank title must add nothing, so that the one save holds exactly
    // Hall, Roof and Cellar.
    for (const title of ['Cellar', 'Cellar', '  ']) create(title);

    act(() => void pressBack());
    expect(results()).toMatchObject([[{ id: 'id-Hall', title: 'Hall' }, ...names('Roof', 'Cellar')]]);
  });

  test('keeps the offered tags in their places until no more are picked', () => {
    open({ tags: undefined });
    const offers = chips();
    press('Bath');
    press('Roof');
    // Both titles stand twice for a moment: in front as selected, and still at their old places,
    // so that the offers do not move under the finger. After the wait the first two offers are
    // gone.
    expect(chips()).toEqual(['Bath', 'Roof', ...offers]);
    wait(1000);
    expect(chips()).toEqual(['Bath', 'Roof', ...offers.slice(2)]);
  });

  test('saves what was chosen whenever the app goes out of sight or its screen goes, and stays open', async () => {
    const { results, close } = open();
    const chosen: object[] = [attic];
    // The endings are functions because each may run only after its title has been created. The
    // overlay stays mounted through the first two, so the selection grows from save to save.
    for (const [title, end] of [
      ['Cellar', () => tellPresence(false)],
      ['Boat', () => tellPresence(false)],
      ['Loft', () => screen.unmount()],
    ] as const) {
      create(title);
      expect(hasUnsavedWork()).toBe(true);
      // The asynchronous `act` lets promises started by the ending settle before the saves and the
      // unsaved work are looked at.
      await act(async () => end());
      chosen.push(...names(title));
      expect([results().at(-1), hasUnsavedWork()]).toMatchObject([chosen, false]);
    }
    expect([results().length, close.mock.calls]).toEqual([3, []]);
  });

  // The columns are the test's name, `returnOneTagOnly`, the label to press and the expected
  // saves. Attic is selected at the start, yet picking Often hands back Often alone. The overlay
  // closes once in all three cases.
  test.each<[string, boolean, string, object[]]>([
    ['nothing when nothing has changed', false, 'Done', []],
    ['a single pick at once', true, 'Often', [[{ id: 'id-Often', title: 'Often' }]]],
    ['nothing when the one tag has stayed', true, 'Back', []],
  ])('hands back %s', (_, returnOneTagOnly, label, expected) => {
    const { results, close } = open({ returnOneTagOnly });
    press(label);
    expect([results(), close.mock.calls.length]).toMatchObject([expected, 1]);
  });

  test('compares the selection with the tags at opening, whatever others add to them meanwhile', () => {
    const save = jest.fn<void, Immutable<PickedTag[]>[]>();
    const overlay = (...titles: string[]) => (
      <TaggingOverlayContainer
        visible
        homeId="h"
        tags={toImmutable<PickedTag[]>(folders(...titles))}
        save={save}
        close={() => {}}
      />
    );
    renderScreen(overlay('Attic'), offered);
    // Hall arrives from outside while the overlay is open. The first Done must save nothing, since
    // the selection is still the Attic of the opening; measured against the new `tags` it would
    // look as if Hall had been removed.
    redrawScreen(overlay('Attic', 'Hall'));
    press('Done');
    press('Shed');
    press('Done');
    const results = save.mock.calls.map((lists) => lists.map((tags) => toPlain(tags).map(titleOf)));
    // One save with two arguments: the new selection, then the tags at opening. Hall is in
    // neither, so the receiver can tell that only Shed was added.
    expect(results).toEqual([[['Attic', 'Shed'], ['Attic']]]);
  });

  test('asks before it makes a tag of one letter', () => {
    const alert = jest.spyOn(Alert, 'alert');
    const { results } = open({ returnOneTagOnly: true });
    create('X');
    expect(results()).toEqual([]);
    // The second button of the alert is the one that agrees. Until it is pressed, nothing has been
    // saved, even though a single pick is otherwise handed back at once.
    act(() => alert.mock.lastCall?.[2]?.[1]?.onPress?.());
    expect(results()).toEqual([names('X')]);
  });

  test('searches once the typing pauses, and shows first what begins with the text', () => {
    // The spy is set after the overlay has opened, so requests made by the opening are not
    // counted.
    const dispatch = jest.spyOn(open().store, 'dispatch');
    for (const text of ['k', 'ki']) fireEvent.changeText(field(), text);
    wait(300);
    const queries = dispatch.mock.calls.map(([{ payload }]) => payload?.query).filter(Boolean);
    // Two requests carry 'ki' and none carries 'k', because the second change came before the
    // pause was over.
    expect(queries).toEqual(['ki', 'ki']);
    // Big kitchen would lead by title and by `cardCount` (1 against 0), so only the match at the
    // beginning puts Kitchen first. Attic stays because it is selected.
    expect(chips()).toEqual(['Attic', 'Kitchen', 'Big kitchen']);

    fireEvent.press(screen.getByText('Cancel'));
    expect(screen.getByText('RECENT')).toBeOnTheScreen();
  });
});

describe('suggestions while typing', () => {
  const stored = stateAfter(
    ...folders('Kitchen', 'Kids', 'Kiln', 'Kite', 'Attic').map((createdCard) =>
      cache.addCard({ createdCard }),
    ),
    priorityTitles.success({ suggestions: names('Kitchenware', 'Kitten') }),
  );
  const onPress = jest.fn();
  const typing = (searchString: string, props: Partial<TagsAutoCompleteProps> = {}) => (
    <TagsAutoComplete
      homeId="h"
      searchString={searchString}
      onPress={onPress}
      inputContentSize={{ width: 300 }}
      inputPosition={600}
      {...props}
    />
  );

  // One letter gives no rows, and two letters find the four folders beginning with "Ki". Less room
  // above the field leaves two rows at 200 and none at 138. Below the field the position does not
  // matter, and five of the six matches, titles included, are shown.
  test.each<[string, Partial<TagsAutoCompleteProps>, number]>([
    ['Paint the k', {}, 0],
    ['Paint the ki', {}, 4],
    ['ki', { inputPosition: 200 }, 2],
    ['ki', { inputPosition: 138 }, 0],
    ['ki', { inputPosition: 0, position: 'bottom', showTitlePrioList: true }, 5],
  ])('%j with %j has %i rows', (text, props, rows) => {
    renderScreen(typing(text, props), stored);
    expect(chips()).toHaveLength(rows);
  });

  test('a pick takes the place of the last word', () => {
    renderScreen(typing('Clean the kitc'), stored);
    press('Kitchen');
    // Only "kitc" is replaced. The space after the title lets the typing go on with a new word.
    expect(onPress).toHaveBeenCalledWith('Clean the Kitchen ', expect.objectContaining({ id: 'id-Kitchen' }));
  });

  test('the suggested titles are fetched again only after a pause', () => {
    const dispatch = jest.spyOn(renderScreen(null, stored).store, 'dispatch');
    // The pause counts from the last use and not from the last fetch: 'c' comes 88 seconds after
    // the fetch for 'a' and still causes none, being only 44 seconds after 'b'. The different
    // homes show which step fetched.
    for (const [pause, homeId] of [
      [3_600_000, 'a'],
      [44_000, 'b'],
      [44_000, 'c'],
      [45_000, 'd'],
    ] as const) {
      wait(pause);
      redrawScreen(typing('ki', { homeId, showTitlePrioList: true }));
    }
    expect(dispatch.mock.calls.map(([{ payload }]) => payload.home)).toEqual(['a', 'd']);
  });

  // At the right edge 232 + 150 = 382 keeps the list within the screen of 390. The last row has
  // the same width but a height of 40, two lines of 20, so the width no longer tells where the
  // last word stands.
  test.each([
    ['at the word', 100, 20, 91],
    ['clear of the left edge', 10, 20, 10],
    ['clear of the right edge', 300, 20, 232],
    ['at the start of a second line', 300, 40, 50],
  ])('the list stands %s', (_, width, height, left) => {
    const measures = { lineHeight: 20, leftPadding: 52, wordWidth: 20, listWidth: 150, screenWidth: 390 };
    expect(calculateLeftPadding({ ...measures, content: { width, height } })).toBe(left);
  });
});

test.each([
  [3, false, 1],
  [2, false, 0],
  [3, true, 0],
])(
  'the row of a folder with %i items (dismissable: %s) places its tooltip %i times',
  (size, dismissable, times) => {
    const guided = stateAfter().setIn(['general', 'sliders', 'cardCompleted'], true);
    renderScreen(<Tags tags={[]} edit={jest.fn()} infoPionsSize={size} dismissable={dismissable} />, guided);
    expect(screen.getByLabelText('Add tags')).toBeVisible();
    // The tooltip is counted in the store and not looked for on the screen. The row itself must be
    // visible in all three cases.
    expect(hintCounterById(getState(), 'TAGS')).toBe(times);
  },
);
