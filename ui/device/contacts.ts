/*
 * Writes contacts to the device's address book, after settling whether the app may do so. Each
 * attempt checks the access first, asks for it if that is still possible, and ends quietly without
 * it.
 */
import { showAlert } from '@/core/alerts/showAlert';
import { ERRORS } from '@/core/errors/names';
import { logError } from '@/core/errors/report';
import { t } from '@/core/i18n/translate';
import { askForContactsAccess, getContactsAccess, writeContact } from '@/platform/system/contacts';
import { openSettings } from './permissions';

type ContactEntry = { title: string; label: string; email: string };

async function mayWriteContacts() {
  const access = await getContactsAccess();
  // A refusal given just now ends the attempt without an alert.
  if (access === 'askable') return (await askForContactsAccess()) === 'granted';
  // The system will not ask again, so the alert leads to the settings. The result is still false:
  // nothing is saved on return, and the user has to start anew.
  if (access === 'blocked') {
    showAlert(
      t('settings.homeInfoList.askContactPermissionTitle'),
      t('settings.homeInfoList.askContactPermissionsText'),
      [
        { text: t('header.cancel'), style: 'cancel' },
        { text: t('settings.homeInfoList.openSettings'), onPress: openSettings },
      ],
    );
  }
  return access === 'granted';
}

/** Saves an e-mail address as a new contact. It never fails; `onSuccess` runs only once the contact is written. */
export async function createContact({ title, label, email }: ContactEntry, onSuccess?: () => void) {
  try {
    if (!(await mayWriteContacts())) return;
    // With two handlers side by side, an error thrown by `onSuccess` is not logged as a failed
    // write but goes to the outer catch.
    await writeContact({ givenName: title, emailAddresses: [{ label, email }] }).then(
      () => onSuccess?.(),
      (error) => logError(ERRORS.CONTACTS.CREATE_CONTACT, error),
    );
  } catch (error) {
    logError(ERRORS.SETTINGS.CREATE_CONTACT, error);
  }
}

/** Saves the address to which mail for a home can be sent. */
export const createHomeContact = (home: string | null | undefined, email: string, onSuccess: () => void) =>
  createContact(
    {
      title: t('settings.homeInfoList.contactName', { home }),
      label: t('settings.homeInfoList.email'),
      email,
    },
    onSuccess,
  );
