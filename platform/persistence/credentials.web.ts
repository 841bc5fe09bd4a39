import { del, get, set, update } from 'idb-keyval';
import type { Credentials } from './credentials';
import { openStore } from './parts/database.web';

type Sealed = { iv: Uint8Array<ArrayBuffer>; content: ArrayBuffer };

const KEY = 'key';
const store = openStore('vorla.credentials', 'entries');

/**
 * A browser offers its cryptography only to pages that came over https or from the same machine. Elsewhere only
 * what the home server has sealed is kept, whose key is a cookie that no script can read. Anything else lives as long
 * as the page: signing in again after a reload is better than a readable token on the disk.
 */
const canSeal = () => Boolean(globalThis.crypto?.subtle);
const isSealedByServer = ({ password }: Credentials) => password.startsWith('sealed.');
const unsealed = new Map<string, Credentials>();

/** The key can be used by this browser but never read out of it. Two tabs that both make one keep the first. */
const sealingKey = async (): Promise<CryptoKey> => {
  const known = await get<CryptoKey>(KEY, store);
  if (known) return known;
  const made = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, [
    'encrypt',
    'decrypt',
  ]);
  await update<CryptoKey>(KEY, (stored) => stored ?? made, store);
  return (await get<CryptoKey>(KEY, store)) ?? made;
};

export const readCredentials = async (service: string): Promise<Credentials | null> => {
  if (!canSeal()) return unsealed.get(service) ?? (await get<Credentials>(service, store)) ?? null;
  const sealed = await get<Sealed>(service, store);
  if (!sealed) return null;
  const { iv, content } = sealed;
  const opened = await crypto.subtle.decrypt({ name: 'AES-GCM', iv }, await sealingKey(), content);
  return JSON.parse(new TextDecoder().decode(opened));
};

export const writeCredentials = async (service: string, credentials: Credentials): Promise<void> => {
  if (!canSeal()) {
    if (isSealedByServer(credentials)) return set(service, credentials, store);
    unsealed.set(service, credentials);
    return;
  }
  const iv = crypto.getRandomValues(new Uint8Array(12));
  const text = new TextEncoder().encode(JSON.stringify(credentials));
  const content = await crypto.subtle.encrypt({ name: 'AES-GCM', iv }, await sealingKey(), text);
  await set(service, { iv, content } satisfies Sealed, store);
};

export const deleteCredentials = async (service: string): Promise<void> => {
  unsealed.delete(service);
  await del(service, store);
};
