/*
 * Draws a single screen over the real reducers and a made-up server, and gathers what it does in
 * plain arrays for a test to compare. `openInFirstRun` builds the store first, then replaces the
 * outlets for analytics and alerts, and only then renders, so that whatever the screen logs while
 * mounting is caught too. The helpers after it press a button or let time go by on the screen that
 * was drawn.
 */
import { NavigationContext } from '@react-navigation/native';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { Alert } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { EMPTY } from 'rxjs';
import { Analytics } from '@/core/analytics/analytics';
import type { RouteParams, ScreenName, ScreenProps } from '@/core/navigation/types';
import { REHYDRATE } from '@/core/store/rehydrate';
import { getStore } from '@/core/store/storeRef';
import type { AppEpic } from '@/core/store/types';
import { LayerHost } from '@/ui/layers/LayerHost';
import { GlobalPopupProvider } from '@/ui/popups/context';
import { startEpics } from './epics';
import { screenProps } from './screenProps';

const NO_INSETS = { top: 0, bottom: 0, left: 0, right: 0 };

type Options<Params> = { params?: Params; epic?: AppEpic; answers?: Record<string, unknown> };

/** Opens a screen as in the app's very first run. `events` and `alerts` collect what it logs and says. */
export function openInFirstRun<Name extends ScreenName>(
  Screen: ComponentType<ScreenProps<Name>>,
  { params, epic = () => EMPTY, answers }: Options<RouteParams[NoInfer<Name>]> = {},
) {
  // `startEpics` dispatches this before the epic runs and then empties its list, so the epic does
  // not meet the rehydration and `actions` begins without it.
  const app = startEpics(epic, answers, [{ type: REHYDRATE }]);
  const events: [string | undefined, object][] = [];
  const alerts: [string, string | undefined][] = [];
  jest
    .spyOn(Analytics, 'logEvent')
    .mockImplementation(async (name, values = {}) => void events.push([name, values]));
  jest.spyOn(Alert, 'alert').mockImplementation((title, message) => void alerts.push([title, message]));

  const navigation = { navigate: jest.fn(), goBack: jest.fn(), dispatch: jest.fn(), canGoBack: () => false };
  // The same mocks reach the screen by its props and by the context, so `navigation` counts a call
  // made either way.
  const inFront = {
    ...navigation,
    isFocused: () => true,
    addListener: () => () => {},
  };
  render(
    <Provider store={getStore()}>
      <SafeAreaInsetsContext value={NO_INSETS}>
        <NavigationContext value={inFront as never}>
          <GlobalPopupProvider>
            <LayerHost>
              <Screen {...screenProps<Name>(inFront, params)} />
            </LayerHost>
          </GlobalPopupProvider>
        </NavigationContext>
      </SafeAreaInsetsContext>
    </Provider>,
  );
  return { ...app, navigation, events, alerts };
}

/** Presses a button, and lets every answer come that needs no time. */
export const press = (name: string) => act(async () => fireEvent.press(screen.getByRole('button', { name })));

/**
 * Needs fake timers. The async form lets promises settle between timers, so a request that starts
 * a timer is followed through.
 */
export const pass = (time: number) => act(() => jest.advanceTimersByTimeAsync(time));
