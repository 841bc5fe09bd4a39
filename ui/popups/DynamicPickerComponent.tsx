/*
 * Draws a sheet of action buttons, as a horizontal strip or as a vertical list that can be
 * shortened. `useShortList` decides which items are in view, and both its toggle and a pull on the
 * sheet change that. An item's press goes through `closeThen`, which receives the item's own
 * handler. The layout also sets the bottom padding, and from this follow the line below which a
 * drag closes the sheet and the height at which it rests.
 */
import { useState } from 'react';
import { Image, LayoutAnimation, StyleSheet, Text, View } from 'react-native';
import { isEnglish, t } from '@/core/i18n/translate';
import { sentenceCase } from '@/core/text';
import { ButtonColors, RoundedButton, RoundedButtonSize } from '@/ui/buttons/RoundedButton';
import { SelectorButton, type SelectorButtonProps, SelectorButtonSize } from '@/ui/buttons/SelectorButton';
import { Strip } from '@/ui/components/Strip';
import { Color, FontStyle, MODAL_ANIMATION_DURATION, Padding } from '@/ui/tokens';
import { usePopupBody } from './context';
import { belowBackdrop, PopupSheet, TALL_HEADING_HEIGHT } from './PopupSheet';
import { MenuHeading } from './parts/headings';
import { Alignment, type DynamicOptions, type DynamicPickerData, type DynamicPickerItem } from './types';

/** So far above its rest the sheet must be pulled to show all items. */
const PULL_TO_EXPAND = 24;
/**
 * `duration` must follow the spread, or the preset's own duration would win.
 */
const EXPANDING = { ...LayoutAnimation.Presets.easeInEaseOut, duration: 200 };

/**
 * A title is either one string for all languages or a pair, of which Swedish serves every language
 * but English.
 */
const titleOf = ({ title }: DynamicPickerItem) =>
  typeof title === 'string' ? title : title[isEnglish() ? 'en' : 'sv'];

/** A vertical list begins with its default items, and begins so again with each new `data`. */
function useShortList(data: DynamicPickerData) {
  // Holds the data that was expanded, not a boolean. New data then fails the comparison in
  // `showAll` and starts short without an effect to reset it. The comparison is by identity, so an
  // equal copy counts as new.
  const [expanded, setExpanded] = useState<DynamicPickerData>();
  // Only a count, used to slice from the front, so the default items must come first. With 6 items
  // of which the first 2 are default, the list shows those 2 and can toggle. If all are default
  // there is nothing to toggle.
  const shortLength = data.items.filter((item) => item.default).length;
  const canToggle = data.type !== Alignment.HORIZONTAL && data.items.length > shortLength;
  const showAll = !canToggle || expanded === data;

  // `configureNext` applies to the next layout change, so it has to come before the state is set.
  const toggleShowAll = () => {
    LayoutAnimation.configureNext(EXPANDING);
    setExpanded(showAll ? undefined : data);
  };
  return {
    items: showAll ? data.items : data.items.slice(0, shortLength),
    canToggle,
    showAll,
    toggleShowAll,
  };
}

/**
 * With neither icon nor text the whole view is left out, and its bottom margin with it.
 */
const Heading = ({ headerIcon, headerText }: DynamicOptions) =>
  headerIcon || headerText ? (
    <View style={styles.heading}>
      {headerIcon ? <Image source={headerIcon} style={styles.icon} /> : null}
      {headerText ? <MenuHeading>{sentenceCase(headerText)}</MenuHeading> : null}
    </View>
  ) : null;

