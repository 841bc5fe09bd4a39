/*
 * Puts together the avatars, the home switcher, the search row and a shade below, and settles
 * which of them a screen gets. An open settings page strips the bar down to its avatars, whatever
 * else was asked for, though the shade can stay. Over a picture the bar is transparent and its
 * title white. Presses leave either through the caller's callbacks or through navigation, and a
 * route may also ask for the home's settings, which an effect opens.
 */
import { useEffect } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useSelector } from 'react-redux';
import { SETTINGS_PAGE_TYPES, type SettingsPageType } from '@/core/constants/lists';
import { t } from '@/core/i18n/translate';
import type { ScreenNavigation } from '@/core/navigation/types';
import { RouteNames } from '@/core/routeNames';
import type { RootState } from '@/core/store/types';
import { hasMultipleHomes } from '@/data/homes/selectors';
import { ConditionalShowingTypes, checkConditionalShowing } from '@/data/quickStart/conditionalShowing';
import { Shade } from '@/ui/components/Shade';
import { withLightHapticTouchPress } from '@/ui/device/haptics';
import { useLatest } from '@/ui/hooks/useLatest';
import { AppIcons } from '@/ui/icons/registry';
import { type HomeSwitcher, HomeSwitcherHeader } from '@/ui/pickers/HomeSwitcherHeader';
import type { HomePickerOptions } from '@/ui/popups/types';
import { openSettingsPage } from '@/ui/settings/pages';
import { Color, Padding } from '@/ui/tokens';
import { AVATARS_TOP } from './constants';
import { PageAvatars } from './PageAvatars';
import { BarAvatar } from './parts/BarAvatar';
import { SearchRow } from './parts/SearchRow';

const SHADOW_STRENGTH = 5;

export type TopHeaderProps = Pick<HomePickerOptions, 'onChangeHome'> & {
  navigation: ScreenNavigation;
  /** The text of the home switcher. A settings page has none. */
  title?: string;
  /** The settings page that the bar belongs to. */
  active?: SettingsPageType;
  /**
   * Only allows the row: SearchRow still decides from the store whether to show it.
   */
  withSearch?: boolean;
  withShadows?: boolean;
  /** It lies over the home's picture. */
  expanded?: boolean;
  /** Opens the home's settings once. */
  openHomeSettings?: boolean;
  /** Whose recent items decide on the search row; the current home's when absent. */
  homeId?: string | null;
  containerStyle?: StyleProp<ViewStyle>;
  /**
   * Without it there is no toggle, and the bar counts as not over a picture even when expanded.
   */
  onToggleImage?: () => void;
  /**
   * Its presence adds the activity button, which the auto margin pushes to the far end of the row.
   */
  onNotificationPress?: () => void;
  handlePickerRef?: (switcher: HomeSwitcher) => void;
};

/** The bar at the top of a tab, status bar included. On a settings page it is only the avatars, which switch pages. */
export function TopHeader({
  navigation,
  title = '',
  active,
  withSearch = false,
  withShadows = false,
  expanded = false,
  openHomeSettings = false,
  homeId,
  containerStyle,
  onToggleImage,
  onNotificationPress,
  onChangeHome,
  handlePickerRef,
}: TopHeaderProps) {
  // With a single home there is nothing to switch to, so the switcher is disabled and serves as a
  // title.
  const showHomePicker = useSelector(hasMultipleHomes);
  const overImage = expanded && onToggleImage !== undefined;

  // Setting the param back to false takes the request out of the route. Left true, it would open
  // the page again whenever the header mounts anew.
  const openOnRequest = useLatest(() => {
    openSettingsPage(SETTINGS_PAGE_TYPES.PROPERTIES, { navigation });
    navigation.setParams({ openHomeSettings: false });
  });
  // Runs on mount and when the flag changes, so a redraw with the flag still true opens nothing,
  // provided openOnRequest stays the same function between draws.
  useEffect(() => {
    if (openHomeSettings) openOnRequest();
  }, [openHomeSettings, openOnRequest]);

  // The solid style comes after the bar's and turns its box-none into auto, so a sand bar catches
  // touches, while a transparent one lets those between its buttons reach what lies behind. The
  // caller's containerStyle comes last and can override both.
  return (
    <View style={[styles.bar, !overImage && !active && styles.solid, containerStyle]}>
      <PageAvatars navigation={navigation} active={active} overImage={overImage}>
        {!active && onToggleImage && <ImageToggle expanded={expanded} onPress={onToggleImage} />}
        {!active && onNotificationPress && (
          <BarAvatar
            label={t('topHeader.activity')}
            placeholderImage={AppIcons.ACTIVITY.free}
            withShadow={expanded}
            onPress={withLightHapticTouchPress(onNotificationPress)}
            buttonStyle={styles.atTheEnd}
          />
        )}
      </PageAvatars>
      {!active && (
        <View style={styles.switcher}>
          <HomeSwitcherHeader
            title={title}
            color={overImage ? Color.WHITE : Color.BLACK_100}
            showShadow={overImage}
            disabled={!showHomePicker}
            longPressEnabled={false}
            onChangeHome={onChangeHome}
            handlePickerRef={handlePickerRef}
          />
        </View>
      )}
      {!active && withSearch && (
        <SearchRow homeId={homeId} expanded={expanded} onPress={() => navigation.push(RouteNames.SEARCH)} />
      )}
      {withShadows && (
        <View style={styles.below}>
          <Shade from="top" strength={SHADOW_STRENGTH} />
        </View>
      )}
    </View>
  );
}

const showCollapseHome = (state: RootState) =>
  checkConditionalShowing(state, ConditionalShowingTypes.COLLAPSE_HOME_ICON);

/**
 * The store can hide the toggle even when a handler is given. Expanded, it offers to collapse and
 * draws a white icon on a dark circle, which replaces the sand one because BarAvatar puts the
 * passed style last.
 */
function ImageToggle({ expanded, onPress }: { expanded: boolean; onPress: () => void }) {
  if (!useSelector(showCollapseHome)) return null;
  return (
    <BarAvatar
      label={t(expanded ? 'topHeader.collapseImage' : 'topHeader.expandImage')}
      placeholderImage={expanded ? AppIcons.COLLAPSE.white : AppIcons.EXPAND.grey}
      onPress={withLightHapticTouchPress(onPress)}
      buttonStyle={expanded && styles.darkCircle}
      imageStyle={expanded && styles.faint}
    />
  );
}

/**
 * The shade hangs from the bar's lower edge, at top 100%, so it adds no height and falls on the
 * content that follows. It takes no touches, or the top of that content could not be pressed.
 */
const styles = StyleSheet.create({
  bar: {
    // Above what follows it, where its shadow falls.
    zIndex: 2,
    paddingTop: AVATARS_TOP,
    paddingHorizontal: 2 * Padding.SMALL,
    pointerEvents: 'box-none',
  },
  solid: { backgroundColor: Color.VORLA_BRIGHT_SAND, pointerEvents: 'auto' },
  atTheEnd: { marginLeft: 'auto' },
  darkCircle: { backgroundColor: Color.BLACK_30 },
  faint: { opacity: 0.7 },
  switcher: { flexDirection: 'row', pointerEvents: 'box-none' },
  below: { position: 'absolute', top: '100%', left: 0, right: 0, pointerEvents: 'none' },
});
