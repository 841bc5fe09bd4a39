/*
 * Shows the home's e-mail address with one row that copies it and one that makes a contact of it.
 * Once the contact is stored, its button gives way to a row with the name it was stored under. A
 * change of the home's title brings the button back.
 */
import { useState } from 'react';
import { t } from '@/core/i18n/translate';
import { copyText } from '@/platform/input/clipboard';
import { copying } from '@/ui/animations/copying';
import { createHomeContact } from '@/ui/device/contacts';
import { useOnChange } from '@/ui/hooks/useOnChange';
import { AppIcons } from '@/ui/icons/registry';
import type { PlainItem } from '@/ui/rows/listTypes';
import { RowsList } from '@/ui/rows/RowsList';
import { FontStyle, iconSize } from '@/ui/tokens';
import { useHomeSettingsFormContext } from '../form/formContext';

/** The home's own e-mail address. What is sent to it lands in the inbox. */
export function HomeInboxSection() {
  // The defaults let the rows render before the form has any fields, and they stand in for
  // undefined only.
  const { email = '', title = '' } = useHomeSettingsFormContext().getFormFields() ?? {};
  // Kept in this component and not in the form, so the button is back when the section is mounted
  // anew.
  const [isStored, setStored] = useState(false);
  // The contact has the old name.
  useOnChange(title, () => setStored(false));

  const contactRow: PlainItem = isStored
    ? { type: 'header', title: t('homeSettingsScreen.homeEmail.storedAs'), value: title }
    : {
        type: 'value',
        title: t('settings.homeInfoList.alertSaveButton'),
        icon: AppIcons.CONTACT.free,
        iconSize: iconSize.normal,
        // The row switches in the callback and not on the press, so it stays a button until
        // createHomeContact calls back.
        onPress: () => void createHomeContact(title, email, () => setStored(true)),
      };
  const rows: PlainItem[] = [
    {
      type: 'header',
      title: t('homeSettingsScreen.settings.address'),
      value: email,
      textStyle: FontStyle.TEXT_SMALL,
    },
    {
      type: 'value',
      title: t('settings.homeInfoList.alertCopyButton'),
      icon: AppIcons.COPY.free,
      iconSize: iconSize.normal,
      animationSource: copying,
      onPress: () => void copyText(email),
    },
    contactRow,
  ];
  return (
    <RowsList
      layoutType="list"
      data={[
        {
          content: rows,
          tableBottomText: t('homeSettingsScreen.settings.additionalText'),
          tableBottomTextAlign: 'left',
        },
      ]}
    />
  );
}
