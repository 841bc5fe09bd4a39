import { useEffect } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { afterInteractions } from '@/core/afterInteractions';
import type { SettingsPageType } from '@/core/constants/lists';
import { t } from '@/core/i18n/translate';
import type { ScreenNavigation } from '@/core/navigation/types';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { CachedImage } from '@/ui/components/CachedImage';
import { useAnimatedValue } from '@/ui/hooks/animatedValues';
import { AppIcons } from '@/ui/icons/registry';
import { useFrame } from '@/ui/layers/useFrame';
import { usePopup } from '@/ui/popups/context';
import { Color, circle, HEADER_HEIGHT, Padding, ShadowStyles } from '@/ui/tokens';
import { AVATARS_TOP, PAGE_NAMES } from '@/ui/topHeader/constants';
import { TopHeader } from '@/ui/topHeader/TopHeader';
import { BottomContainer, type BottomContainerProps } from './BottomContainer';
import { BAR_HEIGHT, CLOSE_SIZE, TOP_OFFSET } from './constants';
import { ImageContainer, type ImageContainerProps } from './ImageContainer';

type Props = Omit<
  ImageContainerProps & BottomContainerProps,
  'imageHeight' | 'scrollY' | 'containerStyle'
> & {
  active: SettingsPageType;
  navigation: ScreenNavigation;
};

/**
 * Closes the page when the screen below gives way to another: a link, a push message or the loss of the last home leads
 * somewhere that the page would hide. A page that takes the place of this one in the same turn stays.
 */
function useClosingWithScreen(navigation: ScreenNavigation, close: () => void) {
  useEffect(() => {
    let cancel = () => {};
    const stop = navigation.addListener('blur', () => {
      cancel = afterInteractions(close);
    });
    return () => {
      stop();
      cancel();
    };
  }, [navigation, close]);
}

/** As far as the sheet has come under the bar, its colour covers what is written there. */
function BarGround({ scrollY }: { scrollY: Animated.Value }) {
  const sheetTop = HEADER_HEIGHT - TOP_OFFSET;
  const translateY = scrollY.interpolate({
    inputRange: [sheetTop - BAR_HEIGHT, sheetTop],
    outputRange: [BAR_HEIGHT, 0],
    extrapolate: 'clamp',
  });
  return (
    <View style={styles.underBar}>
      <Animated.View style={[styles.ground, { transform: [{ translateY }] }]} />
    </View>
  );
}

/**
 * What every settings page is: a header, the sheet, the avatars and a close button. A press on the header closes the
 * page, unless `onPress` is given.
 */
export function SettingsPage({
  active,
  navigation,
  imageSource,
  tintColor,
  videoSource,
  renderOverlay,
  ...sheet
}: Props) {
  const { hideModalScreen } = usePopup();
  const { height } = useFrame();
  useClosingWithScreen(navigation, hideModalScreen);
  const frame = { imageHeight: HEADER_HEIGHT, scrollY: useAnimatedValue(0) };

  return (
    <View style={styles.page}>
      {/* What it shows is the name of a person or a home. This names the page itself, for a screen reader. */}
      <View role="heading" aria-label={t(PAGE_NAMES[active])} />
      <View style={styles.bar}>
        <BarGround scrollY={frame.scrollY} />
        <TopHeader navigation={navigation} active={active} />
        <Touchable label={t('controls.close')} onPress={hideModalScreen} style={styles.close}>
          <CachedImage source={AppIcons.CLOSE.round} style={StyleSheet.absoluteFill} />
        </Touchable>
      </View>
      <ImageContainer {...frame} {...{ imageSource, tintColor, videoSource, renderOverlay }} />
      <BottomContainer
        {...frame}
        {...sheet}
        onPress={sheet.onPress ?? hideModalScreen}
        // So that the last section can be scrolled up to the middle.
        containerStyle={{ paddingBottom: Math.trunc(height / 2) }}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  // First for keyboard and screen reader, but drawn above the rest.
  bar: { position: 'absolute', top: 0, left: 0, right: 0, zIndex: 1, pointerEvents: 'box-none' },
  underBar: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    height: BAR_HEIGHT,
    overflow: 'hidden',
    pointerEvents: 'box-none',
  },
  ground: { flex: 1, backgroundColor: Color.VORLA_BRIGHT_SAND },
  close: {
    ...ShadowStyles.SHADOW_4,
    ...circle(CLOSE_SIZE),
    position: 'absolute',
    top: AVATARS_TOP,
    right: 2 * Padding.SMALL,
    backgroundColor: Color.WHITE,
  },
});
