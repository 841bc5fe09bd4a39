import type { Permissions } from './access.ts';
import type { Database } from './db/database.ts';
import type { FileStore } from './files/store.ts';
import type { Jobs } from './jobs.ts';
import type { Mailer } from './mail.ts';
import type { Language } from './messages.ts';
import type { Notifier } from './notify.ts';
import type { Settings } from './settings.ts';

/** What the whole server shares, in requests and in background work alike. */
export interface Services {
  readonly settings: Settings;
  readonly db: Database;
  readonly files: FileStore;
  readonly mail: Mailer;
  readonly jobs: Jobs;
  /** Socket notices and push messages. They go out once the change is on disk. */
  readonly notify: Notifier;
  /** The time now; tests can move it. `now().toISOString()` is what tables hold. */
  now(): Date;
  /** How others reach the server, without a slash at the end: for mails and pushes. No request has a say in it. */
  publicUrl(): string;
}

/** One request. */
export interface Context extends Services {
  /** None for operations with access 'open' and no token. */
  readonly session: { id: string; userId: string } | null;
  /** The person who asks; refuses with 401 when nobody is signed in. */
  readonly userId: string;
  readonly access: Permissions;
  readonly language: Language;
  /** What the addresses in the answer begin with. It is the caller's word: never store it, nor send it to others. */
  readonly origin: string;
  /** A new token in the form in which this caller is to get it. */
  sealToken(token: string): string;
  /** The same on every attempt to create one thing: the header "Idempotency-Key". */
  readonly idempotencyKey: string | null;
  /** The same on every way on which one request comes: by itself, again, or with a later one. */
  readonly requestId: string | null;
  /** An ended app has left it, perhaps days ago: others may have changed the same since. */
  readonly isLate: boolean;
  /** It has been done before, and only its answer was lost. */
  isRepeated: boolean;
}
