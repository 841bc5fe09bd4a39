/*
 * Turns the parameters of the start route into a move to a sub-tab, a notification for a pushed
 * item or a page of the settings, and draws nothing itself. Sub-tab and pushed item are handled
 * after mount and on later changes, settings pages on changes only. Clearing a parameter changes
 * the parameters again, but an empty value never counts as new, so this does not loop.
 */
import { useEffect } from 'react';
import { afterInteractions } from '@/core/afterInteractions';
import { EMPTY_OBJECT } from '@/core/constants/empty';
import { SETTINGS_PAGE_TYPES } from '@/core/constants/lists';
import type { RouteParams, ScreenProps } from '@/core/navigation/types';
import { RouteNames } from '@/core/routeNames';
import { START_TAB_SUBTABS } from '@/data/quickStart/constants';
import type { Pion } from '@/data/records';
import { showPionNotification } from '@/tiles/frame/pionNotification';
import { useLatest } from '@/ui/hooks/useLatest';
import { useOnChange } from '@/ui/hooks/useOnChange';
import { openSettingsPage } from '@/ui/settings/pages';

type Params = NonNullable<RouteParams['HomeStart']>;

const { PROPERTIES, ACCOUNT, ABOUT } = SETTINGS_PAGE_TYPES;

type Props = Pick<ScreenProps<'HomeStart'>, 'navigation' | 'route'> & { moveToTabId: (id: string) => void };

/** Does what links, messages and other screens ask of the start tab by its parameters. Each is cleared, and so done once. */
export function HomeLinkingHandler({ navigation, route, moveToTabId }: Props) {
  // One shared object stands in for missing parameters, so they keep the same identity from render
  // to render.
  const params: Params = route.params ?? EMPTY_OBJECT;

  // An item without a folder leads to the information screen. The id in `cardInfo` goes before the
  // one in `card`.
  const openFolderOf = ({ card, cardInfo, home }: Pion) => {
    if (card) navigation.push(RouteNames.CARD, { home, id: cardInfo?.id ?? card, title: cardInfo?.title });
    else navigation.navigate(RouteNames.INFORMATION);
  };

  // Runs after interactions, later than the render that scheduled it, hence `useLatest`.
  const checkPreselectedTab = useLatest(() => {
    const { subTab, pushItem } = params;
    if (subTab) {
      navigation.setParams({ subTab: undefined });
      moveToTabId(subTab);
    }
    if (pushItem) {
      const openInbox = () => moveToTabId(START_TAB_SUBTABS.INBOX);
      const onPress = () => openFolderOf(pushItem);
      showPionNotification(pushItem, navigation, { onPress, openFolder: openFolderOf, openInbox });
      navigation.setParams({ pushItem: undefined });
    }
  });

  const checkPreselectedSettingsTab = () => {
    const { properties, account, about } = params;
    if (properties) openSettingsPage(PROPERTIES, { ...properties, navigation });
    if (account) openSettingsPage(ACCOUNT, { ...account, navigation });
    if (about) openSettingsPage(ABOUT, { ...about, navigation });
    navigation.setParams({ properties: undefined, account: undefined, about: undefined });
  };

  useEffect(() => afterInteractions(checkPreselectedTab), [checkPreselectedTab]);
  // A value is new if it is set and not the same object as before. Two links with `{ account: {}
  // }` carry different objects, so the page opens both times.
  useOnChange(params, (before) => {
    const isNew = (...names: (keyof Params)[]) =>
      names.some((name) => params[name] && params[name] !== before[name]);
    if (isNew('subTab', 'pushItem')) checkPreselectedTab();
    if (isNew(PROPERTIES, ACCOUNT, ABOUT)) checkPreselectedSettingsTab();
  });
  return null;
}
