/*
 * Builds the app's main root: a full-size view and `Frame` around the navigator, which
 * `withProvider` wraps in the Apollo client, the Redux store and the popup context.
 * `PopupComponentResolver` comes after the screens inside the same providers.
 */
import { ApolloProvider } from '@apollo/client/react';
import type { ComponentType } from 'react';
import { StyleSheet, View } from 'react-native';
import { Provider } from 'react-redux';
import { client } from '@/core/request/client';
import { testProps } from '@/core/testProps';
import { Frame } from '@/ui/layers/Frame';
import { GlobalPopupProvider } from '@/ui/popups/context';
import { PopupComponentResolver } from '@/ui/popups/PopupComponentResolver';
import { NavigatorWithAuthentication } from './root/NavigatorWithAuthentication';
import { store } from './store';

const withProvider = <Props extends object>(Component: ComponentType<Props>) =>
  function WithProvider(props: Props) {
    return (
      <ApolloProvider client={client}>
        <Provider store={store}>
          <GlobalPopupProvider>
            <Component {...props} />
            <PopupComponentResolver />
          </GlobalPopupProvider>
        </Provider>
      </ApolloProvider>
    );
  };

/**
 * Wrapped once, as the module loads: a wrapper made during a render would be a new component type
 * each time, and React would mount the whole tree afresh.
 */
const Root = withProvider(NavigatorWithAuthentication);

export function App() {
  return (
    <View style={styles.app} {...testProps('App')}>
      <Frame>
        <Root />
      </Frame>
    </View>
  );
}

const styles = StyleSheet.create({ app: { flex: 1 } });
