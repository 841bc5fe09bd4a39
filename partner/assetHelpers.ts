import { ASSET_LINKS_URL } from '@/core/config';
import { getLinkHostName } from '@/core/links';
import type { AssetQuery } from '@/data/asset/actions';
import type { Asset, AssetGroup } from '@/data/asset/records';
import { Color } from '@/ui/tokens';

/** How a person came to an asset: from a folder, or by its code. */
export const eventTypes = { visited: 'visited', scanned: 'scanned' } as const;

export type AssetStatus = keyof typeof Color.STATUS_COLOR;
export const STATUSES = Object.keys(Color.STATUS_COLOR) as AssetStatus[];

/** The most urgent first. A status that the app does not know comes last. */
const BY_URGENCY: readonly AssetStatus[] = ['replace', 'broken', 'attention', 'other', 'ok'];

type WithStatus = Pick<Asset, 'status'>;

export const isKnownStatus = (status?: string | null): status is AssetStatus =>
  (STATUSES as readonly unknown[]).includes(status);

export const statusColor = (status?: string | null) =>
  isKnownStatus(status) ? Color.STATUS_COLOR[status] : undefined;

const rank = ({ status }: WithStatus) =>
  isKnownStatus(status) ? BY_URGENCY.indexOf(status) : BY_URGENCY.length;
const mostUrgent = (assets: readonly WithStatus[]) =>
  assets.reduce((least, asset) => Math.min(least, rank(asset)), BY_URGENCY.length);

/** How many assets have the group's most urgent status. Where all is well there is nothing to count. */
export function getAssetStatusColor(assets: readonly WithStatus[]) {
  const status = BY_URGENCY[mostUrgent(assets)];
  const counter = status && status !== 'ok' ? assets.filter((asset) => asset.status === status).length : 0;
  return { counter, statusColor: statusColor(status) ?? Color.STATUS_COLOR.ok };
}

export const getCardStatusColor = (groups: readonly AssetGroup[]) =>
  getAssetStatusColor(groups.flatMap(({ assets }) => assets)).statusColor;

export const sortCardAssetsByStatus = <One extends WithStatus>(assets: readonly One[]) =>
  [...assets].sort((a, b) => rank(a) - rank(b));

export const sortGroupsByStatus = (groups: readonly AssetGroup[]) =>
  [...groups].sort((a, b) => mostUrgent(a.assets) - mostUrgent(b.assets));

/** A long number is read in fours. */
export const formattedAssetId = (assetId?: string | null) => (assetId ?? '').replace(/\d{4}(?=\d)/g, '$& ');

/** Whether the link on a thing, in lower case, leads to the partner's own service, and so to an asset. */
export const isValidLink = (url: string) =>
  getLinkHostName(url) === getLinkHostName(ASSET_LINKS_URL.toLowerCase());

/** Asks for the asset with this code, or else for that of a link. */
export const makeGetAssetQuery = (url?: string | null, code?: string | null): AssetQuery => ({
  payload: url && !code ? { url } : { assetId: code ?? '' },
});

/** The code in a link is its last part. */
export const codeOf = (url?: string | null, code?: string | null) =>
  code?.trim() || url?.split(/[?#]/)[0]?.split('/').filter(Boolean).at(-1);
