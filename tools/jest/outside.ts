import type { NavigationAction } from '@react-navigation/native';
import { NEVER } from 'rxjs';
import { NavigationService, type Navigator } from '@/core/navigation/NavigationService';
import { type Document, operationName } from '@/core/request/document';
import * as requests from '@/core/request/query';
import { REHYDRATE } from '@/core/store/rehydrate';
import { AUTHENTICATE } from '@/data/general/actions';
import { home, homes } from '@/data/homes/actions';
import { startEpics } from './epics';

type Target = { name?: string; params?: { screen?: string; params?: object } };

export const NOTE = { id: 'note', type: 'note', card: 'boiler' };
export const INBOX_NOTE = { id: 'inbox', type: 'note', source: 'email' };

/** What the server has, by id. All else is a 404. */
const ANSWERS: Record<string, object> = {
  'Home boat': { home: { id: 'boat', title: 'The boat' } },
  'Card sauna': { card: { id: 'sauna', title: 'Sauna', home: 'cabin', pions: [] } },
  'Card deck': { card: { id: 'deck', title: 'Deck', home: 'boat', pions: [] } },
  'FetchPion note': { pion: NOTE },
  'FetchPion inbox': { pion: INBOX_NOTE },
};

/** Lets every timer and every answer come. Needs fake timers. */
export const settle = () => jest.advanceTimersByTimeAsync(1);

/**
 * The app as links and push messages meet it: the real reducers, Bo signed in with "flat" in view and "cabin" beside
 * it, and a navigator that only notes where it was sent. Bo has joined "boat" on another device.
 */
export function startApp({ restored = true, firstScreen = 'Main', screen = 'HomeStart' } = {}) {
  const app = startEpics(() => NEVER, {}, [
    ...(restored ? [{ type: REHYDRATE, payload: {} }] : []),
    { type: AUTHENTICATE.REQUEST, payload: { userId: 'bo', token: 'secret' } },
    homes.success({ homes: [{ id: 'flat' }, { id: 'cabin' }] }),
    home.set({ id: 'flat' }),
  ]);

  const query = jest.spyOn(requests, 'query').mockImplementation(async (document, variables) => {
    const data = ANSWERS[`${operationName(document as Document<unknown>)} ${variables?.id}`];
    if (!data) throw new requests.RequestError('It is gone', null, 404);
    return { data };
  });

  const visits: [how: string, name?: string, params?: object][] = [];
  function note({ type, payload }: NavigationAction) {
    const target = payload as Target & { routes?: Target[] };
    const { name, params } = target.routes?.at(-1) ?? target;
    visits.push(name === 'Main' ? [type, params?.screen, params?.params] : [type, name, params]);
  }
  NavigationService.setTopLevelNavigator({
    dispatch: note,
    isReady: () => true,
    getRootState: () => ({ routes: [{ name: firstScreen }] }),
    getCurrentRoute: () => ({ name: screen }),
  } as unknown as Navigator);

  return { ...app, query, visits };
}
