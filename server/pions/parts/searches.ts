/**
 * Searches that people start from a folder. The server asks no outside catalogue: a manual is found when a document
 * in the same home names the model. A search shows as a pending pion until it has its result or, after a day, gives up.
 */
import { letter } from '../../accounts/letter.ts';
import type { Services } from '../../context.ts';
import { tryDailyUse } from '../../dailyLimits.ts';
import type { PionRow } from '../../db/rows.ts';
import { refuse, required } from '../../errors.ts';
import { commitFiles } from '../../files/storeFile.ts';
import type { Language } from '../../messages.ts';
import type { Operations } from '../../operations.ts';
import { json } from '../../related.ts';
import { announceAdded, refreshPion } from '../announce.ts';
import { addPion, type Place, removePions } from '../pions.ts';
import { addPionCopy, preparePionCopy } from './copying.ts';
import { inCard } from './places.ts';

/**
 * How long a search without a result waits before its second and last look.
 */
const DAY = 24 * 3600_000;
/** Shorter names of models occur in any title by chance. */
const SHORTEST_MODEL = 4;

/** What each kind of search is given. */
const ASKED = { manual: ['brand', 'model'], propertyInfo: ['address', 'city'] };

/**
 * The keys `manual` and `propertyInfo` have to match those of ASKED, because the task picks its
 * text by name when nothing was found.
 */
const TEXTS = {
  en: {
    found: 'The manual was found',
    nothing: 'Nothing was found',
    inFolder: (what: string) => `The manual of ${what} now lies in its folder.`,
    manual: (what: string) =>
      `We found no manual of ${what}. If you have one, you can add it to this folder.`,
    propertyInfo: (what: string) =>
      `We found no facts about ${what}. You can add them in the settings of the home.`,
  },
  sv: {
    found: 'Bruksanvisningen har hittats',
    nothing: 'Inget hittades',
    inFolder: (what: string) => `Bruksanvisningen till ${what} ligger nu i sin mapp.`,
    manual: (what: string) =>
      `Vi hittade ingen bruksanvisning till ${what}. Har du en kan du lägga den i den här mappen.`,
    propertyInfo: (what: string) =>
      `Vi hittade inga uppgifter om ${what}. Du kan lägga till dem i hemmets inställningar.`,
  },
} satisfies Record<Language, object>;

/**
 * The payload comes from the app as it is, so its values stay `unknown` until a check for strings.
 */
interface Arguments {
  card?: string | null;
  payload?: Record<string, unknown> | null;
}

/**
 * Finds the oldest PDF of the home whose title, document name or file name contains the model, in
 * any case: "w6564" matches "asko-W6564.pdf". A model that is no text, or is shorter than
 * SHORTEST_MODEL after trimming, finds nothing. Documents of the asking folder itself are passed
 * over; `IS NOT` still lets through those in no folder, where `<>` would drop them.
 */
function findManual({ db }: Services, { home_id, card_id }: Place, model: unknown) {
  const wanted = typeof model === 'string' ? model.trim().toLowerCase() : '';
  if (wanted.length < SHORTEST_MODEL) return undefined;
  return db.get<PionRow>(
    `SELECT pions.* FROM pions JOIN files ON pion_id = pions.id
     WHERE pions.home_id = ? AND type = 'pdf' AND card_id IS NOT ?
       AND instr(lower(concat_ws(' ', pions.payload ->> 'title', pions.payload ->> 'documentName', name)), ?)
     ORDER BY pions.row`,
    home_id,
    card_id,
    wanted,
  );
}

