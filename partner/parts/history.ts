import type { AssetEvent, StatusUpdate } from '@/data/asset/records';

/** One thing that has happened to an asset: somebody reported its status, or did something with it. */
export type HistoryEntry = StatusUpdate & { type?: string | null };

const isReport = (entry: AssetEvent | StatusUpdate): entry is StatusUpdate => 'status' in entry;

/** The latest first. An event has no id of its own. */
export const historyOf = (entries: readonly (AssetEvent | StatusUpdate)[]): HistoryEntry[] =>
  entries
    .map((entry, index) =>
      isReport(entry) ? entry : { id: `event ${index}`, type: entry.type, timestamp: entry.createdAt },
    )
    .sort((a, b) => (b.timestamp ?? '').localeCompare(a.timestamp ?? ''));
