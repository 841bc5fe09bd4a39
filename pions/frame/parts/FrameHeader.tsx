/*
 * Draws the top row of an item: type icon, title, and to the right what the rules in `headerRules`
 * allow. It decides little itself. The same `facts` go to every rule, so the title, the right
 * title and the menu button agree with each other. Presses go back to the parent through the
 * callbacks.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { PionTypes } from '@/core/constants/pions';
import { t } from '@/core/i18n/translate';
import type { RootState } from '@/core/store/types';
import { getHomeTitleById, hasMultipleHomes } from '@/data/homes/selectors';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { useClock } from '@/ui/hooks/useClock';
import { GlyphIcon } from '@/ui/icons/GlyphIcon';
import { CENTRED, Color, circle, FontStyle, Padding } from '@/ui/tokens';
import { genericStyles } from '../genericStyles';
import { PionTypeIcon } from '../PionTypeIcon';
import {
  getHeaderTitle,
  getRightTitle,
  type HeaderFacts,
  isMultilineRightTitle,
  shouldShowEditTitleIcon,
  showEllipsis,
} from './headerRules';

const CHECKBOX_SIZE = 21;

type Props = {
  /**
   * Built by the parent in any case, but placed only if `showEllipsis` allows it and no `richTag`
   * takes its place.
   */
  facts: HeaderFacts;
  /** The menu button, for where there is one. */
  menu: ReactNode;
  onSelect: () => void;
  onEditTitle: () => void;
  /**
   * Without it the right title is still drawn, but a press on it does nothing here.
   */
  onPressRightTitle?: () => void;
};

/**
 * Holds no state of its own: the tick changes only when the parent passes another `checked`.
 */
const CheckBox = ({ label, checked, onPress }: { label: string; checked: boolean; onPress: () => void }) => (
  <Touchable
    role="checkbox"
    label={label}
    aria-checked={checked}
    onPress={onPress}
    style={[styles.checkBox, checked && styles.checked]}
  >
    {checked && <GlyphIcon name="done" size={12} color={Color.WHITE} />}
  </Touchable>
);

function RightTitle({ facts, onPress }: { facts: HeaderFacts; onPress?: () => void }) {
  // Both selectors run before the early return below, as hooks must be called in the same order at
  // every render.
  const homes = {
    homeTitle: useSelector((state: RootState) => getHomeTitleById(state, facts.pion.get('home'))),
    hasMultipleHomes: useSelector(hasMultipleHomes),
  };
  // The text is worked out inside the clock hook, not once outside it, so that it can be worked
  // out again as time goes by.
  const text = useClock(() => getRightTitle(facts, homes));
  // An empty text means that there is no right title. Returning here keeps an empty touchable,
  // with its margin, out of the row.
  if (!text) return null;

  return (
    <Touchable onPress={onPress} style={styles.rightTitle}>
      <Text
        allowFontScaling={false}
        style={[styles.rightText, isMultilineRightTitle(facts, homes) ? styles.micro : styles.plain]}
      >
        {text}
      </Text>
    </Touchable>
  );
}

export function FrameHeader({ facts, menu, onSelect, onEditTitle, onPressRightTitle }: Props) {
  const { pion, isLocked, isCardInboxTab, isSelected = false, richTag } = facts;
  const type = pion.get('type');
  // `look` is used as a key of `styles` below, so each look that `getHeaderTitle` can return needs
  // a style of the same name.
  const { text, look } = getHeaderTitle(facts);

  // At the end of the row `richTag` wins over the menu. `showEllipsis` does not check for the tag,
  // so the order of this expression is what keeps the two from standing side by side.
  return (
    <View style={[genericStyles.headerView, type === PionTypes.TIP && styles.tip]}>
      <PionTypeIcon type={type} isLocked={isLocked} />
      <View style={genericStyles.headerTextWrapper}>
        <Text numberOfLines={1} allowFontScaling={false} style={[styles.title, styles[look]]}>
          {text}
        </Text>
        {isCardInboxTab && (
          <CheckBox label={pion.get('title') || text} checked={isSelected} onPress={onSelect} />
        )}
        <RightTitle facts={facts} onPress={onPressRightTitle} />
        {shouldShowEditTitleIcon(facts) && (
          <Touchable
            label={t('pion.activityMenu.addTitle')}
            testID={`EditPionTitleButton#${pion.get('id')}`}
            onPress={onEditTitle}
            style={styles.editTitle}
          >
            <GlyphIcon name="edit-title" size={16} color={Color.ELLIPSIS_GRAY_50} />
          </Touchable>
        )}
      </View>
      {richTag ?? (showEllipsis(facts) && menu)}
    </View>
  );
}

/**
 * `plain` styles both the title on the left and a right title of the ordinary size, so a change to
 * it shows in both. The left title grows and shrinks, which lets it give way when the right one
 * takes up to 70% of the width.
 */
const styles = StyleSheet.create({
  tip: { paddingRight: Padding.MEDIUM },
  title: { flexGrow: 1, flexShrink: 1, marginRight: Padding.SMALL },
  plain: { ...FontStyle.PION_TITLE, color: Color.BLACK_70 },
  unread: { ...FontStyle.PION_TITLE_FAT, color: Color.BLACK_100 },
  folder: { ...FontStyle.CARD_TITLE_NORMAL, color: Color.BLACK_100 },
  micro: { ...FontStyle.CARD_TAG_MICRO, color: Color.BLACK_80 },
  rightTitle: { maxWidth: '70%', marginRight: 11 },
  rightText: { textAlign: 'right' },
  editTitle: { marginRight: 2 * Padding.SMALL },
  checkBox: { ...CENTRED, ...circle(CHECKBOX_SIZE), borderWidth: 1, borderColor: Color.CHECKBOX_GRAY },
  checked: { borderColor: Color.DEFAULT_BUTTON_TEXT_COLOR, backgroundColor: Color.DEFAULT_BUTTON_TEXT_COLOR },
});
