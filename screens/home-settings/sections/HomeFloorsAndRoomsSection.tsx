/*
 * Shows the areas, floors and rooms of a home, with totals below the areas and the rooms. Areas
 * are typed in rows of their own, while counts are chosen in the form's picker overlay. Both
 * totals are worked out anew from the form's fields on each render, so they are not stored here.
 */
import { t } from '@/core/i18n/translate';
import { HOME_TYPES } from '@/data/homeSettings';
import type { Measure } from '@/data/homes/facts';
import { formatNumber, getLanguageFormat, readAmount } from '@/ui/popups/amount/numberText';
import type { PlainItem } from '@/ui/rows/listTypes';
import { RowsList } from '@/ui/rows/RowsList';
import { useHomeSettingsFormContext } from '../form/formContext';
import type { FactSectionProps } from '../form/types';
import { getMeasurementValue } from '../form/units';
import { AreaRow } from './parts/AreaRow';
import { useChoiceRows } from './parts/useChoiceRows';

const AREAS = ['livingArea', 'ancillaryArea'] as const;
const ROOMS = ['bedrooms', 'bathrooms', 'separateWC', 'otherRooms'] as const;
/**
 * Keeps countRow to the fields that hold a count. Basement and attic are choices and go through
 * choiceRow.
 */
type Count = 'floors' | (typeof ROOMS)[number];

const MOST_OTHER_ROOMS = { numericPicker: true, minValue: 0, maxValue: 99 };

/** As it is typed, an area is text. The sum is rounded, or 0.1 and 0.2 would be more than 0.3. */
const totalOf = (areas: (Measure | null | undefined)[]) => {
  // An area that is missing becomes empty text, and one for which readAmount gives null or
  // undefined adds 0, so a half-filled section still has a sum.
  const total = areas.reduce((sum, area) => sum + (readAmount(String(area?.value ?? '')) ?? 0), 0);
  // 0.1 and 0.2 add up to 0.30000000000000004, which toFixed makes "0.30" and Number makes 0.3.
  return Number(total.toFixed(2));
};

/** How large the home is. */
export function HomeFloorsAndRoomsSection({ sectionId }: FactSectionProps<'roomsAndFloors'>) {
  const { getFormFields, showNumericPickerOverlay } = useHomeSettingsFormContext();
  const choiceRow = useChoiceRows(sectionId);
  const home = getFormFields();
  const facts = getFormFields(sectionId) ?? {};

  const totalArea = totalOf(AREAS.map((field) => facts[field]));
  // Missing counts add 0: three bedrooms and one bathroom with nothing else stored give 4.
  const totalRooms = ROOMS.reduce((sum, field) => sum + (facts[field] ?? 0), 0);
  const unit = facts.ancillaryArea?.unit || getMeasurementValue(home?.settings?.unit, home?.countryISO);

  // A stored 0 gives the same empty value as a missing count.
  const countRow = (field: Count): PlainItem => ({
    type: 'value',
    chevron: true,
    title: t(`homeSettingsScreen.roomsAndFloors.${field}`),
    value: facts[field] || '',
    noValueText: t('homeSettingsScreen.enter'),
    // Only otherRooms brings its own range, 0 to 99. The other counts leave the range to the
    // overlay.
    onPress: () =>
      showNumericPickerOverlay(field, sectionId, field === 'otherRooms' ? MOST_OTHER_ROOMS : undefined),
  });

  const areas = {
    content: AREAS.map((field) => ({
      id: field,
      component: (
        <AreaRow title={t(`homeSettingsScreen.roomsAndFloors.${field}`)} field={field} section={sectionId} />
      ),
    })),
    tableBottomText: totalArea
      ? t('homeSettingsScreen.roomsAndFloors.totalArea', {
          count: formatNumber(String(totalArea), getLanguageFormat()),
          unit,
        })
      : null,
  };
  const floors = { content: [countRow('floors'), choiceRow('basement'), choiceRow('attic')] };
  const rooms = {
    content: ROOMS.map(countRow),
    tableBottomText: totalRooms
      ? t('homeSettingsScreen.roomsAndFloors.totalRooms', { count: totalRooms })
      : null,
  };
  const isApartment = home?.basicInfo?.homeType === HOME_TYPES.APARTMENT;
  // An apartment loses the whole floors group, so basement and attic go with it.
  return <RowsList layoutType="list" data={isApartment ? [areas, rooms] : [areas, floors, rooms]} />;
}
