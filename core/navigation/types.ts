import type { ParamListBase } from '@react-navigation/native';
import type { NativeStackNavigationProp } from '@react-navigation/native-stack';

export type ScreenNavigation = NativeStackNavigationProp<ParamListBase>;

/** What the navigator hands a screen. A route can always be opened without parameters. */
export type ScreenProps<Params = object> = {
  navigation: ScreenNavigation;
  route: { params?: Partial<Params> };
};