/** Looks at once, and once more when the day is over. */
export async function searchForCard({ pionId, last }: { pionId: string; last: boolean }, services: Services) {
  const { db, jobs, mail } = services;
  // Read anew at each call, because the search can be stopped while the files are being copied.
  const running = () => db.find('pions', pionId);
  const started = running();
  const manual = started && findManual(services, started, json(started).model);
  const copy = manual && (await preparePionCopy(services, manual));
  // Without a manual this commits an empty list, so a hit, a miss and a second try take the same
  // path.
  commitFiles(services, copy?.files ?? [], () => {
    const pending = running();
    if (!pending) return;
    // The first miss leaves the pending pion in place and books the last look. That one gets past
    // this line and writes the note.
    if (!copy && !last)
      return jobs.add('searchForCard', { pionId, last: true }, { after: DAY, subject: pionId });

    const asker = db.find('users', pending.owner_id);
    // Anyone without Swedish as their language, or an asker who is gone, gets English.
    const texts = TEXTS[asker?.language === 'sv' ? 'sv' : 'en'];
    const task: keyof typeof ASKED = json(pending).task;
    // Missing values fall out instead of leaving gaps: brand "Asko" and model "X1000" give "Asko
    // X1000", the brand alone gives "Asko".
    const what = ASKED[task].flatMap((key) => json(pending)[key] ?? []).join(' ');
    const note = copy
      ? { title: texts.found, content: texts.inFolder(what) }
      : { title: texts.nothing, content: texts[task](what) };
    // The place is that of the pending pion as just read, so the result follows it if it was moved
    // during the wait.
    const { home_id, card_id } = pending;
    const as = { home_id, card_id, auto_created: true };
    removePions(services, [pionId]);
    // Other callers pass the person who adds. Here it is null, so the one who asked also finds the
    // result unread.
    announceAdded(
      services,
      copy ? addPionCopy(services, copy, as) : addPion(services, { ...as, type: 'note', payload: note }),
      null,
    );
    // Only a found manual is mailed, and a setting that was never made counts as yes. The daily
    // use is taken last, so a person who wants no mail uses none up.
    const wantsMail = copy && asker && json(asker, 'settings').sendEmailInfoAddedByVorla !== false;
    if (wantsMail && tryDailyUse(services, 'mailsToMembers', asker.id))
      mail.send(letter(asker.email, { subject: note.title, paragraphs: [note.content] }));
  });
}

export const searches: Operations = {
  'Mutation.createCardTask': {
    access: { card: 'card' },
    resolve({ card, type, payload }: Arguments & { type?: keyof typeof ASKED | null }, context) {
      const place = inCard(context.db, card);
      const task = required(type, 'type');
      // Keeps only the keys that this task asks for, in the order of ASKED, and only if they are
      // text.
      const asked = ASKED[task]
        .map((key) => [key, payload?.[key]])
        .filter(([, value]) => typeof value === 'string');
      // The lookup below compares the payload as JSON text, so the order of keys must be fixed. A
      // payload of model "X1000", brand "Asko" and some other key always becomes
      // {"task":"manual","brand":"Asko","model":"X1000"}, and asking twice finds the first search.
      const search = { task, ...Object.fromEntries(asked) };
      // The answer may have been lost.
      const running = context.db.get<PionRow>(
        `SELECT * FROM pions WHERE card_id = ? AND type = 'pending' AND payload = ?`,
        place.card_id,
        JSON.stringify(search),
      );
      if (running) return running;
      const pending = addPion(context, {
        ...place,
        type: 'pending',
        payload: search,
        owner_id: context.userId,
      });
      // The subject is the id by which `deleteCardTask` cancels the job, and the later look is
      // booked under the same one.
      context.jobs.add('searchForCard', { pionId: pending.id, last: false }, { subject: pending.id });
      refreshPion(context, pending);
      return pending;
    },
  },

  'Mutation.deleteCardTask': {
    access: { pion: 'pendingPionId?' },
    resolve({ pendingPionId }: { pendingPionId?: string | null }, context) {
      if (!pendingPionId) return null; // it has ended by itself
      const pending = context.db.row('pions', pendingPionId);
      // Without this check the id of a note or document would be deleted here as if it were a
      // search.
      if (pending.type !== 'pending') throw refuse(404, 'gone');
      // A look that is already copying files finds no pending pion when it commits, and then adds
      // nothing.
      context.jobs.cancel('searchForCard', pending.id);
      removePions(context, [pending.id]);
      refreshPion(context, pending);
      return pending;
    },
  },

  /** The same search without the waiting. What it finds is a suggestion until somebody changes it. */
  'Mutation.findAndCreatePDFPion': {
    access: { card: 'card' },
    async perform({ card, payload }: Arguments, context) {
      // The brand plays no part: only the model is looked for.
      const manual = findManual(context, inCard(context.db, card), payload?.model);
      if (!manual) return null;
      const copy = await preparePionCopy(context, manual);
      return commitFiles(context, copy.files, () => {
        // The folder is read again, since copying took time and it may have changed meanwhile. An
        // `updatePion` later sets `confirmed` to true.
        const added = addPionCopy(context, copy, {
          ...inCard(context.db, card),
          auto_created: true,
          confirmed: false,
        });
        refreshPion(context, added);
        return added;
      });
    },
  },
};
