/*
 * Draws the sections inside the real form provider and checks what their rows show and what
 * reaches updateHome. The helpers press, type and pick as a user would. Popups and searches do not
 * open here: a test takes their options from the showOverlay mock or from `list` and calls the
 * callbacks itself.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { setCustomLocale } from '@/core/i18n/translate';
import type { HomeAttributes } from '@/data/homes/actions';
import type { Home } from '@/data/records';
import type { DatePickerOptions } from '@/ui/popups/types';
import { HomeSettingsFormProvider } from '../form/HomeSettingsFormProvider';
import type { FactSectionProps, SearchOptions } from '../form/types';
import { HomeConstructionSection } from './HomeConstructionSection';
import { HomeEnergySection } from './HomeEnergySection';
import { HomeFloorsAndRoomsSection } from './HomeFloorsAndRoomsSection';
import { HomeInsuranceSection } from './HomeInsuranceSection';
import { HomeMortgageSection } from './HomeMortgageSection';
import { HomeSettingsSection } from './HomeSettingsSection';
import { HomeValuationSection } from './HomeValuationSection';
import { HomeWaterSection } from './HomeWaterSection';

const ATTRIBUTES: HomeAttributes = {
  heatingSystem: { values: [{ value: 'remote', name: { en: 'District heating (remote)' } }] },
};
const SECTIONS = {
  roomsAndFloors: HomeFloorsAndRoomsSection,
  construction: HomeConstructionSection,
  heatingAndCooling: HomeEnergySection,
  waterAndSewer: HomeWaterSection,
  securityAndInsurance: HomeInsuranceSection,
  mortgage: HomeMortgageSection,
  valuation: HomeValuationSection,
  settings: HomeSettingsSection,
};

const updateHome = jest.fn();
const showOverlay = jest.fn();
/**
 * The options of the search that was opened last. `pick` answers them, so a row has to open a
 * search first.
 */
let list: SearchOptions;

/**
 * Kept apart from `draw` so that a test can draw the same tree again with another home, as when a
 * change of another member arrives. The home is Swedish unless `home` names another country.
 */
function page(sectionId: keyof typeof SECTIONS, home: Partial<Home>) {
  const Section = SECTIONS[sectionId] as ComponentType<FactSectionProps>;
  return (
    <HomeSettingsFormProvider
      initialValues={{ id: 'h1', countryISO: 'SWE', ...home }}
      attributes={ATTRIBUTES}
      updateHome={updateHome}
      showOverlay={showOverlay}
    >
      <Section
        sectionId={sectionId as FactSectionProps['sectionId']}
        onSearchOpen={(options) => {
          list = options;
        }}
      />
    </HomeSettingsFormProvider>
  );
}
const draw = (sectionId: keyof typeof SECTIONS, home: Partial<Home> = {}) => render(page(sectionId, home));

const sent = () => updateHome.mock.calls.map(([changes]) => changes);
const pressRow = (name: RegExp) => fireEvent.press(screen.getByRole('button', { name }));
/**
 * The answer is given by hand, and `act` lets React finish the updates that follow before the next
 * line looks at the screen.
 */
const pick = (choice: { id: string | null; title: string; extraTitle?: string }) =>
  act(() => void list.onSubmit?.(choice));
/**
 * The blur matters as much as the text: a typed row saves when it is left, not at each key.
 */
function type(label: string, text: string) {
  const input = screen.getByLabelText(label);
  fireEvent(input, 'focus');
  fireEvent.changeText(input, text);
  fireEvent(input, 'blur');
}

// Without this, `sent` would also list the changes of earlier tests.
beforeEach(() => jest.clearAllMocks());
// The locale is kept outside the tree. Left in Swedish, it would hide the English labels from the
// next test.
afterEach(() => setCustomLocale('en'));

test('a decimal comma is a decimal point, in what is saved and in the total', () => {
  setCustomLocale('sv');
  draw('roomsAndFloors', { roomsAndFloors: { livingArea: { value: 120, unit: 'm2' } } });
  // The unit typed behind the number is dropped: "30,5 m2" is saved as 30.5. With the living area
  // of 120 that makes 150.5, which Swedish writes as 150,5.
  type('Biyta', '30,5 m2');
  screen.getByText('Total yta: 150,5 m2');
  expect(sent()).toEqual([{ roomsAndFloors: { ancillaryArea: { value: 30.5, unit: 'm2' } } }]);
  expect(screen.getByLabelText('Biyta').props.value).toBe('30,5 m2');

  // The count starts afresh, so that only the hardness is expected below. Its stored measure has
  // no unit, and the usual one of the row is saved with it.
  updateHome.mockClear();
  draw('waterAndSewer', { waterAndSewer: { waterHardness: { value: 4 } } });
  type('Vattnets hårdhet', '7,5');
  expect(sent()).toEqual([{ waterAndSewer: { waterHardness: { value: 7.5, unit: '°dH' } } }]);
});

