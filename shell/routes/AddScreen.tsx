import { StyleSheet, Text, View } from 'react-native';
import { Color } from '@/ui/tokens';

/** Holds the route's name. Nothing leads here: a link to "Add" starts a new folder. */
export const AddScreen = () => (
  <View style={styles.screen}>
    <Text>ADD</Text>
  </View>
);

const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: Color.WHITE_50 },
});
