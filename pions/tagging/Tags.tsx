/*
 * Draws a folder's tags as chips, followed by an edit button if the caller passes `edit`, and
 * floats a hint above the row once the folder holds enough information. The tags and handlers come
 * from the caller; only the hint reads the store. When the hint hides it opens the hint overlay
 * for the same id, whose counter then decides whether the hint may appear again.
 */
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { useSelector } from 'react-redux';
import { TooltipAligns, TooltipDirections, TriangleAligns } from '@/core/constants/app';
import { t } from '@/core/i18n/translate';
import type { RootState } from '@/core/store/types';
import { HINTS_MAX_DISPLAY_TIMES } from '@/data/general/constants';
import { cardSliderCompleted, hintCounterById } from '@/data/general/selectors';
import { Tag, type TagMap } from '@/ui/buttons/Tag';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { Hints, openHintOverlay } from '@/ui/hints/hints';
import { Tooltip } from '@/ui/hints/Tooltip';
import { Padding, TagsStyle, Typography } from '@/ui/tokens';

/** A folder must hold this much information before tags are worth a tooltip. */
const ENOUGH_INFORMATION = 3;

type Props<T> = {
  tags: Iterable<T>;
  /**
   * Handed to each chip unchanged; the tagging screen uses it to take a tag out of the selection.
   */
  onPress?: (tag: T) => void;
  /** Adds the button that edits the tags. */
  edit?: () => void;
  /** How many information items the folder has. */
  infoPionsSize?: number;
  /** Never with a tooltip. */
  dismissable?: boolean;
  isLightMode?: boolean;
  style?: StyleProp<ViewStyle>;
};

/**
 * The comparison is strict, so a counter that equals the maximum already keeps the tooltip away.
 */
const wantsTooltip = (state: RootState) =>
  cardSliderCompleted(state) && hintCounterById(state, Hints.TAGS) < HINTS_MAX_DISPLAY_TIMES;

function TagsTooltip() {
  // The selector yields a plain boolean, so a change elsewhere in the store redraws this only when
  // the answer flips. Keeping the hook here also means that rows without a tooltip don't subscribe
  // at all.
  if (!useSelector(wantsTooltip)) return null;
  return (
    <View style={styles.tooltip}>
      <Tooltip
        text={`${t('hintTooltips.tags')}\n${t('hintTooltips.tap')}`}
        textAlign="center"
        direction={TooltipDirections.DOWN}
        withBadge
        tooltipAlign={TooltipAligns.LEFT}
        triangleAlign={TriangleAligns.LEFT}
        showTimeDelay={5}
        autoHide
        hideTime={12}
        hintId={Hints.TAGS}
        onHide={() => openHintOverlay({ id: Hints.TAGS })}
      />
    </View>
  );
}

const EditButton = ({
  title,
  onPress,
  isLightMode,
}: {
  title: string;
  onPress: () => void;
  isLightMode: boolean;
}) => (
  <Touchable
    label={title}
    testID="Tags.TagIconButton"
    onPress={onPress}
    style={[TagsStyle.container, isLightMode ? TagsStyle.editContainerDefaut : TagsStyle.editContainerDark]}
  >
    <Text
      allowFontScaling={false}
      style={[Typography.CARD_TAG, isLightMode ? TagsStyle.editTagTextDefault : TagsStyle.editTagTextDark]}
    >
      {title}
    </Text>
  </Touchable>
);

/** The tags of a folder as a row of chips that wraps. */
export function Tags<T extends TagMap>({
  tags,
  onPress,
  edit,
  infoPionsSize = 0,
  dismissable = false,
  isLightMode = true,
  style,
}: Props<T>) {
  // An iterable has neither `map` nor `length`, so it is spread once, and both the chips and the
  // button's title use the copy. With no tags the button reads as adding, with one or more as
  // editing.
  const all = [...tags];
  return (
    <View style={[styles.row, style]}>
      {infoPionsSize >= ENOUGH_INFORMATION && !dismissable && <TagsTooltip />}
      {all.map((tag) => (
        <Tag
          key={`${tag.getIn(['id'])}:${tag.getIn(['title'])}`}
          tag={tag}
          isLightMode={isLightMode}
          onPress={onPress}
          testID={`Tag#${tag.getIn(['title'])}`}
        />
      ))}
      {edit && (
        <EditButton
          title={t(all.length ? 'tags.editTags' : 'tags.addTags')}
          onPress={edit}
          isLightMode={isLightMode}
        />
      )}
    </View>
  );
}

/**
 * `bottom: '100%'` puts the tooltip's lower edge at the top of the row, so it takes no space among
 * the chips.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'flex-end',
    marginTop: Padding.TINY,
    marginHorizontal: Padding.SMALL,
    paddingBottom: Padding.TINY,
    pointerEvents: 'box-none',
  },
  tooltip: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: '100%',
    zIndex: 999,
    pointerEvents: 'box-none',
  },
});
