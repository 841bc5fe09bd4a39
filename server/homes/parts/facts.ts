/*
 * Creates homes and saves changes to their facts. Creating adds the row, then the membership, and
 * tells the members last, since the caller is not among them before. Updating first sorts out what
 * is left to do: a repeated request returns early, `stillDue` weighs the sent facts against the
 * stored ones, and what remains is merged into one update of the row. Texts have columns of their
 * own, while sections, valuation and questionnaire are merged into JSON columns.
 */
import { randomBytes } from 'node:crypto';
import { cleanTitle } from '../../cards/cards.ts';
import { homeAttributes } from '../../content/catalogue.ts';
import type { Context } from '../../context.ts';
import { createdBefore } from '../../createdBefore.ts';
import { readDays } from '../../days.ts';
import type { HomeRow } from '../../db/rows.ts';
import { isDoneAgain } from '../../doneBefore.ts';
import { refuse } from '../../errors.ts';
import { stillDue } from '../../lateChanges.ts';
import type { Operations } from '../../operations.ts';
import { json } from '../../related.ts';
import { addMember, homeChanged } from '../homes.ts';
import { limited, mergeFields } from '../mergeFields.ts';
import { SECTIONS } from '../objects.ts';
import { timeZoneOf } from '../timeZone.ts';
import { pinPicture, replaceCover } from './gallery.ts';
import { saveShortcuts } from './shortcuts.ts';

// An argument that is left out changes nothing; null clears.

/** The arguments that are plain texts, and their columns. */
const TEXT_COLUMNS = {
  apartmentNumber: 'apartment_number',
  addressLine1: 'address_line1',
  addressLine2: 'address_line2',
  zipCode: 'zip_code',
  city: 'city',
  country: 'country',
  countryISO: 'country_iso',
  municipality: 'municipality',
  propertyName: 'property_name',
  ownershipType: 'ownership_type',
  buildingSociety: 'building_society',
} as const;
/** What makes one address, and the name of a home that is called by its street. Parts of two would lead nowhere. */
const ADDRESS = ['title', 'addressLine1', 'addressLine2', 'zipCode', 'city', 'country', 'countryISO'];
/**
 * Kept together in the column `questionnaire`. `storedFacts` spreads them out again, so that they
 * compare under the names of their arguments.
 */
const QUESTIONS = ['ownershipTiming', 'peopleInHome', 'otherProperties'];
const PLAIN_TITLE = { en: 'Home', sv: 'Hem' };
const LONGEST_MAIL_NAME = 20;

type Text = keyof typeof TEXT_COLUMNS | 'id' | 'title' | 'lat' | 'lon' | 'image';
type Facts = { [name in Text]?: string | null } & Record<string, unknown>;

/**
 * A text that was left out stays undefined and so remains distinct from null, which clears.
 */
const textColumns = (facts: Facts) =>
  Object.fromEntries(
    Object.entries(TEXT_COLUMNS).map(([name, column]) => [column, limited(facts[name as Text])]),
  );

function degrees(text: string | null | undefined, most: number) {
  // Without this an empty text would become 0, a real place on the map.
  if (!text) return null;
  // Negated so that NaN is refused too: "abc" gives NaN, and NaN <= 90 is false. With a limit of
  // 90, "90" passes and "90.1" does not.
  if (!(Math.abs(Number(text)) <= most)) throw refuse(400, 'badRequest');
  return Number(text);
}

/** "storgatan-3f9a0c41d2@…". Whoever knows it can put things into the inbox, so it cannot be guessed. */
function mailAddress({ settings }: Context, title: string) {
  // NFD splits an accented letter into base letter and mark, and the replacement drops the mark:
  // "Åvägen 3" becomes "avagen3".
  const name = title
    .normalize('NFD')
    .toLowerCase()
    .replace(/[^a-z0-9]/g, '');
  // At most 20 + 1 + 10 characters, as five random bytes make ten hex digits. A title without
  // Latin letters or digits leaves nothing, hence "home".
  const local = `${name.slice(0, LONGEST_MAIL_NAME) || 'home'}-${randomBytes(5).toString('hex')}`;
  return `${local}@${settings.mailInDomain.toLowerCase()}`;
}

/** One valuation tells what has changed of the last, and stays the only one. A longer list replaces all. */
function newValuations(before: object[] | undefined, sent: unknown) {
  const valuations = sent ?? [];
  if (!Array.isArray(valuations)) throw refuse(400, 'badRequest');
  // Stored [{ a: 1 }, { a: 2, b: 3 }] and sent [{ a: 4 }] give [{ a: 4, b: 3 }]. Null and an empty
  // list both store [].
  return valuations.length === 1 ? [mergeFields(before?.at(-1), valuations[0])] : limited(valuations);
}

/** Each section merges field by field. */
function mergedSections(home: HomeRow, facts: Facts) {
  const sections = { ...json(home, 'sections') };
  for (const name of SECTIONS) {
    // Left out keeps the section and null empties it. Otherwise { a: 1, b: 2 } with { a: null, c:
    // 3 } becomes { b: 2, c: 3 }.
    if (facts[name] !== undefined)
      sections[name] = facts[name] === null ? {} : mergeFields(sections[name], facts[name]);
  }
  if (facts.valuation !== undefined) sections.valuation = newValuations(sections.valuation, facts.valuation);
  // Comes after the merge, so that a differing choice sent in the same request wins over the
  // copied answer.
  return { ...sections, basicInfo: withFirstAnswers(sections.basicInfo, home, facts) };
}

