import { type ReactNode, type Ref, useEffect, useMemo, useState } from 'react';
import { t } from '@/core/i18n/translate';
import { RouteNames } from '@/core/routeNames';
import { TABS } from '@/data/cards/actionTypes';
import { useLatest } from '@/ui/hooks/useLatest';
import { useOnChange } from '@/ui/hooks/useOnChange';
import type { Load } from '@/ui/hooks/useRequest';
import { CollapsibleScrollTabView } from '@/ui/tabs/CollapsibleScrollTabView';
import { TabChip } from '@/ui/tabs/TabChip';
import type { Tab, TabViewHandle } from '@/ui/tabs/types';
import { Padding } from '@/ui/tokens';
import { AllActivityListing } from '../lists/AllActivityListing';
import { InboxListing } from '../lists/InboxListing';
import { NewPionsListing } from '../lists/NewPionsListing';
import { TipsPionsListing } from '../lists/TipsPionsListing';
import { TodosPionsListing } from '../lists/TodosPionsListing';
import type { HomeListProps } from '../lists/types';
import { InboxPlaceholder, Placeholder } from './Placeholders';

type Props = {
  /** The home in view. */
  id: string | null;
  language: string;
  /** Of the feed. */
  load: Load;
  renderHeader: () => ReactNode;
  /** Of header and tab bar together. */
  headerMaxHeight: number;
  /** Also told of the first tab when that is in view already. */
  onTabChange: (id?: string) => void;
  ref?: Ref<TabViewHandle>;
};

const SETTLING_TIME = 100;

/** False for a moment after a change of home, in which the store may still hold some of the other. */
function useIsSettled(homeId: string | null) {
  const [settledId, setSettledId] = useState(homeId);
  useEffect(() => {
    const timer = setTimeout(() => setSettledId(homeId), SETTLING_TIME);
    return () => clearTimeout(timer);
  }, [homeId]);
  return settledId === homeId;
}

const activityTabTitle = (title: string) => (selected?: boolean) => (
  <TabChip title={title} selected={selected} />
);

/** The tabs of the activity: the whole feed, and the news of the home in view by kind. */
export function HomeActivity({
  id: homeId,
  language,
  load,
  headerMaxHeight,
  onTabChange,
  ref,
  ...header
}: Props) {
  const isSettled = useIsSettled(homeId);
  const retry = useLatest(load.retry);

  // biome-ignore lint/correctness/useExhaustiveDependencies: the titles are translated anew
  const tabs = useMemo((): Tab[] => {
    const tab = (
      id: string,
      title: string,
      placeholder: ReactNode,
      renderList: (list: HomeListProps) => ReactNode,
    ): Tab => ({
      id,
      // Another key makes the list anew.
      key: `${homeId}:${id}:${isSettled}`,
      renderTitle: activityTabTitle(title),
      render: (scrollViewProps, distance) =>
        renderList({
          homeId: homeId ?? '',
          active: distance === 0,
          scrollViewProps,
          containerStyle: { paddingTop: headerMaxHeight + 2 * Padding.SMALL },
          // Until the answer has come, nobody knows whether there is nothing.
          renderEmptyPlaceholder: () => load.status !== 'loading' && placeholder,
        }),
    });
    return [
      tab(TABS.ALL, t('cards.tabs.activityAll'), <Placeholder tab="all" />, ({ homeId: _, ...list }) => (
        <AllActivityListing {...list} load={{ status: load.status, retry }} />
      )),
      tab(TABS.TODO, t('cards.tabs.todo'), <Placeholder tab="todo" />, (list) => (
        <TodosPionsListing {...list} />
      )),
      tab(TABS.NEW, t('cards.tabs.new'), <Placeholder tab="new" />, (list) => <NewPionsListing {...list} />),
      tab(TABS.INBOX, t('cards.tabs.inbox'), <InboxPlaceholder />, (list) => <InboxListing {...list} />),
      tab(TABS.TIPS, t('cards.tabs.tips'), <Placeholder tab="tips" />, (list) => (
        <TipsPionsListing {...list} />
      )),
    ];
  }, [homeId, isSettled, language, headerMaxHeight, load.status]);

  // With other keys the view goes back to its first tab, and tells only of a switch.
  useOnChange(`${homeId}:${isSettled}`, () => onTabChange(TABS.ALL));

  return (
    <CollapsibleScrollTabView
      ref={ref}
      screen={RouteNames.ACTIVITY}
      tabs={tabs}
      language={language}
      {...header}
      headerMaxHeight={headerMaxHeight}
      onTabChange={onTabChange}
      headerShadow
    />
  );
}
