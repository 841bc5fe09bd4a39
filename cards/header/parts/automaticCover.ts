import type { StripPhoto } from '@/data/cards/pionSelectors';

/** What decides a folder's cover. */
export type Pictures = {
  cover?: string | null;
  photos: readonly Partial<StripPhoto>[];
  /** Of the first document. */
  page: Partial<StripPhoto>;
};

/** Until a file is on the server, its place on the device stands for its id. */
const isStored = ({ id, mediumUrl }: Partial<StripPhoto>) => Boolean(id) && id !== mediumUrl;

const storedIds = ({ photos, page }: Pictures) => ({
  photos: photos.filter(isStored).map(({ id }) => id),
  page: isStored(page) ? page.id : undefined,
});

/**
 * The cover that a folder takes by itself when its pictures change: its first photo, or what follows when the photo
 * that was the cover has gone, or the first page of a folder without photos. A cover that is still there stays.
 */
export function automaticCover(before: Pictures, now: Pictures): string | undefined {
  const had = storedIds(before);
  const has = storedIds(now);
  const isIn = (photos: typeof had.photos) => photos.includes(before.cover ?? undefined);

  /** Somebody else has chosen one since. */
  const isChosen = now.cover && now.cover !== before.cover;

  let cover: string | undefined;
  if (!had.photos.length && has.photos.length === 1 && !now.cover) cover = has.photos[0];
  else if (!isChosen && has.photos.length < had.photos.length && isIn(had.photos) && !isIn(has.photos))
    cover = has.photos[0] ?? has.page;
  else if (!has.photos.length && has.page !== had.page && (!now.cover || now.cover === had.page))
    cover = has.page;
  return cover === now.cover ? undefined : cover;
}
