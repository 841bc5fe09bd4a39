import { readFileSync } from 'node:fs';

interface Street {
  street: string;
  city: string;
  postcode: string;
  region: string;
  at: [number, number];
  /** No street picture exists here. */
  noView?: boolean;
}

const COUNTRIES = {
  SE: { name: 'Sweden', names: 'Sweden Sverige', short: 'Sweden' },
  GB: { name: 'United Kingdom', names: 'United Kingdom Storbritannien England UK', short: 'UK' },
} as const;
type CountryCode = keyof typeof COUNTRIES;

/** An address of the stand-in: any house number exists on the streets it knows. */
export interface Place extends Street {
  country: CountryCode;
  number: string | null;
}

/** A house number and its letter are one word, however they are written: "12 B". */
const wordsOf = (text: string) =>
  text
    .normalize('NFD')
    .replace(/\p{M}/gu, '')
    .toLowerCase()
    .replace(/(\d) ([a-z])\b/g, '$1$2')
    .split(/[^\p{L}\p{N}]+/u)
    .filter(Boolean);

const file = readFileSync(new URL('./addresses.json', import.meta.url), 'utf8');
const streets = Object.entries(JSON.parse(file) as Record<CountryCode, Street[]>).flatMap(([code, rows]) =>
  rows.map((row) => {
    const country = code as CountryCode;
    const name = wordsOf(row.street);
    const postcode = wordsOf(row.postcode);
    const words = [...name, ...wordsOf(`${row.city} ${row.region} ${COUNTRIES[country].names}`)];
    return { row, country, name, postcode, words };
  }),
);

/** Degrees from one house to the next. */
const PLOT = 0.00005;
const HOUSES = 99;

const isNumber = (word: string) => /^\d{1,4}[a-z]?$/.test(word);
const findNumber = (words: string[]) => words.find(isNumber)?.toUpperCase() ?? null;

/** Streets that fit what is typed so far, in any order of words, the number kept. */
export function complete(text: string): Place[] {
  const words = wordsOf(text);
  const number = findNumber(words);
  const letters = words.filter((word) => !isNumber(word));
  if (letters.length === 0) return [];
  return streets
    .filter(({ words: known }) => letters.every((word) => known.some((other) => other.startsWith(word))))
    .slice(0, 5)
    .map(({ row, country }) => ({ ...row, country, number }));
}

/** The place of a whole address, or nothing. */
export function locate(address: string): Place | undefined {
  const words = wordsOf(address);
  const found = streets
    .filter(({ name }) => name.every((word) => words.includes(word)))
    .map((street) => ({ ...street, fit: street.words.filter((word) => words.includes(word)).length }))
    .sort((a, b) => b.fit - a.fit)[0];
  if (!found) return undefined;
  const number = findNumber(words.filter((word) => !found.postcode.includes(word)));
  const north = number ? (Number.parseInt(number, 10) % (HOUSES + 1)) * PLOT : 0;
  const [lat, lng] = found.row.at;
  return { ...found.row, country: found.country, number, at: [Number((lat + north).toFixed(6)), lng] };
}

const FARTHEST = 0.5;

/** The address at a point: the nearest known street within half a degree. */
export function addressAt(lat: number, lng: number): Place | undefined {
  const distance = ({ row: { at } }: (typeof streets)[number]) => Math.hypot(at[0] - lat, (at[1] - lng) / 2);
  const nearest = streets.reduce((best, street) => (distance(street) < distance(best) ? street : best));
  if (!(distance(nearest) < FARTHEST)) return undefined;
  const house = Math.round(Math.abs(lat - nearest.row.at[0]) / PLOT) % (HOUSES + 1);
  return { ...nearest.row, country: nearest.country, number: String(house || 1), at: [lat, lng] };
}

/** The street with its number where each country puts it. */
export const streetLine = ({ street, number, country }: Place) =>
  number ? (country === 'GB' ? `${number} ${street}` : `${street} ${number}`) : street;

export const countryName = (place: Place) => COUNTRIES[place.country].name;

export const wholeAddress = (place: Place) => {
  const town = place.country === 'GB' ? `${place.city} ${place.postcode}` : `${place.postcode} ${place.city}`;
  return `${streetLine(place)}, ${town}, ${COUNTRIES[place.country].short}`;
};
