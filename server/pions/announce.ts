/** Tells the members of a home what has happened to a pion: open apps by socket, closed ones by push. */
import { finishTodos } from '../cards/tiles.ts';
import type { Services } from '../context.ts';
import type { PionRow } from '../db/rows.ts';
import type { Push } from '../notify.ts';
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

/** `by` is the person who did it; none: the service. `did` follows their name. */
function pushToOthers(
  { db, notify }: Services,
  pion: PionRow,
  by: string | null,
  did: { en: string; sv: string },
  push: Pick<Push, 'payload' | 'setting'>,
) {
  const home = db.value('SELECT title FROM homes WHERE id = ?', pion.home_id) ?? '';
  const place = db.value('SELECT title FROM cards WHERE id = ?', pion.card_id) || home;
  const who = by ? db.value('SELECT first_name FROM users WHERE id = ?', by) : 'Vorla';
  notify.push(notify.members(pion.home_id, by), {
    ...push,
    title: { en: home, sv: home },
    body: { en: `${who || 'Somebody'} ${did.en} ${place}.`, sv: `${who || 'Någon'} ${did.sv} ${place}.` },
    tag: pion.id,
  });
}

export function announceAdded(services: Services, pion: PionRow, by: string | null) {
  tell(services, pion, { createdPionId: pion.id });
  if (!hasContent(services, pion)) return;
  const item = { id: pion.id, type: pion.type, card: pion.card_id };
  const did = { en: 'has added something to', sv: 'har lagt till något i' };
  pushToOthers(services, pion, by, did, {
    payload: { type: NEW_CONTENT, homeId: pion.home_id, item },
    setting: by ? 'receivePushInfoAddedByUser' : 'receivePushInfoProvidedByVorla',
  });
}

export function announceChanged(services: Services, pion: PionRow, by: string) {
  tell(services, pion, { updatedPionId: pion.id });
  if (!pion.card_id) return; // there is no folder for the message to open
  const did = { en: 'has changed something in', sv: 'har ändrat något i' };
  pushToOthers(services, pion, by, did, {
    payload: { type: OPEN_CARD, cardId: pion.card_id, pion: { id: pion.id, type: pion.type } },
    setting: 'receivePushInfoUpdatedByUser',
  });
}
