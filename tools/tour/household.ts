/*
 * Holds the contents of the sample home as plain data, with nothing that runs against a server.
 * `fillHome` walks through `folders`, `inbox`, `taskLists` and `tasks` and makes each entry there,
 * picking one language from every `Text`. Entries refer to each other loosely: a task names its
 * folder by the English title and its list by its place, and days are counted from the moment of
 * filling, so the home looks equally recent whenever it is made. At the end the titles are
 * gathered once more into `texts`, with both languages still side by side.
 */
import type { Scene } from './pictures';

/** What the Lind family keeps about its house. Every text is there in English and in Swedish. */

export type Text = readonly [en: string, sv: string] | string;
/**
 * Shared by every kind of thing, so that `texts` can read the title of any of them without looking
 * at its type. A title that is the same in both languages may be a plain string, as 'TV' is;
 * otherwise the English comes first and the Swedish second, because `fillHome` picks them by
 * place.
 */
type Titled = { title: Text };

/**
 * `type` decides which other fields there are, and it is also the type under which the item is
 * made on the server, so a new kind needs a case in `payloadOf` as well. Scenes name pictures that
 * are taken during the filling; a brand without one has no file, and a pdf without one is printed
 * with no picture. The amount of a receipt includes the tax. `daysAgo` counts back from the day of
 * filling, and a negative number lies ahead: -130 is a date 130 days from now.
 */
export type Thing =
  | (Titled & { type: 'photo'; scenes: Scene[] })
  /** A line that begins with "# " is bold, with "- " a point, with "[ ] " or "[x] " a box to tick. */
  | (Titled & { type: 'note'; lines: Text[] })
  | (Titled & { type: 'brand'; brand: string; model: string; serial?: string; scene?: Scene })
  | (Titled & { type: 'typePlate'; plate: string[] })
  | (Titled & { type: 'receipt'; vendor: string; amount: number; daysAgo: number; category: string })
  | (Titled & { type: 'pdf'; pages: Text[][]; scene?: Scene })
  | (Titled & { type: 'url'; url: string })
  | (Titled & { type: 'youtube' })
  | (Titled & { type: 'timeline'; daysAgo: number; category: string; about?: Text });

/** `title` is the English name of a folder that the app suggests; its tag and its Swedish name follow from that. */
export type Folder = { title: string; cover?: Scene; favourite?: true; things?: Thing[] };

/**
 * For counting in `daysAgo`, without leap days: `3 * YEAR` is 1095 days and `2 * YEAR + 60` is
 * 790. Over nine years the date therefore drifts by two or three days from the calendar
 * anniversary, which does no harm to an event that only has to lie about that long ago.
 */
const YEAR = 365;

/**
 * Makes the same four-page manual for any appliance: only the first text of the first page and the
 * picture differ, while the title stays 'User manual'. Each inner list is one page, and each pair
 * in it one text in two languages, so a text added here appears in the manual of every appliance
 * that calls this. The dishwasher gives no scene, and its pdf is printed without a picture. Each
 * call builds a new thing, so two folders never share one.
 */
const manual = (about: Text, scene?: Scene): Thing => ({
  type: 'pdf',
  title: ['User manual', 'Bruksanvisning'],
  scene,
  pages: [
    [
      about,
      [
        'Keep this manual for as long as you use the product.',
        'Spara bruksanvisningen så länge du använder produkten.',
      ],
    ],
    [
      ['Before you begin', 'Innan du börjar'],
      [
        'Remove all packaging and let the product stand for two hours.',
        'Ta bort allt emballage och låt produkten stå i två timmar.',
      ],
      [
        'Place it on a firm and level floor, with room for air behind it.',
        'Ställ den på ett fast och plant golv, med plats för luft bakom.',
      ],
      [
        'Connect it to an earthed socket. Do not use an extension cord.',
        'Anslut den till ett jordat uttag. Använd ingen skarvsladd.',
      ],
    ],
    [
      ['Care', 'Skötsel'],
      [
        'Clean the filter every third month, and more often in hard use.',
        'Rengör filtret var tredje månad, oftare vid hård användning.',
      ],
      [
        'Wipe the outside with a damp cloth. Never use abrasives.',
        'Torka utsidan med en fuktig trasa. Använd aldrig slipmedel.',
      ],
    ],
    [
      ['If something is wrong', 'Om något är fel'],
      [
        'It does not start: check the fuse, the door and the tap.',
        'Den startar inte: kontrollera säkringen, luckan och kranen.',
      ],
      [
        'It is loud: check that it stands level on all four feet.',
        'Den låter: kontrollera att den står jämnt på alla fyra fötterna.',
      ],
    ],
  ],
});

