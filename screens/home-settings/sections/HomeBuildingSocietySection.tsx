/*
 * Shows the name, number and website of the home's society as typed rows, with all three facts
 * kept under the section's id.
 */
import { t } from '@/core/i18n/translate';
import { RowsList } from '@/ui/rows/RowsList';
import type { FactSectionProps } from '../form/types';
import { useTypedFact } from '../form/useTypedFact';
import { useTypedRow } from './parts/useTypedRow';

/** The society or community that the home is part of. */
export function HomeBuildingSocietySection({ sectionId }: FactSectionProps<'buildingSocietyInfo'>) {
  const name = useTypedRow('societyName', sectionId);
  const number = useTypedRow('societyNumber', sectionId);
  const website = useTypedFact('societyURL', sectionId);

  // The website row appears once a name or a number has a value. Its hidden flag comes after the
  // spread, so nothing in website can override it, and hiding the row clears no stored address.
  return (
    <RowsList
      layoutType="list"
      data={[
        {
          content: [
            name,
            number,
            {
              type: 'header',
              title: t('homeSettingsScreen.buildingSocietyInfo.societyURL'),
              placeholder: t('homeSettingsScreen.addURL'),
              returnKeyType: 'done',
              keyboardType: 'url',
              ...website,
              hidden: !name.value && !number.value,
            },
          ],
        },
      ]}
    />
  );
}
