import { isVorlaApp } from '@/core/config';
import { t } from '@/core/i18n/translate';
import { HOME_TYPES, type HomeType } from '@/data/homeSettings';
import { RowsList } from '@/ui/rows/RowsList';
import { useHomeSettingsFormContext } from '../form/formContext';
import type { FactSectionProps } from '../form/types';
import { useChoiceRows } from './parts/useChoiceRows';

const typeTitle = (type: HomeType) => t(`homeSettingsScreen.basicInfo.${type}`);

/** What kind of home it is, and how it is held and used. The answers decide which other sections are shown. */
export function HomeTypeSection({ sectionId }: FactSectionProps<'basicInfo'>) {
  const { getFormFields, showPickerOverlay } = useHomeSettingsFormContext();
  const homeType = getFormFields(sectionId)?.homeType;
  const choiceRow = useChoiceRows(sectionId);
  const types = Object.values(HOME_TYPES).map((type) => ({ id: type, title: typeTitle(type) }));
  const hidden = !isVorlaApp;

  const rows = [
    {
      ...choiceRow('homeType'),
      // The server offers no types: the app knows them, and goes by them.
      value: homeType ? typeTitle(homeType as HomeType) : '',
      onPress: () => showPickerOverlay('homeType', sectionId, types),
      hidden,
    },
    { ...choiceRow('ownership'), hidden },
    { ...choiceRow('usage'), hidden },
    choiceRow('partOfSociety', t('homeSettingsScreen.enter')),
  ];
  return <RowsList layoutType="list" data={[{ content: rows }]} />;
}
