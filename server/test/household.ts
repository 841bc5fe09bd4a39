import { newId, newSecret } from '../db/ids.ts';
import { addPion, type NewPion } from '../pions/pions.ts';
import type { TestServer } from './server.ts';

/** Two people who share a home, and short ways to put things into it as rows. */
export function household(server: TestServer) {
  const anna = server.person('Anna');
  const bo = server.person('Bo');
  const home = server.home(anna, bo);

  return {
    anna,
    bo,
    home,
    /** Answers its id. */
    pion: (cardId: string | null, type: string, payload: object = {}, more: Partial<NewPion> = {}) =>
      addPion(server.services, { home_id: home, card_id: cardId, type, payload, owner_id: anna.id, ...more })
        .id,

    /** A picture without bytes, unless the columns say otherwise. Answers its id. */
    file(columns: Record<string, string | number | object | null>) {
      const id = newId();
      const time = server.clock.now().toISOString();
      server.services.db.insert('files', {
        id,
        key: newSecret(),
        kind: 'image',
        original: 'original.jpg',
        mime: 'image/jpeg',
        size: 1,
        width: 400,
        height: 300,
        owner_id: anna.id,
        created_at: time,
        updated_at: time,
        ...columns,
      });
      return id;
    },
  };
}

export const titles = (things: { title: string | null }[]) => things.map(({ title }) => title);
