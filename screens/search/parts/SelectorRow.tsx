/*
 * Draws the bar above the results, with the button that opens the picker on one side and controls
 * that suit the group on the other. Groups listed in COUNTED get a pill with their number, the
 * search through everything gets the section toggles, and recent folders and images get the switch
 * of view modes. It keeps no state: presses go up through the callbacks and come back as new
 * props.
 */
import { StyleSheet, Text, View } from 'react-native';
import { ViewSelector } from '@/cards/lists/ViewSelector';
import { SEARCH_VIEW_MODES } from '@/cards/lists/viewModes';
import type { MiniCardsView } from '@/core/constants/lists';
import type { SearchFilterType } from '@/core/constants/pions';
import { t } from '@/core/i18n/translate';
import { commonStyles } from '@/ui/looks/cardLayout';
import { TitleSelectorButton } from '@/ui/pickers/TitleSelectorButton';
import { Color, FontStyle, Padding } from '@/ui/tokens';
import { SELECTOR_BLOCK_HEIGHT } from './FilterPicker';
import { SearchAllFilter } from './SearchAllFilter';
import {
  type FilterGroup,
  getFilterGroup,
  type HeldResults,
  SECTION_TYPES,
  SECTIONS,
  type SectionType,
} from './sections';

/** The results of one kind are counted beside its name. */
const COUNTED: Partial<Record<FilterGroup, 'allFilesCount' | 'allPionsCount'>> = {
  images: 'allFilesCount',
  pions: 'allPionsCount',
};

type Props = {
  filterMode: SearchFilterType;
  searchResults: HeldResults | null;
  searchLoading: boolean;
  /**
   * May contain a section that found nothing. Its pill is then drawn as inactive, but the choice
   * itself stays.
   */
  selectedSections: readonly SectionType[];
  viewMode: MiniCardsView;
  onOpenPicker: () => void;
  onToggleSection: (type: SectionType) => void;
  onChangeView: (mode: MiniCardsView) => void;
};

/** What is searched, how much was found, and how it is shown. */
export function SelectorRow({
  filterMode,
  searchResults,
  searchLoading,
  selectedSections,
  viewMode,
  onOpenPicker,
  onToggleSection,
  onChangeView,
}: Props) {
  const group = getFilterGroup(filterMode);
  const counted = COUNTED[group];
  // Undefined means that the group has no count or that the number is not known; 0 is a real
  // answer. The check below compares with undefined for that reason, so a 0 is shown.
  const count = counted && searchResults?.[counted];
  // Goes through all the section types and not just the chosen ones, so the pills keep their order
  // and a section that is off can be turned on again.
  const modes = SECTION_TYPES.map((mode) => {
    // SECTIONS gives the name of a field, not a number: for title it is allCardsCount, so 12 found
    // folders give a badge of 12, however many of them are held.
    const badge = searchResults?.[SECTIONS[mode].total];
    // With title and tags chosen, 3 folders and 0 tags, only title is active.
    return { mode, badge, isActive: Boolean(badge) && selectedSections.includes(mode) };
  });

  // While loading, the pill is drawn with an empty text, so it holds its place until the number
  // arrives.
  return (
    <View style={[commonStyles.titleViewSelectorContainer, styles.row]}>
      <View style={styles.title}>
        <TitleSelectorButton
          title={t(`pion.filterSwitcher.${filterMode}`)}
          color={Color.BLACK(100)}
          showShadow={false}
          triangleSize={14}
          textStyle={commonStyles.titleStyle}
          triangleStyle={commonStyles.triangle}
          containerStyle={styles.selector}
          onPress={onOpenPicker}
        />
        {counted && (searchLoading || count !== undefined) && (
          <View style={styles.pill}>
            <Text allowFontScaling={false} style={styles.count}>
              {searchLoading ? '' : count}
            </Text>
          </View>
        )}
      </View>
      {group === 'all' && <SearchAllFilter modes={modes} onPress={onToggleSection} />}
      {(group === 'recent' || group === 'images') && (
        <ViewSelector modes={SEARCH_VIEW_MODES} selected={viewMode} onPress={onChangeView} />
      )}
    </View>
  );
}

const PILL_HEIGHT = 24;

/**
 * The least height is the constant that FilterPicker subtracts when it sizes its sheet, so both
 * follow from one value. The pill is at least 48 wide and 24 high, with round ends.
 */
const styles = StyleSheet.create({
  row: { minHeight: SELECTOR_BLOCK_HEIGHT, paddingBottom: Padding.SMALL },
  selector: { marginRight: Padding.MEDIUM },
  title: { flexShrink: 1, flexDirection: 'row', alignItems: 'center' },
  pill: {
    minWidth: 2 * PILL_HEIGHT,
    height: PILL_HEIGHT,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: Padding.SMALL,
    borderRadius: PILL_HEIGHT / 2,
    backgroundColor: Color.ATHENS_GREY,
  },
  count: { ...FontStyle.TITLE_TINY, color: Color.BLACK(80) },
});
