import { SearchFilterTypes } from '@/core/constants/pions';
import { getShortenedCurrentLocale } from '@/core/i18n/translate';
import { toPlain } from '@/core/immutable';
import { weakMemoize } from '@/core/memo';
import type { RootState } from '@/core/store/types';
import { getSortingKey } from '@/core/text';
import { cardsOfHome, getCardByIdJs } from '../cards/selectors';
import type { ImmutableCard, ImmutablePion } from '../records';
import type { FoundCard, FoundPion, SearchResultSet } from './documents';

/**
 * Finds at once what the device holds, before the server has answered or when it cannot. This runs while somebody
 * types, through every folder of the home. So the texts of a folder are put together once, for as long as it does not
 * change, and records are made only of the matches that somebody reads.
 */

export const SEARCHABLE_PION_PAYLOAD_FIELDS = [
  'brand',
  'content',
  'caption',
  'description',
  'model',
  'productInfo',
  'title',
  'urlTitle',
  'url',
  'uploadedBy',
  'serial',
  'documentName',
  'vendor',
  'eventTitle',
] as const;

const { RECENT, ALL, ...KINDS } = SearchFilterTypes;
/** The others, such as tips and folders in folders, have no row in the results. */
const searchedKinds: ReadonlySet<string | undefined> = new Set(Object.values(KINDS));

/** Of each list that is shown together with others. */
const FIRST = 5;
/** A query of this length or shorter is found only where a text begins. */
const SHORT = 2;
/** Stands before each text, where nothing that is typed can. */
const BEGINNING = '\u0000';

const joined = (texts: Iterable<unknown>) => {
  let all = '';
  for (const text of texts) if (text) all += BEGINNING + String(text).toLowerCase();
  return all;
};

type Texts = { title: string; tags: string; pions: { pion: ImmutablePion; text: string }[] };

const textsOf = weakMemoize((card: ImmutableCard): Texts => {
  const pions = card.get('pions')?.toArray() ?? [];
  return {
    title: joined([card.get('title')]),
    tags: joined(card.get('tags')?.map((tag) => tag?.get('title')) ?? []),
    pions: pions
      .filter((pion) => searchedKinds.has(pion?.get('type')))
      .map((pion) => ({
        pion,
        text: joined(SEARCHABLE_PION_PAYLOAD_FIELDS.map((field) => pion.get(field))),
      })),
  };
});

const sortingKeys = {
  sv: weakMemoize((card: ImmutableCard) => getSortingKey(card.get('title'), 'sv')),
  en: weakMemoize((card: ImmutableCard) => getSortingKey(card.get('title'), 'en')),
};

/** By title; those without one come last, in the order in which they are stored. */
function sorted<Match extends { card: ImmutableCard }>(matches: Match[]): Match[] {
  const keyOf = sortingKeys[getShortenedCurrentLocale()];
  return matches
    .map((match) => ({ match, key: keyOf(match.card) }))
    .sort((a, b) => {
      if (a.key === b.key) return 0;
      if (!a.key || !b.key) return a.key ? -1 : 1;
      return a.key < b.key ? -1 : 1;
    })
    .map(({ match }) => match);
}

const withFirst = <Match>(matches: Match[], isFirst: (match: Match) => unknown): Match[] => [
  ...matches.filter((match) => isFirst(match)),
  ...matches.filter((match) => !isFirst(match)),
];

const moreThan = (shown: unknown[], all: unknown[]) => all.length - shown.length;

type Query = {
  state: RootState;
  searchText: string;
  homeId: string | null;
  /** Of these items alone, and then all of them. */
  kind?: string;
};

/** The complete lists are put together when they are read. */
export type OfflineResultSet = SearchResultSet & {
  readonly allCards: FoundCard[];
  readonly allTags: FoundCard[];
  readonly allPions: FoundPion[];
};

export function getCachedResults({ state, searchText, homeId, kind }: Query): OfflineResultSet {
  const query = searchText.toLowerCase();
  const wanted = query.length > SHORT ? query : BEGINNING + query;

  const matches = cardsOfHome(state, homeId).map((card) => {
    const { title, tags, pions } = textsOf(card);
    const hits = pions.filter(
      ({ pion, text }) => text.includes(wanted) && (!kind || pion.get('type') === kind),
    );
    return { card, byTitle: title.includes(wanted), byTag: tags.includes(wanted), pions: hits };
  });

  const cards = withFirst(
    sorted(matches.filter((match) => match.byTitle)).map(({ card }) => card),
    (card) => textsOf(card).title.startsWith(BEGINNING + query),
  );
  const tags = sorted(matches.filter((match) => match.byTag)).map(({ card }) => card);
  const pions = withFirst(
    sorted(matches.filter((match) => match.pions.length > 0)).flatMap((match) =>
      match.pions.map(({ pion }) => ({ pion, isNamed: match.card.get('title') || pion.get('title') })),
    ),
    ({ isNamed }) => isNamed,
  ).map(({ pion }) => pion);

  const toCards = (found: ImmutableCard[]): FoundCard[] => found.map((card) => toPlain(card));
  const toPions = (found: ImmutablePion[]): FoundPion[] =>
    found.map((pion) => ({ ...toPlain(pion), cardInfo: getCardByIdJs(state, pion.get('card')) }));
  const firstCards = toCards(cards.slice(0, FIRST));
  const firstTags = toCards(tags.slice(0, FIRST));
  const firstPions = toPions(kind ? pions : pions.slice(0, FIRST));
  return {
    cards: firstCards,
    allCardsCount: cards.length,
    moreCardsCount: moreThan(firstCards, cards),
    tags: firstTags,
    allTagsCount: tags.length,
    moreTagsCount: moreThan(firstTags, tags),
    pions: firstPions,
    allPionsCount: pions.length,
    morePionsCount: moreThan(firstPions, pions),
    files: [],
    allFilesCount: 0,
    moreFilesCount: 0,
    get allCards() {
      return toCards(cards);
    },
    get allTags() {
      return toCards(tags);
    },
    get allPions() {
      return toPions(pions);
    },
  };
}
