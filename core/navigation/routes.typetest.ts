// Read by the compiler only: each marked line must be refused, and the others taken.
import { CommonActions, useNavigation } from '@react-navigation/native';
import { NavigationService } from './NavigationService';
import { RouteActions } from './RouteActions';
import type { ScreenNavigation, ScreenProps } from './types';

export function fromAScreen({ navigation, route }: ScreenProps<'Card'>, either: 'Photo' | 'PDF') {
  navigation.navigate('Card', { id: route.params?.id });
  navigation.navigate(either, { id: 'pion' });
  navigation.setParams({ addProduct: undefined });
  navigation satisfies ScreenNavigation;

  // @ts-expect-error: there is no such route
  navigation.navigate('NoSuchScreen');
  // @ts-expect-error: this name has no screen
  navigation.navigate('Settings');
  // @ts-expect-error: a folder has no such parameter
  navigation.navigate('Card', { idd: 5 });
  // @ts-expect-error: this route cannot do without parameters
  navigation.push('MovePion');
  // @ts-expect-error: a pion travels as it is stored, not as a plain object
  navigation.push('MovePion', { pion: { id: 'pion', type: 'note' } });
  // @ts-expect-error: a tab cannot be pushed
  navigation.push('Browse');
  // @ts-expect-error: a parameter of another route
  navigation.setParams({ photoId: 'photo' });
}

export function useFromAComponent() {
  // @ts-expect-error: there is no such route
  useNavigation().navigate('NoSuchScreen');
}

export function fromOutside() {
  NavigationService.dispatch(RouteActions.navigate('Card', { id: 'card' }));

  // @ts-expect-error: there is no such route
  RouteActions.navigate('NoSuchScreen');
  // @ts-expect-error: a folder has no such parameter
  RouteActions.navigate('Card', { idd: 5 });
  // @ts-expect-error: nor has it in a reset
  RouteActions.reset({ name: 'Main' }, { name: 'Card', params: { idd: 5 } });
  // @ts-expect-error: nothing has checked the kit's own actions
  NavigationService.dispatch(CommonActions.navigate('NoSuchScreen'));
}
