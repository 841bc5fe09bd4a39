/*
 * Shows a button that opens a layer, and in that layer either the menu's entries or the scanner.
 * One piece of state says whether the layer is open, the other which of the two it holds. Closing
 * the scanner goes back to the menu, while closing the menu or finding an asset closes the layer.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { StatusBar } from 'react-native';
import { EMPTY_ARRAY } from '@/core/constants/empty';
import { t } from '@/core/i18n/translate';
import type { ScreenNavigation } from '@/core/navigation/types';
import { FabEntries } from './parts/FabEntries';
import type { FabEntry } from './parts/FabMenuItem';
import { FabToggle } from './parts/FabToggle';
import { FadingLayer } from './parts/FadingLayer';
import { QRScannerScreen } from './QRScannerScreen';

const fabMenuModes = { menu: 'menu', scanner: 'scanner' } as const;
type Mode = keyof typeof fabMenuModes;

/** The floating button of the Folders tab. Its menu leads to support and to the scanner of codes. */
export function FabMenu({ menu = EMPTY_ARRAY }: { menu?: readonly FabEntry[] }) {
  const navigation = useNavigation<ScreenNavigation>();
  const [modalVisible, setModalVisible] = useState(false);
  const [mode, setMode] = useState<Mode>(fabMenuModes.menu);

  // Leaves the mode as it is, so the scanner is not swapped for the menu while the layer goes
  // away.
  const close = () => setModalVisible(false);
  const showMenu = () => setMode(fabMenuModes.menu);
  // The mode may still be the scanner's after an asset was found, so it is set back before the
  // layer shows.
  const open = () => {
    showMenu();
    setModalVisible(true);
  };
  const isScanning = mode === fabMenuModes.scanner;

  return (
    <>
      <StatusBar hidden />
      {!modalVisible && (
        <FabToggle
          label={t('controls.menu')}
          icon={require('@/src/images/kavlo/fab/FAB_Main.png')}
          onPress={open}
        />
      )}
      <FadingLayer visible={modalVisible} onRequestClose={isScanning ? showMenu : close}>
        {isScanning ? (
          <QRScannerScreen navigation={navigation} onClose={showMenu} onRecognized={close} />
        ) : (
          <FabEntries menu={menu} onScan={() => setMode(fabMenuModes.scanner)} onClose={close} />
        )}
      </FadingLayer>
    </>
  );
}
