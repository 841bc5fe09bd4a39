import { StyleSheet, View } from 'react-native';
import { ProgressCircle } from '@/ui/components/ProgressCircle';

/** Covers a video or a document while it loads. */
export const Spinner = ({ color, ground }: { color: string; ground: string }) => (
  <View style={[StyleSheet.absoluteFill, styles.centred, { backgroundColor: ground }]}>
    <ProgressCircle color={color} />
  </View>
);

const styles = StyleSheet.create({ centred: { alignItems: 'center', justifyContent: 'center' } });
