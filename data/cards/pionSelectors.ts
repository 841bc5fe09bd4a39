/*
 * Picks the items of a folder by type, order, age or origin, and derives from them photo strips,
 * hints for action tiles and titles. Small filters and sorters come first, each remembering its
 * result for the list it was given; the exported selectors join them for a stored folder, found by
 * id, or for one the caller holds. An unchanged folder therefore gives the very same list again,
 * and what depends on it need not be worked out anew. Selectors with a JS ending turn the result
 * into plain objects and arrays.
 */
import { isMap, List } from 'immutable';
import { EMPTY_ARRAY, EMPTY_OBJECT, IMMUTABLE_EMPTY_ARRAY } from '@/core/constants/empty';
import { INFO_PION_TYPES_ARRAY, PionTypes } from '@/core/constants/pions';
import { DATE, getTimeString } from '@/core/dates/dates';
import { ERRORS } from '@/core/errors/names';
import { t } from '@/core/i18n/translate';
import { toImmutable, toPlain } from '@/core/immutable';
import { selectByIdentity, selectWithReuse, weakMemoize } from '@/core/memo';
import { userId } from '@/core/session/selectors';
import type { RootState } from '@/core/store/types';
import { compareTexts, TITLE_ORDER } from '@/core/text';
import type { TypedMap } from '@/core/typedMap';
import { getHasCreatedByOthersPion } from '../pions/selectors';
import type { Card, ImageFile, ImmutableCard, ImmutableImage, ImmutablePion, Pion } from '../records';
import {
  filled,
  getCardById,
  getCardsSelector,
  getHomeCardsJS,
  getTitledHomeCards,
  guarded,
  isCardFetched,
} from './selectors';

type Id = string | null | undefined;
type Pions = List<ImmutablePion>;
type MaybeCard = ImmutableCard | null | undefined;

/**
 * One shared empty list, so that folders without items give the same reference each time.
 */
const NONE: Pions = IMMUTABLE_EMPTY_ARRAY;

/** The items of a folder that fit. What is no record is left out. */
const pionsWhere = (fits: (pion: ImmutablePion) => boolean | undefined) => {
  // Remembered by the list itself, so `fits` may look at nothing but the item: a change elsewhere
  // in the state would not make it run again. Whatever needs the state, such as the user's id, is
  // filtered further down.
  const choose = weakMemoize((pions: Pions) => pions.filter((pion) => isMap(pion) && fits(pion)));
  return (card: MaybeCard): Pions => {
    const pions = card?.get('pions');
    return List.isList(pions) ? choose(pions) : NONE;
  };
};
const pionsOfType = (type: string) => pionsWhere((pion) => pion.get('type') === type);

const infoPions = pionsWhere((pion) => INFO_PION_TYPES_ARRAY.includes(pion.get('type')));
const confirmedInfoPions = pionsWhere(
  (pion) => pion.get('confirmed') && INFO_PION_TYPES_ARRAY.includes(pion.get('type')),
);
const contentPions = pionsWhere((pion) => pion.get('type') !== PionTypes.ACTION);
const everyPion = pionsWhere(() => true);
const brandPions = pionsOfType(PionTypes.BRAND);
const cardPions = pionsOfType(PionTypes.CARD);
const documentPions = pionsOfType(PionTypes.PDF);
const pendingPions = pionsOfType(PionTypes.PENDING);
const photoPions = pionsOfType(PionTypes.PHOTO);
const suggestedPions = pionsWhere((pion) => pion.get('autoCreated') && !pion.get('confirmed'));

/** Sorting keeps the order of what has the same key, or none that can be read. */
const sorted = (key: (pion: ImmutablePion) => number) =>
  weakMemoize((pions: Pions): Pions => (pions.size ? pions.sortBy((pion) => key(pion) || 0) : pions));
/**
 * An item without an order has the key 0 and so comes before one with order 1.
 */