// byManufacturer is true each time, so only the date decides whether the row of the model shows.
// The two dates stand on either side of the limit.
test.each<[string, boolean]>([
  ['1919-06-01T12:00:00.000Z', false],
  ['1921-06-01T12:00:00.000Z', true],
  ['', true],
])('a house of "%s" may be from a manufacturer: %s', (date, isShown) => {
  draw('construction', { construction: { constructionDate: { date }, byManufacturer: true } });
  expect(screen.queryByLabelText('House model name') !== null).toBe(isShown);
});

test('a removed date keeps no precision', () => {
  draw('construction', {
    construction: { constructionDate: { date: '1975-03-10T12:00:00.000Z', granularity: 'month' } },
  });
  pressRow(/^Year of construction, Mar 1975/);
  const popup: DatePickerOptions = showOverlay.mock.lastCall[0];
  expect(popup.timeGranularity).toBe('month');
  // Null is a date taken away. The "month" of the stored one must not be sent along.
  act(() => void popup.onPressFirstButton?.(null));
  expect(sent()).toEqual([{ construction: { constructionDate: { date: null } } }]);
});

test('a heating system is named without its explanation', () => {
  draw('heatingAndCooling', { heatingAndCooling: { heatingSystem: 'remote' } });
  screen.getByText('District heating');
});

test('a company is a firm of the country or a name of its own, and each clears the other', () => {
  draw('securityAndInsurance', { countryISO: 'GBR' });
  pressRow(/^Insurance company/);
  // The number depends on the British list and changes when a firm is added or removed there.
  expect(list.options).toHaveLength(36);
  // Without an id the title itself is kept: the key becomes null and the name goes to the field
  // beside it.
  pick({ id: null, title: 'My uncle' });
  expect(screen.getByLabelText('Insurance company').props.value).toBe('My uncle');
  pressRow(/^Insurance number/);
  pick({ id: 'insuranceUKAviva', title: 'Aviva' });
  expect(screen.getByLabelText('Insurance company').props.value).toBe('Aviva');
  expect(sent()).toEqual([
    { securityAndInsurance: { insuranceCompany: null, insuranceCompanyAdditionalText: 'My uncle' } },
    {
      securityAndInsurance: { insuranceCompany: 'insuranceUKAviva', insuranceCompanyAdditionalText: null },
    },
  ]);
  // No list of British guards: the row itself takes the name.
  pressRow(/^Security company/);
  type('Security company', 'The dog');
  expect(sent()[2]).toEqual({ securityAndInsurance: { securityCompanyAdditionalText: 'The dog' } });
});

test('"no mortgage" is an answer, and a firm of another country is out of sight', () => {
  draw('mortgage', { mortgage: { mortgageCompany: 'none' } });
  screen.getByRole('button', { name: 'Mortgage provider, None' });
  // The Swedish key gives the row of a German home no name, so it shows its prompt as if nothing
  // were chosen.
  draw('mortgage', { countryISO: 'DEU', mortgage: { mortgageCompany: 'mortgageSwedenNordea' } });
  screen.getByRole('button', { name: 'Mortgage provider, Enter' });
});

// A rate with a decimal point is taken as it stands. Without one, the two digits of 12 stay whole,
// while in three or four the point goes after the first: 325 is 3.25 and 3255 is 3.255.
test.each([
  ['12.5', 12.5],
  ['12', 12],
  ['6.125', 6.125],
  ['325', 3.25],
  ['3255', 3.255],
])('an interest rate typed as %s is %d percent', (text, interestRate) => {
  draw('mortgage', { mortgage: { mortgageCompany: 'mortgageSwedenNordea' } });
  type('Interest rate', text);
  expect(sent()).toEqual([{ mortgage: { interestRate } }]);
  expect(screen.getByLabelText('Interest rate').props.value).toBe(`(%) ${interestRate}`);
});

test.each([
  ['en', 'Interest rate', '325', '(%) 3.25'],
  ['sv', 'Ränta', '325', '(%) 3,25'],
  ['sv', 'Ränta', '12.5', '(%) 12,5'],
])(
  '%s: a rate is in form as it is typed, and a correction before its end is not',
  (locale, label, keys, rate) => {
    setCustomLocale(locale);
    draw('mortgage', { mortgage: { mortgageCompany: 'mortgageSwedenNordea' } });
    const input = screen.getByLabelText(label);
    fireEvent(input, 'focus');
    // Each key is added to what the field shows by then, prefix included, as a keyboard does it.
    for (const key of keys) fireEvent.changeText(input, input.props.value + key);
    expect(input.props.value).toBe(rate);
    // Only the decimal mark is taken out, as by a backspace: "(%) 3.25" becomes "(%) 325". If the
    // field put the mark back at once, nobody could delete it.
    const corrected = rate.replace(/[.,]/, '');
    fireEvent.changeText(input, corrected);
    expect(input.props.value).toBe(corrected);
  },
);