/**
 * The order here is the order on the screen; `fillHome` makes the last one first for that reason.
 * A title must be unique, since the ids are kept by it, and it has to be spelled as in the
 * suggestions to get a Swedish name and tags. The order of the things matters too, as every fourth
 * is added by Erik. Details that recur have to be changed together: the washing machine's model
 * NV-3200 W stands in its brand, its manual and its type plate, and its serial number in the first
 * and the last of these.
 */
export const folders: Folder[] = [
  {
    title: 'Kitchen',
    cover: 'kitchen',
    favourite: true,
    things: [
      { type: 'photo', title: ['The new kitchen', 'Nya köket'], scenes: ['kitchen', 'renovation', 'fridge'] },
      {
        type: 'note',
        title: ['Paint and materials', 'Färg och material'],
        lines: [
          ['# Cupboards', '# Luckor'],
          ['- Sage green 6010-G30Y, half matt', '- Salviagrön 6010-G30Y, halvmatt'],
          ['- Handles: brass, 128 mm between the screws', '- Handtag: mässing, 128 mm mellan skruvarna'],
          ['# Left to do', '# Kvar att göra'],
          ['[x] Oil the worktop', '[x] Olja bänkskivan'],
          ['[ ] Seal behind the sink', '[ ] Foga bakom diskhon'],
        ],
      },
      {
        type: 'receipt',
        title: ['Worktop', 'Bänkskiva'],
        vendor: 'Trä & Form',
        amount: 6480,
        daysAgo: 410,
        category: 'renovation',
      },
      {
        type: 'url',
        title: ['How to oil a worktop', 'Så oljar du en bänkskiva'],
        url: 'https://example.com/worktop',
      },
      {
        type: 'timeline',
        title: ['New kitchen finished', 'Nya köket klart'],
        daysAgo: 400,
        category: 'renovation',
      },
    ],
  },
  {
    title: 'Living room',
    cover: 'livingRoom',
    things: [
      { type: 'photo', title: ['After the painters', 'Efter målarna'], scenes: ['livingRoom', 'renovation'] },
      {
        type: 'note',
        title: ['Wall colour', 'Väggfärg'],
        lines: [
          ['Misty green 2005-B80G, two coats, 7 litres', 'Dimgrön 2005-B80G, två strykningar, 7 liter'],
        ],
      },
    ],
  },
  {
    title: 'Bathroom',
    cover: 'bathroom',
    things: [
      { type: 'photo', title: ['Behind the tiles', 'Bakom kaklet'], scenes: ['bathroom', 'renovation'] },
      {
        type: 'pdf',
        title: ['Wet room certificate', 'Våtrumsintyg'],
        pages: [
          [
            ['Wet room certificate', 'Våtrumsintyg'],
            [
              'The waterproofing was laid and checked by an authorised company.',
              'Tätskiktet är lagt och kontrollerat av ett behörigt företag.',
            ],
          ],
        ],
      },
      {
        type: 'timeline',
        title: ['Bathroom renovated', 'Badrummet renoverat'],
        daysAgo: 3 * YEAR,
        category: 'renovation',
        about: ['New waterproofing, ten years of guarantee', 'Nytt tätskikt, tio års garanti'],
      },
    ],
  },
  {
    title: 'Bedroom',
    cover: 'bedroom',
    things: [{ type: 'photo', title: ['Bedroom', 'Sovrum'], scenes: ['bedroom'] }],
  },
  {
    title: 'Garden',
    cover: 'garden',
    favourite: true,
    things: [
      { type: 'photo', title: ['The garden in June', 'Trädgården i juni'], scenes: ['garden', 'house'] },
      {
        type: 'note',
        title: ['What grows where', 'Vad som växer var'],
        lines: [
          ['- Apple tree: Ingrid Marie, planted 2016', '- Äppelträd: Ingrid Marie, planterat 2016'],
          ['- By the fence: currants, red and black', '- Vid staketet: vinbär, röda och svarta'],
          ['- Bulbs along the path: tulips', '- Lökar längs gången: tulpaner'],
        ],
      },
    ],
  },
  {
    title: 'Washing machine',
    cover: 'washingMachine',
    favourite: true,
    things: [
      {
        type: 'brand',
        title: ['Washing machine', 'Tvättmaskin'],
        brand: 'Nordvent',
        model: 'NV-3200 W',
        serial: '2403 118 552',
        scene: 'washingMachine',
      },
      {
        type: 'receipt',
        title: ['Washing machine', 'Tvättmaskin'],
        vendor: 'Hemköp El',
        amount: 7985,
        daysAgo: 290,
        category: 'itemPurchase',
      },
      manual(['Washing machine NV-3200 W', 'Tvättmaskin NV-3200 W'], 'washingMachine'),
      {
        type: 'typePlate',
        title: ['Type plate', 'Typskylt'],
        plate: ['NORDVENT', 'Model: NV-3200 W', 'Serial No: 2403 118 552', '220-240 V  50 Hz  2100 W'],
      },
      {
        type: 'note',
        title: ['When it smells', 'När den luktar'],
        lines: [
          [
            'Run it empty at 90 degrees, then clean the filter at the bottom left.',
            'Kör den tom i 90 grader och rengör sedan filtret nere till vänster.',
          ],
        ],
      },
      { type: 'youtube', title: ['How the filter comes out', 'Så lossnar filtret'] },
    ],
  },
  {
    title: 'Fridge',
    cover: 'fridge',
    things: [
      {
        type: 'brand',
        title: ['Fridge', 'Kylskåp'],
        brand: 'Solvik',
        model: 'KF 340',
        serial: '88 201 774',
        scene: 'fridge',
      },
      manual(['Fridge KF 340', 'Kylskåp KF 340'], 'fridge'),
      {
        type: 'receipt',
        title: ['Fridge', 'Kylskåp'],
        vendor: 'Hemköp El',
        amount: 9490,
        daysAgo: 2 * YEAR,
        category: 'itemPurchase',
      },
    ],
  },
  {
    title: 'Heat pump',
    cover: 'heatPump',
    things: [
      {
        type: 'brand',
        title: ['Heat pump', 'Värmepump'],
        brand: 'Nordvent',
        model: 'Aero 9',
        serial: '19 442 018',
        scene: 'heatPump',
      },
      manual(['Heat pump Aero 9', 'Värmepump Aero 9'], 'heatPump'),
      {
        type: 'timeline',
        title: ['Heat pump serviced', 'Service av värmepumpen'],
        daysAgo: 130,
        category: 'serviceReparation',
        about: ['Coolant and filter checked', 'Köldmedium och filter kontrollerade'],
      },
      {
        type: 'timeline',
        title: ['Heat pump installed', 'Värmepumpen installerad'],
        daysAgo: 5 * YEAR,
        category: 'constructionRenovation',
      },
    ],
  },
  {
    title: 'Dishwasher',
    things: [
      { type: 'brand', title: ['Dishwasher', 'Diskmaskin'], brand: 'Solvik', model: 'DW 60' },
      manual(['Dishwasher DW 60', 'Diskmaskin DW 60']),
    ],
  },
  {
    title: 'Car',
    cover: 'car',
    favourite: true,
    things: [
      { type: 'photo', title: ['The car', 'Bilen'], scenes: ['car'] },
      {
        type: 'receipt',
        title: ['Service and new brakes', 'Service och nya bromsar'],
        vendor: 'Lindhs Bilverkstad',
        amount: 4370,
        daysAgo: 95,
        category: 'serviceReparation',
      },
      {
        type: 'note',
        title: ['Good to know', 'Bra att veta'],
        lines: [
          ['Tyre pressure 2.4 in front, 2.2 behind', 'Däcktryck 2,4 fram, 2,2 bak'],
          ['Oil: 5W-30, 4.3 litres', 'Olja: 5W-30, 4,3 liter'],
        ],
      },
    ],
  },
  {
    title: 'Bicycle',
    cover: 'bicycle',
    things: [
      { type: 'photo', title: ["Anna's bicycle", 'Annas cykel'], scenes: ['bicycle'] },
      { type: 'note', title: ['Frame number', 'Ramnummer'], lines: ['SE 4471 0928 K'] },
      {
        type: 'receipt',
        title: ['Bicycle', 'Cykel'],
        vendor: 'Cykelhuset',
        amount: 8900,
        daysAgo: 600,
        category: 'itemPurchase',
      },
    ],
  },
  {
    title: 'Insurance',
    favourite: true,
    things: [
      {
        type: 'pdf',
        title: ['Home insurance policy', 'Hemförsäkring'],
        pages: [
          [
            ['Home insurance', 'Hemförsäkring'],
            [
              'The house, its contents and all who live in it are insured.',
              'Huset, lösöret och alla som bor i det är försäkrade.',
            ],
          ],
          [
            ['What is covered', 'Vad som ingår'],
            [
              'Fire, water, burglary and storm. The excess is 1 500.',
              'Brand, vatten, inbrott och storm. Självrisken är 1 500.',
            ],
          ],
        ],
      },
      {
        type: 'note',
        title: ['In case of damage', 'Om något händer'],
        lines: [
          [
            'Call 0771-000 000. The policy is 4471-2290.',
            'Ring 0771-000 000. Försäkringsnumret är 4471-2290.',
          ],
        ],
      },
    ],
  },
  {
    title: 'Home purchase',
    cover: 'house',
    things: [
      { type: 'photo', title: ['The day we got the keys', 'Dagen då vi fick nycklarna'], scenes: ['house'] },
      {
        type: 'pdf',
        title: ['Purchase agreement', 'Köpekontrakt'],
        pages: [
          [
            ['Purchase agreement', 'Köpekontrakt'],
            ['The house is handed over on the first of June.', 'Huset tillträds den första juni.'],
          ],
          [['Signatures', 'Underskrifter'], 'Anna Lind, Erik Lind'],
        ],
      },
      { type: 'timeline', title: ['Moved in', 'Flyttade in'], daysAgo: 9 * YEAR, category: 'importantEvent' },
    ],
  },
  {
    title: 'Inspection reports',
    things: [
      {
        type: 'pdf',
        title: ['Home inspection report', 'Besiktningsprotokoll'],
        pages: [
          [
            ['Home inspection', 'Besiktning'],
            [
              'No damage was found. The roof has some fifteen years left.',
              'Inga skador hittades. Taket håller i ungefär femton år till.',
            ],
          ],
        ],
      },
    ],
  },
  { title: 'Fuse box', cover: 'fuseBox' },
  {
    title: 'Electrician',
    things: [
      {
        type: 'note',
        title: ['Ulla at Ljus & Kraft', 'Ulla på Ljus & Kraft'],
        lines: [
          '070-000 00 00',
          ['Knows our fuse box. Best on weekday mornings.', 'Kan vårt elskåp. Nås bäst på vardagsmorgnar.'],
        ],
      },
    ],
  },
  {
    title: 'Plumber',
    things: [{ type: 'note', title: ['Rör i Tid', 'Rör i Tid'], lines: ['08-000 00 00'] }],
  },
  {
    title: 'Chimney sweep',
    things: [{ type: 'timeline', title: ['Chimney swept', 'Sotning'], daysAgo: 210, category: 'services' }],
  },
  {
    title: 'New windows',
    things: [
      {
        type: 'timeline',
        title: ['New windows to the south', 'Nya fönster åt söder'],
        daysAgo: -130,
        category: 'renovation',
      },
    ],
  },
  {
    title: 'New roof',
    things: [
      {
        type: 'timeline',
        title: ['New roof', 'Nytt tak'],
        daysAgo: 7 * YEAR,
        category: 'constructionRenovation',
        about: ['Concrete tiles, thirty years of guarantee', 'Betongpannor, trettio års garanti'],
      },
    ],
  },
  {
    title: 'Repainting',
    cover: 'renovation',
    things: [
      { type: 'photo', title: ['Before and after', 'Före och efter'], scenes: ['renovation', 'livingRoom'] },
      {
        type: 'timeline',
        title: ['House painted', 'Huset målat'],
        daysAgo: 2 * YEAR + 60,
        category: 'renovation',
      },
    ],
  },
  {
    title: 'Paint and wallpaper',
    things: [
      {
        type: 'note',
        title: ['House front', 'Fasad'],
        lines: [['Falu red, 40 litres for two coats', 'Faluröd, 40 liter till två strykningar']],
      },
    ],
  },
  { title: 'Winter tyres', things: [{ type: 'note', title: ['Size', 'Dimension'], lines: ['205/55 R16'] }] },
  {
    title: 'Passports and IDs',
    things: [
      {
        type: 'note',
        title: ['Valid until', 'Giltiga till'],
        lines: [
          ['Anna: March 2029', 'Anna: mars 2029'],
          ['Erik: August 2027', 'Erik: augusti 2027'],
        ],
      },
    ],
  },
  {
    title: 'Warranties',
    things: [
      {
        type: 'receipt',
        title: ['Computer', 'Dator'],
        vendor: 'Datorhörnan',
        amount: 12490,
        daysAgo: 45,
        category: 'itemPurchase',
      },
    ],
  },
  { title: 'TV', things: [{ type: 'brand', title: 'TV', brand: 'Lumino', model: 'L55-Q' }] },
  {
    title: 'Router',
    things: [{ type: 'note', title: ['Guest network', 'Gästnätverk'], lines: ['Lind-gäst'] }],
  },
  ...[
    'Hallway',
    "Children's room",
    'Laundry room',
    'Home office',
    'Garage',
    'Basement',
    'Smoke alarm',
    'Computer',
    'Sofa',
    'Lawnmower',
    'Mortgage',
    'Blueprints',
    'Cat',
    'Neighbours',
    'Kitchen renovation',
    'Family photos',
  ].map((title) => ({ title })),
];

