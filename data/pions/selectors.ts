import { type Map as ImmutableMap, isCollection, type List } from 'immutable';
import { EMPTY_ARRAY, IMMUTABLE_EMPTY_ARRAY, IMMUTABLE_EMPTY_OBJECT } from '@/core/constants/empty';
import { SortByDirections } from '@/core/constants/lists';
import {
  ActionPionTypes,
  INFO_PION_TYPES_ARRAY,
  PionConvertStatuses,
  PionTypes,
} from '@/core/constants/pions';
import { toPlain } from '@/core/immutable';
import { selectByIdentity, weakMemoize } from '@/core/memo';
import type { RootState } from '@/core/store/types';
import { cardsOfHome } from '../cards/selectors';
import { getHomeCardlessPions, getHomeCardlessPionsCount } from '../information/selectors';
import { isPionCreatedByAdmin } from '../pionHelpers';
import type {
  ImageFile,
  ImmutableCard,
  ImmutableImage,
  ImmutablePion,
  Pion,
  viewSelectorType,
} from '../records';

type Id = string | null | undefined;

const data = (state: RootState) => state.getIn(['pions', 'data']);
const view = (state: RootState) => state.getIn(['pions', 'view']);

// Single pions

const getAllPions = (state: RootState) => data(state).get('pions').get('byId');
export const getPionById = (state: RootState, id: Id): ImmutablePion | undefined =>
  getAllPions(state).get(id as string);
export const getPionByIdJs = (state: RootState, id: Id): Pion | null =>
  toPlain(getPionById(state, id)) ?? null;

/** The pion last fetched, created and updated. */
export const getPion = (state: RootState) => data(state).get('pion');
export const getCreatedPion = (state: RootState) => data(state).get('createdPion');
export const getCreatedPionRequestId = (state: RootState) => data(state).get('createdPionRequestId');
export const getUpdatedPion = (state: RootState) => data(state).get('updatedPion');

// How requests stand

export const getPionLoading = (state: RootState) => view(state).get('pionLoading');
export const getPionCreateLoading = (state: RootState) => view(state).get('pionCreateLoading');
export const getPionCreated = (state: RootState) => view(state).get('pionCreated');
export const getPionCreateError = (state: RootState) => view(state).get('pionCreateError');
export const getPionUpdateLoading = (state: RootState) => view(state).get('pionUpdateLoading');
export const getPionUpdated = (state: RootState) => view(state).get('pionUpdated');
export const getPionUpdateError = (state: RootState) => view(state).get('pionUpdateError');
export const getPionDeleted = (state: RootState) => view(state).get('pionDeleted');
export const getPionDeleteError = (state: RootState) => view(state).get('pionDeleteError');
export const getPionSelectorBarId = (state: RootState) => view(state).get('pionSelectorBarId');
export const getFetchingManuals = (state: RootState) => view(state).get('fetchingManuals');

// Marks of a pion

const mark = (
  key: 'expanded' | 'pionJustCreated' | 'editingTitle' | 'markedConvertingPions' | 'foldedRows',
) => {
  return (state: RootState, id: Id): boolean =>
    Boolean(
      view(state)
        .get(key)
        .get(id as string),
    );
};
export const isExpandedById = mark('expanded');
export const isJustCreatedById = mark('pionJustCreated');
export const isEditingTitle = mark('editingTitle');
export const isMarkedConverting = mark('markedConvertingPions');

/** Whether the pion is on its way to become a receipt: this device has just asked for it, or the server is at work. */
export const isConvertingPion = (state: RootState, pion: ImmutablePion): boolean =>
  isMarkedConverting(state, pion.get('id')) ||
  pion.getIn(['payload', 'status']) === PionConvertStatuses.CONVERT;
export const isRowFolded = mark('foldedRows');

/** Which types of action tiles were dismissed in a folder. */
export const dismissedActionPions = (state: RootState, cardId: Id): ImmutableMap<string, boolean> =>
  view(state)
    .get('dismissedActionPions')
    .get(cardId as string, IMMUTABLE_EMPTY_OBJECT);

