import { IMPERIAL_UNIT_COUNTRIES, MEASUREMENT_TYPES, UNIT_TYPES, type UnitType } from '@/data/homeSettings';
import type { HomeFacts, Measure } from '@/data/homes/facts';
import type { Home } from '@/data/records';
import { withFields } from './parts/formFields';
import type { MeasurementValue } from './types';

/** Where a home keeps its areas. */
export const NESTED_UNIT_VALUES = [
  { section: 'property', field: 'plotSize' },
  { section: 'roomsAndFloors', field: 'livingArea' },
  { section: 'roomsAndFloors', field: 'ancillaryArea' },
] as const;

const SQUARE_FEET_IN_SQUARE_METRE = 10.7639;

type Chosen = string | null | undefined;

/** The system that the household has chosen, else the usual one of the country. */
export function getUnitValue(unit: Chosen, countryISO: Chosen): UnitType {
  if (unit) return unit as UnitType;
  return IMPERIAL_UNIT_COUNTRIES.includes(countryISO ?? '') ? UNIT_TYPES.IMPERIAL : UNIT_TYPES.METRIC;
}

/** In what an area is measured that has no unit of its own. */
export const getMeasurementValue = (unit: Chosen, countryISO: Chosen): string =>
  MEASUREMENT_TYPES[getUnitValue(unit, countryISO)];

/**
 * The shortest number for the same area, up to two decimals. So 1000 square feet are 1000 again when the unit is changed
 * back later, or on another device, and not 999.97.
 */
function multiply(value: number, factor: number) {
  const rounded = [0, 1, 2].map((decimals) => Number((value * factor).toFixed(decimals)));
  return rounded.find((number) => Number((number / factor).toFixed(2)) === value) ?? rounded[2] ?? 0;
}

/** What a converted area was before, so that changing the unit back at once changes not even the last decimal. */
const before = new WeakMap<Measure, MeasurementValue>();

function convert(area: Measure | null | undefined, usualUnit: string, unit: string): MeasurementValue {
  const value = Number(area?.value) || 0;
  const from = area?.unit || usualUnit;
  if (!area || !value || from === unit) return { value, unit };
  const original = before.get(area);
  if (original?.unit === unit) return original;

  const factor =
    unit === MEASUREMENT_TYPES.imperial ? SQUARE_FEET_IN_SQUARE_METRE : 1 / SQUARE_FEET_IN_SQUARE_METRE;
  const converted = { value: multiply(value, factor), unit };
  before.set(converted, { value, unit: from });
  return converted;
}

/** The home in another system of units: its areas are converted. */
export function updateHomeUnits(home: Home | undefined, unitType: UnitType): Home {
  const usualUnit = getMeasurementValue(home?.settings?.unit, home?.countryISO);
  const unit = MEASUREMENT_TYPES[unitType];
  return NESTED_UNIT_VALUES.reduce(
    (next, { section, field }) => {
      const area = (home?.[section] as Record<string, Measure> | null | undefined)?.[field];
      return withFields(next, { [field]: convert(area, usualUnit, unit) }, section);
    },
    withFields(home, { unit: unitType }, 'settings'),
  );
}

/** All that a change of units changes. The rest of the home may be newer on the server. */
export const getUnitFields = ({ settings, property, roomsAndFloors }: Home): HomeFacts => ({
  settings: { unit: settings?.unit },
  property: { plotSize: property?.plotSize },
  roomsAndFloors: {
    livingArea: roomsAndFloors?.livingArea,
    ancillaryArea: roomsAndFloors?.ancillaryArea,
  },
});
