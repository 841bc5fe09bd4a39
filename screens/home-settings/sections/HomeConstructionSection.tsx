/*
 * Lays out when the home was built, what its parts are made of and, for homes that may be
 * manufactured, who made it. The stored date decides whether the manufacturer group is there at
 * all, and the byManufacturer answer decides whether its typed rows are visible.
 */
import { toDay } from '@/core/dates/dates';
import { t } from '@/core/i18n/translate';
import { RowsList } from '@/ui/rows/RowsList';
import { useHomeSettingsFormContext } from '../form/formContext';
import type { FactSectionProps } from '../form/types';
import { useTypedFact } from '../form/useTypedFact';
import { useChoiceRows } from './parts/useChoiceRows';
import { useRoughDateRow } from './parts/useRoughDateRow';

/**
 * The order here is the order of the rows, and each entry is handed to choiceRow as the field to
 * show.
 */
const PARTS = ['foundation', 'frame', 'facade', 'roofing', 'windowType', 'ventilationType'] as const;

/** Before 1920 no house came from a manufacturer. A house without a date may have. */
const mayBeManufactured = (date: string | null | undefined) => !date || toDay(date) > '1920-01-01';

/** When and of what the home was built. */
export function HomeConstructionSection({ sectionId }: FactSectionProps<'construction'>) {
  const { getFormFields, saveChanges } = useHomeSettingsFormContext();
  const { constructionDate, byManufacturer } = getFormFields(sectionId) ?? {};
  const choiceRow = useChoiceRows(sectionId);
  const company = useTypedFact('company', sectionId);
  const model = useTypedFact('model', sectionId);
  const dateRow = useRoughDateRow({
    field: 'constructionDate',
    section: sectionId,
    stored: constructionDate,
    onSave: (date) => saveChanges('constructionDate', date, sectionId),
  });

  // Without a stored answer byManufacturer is undefined, so company and model start out hidden.
  const typedRow = { type: 'header', returnKeyType: 'done', hidden: !byManufacturer } as const;
  const manufacturer = {
    content: [
      choiceRow('byManufacturer'),
      {
        ...typedRow,
        title: t('homeSettingsScreen.construction.company'),
        placeholder: t('homeSettingsScreen.construction.companyPlaceholder'),
        ...company,
      },
      {
        ...typedRow,
        title: t('homeSettingsScreen.construction.model'),
        placeholder: t('homeSettingsScreen.construction.modelPlaceholder'),
        ...model,
      },
    ],
  };
  const groups = [{ content: [dateRow] }, { content: PARTS.map((part) => choiceRow(part)) }];
  // Days are compared as text, and the limit itself is not later than the limit: "1920-01-01"
  // leaves the manufacturer out, "1920-01-02" brings it in, and so does a missing date.
  return (
    <RowsList
      layoutType="list"
      data={mayBeManufactured(constructionDate?.date) ? [...groups, manufacturer] : groups}
    />
  );
}
