/*
 * Lets the user hide and show the categories of events in the timeline. The store holds both the
 * categories on offer and the selected ones; the button reads them for its title, and a press on
 * an item in the picker dispatches a toggle that changes them.
 */
import { Animated, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { t } from '@/core/i18n/translate';
import { dispatch } from '@/core/store/storeRef';
import { toggleTimelineFilter } from '@/data/general/actions';
import { getTimelineFiltersByHomeId } from '@/data/general/timelineSections';
import { categoryItem, categoryPicker, EVENT_TYPES } from '@/pions/event/categories';
import { ButtonColors, RoundedButton } from '@/ui/buttons/RoundedButton';
import { AppIcons } from '@/ui/icons/registry';
import { usePopup } from '@/ui/popups/context';
import { Color, FontStyle, Padding, STATUS_BAR_HEIGHT, shadow } from '@/ui/tokens';

const FULL_SHADOW_AT = 100;

/** Floats over the list, and tells how many categories are hidden. Its shadow comes as the list scrolls under it. */
export function FilterButton({ scrollY }: { scrollY: Animated.Value }) {
  const { items, selected } = useSelector(getTimelineFiltersByHomeId);
  const { showOverlay } = usePopup();
  // Without categories there is nothing to filter. This return has to stay below the hooks, which
  // must run in the same order at every render.
  if (!items.length) return null;

  // With 5 items of which 3 are selected this is -2, and the title reads `-2`. With all selected
  // it is 0, which is falsy, so the title is the plain word.
  const difference = selected.length - items.length;
  // The opacity grows evenly with the scroll offset: 50 gives 0.5. `clamp` keeps it at 1 further
  // down, and at 0 when the list is pulled beyond its top.
  const opacity = scrollY.interpolate({
    inputRange: [0, FULL_SHADOW_AT],
    outputRange: [0, 1],
    extrapolate: 'clamp',
  });

  // Filtering `EVENT_TYPES`, rather than mapping `items`, gives the rows the fixed order of that
  // list.
  const open = () =>
    showOverlay(
      categoryPicker({
        headerText: t('pion.placeholders.timeline.categoryFilteringTitle'),
        pickerItems: EVENT_TYPES.filter((type) => items.includes(type)).map((type) => ({
          ...categoryItem(type),
          rowStyle: styles.hidden,
          activeStyle: styles.shown,
        })),
        selected,
        showSelectAll: true,
        onItemPressed: (filter: string) => dispatch(toggleTimelineFilter({ filter })),
      }),
    );

  // The shadow is a layer of its own behind the button, so it can fade without the button fading
  // too.
  return (
    <View style={styles.floating}>
      <Animated.View style={[styles.shadow, { opacity }]} />
      <RoundedButton
        title={difference ? String(difference) : t('pion.placeholders.timeline.filter')}
        buttonColor={ButtonColors.GREY}
        leftIcon={AppIcons.FILTER.free}
        textStyle={difference ? FontStyle.CARD_TITLE_NORMAL : null}
        onPress={open}
        touchableContainerStyle={styles.aboveShadow}
        testID="TimelineFilter"
      />
    </View>
  );
}

const styles = StyleSheet.create({
  floating: { position: 'absolute', top: STATUS_BAR_HEIGHT + Padding.TINY, right: 2 * Padding.SMALL },
  shadow: {
    ...StyleSheet.absoluteFill,
    ...shadow(4, 0.3, 8, 8),
    borderRadius: 12,
    backgroundColor: Color.WHITE,
  },
  // Android stacks by elevation before it stacks by order.
  aboveShadow: { zIndex: 1, elevation: 8 },
  hidden: { opacity: 0.3 },
  shown: { opacity: 1 },
});
