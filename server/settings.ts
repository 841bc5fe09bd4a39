import path from 'node:path';
import { SetupError } from './errors.ts';

const HIGHEST_PORT = 65_535;

const root = path.join(import.meta.dirname, '..');

export type Settings = ReturnType<typeof readSettings>;

/** Everything that can be set from outside. */
export function readSettings(environment: NodeJS.ProcessEnv = process.env) {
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
    /** The database, the files and, without SMTP_URL, the mails. */
    dataDir: path.resolve(text('DATA_DIR') ?? path.join(root, '.data')),
    /** A damaged database is replaced by what can still be read of it, in place of a refusal to start. */
    salvageDatabase: oneOf('DAMAGED_DATABASE', 'refuse', 'salvage') === 'salvage',
    /** How the server is reached from outside. Without it, addresses follow the request: see addresses.ts. */
    publicUrl: address('PUBLIC_URL'),
    /** Without it, mails become files in dataDir/mail. */
    smtpUrl,
    mailFrom: text('MAIL_FROM') ?? 'Vorla <no-reply@localhost>',
    /** Receives mail to the homes' own addresses; 0 is off. */
    mailInPort: number('MAIL_IN_PORT', 0, HIGHEST_PORT),
    mailInDomain: text('MAIL_IN_DOMAIN') ?? 'home.localhost',
    webDir: path.resolve(text('WEB_DIR') ?? path.join(root, 'dist', 'web')),
    /** Where `npm run dev` serves the app in place of webDir. */
    devAppUrl: address('DEV_APP_URL'),
    /** Whether addresses that people save are visited, for the title of a link or the length of a video. */
    fetchOutside: oneOf('FETCH_OUTSIDE', 'on', 'off') === 'on',
    /** Hosts ("nas.local:8080") that are visited all the same, although they lie in a private network. */
    fetchHosts: list('FETCH_HOSTS'),
    videoSiteUrl: address('VIDEO_SITE_URL') ?? 'https://www.youtube.com',
    /** Client ids that a provider's token must be made for. */
    googleClientIds: list('GOOGLE_CLIENT_IDS'),
    facebookAppId: text('FACEBOOK_APP_ID'),
    facebookAppSecret: text('FACEBOOK_APP_SECRET'),
    appleClientIds: list('APPLE_CLIENT_IDS'),
    /** The sign-in key that Apple gave out, as PEM text, and whose it is. */
    applePrivateKey: text('APPLE_PRIVATE_KEY'),
    appleKeyId: text('APPLE_KEY_ID'),
    appleTeamId: text('APPLE_TEAM_ID'),
    /** Where the providers are asked. */
    googleUrl: address('GOOGLE_URL') ?? 'https://www.googleapis.com',
    facebookUrl: address('FACEBOOK_URL') ?? 'https://graph.facebook.com',
    appleUrl: address('APPLE_URL') ?? 'https://appleid.apple.com',
    /** The app opens the settings of a home that was just made. */
    homeSettingsOnStart: oneOf('HOME_SETTINGS_ON_START', 'off', 'on') === 'on',
    /** The key file of a service account at the push provider for Android. Without it no push messages are sent. */
    pushServiceAccount: text('PUSH_SERVICE_ACCOUNT'),
    pushUrl: address('PUSH_URL') ?? 'https://fcm.googleapis.com',
    /** Outside services behind /outside/; without a key the built-in stand-ins answer. */
    mapsUrl: address('MAPS_URL') ?? 'https://maps.googleapis.com',
    mapsKey: text('MAPS_KEY'),
    /** Answers a JSON object with `countryCode`; `{ip}` in the address stands for the caller's. */
    ipLocationUrl: text('IP_LOCATION_URL'),
    completionUrl: address('COMPLETION_URL') ?? 'https://api.openai.com',
    completionKey: text('COMPLETION_KEY'),
    completionModel: text('COMPLETION_MODEL') ?? 'gpt-4o-mini',
    /** Sign-in, sign-up and reset calls that one address may make in a minute. */
    openCallsPerMinute: number('OPEN_CALLS_PER_MINUTE', 60),
    /** The server stands behind a proxy that says where requests come from. */
    trustProxy: oneOf('TRUST_PROXY', 'off', 'on') === 'on',
    log: logged !== 'off',
    /** The log also gets a line for every request. */
    logRequests: logged === 'requests',
  };
}
