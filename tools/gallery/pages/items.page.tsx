import { View } from 'react-native';
import type { PionType } from '@/core/constants/pions';
import { toImmutable } from '@/core/immutable';
import type { Card, ImageFile, Pion } from '@/data/records';
import { ConnectedPionComponentsByType } from '@/pions/componentTables';
import type { PionKindProps } from '@/pions/frame/PionKind';
import { Toast } from '@/ui/headers/Toast';
import { Color, Padding } from '@/ui/tokens';
import { Page, Section } from '../Page';

export const title = 'Items of each kind';

const tell = (message: string) => void Toast({ message });
const card = toImmutable<Card>({ id: 'card-1', title: 'Kitchen', home: 'home-1' });
const createdAt = '2021-03-03T12:00:00Z';

type Example = Partial<Omit<Pion, 'type'>> & { type: PionType; place?: Partial<PionKindProps> };

/** A plain picture, so that the page needs no server. */
const picture = (hue: number, width = 300, height = 400) =>
  `data:image/svg+xml,${encodeURIComponent(
    `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}"><rect width="100%" height="100%" fill="hsl(${hue} 40% 75%)"/><path d="M40 60h160M40 100h200M40 140h120" stroke="#555" stroke-width="12"/></svg>`,
  )}`;
const photo = (hue: number, fields?: Partial<ImageFile>): ImageFile => ({
  id: `photo-${hue}`,
  smallUrl: picture(hue, 300, 300),
  url: picture(hue, 300, 300),
  ...fields,
});
const photos = (count: number) => Array.from({ length: count }, (_, index) => photo(index * 40));
const sheet = (width: number, height: number) => ({ smallUrl: picture(40, width, height), width, height });

function Item({ place, ...fields }: Example & { id: string }) {
  const Kind = ConnectedPionComponentsByType[fields.type];
  const pion = toImmutable<Pion>({ card: 'card-1', home: 'home-1', read: true, createdAt, ...fields });
  const navigate = (route: string) => tell(route);
  return (
    <View style={{ marginHorizontal: -Padding.MEDIUM }}>
      {Kind && <Kind pion={pion} card={card} navigate={navigate as PionKindProps['navigate']} {...place} />}
    </View>
  );
}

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

export default function Items() {
  return (
    <Page>
      {Object.entries(SECTIONS).map(([name, examples]) => (
        <Section key={name} title={name} ground={Color.VORLA_BACKGROUND_GREY}>
          {examples.map((example, index) => {
            const id = `${name}-${index}`;
            return <Item key={id} id={id} {...example} />;
          })}
        </Section>
      ))}
    </Page>
  );
}
