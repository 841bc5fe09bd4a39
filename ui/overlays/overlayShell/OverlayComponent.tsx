/*
 * Draws a sheet at the bottom of a dimmed screen, with a title, a preview, optional extra content
 * and the buttons. It holds no state of its own: the owner switches between waiting, choosing and
 * done through its props. When done, the content turns invisible and an animation plays over it,
 * whose end is handed back to the owner, who has to take the sheet away.
 */
import type { ReactNode } from 'react';
import { ActivityIndicator, Image, type ImageSourcePropType, StyleSheet, Text, View } from 'react-native';
import { getFrame, upright } from '@/core/config';
import { t } from '@/core/i18n/translate';
import { shareDone } from '@/ui/animations/shareDone';
import { VectorAnimation } from '@/ui/animations/VectorAnimation';
import { useSystemBar } from '@/ui/hooks/useSystemBar';
import { OUT_OF_REACH } from '@/ui/layers/Unreachable';
import { CENTRED, Color, FontStyle, Padding } from '@/ui/tokens';
import { Buttons, type ButtonsProps } from './Buttons';
import { CyclicAnimation } from './CyclicAnimation';

/**
 * The look of the buttons is settled here, so the props that would alter it are not offered.
 */
type Props = Omit<ButtonsProps, 'isShareModal' | 'containerStyle' | 'cancelButtonTextStyle'> & {
  titleString: string;
  icon?: ImageSourcePropType;
  /** Draws the preview. */
  renderSmallImage?: (() => ReactNode) | null;
  /**
   * The spinner lies over whatever `renderSmallImage` draws. Without that function it stands
   * alone, since the cycling previews are left out while it turns.
   */
  showSpinner: boolean;
  /**
   * Stands between the preview and the buttons, and is hidden with them once done.
   */
  renderBottomContent?: () => ReactNode;
  /**
   * The content stays mounted while hidden, so the sheet keeps its height and the animation has
   * room.
   */
  showDoneAnimation: boolean;
  handleAnimationFinished: () => void;
};

/** A fixed sheet over a dimmed screen that offers two things to do with one item. */
export function OverlayComponent({
  titleString,
  icon,
  renderSmallImage,
  showSpinner,
  renderBottomContent,
  showDoneAnimation,
  handleAnimationFinished,
  ...buttons
}: Props) {
  // The system bar's height is added to the fixed space, so a bar of 24 gives 58 and the buttons
  // stay clear of it.
  const paddingBottom = BELOW + useSystemBar();
  return (
    <View style={styles.screen}>
      <View style={[styles.sheet, { paddingBottom }]}>
        {icon ? <Image source={icon} style={styles.icon} /> : null}
        <Text role="heading" style={styles.title}>
          {titleString}
        </Text>
        <View
          style={[styles.content, showDoneAnimation && styles.unseen]}
          {...(showDoneAnimation && OUT_OF_REACH)}
        >
          <View style={styles.preview}>
            {renderSmallImage ? renderSmallImage() : !showSpinner && <CyclicAnimation />}
            {showSpinner && (
              <ActivityIndicator
                size="large"
                aria-label={t('controls.loading')}
                style={StyleSheet.absoluteFill}
              />
            )}
          </View>
          {renderBottomContent?.()}
          <Buttons isShareModal {...buttons} />
        </View>
        {showDoneAnimation && (
          <VectorAnimation source={shareDone} onFinish={handleAnimationFinished} style={styles.done} />
        )}
      </View>
    </View>
  );
}

const SIDE_SPACE = 20;
const BELOW = 34;
const RADIUS = 36;
/**
 * The spinner is positioned absolutely and adds no height, so the preview area needs this minimum
 * when nothing else is in it.
 */
const SPINNER_SIZE = 36;
/**
 * As wide as the sheet's inner width: 335 on a frame of 375. It is measured once, when the module
 * loads.
 */
const DONE_SIZE = upright(getFrame()).width - 2 * SIDE_SPACE;

const styles = StyleSheet.create({
  screen: { ...StyleSheet.absoluteFill, justifyContent: 'flex-end', backgroundColor: Color.BLACK(50) },
  sheet: {
    alignItems: 'center',
    backgroundColor: Color.WHITE,
    borderTopLeftRadius: RADIUS,
    borderTopRightRadius: RADIUS,
    paddingHorizontal: SIDE_SPACE,
    paddingTop: 37,
  },
  icon: { width: 48, height: 48, marginBottom: 3 * Padding.SMALL },
  title: {
    ...FontStyle.TITLE_MEDIUM,
    color: Color.BLACK(100),
    textAlign: 'center',
    marginBottom: 2 * Padding.MEDIUM,
  },
  content: { alignSelf: 'stretch', alignItems: 'center' },
  // What is no longer seen must not be pressed either, or the item would be saved twice.
  unseen: { opacity: 0, pointerEvents: 'none' },
  preview: { ...CENTRED, alignSelf: 'stretch', minHeight: SPINNER_SIZE, marginBottom: 2 * Padding.MEDIUM },
  done: { position: 'absolute', top: '25%', width: DONE_SIZE, height: DONE_SIZE },
});