/** Buttons that each start something, in a strip or in a list. */
export function DynamicPickerComponent() {
  const popup = usePopupBody<'dynamic'>();
  const { data, topButtonText, hideOverlay, closeThen } = popup;
  const { items, canToggle, showAll, toggleShowAll } = useShortList(data);

  // Compared with `data.type` as in `useShortList`, where a strip can never toggle and so shows
  // all its items.
  const isStrip = data.type === Alignment.HORIZONTAL;
  const paddingBottom = isStrip ? 4 * Padding.SMALL : Padding.BIG;
  // What stays below the edge is the room for pulling the list open.
  const slack = isStrip ? 0 : Padding.BIG / 2;

  // Here the handler runs first and the popup is hidden after it. The other buttons leave that
  // order to `closeThen`.
  const pressBottomButton = () => {
    popup.bottomButtonPress?.();
    hideOverlay();
  };

  // `look` is spread last, so the strip or the list can override what is set here. The item is
  // passed to its own handler, which lets several items share one.
  const buttons = (look: Partial<SelectorButtonProps>) =>
    items.map((item) => (
      <SelectorButton
        key={item.id}
        title={titleOf(item)}
        icon={item.icon}
        active={item.active}
        onPress={() => closeThen(() => item.onPress?.(item))}
        {...look}
      />
    ));

  const strip = () => (
    <Strip contentContainerStyle={styles.strip}>{buttons({ touchableContainerStyle: styles.inStrip })}</Strip>
  );
  const list = () => (
    <View style={styles.list}>
      {buttons({
        size: SelectorButtonSize.LARGE,
        touchableContainerStyle: styles.inList,
        containerStyle: styles.fromStart,
      })}
      <View style={styles.footer}>
        {canToggle && (
          <RoundedButton
            title={t(`dynamicPicker.quickActions.${showAll ? 'showLess' : 'showMore'}`)}
            buttonColor={ButtonColors.GREY}
            onPress={toggleShowAll}
          />
        )}
        <RoundedButton
          title={popup.bottomButtonText ?? ''}
          size={RoundedButtonSize.SMALL}
          inversed
          onPress={pressBottomButton}
        />
      </View>
    </View>
  );

  // The sheet rests at its height less the slack, but at most 140 below the top of the frame: in a
  // frame of 800 that is 660. A pull of exactly 24 does nothing. A longer one expands the list but
  // never shortens it, because of the check on `showAll`.
  return (
    <PopupSheet
      visible={popup.visible}
      onDismiss={hideOverlay}
      closeLine={TALL_HEADING_HEIGHT + paddingBottom}
      closeDelay={MODAL_ANIMATION_DURATION}
      restOffset={(height) => belowBackdrop(height - slack)}
      onPullUp={(distance) => distance > PULL_TO_EXPAND && !showAll && toggleShowAll()}
      label={popup.headerText}
      style={[styles.sheet, { paddingBottom }]}
      testID="DYNAMIC_PICKER"
    >
      <Heading {...popup} />
      {topButtonText ? (
        <RoundedButton
          title={topButtonText}
          size={RoundedButtonSize.LARGE}
          onPress={() => closeThen(popup.topButtonPress)}
          touchableContainerStyle={styles.topButton}
        />
      ) : null}
      {data.title ? <Text style={styles.caption}>{data.title.toUpperCase()}</Text> : null}
      {data.items.length > 0 && (isStrip ? strip() : list())}
    </PopupSheet>
  );
}

/**
 * In the strip each button has a margin on its right, the last one too, so `paddingRight` is only
 * what is added to that.
 */
const styles = StyleSheet.create({
  sheet: { paddingTop: 2 * Padding.SMALL },
  heading: { alignItems: 'center', marginBottom: 2 * Padding.MEDIUM },
  icon: { width: 28, height: 28, borderRadius: 8, marginBottom: Padding.TINY },
  topButton: {
    marginHorizontal: 3 * Padding.MEDIUM + Padding.TINY,
    marginBottom: Padding.MEDIUM + Padding.SMALL,
  },
  caption: { ...FontStyle.CAPS_SMALL, color: Color.BLACK_50, textAlign: 'center' },
  strip: {
    paddingLeft: Padding.MEDIUM,
    paddingRight: Padding.TINY,
    paddingTop: Padding.MEDIUM,
    paddingBottom: 2 * Padding.SMALL,
  },
  inStrip: { marginRight: Padding.SMALL },
  list: { paddingHorizontal: Padding.BIG / 2 },
  inList: { marginBottom: Padding.MEDIUM },
  fromStart: { justifyContent: 'flex-start' },
  footer: { alignItems: 'center', gap: 2 * Padding.SMALL, marginTop: Padding.TINY },
});
