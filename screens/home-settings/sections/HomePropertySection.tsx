/*
 * Shows the property's designation and the size of its plot in two groups, and leaves out the
 * designation for aircraft and boats.
 */
import { t } from '@/core/i18n/translate';
import { HOME_TYPES } from '@/data/homeSettings';
import { RowsList } from '@/ui/rows/RowsList';
import { useHomeSettingsFormContext } from '../form/formContext';
import type { FactSectionProps } from '../form/types';
import { useTypedFact } from '../form/useTypedFact';
import { AreaRow } from './parts/AreaRow';

/**
 * Typed as unknown so that includes takes whatever the form holds, also undefined.
 */
const WITHOUT_DESIGNATION: readonly unknown[] = [HOME_TYPES.AIRCRAFT, HOME_TYPES.BOAT];

/** The ground that the home stands on. */
export function HomePropertySection({ sectionId }: FactSectionProps<'property'>) {
  const homeType = useHomeSettingsFormContext().getFormFields('basicInfo')?.homeType;
  // No section id is given here, unlike for the plot size, so the two facts are not addressed in
  // the same way.
  const designation = useTypedFact('propertyName');

  const plotSize = (
    <AreaRow title={t('homeSettingsScreen.property.plotArea')} field="plotSize" section={sectionId} />
  );
  const groups = [
    {
      content: [
        {
          type: 'header' as const,
          title: t('homeSettingsScreen.property.propertyName'),
          placeholder: t('homeSettingsScreen.enter'),
          returnKeyType: 'done' as const,
          ...designation,
        },
      ],
    },
    { content: [{ id: 'plotSize', component: plotSize }] },
  ];
  // slice drops the first group, so the designation must stay first in groups. A home without a
  // type keeps both.
  return (
    <RowsList layoutType="list" data={WITHOUT_DESIGNATION.includes(homeType) ? groups.slice(1) : groups} />
  );
}
