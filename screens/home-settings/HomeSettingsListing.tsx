/*
 * Builds the collapsible sections of the home settings page. The form from the context decides
 * which sections are shown and in what order they come, and tables keyed by section id supply the
 * icon and the component for the facts. Users and photos have components of their own, because
 * they need the page's callbacks and pictures instead of the search. Content is handed over as a
 * function, so it is up to the collapsible section when to call it.
 */
import { type ComponentType, memo } from 'react';
import { StyleSheet } from 'react-native';
import { t } from '@/core/i18n/translate';
import type { ScreenNavigation } from '@/core/navigation/types';
import {
  HOME_SETTINGS_SECTIONS,
  HOME_TYPES,
  type HomeSettingsSection as SectionId,
} from '@/data/homeSettings';
import type { AppImage } from '@/ui/icons/entry';
import { AppIcons } from '@/ui/icons/registry';
import { CollapsibleSection } from '@/ui/settings/CollapsibleSection';
import { Padding } from '@/ui/tokens';
import { useHomeSettingsFormContext } from './form/formContext';
import type { FactSectionProps, SearchOptions } from './form/types';
import type { HomeImageEntry } from './homeImageEntries';
import { getShownSections } from './parts/shownSections';
import { HomeUsersSection } from './people/HomeUsersSection';
import { HomeAddressSection } from './sections/HomeAddressSection';
import { HomeBuildingSocietySection } from './sections/HomeBuildingSocietySection';
import { HomeConstructionSection } from './sections/HomeConstructionSection';
import { HomeElectricitySection } from './sections/HomeElectricitySection';
import { HomeEnergySection } from './sections/HomeEnergySection';
import { HomeFloorsAndRoomsSection } from './sections/HomeFloorsAndRoomsSection';
import { HomeInboxSection } from './sections/HomeInboxSection';
import { HomeInsuranceSection } from './sections/HomeInsuranceSection';
import { HomeMortgageSection } from './sections/HomeMortgageSection';
import { HomePhotosSection } from './sections/HomePhotosSection';
import { HomePropertySection } from './sections/HomePropertySection';
import { HomeSettingsSection } from './sections/HomeSettingsSection';
import { HomeTypeSection } from './sections/HomeTypeSection';
import { HomeValuationSection } from './sections/HomeValuationSection';
import { HomeWaterSection } from './sections/HomeWaterSection';

const { USERS, PHOTOS, ROOMS } = HOME_SETTINGS_SECTIONS;

/**
 * Users and photos are excluded because they take other props. The table below must have an entry
 * for each remaining id, so a new section without a component fails to compile.
 */
type FactsId = Exclude<SectionId, 'users' | 'photos'>;

/** What draws the facts of a section. */
const FACTS: { [Id in FactsId]: ComponentType<FactSectionProps<Id>> } = {
  basicInfo: HomeTypeSection,
  address: HomeAddressSection,
  property: HomePropertySection,
  buildingSocietyInfo: HomeBuildingSocietySection,
  roomsAndFloors: HomeFloorsAndRoomsSection,
  construction: HomeConstructionSection,
  electricity: HomeElectricitySection,
  heatingAndCooling: HomeEnergySection,
  waterAndSewer: HomeWaterSection,
  securityAndInsurance: HomeInsuranceSection,
  mortgage: HomeMortgageSection,
  valuation: HomeValuationSection,
  homeEmail: HomeInboxSection,
  settings: HomeSettingsSection,
};

/**
 * Functions, so that an icon is looked up when its section is drawn and not while this module
 * loads.
 */
