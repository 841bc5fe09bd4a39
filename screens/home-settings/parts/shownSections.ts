import { HOME_SETTINGS_SECTIONS, HOME_TYPES, type HomeSettingsSection } from '@/data/homeSettings';
import type { Home } from '@/data/records';

const { BUILDING_SOCIETY, ROOMS, CONSTRUCTION, INBOX } = HOME_SETTINGS_SECTIONS;
const WITH_ROOMS: readonly string[] = [HOME_TYPES.HOUSE, HOME_TYPES.TOWN_HOUSE, HOME_TYPES.APARTMENT];
const WITH_CONSTRUCTION: readonly string[] = [HOME_TYPES.HOUSE, HOME_TYPES.TOWN_HOUSE];

/** Some sections make no sense for some homes. They go, but only when the home has them and they hold nothing. */
export function getShownSections(
  home: Home | undefined,
  filled: Partial<Record<string, boolean>>,
): HomeSettingsSection[] {
  const { homeType, partOfSociety } = home?.basicInfo ?? {};
  const isNeedless: Partial<Record<HomeSettingsSection, unknown>> = {
    [BUILDING_SOCIETY]: partOfSociety === false,
    [ROOMS]: homeType && !WITH_ROOMS.includes(homeType),
    [CONSTRUCTION]: homeType && !WITH_CONSTRUCTION.includes(homeType),
  };
  return Object.values(HOME_SETTINGS_SECTIONS).filter((section) => {
    // A server that takes no mail gives the home no address.
    if (section === INBOX) return Boolean(home?.email);
    return !isNeedless[section] || filled[section] !== false;
  });
}