// What was read off a picture, by its remote key; null while there is no answer

const recognized = (key: 'recognizedBrand' | 'recognizedModel' | 'recognizedProductType') => {
  return (state: RootState, remoteKey: Id): string | null =>
    data(state)
      .get(key)
      .get(remoteKey as string) ?? null;
};
export const getRecognizedBrand = recognized('recognizedBrand');
export const getRecognizedModel = recognized('recognizedModel');
export const getRecognizedProductType = recognized('recognizedProductType');
export const getRecognizedImage = (state: RootState, remoteKey: Id) =>
  data(state)
    .get('recognizedImage')
    .get(remoteKey as string) ?? null;

// Action tiles and tips of a folder

export const getActionPionsById = (state: RootState, cardId: Id): List<ImmutablePion> =>
  data(state)
    .get('actionPions')
    .get(cardId as string) ?? IMMUTABLE_EMPTY_ARRAY;
export const getActionPionsByIdJS = (state: RootState, cardId: Id): Pion[] =>
  toPlain(getActionPionsById(state, cardId));

const hasActionPion = (...types: string[]) => {
  return (state: RootState, cardId: Id): boolean =>
    getActionPionsById(state, cardId).some((pion) => types.includes(pion.get('actionType') ?? ''));
};
export const hasBMActionPion = hasActionPion(ActionPionTypes.ENTER_BRAND_AND_MODEL);
export const hasFetchActionPion = hasActionPion(
  ActionPionTypes.FETCH_PRODUCT_PHOTOS,
  ActionPionTypes.FETCH_MANUAL,
);

const tipsByRead = weakMemoize((tips: List<ImmutablePion>) => ({
  read: tips.filter((tip) => tip.get('read')),
  unread: tips.filter((tip) => !tip.get('read')),
}));
const tipsOf = (state: RootState, cardId: Id) =>
  tipsByRead(
    data(state)
      .get('tipPions')
      .get(cardId as string) ?? IMMUTABLE_EMPTY_ARRAY,
  );

export const getReadTipPionsById = (state: RootState, cardId: Id): List<ImmutablePion> =>
  tipsOf(state, cardId).read;
export const getUnreadTipPionsById = (state: RootState, cardId: Id): List<ImmutablePion> =>
  tipsOf(state, cardId).unread;
export const getReadTipPionsByIdJS = (state: RootState, cardId: Id): Pion[] =>
  toPlain(getReadTipPionsById(state, cardId));
export const getUnreadTipPionsByIdJS = (state: RootState, cardId: Id): Pion[] =>
  toPlain(getUnreadTipPionsById(state, cardId));

// What a given pion shows

const typePlatePages = weakMemoize((photo: ImmutableImage): ImageFile[] => [toPlain(photo)]);

/** The pictures of a scanned document, page by page. */
export const getPionContentPhotoPages = (_: RootState, pion?: ImmutablePion | null): ImageFile[] => {
  const type = pion?.get('type');
  const photo = type === PionTypes.TYPE_PLATE && pion?.get('photo');
  if (photo) return typePlatePages(photo);
  return (type === PionTypes.RECEIPT && toPlain(pion?.get('pages'))) || EMPTY_ARRAY;
};

const withoutGaps = weakMemoize((photos: List<ImmutableImage>) => photos.filter(Boolean));
export const getPionPhotos = (_: RootState, pion?: ImmutablePion | null): List<ImmutableImage> => {
  const photos = pion?.get('photos');
  return photos ? withoutGaps(photos) : IMMUTABLE_EMPTY_ARRAY;
};

export const getNotePionRichContent = (pion?: ImmutablePion | null) => {
  const content = pion?.get('richContent');
  return isCollection(content) ? toPlain(content) : undefined;
};

const isInfoPion = (pion?: ImmutablePion | null) => INFO_PION_TYPES_ARRAY.includes(pion?.get('type') ?? '');