const byOrder = sorted((pion) => Number(pion.get('order')));
/**
 * An item without a readable date has the key 0, the start of 1970, and comes before all later
 * ones.
 */
const byAge = sorted((pion) => Date.parse(pion.get('createdAt') ?? ''));
/**
 * The keys are negative here, so an item without a readable date, with key 0, comes after those
 * dated later than 1970.
 */
const byNewest = sorted((pion) => -Date.parse(pion.get('createdAt') ?? ''));

// Items of a stored folder

export const getInfoPionsByCardId = guarded(
  ERRORS.CARD.SELECTOR_INFO_PIONS,
  NONE,
  (state: RootState, cardId: Id): Pions => infoPions(getCardById(state, cardId)),
);

/** Every row of a folder asks for its own item, so each item remembers for itself. */
export const withCardInfo = weakMemoize((pion: ImmutablePion) =>
  selectByIdentity(
    [(card: ImmutableCard) => card.get('id'), (card: ImmutableCard) => card.get('title')],
    (id, title): ImmutablePion => pion.set('cardInfo', toImmutable<Card>({ id, title })),
  ),
);
/**
 * Built once for each list, so that many rows can look up their items without a search each. Of
 * two items with the same id the later one is found.
 */
const byId = weakMemoize(
  (pions: Pions) => new Map<Id, ImmutablePion>(pions.map((pion) => [pion.get('id'), pion] as const)),
);

/**
 * Null means that the folder or its items are not there; undefined means that the folder has
 * items, but no info item with this id. A found item carries the id and title of its folder as
 * `cardInfo`.
 */
export const getInfoPionByCardId = (
  state: RootState,
  pionId: Id,
  cardId: Id,
): ImmutablePion | null | undefined => {
  const card = getCardById(state, cardId);
  if (!card?.get('pions')) return null;
  const pion = byId(infoPions(card)).get(pionId);
  return pion && withCardInfo(pion)(card);
};

export const getPionsByCardId = (state: RootState, cardId: Id): Pions =>
  contentPions(getCardById(state, cardId));
export const getPionByIdFromCard = (state: RootState, cardId: Id, pionId: Id): ImmutablePion | undefined =>
  byId(getPionsByCardId(state, cardId)).get(pionId);

/** The id of the stored folder in which an item lies. The others are searched only when it is not the likely one. */
export const cardThatHolds = (state: RootState, pionId: Id, likely: Id): Id => {
  // Also serves as the test for `findKey`, which passes the folder first and its id second; the
  // folder itself is not needed. Action items are not found this way, and undefined comes back
  // when no stored folder has the item.
  const holds = (_: unknown, cardId: Id) => Boolean(getPionByIdFromCard(state, cardId, pionId));
  return holds(null, likely) ? likely : getCardsSelector(state).findKey(holds);
};

/** The oldest first. */
export const getBrandPionsByCardId = (state: RootState, cardId: Id): Pions =>
  byAge(brandPions(getCardById(state, cardId)));

/** What the server has found and nobody has taken over yet. */
export const getSystemPions = (state: RootState, cardId: Id): Pions =>
  suggestedPions(getCardById(state, cardId));
/** The photos among them. */
export const getProductPhoto = (state: RootState, cardId: Id): ImmutablePion | undefined =>
  getSystemPions(state, cardId).find((pion) => pion.get('type') === PionTypes.PHOTO);

/** The oldest one: the last when the newest come first. */
export const getLastPhotoPion = (state: RootState, cardId: Id): ImmutablePion | undefined =>
  byNewest(photoPions(getCardById(state, cardId))).last();

export type StripPhoto = Partial<Omit<ImageFile, 'card'>> & { pion: string; isProductImage?: true };
type Strip = List<TypedMap<StripPhoto>>;

const NO_PHOTOS: Strip = IMMUTABLE_EMPTY_ARRAY;

/**
 * Each field asked for becomes a key, with the value undefined where the image lacks it.
 */
