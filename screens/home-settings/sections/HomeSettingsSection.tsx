/*
 * Shows the unit, currency and language of a home and, in one variant of the app, a link to help
 * about exporting it. The unit and currency can be changed and are saved through the form, while
 * the language can only be read. The currency is chosen in the search that the parent opens.
 */
import { showAlert } from '@/core/alerts/showAlert';
import { isVorlaApp } from '@/core/config';
import { VORLA_EXPORT_HOME_LINK_EN, VORLA_EXPORT_HOME_LINK_SV } from '@/core/constants/app';
import { isEnglish, t } from '@/core/i18n/translate';
import { openInAppBrowser } from '@/core/links';
import { getCountryCurrency } from '@/data/countries';
import { currencySearch } from '@/ui/pickers/currencySearch';
import type { PlainItem } from '@/ui/rows/listTypes';
import { RowsList } from '@/ui/rows/RowsList';
import { useHomeSettingsFormContext } from '../form/formContext';
import type { FactSectionProps } from '../form/types';
import { useChoiceRows } from './parts/useChoiceRows';

/** What the home is measured, paid for and described in. */
export function HomeSettingsSection({ sectionId, onSearchOpen }: FactSectionProps<'settings'>) {
  const { getFormFields, saveChanges } = useHomeSettingsFormContext();
  const choiceRow = useChoiceRows(sectionId);
  // Read from the whole home and not from the section, because country and language lie beside the
  // settings.
  const { countryISO, language, settings } = getFormFields() ?? {};

  // Without onSearchOpen a press on the currency does nothing.
  const openCurrencies = () =>
    onSearchOpen?.(
      currencySearch({
        chosen: settings?.currency,
        countryISO,
        onChoose: (code) => saveChanges('currency', code, sectionId),
      }),
    );

  // A home without a currency shows that of its country. This is for display only: nothing is
  // saved until a currency is chosen.
  const rows: PlainItem[] = [
    choiceRow('unit'),
    {
      type: 'value',
      chevron: true,
      title: t('homeSettingsScreen.settings.currency'),
      value: settings?.currency || getCountryCurrency(countryISO),
      onPress: openCurrencies,
    },
    {
      type: 'value',
      chevron: true,
      title: t('homeSettingsScreen.settings.language'),
      value: language?.label ? t(`homeSettingsScreen.settings.${language.label as 'en' | 'sv'}`) : '',
      noValueText: t('homeSettingsScreen.select'),
      // The row looks like the others, but a press only tells that the language cannot be changed.
      onPress: () => showAlert('', t('homeSettingsScreen.cannotBeChanged')),
    },
  ];
  const exportHelp = isEnglish() ? VORLA_EXPORT_HOME_LINK_EN : VORLA_EXPORT_HOME_LINK_SV;
  const exportRow: PlainItem = {
    type: 'value',
    chevron: true,
    title: t('homeSettingsScreen.settings.export'),
    noValueText: t('settings.homeInfoList.readMore'),
    onPress: () => void openInAppBrowser(exportHelp),
  };
  // The export group needs both the right app and a link for the current language; otherwise the
  // list has one group.
  return (
    <RowsList
      layoutType="list"
      data={[{ content: rows }, ...(isVorlaApp && exportHelp ? [{ content: [exportRow] }] : [])]}
    />
  );
}
