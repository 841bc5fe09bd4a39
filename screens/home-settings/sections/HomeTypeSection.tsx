import { isVorlaApp } from '@/core/config';
import { t } from '@/core/i18n/translate';
import { HOME_TYPES, type HomeType } from '@/data/homeSettings';
import type { RowsListItem } from '@/ui/rows/listTypes';
import { RowsList } from '@/ui/rows/RowsList';
import { useHomeSettingsFormContext } from '../formContext';
import type { FactSectionProps } from '../types';

const typeTitle = (type: HomeType) => t(`homeSettingsScreen.basicInfo.${type}`);

/** What kind of home it is, and how it is held and used. The answers decide which other sections are shown. */
export function HomeTypeSection({ sectionId }: FactSectionProps<'basicInfo'>) {
  const { getFormFields, getFieldAttribute, showPickerOverlay } = useHomeSettingsFormContext();
  const { homeType, ownership, usage, partOfSociety } = getFormFields(sectionId) ?? {};
  const row = { type: 'value', chevron: true, placeholder: t('homeSettingsScreen.select') } as const;

  const rows: RowsListItem[] = [
    {
      ...row,
      title: t('homeSettingsScreen.basicInfo.homeType'),
      value: homeType ? typeTitle(homeType as HomeType) : '',
      onPress: () =>
        showPickerOverlay(
          'homeType',
          sectionId,
          Object.values(HOME_TYPES).map((type) => ({ id: type, title: typeTitle(type) })),
        ),
      hidden: !isVorlaApp,
    },
    ...Object.entries({ ownership, usage }).map(([field, value]) => ({
      ...row,
      title: t(`homeSettingsScreen.basicInfo.${field as 'ownership' | 'usage'}`),
      value: value ? getFieldAttribute(field, value, sectionId) : '',
      onPress: () => showPickerOverlay(field, sectionId),
      hidden: !isVorlaApp,
    })),
    {
      ...row,
      title: t('homeSettingsScreen.basicInfo.partOfSociety'),
      placeholder: t('homeSettingsScreen.enter'),
      value:
        typeof partOfSociety === 'boolean'
          ? getFieldAttribute('partOfSociety', partOfSociety, sectionId)
          : '',
      onPress: () => showPickerOverlay('partOfSociety', sectionId),
    },
  ];
  return <RowsList layoutType="list" data={[{ content: rows }]} />;
}
