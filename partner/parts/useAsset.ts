import { useSelector } from 'react-redux';
import type { RouteParams } from '@/core/navigation/types';
import type { RootState } from '@/core/store/types';
import { getAsset, KAVLO_GET_ASSET } from '@/data/asset/actions';
import { getAssetBySourceId, getAssetEventsList, getAssetLatestUpdate } from '@/data/asset/selectors';
import { useOnChange } from '@/ui/hooks/useOnChange';
import { useRequest } from '@/ui/hooks/useRequest';
import { codeOf, makeGetAssetQuery } from '../assetHelpers';

/** The asset that the screen was opened for, and what has happened to it. */
export function useAsset({ url, code }: RouteParams['AssetViewScreen']) {
  const load = useRequest(KAVLO_GET_ASSET, getAsset.fetch(makeGetAssetQuery(url, code)));

  const wanted = codeOf(url, code);
  const found = useSelector((state: RootState) => getAssetBySourceId(state, wanted));
  const history = useSelector((state: RootState) => getAssetEventsList(state, wanted));
  const latest = useSelector((state: RootState) => getAssetLatestUpdate(state, wanted));
  // The end of a code may be that of another asset, as long as this one is not stored.
  const isIt = load.status === 'done' || found.assetId?.toLowerCase() === wanted?.toLowerCase();

  // A report has got through: what the server could not give before, it can now.
  useOnChange(found, () => {
    if (load.status === 'offline' || load.status === 'failed') load.retry();
  });

  return {
    asset: isIt && found.id ? { ...found, id: found.id } : undefined,
    history,
    /** When its status was last reported. */
    reportedAt: latest && 'timestamp' in latest ? latest.timestamp : undefined,
    load,
  };
}
