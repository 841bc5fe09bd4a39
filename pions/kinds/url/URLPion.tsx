/*
 * Shows a link with its icon and title, and lets its address be opened, edited, copied and shared.
 * useAddress holds the text of the field and useSaving the way to the server. The two meet in
 * onSave, and PionKind gets the same save for the title. What the user opens, copies or shares is
 * the field's text, which can be ahead of the stored url while a save is under way or has failed.
 */
import { Image, StyleSheet, Text, View } from 'react-native';
import { PionTypes } from '@/core/constants/pions';
import { t } from '@/core/i18n/translate';
import { toPlain } from '@/core/immutable';
import { createGoogleSearchQuery, isURL, openLinkInBrowser } from '@/core/links';
import { copyToClipboard } from '@/pions/frame/copyToClipboard';
import { ownState } from '@/pions/frame/ownState';
import { PionKind, type PionKindProps } from '@/pions/frame/PionKind';
import { useSaving } from '@/pions/frame/useSaving';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { CachedImage } from '@/ui/components/CachedImage';
import { openPage } from '@/ui/device/openPage';
import { shareText } from '@/ui/device/share';
import { AppIcons } from '@/ui/icons/registry';
import { CENTRED, Color, FontStyle } from '@/ui/tokens';
import { AddressField } from '../address/AddressField';
import { SavingCircle } from '../address/SavingCircle';
import { useAddress } from '../address/useAddress';

/**
 * The box and both pictures share this size, so the row does not shift when the saving circle
 * gives way to an icon.
 */
const ICON = { width: 34, height: 34, borderRadius: 7.84 };

/**
 * A function rather than a constant, so the label is translated when the link renders and not when
 * the module loads.
 */
const webSearch = () => ({
  label: t('controls.searchWeb'),
  icon: AppIcons.GOOGLE.free,
  open: () => void openLinkInBrowser(createGoogleSearchQuery('')),
});

/**
 * Saving comes before any icon, and the globe stands in when the page has none.
 */
function PageIcon({ favicon, isSaving }: { favicon?: string | null; isSaving: boolean }) {
  return (
    <View style={styles.icon}>
      {isSaving ? (
        <SavingCircle />
      ) : favicon ? (
        <CachedImage source={{ uri: favicon }} style={ICON} />
      ) : (
        <Image aria-hidden source={AppIcons.GLOBE.squared} style={ICON} />
      )}
    </View>
  );
}

/** A link to a web page. The server finds out the page's title and icon. */
export const URLPion = ownState(function Link(props: PionKindProps) {
  const { pion, fromNotification } = props;
  const { url, urlTitle, favicon, payload } = toPlain(pion);
  const { save, isSaving } = useSaving();
  const address = useAddress(props, {
    // The text is passed on as typed, so 'new.example ' is stored with its space. Spaces and a
    // missing scheme are dealt with when the page is opened.
    onSave: (typed) => save(pion, { url: typed }),
  });

  const open = () => {
    // Text that is no web address leaves the press without effect.
    if (isURL(address.text)) void openPage(address.text);
  };
  const share = () => {
    const name = payload?.urlTitle;
    // A title or an address is enough to share. An empty one is passed as undefined rather than as
    // blank text.
    if (name || address.text) void shareText(name || undefined, address.text || undefined);
  };

  // During editing the icon and title make way for the field. Once the address is cleared they
  // must not speak for the old page either, so both also depend on address.text. The title line
  // takes a long press to start editing, as it covers part of the link.
  return (
    <PionKind
      {...props}
      type={PionTypes.URL}
      open={open}
      pressFields={{ link: url }}
      savedWithTitle={address.savedWithTitle}
      save={save}
      actions={{ copyLink: () => copyToClipboard(address.text), share }}
    >
      {(press) => (
        <View style={[styles.row, !fromNotification && styles.wide]}>
          {!address.editing && <PageIcon favicon={address.text && favicon} isSaving={isSaving} />}
          <View style={styles.texts}>
            {!address.editing && address.text && urlTitle ? (
              <Touchable guarded isTight feedback="none" onPress={press} onLongPress={address.edit}>
                <Text numberOfLines={1} style={styles.title}>
                  {urlTitle}
                </Text>
              </Touchable>
            ) : null}
            <AddressField
              address={address}
              placeholder={t('pion.url.placeholder')}
              accepts={isURL}
              source={webSearch()}
              onPress={press}
              testID="Pions.URLPion.URLPionLinkField"
            />
          </View>
        </View>
      )}
    </PionKind>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  wide: { width: '100%' },
  icon: { ...ICON, ...CENTRED, marginRight: 12, backgroundColor: Color.WHITE_50 },
  texts: { flex: 1 },
  title: { ...FontStyle.TEXT_NORMAL, color: Color.BLACK_100 },
});