const pick = (
  image: ImmutableImage,
  ...fields: (keyof StripPhoto & keyof ImageFile)[]
): Partial<StripPhoto> => Object.fromEntries(fields.map((field) => [field, image.get(field)]));

/** A picture that stands for its item. */
const pictureOf = (pion: ImmutablePion, image: ImmutableImage): StripPhoto => ({
  pion: pion.get('id'),
  home: pion.get('home'),
  ...pick(image, 'id', 'smallUrl', 'mediumUrl'),
});

/**
 * Gives a list of one or none, so that `flatMap` can join the results without gaps.
 */
const productPhotoOf = (pion: ImmutablePion): StripPhoto[] => {
  const photo = pion.get('type') === PionTypes.BRAND && pion.get('productPhoto');
  return photo ? [{ isProductImage: true, ...pictureOf(pion, photo) }] : [];
};

/**
 * Photos count once their item is confirmed. One without an id is left out; a placeholder passes,
 * as its id is the path on the device. `upload` and `requestId` go along, so that a picture still
 * on its way can be told from a stored one.
 */
const photosOf = (pion: ImmutablePion): StripPhoto[] => {
  const photos = pion.get('type') === PionTypes.PHOTO && pion.get('confirmed') ? pion.get('photos') : null;
  return (photos?.toArray() ?? [])
    .filter((photo) => photo?.get('id'))
    .map((photo) => ({
      pion: pion.get('id'),
      ...pick(photo, 'upload', 'requestId', 'id', 'home', 'smallUrl', 'mediumUrl', 'largeUrl', 'caption'),
    }));
};

/**
 * Two passes over the items put product pictures first, whatever the order in the folder: a photo
 * item followed by a brand item gives the brand's picture, then the photos. Within each group the
 * folder's order stays.
 */
const photoStrip = weakMemoize((pions: Pions): Strip => {
  const records = pions.toArray().filter((pion) => isMap(pion) as boolean);
  return toImmutable([...records.flatMap(productPhotoOf), ...records.flatMap(photosOf)]);
});

/** The pictures at the top of a folder: those of its products, then its photos, also those being uploaded. */
const getCardsPhotos = selectWithReuse(
  guarded(ERRORS.CARD.SELECTOR_CARD_PHOTOS, NO_PHOTOS, (state: RootState, cardId: Id): Strip => {
    const card = getCardById(state, cardId);
    const pions = card?.get('pions');
    // A folder that is not fully fetched gives no pictures, even if some of its items are already
    // there.
    return isCardFetched(card) && List.isList(pions) ? photoStrip(pions) : NO_PHOTOS;
  }),
);

export const getCardsPhotosJS = (state: RootState, cardId: Id): StripPhoto[] =>
  filled(toPlain(getCardsPhotos(state, cardId)));
/**
 * Leaves out the placeholders. When an upload succeeds its photo gets `upload: false` and appears
 * here.
 */
const uploaded = weakMemoize((photos: StripPhoto[]) => filled(photos.filter((photo) => !photo.upload)));
export const getUploadedCardsPhotosJS = (state: RootState, cardId: Id): StripPhoto[] =>
  uploaded(getCardsPhotosJS(state, cardId));

/** The picture of a folder that has documents only. */
export const getFirstCardPhotoPromPDFJS = selectWithReuse(
  (state: RootState, cardId: Id): Partial<StripPhoto> => {
    const card = getCardById(state, cardId);
    // Looks at the first document in the folder's own order, not the oldest. If that one has no
    // file, the result is the shared empty object, and later documents are not tried.
    const pion = isCardFetched(card) ? documentPions(card).first() : undefined;
    const file = pion?.get('file');
    return pion && file ? pictureOf(pion, file) : EMPTY_OBJECT;
  },
);

/**
 * The test needs the state, so the filter runs anew on each call and makes a new list;
 * `selectWithReuse` is there for callers that compare results.
 */
