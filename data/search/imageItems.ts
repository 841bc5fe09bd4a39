/*
 * Turns found files into tiles for a grid of pictures. `CAPTIONS` decides both which kinds are
 * shown so and what stands below each picture. A found file knows only the id of its folder, so
 * the folder's title is looked up in the store.
 */
import { type SearchFilterType, SearchFilterTypes } from '@/core/constants/pions';
import { getState } from '@/core/store/storeRef';
import { getCardTitleById } from '../cards/selectors';
import type { FoundFile } from './documents';

/** A found file, as a tile of a grid of pictures. */
export type ImageItem = {
  fileId: string;
  pionId: string;
  /**
   * The filter of the search, since a found file does not tell the kind of its item.
   */
  pionType: string;
  cardId?: string | null;
  cardTitle?: string | null;
  /** Below the picture. */
  title?: string | null;
  showTitle: boolean;
  image: Pick<FoundFile, 'width' | 'height' | 'mediumUrl'>;
  createdAt?: string | number;
};

type Caption = (file: FoundFile, cardTitle?: string | null) => Pick<ImageItem, 'title' | 'showTitle'>;

const byFolder: Caption = (_, title) => ({ title, showTitle: true });

/** Only these kinds are shown as pictures. */
const CAPTIONS: Partial<Record<SearchFilterType, Caption>> = {
  [SearchFilterTypes.PHOTO]: ({ caption }) => ({ title: caption, showTitle: Boolean(caption) }),
  [SearchFilterTypes.RECEIPT]: byFolder,
  [SearchFilterTypes.TYPE_PLATE]: byFolder,
  // An empty title gives way to the document's name just as a missing one does, which `??` would
  // not do.
  [SearchFilterTypes.PDF]: ({ pion }) => ({ title: pion.title || pion.documentName, showTitle: true }),
};
export const isShownAsImages = (filter: SearchFilterType) => filter in CAPTIONS;

export function transformSearchResultsToImageMode({
  files,
  filter,
}: {
  files: readonly FoundFile[];
  filter: SearchFilterType;
}): ImageItem[] {
  const caption = CAPTIONS[filter];
  // A kind without a caption gives no tiles, even if files were found.
  if (!caption) return [];
  return files.map((file) => {
    const { id, pion, width, height, mediumUrl } = file;
    const cardTitle = getCardTitleById(getState(), pion.card);
    return {
      fileId: id,
      pionId: pion.id,
      pionType: filter,
      cardId: pion.card,
      cardTitle,
      ...caption(file, cardTitle),
      image: { width, height, mediumUrl },
      createdAt: pion.createdAt,
    };
  });
}
