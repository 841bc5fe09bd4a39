/*
 * Opens a picture over the app that explains a feature, and keeps the counter of how often a hint
 * was shown. `openHintOverlay` puts a `Hint` into a layer; the hint fades in, and a press or the
 * back button makes it fade out. Only when that is over does it call back, and the layer is
 * removed, the caller told and the counter set to its limit.
 */
import { useState } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { requestAction } from '@/core/actions/toolkit';
import { isTest } from '@/core/config';
import { getCurrentLocale, t } from '@/core/i18n/translate';
import { useBackButton } from '@/core/navigation/useBackButton';
import { dispatch } from '@/core/store/storeRef';
import { SET_HINT_COUNTER } from '@/data/general/actions';
import { HINTS_MAX_DISPLAY_TIMES } from '@/data/general/constants';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { Blur } from '@/ui/components/Blur';
import { CachedImage } from '@/ui/components/CachedImage';
import { useFade } from '@/ui/hooks/animatedValues';
import { useKeyboardFocus } from '@/ui/hooks/useKeyboardFocus';
import { useTimeout } from '@/ui/hooks/useTimeout';
import { getHintURL } from '@/ui/icons/remoteImages';
import { heightOf, removeLayer, setLayer } from '@/ui/layers/layers';

export const Hints = {
  TAGS: 'TAGS',
  INFORMATION_TILES: 'INFORMATION_TILES',
  CARD: 'CARD',
  CARD_TITLE: 'CARD_TITLE',
  TBI: 'TBI',
  TAG_OWN_TITLE: 'TAG_OWN_TITLE',
  SHORTCUT: 'SHORTCUT',
  TODO: 'TODO',
} as const;
export type HintId = keyof typeof Hints;

/**
 * Typed as a full record, so a new id in `Hints` does not compile until it has a picture here.
 */
const ImageByHintId: Record<HintId, string> = {
  TAGS: 'Hinttags',
  INFORMATION_TILES: 'Hintinfo',
  CARD: 'Hintcard',
  CARD_TITLE: 'Hinttitle',
  TBI: 'Hintunconnected',
  TAG_OWN_TITLE: 'Hinttagowntitle',
  SHORTCUT: 'Hintshortcut',
  TODO: 'Hinttodo',
};
const LEVEL = 'actionOverlay';

/**
 * Reads the locale at each call. The tooltip fetches the picture ahead through this same function,
 * so both ask for one address.
 */
export const getHintOverlayUrl = (id: HintId) => getHintURL(ImageByHintId[id], getCurrentLocale());

/**
 * Stores the count as given and adds nothing: whoever wants one more has to read the old value
 * first.
 */
export const setHintCounter = (id: HintId, count: number) =>
  dispatch(requestAction(SET_HINT_COUNTER)({ id, count }));

function Hint({ id, duration, onGone }: { id: HintId; duration: number; onGone: () => void }) {
  const [show, setShow] = useState(true);
  const opacity = useFade(show ? 1 : 0, { from: 0, duration });
  // No timer runs while the hint is shown. Closing starts one as long as the fade, so the layer
  // stays until the picture is invisible.
  useTimeout(onGone, show ? null : duration);

  // A second call during the fade sets the same state again, so the timer is not restarted and
  // `onGone` comes once. The `true` is meant for the back button, to mark the press as dealt with.
  const close = () => {
    setShow(false);
    return true;
  };
  useBackButton(close, { height: heightOf(LEVEL) });
  const view = useKeyboardFocus(close);

  // The words stand in the picture, where a screen reader cannot get at them, so the label repeats
  // title and text and adds how to close.
  return (
    <Animated.View ref={view} style={[StyleSheet.absoluteFill, { opacity }]}>
      <Blur tint="light" strength={3} />
      <Touchable
        label={[t(`hintWords.${id}.title`), t(`hintWords.${id}.text`), t('controls.close')].join('. ')}
        testID={id}
        feedback="none"
        onPress={close}
        style={StyleSheet.absoluteFill}
      >
        <CachedImage source={{ uri: getHintOverlayUrl(id) }} contentFit="contain" style={styles.picture} />
      </Touchable>
    </Animated.View>
  );
}

/**
 * Makes each opening's key its own, so that removing one layer leaves another of the same hint
 * alone.
 */
let opened = 0;

type Options = { id: HintId; duration?: number; onPress?: () => void };

/** Explains a feature with a picture over the whole app. Once it has been seen, its tooltip stays away. */
export function openHintOverlay({ id, duration = 250, onPress }: Options) {
  if (isTest()) return;
  const key = `hint-${++opened}`;
  // The layer goes first, so that whatever `onPress` opens does not start beneath a modal hint.
  const onGone = () => {
    removeLayer(key);
    onPress?.();
    setHintCounter(id, HINTS_MAX_DISPLAY_TIMES);
  };
  setLayer({ key, level: LEVEL, modal: true, content: <Hint id={id} duration={duration} onGone={onGone} /> });
}

/** For a control whose feature is not connected yet. */
export const openTBIOverlay = () => openHintOverlay({ id: Hints.TBI });

/** Marks an action that a hint explains. The action starts at once: no overlay opens and nothing is counted. */
export const withLimitedHint = (_hint: Omit<Options, 'onPress'>) => (action?: () => void) => {
  action?.();
};

const styles = StyleSheet.create({ picture: { flex: 1, borderRadius: 16 } });
