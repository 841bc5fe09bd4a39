import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { Provider } from 'react-redux';
import type { ReactTestInstance } from 'react-test-renderer';
import { applyMiddleware, legacy_createStore as createStore } from 'redux';
import { logger } from '@/core/store/actionLog';
import { setStore } from '@/core/store/storeRef';
import type { RootState } from '@/core/store/types';
import { rootReducer } from '@/data/rootReducer';
import { LayerHost } from '@/ui/layers/LayerHost';
import { removeAllLayers } from '@/ui/layers/layers';
import { GlobalPopupProvider, usePopup } from '@/ui/popups/context';
import { PopupComponentResolver } from '@/ui/popups/PopupComponentResolver';
import type { PopupOptions } from '@/ui/popups/types';

type Popup = ReturnType<typeof usePopup>;

/** A screen that can open popups, and tells each time it is drawn. */
export function Opener({ onDraw }: { onDraw: (popup: Popup) => void }) {
  onDraw(usePopup());
  return <View testID="Opener" />;
}

/** Draws `children` as the app draws its screens, with a fresh store and the popups above, and opens one. */
export function renderPopup(options?: PopupOptions, children?: ReactNode, state?: RootState) {
  const store = setStore(createStore(rootReducer, state, applyMiddleware(logger)));
  const onDraw = jest.fn<void, [Popup]>();
  act(removeAllLayers);

  const wrapper = ({ children }: { children: ReactNode }) => (
    <Provider store={store}>
      <GlobalPopupProvider>
        <LayerHost>
          <Opener onDraw={onDraw} />
          {children}
          <PopupComponentResolver />
        </LayerHost>
      </GlobalPopupProvider>
    </Provider>
  );
  render(<View>{children}</View>, { wrapper });
  const [popup] = onDraw.mock.lastCall as [Popup];
  if (options) act(() => popup.showOverlay(options));
  return { store, popup };
}

/** The same without a popup. `redrawScreen` gives it other children. */
export const renderScreen = (children: ReactNode, state?: RootState) =>
  renderPopup(undefined, children, state);
export const redrawScreen = (children: ReactNode) => screen.rerender(<View>{children}</View>);

export const press = (label: string | RegExp) => fireEvent.press(screen.getByLabelText(label));

/** Turns the last wheel by one, as a screen reader does. */
export const stepUp = () =>
  fireEvent(screen.getAllByRole('adjustable').at(-1) as ReactTestInstance, 'accessibilityAction', {
    nativeEvent: { actionName: 'increment' },
  });

export const isSheetShown = () => screen.queryByTestId('PopupSheet') !== null;

export const layOutSheet = (height: number) =>
  fireEvent(screen.getByTestId('PopupSheet'), 'layout', { nativeEvent: { layout: { height } } });

/** A finger drags the scroll view and lets go at this offset. */
export const dragTo = (scrollView: ReturnType<typeof screen.getByTestId>, y: number) =>
  fireEvent(scrollView, 'scrollEndDrag', { nativeEvent: { contentOffset: { x: 0, y } } });

export const wait = (milliseconds: number) => act(() => void jest.advanceTimersByTime(milliseconds));