/** Not in a folder yet. */
export const inbox: (Thing & { source: string })[] = [
  {
    type: 'note',
    title: ['Quote: new gutters', 'Offert: nya hängrännor'],
    source: 'email',
    lines: [['14 500 with labour. Valid for thirty days.', '14 500 med arbete. Gäller i trettio dagar.']],
  },
  {
    type: 'photo',
    title: ['Crack by the cellar window', 'Sprickan vid källarfönstret'],
    source: 'shareExtension',
    scenes: ['house'],
  },
  {
    type: 'url',
    title: ['Shade-loving plants', 'Växter som trivs i skugga'],
    source: 'shareExtension',
    url: 'https://example.com/shade',
  },
];

/**
 * `list` is a place in `taskLists`, counted from 0, and a task without it belongs to no list.
 * `folder` is the English title of an entry in `folders`, whatever the language of the home; a
 * title that is not found there gives an empty id instead of an error. `inDays` counts from the
 * day of filling, so -2 is two days overdue, and without it the task has no due date. `done` is
 * either true or left out.
 */
type Task = { title: Text; done?: true; inDays?: number; folder?: string; list?: number };

/**
 * The order counts, because tasks point here by number: 0 is 'Every spring', 1 'Before winter' and
 * 2 'To buy'. A list put in anywhere but at the end moves the tasks behind it into the wrong list,
 * with no error to show it. Color and icon are handed to the server as they stand, and only the
 * title is translated.
 */
