import { CommonActions, type NavigationAction, StackActions } from '@react-navigation/native';
import type { RouteArguments, RouteParams, ScreenName, StackParams } from './types';

declare const checked: unique symbol;

/** An action made here. The navigation kit's own creators take any name and any parameters, so `dispatch` refuses theirs. */
export type RouteAction = NavigationAction & { readonly [checked]: true };

type StackName = keyof StackParams;
type StackRoute = {
  [Name in StackName]: { name: Name } & (undefined extends StackParams[Name]
    ? { params?: StackParams[Name] }
    : { params: StackParams[Name] });
}[StackName];

const asChecked = (action: NavigationAction) => action as RouteAction;

/** The actions for `NavigationService.dispatch` and a screen's `navigation.dispatch`. */
export const RouteActions = {
  navigate: <Name extends ScreenName>(...[name, params]: RouteArguments<Name>) =>
    asChecked(CommonActions.navigate(name, params)),

  push: <Name extends StackName>(...[name, params]: RouteArguments<Name>) =>
    asChecked(StackActions.push(name, params)),

  replace: <Name extends StackName>(...[name, params]: RouteArguments<Name>) =>
    asChecked(StackActions.replace(name, params)),

  /** These screens in place of all that are open; the last one is shown. */
  reset: (...routes: [StackRoute, ...StackRoute[]]) =>
    asChecked(CommonActions.reset({ index: routes.length - 1, routes })),

  /** Changes the parameters of a screen that is open. */
  setParams: <Name extends ScreenName>(
    route: { name: Name; key: string },
    params: Partial<NonNullable<RouteParams[NoInfer<Name>]>>,
  ) => asChecked({ ...CommonActions.setParams(params), source: route.key }),
};
