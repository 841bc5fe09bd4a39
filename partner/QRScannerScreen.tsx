import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ScreenNavigation } from '@/core/navigation/types';
import { useKeyboardFocus } from '@/ui/hooks/useKeyboardFocus';
import { CodeCamera } from './parts/CodeCamera';
import { CodeForm } from './parts/CodeForm';
import { useAssetSearch } from './parts/useAssetSearch';

type Props = {
  /** Of the screen below. */
  navigation: Pick<ScreenNavigation, 'push'>;
  onClose: () => void;
  /** The asset was found, and its screen opens next. */
  onRecognized: () => void;
  onGoBack?: () => void;
};

/** Finds an asset by the code on it, which the camera reads or the person types. */
export function QRScannerScreen({ onClose, ...search }: Props) {
  const { isSearching, handleCode, code, setCode, searchTyped } = useAssetSearch(search);
  const [showInput, setShowInput] = useState(false);
  const view = useKeyboardFocus(onClose);

  const cancelTyping = () => {
    setCode('');
    setShowInput(false);
  };

  return (
    <View ref={view} testID="QRScannerScreen" style={StyleSheet.absoluteFill}>
      {showInput ? (
        <CodeForm
          code={code}
          onChange={setCode}
          isSearching={isSearching}
          onDone={searchTyped}
          onCancel={cancelTyping}
        />
      ) : (
        <CodeCamera
          isSearching={isSearching}
          onCode={handleCode}
          onType={() => setShowInput(true)}
          onClose={onClose}
        />
      )}
    </View>
  );
}
