import { creatorOf, typeOnly } from '@/core/actions/creators';
import { steps } from '@/core/actions/slices';
import type { Asset } from './records';

const family = (name: string) => steps(`kavlo/assets/${name}`, 'FETCH', 'SUCCESS', 'ERROR');

export const KAVLO_GET_ASSET = family('ASSET');
export const KAVLO_UPDATE_ASSET = family('UPDATE_ASSET');
export const KAVLO_UPDATE_ASSET_EVENTS = family('UPDATE_ASSET_EVENTS');
export const KAVLO_SEND_STATUS_UPDATE_EMAIL = family('SEND_STATUS_UPDATE_EMAIL');
export const KAVLO_CARD_ASSETS = family('KAVLO_CARD_ASSETS');
export const KAVLO_ASSET_EXISTS = family('ASSET_EXISTS');

export const KAVLO_SET_SEND_STATUS_LOADING = 'kavlo/asset/SET_SEND_STATUS_LOADING';
export const KAVLO_RESET_ASSET_EXISTS = 'kavlo/asset/ASSET_EXISTS/RESET';

/** Which asset: by its id, or among those of the person's homes by its code or a link that ends in it. */
export type AssetQuery = { id?: string; payload?: { assetId?: string; url?: string } };

export type AssetChange = {
  id: string;
  homeId?: string;
  /** The ids of all folders that it is to be filed in. */
  cards?: string[];
  /** A report joins the asset's history. */
  payload: { statusUpdate?: { status: string; description?: string } };
  /** The same for each attempt, so that a report whose answer was lost is not added twice. */
  requestId: string;
};

type StatusMail = { type: 'statusUpdate'; payload: Pick<Asset, 'id'> };

const creator = creatorOf<{
  asset: Asset;
  assetExists: Pick<Asset, 'id'> | null;
  card: string;
  cardAssets: Partial<Asset>[] | null;
  error: unknown;
  requestId: string;
}>();

export const getAsset = {
  fetch: creatorOf<AssetQuery>()(KAVLO_GET_ASSET.FETCH, 'id', 'payload'),
  success: creator(KAVLO_GET_ASSET.SUCCESS, 'asset'),
  error: creator(KAVLO_GET_ASSET.ERROR, 'error'),
};

export const updateAsset = {
  fetch: creatorOf<AssetChange>()(KAVLO_UPDATE_ASSET.FETCH, 'id', 'homeId', 'cards', 'payload', 'requestId'),
  success: creator(KAVLO_UPDATE_ASSET.SUCCESS, 'asset', 'requestId'),
  error: creator(KAVLO_UPDATE_ASSET.ERROR, 'error', 'requestId'),
};

/** Tells the members of the asset's home how it stands. */
export const sendStatusUpdateEmail = {
  fetch: creatorOf<StatusMail>()(KAVLO_SEND_STATUS_UPDATE_EMAIL.FETCH, 'payload', 'type'),
  success: typeOnly(KAVLO_SEND_STATUS_UPDATE_EMAIL.SUCCESS),
  error: creator(KAVLO_SEND_STATUS_UPDATE_EMAIL.ERROR, 'error'),
};

export const cardAssets = {
  fetch: creator(KAVLO_CARD_ASSETS.FETCH, 'card'),
  success: creator(KAVLO_CARD_ASSETS.SUCCESS, 'cardAssets', 'card'),
  error: creator(KAVLO_CARD_ASSETS.ERROR, 'error'),
};

export const assetExists = {
  fetch: creatorOf<AssetQuery>()(KAVLO_ASSET_EXISTS.FETCH, 'id', 'payload'),
  success: creator(KAVLO_ASSET_EXISTS.SUCCESS, 'assetExists'),
  error: creator(KAVLO_ASSET_EXISTS.ERROR, 'error'),
};

export const setStatusUpdate = (isLoading: boolean) => ({
  type: KAVLO_SET_SEND_STATUS_LOADING,
  payload: isLoading,
});
export const resetAssetExists = typeOnly(KAVLO_RESET_ASSET_EXISTS);
