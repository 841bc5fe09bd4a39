/*
 * Holds the words of the account's mails and pages, once in English and once in Swedish, under the
 * same keys. Callers pick a language with `TEXTS[language]` and then read a text or call a
 * function that fills in names, addresses and dates. The mail functions return a whole `Letter`,
 * while the page texts are single pieces that the page puts together. Limits such as one hour, 15
 * minutes or 6 characters are merely told here, so they must change along with the code that keeps
 * them.
 */
import type { Language } from '../../messages.ts';
import type { Letter } from '../letter.ts';

// The words of the account's mails and pages.

interface Invitation {
  /**
   * Stands in the subject as well as in the closing note, so it has to fit on one line.
   */
  inviter: string;
  home: string;
}

interface InvitationMail extends Invitation {
  /**
   * Null or empty gives a greeting without a name: 'Hello,' in place of 'Hello Ann,'.
   */
  name: string | null;
  url: string;
  /**
   * Shown as a day without a time, in the time zone of the server process.
   */
  until: Date;
}

interface StatusMail {
  /**
   * The title of the asset, or its `asset_id` when it has no title.
   */
  asset: string;
  /**
   * The text of the record as it stands. It is not translated, so a Swedish mail can end in
   * 'broken'.
   */
  status: string;
  /**
   * Comes from `nameOf`, so it is an e-mail address when the person has given no name.
   */
  sender: string;
}

/**
 * The locale is passed apart from the language key because it sets the order of the parts: 'en-GB'
 * gives '2 January 2030' and 'sv-SE' gives '2 januari 2030', where a bare 'en' would put the month
 * first.
 */
const day = (date: Date, locale: string) => date.toLocaleDateString(locale, { dateStyle: 'long' });

/**
 * The pattern for the other language: its type is taken from this object, so a key added here must
 * be added there before the code compiles. `as const` would break that, since the type would then
 * demand these very words.
 */
const en = {
  openApp: 'Open Vorla',

  resetMail: (url: string): Letter => ({
    subject: 'Reset your password',
    paragraphs: ['You have asked for a new password for your Vorla account.'],
    link: { label: 'Choose a new password', url },
    note: 'The link works once, for one hour. If you did not ask for it, ignore this e-mail: your password stays as it is.',
  }),
  reset: {
    title: 'Choose a new password',
    about: (email: string) => `For the account ${email}.`,
    password: 'New password',
    again: 'New password again',
    rule: 'At least 6 characters, with a letter and a digit or symbol.',
    save: 'Save password',
  },
  resetDone: {
    title: 'Your password has been changed',
    text: 'You have been signed out on all devices. Go back to the app and sign in with your new password.',
  },
  resetGone: {
    title: 'This link no longer works',
    text: 'It has been used, or it is more than an hour old. Ask for a new one with “Forgot password?” in the app.',
  },
  resetSent: {
    title: 'Look in your mailbox',
    text: 'We have sent you a link. Choose a new password with it, then sign in and answer the invitation.',
  },

  // The code has a field of its own in the letter, where the reset mail has a link.
  codeMail: (code: string): Letter => ({
    subject: 'Your verification code',
    paragraphs: ['Enter this code in the app to move your Vorla account to this e-mail address.'],
    code,
    note: 'The code works for 15 minutes. If you did not ask for it, ignore this e-mail and give the code to nobody.',
  }),

  invited: 'You are invited',
  // Also the subject of the mail below, which keeps the two alike.
  invitation: ({ inviter, home }: Invitation) => `${inviter} has invited you to share the home ${home}`,
  // `about` gathers what is left over, the inviter and the home, which is just what `invitation`
  // takes. The declared return type is needed: without it the type of `en` would depend on itself
  // through `en.invitation`.
  invitationMail: ({ name, url, until, ...about }: InvitationMail): Letter => ({
    subject: en.invitation(about),
    paragraphs: [
      name ? `Hello ${name},` : 'Hello,',
      `Vorla keeps the record of a home: its photos, receipts, manuals and tasks. Accept, and you can see, add and change everything in ${about.home}.`,
      'Begin with the link, also if you have an account: the app shows the invitation once your address is confirmed there.',
    ],
    link: { label: 'Open the invitation', url },
    note: `The invitation holds until ${day(until, 'en-GB')}. If you do not know ${about.inviter}, ignore this e-mail.`,
  }),
  invitationPage: {
    // The numbers are part of the words: this is step 1 and `proveLater` is step 2, so they belong
    // together and in this order.
    signUp: (email: string) =>
      `1. Create a Vorla account with the address ${email}, in the app or here in the browser. When you are asked for a home of your own, come back to this page instead.`,
    proveLater: '2. Enter the new account’s password, to confirm that it is yours.',
    noAccount: 'There is no account with this address yet. Create it first.',
    // Names the address, because the app may be signed in with another account.
    answer: (email: string) =>
      `Your address is confirmed. Open Vorla, signed in as ${email}, and accept the invitation there.`,
    // For an address that has its account already. It carries no number, since there is no first
    // step to take.
    prove: (email: string) =>
      `There is an account for ${email}. Enter its password to confirm that it is yours.`,
    password: 'Password',
    confirm: 'Confirm',
    unknown: 'Forgotten the password, or never made this account?',
    reset: 'Send me a link for a new password',
  },
  invitationGone: {
    title: 'This invitation is no longer open',
    text: 'It has been answered or recalled, or it has run out. Ask the owner of the home for a new one if you need it.',
  },

  statusMail: ({ asset, status, sender }: StatusMail): Letter => ({
    subject: `New status for ${asset}`,
    paragraphs: [`${sender} has updated the status of ${asset}: ${status}`],
  }),
};

