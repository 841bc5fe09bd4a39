import { type Handlers, type Parts, partsReducer, sliceReducer } from '@/core/actions/slices';
import { replaceWith, toImmutable } from '@/core/immutable';
import type { Immutable, TypedMap } from '@/core/typedMap';
import { atSignOut } from '../atSignOut';
import {
  KAVLO_ASSET_EXISTS,
  KAVLO_CARD_ASSETS,
  KAVLO_GET_ASSET,
  KAVLO_RESET_ASSET_EXISTS,
  KAVLO_SEND_STATUS_UPDATE_EMAIL,
  KAVLO_SET_SEND_STATUS_LOADING,
  KAVLO_UPDATE_ASSET,
  KAVLO_UPDATE_ASSET_EVENTS,
} from './actions';
import type { Asset } from './records';

type Data = {
  /** By the id of the folder. */
  cardAssets: Record<string, Asset[]>;
  /** By the asset's code. It is not kept over a restart, and then absent until the next answer. */
  bySourceId: Record<string, Asset>;
  /** The one whose events were last changed. */
  asset?: Asset;
};

type View = {
  /** The last search for one asset has failed. */
  assetError: boolean;
  /** The members of the home were told of a new status. */
  statusUpdated: boolean;
  /** A change is on its way. */
  isLoading: boolean;
  /** The last search for a code has found its asset. */
  assetExists: boolean;
};

export type AssetSlice = Parts<Data, View>;

type State = TypedMap<Data>;
type Answer = { asset: Asset };

const initialData = toImmutable<Data>({ cardAssets: {}, bySourceId: {} });
const initialView = toImmutable<View>({
  assetError: false,
  statusUpdated: false,
  isLoading: false,
  assetExists: false,
});

const keepByCode = (data: State, { asset }: Answer) =>
  asset.assetId ? data.updateIn(['bySourceId', asset.assetId], replaceWith(asset)) : data;

/** Only where it is listed already. */
const replaceInLists = (data: State, { asset }: Answer) =>
  (asset.cards ?? []).reduce((next, { id }) => {
    const list = next.getIn(['cardAssets', id]);
    const changed = list?.map((entry) => (entry.get('id') === asset.id ? replaceWith(asset)(entry) : entry));
    return changed ? next.setIn(['cardAssets', id], changed) : next;
  }, data);

type Listed = { cardAssets?: Partial<Asset>[] | null; card?: string };

function keepList(data: State, { cardAssets, card }: Listed) {
  if (!card) return data;
  const assets = (cardAssets ?? []).filter((asset): asset is Asset => Boolean(asset?.id));
  const next = data.updateIn(['cardAssets', card], replaceWith(assets));
  const current = assets.find(({ id }) => id === data.get('asset')?.get('id'));
  return current ? next.set('asset', toImmutable(current)) : next;
}

const data = sliceReducer(initialData, {
  [KAVLO_GET_ASSET.SUCCESS]: keepByCode,
  [KAVLO_UPDATE_ASSET.SUCCESS]: (state, answer: Answer) => replaceInLists(keepByCode(state, answer), answer),
  [KAVLO_UPDATE_ASSET_EVENTS.SUCCESS]: (state, answer: Answer) =>
    replaceInLists(state.set('asset', toImmutable(answer.asset)), answer),
  [KAVLO_CARD_ASSETS.SUCCESS]: keepList,
  ...atSignOut(() => initialData),
});

const flags = (values: Partial<View>) => (view: Immutable<View>) => view.merge(values);

const viewHandlers: Handlers<Immutable<View>> = {
  [KAVLO_GET_ASSET.ERROR]: flags({ assetError: true }),
  [KAVLO_UPDATE_ASSET.FETCH]: flags({ isLoading: true }),
  [KAVLO_UPDATE_ASSET.ERROR]: flags({ isLoading: false }),
  [KAVLO_SEND_STATUS_UPDATE_EMAIL.FETCH]: flags({ isLoading: true }),
  [KAVLO_SEND_STATUS_UPDATE_EMAIL.SUCCESS]: flags({ statusUpdated: true, isLoading: false }),
  [KAVLO_SEND_STATUS_UPDATE_EMAIL.ERROR]: flags({ isLoading: false }),
  [KAVLO_SET_SEND_STATUS_LOADING]: (view, isLoading: boolean) =>
    view.merge({ statusUpdated: false, isLoading }),
  [KAVLO_ASSET_EXISTS.FETCH]: flags({ assetError: false }),
  [KAVLO_ASSET_EXISTS.SUCCESS]: flags({ assetExists: true }),
  [KAVLO_ASSET_EXISTS.ERROR]: flags({ assetError: true, assetExists: false }),
  [KAVLO_RESET_ASSET_EXISTS]: flags({ assetExists: false }),
};

export const reducer = partsReducer(data, sliceReducer(initialView, viewHandlers));
