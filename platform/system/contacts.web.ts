import { saveFile } from '../sharing/saveFile.web';
import type { ContactsAccess, NewContact } from './contacts';

export const getContactsAccess = async (): Promise<ContactsAccess> => 'granted';
export const askForContactsAccess = getContactsAccess;

const escaped = (text: string) => text.replace(/[\\,;]/g, '\\$&').replace(/[\r\n]+/g, '\\n');

/** A browser cannot reach the address book: it saves a visiting card, which every address book opens. */
export async function writeContact({ givenName, emailAddresses }: NewContact): Promise<void> {
  const card = [
    'BEGIN:VCARD',
    'VERSION:3.0',
    `N:;${escaped(givenName)};;;`,
    `FN:${escaped(givenName)}`,
    ...emailAddresses.map(({ email }) => `EMAIL;TYPE=INTERNET:${escaped(email)}`),
    'END:VCARD',
    '',
  ];
  saveFile(new File([card.join('\r\n')], `${givenName || 'contact'}.vcf`, { type: 'text/vcard' }));
}
