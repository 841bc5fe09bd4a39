// Without names, so that the kit sets itself up as soon as this file is loaded.
import 'react-native-gesture-handler';

/** The view inside which gestures are recognised. */
export { GestureHandlerRootView as GestureRoot } from 'react-native-gesture-handler';
