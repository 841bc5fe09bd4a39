import { setCustomLocale } from '@/core/i18n/translate';

/** The address says what is shown: `?page=buttons&language=sv`. */
const query = new URLSearchParams(location.search);

export const pageName = query.get('page');
export const language = query.get('language') === 'sv' ? 'sv' : 'en';
setCustomLocale(language);

/** Loads the gallery anew, so that every page begins from the same state. */
export function go(changes: { page?: string; language?: string }) {
  location.search = String(new URLSearchParams({ page: pageName ?? '', language, ...changes }));
}
