/*
 * Types, presses and waits in the search bar, the home switcher and the searchable list, then
 * checks what is shown and what the owner is told. The list is tested through `ListOwner`, which
 * stays mounted while the list opens and closes, so that what it remembers between openings can be
 * checked. Filtering waits for a pause in the typing, hence the fake timers.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { createRef, type Ref, useImperativeHandle, useState } from 'react';
import { RouteNames } from '@/core/routeNames';
import { pressBack } from '@/tools/jest/backButton';
import { isSheetShown, press, renderPopup, wait } from '@/tools/jest/popups';
import { HomeSwitcherHeader } from './HomeSwitcherHeader';
import { PionSearch } from './PionSearch';
import { SearchableList, type SearchableListProps } from './SearchableList';

const field = () => screen.getByTestId('SearchField');
const type = (text: string) => fireEvent.changeText(field(), text);
const cancel = () => fireEvent.press(screen.getByText('Cancel'));

type Opening = Partial<SearchableListProps>;
type OwnerProps = Pick<SearchableListProps, 'options' | 'onSubmit'> & {
  ref: Ref<(opening: Opening) => void>;
};

/**
 * The ref hands out the state setter itself: an object opens the list, even an empty one, and its
 * props win over those given at first. Closing drops them again.
 */
function ListOwner({ ref, ...list }: OwnerProps) {
  const [opening, setOpening] = useState<Opening>();
  useImperativeHandle(ref, () => setOpening);
  return (
    <SearchableList {...list} {...opening} visible={Boolean(opening)} onClose={() => setOpening(undefined)} />
  );
}

beforeEach(() => jest.useFakeTimers());

describe('the search bar', () => {
  // Both calls arrive without any wait, so the bar itself does not delay what is typed.
  test('can be cleared from the first character on', () => {
    const onQueryChange = jest.fn();
    renderPopup(undefined, <PionSearch hostedScreen={RouteNames.SEARCH} onQueryChange={onQueryChange} />);
    type('k');
    press('Clear');
    expect(onQueryChange.mock.calls).toEqual([['k'], ['']]);
    expect(screen.queryByLabelText('Clear')).toBeNull();
  });

  // On `MOVE_PION`, a Cancel while the field has the focus does not leave yet; once the focus is
  // gone, it does. On `SEARCH` the first Cancel leaves even with the focus.
  test.each([
    [RouteNames.SEARCH, 'focus', 1],
    [RouteNames.MOVE_PION, 'focus', 0],
    [RouteNames.MOVE_PION, 'blur', 1],
  ])('Cancel on %s after a %s leaves %d times', (hostedScreen, event, times) => {
    const onExit = jest.fn();
    renderPopup(undefined, <PionSearch hostedScreen={hostedScreen} onExit={onExit} />);
    fireEvent(field(), event);
    cancel();
    expect(onExit).toHaveBeenCalledTimes(times);
  });
});

test('the host of a home switcher can open the list of homes', () => {
  const handlePickerRef = jest.fn();
  renderPopup(undefined, <HomeSwitcherHeader title="Sommarstugan" handlePickerRef={handlePickerRef} />);
  act(() => handlePickerRef.mock.lastCall[0].toggleHomePicker());
  expect(isSheetShown()).toBe(true);
  // Opening the list renders the header again, which must not hand the host its ref a second time.
  expect(handlePickerRef).toHaveBeenCalledTimes(1);
});

describe('the searchable list', () => {
  const options = [
    { id: 'Swe', title: 'Sweden' },
    { id: 'Den', title: 'Denmark', extraTitle: 'DKK' },
    { id: 'Åla', title: 'Åland' },
  ];
  // Reads the titles in the order shown. The text in the search field is a value and not a child,
  // so it is not counted.
  const rows = () => screen.queryAllByText(/Sweden|Denmark|Åland/).map(({ props }) => props.children);

  function open(first: Opening = {}) {
    const onSubmit = jest.fn();
    const owner = createRef<(opening: Opening) => void>();
    renderPopup(undefined, <ListOwner ref={owner} options={options} onSubmit={onSubmit} />);
    const reopen = (opening: Opening) => act(() => owner.current?.(opening));
    reopen(first);
    return { onSubmit, reopen };
  }

  // "dEN " is compared as "den", which begins Denmark but only ends Sweden. "dkk" is found by the
  // `extraTitle`, and "al" misses Åland because accents count.
  test.each([
    ['dEN ', ['Denmark']],
    ['å', ['Åland']],
    ['dkk', ['Denmark']],
    ['al', []],
  ])('finds the beginning %s after a pause', (text, found) => {
    open();
    type(text);
    wait(249);
    expect(rows()).toHaveLength(3);
    wait(1);
    expect(rows()).toEqual(found);
  });

  // Each text comes 200 ms after the last, so the pause of 250 ms is never reached. After 5 * 200
  // = 1000 ms the rows must be filtered all the same.
  test('filters after a second even if the typing never pauses', () => {
    open();
    for (const text of ['s', 'sw', 'swe', 'swed', 'swede']) {
      type(text);
      wait(200);
    }
    expect(rows()).toEqual(['Sweden']);
  });

  // "SWEDEN " is a whole title, so the option itself is chosen. "Swe" is just a beginning and an
  // `id`, so it counts as free text. In the mode `search`, return chooses nothing and the list
  // stays open.
  test.each([
    ['enter', 'SWEDEN ', [[{ id: 'Swe', title: 'Sweden' }]]],
    ['enter', 'Swe', [[{ id: null, title: 'Swe' }]]],
    ['search', 'Sweden', []],
  ] as const)('return in the mode %s with the text %s', (mode, text, chosen) => {
    const { onSubmit } = open({ mode });
    type(text);
    fireEvent(field(), 'submitEditing');
    expect(onSubmit.mock.calls).toEqual(chosen);
    expect(screen.queryByTestId('SearchField') === null).toBe(chosen.length > 0);
  });

  // An unchanged text closes the list without a report, while an emptied one is reported as a
  // choice with no `id` and an empty title.
  test('shows what is chosen now among all rows, and keeps it until it is replaced or deleted', () => {
    const { onSubmit, reopen } = open({ defaultValue: 'Sweden' });
    expect([field().props.value, rows()]).toEqual(['Sweden', ['Sweden', 'Denmark', 'Åland']]);
    fireEvent(field(), 'submitEditing');
    expect(screen.queryByTestId('SearchField')).toBeNull();
    expect(onSubmit).not.toHaveBeenCalled();

    reopen({ defaultValue: 'Sweden' });
    type('');
    fireEvent(field(), 'submitEditing');
    expect(onSubmit.mock.calls).toEqual([[{ id: null, title: '' }]]);
  });

  // The copies are new objects with equal content, so comparing by identity would wrongly lose the
  // search. Neither Cancel nor Back counts as a choice.
  test('keeps the last search for equal options, and starts afresh for others', () => {
    const { reopen, onSubmit } = open();
    type('sw');
    wait(250);
    cancel();
    reopen({ options: options.map((option) => ({ ...option })) });
    expect([field().props.value, rows()]).toEqual(['sw', ['Sweden']]);

    act(() => void pressBack());
    reopen({ options: options.slice(1) });
    expect([field().props.value, rows()]).toEqual(['', ['Denmark', 'Åland']]);
    expect(onSubmit).not.toHaveBeenCalled();
  });
});
