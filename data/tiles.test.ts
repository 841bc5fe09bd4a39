/*
 * Checks how new items are summed up, sorted into inbox and folderless ones, sized and described
 * in words. Most tests pass plain objects straight to the helpers of `tiles` and `pionHelpers` and
 * compare the result. `stored` turns such an object into the immutable form that some helpers
 * take. The tests share the locale, set back to English before each one, and two faked platform
 * modules, which only the last test gives results.
 */
import { setCustomLocale } from '@/core/i18n/translate';
import { toImmutable } from '@/core/immutable';
import { saveToPhotoLibrary } from '@/platform/pictures/photos';
import { downloadFile } from '@/platform/sharing/files';
import {
  getAmountDisplay,
  getInboxActivityPionTitle,
  getPionInActivityRightTitle,
  getPionInNotificationRightTitle,
  getPionTypesCounters,
  getPionUpdateTimeAgo,
  isPionUpdated,
  saveToCameraRoll,
} from './pionHelpers';
import type { Pion } from './records';
import {
  getSquarePlatePionType,
  getSquarePlateSize,
  getWhatsNewPionItems,
  getWhatsNewSectionItems,
  isCardlessPion,
  isCreatedByVorla,
  isPionFromInbox,
  type TileItem,
} from './tiles';

// Jest moves these calls above the imports, so `pionHelpers` already gets the fakes when it loads.
// Nothing is downloaded and no photo library is needed.
jest.mock('@/platform/sharing/files', () => ({ downloadFile: jest.fn() }));
jest.mock('@/platform/pictures/photos', () => ({ saveToPhotoLibrary: jest.fn() }));

const inbox = (id: number): TileItem => ({ id: `${id}`, type: 'pdf', source: 'email' });
const stored = (pion: object) => toImmutable(pion as Pion);

// Some tests switch to Swedish halfway. Without this reset the tests after them would compare
// English texts with Swedish ones.
beforeEach(() => setCustomLocale('en'));

describe("what's new", () => {
  test('a few items from the inbox are left as they are', () => {
    const items = [inbox(1), inbox(2), inbox(3)];
    // `toBe` asks for the very same array: with three inbox items and no to-do the function
    // returns its input without copying.
    expect(getWhatsNewSectionItems(items)).toBe(items);
  });

  test('more of them, and to-dos, are summed up in their places', () => {
    const toDo = (id: string) => ({ id, type: 'action', card: 'c' });
    // Places 0 to 4 are inbox items, 5 and 7 to-dos, and 6 a note that must come through
    // unchanged.
    const items = [1, 2, 3, 4, 5]
      .map(inbox)
      .concat(toDo('a'), { id: 'n', type: 'note', card: 'c' }, toDo('b'));
    const shown = getWhatsNewSectionItems(items);
    // The fourth inbox item turns into the summary and the fifth is hidden. To-do `a` turns into
    // the other summary and `b` is hidden. Eight items go in and eight come out, so `n` keeps
    // place 6.
    expect(shown.map((item) => (item.hidden ? 'hidden' : item.id))).toEqual([
      '1',
      '2',
      '3',
      'inbox',
      'hidden',
      'multiAction',
      'n',
      'hidden',
    ]);
    expect(shown[3]).toEqual({ id: 'inbox', type: 'inbox', count: 5 });
    expect(shown[5]).toEqual({ id: 'multiAction', type: 'multiAction', count: 2 });
    // The filter does not look at `hidden`. Hidden items drop out because their copies keep the
    // source or type they had, and the summaries drop out by their ids.
    expect(getWhatsNewPionItems(shown).map((item) => item.id)).toEqual(['n']);
  });
});

test.each([
  [{ type: 'pdf', source: 'email' }, 'inbox'],
  [{ type: 'pdf', source: 'camera' }, 'cardless'],
  [{ type: 'pdf', card: 'c', source: 'email' }, 'neither'],
  [{ type: 'timeline' }, 'neither'],
  [{ type: 'tip' }, 'neither'],
])('%j is %s', (pion, place) => {
  // The inbox check runs twice, on the plain object and on its immutable form, as it reads the two
  // in different ways. A pion with a card is neither, even if it came by e-mail.
  expect([isPionFromInbox(pion), isPionFromInbox(stored(pion)), isCardlessPion(pion)]).toEqual([
    place === 'inbox',
    place === 'inbox',
    place === 'cardless',
  ]);
});

test('tiles know their kind, their maker and their size', () => {
  expect(
    [{ __typename: 'Card' }, { __typename: 'TasksList' }, { type: 'pdf' }].map(getSquarePlatePionType),
  ).toEqual(['card', 'TasksList', 'pdf']);
  // `autoCreated` alone is not enough: the type must also be among those with a badge, and a to-do
  // is not.
  expect(isCreatedByVorla({ type: 'action', autoCreated: true })).toBe(false);
  expect(isCreatedByVorla({ type: 'tip', createdBy: { role: 4 } })).toBe(true);
  // A step gives (step + 11) * 8: 0 gives 88, 5 gives 128 and 29 gives 320. A missing step gives
  // the default of 128, whereas 0 counts as a real step.
  expect([undefined, 0, 5, 29].map(getSquarePlateSize)).toEqual([128, 88, 128, 320]);
});

