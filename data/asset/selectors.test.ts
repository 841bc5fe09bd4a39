/*
 * Checks the asset selectors on states built by dispatching real actions, so that the reducer is
 * tested along with them. stateAfter gives the state that follows a row of actions, and the small
 * helpers below build assets and lists and reduce the grouped result to titles and ids. The cases
 * cover grouping, changes of listed assets, the search by code, the history and sign-out.
 */
import { requestAction } from '@/core/actions/toolkit';
import { toImmutable } from '@/core/immutable';
import { DEAUTHENTICATE } from '@/core/session/actions';
import type { AppAction } from '@/core/store/types';
import { stateAfter } from '@/tools/jest/state';
import type { Card, ImmutableCard } from '../records';
import { assetExists, cardAssets, getAsset, KAVLO_UPDATE_ASSET_EVENTS, updateAsset } from './actions';
import type { Asset } from './records';
import {
  getAssetBySourceId,
  getAssetEventsList,
  getAssetExists,
  getAssetLatestUpdate,
  getCardAssets,
} from './selectors';

/**
 * The selector reads only the id of the folder, so the cast leaves the other fields out.
 */
const folder = (id: string) => toImmutable({ id } as Card) as ImmutableCard;
const [hall, shed] = ['hall', 'shed'].map((id) => ({ id, title: id }));
const [chairs, lamps] = ['chairs', 'lamps'].map((id) => ({ id, title: id }));

/**
 * The code follows from the id, as in KV-1 for '1', unless a test overrides it.
 */
const asset = (id: string, more: Partial<Asset> = {}): Asset => ({ id, assetId: `KV-${id}`, ...more });
const listed = (card: string, ...assets: Partial<Asset>[]) =>
  cardAssets.success({ cardAssets: assets, card });
/**
 * Each group becomes its title and the ids of its assets, in the order shown.
 */
const groupsAfter = (card: string, ...happened: AppAction[]) =>
  getCardAssets(stateAfter(...happened), folder(card)).map(({ title, assets }) => [
    title,
    assets.map(({ id }) => id),
  ]);

test('a room shows its products, any other folder its rooms, and neither what is no asset', () => {
  // Assets 1 to 3 stand in hall, so the folder hall counts as a room and is split by product.
  // Asset 4 has neither room nor product and lands in a group without a title.
  const assets = [
    asset('1', { space: hall, product: chairs }),
    asset('2', { space: hall, product: lamps }),
    asset('3', { space: hall, product: chairs }),
    asset('4'),
  ];
  // The two entries in front have no id, and the reducer drops them before they are stored.
  expect(groupsAfter('hall', listed('hall', {}, { title: 'A task' }, ...assets))).toEqual([
    ['chairs', ['1', '3']],
    ['lamps', ['2']],
    [undefined, ['4']],
  ]);
  // No asset stands in a space called chairs, so that folder is split by room. The shed comes
  // first because asset 5 leads the list.
  const inShed = asset('5', { space: shed, product: chairs });
  expect(groupsAfter('chairs', listed('chairs', inShed, ...assets))).toEqual([
    ['shed', ['5']],
    ['hall', ['1', '2', '3']],
    [undefined, ['4']],
  ]);
});

test('a change shows in the lists that hold the asset, and joins no other', () => {
  // The asset names both folders, but only the list of hall holds it. Its new space also moves it
  // to another group there.
  const changed = asset('1', { cards: [hall, shed] as Asset['cards'], space: lamps });
  const happened = [
    listed('hall', asset('1', { space: chairs }), asset('2', { space: chairs })),
    listed('shed', asset('2', { space: chairs })),
    updateAsset.success({ asset: changed, requestId: 'r' }),
  ];
  expect(groupsAfter('hall', ...happened)).toEqual([
    ['lamps', ['1']],
    ['chairs', ['2']],
  ]);
  // The shed keeps its one asset: a change replaces entries with the same id and never adds one.
  expect(groupsAfter('shed', ...happened)).toEqual([['chairs', ['2']]]);
});

test('the current asset follows the lists that hold it', () => {
  // This action sets the current asset, which has no status yet.
  const current = { type: KAVLO_UPDATE_ASSET_EVENTS.SUCCESS, payload: { asset: asset('1') } };
  const statusAfter = (...happened: AppAction[]) =>
    stateAfter(current, ...happened)
      .getIn(['asset', 'data', 'asset'])
      ?.get('status');
  // The first list holds asset 1 and brings its status. The second does not hold it, and so must
  // leave the current asset alone.
  const fresh = listed('hall', asset('1', { status: 'ok' }));
  expect([statusAfter(fresh), statusAfter(fresh, listed('shed', asset('2')))]).toEqual(['ok', 'ok']);
});

test('an asset is found by the end of its code, but first by the whole of it', () => {
  // The third asset has no code, so the reducer does not keep it at all.
  const found = [
    asset('1', { assetId: 'KV-112' }),
    asset('2', { assetId: '12' }),
    asset('3', { assetId: null }),
  ];
  const state = stateAfter(...found.map((one) => getAsset.success({ asset: one })));
  const find = (code?: string, id?: string) => getAssetBySourceId(state, code, id).id;
  // The text 'v-112' matches the end of KV-112 whatever the case. Both '12' and '2' end two codes,
  // and the shorter code wins, which is asset 2. Without a code the id decides, and with neither
  // the result is an empty object.
  expect([find('v-112'), find('12'), find('2'), find('13'), find(undefined, '1'), find()]).toEqual([
    '1',
    '2',
    '2',
    undefined,
    '1',
    undefined,
  ]);
});

test('the history is the events and then the reports, of which the first of the latest counts', () => {
  // The ids are the positions 0, 1 and 2. The last two share the timestamp '3', and as only a
  // strictly later one takes over, id 1 stays the latest.
  const statusUpdates = ['1', '3', '3'].map((timestamp, index) => ({ id: `${index}`, timestamp }));
  const state = stateAfter(
    getAsset.success({ asset: asset('1', { events: [{ type: 'scanned' }], statusUpdates }) }),
    getAsset.success({ asset: asset('2') }),
  );
  expect(getAssetEventsList(state, 'KV-1')).toEqual([{ type: 'scanned' }, ...statusUpdates]);
  expect(getAssetLatestUpdate(state, 'KV-1')).toMatchObject({ id: '1' });
  // An asset without events or status updates gives an empty array from both selectors, not
  // undefined.
  expect([getAssetEventsList(state, 'KV-2'), getAssetLatestUpdate(state, 'KV-2')]).toEqual([[], []]);
});

test('signing out leaves no asset behind', () => {
  const state = stateAfter(
    listed('hall', asset('1')),
    assetExists.success({ assetExists: null }),
    requestAction(DEAUTHENTICATE)(),
  );
  expect([getCardAssets(state, folder('hall')), getAssetExists(state)]).toEqual([[], true]);
});
