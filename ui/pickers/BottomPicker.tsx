import { type ReactNode, type Ref, useImperativeHandle } from 'react';
import { StyleSheet, View } from 'react-native';
import { isWeb } from '@/core/config';
import { SheetScroller } from '@/ui/components/SheetScroller';
import { useKeyboardFocus } from '@/ui/hooks/useKeyboardFocus';
import { useSystemBar } from '@/ui/hooks/useSystemBar';
import { Color, Padding } from '@/ui/tokens';
import { sheetStyles } from './parts/sheetStyles';
import { useSheetMotion } from './parts/useSheetMotion';

const TOP_MARGIN = 20;
const INBOX_INSET = 100;

export const BOTTOM_PADDING = 3 * Padding.SMALL;
/** What owners count for the handle when they work out how much of the sheet to show. */
export const FULL_HEADER_HEIGHT = 2 * Padding.SMALL + TOP_MARGIN;

export type BottomPickerHandle = {
  scrollToPartVisible: () => void;
  scrollToEnd: () => void;
  scrollToClose: () => void;
};

export type BottomPickerProps = {
  children: ReactNode;
  /** The sheet has slid out, and its owner hides it. */
  onClose?: () => void;
  /** How much of the sheet `scrollToPartVisible` shows. */
  squashHeight?: number;
  /** The sheet closes when less than this is left in view. */
  positionToClose?: number;
  inboxMode?: boolean;
  testID?: string;
  ref?: Ref<BottomPickerHandle>;
};

/** A sheet to drag. It fills its parent, and lies below the screen until its owner scrolls it in. */
export function BottomPicker({
  children,
  onClose,
  squashHeight = 344,
  positionToClose = 100,
  inboxMode = false,
  testID = 'BottomPicker',
  ref,
}: BottomPickerProps) {
  const systemBar = useSystemBar();
  const { scroll, raise, scrollToClose, finish } = useSheetMotion(positionToClose + systemBar, onClose);
  const sheet = useKeyboardFocus(scrollToClose);

  useImperativeHandle(ref, () => ({
    scrollToPartVisible: () => raise(squashHeight + systemBar),
    scrollToEnd: () => raise('end'),
    // In a browser people type straight on in what a choice has opened, so the sheet covers that no longer.
    scrollToClose: isWeb ? finish : scrollToClose,
  }));

  const paddingBottom = BOTTOM_PADDING + systemBar + (inboxMode ? INBOX_INSET : 0);
  return (
    <SheetScroller {...scroll} testID={testID} onDismiss={scrollToClose}>
      <View ref={sheet} style={[styles.sheet, inboxMode && styles.inbox, { paddingBottom }]}>
        <View style={styles.handle} />
        {children}
      </View>
    </SheetScroller>
  );
}

const styles = StyleSheet.create({
  sheet: { ...sheetStyles.panel, marginTop: TOP_MARGIN },
  inbox: { backgroundColor: Color.NEW_CARD_BACKGROUND },
  handle: { ...sheetStyles.bar, marginTop: Padding.SMALL, marginBottom: Padding.MINIMAL },
});
