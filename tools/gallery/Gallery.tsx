/// <reference types="expo/types/metro-require" />
import type { ComponentType } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Provider } from 'react-redux';
import { ConnectedPionComponentsByType } from '@/pions/componentTables';
import { SelectorButton } from '@/ui/buttons/SelectorButton';
import { Frame } from '@/ui/layers/Frame';
import { LayerHost } from '@/ui/layers/LayerHost';
import { DialogHost } from '@/ui/overlays/DialogHost';
import { GlobalPopupProvider } from '@/ui/popups/context';
import { PopupComponentResolver } from '@/ui/popups/PopupComponentResolver';
import { registerPionViews } from '@/ui/popups/pionNotification/pionViews';
import { Color, FontStyle, Padding } from '@/ui/tokens';
import { go, language, pageName } from './address';
import { Page, Section } from './Page';
import { store } from './store';

// The table is handed over inside a function, so it is read when that function is called and not
// while the modules load.
registerPionViews(() => ConnectedPionComponentsByType);

/**
 * What a page module has to export. The type is merely asserted when a page is loaded, so a
 * missing title shows up as a button without text, not as an error here.
 */
type PageFile = { title: string; default: ComponentType };

/**
 * The bundler resolves this call while building, so its arguments must be literals. `false` keeps
 * it out of subfolders.
 */
const files = require.context('./pages', false, /\.page\.tsx$/);
/**
 * `./buttons.page.tsx` becomes `buttons`. The `g` flag is needed because both ends are cut.
 */
const names = files.keys().map((path) => path.replace(/^\.\/|\.page\.tsx$/g, ''));
/**
 * Puts back what `names` cut off. A name that is not in `names` makes the context throw.
 */
const load = (name: string) => files<PageFile>(`./${name}.page.tsx`);

/**
 * Asking for a title runs the page's module, so a page that throws while it loads breaks this list
 * too.
 */
function Contents() {
  return (
    <Page>
      <Section title="Pages">
        {names.map((page) => (
          <SelectorButton key={page} size="large" title={load(page).title} onPress={() => go({ page })} />
        ))}
      </Section>
    </Page>
  );
}

function Shown() {
  // The name comes from the address, so it is looked up before loading. An unknown or empty one
  // leads to the contents.
  const page = pageName && names.includes(pageName) ? load(pageName) : undefined;
  const Body = page?.default ?? Contents;
  return (
    <>
      <View style={styles.bar}>
        {page && <SelectorButton title="Pages" onPress={() => go({ page: '' })} />}
        <Text numberOfLines={1} style={styles.title}>
          {page?.title ?? 'Gallery'}
        </Text>
        {['en', 'sv'].map((other) => (
          <SelectorButton
            key={other}
            title={other}
            active={other === language}
            onPress={() => go({ language: other })}
          />
        ))}
      </View>
      <View style={styles.body}>
        <Body />
      </View>
    </>
  );
}

/** Stands on the same ground as the app's screens. */
export function Gallery() {
  // `DialogHost` stands outside the popup provider and the layer host but inside the store's
  // provider, so what it draws can read the store.
  return (
    <Frame>
      <Provider store={store}>
        <GlobalPopupProvider>
          <LayerHost>
            <Shown />
            <PopupComponentResolver />
          </LayerHost>
        </GlobalPopupProvider>
        <DialogHost />
      </Provider>
    </Frame>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Padding.SMALL,
    padding: Padding.SMALL,
    borderBottomWidth: 1,
    borderColor: Color.BLACK_10,
  },
  title: { ...FontStyle.TITLE_SMALL, flex: 1 },
  body: { flex: 1 },
});
