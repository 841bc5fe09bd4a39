/** Tells the members of a home what has happened to a pion: open apps by socket, closed ones by push. */
import { finishTodos } from '../cards/tiles.ts';
import type { Services } from '../context.ts';
import type { PionRow } from '../db/rows.ts';
import { json } from '../related.ts';

const OPEN_CARD = 1;
const NEW_CONTENT = 23;

/** With `createdPionId` or `updatedPionId` the app also shows a note about it. */
function tell(services: Services, pion: PionRow, change: { createdPionId?: string; updatedPionId?: string }) {
  const { notify } = services;
  const { id: pionId, home_id: homeId, card_id: cardId, type } = pion;
  if (cardId && hasContent(services, pion)) finishTodos(services, { id: cardId, home_id: homeId }, type);
  if (type === 'timeline') notify.home(homeId, 'prefetchTimeline', { homeId, cardId, ...change });
  else if (!cardId) notify.home(homeId, 'prefetchPion', { pionId });
  else if (type === 'action') notify.home(homeId, 'prefetchCardActionPions', { cardId });
  else if (type === 'tip') notify.home(homeId, 'prefetchCardTipPions', { cardId });
  else notify.home(homeId, 'prefetchCard', { cardId, ...change });
}

/** Has the place where the pion lies, or lay, fetched again without a word. */
export const refreshPion = (services: Services, pion: PionRow) => tell(services, pion, {});

/** The same for many: once a folder is enough. */
export function refreshPions(services: Services, pions: readonly PionRow[]) {
  const places = new Map(pions.map((pion) => [`${pion.card_id ?? pion.id} ${pion.type}`, pion]));
  for (const pion of places.values()) refreshPion(services, pion);
}

/** The server has finished its own work on a pion. */
export const announceReady = ({ notify }: Services, { id, home_id, card_id }: PionRow) =>
  notify.home(home_id, 'prefetchPion', { pionId: id, ...(card_id && { cardId: card_id }) });

/** The app makes most pions empty and fills them afterwards; only then is there anything to tell. */
export function hasContent({ db }: Services, pion: PionRow): boolean {
  const { title, content, url, brand, model, eventTitle } = json(pion);
  const written = [content, url, brand, model, eventTitle, pion.type === 'note' && title].some(Boolean);
  return written || db.get('SELECT 1 FROM files WHERE pion_id = ?', pion.id) !== undefined;
}

function names({ db }: Services, pion: PionRow, userId: string | null) {
  const home = db.value('SELECT title FROM homes WHERE id = ?', pion.home_id) ?? '';
  return {
    title: { en: home, sv: home },
    place: db.value('SELECT title FROM cards WHERE id = ?', pion.card_id) || home,
    who: userId ? db.value('SELECT first_name FROM users WHERE id = ?', userId) : 'Vorla',
  };
}

/** `by` is the person who added it; none: the service. */
export function announceAdded(services: Services, pion: PionRow, by: string | null) {
  tell(services, pion, { createdPionId: pion.id });
  if (!hasContent(services, pion)) return;
  const { title, place, who } = names(services, pion, by);
  const item = { id: pion.id, type: pion.type, card: pion.card_id };
  services.notify.push(services.notify.members(pion.home_id, by), {
    payload: { type: NEW_CONTENT, homeId: pion.home_id, item },
    title,
    body: {
      en: `${who || 'Somebody'} has added something to ${place}.`,
      sv: `${who || 'Någon'} har lagt till något i ${place}.`,
    },
    setting: by ? 'receivePushInfoAddedByUser' : 'receivePushInfoProvidedByVorla',
    tag: pion.id,
  });
}

export function announceChanged(services: Services, pion: PionRow, by: string) {
  tell(services, pion, { updatedPionId: pion.id });
  if (!pion.card_id) return; // there is no folder for the message to open
  const { title, place, who } = names(services, pion, by);
  services.notify.push(services.notify.members(pion.home_id, by), {
    payload: { type: OPEN_CARD, cardId: pion.card_id, pion: { id: pion.id, type: pion.type } },
    title,
    body: {
      en: `${who || 'Somebody'} has changed something in ${place}.`,
      sv: `${who || 'Någon'} har ändrat något i ${place}.`,
    },
    setting: 'receivePushInfoUpdatedByUser',
    tag: pion.id,
  });
}
