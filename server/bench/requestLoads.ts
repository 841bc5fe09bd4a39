// Requests that are large, or whose answers are: the largest that the server takes, and ones that it must turn down.
import { randomBytes } from 'node:crypto';
import { ensureCard } from '../cards/cards.ts';
import { MOST_AT_ONCE } from '../pions/atOnce.ts';
import { addPion } from '../pions/pions.ts';
import { document } from '../test/documents.ts';
import { checklist } from '../test/notes.ts';
import { asking, type Caller, mayBeRefused, post } from './client.ts';
import { makeUpHome } from './home.ts';
import type { Load, Sender } from './waiting.ts';

const LARGEST_NOTE = 2_000_000;

/** Words of which no two are alike: the most work for the search index. */
const gibberish = (letters: number) =>
  randomBytes(letters).toString('base64').slice(0, letters).replace(/[+/]/g, ' ');

/** Sends a document of one's own making, as often as is asked, one after the other. */
function trying(caller: Caller, query: string, variables: object = {}, times = 1) {
  const body = Buffer.from(JSON.stringify({ query, variables }));
  return async () => {
    for (let sent = 0; sent < times; sent++) await mayBeRefused(post(caller, 'application/json', body));
  };
}

const notes = (count: number, letters: number) =>
  Array.from({ length: count }, () => ({ content: gibberish(letters) }));

function folderOfNotes({ services, homeId, userId }: Sender, payloads: object[]) {
  return services.db.transaction(() => {
    const cardId = ensureCard(services, { homeId, title: 'Notes', userId }).id;
    const pions = payloads.map((payload) =>
      addPion(services, { home_id: homeId, card_id: cardId, type: 'note', payload }),
    );
    return { cardId, pionIds: pions.map(({ id }) => id) };
  });
}

function secondHome({ services, userId }: Sender) {
  const other = services.db.transaction(() => makeUpHome(services, 100));
  const joined_at = services.now().toISOString();
  services.db.insert('home_members', { home_id: other.homeId, user_id: userId, joined_at });
  return other;
}

function untilIndexed(sender: Sender, name: string, variables: object) {
  const ask = asking(sender, name, variables);
  return () => ask().then(() => sender.services.jobs.settled());
}

const floodOfVariables = (caller: Caller) =>
  trying(
    caller,
    'mutation($cards: [CardToCreate]) { createCards(cards: $cards) { id } }',
    { cards: Array(1_300_000).fill({}) },
    5,
  );

const saving = (what: string, payload: () => object): Load => ({
  what: `a request saves ${what}`,
  prepare: async (sender) =>
    asking(sender, 'CreatePion', { home: sender.homeId, type: 'note', payload: payload() }),
});

const sendingOff = (verb: string, name: string): Load => ({
  what: `a request ${verb} ${MOST_AT_ONCE} notes to another home`,
  async prepare(sender) {
    const { pionIds } = folderOfNotes(sender, notes(MOST_AT_ONCE, 500));
    return untilIndexed(sender, name, { cardId: secondHome(sender).fullFolder, pionIds });
  },
});

const movingFolder = (count: number, letters: number): Load => ({
  what: `a request moves a folder of ${count} notes of ${letters} letters to another home`,
  async prepare(sender) {
    const { cardId } = folderOfNotes(sender, notes(count, letters));
    return untilIndexed(sender, 'moveCardsToHome', { home: secondHome(sender).homeId, ids: [cardId] });
  },
});

export const REQUEST_LOADS: Load[] = [
  {
    what: 'a request brings 3.9 MB of variables without an account',
    prepare: async ({ url }) => floodOfVariables({ url, token: '' }),
  },
  {
    what: 'a request brings 3.9 MB of variables with an account',
    prepare: async (sender) => floodOfVariables(sender),
  },
  {
    what: 'a request names one field a thousand times',
    prepare: async ({ url }) =>
      trying({ url, token: '' }, `mutation { loginUser { ${'image { id } '.repeat(1200)} } }`),
  },
  saving('a note of 2,000 rows', () => checklist(2000)),
  saving('a note of 2 MB of words', () => ({ content: gibberish(LARGEST_NOTE) })),
  {
    what: 'a request joins a text of 24,000 lines with one in which they are one line',
    async prepare(sender) {
      const letters = Array.from({ length: 24_000 }, (_, place) => String.fromCodePoint(0x4e00 + place));
      const [lines, line] = [letters.join('\n'), letters.join(' ')];
      const { pionIds } = folderOfNotes(sender, [{ description: line }]);
      const payload = { description: `${line} x` };
      return asking(sender, 'UpdatePion', { id: pionIds[0], payload, replaces: { description: lines } });
    },
  },
  sendingOff('moves', 'MovePion'),
  sendingOff('copies', 'CopyPions'),
  movingFolder(2000, 500),
  movingFolder(30, 100_000),
  {
    what: 'a request reads a note of 2 MB under 300 aliases, and one in circles',
    async prepare(sender) {
      const { pionIds } = folderOfNotes(sender, Array(4).fill({ content: gibberish(LARGEST_NOTE) }));
      const aliases = Array.from({ length: 300 }, (_, place) => `a${place}: payload`).join(' ');
      const circles = `${'cardInfo { pions { '.repeat(5)} payload ${'} } '.repeat(5)}`;
      const reads = [aliases, circles].map((fields) =>
        trying(sender, `{ pion(id: "${pionIds[0]}") { ${fields} } }`),
      );
      return () => Promise.all(reads.map((read) => read()));
    },
  },
  {
    what: 'a request reads all 10,000 folders of a home',
    async prepare({ url, services }) {
      const { token, homeId } = services.db.transaction(() => makeUpHome(services, 10_000));
      const body = JSON.stringify({ query: document('AllHomeCards'), variables: { homeId } });
      const headers = { authorization: `Bearer ${token}`, 'content-type': 'application/json' };
      return async () => {
        const answer = await fetch(`${url}/graphql`, { method: 'POST', headers, body });
        if (!answer.ok) throw new Error(`The home was answered with ${answer.status}.`);
        // Thrown away as it comes: gathering 90 MB in this process would be timed as the server's doing.
        await answer.body?.pipeTo(new WritableStream());
      };
    },
  },
];