const getPionsCreatedByOthers = selectWithReuse(
  (state: RootState, cardId: Id): Pions =>
    getInfoPionsByCardId(state, cardId).filter((pion) => getHasCreatedByOthersPion(state, pion)),
);
/**
 * Searches from the end of the folder's own order, not by date, and passes over the user's own
 * items and the one with `pionId`. Undefined when nothing is left.
 */
export const getNextLatestUnreadPion = (
  state: RootState,
  cardId: Id,
  pionId: Id,
): ImmutablePion | undefined =>
  getPionsCreatedByOthers(state, cardId).findLast(
    (pion) => pion.get('owner') !== userId(state) && pion.get('id') !== pionId,
  );

/**
 * A tag without a title gives null, and a folder without tags an empty list, so callers can search
 * the result without a check.
 */
const tagTitles = (card: MaybeCard): Id[] =>
  card
    ?.get('tags')
    ?.toArray()
    .map((tag) => tag?.get('title') ?? null) ?? [];

/** A thing whose brand and model are not known yet. */
export const getHasBMActionPion = (state: RootState, cardId: Id): boolean => {
  // The tag is compared with the translated word, so it counts only when its title is written in
  // the language in use.
  const card = getCardById(state, cardId);
  return !brandPions(card).size && tagTitles(card).includes(t('cards.tabs.item'));
};

/** A product without its manual, which nobody is looking for yet. */
export const getHasManualActionPion = (state: RootState, cardId: Id): boolean => {
  const card = getCardById(state, cardId);
  // A document counts as the manual when it was created automatically, or by another user whose
  // email contains "admin". One that the user added does not, so the hint stays beside it. A
  // missing creator gives an empty email and fails the test.
  const isManual = (pion: ImmutablePion) =>
    pion.get('autoCreated') ||
    (pion.getIn(['createdBy', 'id']) !== userId(state) &&
      String(pion.getIn(['createdBy', 'email']) ?? '').includes('admin'));
  // All three must hold: there is a product, nothing is pending, and no document is the manual.
  return Boolean(brandPions(card).size) && !pendingPions(card).size && !documentPions(card).some(isManual);
};

export const hasActionTiles = (state: RootState, cardId: Id): boolean => {
  // Only a count of exactly 0 says that there are none. A folder whose count is not known yet
  // gives true, a missing folder false.
  const card = getCardById(state, cardId);
  return Boolean(card) && card?.get('actionPionsCount') !== 0;
};

/**
 * Compared letter by letter: "kitchen" in small letters does not match.
 */
const KITCHEN_TITLES: readonly Id[] = ['Kitchen', 'Kök'];
export const isKitchenCard = (card?: ImmutableCard | null): boolean =>
  KITCHEN_TITLES.includes(card?.get('title'));
export const isTaggedWithKitchen = (state: RootState, cardId: Id): boolean =>
  tagTitles(getCardById(state, cardId)).some((title) => KITCHEN_TITLES.includes(title));

// Items of a folder that the caller holds

export const getInfoPionsByCard = (_: RootState, card: MaybeCard): Pions => byOrder(confirmedInfoPions(card));
export const getInfoPionsByCardJS = selectWithReuse((state: RootState, card: MaybeCard): Pion[] =>
  filled(toPlain(getInfoPionsByCard(state, card))),
);
/**
 * Counts the same remembered list that the screens show, so unconfirmed items are left out here
 * too.
 */
export const getInfoPionsSizeByCard = (state: RootState, card: MaybeCard): number =>
  getInfoPionsByCard(state, card).size;

export const getCardPionsByCard = (_: RootState, card: MaybeCard): Pions => byOrder(cardPions(card));
export const getCardPionsByCardJS = selectWithReuse((state: RootState, card: MaybeCard): Pion[] =>
  filled(toPlain(getCardPionsByCard(state, card))),
);

/** What the staff is working on. */
export const getPendingPionsByCard = guarded(
  ERRORS.CARD.SELECTOR_PENDING_PIONS,
  NONE,
  (_: RootState, card: MaybeCard): Pions => pendingPions(card),
);
export const getPendingPionsByCardJs = selectWithReuse((state: RootState, card: MaybeCard): Pion[] =>
  filled(toPlain(getPendingPionsByCard(state, card))),
);

