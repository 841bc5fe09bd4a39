/** What the server tells people, in both languages. Some texts the app compares letter for letter: they are alike. */
const MESSAGES = {
  unauthorized: { en: 'Unauthorized', sv: 'Unauthorized' },
  notYours: { en: 'You have no access to this.', sv: 'Du har inte tillgång till detta.' },
  gone: { en: 'This no longer exists.', sv: 'Det här finns inte längre.' },
  badRequest: { en: 'The request could not be read.', sv: 'Begäran kunde inte läsas.' },
  tooLarge: { en: 'This is too large to be received.', sv: 'Det här är för stort för att tas emot.' },
  tooComplex: {
    en: 'The request asks for too much at once.',
    sv: 'Begäran frågar efter för mycket på en gång.',
  },
  tooLongToKeep: {
    en: 'This is too long to be saved: one item holds {most} MB of text at most. Shorten it or divide it.',
    sv: 'Det här är för långt för att sparas: ett objekt rymmer högst {most} MB text. Korta ner det eller dela upp det.',
  },
  tooManyAtOnce: {
    en: 'This is too much to copy or move at once. Choose fewer and try again.',
    sv: 'Det här är för mycket att kopiera eller flytta på en gång. Välj färre och försök igen.',
  },
  tooManyTries: {
    en: 'Too many tries. Wait a minute and try again.',
    sv: 'För många försök. Vänta en minut och försök igen.',
  },
  dailyLimit: {
    en: 'The limit for one day has been reached. Try again tomorrow.',
    sv: 'Gränsen för en dag har nåtts. Försök igen i morgon.',
  },
  failed: {
    en: 'Something went wrong on the server. Try again.',
    sv: 'Något gick fel på servern. Försök igen.',
  },
  diskFull: {
    en: "The home's server has no room left, so nothing new can be saved. Ask whoever looks after it to make room, then try again. Nothing that was saved is lost.",
    sv: 'Hemmets server har slut på utrymme, så inget nytt kan sparas. Be den som sköter servern att frigöra plats och försök sedan igen. Inget som redan är sparat har gått förlorat.',
  },
  missing: { en: 'Something is missing: {what}.', sv: 'Något saknas: {what}.' },
  pictureTooLarge: {
    en: 'This picture has too many points. Make it smaller and try again.',
    sv: 'Den här bilden har för många bildpunkter. Förminska den och försök igen.',
  },
  titleTaken: { en: 'This folder title is already in use.', sv: 'Det finns redan en mapp med det namnet.' },
  changedMeanwhile: {
    en: 'Somebody else has changed this meanwhile.',
    sv: 'Någon annan har ändrat det här under tiden.',
  },
  titleTakenThere: {
    en: 'That home already has a folder called "{title}". Rename one of them and try again.',
    sv: 'Det hemmet har redan en mapp som heter ”{title}”. Byt namn på en av dem och försök igen.',
  },
  titleTooLong: {
    en: 'A title can have {most} characters at most.',
    sv: 'Ett namn får ha högst {most} tecken.',
  },
  badDate: { en: 'The date could not be read.', sv: 'Datumet kunde inte läsas.' },
  codeTaken: {
    en: 'Something else in this home already has this code.',
    sv: 'Något annat i det här hemmet har redan den här koden.',
  },
  badAddress: {
    en: 'Nothing could be fetched from this address.',
    sv: 'Ingenting kunde hämtas från den här adressen.',
  },
  cannotConvert: {
    en: 'This cannot be turned into that kind of item.',
    sv: 'Det här kan inte göras om till den sortens innehåll.',
  },
  notForPeople: {
    en: 'This kind of item cannot be made, changed or moved by hand.',
    sv: 'Den här sortens innehåll kan inte skapas, ändras eller flyttas för hand.',
  },
  badFile: { en: 'This file cannot be read.', sv: 'Filen kan inte läsas.' },
  badFiles: { en: 'None of these files can be read.', sv: 'Ingen av filerna kan läsas.' },

  // Accounts and homes
  userExists: { en: 'User already exists', sv: 'User already exists' },
  emailInUse: { en: 'The email is already in use', sv: 'The email is already in use' },
  badEmail: { en: 'Enter a valid e-mail address.', sv: 'Ange en giltig e-mailadress.' },
  weakPassword: {
    en: 'The password needs at least 6 characters, with a letter and a digit or symbol.',
    sv: 'Lösenordet måste ha minst 6 tecken, varav en bokstav (a–z) och en siffra eller symbol.',
  },
  passwordsDiffer: { en: 'The two passwords differ.', sv: 'De två lösenorden är olika.' },
  consentsNeeded: {
    en: 'An account needs your consent to the terms and the privacy policy.',
    sv: 'För att ha ett konto måste du godkänna villkoren och integritetspolicyn.',
  },
  wrongCombination: {
    en: 'The e-mail address or the password is incorrect.',
    sv: 'E-mailadressen eller lösenordet är fel.',
  },
  wrongPassword: { en: 'That password is incorrect.', sv: 'Lösenordet är fel.' },
  accountLockWarning: {
    en: 'That password is incorrect. One more wrong try locks the account.',
    sv: 'Lösenordet är fel. Ett felaktigt försök till låser kontot.',
  },
  accountIsLocked: {
    en: 'This account has been locked. You can try again in 15 minutes.',
    sv: 'Kontot har låsts. Du kan försöka igen om 15 minuter.',
  },
  blockedAccount: { en: 'This account has been blocked.', sv: 'Kontot har spärrats.' },
  noAccount: { en: 'No account belongs to this sign-in.', sv: 'Inget konto hör till den här inloggningen.' },
  providerRefused: {
    en: '{provider} did not confirm the sign-in. Try again, or use your e-mail address.',
    sv: '{provider} bekräftade inte inloggningen. Försök igen eller använd din e-mailadress.',
  },
  providerWithoutEmail: {
    en: '{provider} gave no confirmed e-mail address. Sign up with your e-mail address instead.',
    sv: '{provider} lämnade ingen bekräftad e-mailadress. Skapa kontot med din e-mailadress i stället.',
  },
  wrongCode: { en: 'The code is incorrect or has run out.', sv: 'Koden är fel eller har gått ut.' },
  tooManyCodes: {
    en: 'Too many codes have been sent. Try again in 15 minutes.',
    sv: 'För många koder har skickats. Försök igen om 15 minuter.',
  },
  alreadyMember: {
    en: 'A user with that e-mail already has access to this home.',
    sv: 'En användare med den e-mailadressen har redan tillgång till hemmet.',
  },
  ownerCannotLeave: {
    en: 'The owner cannot leave a home, only delete it.',
    sv: 'Ägaren kan inte lämna ett hem, bara radera det.',
  },
  pictureNeeded: { en: 'Choose a picture and try again.', sv: 'Välj en bild och försök igen.' },
} satisfies Record<string, { en: string; sv: string }>;

