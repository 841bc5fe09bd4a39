import { type ReactNode, type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { hasChoiceOfMethod } from '@/auth/intro/offeredProviders';
import type { LocalPageHandle } from '@/platform/viewers/webView';
import { THEME, VorlaLogoTitle } from '@/ui/components/VorlaLogoTitle';
import { useAnimatedValue } from '@/ui/hooks/animatedValues';
import { Color, Padding } from '@/ui/tokens';
import { LocalDocument } from './parts/LocalDocument';
import {
  HTML_MESSAGE_TYPES,
  type PageMessage,
  SHOW_PROVIDERS,
  TELL_SCROLLING_AND_LINKS,
} from './parts/messages';

/** How far the page has scrolled when the header is gone. */
const FADE_DISTANCE = 150;
const HEADER_MARGIN = 28;

export type WebPageHandle = { scrollToPosition(script: string): void };

type Props = {
  title: string;
  filename: string;
  renderBottom?: () => ReactNode;
  /** Gets every message of the page, those about scrolling too. */
  onPressLink?: (message: PageMessage) => void;
  onScroll?: (position: number) => void;
  onFirstScroll?: () => void;
  ref?: Ref<WebPageHandle>;
};

/** A document that fills the screen, with the logo over its top and the owner's buttons over its foot. */
export function WebPage({ title, filename, renderBottom, onPressLink, onScroll, onFirstScroll, ref }: Props) {
  const { top, bottom } = useSafeAreaInsets();
  const page = useRef<LocalPageHandle>(null);
  const opacity = useAnimatedValue(1);
  // The page may still be loading, and then scrolls when it has come.
  const [scrollAtLoad, setScrollAtLoad] = useState('');

  const scrollToPosition = (script: string) => {
    setScrollAtLoad(script);
    page.current?.run(script);
  };
  useImperativeHandle(ref, () => ({ scrollToPosition }));
  // biome-ignore lint/correctness/useExhaustiveDependencies: another document begins at its top
  useEffect(() => opacity.setValue(1), [filename]);

  const handleMessage = (message: PageMessage) => {
    onPressLink?.(message);
    if (message.type !== HTML_MESSAGE_TYPES.SCROLL) return;
    onScroll?.(message.position);
    opacity.setValue(Math.max(0, 1 - message.position / FADE_DISTANCE));
  };

  return (
    <View style={styles.screen}>
      <Animated.View
        testID="TermsHeaderTitle"
        style={[styles.header, { paddingTop: top + HEADER_MARGIN, opacity }]}
      >
        <VorlaLogoTitle theme={THEME.DARK} title={title} />
      </Animated.View>
      <LocalDocument
        ref={page}
        label={title}
        filename={filename}
        script={TELL_SCROLLING_AND_LINKS + (hasChoiceOfMethod() ? SHOW_PROVIDERS : '') + scrollAtLoad}
        allows={(url) => url.includes(filename)}
        onMessage={handleMessage}
        onFirstScroll={onFirstScroll}
      />
      <View style={[styles.foot, { bottom }]}>{renderBottom?.()}</View>
      <View style={[styles.belowFoot, { height: bottom }]} />
    </View>
  );
}

const ACROSS = { position: 'absolute', left: 0, right: 0 } as const;
const PAPER = { backgroundColor: Color.DEFAULT_BACKGROUND_2 };

const styles = StyleSheet.create({
  screen: { ...PAPER, flex: 1 },
  // It comes first for a screen reader, and is drawn over the page all the same.
  header: { ...ACROSS, ...PAPER, top: 0, zIndex: 1, paddingBottom: Padding.MEDIUM, pointerEvents: 'none' },
  foot: { ...ACROSS, pointerEvents: 'box-none' },
  belowFoot: { ...ACROSS, ...PAPER, bottom: 0 },
});
