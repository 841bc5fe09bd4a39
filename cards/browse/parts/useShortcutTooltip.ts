/*
 * Turns the shortcut tooltip on when the screen gains focus and off again when it loses it. It is
 * shown only outside the welcome state, after the home slider is completed and while its hint
 * counter is below the maximum. The store holds its visibility, which is checked before it is
 * turned off.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useCallback } from 'react';
import { requestAction } from '@/core/actions/toolkit';
import { afterInteractions } from '@/core/afterInteractions';
import { dispatch, getState } from '@/core/store/storeRef';
import { TOGGLE_SHORTCUT_TOOLTIP } from '@/data/general/actions';
import { HINTS_MAX_DISPLAY_TIMES } from '@/data/general/constants';
import { hintCounterById, homeSliderCompleted, shortcutTooltipVisible } from '@/data/general/selectors';
import { Hints } from '@/ui/hints/hints';

const toggle = (visible: boolean) => dispatch(requestAction(TOGGLE_SHORTCUT_TOOLTIP)({ visible }));

/** Points at the tab bar while the screen is in view, until the person has seen it often enough. */
export function useShortcutTooltip(isWelcome: boolean) {
  useFocusEffect(
    useCallback(() => {
      // Read once per focus and not subscribed to, so a counter that reaches its maximum meanwhile
      // does not close an open tooltip.
      const state = getState();
      const isKnown = hintCounterById(state, Hints.SHORTCUT) >= HINTS_MAX_DISPLAY_TIMES;
      if (!isWelcome && homeSliderCompleted(state) && !isKnown) toggle(true);
      return () =>
        void afterInteractions(() => {
          // Read afresh, because the tooltip may have been closed before the interactions ended,
          // or never shown.
          if (shortcutTooltipVisible(getState())) toggle(false);
        });
    }, [isWelcome]),
  );
}
