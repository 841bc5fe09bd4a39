import { registerRootComponent } from 'expo';
import { Text } from 'react-native';

/** The least that the toolkit can show. The app's start is measured against it. */
registerRootComponent(() => <Text role="heading">Empty</Text>);
