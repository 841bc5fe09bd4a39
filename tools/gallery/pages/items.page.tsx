/*
 * Holds sample items for albums, documents, receipts, links, films and tips, and hands them to
 * Items to show. Small helpers make the pictures, so that ids, hues and sizes agree within an
 * item. The groups run through full, sparse, uploading and converting items, and the page itself
 * keeps no state.
 */
import type { ImageFile } from '@/data/records';
import { type Example, Items, picture } from '../Items';

export const title = 'Items of each kind';

/**
 * Serves as the recordedDate of the film taken at home.
 */
const createdAt = '2021-03-03T12:00:00Z';

/**
 * The hue doubles as the id: photo(200) becomes "photo-200", so two photos of one hue in an album
 * would share an id. Extra fields come last and may override the rest.
 */
const photo = (hue: number, fields?: Partial<ImageFile>): ImageFile => ({
  id: `photo-${hue}`,
  smallUrl: picture(hue, 300, 300),
  url: picture(hue, 300, 300),
  ...fields,
});
/**
 * Steps the hue by 40, so nine photos run from 0 to 320 and stay below the full circle of 360,
 * where the first colour would return.
 */
const photos = (count: number) => Array.from({ length: count }, (_, index) => photo(index * 40));
/**
 * Keeps the stated width and height equal to those of the picture. sheet(600, 800) stands upright
 * and sheet(800, 600) lies on its side. The thumbnails in the documents repeat these numbers by
 * hand, so change both together.
 */
const sheet = (width: number, height: number) => ({ smallUrl: picture(40, width, height), width, height });

const SECTIONS: Record<string, Example[]> = {
  Albums: [
    { type: 'photo', title: 'Empty' },
    {
      type: 'photo',
      title: 'On the way',
      photos: [photo(200, { caption: 'The tap' }), photo(20, { upload: true, requestId: 'r' })],
    },
    { type: 'photo', title: 'More than a row', photos: photos(9) },
    {
      type: 'photo',
      photos: photos(1),
      payload: { files: ['f'] },
      place: { fromActivity: true, isActivityInboxTab: true },
    },
  ],
  Documents: [
    {
      type: 'pdf',
      title: 'Manual',
      documentName: 'How to use the dishwasher, and what to do when it does not work',
      file: {
        id: 'f',
        url: 'x',
        pages: 12,
        ...sheet(600, 800),
        payload: { thumbnails: [{ width: 600, height: 800 }] },
        annotations: [{ page: 1 }],
      },
    },
    {
      type: 'pdf',
      file: {
        id: 'f',
        url: 'x',
        pages: 1,
        ...sheet(800, 600),
        payload: { scanned: true, thumbnails: [{ width: 800, height: 600 }] },
      },
    },
    {
      type: 'pdf',
      title: 'On the way',
      documentName: 'Manual.pdf',
      file: { id: 'f', url: 'x', uploading: true },
    },
    {
      type: 'pdf',
      title: 'Becomes a receipt',
      payload: { status: 'convert' },
      file: { id: 'f', url: 'x', pages: 3 },
    },
  ],
  Receipts: [
    {
      type: 'receipt',
      title: 'Dishwasher',
      files: [{ id: 'f' }],
      pages: [{ id: 'p', ...sheet(600, 800) }, { id: 'q' }],
      payload: {
        vendor: 'Järnhandeln på hörnet AB',
        purchased_at: '2021-03-03T12:00:00Z',
        amount: 11234.5,
        currency: 'SEK',
        expenseTypes: ['itemPurchase', 'services', 'unknown'],
      },
    },
    {
      type: 'receipt',
      title: 'Being read',
      files: [{ id: 'f' }],
      payload: { status: 'convert', vendor: 'Shop' },
    },
  ],
  Links: [
    {
      type: 'url',
      title: 'Spare parts',
      url: 'parts.example/oven/filters?size=large&colour=grey',
      urlTitle: 'Filters for ovens',
    },
    { type: 'url', title: 'Not visited yet', url: 'https://parts.example' },
    { type: 'url' },
  ],
  Films: [
    { type: 'youtube' },
    { type: 'youtube', payload: { videoSource: 'url' } },
    {
      type: 'youtube',
      title: 'Bleed a radiator',
      url: 'https://youtu.be/aqz-KE-bpKQ',
      urlTitle: 'How to bleed a radiator in five minutes',
      uploadedBy: 'The Plumber',
      duration: 3723,
      thumbnailUrl: picture(120, 320, 180),
      payload: { channelThumbnailUrl: picture(300, 64, 64) },
    },
    {
      type: 'youtube',
      title: 'A page',
      url: 'https://films.example/how-to',
      payload: { videoSource: 'url' },
    },
    {
      type: 'youtube',
      title: 'Taken at home',
      url: 'https://home.example/film.mp4',
      urlTitle: 'Recorded on \n3 March 2021',
      description: 'film.mp4',
      file: { id: 'f', duration: '65', recordedDate: createdAt },
      payload: { videoSource: 'file' },
    },
    {
      type: 'youtube',
      title: 'On the way',
      file: { id: 'f', upload: true, requestId: 'r' },
      payload: { videoSource: 'file' },
    },
  ],
  'Tips, and what is looked up': [
    {
      type: 'tip',
      title: 'Save the receipt',
      read: false,
      content: 'The guarantee runs from the day on the receipt. Take a photo of it before it fades.',
      payload: { actionType: 'navigation', toScreen: 'Add' },
    },
    {
      type: 'tip',
      title: 'Clean the filter',
      content: 'Once a month will do.',
      image: photo(60),
      payload: { actionType: 'url' },
      url: 'https://tips.example',
    },
    { type: 'pending' },
  ],
};

/**
 * The table lives outside the component, so Items gets the same object on every render.
 */
export default () => <Items sections={SECTIONS} />;
