/*
 * Supplies one ordinary sample for each kind of tile, and a second set derived from it in which
 * fields are missing or texts too long. Records are put together from shared pieces, with the
 * common fields spread first so that a sample can override them. Ids are fixed words that tell
 * samples apart within a set. Changing an ordinary sample can change its sparse twin as well.
 */
import { Asset } from 'expo-asset';
import type { TileRecord } from '@/tiles/frame/types';
import { DEFAULT_HOME_PICTURE } from '@/ui/popups/homePicker/RowHomePicker';

/** An item with whatever fields its kind of tile reads. */
type Example = TileRecord & Record<string, unknown>;

const photo = Asset.fromModule(DEFAULT_HOME_PICTURE).uri;
/**
 * The same picture under each size name, so a tile finds one whichever size it reads. It is also
 * spread straight into the cover sample, whose addresses lie on the record itself.
 */
const picture = { smallUrl: photo, mediumUrl: photo, largeUrl: photo, url: photo };
const createdAt = '2021-03-03T12:00:00Z';
const cardInfo = { id: 'card-1', title: 'Kitchen' };
/**
 * The card and the id inside cardInfo name the same folder and must be changed together.
 */
const base = { home: 'home-1', card: 'card-1', cardInfo, createdAt };
/**
 * Must be spread after base, as it works by overwriting both folder fields with null.
 */
const inNoFolder = { card: null, cardInfo: null };

/**
 * Seven tasks, of which only the second is done. The title serves as the id too, so no two may be
 * alike.
 */
const tasks = ['Book the sweep', 'Paint the fence behind the shed', 'Order new filters', 'Clear the gutters']
  .concat('Oil the deck', 'Check the alarm', 'Call the plumber')
  .map((title, index) => ({ id: title, title, done: index === 1 }));

/** One of each kind as people mostly see it. */
export const TILES: Example[] = [
  { ...base, id: 'pdf', type: 'pdf', title: 'Manual', file: picture },
  { ...base, id: 'note', type: 'note', content: 'Clean the filter once a month. '.repeat(20) },
  { ...base, id: 'photo', type: 'photo', title: 'After the move', photos: Array(12).fill(picture) },
  {
    ...base,
    id: 'receipt',
    type: 'receipt',
    payload: { vendor: 'Elgiganten', purchased_at: createdAt },
    files: [picture],
    pages: [{ ...picture, width: 1000, height: 1600 }],
    autoCreated: true,
  },
  {
    ...base,
    id: 'youtube',
    type: 'youtube',
    urlTitle: 'How to bleed a radiator',
    url: 'x',
    thumbnailUrl: photo,
  },
  {
    ...base,
    id: 'brand',
    type: 'brand',
    title: 'Dishwasher',
    brand: 'Bosch',
    model: 'SMV4',
    productPhoto: picture,
  },
  { ...base, id: 'typePlate', type: 'typePlate', title: 'Boiler', photo: picture, rotation: 90 },
  {
    ...base,
    id: 'url',
    type: 'url',
    urlTitle: 'Filters',
    url: 'https://www.example.com/filters',
    favicon: photo,
  },
  { ...base, id: 'action', type: 'action', title: 'ADD A PHOTO OF THE ROOM', image: picture },
  { ...picture, id: 'cover', type: 'homeImage', primary: true },
  { id: 'capture', type: 'homeImage' },
  { id: 'multiAction', type: 'multiAction', count: 5 },
  { ...base, id: 'tip', type: 'tip', title: 'Save the receipt', image: picture },
  {
    ...base,
    id: 'timeline',
    type: 'timeline',
    eventTitle: 'The kitchen was renovated',
    timelineDescription: 'With new taps',
    eventTypes: ['renovation'],
    startDate: createdAt,
    timeGranularity: 'date',
  },
  {
    id: 'TasksList',
    __typename: 'TasksList',
    title: 'Before winter',
    color: '#0257B3',
    icon: '🍂',
    tasks,
    home: { id: 'home-1' },
  },
  { id: 'FeedArticle', __typename: 'FeedArticle', title: 'Ten things to do in spring', image: picture },
  { id: 'inbox', type: 'inbox', count: 12 },
  { ...base, id: 'arNote', type: 'arNote', scene: { notes: [{ image: picture }, { image: picture }] } },
  {
    ...base,
    id: 'card',
    __typename: 'Card',
    title: 'Garage',
    image: { ...picture, width: 100, height: 100 },
  },
];

/**
 * Replaces the title and event title of each sample that is carried over into the sparse set.
 * Those samples keep only their id, type and type name, so their files, contents and addresses are
 * gone. Event types become an empty list where the sample had some and stay undefined elsewhere,
 * which sets the timeline apart from the rest. The kinds built around a count or a list of tasks
 * are left out of this step, and hand-written samples follow for items in no folder, uploads under
 * way, and task lists that are finished or overdue.
 */
const LONG = 'A title that is much too long for the width of one tile and even for its two lines';

/** The same without what they may lack, or with too much of it. */
export const SPARSE_TILES: Example[] = [
  ...TILES.filter(({ id }) => !['multiAction', 'inbox', 'TasksList'].includes(`${id}`)).map(
    ({ id, type, __typename, eventTypes }) => ({
      ...base,
      id,
      type,
      __typename,
      title: LONG,
      eventTitle: LONG,
      startDate: createdAt,
      eventTypes: eventTypes && [],
      cardInfo: { id: 'card-1', title: 'The room above the garage' },
      image: undefined as unknown,
    }),
  ),
  { ...base, ...inNoFolder, id: 'unsorted', type: 'note', title: 'In no folder', content: 'Milk' },
  { ...base, ...inNoFolder, id: 'mailed', type: 'note', title: 'Mailed', content: 'Milk', source: 'email' },
  { ...base, id: 'coming', type: 'pdf', title: 'On its way', uploading: true },
  { ...base, id: 'sending', type: 'pdf', title: 'Being sent', file: { uploading: true } },
  { id: 'done', __typename: 'TasksList', title: 'All done', color: '#0257B3', tasks: [] },
  { id: null, __typename: 'TasksList', sortingType: 'overdue', color: '#7D0114', tasks },
];
