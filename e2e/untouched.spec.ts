/*
 * Opens forms that already have a value, leaves them unchanged and compares the database before
 * and after. A place brings its own data, its way from the Start tab and a row of looks, which are
 * built by small functions for the different kinds of form. The loop at the end turns each place
 * into a test that fills two homes, opens the first and runs the looks one after the other. The
 * records are read again only when the page's requests have been answered, as a write on its way
 * would otherwise be missed.
 */
import { join } from 'node:path';
import type { Locator, Page, Request } from '@playwright/test';
import Database from 'libsql';
import { expect, test } from './fixtures';
import type { HomeServer } from './homeServer';
import { makePhoto } from './sampleFiles';
import {
  attachFile,
  makeFolder,
  makeHome,
  makeItem,
  makePerson,
  makeTask,
  type Person,
  storeFile,
} from './seed';
import { button, heading, inView, item, signIn, tab } from './steps';

/** Opens a form, and leaves it by its "Done" without having changed anything. */
type Look = (page: Page) => Promise<void>;

type Place = {
  /** Puts something into the home that has a value for each of the forms. */
  store: (server: HomeServer, person: Person, home: string) => Promise<unknown>;
  /** From the Start tab to where the forms are opened. */
  open: (page: Page) => Promise<unknown>;
  /**
   * Run in this order on one page, so a look has to end where the next one can begin.
   */
  looks: Look[];
};

/**
 * Matches the start of the name, because the value of a row follows its title.
 */
const row = (page: Page, title: string) => button(page, new RegExp(`^${title}`)).first();

/** A sheet or a page with such a button. */
const done =
  (title: string): Look =>
  async (page) => {
    await row(page, title).click();
    await button(page, 'Done').click();
  };
/** A list that closes with a choice: the marked line is chosen again. */
const choice =
  (title: string): Look =>
  async (page) => {
    await row(page, title).click();
    // Needs a line that is marked already, so the form must have a stored value.
    await page.getByRole('radio', { checked: true }).click();
  };
/** A list with a field over it. */
const search =
  (title: string): Look =>
  async (page) => {
    await row(page, title).click();
    // Enter goes to whatever has the focus, so the field must have it before the key is pressed.
    await expect(page.getByTestId('SearchField')).toBeFocused();
    await page.keyboard.press('Enter');
    await expect(page.getByTestId('SearchField')).toHaveCount(0);
  };
/** A text that is typed in its row. */
const text =
  (title: string): Look =>
  async (page) => {
    await page.getByRole('textbox', { name: title, exact: true }).click();
    await page.keyboard.press('Enter');
  };

/** A text that is typed over the page. */
const line =
  (words: string): Look =>
  async (page) => {
    await button(page, words).click();
    await page.keyboard.press('Enter');
  };
/** In the folder that is open: what is pressed opens a page, and the browser's Back closes it. */
const pageBehind =
  (pressed: (page: Page) => Locator, looks: Look[] = []): Look =>
  async (page) => {
    await pressed(page).first().click();
    // The folder has to be gone before the inner looks begin, or they could find a row of the
    // folder instead of the opened page.
    await expect(heading(page, 'Kitchen')).toHaveCount(0);
    for (const look of looks) await look(page);
    // Back closes the page, and the heading shows that the folder is up again for the next look.
    await page.goBack();
    await expect(heading(page, 'Kitchen')).toBeVisible();
  };
const inItem = (kind: string, words: string, looks?: Look[]) =>
  pageBehind((page) => item(page, new RegExp(`^${kind}`)).getByText(words, { exact: true }), looks);

const ADDRESS = {
  addressLine1: 'Storgatan 5',
  zipCode: '753 31',
  city: 'Uppsala',
  country: 'Sweden',
  countryISO: 'SWE',
  municipality: 'municipalitySwedenUppsalakommun',
  propertyName: 'Luthagen 1:2',
};
/**
 * The sections are sent as JSON, and several values differ from how a form would write them. The
 * construction date is exact to the month but has the day 10, so a form that wrote back only
 * "March 1975" would lose it; the purchase price is a text with a decimal comma.
 */