/** Whether the pion is new to this person: somebody of the household added it, and nobody has read it yet. */
export const getHasCreatedByOthersPion = (_: RootState, pion?: ImmutablePion | null): boolean =>
  Boolean(pion?.get('confirmed')) &&
  !pion?.get('autoCreated') &&
  !pion?.get('read') &&
  isInfoPion(pion) &&
  !isPionCreatedByAdmin(pion as ImmutablePion);

// All of a home. Only the folders that changed are looked through again.

const pionsOfCard = weakMemoize((card: ImmutableCard): Pion[] => {
  const cardInfo = { id: card.get('id'), title: card.get('title') };
  const pions = (toPlain(card.get('pions')) ?? []).filter(Boolean);
  return pions.map((pion) => ({ ...pion, cardInfo }));
});
const infoPionsOfCard = weakMemoize(
  (card: ImmutableCard): number => card.get('pions')?.count(isInfoPion) ?? 0,
);

/** What lies in the home's folders, folder by folder. */
export const getAllHomeCardPions = selectByIdentity([cardsOfHome], (cards): Pion[] =>
  cards.flatMap(pionsOfCard),
);

const getAllHomeCardPionsCount = selectByIdentity([cardsOfHome], (cards): number =>
  cards.reduce((count, card) => count + infoPionsOfCard(card), 0),
);

export const getPionCountInHome = (state: RootState, homeId: Id): number =>
  getAllHomeCardPionsCount(state, homeId) + getHomeCardlessPionsCount(state, homeId);

const timeOf = (pion: Pion) => Date.parse(pion.createdAt ?? '') || 0;
const newestFirst = weakMemoize((pions: Pion[]): Pion[] => {
  const times = new Map(pions.map((pion) => [pion, timeOf(pion)]));
  return [...pions].sort((a, b) => (times.get(b) as number) - (times.get(a) as number));
});
const oldestFirst = weakMemoize((pions: Pion[]): Pion[] => [...newestFirst(pions)].reverse());

/** Where the kinds that consist of files have them. A film has its address as soon as it has arrived. */
const FILES_OF = {
  [PionTypes.PDF]: 'file',
  [PionTypes.PHOTO]: 'photos',
  [PionTypes.RECEIPT]: 'files',
  [PionTypes.TYPE_PLATE]: 'photo',
  [PionTypes.YOUTUBE]: 'url',
} as const;

/**
 * An upload that was refused or cut off leaves its pion empty, and so does one that still runs on another device: then
 * there is nothing to show yet. What this device is sending is shown.
 */
export function isShowable(pion: Pion): boolean {
  const files = pion[FILES_OF[pion.type as keyof typeof FILES_OF]];
  const isEmpty = files === null || (Array.isArray(files) && files.length === 0);
  return !isEmpty || Boolean(pion.uploading || pion.file?.upload);
}

/** All of a home's pions by what they are called: their type, and the server's name for it. */
const pionsByKind = selectByIdentity([getAllHomeCardPions, getHomeCardlessPions], (inCards, cardless) => {
  const kinds = new Map<string | undefined, Pion[]>();
  for (const pion of [...inCards, ...cardless].filter(isShowable)) {
    for (const kind of new Set([pion.type, pion.__typename])) {
      const known = kinds.get(kind);
      if (known) known.push(pion);
      else kinds.set(kind, [pion]);
    }
  }
  return kinds;
});

/** Here "ASC" means the newest first, as in the lists of the Files tab. */
export const getAllHomePionsByType = (
  state: RootState,
  homeId: Id,
  type: string,
  viewSelector?: viewSelectorType | null,
): Pion[] => {
  const pions = pionsByKind(state, homeId).get(type) ?? EMPTY_ARRAY;
  return viewSelector?.orderDirection === SortByDirections.DESC ? oldestFirst(pions) : newestFirst(pions);
};

const titlesOf = weakMemoize((pions: Pion[]) => pions.map(({ title }) => title));
export const getAllHomePionsByTypeTitles = (state: RootState, homeId: Id, type: string) =>
  titlesOf(getAllHomePionsByType(state, homeId, type));