// A typed price is kept as text with a decimal comma, whatever the language. Here it has to be
// read back and written with the marks of each.
test.each([
  ['en', 'Purchase price', '1,250,000.5'],
  ['sv', 'Köpesumma', '1 250 000,5'],
])('a price reads as the language writes it: %s', (locale, label, text) => {
  setCustomLocale(locale);
  draw('valuation', { valuation: [{ purchasePrice: { value: '1250000,5', unit: 'GBP' } }] });
  expect(screen.getByLabelText(label).props.value).toBe(text);
});

test('the last valuation shows, and of it only what was changed is sent', () => {
  const purchaseDate = { date: '2015-03-10T12:00:00.000Z', granularity: 'month' };
  const price = (value: number | string, unit = 'EUR') => ({ purchasePrice: { value, unit } });
  draw('valuation', { valuation: [price(1), { ...price(900), purchaseDate }] });
  pressRow(/^Purchase date, Mar 2015/);
  const popup: DatePickerOptions = showOverlay.mock.lastCall[0];
  type('Purchase price', '1250.50');
  // The picker was opened with the price from before.
  act(() => void popup.onPressSecondButton?.(purchaseDate.date, 'month'));
  pressRow(/^Currency EUR/);
  pick({ id: 'ATA', title: 'Antarctica', extraTitle: '' });
  pick({ id: 'USD', title: 'USD' });
  type('Purchase price', '');
  // Five actions make four changes, since Antarctica has no currency to send. A new currency takes
  // the amount along, because value and unit are one measure, and an emptied price is sent as 0.
  expect(sent().map(({ valuation }) => valuation)).toEqual([
    [price('1250,50')],
    [{ purchaseDate }],
    [price('1250,50', 'USD')],
    [price(0, 'USD')],
  ]);
  screen.getByText('Mar 2015');
  expect(screen.queryByText('USD')).toBeNull();
});

test('a price of nothing is none, and the next one is in the currency of the home', () => {
  draw('valuation', { settings: { currency: 'EUR' } });
  screen.getByPlaceholderText('Price in EUR');
  type('Purchase price', '0');
  // toMatchObject leaves the unit out of the comparison.
  expect(sent()).toMatchObject([{ valuation: [{ purchasePrice: { value: 0 } }] }]);
  expect(screen.getByLabelText('Purchase price').props.value).toBe('');
});

test('a change of units sends no area, which others may have changed', () => {
  draw('settings', { roomsAndFloors: { livingArea: { value: 120, unit: 'm2' } } });
  pressRow(/^Unit/);
  // The 120 m2 are in the form, so an area converted along with the setting would turn up in what
  // is sent.
  act(() => void showOverlay.mock.lastCall[0].onItemPressed('imperial'));
  expect(sent()).toEqual([{ settings: { unit: 'imperial' } }]);
});

test('an area is saved in the unit in which it was typed, whatever others choose meanwhile', () => {
  draw('roomsAndFloors');
  const input = screen.getByLabelText('Living area');
  fireEvent(input, 'focus');
  fireEvent.changeText(input, '120');
  // Another member switches to imperial units while the field has the focus. The first key has
  // already fixed m2 for this entry.
  screen.rerender(page('roomsAndFloors', { settings: { unit: 'imperial' } }));
  fireEvent.changeText(input, '1205');
  fireEvent(input, 'blur');
  expect(sent()).toEqual([{ roomsAndFloors: { livingArea: { value: 1205, unit: 'm2' } } }]);
  // Once the row is left, the area shows in the unit chosen meanwhile: 1205 m2 times 10.7639 is
  // about 12,970.5 square feet.
  expect(input.props.value).toBe('12,970.5 sq ft');
});

test('a country without a currency changes nothing', () => {
  draw('settings');
  pressRow(/^Currency, SEK/);
  // Both picks answer the same search. The first sends nothing, so the one change expected is the
  // EUR of Germany.
  pick({ id: 'ATA', title: 'Antarctica', extraTitle: '' });
  pick({ id: 'DEU', title: 'Germany', extraTitle: 'EUR' });
  expect(sent()).toEqual([{ settings: { currency: 'EUR' } }]);
});
