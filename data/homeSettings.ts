/** The sections of a home's settings: fields of the home, and names of their texts. In the order of the screen. */
export const HOME_SETTINGS_SECTIONS = {
  USERS: 'users',
  PHOTOS: 'photos',
  TYPE: 'basicInfo',
  ADDRESS: 'address',
  PROPERTY: 'property',
  BUILDING_SOCIETY: 'buildingSocietyInfo',
  ROOMS: 'roomsAndFloors',
  CONSTRUCTION: 'construction',
  ELECTRICITY: 'electricity',
  ENERGY: 'heatingAndCooling',
  WATER: 'waterAndSewer',
  INSURANCE: 'securityAndInsurance',
  MORTGAGE: 'mortgage',
  VALUATION: 'valuation',
  INBOX: 'homeEmail',
  SETTINGS: 'settings',
} as const;
export type HomeSettingsSection = (typeof HOME_SETTINGS_SECTIONS)[keyof typeof HOME_SETTINGS_SECTIONS];

export const HOME_TYPES = {
  HOUSE: 'house',
  APARTMENT: 'apartment',
  TOWN_HOUSE: 'townhouse',
  BOAT: 'boat',
  AIRCRAFT: 'aircraft',
  OTHER: 'other',
} as const;
export type HomeType = (typeof HOME_TYPES)[keyof typeof HOME_TYPES];

/** The answers that ask for more: which kind of heater it is, and who supplies the water. */
export const HEATING_SYSTEM_TYPES = { HEAT_PUMP: 'heatPump', BOILER: 'boiler', STOVE: 'stove' } as const;
export const WATER_SOURCE_TYPES = { MUNICIPAL: 'municipal' } as const;

export const UNIT_TYPES = { METRIC: 'metric', IMPERIAL: 'imperial' } as const;
export type UnitType = (typeof UNIT_TYPES)[keyof typeof UNIT_TYPES];
const DEFAULT_METRIC_UNIT = 'm2';
const DEFAULT_IMPERIAL_UNIT = 'sq ft';
export const MEASUREMENT_TYPES: Record<UnitType, string> = {
  metric: DEFAULT_METRIC_UNIT,
  imperial: DEFAULT_IMPERIAL_UNIT,
};

export const DEFAULT_PRICE_UNIT = 'SEK';

/** The countries with lists of their own, of banks and insurers for instance. */
export const SWEDEN_ISO_CODE = 'SWE';
export const UNITED_KINGDOM_ISO_CODE = 'GBR';
export const UNITED_STATES_ISO_CODE = 'USA';

/** Where a home is measured in square feet as long as nobody chose otherwise. */
export const IMPERIAL_UNIT_COUNTRIES: readonly string[] = [UNITED_STATES_ISO_CODE, 'MMR', 'LBR'];
