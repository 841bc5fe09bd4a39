import { type Ref, useImperativeHandle, useRef } from 'react';
import { StyleSheet } from 'react-native';
import { WebView } from 'react-native-webview';

export type LocalPageHandle = { run(script: string): void };

export type LocalPageProps = {
  uri: string;
  /** Its name for a screen reader. */
  label: string;
  /** Runs in the page after each load. It speaks to the app through `window.ReactNativeWebView.postMessage`. */
  script: string;
  /** Whether the page may go on to an address. Where it may not, nothing happens. */
  allows?: (url: string) => boolean;
  onMessage: (text: string) => void;
  onFailure: () => void;
  ref?: Ref<LocalPageHandle>;
};

/** Shows one of the app's own pages. It runs scripts and reads files, so never give it a page from outside. */
export function LocalPage({ uri, label, script, allows, onMessage, onFailure, ref }: LocalPageProps) {
  const view = useRef<WebView>(null);
  useImperativeHandle(ref, () => ({ run: (text) => view.current?.injectJavaScript(text) }), []);

  return (
    <WebView
      ref={view}
      aria-label={label}
      source={{ uri }}
      javaScriptEnabled
      originWhitelist={['*']}
      allowFileAccess
      androidLayerType="software"
      overScrollMode="never"
      injectedJavaScript={script}
      onShouldStartLoadWithRequest={allows && (({ url }) => allows(url))}
      onMessage={({ nativeEvent }) => onMessage(nativeEvent.data)}
      onError={onFailure}
      style={styles.page}
    />
  );
}

export type OutsidePageProps = {
  uri: string;
  /** Its name for a screen reader. */
  label: string;
  onLoad: () => void;
  onFailure: () => void;
};

/** Shows a page from outside. What it links to opens in its place. */
export const OutsidePage = ({ uri, label, onLoad, onFailure }: OutsidePageProps) => (
  <WebView
    aria-label={label}
    source={{ uri }}
    javaScriptEnabled
    setSupportMultipleWindows={false}
    nestedScrollEnabled
    androidLayerType="software"
    overScrollMode="never"
    onLoad={onLoad}
    onError={onFailure}
    style={styles.page}
  />
);

const styles = StyleSheet.create({ page: { backgroundColor: 'transparent' } });