export const taskLists: { title: Text; color: string; icon: string }[] = [
  { title: ['Every spring', 'Varje vår'], color: '#00BE7C', icon: '🌱' },
  { title: ['Before winter', 'Före vintern'], color: '#388FE9', icon: '🍂' },
  { title: ['To buy', 'Att köpa'], color: '#FFA400', icon: '🛒' },
];

/**
 * Between them these cover the states a task can be in: overdue by two days (the gutters), due
 * soon, done, without a date (the heat pump's filter), without a folder and without a list. The
 * last two entries have no `list`, and the last one ties a task to a folder alone. They are made
 * one by one in this order. Whoever renames or removes a folder has to look here as well, because
 * 'Garden', 'Lawnmower', 'Smoke alarm' and the others are matched by their exact English title.
 */
export const tasks: Task[] = [
  { title: ['Clean the gutters', 'Rensa hängrännorna'], list: 0, inDays: -2 },
  { title: ['Oil the deck', 'Olja altanen'], list: 0, inDays: 5, folder: 'Garden' },
  { title: ['Start the lawnmower', 'Starta gräsklipparen'], list: 0, done: true, folder: 'Lawnmower' },
  { title: ['Change to winter tyres', 'Byt till vinterdäck'], list: 1, inDays: 3, folder: 'Winter tyres' },
  { title: ['Bleed the radiators', 'Lufta elementen'], list: 1, inDays: 20 },
  { title: ['Drain the garden tap', 'Töm trädgårdskranen'], list: 1, done: true, folder: 'Garden' },
  {
    title: ['Batteries for the smoke alarms', 'Batterier till brandvarnarna'],
    list: 2,
    inDays: 1,
    folder: 'Smoke alarm',
  },
  { title: ['Filter for the heat pump', 'Filter till värmepumpen'], list: 2, folder: 'Heat pump' },
  { title: ['Silicone for the bathroom', 'Silikon till badrummet'], list: 2, done: true, folder: 'Bathroom' },
  { title: ['Ask for a quote on new windows', 'Be om offert på nya fönster'], inDays: 8 },
  { title: ['Clean the filter', 'Rengör filtret'], folder: 'Washing machine', inDays: 5 },
];

/**
 * The things of all folders in one row, followed by the inbox; a folder without things adds
 * nothing. It serves `texts` below, which takes only the titles, so the lines of notes, the pages
 * of pdfs and the descriptions of events are not in there, nor are the names of the folders, which
 * are kept in English alone. Repeated titles stay: 'User manual' comes once for each of the four
 * appliances that have one.
 */
const thingsOf = [...folders.flatMap(({ things = [] }) => things), ...inbox];

/** The first is the one that is filled. */
export const homes = [
  ['Birch Road 12', 'Björkvägen 12'],
  ['The cottage', 'Stugan'],
] as const;

/** All that is written about the home in two languages. */
export const texts: Text[] = [...homes, ...[...thingsOf, ...taskLists, ...tasks].map(({ title }) => title)];