/**
 * The exact names above, not just any string: `satisfies` checks the texts but keeps the keys,
 * where a type written on `MESSAGES` itself would widen them to `string`. A new entry is therefore
 * known here at once, and one that is renamed or removed stops its callers from compiling. The
 * same check demands both languages, so an entry with only `en` does not compile.
 */
export type MessageKey = keyof typeof MESSAGES;
/**
 * These are also the field names within each entry, as `message` looks a text up by them. A third
 * language has to be added here, in the `satisfies` clause and in every entry, or the lookup no
 * longer compiles. Nothing falls back to English at run time, unlike `tellEvent`, which takes any
 * string: with `de` the lookup would give undefined and `replace` would throw. So a language that
 * comes from outside must be narrowed to one of these two first.
 */
export type Language = 'en' | 'sv';

/**
 * Fills each `{name}` from `values`: `titleTooLong` in English with `{ most: '80' }` gives "A
 * title can have 80 characters at most." A name without a value stays in its braces, while an
 * empty string is put in, because `??` passes over only null and undefined. The names are not
 * checked by the compiler, so both languages of an entry and its callers must agree on them.
 * Numbers have to be made strings by the caller. The replacement is a function, so a folder title
 * with `$&` in it appears as typed, and braces inside a value are not filled in turn.
 */
export const message = (key: MessageKey, language: Language, values: Record<string, string> = {}) =>
  MESSAGES[key][language].replace(/\{(\w+)\}/g, (all, name: string) => values[name] ?? all);
