/**
 * The uploads that are on their way, by the id of what they fill. It is kept outside React: an upload outlives the
 * component that started it, and the same placeholder can show in several places at once.
 */

/** From 0 to 1. */
type OnProgress = (share: number) => void;

const running = new Map<string, { share: number; watchers: Set<OnProgress> }>();

/** Starts an upload. When one runs under this id already, it gives null, and `onProgress` follows that one. */
export function runOnce<Result>(
  id: string,
  start: (onProgress: OnProgress) => Promise<Result>,
  onProgress: OnProgress = () => {},
): Promise<Result> | null {
  const other = running.get(id);
  if (other) {
    other.watchers.add(onProgress);
    onProgress(other.share);
    return null;
  }

  const upload = { share: 0, watchers: new Set([onProgress]) };
  const outcome = start((share) => {
    upload.share = share;
    for (const watcher of upload.watchers) watcher(share);
  });
  running.set(id, upload);
  return outcome.finally(() => running.delete(id));
}
