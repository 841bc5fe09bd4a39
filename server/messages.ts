/** What the server tells people, in both languages. Some texts the app compares letter for letter: they are alike. */
export const MESSAGES = {
  unauthorized: { en: 'Unauthorized', sv: 'Unauthorized' },
  notYours: { en: 'You have no access to this.', sv: 'Du har inte tillgång till detta.' },
  gone: { en: 'This no longer exists.', sv: 'Det här finns inte längre.' },
  badRequest: { en: 'The request could not be read.', sv: 'Begäran kunde inte läsas.' },
  tooLarge: { en: 'This is too large to be received.', sv: 'Det här är för stort för att tas emot.' },
  tooComplex: {
    en: 'The request asks for too much at once.',
    sv: 'Begäran frågar efter för mycket på en gång.',
  },
  tooManyTries: {
    en: 'Too many tries. Wait a minute and try again.',
    sv: 'För många försök. Vänta en minut och försök igen.',
  },
  failed: {
    en: 'Something went wrong on the server. Try again.',
    sv: 'Något gick fel på servern. Försök igen.',
  },
  notBuilt: { en: 'The server cannot do this yet.', sv: 'Servern kan inte göra detta än.' },
  missing: { en: 'Something is missing: {what}.', sv: 'Något saknas: {what}.' },
  pictureTooLarge: {
    en: 'This picture has too many points. Make it smaller and try again.',
    sv: 'Den här bilden har för många bildpunkter. Förminska den och försök igen.',
  },
  titleTaken: { en: 'This folder title is already in use.', sv: 'Det finns redan en mapp med det namnet.' },
  titleTakenThere: {
    en: 'That home already has a folder called "{title}". Rename one of them and try again.',
    sv: 'Det hemmet har redan en mapp som heter ”{title}”. Byt namn på en av dem och försök igen.',
  },
  titleTooLong: {
    en: 'A title can have {most} characters at most.',
    sv: 'Ett namn får ha högst {most} tecken.',
  },
  noCover: {
    en: 'Only a picture or a document of this home can be the cover.',
    sv: 'Bara en bild eller ett dokument i det här hemmet kan vara omslag.',
  },
  badFile: { en: 'This file cannot be read.', sv: 'Filen kan inte läsas.' },
} satisfies Record<string, { en: string; sv: string }>;

export type MessageKey = keyof typeof MESSAGES;
export type Language = 'en' | 'sv';

export const message = (key: MessageKey, language: Language, values: Record<string, string> = {}) =>
  MESSAGES[key][language].replace(/\{(\w+)\}/g, (all, name: string) => values[name] ?? all);
