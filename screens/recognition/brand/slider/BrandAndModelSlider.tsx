/*
 * Shows a message word by word on a panel that slides in from the bottom, and closes it again. On
 * mount the panel is shown through its ref; once it rests the words begin, and their end starts
 * the closing delay. The end of the slide-out stores the completion, calls onClose and logs the
 * reason. Unmounting or losing focus stores the completion too, but does not call onClose.
 */
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, type TextStyle, View } from 'react-native';
import { requestAction } from '@/core/actions/toolkit';
import { Analytics } from '@/core/analytics/analytics';
import { ACTIONS, EVENTS } from '@/core/analytics/events';
import { t } from '@/core/i18n/translate';
import { dispatch } from '@/core/store/storeRef';
import { TOGGLE_BRAND_AND_MODEL_SLIDER } from '@/data/general/actions';
import { useHasFocus } from '@/ui/hooks/useHasFocus';
import { useLatest } from '@/ui/hooks/useLatest';
import { useTimeout } from '@/ui/hooks/useTimeout';
import { Color, Padding, Typography } from '@/ui/tokens';
import { AnimatedText } from './AnimatedText';
import { SLIDE_TYPE, SlideIn, type SlideInHandle } from './SlideIn';
import { getDelays, getStyles, LONG_DELAY } from './words';

const HEIGHT = 286;
const ANIMATION_DURATION = 100;
const CLOSE_SLIDE_DELAY = 2000;

const centred = (style: TextStyle): TextStyle => ({ ...style, textAlign: 'center' });

/**
 * With these options the title's words begin at 50, 100, 1100 and 1150 ms: the third waits for a
 * whole pause. After a title of four words the text counts from 2150, so its first word begins at
 * 2200.
 */
function getWords() {
  const title = getDelays(
    getStyles({
      text: t('brandAndModelSlider.title'),
      style: centred(Typography.SLIDE_TEXT),
      selected: [1, 3],
      selectedStyle: { color: Color.SLIDE_BOLD_TEXT },
    }),
    { pauses: [2] },
  );
  const text = getDelays(
    getStyles({ text: t('brandAndModelSlider.text'), style: centred(Typography.FAT_MEDIUM_TEXT) }),
    { start: (title.at(-1)?.delay ?? 0) + LONG_DELAY },
  );
  return { title, text };
}

/** It has been seen, and never comes again. */
const complete = () => void dispatch(requestAction(TOGGLE_BRAND_AND_MODEL_SLIDER)({ completed: true }));

/** Tells a person who opens the product screen for the first time what to enter. It closes by itself. */
export function BrandAndModelSlider({ onClose }: { onClose: () => void }) {
  const panel = useRef<SlideInHandle>(null);
  const hasFocus = useHasFocus();
  const [hasLeft, setLeft] = useState(false);
  // Goes from null to 'appearing' when the panel rests, to 'read' when the second text reports its
  // end, to 'leaving' on closing, and back to null. The closing delay is set in 'read' only.
  const [message, setMessage] = useState<'appearing' | 'read' | 'leaving' | null>(null);
  const closed = useLatest(onClose);

  // Setting null first takes the old words away, so that a replay mounts them anew and begins with
  // the first word.
  const show = useLatest(() => {
    setMessage(null);
    panel.current?.showSlide(() => setMessage('appearing'));
  });
  // A second press restarts the slide-out and drops the callback of the first, so the steps in it
  // run once. A replay pressed before the panel is gone drops them as well.
  const close = (action: string) => {
    // Stays null if no words have appeared yet. Otherwise 'leaving' keeps them on the moving
    // panel, and a late onEnd can no longer set 'read'.
    setMessage((now) => now && 'leaving');
    panel.current?.hideSlide(() => {
      setMessage(null);
      complete();
      closed();
      void Analytics.logEvent(EVENTS.SLIDING_MESSAGE_CLOSE, { action, slide_index: 1 });
    });
  };
  useTimeout(() => close(ACTIONS.CLOSED_BY_DEFAULT), message === 'read' ? CLOSE_SLIDE_DELAY : null);

  // The panel fills its ref in the layout phase, before this effect runs. show has to keep its
  // identity: a new one would run the cleanup and store the completion early.
  useEffect(() => {
    show();
    return complete;
  }, [show]);
  useEffect(() => {
    if (hasFocus) return;
    complete();
    setLeft(true);
  }, [hasFocus]);

  if (hasLeft) return null;
  const { title, text } = getWords();
  return (
    <SlideIn
      ref={panel}
      type={SLIDE_TYPE.BOTTOM}
      height={HEIGHT}
      isTouchableOut
      onClose={() => close(ACTIONS.CLOSED_BY_BUTTON)}
      onPress={() => close(ACTIONS.CLOSED_BY_PRESS)}
      onReplay={show}
      replayStyle={styles.replay}
      style={styles.content}
    >
      {message && (
        <View style={styles.message}>
          <AnimatedText text={title} duration={ANIMATION_DURATION} />
          <AnimatedText
            text={text}
            duration={ANIMATION_DURATION}
            onEnd={() => setMessage((now) => (now === 'appearing' ? 'read' : now))}
            style={styles.text}
          />
        </View>
      )}
    </SlideIn>
  );
}

/**
 * replay comes after the panel's own place for the button, so its 80 replaces the 40 there.
 */
const styles = StyleSheet.create({
  content: { height: HEIGHT, alignItems: 'center', justifyContent: 'flex-start' },
  message: { width: '100%', paddingTop: 40 },
  text: { marginTop: -(Padding.TINY + Padding.MINIMAL) },
  replay: { bottom: 80 },
});
