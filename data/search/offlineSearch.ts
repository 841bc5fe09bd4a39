import { SearchFilterTypes } from '@/core/constants/pions';
import { toPlain, untyped } from '@/core/immutable';
import { inSteps } from '@/core/inSteps';
import { weakMemoize } from '@/core/memo';
import type { RootState } from '@/core/store/types';
import { getPlainLetters, getSortingKey, TITLE_ORDER } from '@/core/text';
import { cardsOfHome, getCardByIdJs } from '../cards/selectors';
import { firstThose } from '../entries';
import type { ImmutableCard, ImmutablePion } from '../records';
import type { FoundCard, FoundPion, SearchResultSet } from './documents';
import { makeMatcher, toSearchedText } from './words';

/**
 * Finds at once what the device holds, before the server has answered or when it cannot. This runs while somebody
 * types, through every folder of the home. So the texts of a folder are put together once, for as long as it does not
 * change, and records are made only of the matches that somebody reads.
 *
 * The server's answer takes the place of these results while somebody may be about to press one, so it has their order.
 */

export const SEARCHABLE_PION_PAYLOAD_FIELDS: ReadonlySet<string> = new Set([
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
]);

const { RECENT, ALL, ...KINDS } = SearchFilterTypes;
/** The others, such as tips and folders in folders, have no row in the results. */
const searchedKinds: ReadonlySet<string | undefined> = new Set(Object.values(KINDS));

/** Of each list that is shown together with others. */
const FIRST = 5;

/** Asking a small map for fourteen fields, most of which it lacks, takes ten times as long as going through it. */
function textOfPion(pion: ImmutablePion): string {
  let text = '';
  untyped(pion).forEach((value, field) => {
    if (value && SEARCHABLE_PION_PAYLOAD_FIELDS.has(field)) text += ` ${value}`;
  });
  return toSearchedText(text);
}

const textsOf = weakMemoize((card: ImmutableCard) => ({
  title: toSearchedText(card.get('title') ?? ''),
  wholeTitle: getPlainLetters(card.get('title'), TITLE_ORDER),
  tags: (card.get('tags')?.toArray() ?? []).map((tag) => toSearchedText(tag?.get('title') ?? '')),
  pions: (card.get('pions')?.toArray() ?? [])
    .filter((pion) => searchedKinds.has(pion?.get('type')))
    .map((pion) => ({ pion, text: textOfPion(pion) })),
}));

const STEP_MS = 8;

/** Makes the first search as quick as the next, while the person has yet to type. */
export const prepareCachedResults = (state: RootState, homeId: string | null) =>
  inSteps(cardsOfHome(state, homeId), STEP_MS, textsOf);

const keyOf = weakMemoize((card: ImmutableCard) => getSortingKey(card.get('title'), TITLE_ORDER));

/** By title; those without one come last, in the order in which they are stored. */
function sorted(cards: ImmutableCard[]): ImmutableCard[] {
  return cards.sort((a, b) => {
    const [first, second] = [keyOf(a), keyOf(b)];
    if (first === second) return 0;
    if (!first || !second) return first ? -1 : 1;
    return first < second ? -1 : 1;
  });
}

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
  const isMatch = makeMatcher(searchText);
  const beginning = getPlainLetters(searchText.trim(), TITLE_ORDER);
  const folders = cardsOfHome(state, homeId);

  const cards = firstThose(sorted(folders.filter((card) => isMatch(textsOf(card).title))), (card) =>
    textsOf(card).wholeTitle.startsWith(beginning),
  );
  const tags = sorted(folders.filter((card) => textsOf(card).tags.some(isMatch)));

  const pionsOf = new Map<ImmutableCard, ImmutablePion[]>();
  for (const card of folders) {
    const found = textsOf(card).pions.filter(
      ({ pion, text }) => isMatch(text) && (!kind || pion.get('type') === kind),
    );
    if (found.length > 0)
      pionsOf.set(
        card,
        found.map(({ pion }) => pion),
      );
  }
  const withPions = sorted([...pionsOf.keys()]);
  const pionsIn = (hasTitle: boolean) =>
    withPions
      .filter((card) => Boolean(card.get('title')) === hasTitle)
      .flatMap((card) => pionsOf.get(card) ?? []);
  const pions = [...pionsIn(true), ...firstThose(pionsIn(false), (pion) => pion.get('title'))];

  const toCards = (found: ImmutableCard[]): FoundCard[] => found.map((card) => toPlain(card));
  const toPions = (found: ImmutablePion[]): FoundPion[] =>
    found.map((pion) => ({ ...toPlain(pion), cardInfo: getCardByIdJs(state, pion.get('card')) }));
  const moreThanFirst = (all: unknown[]) => Math.max(all.length - FIRST, 0);
  return {
    cards: toCards(cards.slice(0, FIRST)),
    allCardsCount: cards.length,
    moreCardsCount: moreThanFirst(cards),
    tags: toCards(tags.slice(0, FIRST)),
    allTagsCount: tags.length,
    moreTagsCount: moreThanFirst(tags),
    pions: toPions(kind ? pions : pions.slice(0, FIRST)),
    allPionsCount: pions.length,
    morePionsCount: kind ? 0 : moreThanFirst(pions),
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