const ICONS: Record<SectionId, () => AppImage> = {
  users: () => AppIcons.GROUP.rich,
  photos: () => AppIcons.HOME_GALLERY.rich,
  basicInfo: () => AppIcons.HOME_INFO.rich,
  address: () => AppIcons.ADDRESS.rich,
  property: () => AppIcons.PROPERTY.rich,
  buildingSocietyInfo: () => AppIcons.SOCIETY.rich,
  roomsAndFloors: () => AppIcons.ROOMS.rich,
  construction: () => AppIcons.CONSTRUCT.rich,
  electricity: () => AppIcons.ELECTRICITY.rich,
  heatingAndCooling: () => AppIcons.HEATING.rich,
  waterAndSewer: () => AppIcons.WATER.rich,
  securityAndInsurance: () => AppIcons.SECURITY.rich,
  mortgage: () => AppIcons.MORTGAGE.rich,
  valuation: () => AppIcons.VALUATION.rich,
  homeEmail: () => AppIcons.INBOX.rich,
  settings: () => AppIcons.SETTINGS.free,
};

/**
 * The rooms section has a title of its own for apartments. Any other pair uses the key built from
 * the id: 'address' gives homeSettingsScreen.address.title whatever the home type.
 */
const titleOf = (id: SectionId, homeType?: string | null) =>
  id === ROOMS && homeType === HOME_TYPES.APARTMENT
    ? t('homeSettingsScreen.roomsAndFloors.apartmentTitle')
    : t(`homeSettingsScreen.${id}.title`);

/**
 * The memo compares these props by identity. A callback created anew at each render of the parent
 * would draw the whole list again.
 */
type Props = {
  /** Of the home. */
  id: string;
  navigation: ScreenNavigation;
  homeImages: readonly HomeImageEntry[];
  onImageItemPress: (image: HomeImageEntry) => void;
  /**
   * Offered as the subtitle of the photos section, and only while the pictures can be arranged.
   */
  onEditImagesPress: () => void;
  /**
   * Handed to the facts sections; users and photos do not get it.
   */
  onSearchOpen: (options: SearchOptions) => void;
  /**
   * Reaches the users section through the rest props, as does the callback for sharing below.
   */
  navigateToUserProfile: () => void;
  callShareHomeAlert: () => void;
};

/** All sections of the page. They are drawn again only when the form or the pictures change. */
export const HomeSettingsListing = memo((props: Props) => {
  // Renamed because id stands for a section in the functions below. What is left in page goes to
  // the users section as a whole, so a prop added to the type also ends up there unless it is
  // taken out here.
  const { id: homeId, navigation, homeImages, onSearchOpen, ...page } = props;
  const form = useHomeSettingsFormContext();
  // The basic info can be missing, and then the ordinary titles are used.
  const homeType = form.getFormFields('basicInfo')?.homeType;
  // Arranging takes at least three pictures and no upload among them. Three finished ones offer
  // it; two do not, nor do four with one still uploading.
  const canArrange = homeImages.length > 2 && !homeImages.some(({ upload }) => upload);

  const renderContent = (id: SectionId) => {
    // Users and photos must be handled before the lookup in FACTS, which has no entry for them.
    if (id === USERS) return <HomeUsersSection {...page} />;
    if (id === PHOTOS) {
      return (
        <HomePhotosSection
          sectionId={id}
          homeId={homeId}
          homeImages={homeImages}
          onItemPress={page.onImageItemPress}
          navigation={navigation}
        />
      );
    }
    // TypeScript cannot tie the component it finds to the id that found it, so the cast widens the
    // props to any facts section. The pair still matches, because the same id is passed on as
    // sectionId.
    const Facts = FACTS[id] as ComponentType<FactSectionProps<FactsId>>;
    return <Facts sectionId={id} onSearchOpen={onSearchOpen} />;
  };

  // The form is read through the context, so a change there draws the sections again even when the
  // props are the same.
  return getShownSections(form.getFormFields(), form.getVisibleSections()).map((id) => (
    <CollapsibleSection
      key={id}
      id={id}
      title={titleOf(id, homeType)}
      icon={ICONS[id]()}
      {...(id === PHOTOS &&
        canArrange && {
          subtitle: t('homeSettingsScreen.photos.arrange'),
          onSubtitlePress: page.onEditImagesPress,
        })}
      renderContent={() => renderContent(id)}
      contentContainerStyle={id !== USERS && id !== PHOTOS && styles.facts}
    />
  ));
});

const styles = StyleSheet.create({ facts: { paddingHorizontal: 2 * Padding.SMALL } });
