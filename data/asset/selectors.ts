import { EMPTY_ARRAY, EMPTY_OBJECT } from '@/core/constants/empty';
import { toPlain } from '@/core/immutable';
import { selectPerArguments, weakMemoize } from '@/core/memo';
import type { RootState } from '@/core/store/types';
import type { Immutable } from '@/core/typedMap';
import type { ImmutableCard } from '../records';
import type { Asset, AssetEvent, AssetGroup, StatusUpdate } from './records';

type Grouping = 'space' | 'product';

/** In the order of the list, except that ids which are whole numbers come first. */
function groupBy(assets: Asset[], grouping: Grouping) {
  const groups: Record<string, Asset[]> = Object.create(null);
  for (const asset of assets) {
    const key = String(asset[grouping]?.id);
    const group = groups[key] ?? [];
    group.push(asset);
    groups[key] = group;
  }
  return groups;
}

/** A room shows its products, and any other folder the rooms that its assets stand in. */
function groupAssets(assets: Asset[], cardId: string): AssetGroup[] {
  const bySpace = groupBy(assets, 'space');
  const grouping = cardId in bySpace ? 'product' : 'space';
  const groups = grouping === 'space' ? bySpace : groupBy(assets, grouping);
  return Object.values(groups).map((members) => ({ ...members[0]?.[grouping], assets: members }));
}

const groupsOf = selectPerArguments((cardId: string) => {
  const group = weakMemoize((list: Immutable<Asset[]>) => groupAssets(toPlain(list), cardId));
  return (state: RootState) => {
    const list = state.getIn(['asset', 'data', 'cardAssets', cardId]);
    return list?.size ? group(list) : EMPTY_ARRAY;
  };
});

/** The groups in which a folder shows its assets. */
export const getCardAssets = (state: RootState, card?: ImmutableCard | null): AssetGroup[] => {
  const id = card?.get('id');
  return id ? groupsOf(state, id) : EMPTY_ARRAY;
};

/**
 * The asset whose code ends in the given text, in any case: a link is read in lower case. Of several it is the one with
 * the shortest code, so that a whole code finds its own asset.
 */
function findByCode(assets: Immutable<Asset>[], code: string) {
  const ending = code.toLowerCase();
  const lengthOf = (asset: Immutable<Asset>) => asset.get('assetId')?.length ?? 0;
  return assets
    .filter((asset) => asset.get('assetId')?.toLowerCase().endsWith(ending))
    .sort((a, b) => lengthOf(a) - lengthOf(b))[0];
}

function findAsset(state: RootState, assetId?: string | null, id?: string | null) {
  const assets = state.getIn(['asset', 'data', 'bySourceId'])?.valueSeq().toArray() ?? [];
  if (assetId) return findByCode(assets, assetId);
  return id ? assets.find((asset) => asset.get('id') === id) : undefined;
}

type Select<Result> = (state: RootState, assetId?: string | null, id?: string | null) => Result;

export const getAssetBySourceId: Select<Partial<Asset>> = (...asked) =>
  toPlain(findAsset(...asked)) ?? EMPTY_OBJECT;

const historyOf = weakMemoize((asset: Immutable<Asset>): (AssetEvent | StatusUpdate)[] => {
  const { events, statusUpdates } = toPlain(asset);
  return events || statusUpdates ? [...(events ?? []), ...(statusUpdates ?? [])] : EMPTY_ARRAY;
});

/** Its events, then its status updates. */
export const getAssetEventsList: Select<(AssetEvent | StatusUpdate)[]> = (...asked) => {
  const asset = findAsset(...asked);
  return asset ? historyOf(asset) : EMPTY_ARRAY;
};

const isLater = (a: StatusUpdate, b: StatusUpdate) => (a.timestamp ?? '') > (b.timestamp ?? '');

export const getAssetLatestUpdate: Select<StatusUpdate | undefined | never[]> = (...asked) => {
  const { statusUpdates } = getAssetBySourceId(...asked);
  if (!statusUpdates) return EMPTY_ARRAY;
  return statusUpdates.reduce<StatusUpdate | undefined>(
    (latest, update) => (!latest || isLater(update, latest) ? update : latest),
    undefined,
  );
};

const flag = (name: 'assetError' | 'assetExists' | 'statusUpdated' | 'isLoading') => (state: RootState) =>
  Boolean(state.getIn(['asset', 'view', name]));

export const getAssetFetchError = flag('assetError');
export const getAssetExists = flag('assetExists');
export const getAssetStatusUpdated = flag('statusUpdated');
export const getAssetStatusLoading = flag('isLoading');