const FACTS = {
  settings: { currency: 'EUR', unit: 'metric' },
  basicInfo: { homeType: 'house', ownership: 'owned', usage: 'holiday', partOfSociety: true },
  property: { plotSize: { value: 1250.5, unit: 'm2' } },
  buildingSocietyInfo: { societyName: 'The Birches', societyNumber: '7', societyURL: 'birches.example' },
  roomsAndFloors: {
    livingArea: { value: 1120, unit: 'm2' },
    ancillaryArea: { value: 30.5, unit: 'm2' },
    floors: 2,
    bedrooms: 3,
    otherRooms: 12,
    basement: true,
    attic: false,
  },
  construction: {
    constructionDate: { date: '1975-03-10', granularity: 'month' },
    foundation: 'slab',
    byManufacturer: true,
    company: 'Birch & Sons',
  },
  electricity: {
    fuseSize: '20A',
    electricityCompany: 'electricitySwedenVattenfall',
    electricityCustomerID: 'E-3',
  },
  heatingAndCooling: { heatingSystem: 'heatPump', heatPumpType: 'ground' },
  waterAndSewer: {
    waterSource: 'municipal',
    waterSupplier: 'Uppsala',
    waterHardness: { value: 7.5, unit: '°dH' },
  },
  securityAndInsurance: {
    securityCompany: 'other',
    insuranceCompanyAdditionalText: 'My uncle',
    insuranceCustomerID: 'A-17',
  },
  mortgage: {
    mortgageCompany: 'mortgageSwedenNordea',
    interestRate: 12.5,
    refinancingDateUpcoming: '2031-03-15',
    refinancingDateFollowing: '2034-08-01',
  },
  valuation: [
    {
      purchasePrice: { value: '1250000,5', unit: 'EUR' },
      purchaseDate: { date: '2015-06-30', granularity: 'date' },
    },
  ],
};

/**
 * "Roof" is only exact to the month yet has the day 4, which must survive its date picker. The
 * time of "Stove" is 23:30 UTC on 31 December, which is already 1 January in zones to the east, so
 * writing it anew could change its day and year.
 */
const EVENTS = [
  { eventTitle: 'Roof', startDate: '2020-05-04', timeGranularity: 'month' },
  // As earlier versions stored it.
  { eventTitle: 'Stove', startDate: '2019-12-31T23:30:00.000Z', timeGranularity: 'date' },
  { eventTitle: 'New floor', startDate: '2026-03-27', endDate: '2026-03-29', timeGranularity: 'date' },
];

/**
 * The key becomes part of the test's title.
 */
const PLACES: Record<string, Place> = {
  "the home's settings": {
    store: (server, { token }, id) => {
      const texts = Object.keys(ADDRESS);
      const sections = Object.keys(FACTS);
      // Declares a variable for each field, `String` for the address and `JSON` for the sections,
      // and then assigns it. For `zipCode` this gives `$zipCode: String` here and `zipCode:
      // $zipCode` in the next line, so a new entry in `ADDRESS` or `FACTS` is sent without a
      // change to the query.
      const types = [...texts.map((name) => `$${name}: String`), ...sections.map((name) => `$${name}: JSON`)];
      const values = [...texts, ...sections].map((name) => `${name}: $${name}`);
      const query = `mutation ($id: ID, ${types}) { updateHome(id: $id, ${values}) { id } }`;
      return server.ask(query, { id, ...ADDRESS, ...FACTS }, token);
    },
    open: (page) => inView(page, button(page, 'Home settings')).click(),
    looks: [
      async (page) => {
        await page.getByTestId('HomeSettingsTitle').click();
        await page.keyboard.press('Enter');
      },
      ...['Type of home', 'Ownership', 'Usage', 'Part of a society'].map(choice),
      done('753 31 Uppsala'),
      text('Property designation / Cadaster ID'),
      ...['Plot size', 'Society name', 'Society number', 'Society website'].map(text),
      ...['Living area', 'Ancillary area'].map(text),
      ...['Floors', 'Bedrooms', 'Other rooms', 'Year of construction'].map(done),
      ...['Basement', 'Attic', 'Foundation', 'Built by house manufacturer'].map(choice),
      text('House supplier'),
      choice('Main fuse size'),
      search('Electricity company'),
      text('Customer ID'),
      ...['Heating system', 'Pump type', 'Source'].map(choice),
      ...['Water supplier', 'Water hardness'].map(text),
      ...['Security company', 'Insurance company'].map(search),
      text('Insurance number'),
      search('Mortgage provider'),
      text('Interest rate'),
      ...['Upcoming refinacing date', 'Following refinancing date'].map(done),
      text('Purchase price'),
      done('Purchase date'),
      choice('Unit and measurements'),
    ],
  },
  'the items of a folder': {
    store: async (server, person, home) => {
      // The folder comes first, because the items below are made with its id.
      const card = await makeFolder(server, person, home, 'Kitchen');
      const make = (type: string, payload: object) => makeItem(server, person, { home, card, type, payload });
      for (const payload of EVENTS) await make('timeline', payload);
      const receipt = {
        vendor: 'Corner Shop',
        purchased_at: '2026-03-14',
        amount: 1234.5,
        currency: 'SEK',
        expenseTypes: ['renovation'],
      };
      // The arguments are awaited from left to right: the receipt exists before the photo is made
      // and attached to it.
      await attachFile(server, person, await make('receipt', receipt), await makePhoto());
      await make('brand', { brand: 'Asko', model: 'W2084', serial: '7711', productInfo: 'white' });
      // The file is stored before the item that refers to it; its caption and its use as the
      // folder's image are set afterwards by its id.
      const photo = await storeFile(server, person, await makePhoto());
      await make('photo', { title: 'The tap', files: [photo] });
      await server.ask(
        `mutation ($photo: ID, $card: ID) {
          updateFile(id: $photo, caption: "Under the sink") { id }
          updateCard(id: $card, image: $photo) { id } # or the folder takes its only photo as it is opened
        }`,
        { photo, card },
        person.token,
      );
      await make('note', { title: 'Paint', content: 'Two coats\nof white' });
      await make('url', { title: 'Spare parts', url: 'parts.example' });
      const task = { title: 'Sweep', due_date: '2031-03-15' };
      await makeTask(server, person, home, task, [card]);
    },
    open: async (page) => {
      await tab(page, 'Folders').click();
      await button(page, /^Kitchen/)
        .first()
        .click();
    },
    looks: [
      inItem('Timeline event', 'Roof', [done('Date')]),
      inItem('Timeline event', 'Stove', [done('Date')]),
      inItem('Timeline event', 'New floor', [done('Start date'), done('End date')]),
      inItem('Receipt', 'Corner Shop', [
        line('Corner Shop'),
        ...['14 Mar 2026', '1,234.50', 'Renovation'].map(done),
      ]),
      inItem('Brand', 'W2084', ['Brand', 'Model', 'Serial', 'Other info'].map(text)),
      inItem('Note', 'Paint', [text('Title')]),
      async (page) => {
        // The press is held for a second, which opens the address for editing.
        await page.getByText('parts.example').click({ delay: 1000 });
        await expect(page.getByRole('textbox', { name: 'Enter web address' })).toBeFocused();
        await page.keyboard.press('Enter');
      },
      pageBehind((page) => button(page, 'Under the sink').last(), [text('Add caption')]),
      pageBehind((page) => button(page, 'Open Sweep'), [done('Due date')]),
    ],
  },
};

