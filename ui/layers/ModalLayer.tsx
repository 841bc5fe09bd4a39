import { type ReactNode, useEffect, useId } from 'react';
import { StyleSheet, View } from 'react-native';
import { useBackButton } from '@/core/navigation/useBackButton';
import { nameByHeading } from '@/platform/input/focus';
import { useKeyboardFocus } from '../hooks/useKeyboardFocus';
import { InLayer } from './InLayer';
import { heightOf, type Level } from './layers';
import { useIsInFront } from './roots';

type Props = {
  visible?: boolean;
  level?: Level;
  /** Its name for a screen reader, if it does not begin with a heading. */
  label?: string;
  onShow?: () => void;
  /** Back or Escape was pressed. It never reaches the screen below, whether this closes the layer or not. */
  onRequestClose?: () => void;
  /** What Back does where Escape does something else. */
  onBack?: () => void;
  children: ReactNode;
};

function Shown({ label, onShow, onRequestClose, children }: Omit<Props, 'visible' | 'level' | 'onBack'>) {
  const dialog = useKeyboardFocus(onRequestClose);
  const id = useId();
  // The heading may change with each drawing.
  useEffect(() => {
    if (!label) nameByHeading(dialog.current, id);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: told once, when the content has been drawn
  useEffect(() => void onShow?.(), []);
  return (
    <View ref={dialog} role="dialog" aria-label={label} aria-modal style={StyleSheet.absoluteFill}>
      {children}
    </View>
  );
}

/** A see-through layer that takes all input. It lies in the app's own window, so that others can lie above it. */
export function ModalLayer({
  visible = true,
  level = 'popup',
  label,
  onShow,
  onRequestClose,
  onBack = onRequestClose,
  children,
}: Props) {
  const isInFront = useIsInFront();
  const handleBack = () => {
    onBack?.();
    return true;
  };
  useBackButton(handleBack, { enabled: visible && isInFront, height: heightOf(level) });

  if (!visible) return null;
  return (
    <InLayer level={level} modal>
      <Shown label={label} onShow={onShow} onRequestClose={onRequestClose}>
        {children}
      </Shown>
    </InLayer>
  );
}
