import { requireSuccess, send } from '@/platform/http';
import { API_HOST } from './config';

/** Switches that whoever runs the home server can turn without a new build. */
const DEFAULTS = { home_settings_on_start: 'false' };
type Key = keyof typeof DEFAULTS;

const TIMEOUT = 30_000;

let remote: Partial<Record<Key, unknown>> = {};

/** Without an answer the defaults hold. */
export async function activateRemoteConfig(): Promise<void> {
  try {
    const { answer } = send(`${API_HOST}/remote-config.json`, { method: 'GET', timeout: TIMEOUT });
    remote = requireSuccess(await answer).body ?? {};
  } catch {
    // Nothing waits for it, and the next start asks again.
  }
}

export const getRemoteFlag = (key: Key) => ({
  value: String(remote[key] ?? DEFAULTS[key]) === 'true',
  source: remote[key] == null ? ('default' as const) : ('remote' as const),
});
