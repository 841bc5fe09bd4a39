import { useProbe } from '@/ui/hooks/useProbe';
import { getImageSize } from '@/ui/icons/remoteImages';
import type { PageRecord } from '../ContentThumbnail';

const measure = (address: string) => getImageSize(address).catch(() => null);

/** As the server stored it, else measured. Undefined until then, and null when that fails. */
export function usePageSize({ width, height, url, path }: PageRecord, enabled: boolean) {
  const stored = width && height ? { width, height } : undefined;
  const measured = useProbe(enabled && !stored ? (url ?? path) : null, measure);
  return stored ?? measured;
}
