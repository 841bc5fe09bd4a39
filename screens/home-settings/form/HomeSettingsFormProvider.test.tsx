/*
 * Exercises the form provider through its context, with mocks for saving and for opening popups.
 * `Section` stands in for a real section: it hands the newest form to the tests and draws one row
 * that can be typed in. The tests act on the form, then compare what was sent with what is shown,
 * since the two differ on purpose.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { HomeAttributes } from '@/data/homes/actions';
import type { Home } from '@/data/records';
import type { DatePickerOptions, PickerOptions } from '@/ui/popups/types';
import { RowsList } from '@/ui/rows/RowsList';
import { useHomeSettingsFormContext } from './formContext';
import { HomeSettingsFormProvider } from './HomeSettingsFormProvider';
import type { HomeSettingsForm } from './types';
import { useTypedFact } from './useTypedFact';

const HOME: Home = {
  id: 'h1',
  title: 'The cottage',
  municipality: 'Lund',
  roomsAndFloors: { bedrooms: 2, bathrooms: 1 },
  construction: { constructionDate: { date: '1950-01-01', granularity: 'year' } },
};
/**
 * One option list has texts as values and the other booleans. 'YES' and 'no' are in uneven case to
 * show that labels are evened out.
 */
const ATTRIBUTES: HomeAttributes = {
  fuseSize: { values: [{ value: '16', name: { en: '16 A', sv: '16 A' } }] },
  partOfSociety: {
    values: [
      { value: true, name: { en: 'YES', sv: 'Ja' } },
      { value: false, name: { en: 'no' } },
    ],
  },
};

/**
 * Set again at each drawing of `Section`, so the tests must read it afresh after a change and not
 * keep a copy.
 */
let form: HomeSettingsForm;
function Section() {
  form = useHomeSettingsFormContext();
  const municipality = useTypedFact('municipality');
  const row = { type: 'header', title: 'Municipality', ...municipality } as const;
  return <RowsList layoutType="list" data={[{ content: [row] }]} />;
}

const updateHome = jest.fn();
const showOverlay = jest.fn();
const sent = () => updateHome.mock.calls.map(([changes]) => changes);
const withHome = (home?: Home) => (
  <HomeSettingsFormProvider
    initialValues={home}
    attributes={ATTRIBUTES}
    updateHome={updateHome}
    showOverlay={showOverlay}
  >
    <Section />
  </HomeSettingsFormProvider>
);
/**
 * `void` drops the promise of a save. If it were returned, `act` would turn asynchronous and have
 * to be awaited.
 */
const change = (action: (form: HomeSettingsForm) => void) => act(() => void action(form));

// Clears the recorded calls. `updateHome` goes on returning undefined, which the provider takes as
// a save that was not discarded.
beforeEach(() => jest.clearAllMocks());

// Each row gives a name, an action and the one payload expected from it. Neighbours in the same
// section are left out of the payload.
test.each<[string, (form: HomeSettingsForm) => void, object]>([
  [
    '0 clears',
    (it) => it.saveChanges('bedrooms', 0, 'roomsAndFloors'),
    { roomsAndFloors: { bedrooms: null } },
  ],
  [
    'no is an answer',
    (it) => it.saveChanges('partOfSociety', false, 'basicInfo'),
    { basicInfo: { partOfSociety: false } },
  ],
  ['an empty text clears', (it) => it.saveChanges('municipality', ''), { municipality: null }],
  [
    'some fields',
    (it) => it.onSectionUpdate({ bedrooms: 3 }, 'roomsAndFloors'),
    { roomsAndFloors: { bedrooms: 3 } },
  ],
])('only what has changed is sent: %s', (_, action, expected) => {
  render(withHome(HOME));
  change(action);
  expect(sent()).toEqual([expected]);
  // The bathrooms were not sent, but have to remain in the form.
  expect(form.getFormFields('roomsAndFloors')?.bathrooms).toBe(1);
});

test('a discarded fact gives way to the stored one, and others that are being saved stay', async () => {
  render(withHome(HOME));
  change((it) => it.saveChanges('municipality', 'Kalmar'));
  change((it) => it.saveChanges('bathrooms', 2, 'roomsAndFloors'));
  updateHome.mockResolvedValueOnce('discarded');
  // Awaited, because the discarded value is taken back only after the promise has settled.
  // Bedrooms go from 2 to 3 and back to 2; 'Kalmar' and the 2 bathrooms, entered earlier, survive.
  await act(async () => void form.saveChanges('bedrooms', 3, 'roomsAndFloors'));
  expect(form.getFormFields()).toMatchObject({
    municipality: 'Kalmar',
    roomsAndFloors: { bedrooms: 2, bathrooms: 2 },
  });
});

const PLACE = {
  position: { latitude: 59.8, longitude: 17.6 },
  formattedAddress: '',
  feature: null,
  streetNumber: '',
  route: 'Storgatan',
  postalCode: '123 45',
  locality: 'Uppsala',
  country: 'Sweden',
  countryCode: 'SE',
  adminArea: null,
  subAdminArea: null,
  subLocality: null,
};

