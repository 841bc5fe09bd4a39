import path from 'node:path';
import { fileURLToPath } from 'node:url';
import { SetupError } from './errors.ts';

const HIGHEST_PORT = 65_535;

const root = path.join(path.dirname(fileURLToPath(import.meta.url)), '..');

/** Everything that can be set from outside, by environment variables of the names below in capitals. */
export interface Settings {
  port: number;
  host: string;
  /** The database, the files and, without SMTP_URL, the mails. */
  dataDir: string;
  /** A damaged database is replaced by what can still be read of it, in place of a refusal to start. */
  salvageDatabase: boolean;
  /** How the server is reached from outside. Without it, addresses follow the request: see addresses.ts. */
  publicUrl: string | null;
  /** Without it, mails become files in dataDir/mail. */
  smtpUrl: string | null;
  mailFrom: string;
  /** Receives mail to the homes' own addresses; 0 is off. */
  mailInPort: number;
  mailInDomain: string;
  webDir: string;
  /** Where `npm run dev` serves the app in place of webDir. */
  devAppUrl: string | null;
  /** Whether addresses that people save are visited, for the title of a link or the length of a video. */
  fetchOutside: boolean;
  /** Hosts ("nas.local:8080") that are visited all the same, although they lie in a private network. */
  fetchHosts: string[];
  videoSiteUrl: string;
  /** Client ids that a provider's token must be made for. */
  googleClientIds: string[];
  facebookAppId: string | null;
  facebookAppSecret: string | null;
  appleClientIds: string[];
  /** The sign-in key that Apple gave out, as PEM text, and whose it is. */
  applePrivateKey: string | null;
  appleKeyId: string | null;
  appleTeamId: string | null;
  /** Where the providers are asked. */
  googleUrl: string;
  facebookUrl: string;
  appleUrl: string;
  /** The app opens the settings of a home that was just made. */
  homeSettingsOnStart: boolean;
  /** The key file of a service account at the push provider for Android. Without it no push messages are sent. */
  pushServiceAccount: string | null;
  pushUrl: string;
  /** Outside services behind /outside/; without a key the built-in stand-ins answer. */
  mapsUrl: string;
  mapsKey: string | null;
  /** Answers a JSON object with `countryCode`; `{ip}` in the address stands for the caller's. */
  ipLocationUrl: string | null;
  completionUrl: string;
  completionKey: string | null;
  completionModel: string;
  /** Sign-in, sign-up and reset calls that one address may make in a minute. */
  openCallsPerMinute: number;
  /** The server stands behind a proxy that says where requests come from. */
  trustProxy: boolean;
  log: boolean;
  /** The log also gets a line for every request. */
  logRequests: boolean;
}

export function readSettings(environment: NodeJS.ProcessEnv = process.env): Settings {
  const text = (name: string) => environment[name]?.trim() || null;
  const list = (name: string) => text(name)?.split(/[\s,]+/) ?? [];
  const number = (name: string, usual: number, most = Number.POSITIVE_INFINITY) => {
    const value = Number(text(name) ?? usual);
    if (!Number.isInteger(value) || value < 0)
      throw new SetupError(`${name} must be a whole number, not "${text(name)}".`);
    if (value > most) throw new SetupError(`${name} must be at most ${most}, not ${value}.`);
    return value;
  };
  const address = (name: string) => {
    const value = text(name);
    if (value && !(/^https?:\/\/[^/\s?#@][^\s?#@]*$/i.test(value) && URL.canParse(value)))
      throw new SetupError(
        `${name} must be an address that begins with http:// or https://, such as http://192.168.1.20:4000.`,
      );
    return value && new URL(value).href.replace(/\/+$/, '');
  };
  /** The first choice is the usual one. */
  const oneOf = (name: string, ...choices: [string, ...string[]]) => {
    const value = text(name) ?? choices[0];
    if (!choices.includes(value))
      throw new SetupError(
        `${name} must be ${choices.map((one) => `"${one}"`).join(' or ')}, not "${value}".`,
      );
    return value;
  };
  const logged = oneOf('LOG', 'on', 'off', 'requests');
  const smtpUrl = text('SMTP_URL');
  // The value is not repeated: it holds a password.
  if (smtpUrl && !(/^smtps?:\/\//i.test(smtpUrl) && URL.canParse(smtpUrl)))
    throw new SetupError('SMTP_URL must be an address such as smtps://name:password@mail.example.com.');
  return {
    port: number('PORT', 4000, HIGHEST_PORT),
    host: text('HOST') ?? '0.0.0.0',
    dataDir: path.resolve(text('DATA_DIR') ?? path.join(root, '.data')),
    salvageDatabase: oneOf('DAMAGED_DATABASE', 'refuse', 'salvage') === 'salvage',
    publicUrl: address('PUBLIC_URL'),
    smtpUrl,
    mailFrom: text('MAIL_FROM') ?? 'Vorla <no-reply@localhost>',
    mailInPort: number('MAIL_IN_PORT', 0, HIGHEST_PORT),
    mailInDomain: text('MAIL_IN_DOMAIN') ?? 'home.localhost',
    webDir: path.resolve(text('WEB_DIR') ?? path.join(root, 'dist', 'web')),
    devAppUrl: address('DEV_APP_URL'),
    fetchOutside: oneOf('FETCH_OUTSIDE', 'on', 'off') === 'on',
    fetchHosts: list('FETCH_HOSTS'),
    videoSiteUrl: address('VIDEO_SITE_URL') ?? 'https://www.youtube.com',
    googleClientIds: list('GOOGLE_CLIENT_IDS'),
    facebookAppId: text('FACEBOOK_APP_ID'),
    facebookAppSecret: text('FACEBOOK_APP_SECRET'),
    appleClientIds: list('APPLE_CLIENT_IDS'),
    applePrivateKey: text('APPLE_PRIVATE_KEY'),
    appleKeyId: text('APPLE_KEY_ID'),
    appleTeamId: text('APPLE_TEAM_ID'),
    googleUrl: address('GOOGLE_URL') ?? 'https://www.googleapis.com',
    facebookUrl: address('FACEBOOK_URL') ?? 'https://graph.facebook.com',
    appleUrl: address('APPLE_URL') ?? 'https://appleid.apple.com',
    homeSettingsOnStart: oneOf('HOME_SETTINGS_ON_START', 'off', 'on') === 'on',
    pushServiceAccount: text('PUSH_SERVICE_ACCOUNT'),
    pushUrl: address('PUSH_URL') ?? 'https://fcm.googleapis.com',
    mapsUrl: address('MAPS_URL') ?? 'https://maps.googleapis.com',
    mapsKey: text('MAPS_KEY'),
    ipLocationUrl: text('IP_LOCATION_URL'),
    completionUrl: address('COMPLETION_URL') ?? 'https://api.openai.com',
    completionKey: text('COMPLETION_KEY'),
    completionModel: text('COMPLETION_MODEL') ?? 'gpt-4o-mini',
    openCallsPerMinute: number('OPEN_CALLS_PER_MINUTE', 60),
    trustProxy: oneOf('TRUST_PROXY', 'off', 'on') === 'on',
    log: logged !== 'off',
    logRequests: logged === 'requests',
  };
}
