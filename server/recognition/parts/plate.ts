/** What the text of a type plate says about the product. A guess: people see it and can correct it. */
import { productBrands } from '../../content/catalogue.ts';

const CODE = String.raw`(\d+(?: \d{2,3}(?![\w./-]))+|[A-Z0-9][A-Z0-9./-]*[A-Z0-9])`;
const NUMBER_SIGN = String.raw`(?:[ .-]*(?:n[or]\b|number|nummer|code))?`;

/** The first code with a digit in it behind one of these words. */
function labelled(text: string, labels: string): string | null {
  const pattern = new RegExp(String.raw`\b(?:${labels})${NUMBER_SIGN}(?![a-z])[\s.:#]*(?=${CODE})`, 'gi');
  return [...text.matchAll(pattern)].map((match) => match[1] ?? '').find((code) => /\d/.test(code)) ?? null;
}

/** "230V", "50/60Hz", "IPX4": on every plate, and no model. */
const RATING = /^([\d.,/-]+(V(AC|DC)?|HZ|K?W|M?A|K?G|L|MM|BAR|MPA|RPM)|IPX?\d+|R\d{3}A?)$/;
const MOST_BRAND_WORDS = 3;

/** The first known brand; of two that begin alike, the longer. */
export function brandIn(text: string): string | null {
  const key = (name: string) => name.replace(/[^\p{L}\p{N}]/gu, '').toLowerCase();
  const words = text.split(/\s+/).filter((word) => key(word));
  for (const [index, word] of words.entries()) {
    const known = productBrands(word.replace(/^\W+|[.,:®™]+$/g, ''));
    for (let length = MOST_BRAND_WORDS; length > 0; length--) {
      const name = key(words.slice(index, index + length).join(''));
      const brand = known.find(({ title }) => key(title) === name);
      if (brand) return brand.title;
    }
  }
  return null;
}

const serialIn = (text: string) => labelled(text, 'serial|serie|serien|ser|s/n|sn');
const variantIn = (text: string) => labelled(text, 'pnc|variant|prod|product|art|p/n|12nc');

/** The likeliest first: what is called the model, then other codes of capitals and digits. */
export function modelsIn(text: string): { model: string; confidence: number }[] {
  const named = [labelled(text, 'modell?|mod|e-nr|m/n'), labelled(text, 'type?')].filter(
    (one) => one !== null,
  );
  const taken = [...named, serialIn(text), variantIn(text)];
  const unnamed = text
    .split(/[\s:,]+/)
    .filter((word) => /^(?=.*[A-Z])(?=.*\d)[A-Z0-9./-]{5,}$/.test(word))
    .filter((word) => !RATING.test(word) && !taken.includes(word));
  return [
    ...named.map((model, place) => ({ model, confidence: place === 0 ? 0.9 : 0.7 })),
    ...[...new Set(unnamed)].map((model) => ({ model, confidence: 0.4 })),
  ];
}

const DATE =
  /\b(?:19|20)\d\d[-./](?:0[1-9]|1[0-2])(?:[-./][0-3]\d)?\b|\b(?:0[1-9]|1[0-2])[./](?:19|20)\d\d\b/;

/** Null when the plate tells nothing at all. */
export function plateContent(text: string) {
  const content = {
    brand: brandIn(text),
    model: modelsIn(text)[0]?.model ?? null,
    variantNumber: variantIn(text),
    serialNumber: serialIn(text),
    factoryDate: DATE.exec(text)?.[0] ?? null,
  };
  return Object.values(content).some(Boolean) ? content : null;
}
