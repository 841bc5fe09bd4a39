import type { NavigationProp, ParamListBase } from '@react-navigation/native';

export type Navigation = Pick<NavigationProp<ParamListBase>, 'navigate' | 'goBack' | 'setParams'>;

/** What the navigator gives a screen. */
export type ScreenProps<Params = undefined> = { navigation: Navigation; route: { params: Params } };
