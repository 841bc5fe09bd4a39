import { useMemo } from 'react';

type Listener = (change: { status: string }) => void;

/** Stands in for the phone's player. A test takes it from the view's `player` and calls `become`. */
function createPlayer(source: unknown) {
  const listeners = new Set<Listener>();
  return {
    source,
    status: 'loading',
    play: jest.fn(),
    addListener(_event: 'statusChange', listener: Listener) {
      listeners.add(listener);
      return { remove: () => listeners.delete(listener) };
    },
    become(status: 'readyToPlay' | 'error') {
      this.status = status;
      for (const listener of listeners) listener({ status });
    },
  };
}

export const useVideoPlayer = (source: unknown) => useMemo(() => createPlayer(source), [source]);
export const VideoView = 'VideoView';
