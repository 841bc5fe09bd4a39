/*
 * Draws a suggestion as a tile that can be pressed, swiped away or opened into a choice of ways to
 * record a product. Two fields of the item set its mode: `expandable` lets a press open and close
 * the choice, while a number in `actionPionComplexity` fixes the tile as it is and takes the swipe
 * action away. Dismissing, and choosing a receipt or type plate, go through `remove`, which first
 * blocks presses, then plays the shrinking, and at its end calls `onDismiss` and hides the row.
 * The creating functions reach the tile as props from the two wrappers around the exported
 * component.
 */
import { useState } from 'react';
import { Animated, LayoutAnimation, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { t } from '@/core/i18n/translate';
import { toPlain } from '@/core/immutable';
import type { Pion } from '@/data/records';
import type { PionKindProps } from '@/pions/frame/PionKind';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { NATIVE_DRIVER, useAnimatedValue } from '@/ui/hooks/animatedValues';
import { GlyphIcon } from '@/ui/icons/GlyphIcon';
import { SwipeRow } from '@/ui/lists/SwipeRow';
import { CENTRED, Color, FontFamily, Padding, shadow, Typography } from '@/ui/tokens';
import {
  type PlateCreation,
  type ReceiptCreation,
  withReceiptCreation,
  withTypePlateCreation,
} from './creation';
import { Selector } from './Selector';

const SHRINKING = { delay: 25, duration: 350 };
/**
 * Also the least height of the texts, so that a short title sits centred beside the icon.
 */
const ICON_BOX = 5 * Padding.SMALL;

/** A suggestion that the app makes itself may add these. One of the server has none of them. */
type Suggestion = {
  subtitle?: string;
  /** The item of the server behind it. */
  fetchedPion?: { id: string };
  onPress?: (pressed: { id?: string }) => void;
  onDismiss?: (dismissed: { id?: string; actionType?: string | null }) => void;
  /** A press offers the ways to record the product. */
  expandable?: boolean;
  /** With a number the tile stays and does not open: from 1 on it offers the ways at once. */
  actionPionComplexity?: number;
};

const GeneralActionPion = ({
  title = '',
  subtitle = '',
}: {
  title?: string | null;
  subtitle?: string | null;
}) => (
  <View style={styles.texts}>
    <Text style={styles.title}>{title}</Text>
    <Text numberOfLines={1} style={styles.subtitle}>
      {subtitle}
    </Text>
  </View>
);

/** Each axis swells by its own measure before the tile shrinks to nothing. */
const randomSwell = () => 1.1 + 0.2 * Math.random();

function useShrinking() {
  const visible = useAnimatedValue(1);
  // Kept in state, because new random values at a render would change the curve in the middle of
  // the animation.
  const [swells] = useState(() => [randomSwell(), randomSwell()] as const);
  // `visible` runs from 1 down to 0. With a swell of 1.2 the axis grows from 1 to 1.2 by the time
  // the value is 0.5, then falls to 0.
  const [scaleX, scaleY] = swells.map((swell) =>
    visible.interpolate({ inputRange: [0, 0.5, 1], outputRange: [0, swell, 1] }),
  );
  const shrink = (then: () => void) =>
    Animated.timing(visible, { toValue: 0, ...SHRINKING, ...NATIVE_DRIVER }).start(then);
  return { transform: [{ scaleX }, { scaleY }] as ViewStyle['transform'], shrink };
}

function SuggestedAction({
  pion,
  card,
  navigate,
  style,
  createPlateWithTitle,
  createReceiptWithTitle,
}: PionKindProps & PlateCreation & ReceiptCreation) {
  const action = toPlain(pion) as Pion & Suggestion;
  const { payload, actionType, fetchedPion, expandable = false, actionPionComplexity: complexity } = action;
  const [expanded, setExpanded] = useState(false);
  const [isLeaving, setLeaving] = useState(false);
  const [hidden, setHidden] = useState(false);
  const { transform, shrink } = useShrinking();

  // The comparison with null lets 0 count: 0 is fixed without a choice, 2 is fixed with the choice
  // open, and a missing number leaves the tile to `expanded`.
  const isFixed = complexity != null;
  const isSelecting = expanded || Boolean(complexity);

  const press = () => {
    // A fixed tile never toggles, even when it is expandable; its press goes to `onPress`, with an
    // undefined id if no fetched item stands behind it.
    if (!expandable || isFixed) return action.onPress?.({ id: fetchedPion?.id });
    // Has to come before the state change, since it animates the next layout.
    LayoutAnimation.easeInEaseOut();
    setExpanded(!expanded);
  };

  const remove = () => {
    setLeaving(true);
    shrink(() => {
      action.onDismiss?.({ id: fetchedPion?.id, actionType });
      // The scaling is only a transform and leaves the row's height in place, so the row is
      // collapsed separately. This also clears the space when there is no `onDismiss`.
      setHidden(true);
    });
  };

  // While the choice is open the tile is a group and not accessible itself, since an accessible
  // parent would hide the buttons inside from a screen reader. The receipt is offered only if the
  // item is expandable and its complexity is not 1: a missing number or 2 gives three ways, 1
  // gives two. The folder's id falls back to the one stored on the item when no card is passed.
  return (
    <SwipeRow
      testID={actionType ?? undefined}
      style={hidden && styles.hidden}
      action={
        isFixed
          ? undefined
          : { label: t('pion.action.dismiss'), onPress: remove, testID: 'DismissActionPionButton' }
      }
    >
      <Touchable
        role={isSelecting ? 'group' : 'button'}
        accessible={!isSelecting}
        testID="ActionPion"
        feedback="none"
        onPress={press}
        style={[styles.container, isLeaving && styles.leaving, style]}
      >
        <Animated.View style={[styles.body, { transform }]}>
          <View style={styles.icon}>
            <GlyphIcon name="action" size={24} color={Color.BLACK_50} />
          </View>
          {isSelecting ? (
            <Selector
              folder={{ cardId: card?.get('id') ?? pion.get('card'), title: card?.get('title') }}
              navigate={navigate}
              offersReceipt={expandable && complexity !== 1}
              remove={remove}
              createPlateWithTitle={createPlateWithTitle}
              createReceiptWithTitle={createReceiptWithTitle}
            />
          ) : (
            <GeneralActionPion
              title={action.title || payload?.title}
              subtitle={action.subtitle || payload?.content}
            />
          )}
        </Animated.View>
      </Touchable>
    </SwipeRow>
  );
}

/** A suggested to-do on a green tile, which is swiped away. It can offer the ways to record a product. */
export const ActionPion = withTypePlateCreation(withReceiptCreation(SuggestedAction));

const styles = StyleSheet.create({
  hidden: { height: 0, overflow: 'hidden' },
  // A second tap would make a second item.
  leaving: { pointerEvents: 'none' },
  container: { borderRadius: 12, marginVertical: Padding.TINY },
  body: {
    ...shadow(8, 0.5, 8, 16),
    flexDirection: 'row',
    borderRadius: 12,
    padding: Padding.SMALL,
    backgroundColor: Color.ACTION_GREEN,
  },
  icon: {
    ...CENTRED,
    width: ICON_BOX,
    height: ICON_BOX,
    borderRadius: 8,
    marginRight: Padding.SMALL,
    backgroundColor: Color.WHITE,
  },
  texts: { flex: 1, minHeight: ICON_BOX, alignItems: 'flex-start', justifyContent: 'center' },
  title: {
    ...Typography.CARD_PLACEHOLDER_TITLE,
    fontFamily: FontFamily.SF_UI_DISPLAY_SEMI_BOLD,
    marginBottom: Padding.TINY,
    color: Color.WHITE,
  },
  subtitle: { ...Typography.SUBTITLE, color: Color.WHITE_80 },
});