describe('the texts beside a pion', () => {
  // Times are counted back from now, since the expected texts say how long ago something was.
  const ago = (minutes: number) => new Date(Date.now() - minutes * 60_000).toISOString();
  const pion = {
    createdAt: ago(180),
    updatedAt: ago(120),
    createdBy: { firstName: 'Ada', role: 1 },
    source: 'email',
  };
  // Changed only ten minutes after it was made, so it still counts as added, and the texts give
  // the time of its creation. It has no maker, which is why the service is named instead.
  const untouched = { createdAt: ago(180), updatedAt: ago(170) };
  const titles = { homeTitle: 'Villa', hasMultipleHomes: true };

  test('say when and by whom', () => {
    expect(getPionInActivityRightTitle({ pion: stored(pion), ...titles })).toBe(
      'Added in Villa \n2 hours ago',
    );
    expect(getPionInNotificationRightTitle({ pion: stored(pion), ...titles })).toBe(
      'Updated in Villa \n2 hours ago',
    );
    expect(getPionInNotificationRightTitle({ pion: stored(untouched) })).toBe('Added 3 hours ago by Vorla');
    expect(getInboxActivityPionTitle({ pion: stored(pion), ...titles })).toBe(
      'E-mailed to Villa\n3 hours ago by Ada',
    );
    expect(
      getInboxActivityPionTitle({ pion: stored({ ...pion, source: 'shareExtension' }), ...titles }),
    ).toBe('Shared by Ada\n3 hours ago');
    expect(getPionUpdateTimeAgo(pion)).toBe('Updated 2 hours ago');
    expect(getPionUpdateTimeAgo(untouched)).toBe('Added 3 hours ago');
    setCustomLocale('sv');
    // Without `updatedAt` the text falls back to the creation, three hours ago, and names the
    // maker.
    expect(getPionUpdateTimeAgo({ ...pion, updatedAt: undefined })).toBe('Ada lade till för 3 timmar sedan');
  });

  test('a pion is updated from the eleventh minute on', () => {
    // 10 minutes and 59 seconds is still too early, one second more is enough, and a missing
    // `updatedAt` means not updated.
    const createdAt = '2024-01-01T12:00:00Z';
    const updated = ['2024-01-01T12:10:59Z', '2024-01-01T12:11:00Z', undefined].map((updatedAt) =>
      isPionUpdated(stored({ createdAt, updatedAt })),
    );
    expect(updated).toEqual([false, true, false]);
  });
});

test('the counters of the Files tab tell apart what lies in a folder', () => {
  // Of the two pdfs one has a card and one does not, hence 1 and 1. The inbox item counts as
  // cardless here, although `isCardlessPion` leaves such items out.
  const counters = getPionTypesCounters([{ type: 'pdf', card: 'c' }, inbox(1), { type: 'timeline' }]);
  expect(counters).toHaveLength(9);
  expect(counters[0]).toEqual({ title: 'pdf', count: 1, cardlessCount: 1, active: true });
  // Kinds without any item keep their counter, at zero. `toEqual` passes over undefined
  // properties, so `active` may be missing or undefined here.
  expect(counters[1]).toEqual({ title: 'receipt', count: 0, cardlessCount: 0 });
});

test('amounts follow the language', () => {
  expect(getAmountDisplay('1234.5', 'SEK')).toBe('1,234.50 SEK');
  // An amount that cannot be read gives an empty text, without even the currency.
  expect(getAmountDisplay('unreadable', 'SEK')).toBe('');
  setCustomLocale('sv');
  expect(getAmountDisplay(7)).toBe('7,00');
});

test('a picture is fetched, then saved; a failure gives nothing', async () => {
  jest.mocked(downloadFile).mockResolvedValue('file:///cache/1.jpg');
  jest.mocked(saveToPhotoLibrary).mockResolvedValue('42');
  expect(await saveToCameraRoll('https://vorla.example/1')).toBe('42');
  expect(downloadFile).toHaveBeenCalledWith('https://vorla.example/1', 'jpg');
  // The path that the download gave, not the web address, must be handed on to the photo library.
  expect(saveToPhotoLibrary).toHaveBeenCalledWith('file:///cache/1.jpg', 'photo');
  // The rejection must not reach the caller, who gets null instead.
  jest.mocked(downloadFile).mockRejectedValue(new Error('404'));
  expect(await saveToCameraRoll('https://vorla.example/1')).toBeNull();
});
