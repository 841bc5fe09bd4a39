// Requests that are large, or whose answers are: the largest that the server takes, and ones that it must turn down.
import { ensureCard } from '../cards/cards.ts';
import { addPion } from '../pions/pions.ts';
import { checklist, gibberish } from '../test/notes.ts';
import { asking, type Caller, mayBeRefused, post } from './client.ts';
import { makeUpHome } from './home.ts';
import type { Load, Sender } from './waiting.ts';

const LARGEST_NOTE = 2_000_000;

/** Sends a document of one's own making, as often as is asked, one after the other. */
function trying(caller: Caller, query: string, variables: object = {}, times = 1) {
  const body = Buffer.from(JSON.stringify({ query, variables }));
  return async () => {
    for (let sent = 0; sent < times; sent++) await mayBeRefused(post(caller, 'application/json', body));
  };
}

function folderOfNotes({ services, homeId, userId }: Sender, payloads: object[]) {
  return services.db.transaction(() => {
    const cardId = ensureCard(services, { homeId, title: 'Notes', userId }).id;
    const pionIds = payloads.map(
      (payload) => addPion(services, { homeId, cardId, type: 'note', payload }).id,
    );
    return { cardId, pionIds };
  });
}

const floodOfVariables = (caller: Caller) =>
  trying(
    caller,
    'mutation($cards: [CardToCreate]) { createCards(cards: $cards) { id } }',
    { cards: Array(1_300_000).fill({}) },
    5,
  );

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
  {
    what: 'a request saves a note of 2,000 rows, and one a note of 2 MB of words',
    async prepare(sender) {
      const saves = [checklist(2000), { content: gibberish(LARGEST_NOTE) }].map((payload) =>
        asking(sender, 'CreatePion', { home: sender.homeId, type: 'note', payload }),
      );
      return async () => {
        for (const save of saves) await save();
      };
    },
  },
  {
    what: 'a request moves 200 items to another home, and one copies them',
    async prepare(sender) {
      const { services, userId, fullFolder } = sender;
      const { pionIds } = folderOfNotes(
        sender,
        Array.from({ length: 200 }, () => ({ content: gibberish(500) })),
      );
      const other = services.db.transaction(() => makeUpHome(services, 100));
      const joined_at = services.now().toISOString();
      services.db.insert('home_members', { home_id: other.homeId, user_id: userId, joined_at });
      const move = asking(sender, 'MovePion', { cardId: other.fullFolder, pionIds });
      const copy = asking(sender, 'copyPionsToCard', { cardId: fullFolder, pionIds });
      return () => move().then(copy);
    },
  },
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
      return asking({ url, token }, 'AllHomeCards', { homeId });
    },
  },
];
