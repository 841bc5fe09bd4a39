/*
 * Draws a chosen folder at twice its grid size above two buttons, one to cancel and one to
 * confirm. It keeps no state: the parent hands in the folder, mounts and places the preview
 * through `containerStyle`, and takes it away again after either callback. The picture is a
 * `MicroCard` without badges and without a press handler, so the answer comes from the buttons.
 * `copyPion` changes the wording of the confirm button and nothing else here.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { isWeb } from '@/core/config';
import { t } from '@/core/i18n/translate';
import type { ImmutableCard } from '@/data/records';
import { ActionButton } from '@/ui/buttons/ActionButton';
import { withHaptic } from '@/ui/device/haptics';
import { useKeyboardFocus } from '@/ui/hooks/useKeyboardFocus';
import { OUT_OF_REACH } from '@/ui/layers/Unreachable';
import {
  ACTION_BUTTON_HEIGHT,
  ACTION_BUTTON_WIDTH,
  CARD_PREVIEW_WIDTH,
  MOVE_BUTTON_LEFT_MARGIN,
} from '@/ui/looks/cardLayout';
import { Color, Padding, shadow, Typography } from '@/ui/tokens';
import { MicroCard } from './MicroCard';
import { titleOf } from './parts/cardParts';

/**
 * Passed to `MicroCard` as `scaleOption`, which multiplies its width: a grid card 80 wide is drawn
 * 160 wide here.
 */
const SCALE = 2;

export type CardPreviewProps = {
  card: ImmutableCard;
  onPressCardPreviewCancel?: () => void;
  onPressCardPreviewConfirm?: () => void;
  /** The item is copied into the folder, not moved. */
  copyPion?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
};

/** The folder that was chosen, enlarged, with the question whether it is the right one. */
export function CardPreview({
  card,
  onPressCardPreviewCancel,
  onPressCardPreviewConfirm,
  copyPion = false,
  containerStyle,
}: CardPreviewProps) {
  // The hook is given the same handler as the cancel button, and its ref has to stay on the
  // outermost view, which holds both buttons.
  const view = useKeyboardFocus(onPressCardPreviewCancel);
  return (
    <View ref={view} role="group" aria-label={titleOf(card)} style={[styles.preview, containerStyle]}>
      <View style={styles.plate} {...(isWeb && OUT_OF_REACH)}>
        <MicroCard
          key={card.get('id')}
          card={card}
          scaleOption={SCALE}
          showBadges={false}
          containerStyle={styles.card}
          imageStyle={styles.image}
          textStyle={styles.title}
        />
      </View>
      <View style={styles.buttons}>
        <ActionButton
          title={t('header.cancel')}
          onPress={withHaptic('impactLight', onPressCardPreviewCancel)}
          containerStyle={[styles.button, styles.cancel]}
        />
        <ActionButton
          title={t(copyPion ? 'movePionScreen.addHere' : 'movePionScreen.moveHere')}
          onPress={withHaptic('impactLight', onPressCardPreviewConfirm)}
          containerStyle={[styles.button, styles.confirm]}
        />
      </View>
    </View>
  );
}

const DEEP_SHADOW = shadow(32, 0.7, 64, 32);

/**
 * `box-none` on the frame lets touches beside the buttons reach the list underneath, and `none` on
 * the plate does the same for the picture. `marginRight: 0` cancels the grid gap that `MicroCard`
 * adds, which would otherwise push the picture off centre.
 */
const styles = StyleSheet.create({
  preview: {
    position: 'absolute',
    width: CARD_PREVIEW_WIDTH,
    alignItems: 'center',
    pointerEvents: 'box-none',
  },
  plate: {
    ...DEEP_SHADOW,
    backgroundColor: Color.WHITE,
    borderRadius: Padding.MEDIUM,
    pointerEvents: 'none',
  },
  card: { backgroundColor: Color.WHITE, borderRadius: Padding.MEDIUM, marginRight: 0, overflow: 'hidden' },
  image: {
    borderTopLeftRadius: Padding.MEDIUM,
    borderTopRightRadius: Padding.MEDIUM,
    borderBottomLeftRadius: 0,
    borderBottomRightRadius: 0,
  },
  title: { ...Typography.MOVE_PION_CARD_TITLE_SCALED, marginVertical: Padding.SMALL, paddingLeft: 9 },
  buttons: { flexDirection: 'row', justifyContent: 'center', marginTop: Padding.MEDIUM },
  button: {
    ...DEEP_SHADOW,
    width: ACTION_BUTTON_WIDTH,
    height: ACTION_BUTTON_HEIGHT,
    padding: 0,
  },
  cancel: { backgroundColor: Color.ACTION_GREY },
  confirm: { backgroundColor: Color.ACTION_GREEN, marginLeft: MOVE_BUTTON_LEFT_MARGIN },
});
