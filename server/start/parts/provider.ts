/*
 * Sends single messages to the push provider and keeps the sign-in that this needs. `providerOf`
 * reads the key file once for a settings object and hands out the same `Provider` afterwards. Its
 * `send` first gets an access token, either the one in memory or a new one bought with a signed
 * assertion. Failures that may pass are thrown, and lasting ones are returned as a word, so the
 * caller can tell them apart.
 */
import { createPrivateKey, type KeyObject, sign } from 'node:crypto';
import { readFileSync } from 'node:fs';
import { SetupError } from '../../errors.ts';
import type { Settings } from '../../settings.ts';

const SCOPE = 'https://www.googleapis.com/auth/firebase.messaging';
/**
 * Milliseconds for one request. Sending without a token in memory takes two requests, each with
 * its own limit.
 */
const TIMEOUT = 5000;
const HOUR_IN_SECONDS = 3600;
/** An access token is renewed this long before it ends. */
const MARGIN = 60_000;

interface Account {
  projectId: string;
  email: string;
  key: KeyObject;
  tokenUrl: string;
}

export interface Message {
  token: string;
  data: Record<string, string>;
  notification?: { title?: string; body?: string };
  android: { priority: 'HIGH' | 'NORMAL'; notification?: { tag?: string } };
}

function readAccount(file: string): Account {
  try {
    const { project_id, client_email, private_key, token_uri } = JSON.parse(readFileSync(file, 'utf8'));
    // Caught just below, like a file that is not JSON or a key that cannot be parsed, so each ends
    // in the same `SetupError`.
    if (!project_id || !client_email || !token_uri) throw new Error();
    return {
      projectId: project_id,
      email: client_email,
      key: createPrivateKey(private_key),
      tokenUrl: token_uri,
    };
  } catch {
    // Without the cause: a parser's message would quote the key.
    throw new SetupError('PUSH_SERVICE_ACCOUNT must name the JSON key file of a service account.');
  }
}

const encoded = (value: object) => Buffer.from(JSON.stringify(value)).toString('base64url');

/** The HTTP v1 interface of the push provider for Android. */
class Provider {
  private readonly url: string;
  private access: { token: string; until: number } | null = null;

  constructor(
    private readonly account: Account,
    url: string,
  ) {
    this.url = `${url}/v1/projects/${encodeURIComponent(account.projectId)}/messages:send`;
  }

  /** Throws when another try can help. 'unregistered': the app is no longer on that phone. */
  async send(message: Message): Promise<'sent' | 'unregistered' | 'refused'> {
    // The headers wait for the access token before the signal is made, so time spent on signing in
    // does not count against this request.
    const response = await fetch(this.url, {
      method: 'POST',
      headers: { authorization: `Bearer ${await this.accessToken()}`, 'content-type': 'application/json' },
      body: JSON.stringify({ message }),
      signal: AbortSignal.timeout(TIMEOUT),
    });
    const answer = await response.text();
    const { ok, status } = response;
    if (ok) return 'sent';
    // The token was turned down before its time. Without this the next try would send it again,
    // until `until` has passed.
    if (status === 401) this.access = null;
    if (status === 401 || status === 429 || status >= 500)
      throw new Error(`The push provider answered ${status}.`);
    // A 404 alone may just as well mean a wrong project.
    return answer.includes('"UNREGISTERED"') ? 'unregistered' : 'refused';
  }

  private async accessToken() {
    if (this.access && Date.now() < this.access.until) return this.access.token;
    const response = await fetch(this.account.tokenUrl, {
      method: 'POST',
      body: new URLSearchParams({
        grant_type: 'urn:ietf:params:oauth:grant-type:jwt-bearer',
        assertion: this.assertion(),
      }),
      signal: AbortSignal.timeout(TIMEOUT),
    });
    if (!response.ok)
      throw new Error(`The push provider answered ${response.status} to the key in PUSH_SERVICE_ACCOUNT.`);
    const { access_token, expires_in } = (await response.json()) as {
      access_token: string;
      expires_in: number;
    };
    // An `expires_in` of 3600 gives 3,600,000 - 60,000 milliseconds, so the token is used for 59
    // minutes.
    this.access = { token: access_token, until: Date.now() + expires_in * 1000 - MARGIN };
    return access_token;
  }

  private assertion() {
    const { email, key, tokenUrl } = this.account;
    // JWT times are in seconds, while `Date.now()` gives milliseconds.
    const now = Math.floor(Date.now() / 1000);
    const claims = { iss: email, scope: SCOPE, aud: tokenUrl, iat: now, exp: now + HOUR_IN_SECONDS };
    // The signature covers exactly this text, header and claims already encoded, so it must be
    // sent unchanged.
    const text = `${encoded({ alg: 'RS256', typ: 'JWT' })}.${encoded(claims)}`;
    return `${text}.${sign('sha256', Buffer.from(text), key).toString('base64url')}`;
  }
}

const providers = new WeakMap<Settings, Provider>();

/** None on a server without a service account. */
export function providerOf(settings: Settings): Provider | undefined {
  // One `Provider` for each settings object, or the access token would be fetched anew for every
  // message. If the file cannot be read, nothing is stored and the next call throws again.
  if (settings.pushServiceAccount && !providers.has(settings))
    providers.set(settings, new Provider(readAccount(settings.pushServiceAccount), settings.pushUrl));
  return providers.get(settings);
}
