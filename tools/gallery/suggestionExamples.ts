/*
 * Supplies sample suggestions as immutable lists, for folders and for items. The folder ones leave
 * out different fields, so a missing colour or picture can be seen too.
 */
import { toImmutable } from '@/core/immutable';
import type { Suggestion } from '@/data/suggestions/actions';
import { Color } from '@/ui/tokens';

/**
 * Base64 spares the markup from URL escaping, which its # and quotes would otherwise need. btoa
 * takes only Latin-1 characters.
 */
const HOUSE = `data:image/svg+xml;base64,${btoa(
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 100 100"><path d="M50 25l27 24h-7v26H30V49h-7z" fill="#fff"/></svg>',
)}`;

export const folderSuggestions = toImmutable<Suggestion[]>([
  { title: 'Kitchen', backgroundColor: Color.EVENT_SERVICE, placeholderImageSvg: HOUSE },
  { title: 'Air source heat pump in the garage', placeholderImageSvg: HOUSE },
  { title: 'Attic' },
  { title: 'Garden', backgroundColor: Color.EVENT_CONSTRUCTION_RENOVATION, placeholderImageSvg: HOUSE },
]);

export const pionSuggestions = toImmutable<Suggestion[]>([
  { title: 'passport', payload: { _key: 'passport', text: 'Passport' } },
]);
