import { changedFields, rebase } from '@/core/changes';
import { isEnglish } from '@/core/i18n/translate';
import { sentenceCase } from '@/core/text';
import { HOME_SETTINGS_SECTIONS } from '@/data/homeSettings';
import type { HomeAttributeOption } from '@/data/homes/actions';
import type { Home } from '@/data/records';
import type { FactSection } from '../types';

type Fields = Record<string, unknown>;
type Section = FactSection | null | undefined;

/** The home with these fields changed, in one of its sections or, without one, in the home itself. */
export const withFields = (home: Home | undefined, fields: object, section?: Section) =>
  ({ ...home, ...(section ? { [section]: { ...home?.[section], ...fields } } : fields) }) as Home;

/** The last valuation, the only one that is shown, with these fields changed. The server keeps no other either. */
export const withValuation = (home: Home | undefined, fields: object): Home['valuation'] => [
  { ...home?.valuation?.at(-1), ...fields },
];

const lastOf = (value: unknown) => (Array.isArray(value) ? value.at(-1) : value) as Fields | null | undefined;

/** The form once the home has changed, fact by fact: others may have answered another question of the same section. */
export function rebaseHome(form: Home | undefined, before: Home | undefined, now: Home): Home {
  const own = Object.entries(changedFields<Fields>(before, { ...form })).map(([name, shown]) => {
    if (typeof shown !== 'object' || !shown) return [name, shown];
    const [was, is] = [before, now].map((home) => lastOf((home as Fields | undefined)?.[name]));
    const facts = rebase(lastOf(shown), was, is);
    return [name, Array.isArray(shown) ? [facts] : facts];
  });
  return { ...now, ...Object.fromEntries(own) };
}

/** Whether it has no name of its own, but at most that of its street, with or without the number. */
export function isNamedByStreet({ title, addressLine1 }: Partial<Home> = {}) {
  const [name, street = ''] = [title, addressLine1].map((text) => text?.trim());
  return !name || name === street || name === street.replace(/ \d.*/, '');
}

/** What is empty is cleared on the server, but "no" is an answer. */
export const clearedIfEmpty = (value: unknown) => (typeof value === 'boolean' ? value : value || null);

/** Electrical terms keep their capitals, such as "A" for ampere. */
export function getOptionLabel({ name }: HomeAttributeOption, section: Section) {
  const label = isEnglish() ? name.en : name.sv || name.en;
  return section === HOME_SETTINGS_SECTIONS.ELECTRICITY ? label : sentenceCase(label);
}

const isFilled = (value: unknown) =>
  Boolean(typeof value === 'object' && value !== null ? (value as { value?: unknown }).value : value);

/** By section, whether it holds anything. A date with its precision does not count. */
export const getFilledSections = (home: Home | undefined): Partial<Record<string, boolean>> =>
  Object.fromEntries(
    Object.values(HOME_SETTINGS_SECTIONS)
      .map((section) => [section, (home as Fields | undefined)?.[section]] as const)
      .filter(([, entry]) => entry != null)
      .map(([section, entry]) => [section, Object.values(entry as Fields).some(isFilled)]),
  );