/** All that a household has stored, but for the times at which it was saved. */
function readRecords({ dataDir }: HomeServer) {
  // Reads the file of the running server beside it, and `readonly` keeps the check itself from
  // writing.
  const database = new Database(join(dataDir, 'home.db'), { readonly: true });
  const tables = ['homes', 'cards', 'pions', 'files', 'task_lists', 'tasks', 'task_cards'];
  const rows = tables.map((table) => [table, database.prepare(`SELECT * FROM ${table}`).all()]);
  database.close();
  // Turning the rows into JSON and back lets the reviver look at each value.
  return JSON.parse(JSON.stringify(rows), (name, value) => {
    // Returning undefined drops the key, so a column that is null equals one that is absent, and
    // the times of saving do not count.
    if (value === null || /^(updated|changed)_at$/.test(name)) return undefined;
    // A column that holds JSON is compared by content, so a new order of its keys is no change.
    // The reviver does not go into what is parsed here: nulls and times inside such a column do
    // count.
    return typeof value === 'string' && /^[{[]/.test(value) ? JSON.parse(value) : value;
  });
}

/** Resolves once everything is answered that the page has sent. */
function watchRequests(page: Page) {
  // Holds the POST requests that are on their way. A failed one is taken out like a finished one,
  // or the wait would not end.
  const open = new Set<Request>();
  page.on('request', (request) => request.method() === 'POST' && open.add(request));
  page.on('requestfinished', (request) => open.delete(request));
  page.on('requestfailed', (request) => open.delete(request));
  // The listeners are set at once, but the wait starts only when the returned function is called.
  return () => expect.poll(() => open.size).toBe(0);
}

for (const [name, { store, open, looks }] of Object.entries(PLACES))
  test(`who only looks at ${name} changes nothing, in no home`, async ({ page, server }) => {
    const anna = await makePerson(server, 'Anna');
    // The second home gets the same data but is not opened, so a write that lands in the wrong
    // home shows up too.
    for (const title of ['Birch Road 12', 'The boat'])
      await store(server, anna, await makeHome(server, anna, title));
    // Set up before the sign-in, so that no request of the page escapes the count.
    const answered = watchRequests(page);
    await signIn(page, anna);
    await expect(heading(page, 'Birch Road 12')).toBeVisible();
    await open(page);
    // Read after the place has been opened, so the comparison covers what the looks do.
    const before = readRecords(server);
    for (const look of looks) await look(page);
    // A form may send its write just as it closes; the records are compared only after the answer.
    await answered();
    expect(readRecords(server)).toEqual(before);
  });