// 'Pier' counts as the street's name because 'Pier 3 B' without its number is 'Pier'.
test('a home that is called by its street is named after the new one', () => {
  render(withHome({ ...HOME, title: 'Pier', addressLine1: 'Pier 3 B' }));
  change((it) => it.handleUpdateAddress(null));
  expect(sent()).toEqual([]);

  change((it) => it.handleUpdateAddress(PLACE));
  const where = {
    addressLine2: '',
    zipCode: '123 45',
    city: 'Uppsala',
    country: 'Sweden',
    countryISO: 'SWE',
    lat: 59.8,
    lon: 17.6,
  };
  expect(sent()).toEqual([{ title: 'Storgatan', addressLine1: 'Storgatan', ...where }]);

  // Without a route the place offers no title, so the name 'Storgatan' stays although the address
  // line is emptied.
  change((it) => it.handleUpdateAddress({ ...PLACE, route: null }));
  expect(form.getFormFields()).toMatchObject({ title: 'Storgatan', addressLine1: '' });

  change((it) => it.saveChanges('title', 'The boat'));
  // 'The boat' is a name of its own, so the offered title is dropped and only the address line is
  // sent.
  change((it) => it.handleUpdateAddressWithoutSuggestion({ title: 'Pier 4', addressLine1: 'Pier 4' }));
  expect(sent().at(-1)).toEqual({ addressLine1: 'Pier 4' });
  // No changes, no call: the four are the two places, the title and 'Pier 4'.
  change((it) => it.handleUpdateAddressWithoutSuggestion({}));
  expect(sent()).toHaveLength(4);
});

// The provider starts without a home and receives one later, without being mounted anew.
test('what others change shows at once, but for what is being typed or saved here', () => {
  const { rerender } = render(withHome());
  expect(form.getFormFields()).toBeUndefined();
  rerender(withHome(HOME));
  // Only typed, not saved, and still it must outlast the new home that arrives below.
  fireEvent.changeText(screen.getByLabelText('Municipality'), 'Mal');
  change((it) => it.saveChanges('bedrooms', 0, 'roomsAndFloors'));
  const [purchasePrice, purchaseDate] = [{ value: 5, unit: 'SEK' }, { date: '2015-03-10' }];
  change((it) => it.onSectionUpdate([{ purchasePrice }], 'valuation'));

  const theirs: Home = {
    id: 'h1',
    title: 'New',
    municipality: 'Kiruna',
    roomsAndFloors: { bedrooms: 3, bathrooms: 2 },
    valuation: [{ purchasePrice: { value: 4, unit: 'SEK' }, purchaseDate }],
  };
  // Merging goes down to single facts. Of the rooms, the cleared bedrooms are ours and the 2
  // bathrooms theirs; of the valuation, the price 5 is ours and the date theirs. The title,
  // untouched here, becomes 'New'.
  rerender(withHome(theirs));
  expect(form.getFormFields()).toEqual({
    ...theirs,
    municipality: 'Mal',
    roomsAndFloors: { bedrooms: null, bathrooms: 2 },
    valuation: [{ purchasePrice, purchaseDate }],
  });
});

test('what is typed is saved when the row is left, and when the page closes', () => {
  const { unmount } = render(withHome(HOME));
  const row = screen.getByLabelText('Municipality');
  fireEvent(row, 'focus');
  fireEvent.changeText(row, 'Malmö');
  fireEvent(row, 'blur');
  fireEvent(row, 'focus');
  fireEvent.changeText(row, 'Kiruna');
  // No blur comes before this, so 'Kiruna' can only be saved by the closing itself.
  unmount();
  expect(sent()).toEqual([{ municipality: 'Malmö' }, { municipality: 'Kiruna' }]);
});

test('the pickers offer the server’s options, and begin with what is stored', () => {
  render(withHome(HOME));
  change((it) => it.showPickerOverlay('partOfSociety', 'basicInfo'));
  const picker: PickerOptions = showOverlay.mock.lastCall[0];
  expect(picker).toMatchObject({
    headerText: 'Part of a society / community',
    pickerItems: [
      { id: true, title: 'Yes' },
      { id: false, title: 'No' },
    ],
  });
  // `false` has to arrive as an answer and not as a cleared field.
  change(() => picker.onItemPressed?.(false));

  change((it) =>
    it.showNumericPickerOverlay('bedrooms', 'roomsAndFloors', { numericPicker: true, maxValue: 99 }),
  );
  const wheel: DatePickerOptions = showOverlay.mock.lastCall[0];
  expect(wheel).toMatchObject({ numericPicker: true, maxValue: 99, value: 2, firstButtonText: 'Cancel' });
  change(() => wheel.onPressSecondButton?.(4));

  // Empty options still count as options, so the default wheel of digits is not used and dates are
  // offered.
  change((it) => it.showNumericPickerOverlay('refinancingDateUpcoming', 'mortgage', {}));
  const date: DatePickerOptions = showOverlay.mock.lastCall[0];
  change(() => date.onPressSecondButton?.('2027-01-02T00:00:00.000Z'));
  // The first button removes the date, which is sent as null.
  change(() => date.onPressFirstButton?.(null));
  expect(sent()).toEqual([
    { basicInfo: { partOfSociety: false } },
    { roomsAndFloors: { bedrooms: 4 } },
    { mortgage: { refinancingDateUpcoming: '2027-01-02T00:00:00.000Z' } },
    { mortgage: { refinancingDateUpcoming: null } },
  ]);
  // Options are compared strictly: the text 'false' is not the boolean, so no label is found.
  expect(form.getFieldAttribute('partOfSociety', 'false')).toBe('');
  expect(form.getFieldAttribute('fuseSize', '16', 'electricity')).toBe('16 A');
});
