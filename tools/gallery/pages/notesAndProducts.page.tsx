/*
 * Holds sample items for notes, products, type plates, room markers, folders and suggested to-dos,
 * and passes them to Items. The rows of rich notes are made with the app's own template and text
 * block functions, so they have the structure the note code builds. A few samples are shared
 * between entries: the long text, the shopping rows, the folder and the user.
 */
import type { Card, User } from '@/data/records';
import { getEntityTemplate } from '@/pions/richText/noteRows';
import { richEditorInputStyles } from '@/pions/richText/styles';
import { createTextBlock } from '@/platform/richTextInput/format';
import { type Example, Items, picture } from '../Items';

export const title = 'Items: notes and products';

/**
 * The spread comes last, so a `value` among the fields replaces the text block. The drawing row
 * depends on this: its empty text gives way to the image.
 */
const row = (text: string, fields = {}) =>
  getEntityTemplate({ value: [createTextBlock(richEditorInputStyles, text)], ...fields });
/**
 * `as const` keeps the component as the literal 'image' instead of any string.
 */
const drawing = {
  component: 'image',
  url: picture(90, 300, 200),
  imageId: 'f',
  size: { width: 300, height: 200 },
} as const;

/**
 * The order counts, because "Three rows" takes slice(1, 4): the open checkbox, the ticked one and
 * the bullet, without the opening line and the drawing.
 */
const SHOPPING = [
  row('For the weekend'),
  row('Linseed oil, a brush of five centimetres and a pair of gloves that fit', { withCheckBox: true }),
  row('Sandpaper', { withCheckBox: true, isCheckboxDone: true }),
  row('From the attic: the ladder', { withBullet: true }),
  row('', { value: [drawing] }),
];
/**
 * Carries a web address, a blank line, a phone number and a mail address, so one text covers
 * several things a note may have to recognise. "Shopping" gives it as content beside richContent.
 */
const LONG =
  'Bleed the radiators from the ground floor up. The key hangs behind the boiler door, see www.example.com/radiators.\n\nPlumber: 070-123 45 67, anna@example.com';

/**
 * The tag names are their ids as well, so keep them different. Garage copies this folder and
 * overrides the id, title and tags, but keeps the background colour.
 */
const folder: Card = {
  id: 'card-2',
  title: 'The cellar, with all that nobody knows where else to put',
  backgroundColor: '#D9E7DD',
  tags: ['Storage', 'Winter', 'Tools', 'Paint', 'Preserves', 'Bicycles'].map((name) => ({
    id: name,
    title: name,
  })),
};
const bo: User = { id: 'bo', firstName: 'Bo', lastName: 'Ek', role: 1 };
/**
 * One name serves as anchor, caption and image id, so it must be unique within a scene. The seven
 * markers in the hall take hues from 0 to 6 × 45 = 270.
 */
const marker = (name: string, hue: number) => ({
  noteAnchorId: name,
  caption: name,
  image: { id: name, smallUrl: picture(hue, 300, 200) },
});

/** A list adds fields to it that a stored item has not. */
const suggestion = (fields: object): Example => ({ type: 'action', ...fields });

/**
 * Most groups go from a full entry to one with hardly any fields, such as the note that has just a
 * type. Keep those, as they show what is drawn when data is absent. To-dos with list fields go
 * through `suggestion`, whose loose parameter type lets them past the check on Example.
 */
const SECTIONS: Record<string, Example[]> = {
  Notes: [
    { type: 'note', title: 'Alarm code', content: 'Behind the fuse box' },
    { type: 'note', content: LONG, read: false, confirmed: true, createdBy: bo },
    { type: 'note', title: 'Shopping', content: LONG, richContent: SHOPPING },
    { type: 'note', title: 'Three rows', content: 'short', richContent: SHOPPING.slice(1, 4) },
    {
      type: 'note',
      title: 'In the inbox',
      content: LONG,
      place: { fromActivity: true, isActivityInboxTab: true },
    },
    { type: 'note' },
  ],
  Products: [
    {
      type: 'brand',
      title: 'Dishwasher',
      brand: 'Ekström & Söner',
      model: 'Tyst 45',
      productInfo: 'Built in, white, bought with the kitchen',
      serial: '0045-1182-77',
      productPhoto: { id: 'f', smallUrl: picture(200, 300, 300) },
    },
    { type: 'brand', brand: 'Ekström & Söner', productPhoto: { id: 'f', status: 'pending' } },
    { type: 'brand', title: 'Unknown' },
  ],
  'Type plates': [
    { type: 'typePlate', title: 'Boiler', rotation: 90, photo: { id: 'f', smallUrl: picture(30, 300, 200) } },
    { type: 'typePlate', title: 'On the way', photo: { id: 'f', uploading: true } },
  ],
  'Markers in a room': [
    {
      type: 'arNote',
      title: 'Hall',
      scene: {
        id: 's',
        notes: ['Tap', 'Fuse box', 'Vent', 'Stud', 'Cable', 'Pipe', 'Beam'].map((name, index) =>
          marker(name, index * 45),
        ),
      },
    },
    { type: 'arNote', scene: { id: 's', notes: [marker('Tap', 120)] } },
  ],
  'Folders in a folder': [
    { type: 'card', cardReference: folder },
    {
      type: 'card',
      cardReference: {
        ...folder,
        id: 'card-3',
        title: 'Garage',
        tags: [],
        image: { id: 'f', mediumUrl: picture(260), width: 300, height: 400 },
        actionPionsCount: 1,
        unreadTipPionsCount: 1,
        unreadVorlaCreatedPionsCount: 1,
        latestUnreadPion: { id: 'n', type: 'note', read: false, createdBy: bo },
      },
    },
  ],
  'Suggested to-dos': [
    {
      type: 'action',
      title: 'Which dishwasher is it?',
      payload: { content: 'Then its manual can be found' },
    },
    suggestion({ title: 'Record the dishwasher', subtitle: 'Press to see how', expandable: true }),
    suggestion({ actionPionComplexity: 1 }),
  ],
};

export default () => <Items sections={SECTIONS} />;