/** What was answered about a new home also stands in its settings, until somebody chooses otherwise there. */
function withFirstAnswers(basicInfo: Record<string, unknown> | undefined, home: HomeRow, facts: Facts) {
  // A type may be one value or a list, and the first counts: "x" and ["x", "y"] both give "x".
  const [typeBefore, type] = [json(home, 'type'), facts.type].map((types) => [types].flat()[0]);
  // An answer is copied while the setting is empty or still equals the earlier answer. If that was
  // "x" and "y" comes now, a setting of "x" becomes "y", but "z" stays.
  const given = [
    { field: 'homeType', before: typeBefore, answer: type },
    { field: 'ownership', before: home.ownership_type, answer: facts.ownershipType },
  ].filter(
    ({ field, before, answer }) =>
      typeof answer === 'string' && [undefined, before].includes(basicInfo?.[field]),
  );
  return { ...basicInfo, ...Object.fromEntries(given.map(({ field, answer }) => [field, answer])) };
}

/** By the names of their arguments. */
const storedFacts = (home: HomeRow) => ({
  ...Object.fromEntries(Object.entries(TEXT_COLUMNS).map(([name, column]) => [name, home[column]])),
  title: home.title,
  image: home.image_id,
  type: json(home, 'type'),
  ...json(home, 'sections'),
  ...json(home, 'questionnaire'),
});

function saveFacts(context: Context, home: HomeRow, facts: Facts) {
  const answers = Object.fromEntries(Object.entries(facts).filter(([name]) => QUESTIONS.includes(name)));
  // Null is set apart for `type`, as `JSON.stringify` would store it as the text "null". For a
  // left-out type it returns undefined, which changes nothing.
  context.db.update('homes', home.id, {
    ...textColumns(facts),
    title: cleanTitle(facts.title) ?? undefined,
    type: facts.type === null ? null : JSON.stringify(limited(facts.type)),
    sections: mergedSections(home, facts),
    questionnaire: mergeFields(json(home, 'questionnaire'), answers),
    updated_at: context.now().toISOString(),
  });
  // `home` was read before the update and still holds the former cover, which `replaceCover` needs
  // to pin it behind the new one.
  if (facts.image !== undefined) replaceCover(context, home, facts.image);
  homeChanged(context, home.id);
}

export const facts: Operations = {
  'Query.homeOptions': {
    access: { home: 'id' },
    resolve: () => ({ attributes: homeAttributes, utilityCompanies: [] }),
  },

  'Mutation.createHome': {
    access: 'session',
    resolve(given: Facts, context) {
      const first = createdBefore(context, 'homes');
      if (first) return first;

      const { db, userId } = context;
      const owner = db.row('users', userId);
      // The mail address is made from this title too, so a home without a title is reached under
      // its street.
      const title =
        cleanTitle(given.title) ?? cleanTitle(given.addressLine1) ?? PLAIN_TITLE[context.language];
      const home = db.add('homes', context.now(), {
        ...textColumns(given),
        owner_id: userId,
        title,
        email: mailAddress(context, title),
        language: owner.language,
        lat: degrees(given.lat, 90),
        lon: degrees(given.lon, 180),
        sections: { settings: mergeFields({}, given.settings ?? {}) },
        creation_key: context.idempotencyKey,
      });
      // Also finds or creates the two folders that become the owner's first shortcuts, so the row
      // of the home must exist by now.
      addMember(context, home.id, owner);
      homeChanged(context, home.id);
      return home;
    },
  },

  'Mutation.updateHome': {
    // `setShortcuts` stores only folders of the home; the others may be gone or moved by now.
    access: { home: 'id', file: 'image', checked: ['tags', 'knownTags'] },
    resolve({ id, tags, knownTags, ...facts }: Facts & { knownTags?: string[] | null }, context) {
      const home = context.db.row('homes', id);
      // The round trip through JSON lets the reviver from `readDays` reach values at every depth.
      // `known` passes through it as well, so that both sides compare in the same form.
      const { known, ...given }: Facts = JSON.parse(
        JSON.stringify(facts),
        readDays(timeZoneOf(context.db, home.id)),
      );
      if (isDoneAgain(context, home.id, true)) return home;
      const changes = stillDue(storedFacts(home), given, known, ADDRESS);
      // Shortcuts belong to the caller alone and are saved even when no fact is left to change.
      if (tags !== undefined) saveShortcuts(context, home.id, tags, knownTags);
      // Otherwise a request that changes nothing would still move `updated_at` and notify every
      // member.
      if (Object.keys(changes).length > 0) saveFacts(context, home, changes);
      // Another cover was chosen since.
      if (given.image && changes.image === undefined) pinPicture(context, home.id, given.image);
      // Read anew, because `home` still has the values from before.
      return context.db.row('homes', id);
    },
  },
};
