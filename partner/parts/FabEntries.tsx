/*
 * Lists the menu's entries at the bottom right of a blurred screen, with the closing button below
 * them. Support comes first if there is any, then the entries of the caller, and the scanner last.
 * Each entry also gets onClose, so that it can close the menu itself.
 */
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { hasSupport, openContactSupportComposer } from '@/core/alerts/support';
import { t } from '@/core/i18n/translate';
import { getCurrentRouteName } from '@/core/navigation/NavigationService';
import { RouteNames } from '@/core/routeNames';
import { Blur } from '@/ui/components/Blur';
import { useKeyboardFocus } from '@/ui/hooks/useKeyboardFocus';
import { useSystemBar } from '@/ui/hooks/useSystemBar';
import { Padding } from '@/ui/tokens';
import { type FabEntry, FabMenuItem } from './FabMenuItem';
import { FabToggle } from './FabToggle';

/** The bar of tabs, which the open button stands above. */
const TAB_BAR = 10 * Padding.SMALL;

/**
 * The titles serve as keys in the list, so those in menu must differ from each other and from the
 * two entries added here.
 */
type Props = { menu: readonly FabEntry[]; onScan: () => void; onClose: () => void };

/** The open menu, over the darkened screen. */
export function FabEntries({ menu, onScan, onClose }: Props) {
  const view = useKeyboardFocus(onClose);
  const systemBar = useSystemBar();
  // Only the route with the tabs needs the extra room below. Elsewhere the content stands right
  // above the system's bar.
  const hasTabs = useSelector(getCurrentRouteName) === RouteNames.BROWSE;

  const contact: FabEntry = {
    title: t('fabMenu.contactUs'),
    icon: require('@/src/images/kavlo/fab/FAB_Chat.png'),
    onPress: openContactSupportComposer,
  };
  // Has no closeOnPress, since the scanner opens in the same layer and would go away with it.
  const scan: FabEntry = {
    title: t('capture.scanCode'),
    icon: require('@/src/images/kavlo/fab/FAB_QR.png'),
    onPress: onScan,
  };

  return (
    <View ref={view} testID="FabMenu" style={StyleSheet.absoluteFill}>
      <Blur tint="dark" strength={20} />
      <View style={[styles.content, { paddingBottom: systemBar + (hasTabs ? TAB_BAR : 0) }]}>
        <View style={styles.entries}>
          {[...(hasSupport() ? [contact] : []), ...menu, scan].map((item) => (
            <FabMenuItem key={item.title} item={item} closeModal={onClose} />
          ))}
        </View>
        <View>
          <FabToggle
            label={t('controls.close')}
            icon={require('@/src/images/kavlo/fab/FAB_Close.png')}
            onPress={onClose}
          />
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  content: { flex: 1, justifyContent: 'flex-end' },
  entries: { alignItems: 'flex-end', paddingRight: 22, paddingBottom: 9 * Padding.SMALL },
});
