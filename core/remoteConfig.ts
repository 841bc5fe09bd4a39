import { useEffect } from 'react';
import { requireSuccess, send } from '@/platform/connection/http';
import { API_HOST } from './config';
import { externalState } from './externalState';

/** What the home server can do, and switches that whoever runs it can turn without a new build. */
const DEFAULTS = {
  home_settings_on_start: 'false',
  /** Addresses can be searched, and have pictures. */
  maps: 'false',
  /** Questions are answered by a completion service. */
  questions: 'false',
  /** It sends mails; otherwise they lie on the server, with whoever runs it. */
  mail: 'false',
  push: 'false',
};
type Key = keyof typeof DEFAULTS;

const TIMEOUT = 30_000;

type Answer = Partial<Record<Key, unknown>>;
const NO_ANSWER: Answer = {};
const remote = externalState(NO_ANSWER);
let running: Promise<void> | undefined;

async function ask() {
  try {
    const { answer } = send(`${API_HOST}/remote-config.json`, { method: 'GET', timeout: TIMEOUT });
    remote.set(requireSuccess(await answer).body ?? NO_ANSWER);
  } catch {
    // Nothing waits for it. Whoever needs a flag later asks again.
  }
  running = undefined;
}

/** Without an answer the defaults hold. */
export function activateRemoteConfig(): Promise<void> {
  running ??= ask();
  return running;
}

const flagOf = (answer: Answer, key: Key) => ({
  value: String(answer[key] ?? DEFAULTS[key]) === 'true',
  source: answer[key] == null ? ('default' as const) : ('remote' as const),
});

export const getRemoteFlag = (key: Key) => flagOf(remote.get(), key);

/** Draws again when the answer comes. A `source` "default" means that nothing is known yet. */
export function useRemoteFlag(key: Key) {
  const answer = remote.useValue();
  useEffect(() => {
    if (remote.get() === NO_ANSWER) void activateRemoteConfig();
  }, []);
  return flagOf(answer, key);
}
