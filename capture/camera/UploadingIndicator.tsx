/*
 * Reads one upload's progress from the store by its requestId and draws it as a circle with text.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useSelector } from 'react-redux';
import type { RootState } from '@/core/store/types';
import { getUploadProgressByRequestId } from '@/data/cards/selectors';
import { ProgressCircle } from '@/ui/components/ProgressCircle';
import { CENTRED, Padding } from '@/ui/tokens';

type Props = {
  requestId?: string;
  /** Its place, instead of the parent's lower right corner. */
  style?: StyleProp<ViewStyle>;
};

/** How far one upload has come. */
export function UploadingIndicator({ requestId, style = styles.corner }: Props) {
  // useSelector renders this again when the selected progress changes, so other uploads do not
  // disturb it.
  const progress = useSelector((state: RootState) => getUploadProgressByRequestId(state, requestId));
  return (
    <View style={[styles.holder, style]}>
      <ProgressCircle showsText progress={progress} />
    </View>
  );
}

/**
 * The holder lets touches through, so a press on the circle still reaches the thumbnail under it,
 * which offers to cancel.
 */
const styles = StyleSheet.create({
  holder: { ...CENTRED, pointerEvents: 'none' },
  corner: {
    position: 'absolute',
    right: 3 * Padding.SMALL,
    bottom: 3 * Padding.SMALL,
    width: 60,
    height: 60,
  },
});
