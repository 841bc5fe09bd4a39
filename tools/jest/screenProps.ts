import type { RouteParams, ScreenName, ScreenNavigation, ScreenProps } from '@/core/navigation/types';

/** The props of a screen that is drawn without a navigator. `navigation` needs only what the test makes it call. */
export const screenProps = <Name extends ScreenName>(
  navigation: Partial<Record<keyof ScreenNavigation, unknown>> = {},
  params?: RouteParams[NoInfer<Name>],
) =>
  ({
    navigation: { addListener: () => () => {}, ...navigation },
    route: { key: 'screen', params },
  }) as unknown as ScreenProps<Name>;