/**
 * Takes in every type, also action items and unconfirmed ones, unlike the info items above.
 */
export const getPionsByCard = guarded(
  ERRORS.CARD.SELECTOR_PIONS,
  NONE,
  (_: RootState, card: MaybeCard): Pions => byOrder(everyPion(card)),
);
/**
 * The oldest document; one without a readable date counts as older than any dated after 1970.
 */
export const getFirstDocumentPionInCard = (_: RootState, card: MaybeCard): ImmutablePion | undefined =>
  byAge(documentPions(card)).first();
export const cardTagTitlesJS = selectWithReuse((_: RootState, card: MaybeCard): Id[] =>
  filled(tagTitles(card)),
);

// Titles

type TitleRequest = { initialTitle: string; homeId: Id };

/** "Room", or "Room 2" when there is one already, and so on. */
export const getIncrementedTitle = (state: RootState, { initialTitle, homeId }: TitleRequest): string => {
  const titles = getTitledHomeCards(state, homeId).map((card) => card.get('title') ?? '');
  // The bare title is free, even if "Room 2" exists: numbers matter only once the title itself is
  // taken.
  if (!titles.includes(initialTitle)) return initialTitle;
  const numbers = titles.map((title) => {
    // Splits off all digits at the end: "Room 12" gives "Room " and "12". A title that does not
    // end in digits gives nothing and counts as 0 below.
    const [, text, digits] = /^(.*?)(\d+)$/s.exec(title) ?? [];
    return text?.trim() === initialTitle ? Number(digits) : 0;
  });
  // Goes on from the highest number and fills no gaps: "Room" and "Room 3" give 0 and 3, so the
  // next is "Room 4". With "Room" alone the 1 wins, which gives "Room 2".
  return `${initialTitle} ${Math.max(1, ...numbers) + 1}`;
};

/** Existing folders that fit the word being typed: the same title first, then those that begin with it. */
export const getCurrentHomeCardsTitlesJS = selectWithReuse(
  (state: RootState, homeId: Id, text?: string | null): Card[] => {
    // Just the last word counts: "Blue ro" looks for "ro". After a space at the end the word is
    // empty, and nothing is suggested.
    const word = (text ?? '').split(' ').at(-1)?.toLowerCase() ?? '';
    if (word.length < 2) return EMPTY_ARRAY;
    // 0 is the same title, 1 begins with the word, 2 has it further on, 3 lacks it. For "room":
    // "Room" is 0, "Rooms" 1, "Bedroom" 2 and "Hall" 3. A folder without a title gets 3.
    const rank = ({ title }: Card) => {
      const place = title?.toLowerCase().indexOf(word) ?? -1;
      if (place !== 0) return place < 0 ? 3 : 2;
      return title?.length === word.length ? 0 : 1;
    };
    const cards = getHomeCardsJS(state, homeId);
    // Two or three letters would occur inside too many titles, so only beginnings count, in the
    // order the folders already have. From four letters on, titles that contain the word further
    // on join in, and the list is sorted by rank, then by title.
    if (word.length < 4) return filled(cards.filter((card) => rank(card) < 2));
    return filled(
      cards
        .filter((card) => rank(card) < 3)
        .sort((a, b) => rank(a) - rank(b) || compareTexts(a.title, b.title, TITLE_ORDER)),
    );
  },
);

/** "Untitled • created 5 Mar 2021" */
export const getCreatedTimeByCardId = (state: RootState, cardId: Id): string => {
  // A folder that is not stored, or has no date, gives the bare word for untitled.
  const createdAt = getCardById(state, cardId)?.get('createdAt');
  const untitled = t('card.untitled');
  return createdAt ? `${untitled} • ${t('card.created')} ${getTimeString(createdAt, DATE, true)}` : untitled;
};
