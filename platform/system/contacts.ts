/*
 * Reduces the address book's permission to three answers, for looking and for asking alike, and
 * adds contacts. Writing does not ask by itself, so access has to be granted before it.
 */
import {
  Contact,
  type ContactsPermissionResponse,
  getPermissionsAsync,
  requestPermissionsAsync,
} from 'expo-contacts';

export type ContactsAccess = 'granted' | 'askable' | 'blocked';
export type NewContact = { givenName: string; emailAddresses: { label: string; email: string }[] };

function accessOf({ granted, canAskAgain }: ContactsPermissionResponse): ContactsAccess {
  // A grant settles it, whatever `canAskAgain` says. With both false the answer is 'blocked'.
  if (granted) return 'granted';
  return canAskAgain ? 'askable' : 'blocked';
}

export const getContactsAccess = async () => accessOf(await getPermissionsAsync());
export const askForContactsAccess = async () => accessOf(await requestPermissionsAsync());

export async function writeContact({ givenName, emailAddresses }: NewContact): Promise<void> {
  await Contact.create({
    givenName,
    emails: emailAddresses.map(({ label, email }) => ({ label, address: email })),
  });
}
