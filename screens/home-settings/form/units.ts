import { weakMemoize } from '@/core/memo';
import { IMPERIAL_UNIT_COUNTRIES, MEASUREMENT_TYPES, UNIT_TYPES, type UnitType } from '@/data/homeSettings';
import type { Measure } from '@/data/homes/facts';
import type { Home } from '@/data/records';
import { withFields } from './parts/formFields';

/** Where a home keeps its areas. */
const AREAS = [
  { section: 'property', field: 'plotSize' },
  { section: 'roomsAndFloors', field: 'livingArea' },
  { section: 'roomsAndFloors', field: 'ancillaryArea' },
] as const;

const SQUARE_FEET_IN_SQUARE_METRE = 10.7639;

type Chosen = string | null | undefined;

/** The system that the household has chosen, else the usual one of the country. */
function getUnitValue(unit: Chosen, countryISO: Chosen): UnitType {
  if (unit) return unit as UnitType;
  return IMPERIAL_UNIT_COUNTRIES.includes(countryISO ?? '') ? UNIT_TYPES.IMPERIAL : UNIT_TYPES.METRIC;
}

/** In what an area is measured that has no unit of its own. */
export const getMeasurementValue = (unit: Chosen, countryISO: Chosen): string =>
  MEASUREMENT_TYPES[getUnitValue(unit, countryISO)];

/**
 * The shortest number for the same area, up to two decimals. So 1000 square feet that were stored as 92.9 square metres
 * are 1000 again, and not 999.97.
 */
function multiply(value: number, factor: number) {
  const rounded = [0, 1, 2].map((decimals) => Number((value * factor).toFixed(decimals)));
  return rounded.find((number) => Number((number / factor).toFixed(2)) === value) ?? rounded[2] ?? 0;
}

function convert(area: Measure, unit: string, usualUnit: string): Measure {
  // Cleared, it takes the next number in the unit that is shown now.
  if (!area.value) return { ...area, unit };
  const value = Number(area.value);
  if (!value || unit === (area.unit || usualUnit)) return area;
  const toFeet = unit === MEASUREMENT_TYPES.imperial;
  return {
    unit,
    value: multiply(value, toFeet ? SQUARE_FEET_IN_SQUARE_METRE : 1 / SQUARE_FEET_IN_SQUARE_METRE),
  };
}

/**
 * The home with its areas as the household wants to read them. Stored is what was typed, in the unit of that time: so a
 * change of units changes no number, neither one that another member has just typed nor the last decimal of an old one.
 */
export const inChosenUnits = weakMemoize((home: Home): Home => {
  const unit = getMeasurementValue(home.settings?.unit, home.countryISO);
  // An area without a unit was typed before the household chose one.
  const usualUnit = getMeasurementValue(null, home.countryISO);
  return AREAS.reduce((next, { section, field }) => {
    const area = (home[section] as Record<string, Measure | null> | null | undefined)?.[field];
    return area ? withFields(next, { [field]: convert(area, unit, usualUnit) }, section) : next;
  }, home);
});
