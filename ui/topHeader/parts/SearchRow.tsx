/*
 * Decides from the store whether a home has enough in it to be worth searching, and if so draws a
 * button in the shape of a text field. Nothing is typed here: a press goes to the caller's handler
 * with a light haptic.
 */
import { StyleSheet, Text } from 'react-native';
import { useSelector } from 'react-redux';
import { t } from '@/core/i18n/translate';
import { currentHomeId } from '@/core/session/selectors';
import type { RootState } from '@/core/store/types';
import {
  ConditionalShowingCounts,
  ConditionalShowingTypes,
  checkConditionalShowing,
} from '@/data/quickStart/conditionalShowing';
import { checkPionsConditionalShowing, getRecentlyOpenedItems } from '@/data/quickStart/selectors';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { withLightHapticTouchPress } from '@/ui/device/haptics';
import { GlyphIcon } from '@/ui/icons/GlyphIcon';
import { Color, FontStyle, Padding } from '@/ui/tokens';

const { SEARCH } = ConditionalShowingTypes;

/** Search is offered to one who has opened much, or whose home holds both many folders and many items. */
const showSearch = (state: RootState, homeId?: string | null) =>
  (getRecentlyOpenedItems(state, homeId ?? currentHomeId(state))?.length ?? 0) >
    ConditionalShowingCounts[SEARCH] ||
  (checkConditionalShowing(state, SEARCH) && checkPionsConditionalShowing(state, SEARCH));

/**
 * The homeId steers only the count of recent items, with null or undefined meaning the current
 * home. The checks on folders and items get no home from here.
 */
type Props = { homeId?: string | null; expanded: boolean; onPress: () => void };

/** Looks like a field, and leads to the search screen. */
export function SearchRow({ homeId, expanded, onPress }: Props) {
  // The selector is new on each draw but yields a boolean, so a change in the store redraws the
  // row only when the answer flips.
  if (!useSelector((state: RootState) => showSearch(state, homeId))) return null;
  const color = expanded ? Color.WHITE_80 : Color.GRAY_6;

  return (
    <Touchable
      guarded
      label={t('search.placeholder')}
      onPress={withLightHapticTouchPress(onPress)}
      style={[styles.field, expanded && styles.overImage]}
    >
      <GlyphIcon name="search" size={16} color={color} />
      <Text allowFontScaling={false} style={[FontStyle.TEXT_BIG, { color }]}>
        {t('search.placeholder')}
      </Text>
    </Touchable>
  );
}

/**
 * The veil comes after the field's sand and replaces it, to keep the pale words legible over a
 * picture.
 */
const styles = StyleSheet.create({
  field: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Padding.SMALL,
    height: 36,
    marginBottom: Padding.SMALL,
    paddingHorizontal: Padding.MEDIUM,
    borderRadius: 10,
    backgroundColor: Color.VORLA_SAND_MEDIUM,
  },
  overImage: { backgroundColor: Color.VEIL },
});
