import { sign } from 'node:crypto';
import type { Services } from '../../context.ts';
import { refuse } from '../../errors.ts';
import { log } from '../../log.ts';
import type { Given } from './users.ts';

// A credential counts only when its provider confirms it, and confirms that it was given to this app: a token that
// somebody gave to another app must not open their home.

const WAIT = 8000;
const APPLE = 'https://appleid.apple.com';
const APPLE_SECRET_SECONDS = 300;

export interface Credentials {
  facebookToken?: Given;
  googleTokens?: Given<{ access_token?: Given }>;
  appleCode?: Given;
}

interface Person {
  /** The provider's own id of the person. */
  subject: string;
  /** Only an address that the provider has confirmed. */
  email?: string;
  firstName?: string;
  lastName?: string;
}

export const PROVIDER_NAMES = { google: 'Google', facebook: 'Facebook', apple: 'Apple' };
type Provider = keyof typeof PROVIDER_NAMES;
export type Identity = Person & { provider: Provider };

// biome-ignore lint/suspicious/noExplicitAny: each provider has its own answer
async function ask(address: string, options?: RequestInit): Promise<any> {
  const answer = await fetch(address, { ...options, redirect: 'error', signal: AbortSignal.timeout(WAIT) });
  return answer.ok ? answer.json() : null;
}

const bearer = (token: string) => ({ headers: { authorization: `Bearer ${token}` } });
const form = (fields: Record<string, string>) => ({ method: 'POST', body: new URLSearchParams(fields) });
/** Providers write it as a value or as a text. */
const isTrue = (value: unknown) => String(value) === 'true';

async function google({ settings }: Services, token: string): Promise<Person | null> {
  const { googleUrl, googleClientIds } = settings;
  if (googleClientIds.length === 0) return null;
  const about = await ask(`${googleUrl}/oauth2/v3/tokeninfo`, form({ access_token: token }));
  if (!googleClientIds.includes(about?.aud)) return null;
  const profile = await ask(`${googleUrl}/oauth2/v3/userinfo`, bearer(token));
  return {
    subject: about.sub,
    email: isTrue(about.email_verified) ? about.email : undefined,
    firstName: profile?.given_name,
    lastName: profile?.family_name,
  };
}

async function facebook({ settings }: Services, token: string): Promise<Person | null> {
  const { facebookUrl, facebookAppId, facebookAppSecret } = settings;
  if (!facebookAppId || !facebookAppSecret) return null;
  const about = await ask(
    `${facebookUrl}/debug_token?${new URLSearchParams({ input_token: token })}`,
    bearer(`${facebookAppId}|${facebookAppSecret}`),
  );
  if (about?.data?.is_valid !== true || about.data.app_id !== facebookAppId) return null;
  const profile = await ask(`${facebookUrl}/me?fields=email,first_name,last_name`, bearer(token));
  return {
    subject: about.data.user_id,
    email: profile?.email,
    firstName: profile?.first_name,
    lastName: profile?.last_name,
  };
}

/** How this server proves itself to Apple: a short-lived statement, signed with its key. */
function appleSecret({ settings, now }: Services, clientId: string, key: string) {
  const time = Math.floor(now().getTime() / 1000);
  const statement = [
    { alg: 'ES256', kid: settings.appleKeyId },
    { iss: settings.appleTeamId, sub: clientId, aud: APPLE, iat: time, exp: time + APPLE_SECRET_SECONDS },
  ]
    .map((part) => Buffer.from(JSON.stringify(part)).toString('base64url'))
    .join('.');
  const signature = sign('sha256', Buffer.from(statement), { key, dsaEncoding: 'ieee-p1363' });
  return `${statement}.${signature.toString('base64url')}`;
}

async function apple(services: Services, code: string): Promise<Person | null> {
  const { appleUrl, appleClientIds, applePrivateKey } = services.settings;
  if (!applePrivateKey) return null;
  for (const clientId of appleClientIds) {
    const answer = await ask(
      `${appleUrl}/auth/token`,
      form({
        grant_type: 'authorization_code',
        code,
        client_id: clientId,
        client_secret: appleSecret(services, clientId, applePrivateKey),
      }),
    );
    if (!answer?.id_token) continue;
    // It came straight from Apple, so the connection vouches for it in place of its signature.
    const claims = JSON.parse(Buffer.from(answer.id_token.split('.')[1], 'base64url').toString());
    if (claims.iss !== APPLE || claims.aud !== clientId) return null;
    return { subject: claims.sub, email: isTrue(claims.email_verified) ? claims.email : undefined };
  }
  return null;
}

const VERIFY = { google, facebook, apple };

/** Whose credential this is; null when none was sent. Refuses one that its provider does not confirm. */
export async function identify(services: Services, sent: Credentials): Promise<Identity | null> {
  const tokens = {
    google: sent.googleTokens?.access_token,
    facebook: sent.facebookToken,
    apple: sent.appleCode,
  };
  const [provider, token] = (Object.entries(tokens).find(([, one]) => one) ?? []) as [Provider?, string?];
  if (!provider || !token) return null;
  const person = await VERIFY[provider](services, token).catch((error: Error) => {
    // Only its name: the message can quote the token.
    log.warn('A sign-in provider could not be asked.', { provider, error: error.name });
    return null;
  });
  if (!person?.subject)
    throw refuse(400, 'providerRefused', undefined, { provider: PROVIDER_NAMES[provider] });
  return { ...person, provider };
}