/**
 * The annotation makes a missing or misspelt key an error and gives the functions their parameter
 * types, so these are not repeated below.
 */
const sv: typeof en = {
  openApp: 'Öppna Vorla',

  resetMail: (url) => ({
    subject: 'Återställ ditt lösenord',
    paragraphs: ['Du har bett om ett nytt lösenord till ditt Vorla-konto.'],
    link: { label: 'Välj ett nytt lösenord', url },
    note: 'Länken fungerar en gång, i en timme. Om du inte har bett om den kan du bortse från mailet: ditt lösenord ändras inte.',
  }),
  reset: {
    title: 'Välj ett nytt lösenord',
    about: (email) => `För kontot ${email}.`,
    password: 'Nytt lösenord',
    again: 'Upprepa lösenordet',
    rule: 'Minst 6 tecken, varav en bokstav (a–z) och en siffra eller symbol.',
    save: 'Spara lösenordet',
  },
  resetDone: {
    title: 'Ditt lösenord har ändrats',
    text: 'Du har loggats ut på alla enheter. Gå tillbaka till appen och logga in med ditt nya lösenord.',
  },
  resetGone: {
    title: 'Länken fungerar inte längre',
    text: 'Den har redan använts eller är äldre än en timme. Be om en ny med ”Glömt lösenordet?” i appen.',
  },
  resetSent: {
    title: 'Titta i din inkorg',
    text: 'Vi har skickat en länk till dig. Välj ett nytt lösenord med den, logga sedan in och svara på inbjudan.',
  },

  codeMail: (code) => ({
    subject: 'Din verifieringskod',
    paragraphs: ['Ange koden i appen för att flytta ditt Vorla-konto till den här e-mailadressen.'],
    code,
    note: 'Koden gäller i 15 minuter. Om du inte har bett om den kan du bortse från mailet. Ge inte koden till någon.',
  }),

  invited: 'Du är inbjuden',
  invitation: ({ inviter, home }) => `${inviter} har bjudit in dig att dela hemmet ${home}`,
  // `sv` can refer to itself here because its type is declared and not inferred.
  invitationMail: ({ name, url, until, ...about }) => ({
    subject: sv.invitation(about),
    paragraphs: [
      name ? `Hej ${name}!` : 'Hej!',
      `Vorla samlar allt om ett hem: foton, kvitton, manualer och uppgifter. Tackar du ja kan du se, lägga till och ändra allt i ${about.home}.`,
      'Börja med länken, även om du har ett konto: appen visar inbjudan när din adress har bekräftats där.',
    ],
    link: { label: 'Öppna inbjudan', url },
    note: `Inbjudan gäller till den ${day(until, 'sv-SE')}. Om du inte känner ${about.inviter} kan du bortse från mailet.`,
  }),
  invitationPage: {
    signUp: (email) =>
      `1. Skapa ett Vorla-konto med adressen ${email}, i appen eller här i webbläsaren. När du ombeds skapa ett eget hem går du i stället tillbaka till den här sidan.`,
    proveLater: '2. Ange det nya kontots lösenord för att bekräfta att det är ditt.',
    noAccount: 'Det finns inget konto med den här adressen än. Skapa det först.',
    answer: (email) =>
      `Din adress är bekräftad. Öppna Vorla, inloggad som ${email}, och tacka ja till inbjudan där.`,
    prove: (email) => `Det finns ett konto för ${email}. Ange lösenordet för att bekräfta att det är ditt.`,
    password: 'Lösenord',
    confirm: 'Bekräfta',
    unknown: 'Har du glömt lösenordet, eller aldrig skapat kontot?',
    reset: 'Skicka en länk för nytt lösenord',
  },
  invitationGone: {
    title: 'Inbjudan gäller inte längre',
    text: 'Den har besvarats, återkallats eller gått ut. Be hemmets ägare om en ny om du behöver det.',
  },

  // The words are in the receiver's language, but the three values go in as they come: 'Anna har
  // uppdaterat statusen för Pump: broken'.
  statusMail: ({ asset, status, sender }) => ({
    subject: `Ny status för ${asset}`,
    paragraphs: [`${sender} har uppdaterat statusen för ${asset}: ${status}`],
  }),
};

/**
 * A language without its texts does not compile. `languageSpokenBy` casts the stored value without
 * a check, so what `updateUser` accepts as a language has to match these keys.
 */
export const TEXTS: Record<Language, typeof en> = { en, sv };
