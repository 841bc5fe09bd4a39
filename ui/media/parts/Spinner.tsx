import { StyleSheet, View } from 'react-native';
import { ProgressCircle } from '@/ui/components/ProgressCircle';
import { CENTRED } from '@/ui/tokens';

/** Covers a video or a document while it loads. */
export const Spinner = ({ color, ground }: { color: string; ground: string }) => (
  <View style={[StyleSheet.absoluteFill, CENTRED, { backgroundColor: ground }]}>
    <ProgressCircle color={color} />
  </View>
);
