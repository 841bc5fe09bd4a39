/*
 * Turns the tags of a home into tabs and hands them to a bar with pages, where each page lists the
 * folders of its tab. A page is told its distance from the tab in view, by which it decides when
 * to draw and whether to load.
 */
import type { List } from 'immutable';
import { useState } from 'react';
import { t } from '@/core/i18n/translate';
import { RouteNames } from '@/core/routeNames';
import { TABS } from '@/data/cards/actionTypes';
import type { ImmutableTag } from '@/data/records';
import { plainBorderTitle, tagTitle } from '@/ui/tabs/TabChip';
import type { TabTitle } from '@/ui/tabs/types';
import type { Choice } from './DestinationList';
import { type AddFolder, ListingContainer } from './ListingContainer';
import { TabBarList } from './TabBarList';

type Destinations = readonly TabTitle<ImmutableTag>[];

const tabsOf = (homeId: string, tags: List<ImmutableTag>): Destinations => {
  // The home is part of the key, so the recent tabs of two homes count as different pages.
  const keyOf = (id: string) => `${RouteNames.MOVE_PION}:${homeId}:${id}`;
  return [
    {
      id: TABS.RECENT,
      key: keyOf(TABS.RECENT),
      renderTitle: plainBorderTitle(t('cards.tabs.allTabTitles.recent')),
    },
    ...tags.map((tag) => ({
      id: tag.get('title'),
      key: keyOf(tag.get('id')),
      renderTitle: tagTitle(tag.get('id')),
      tag,
    })),
  ];
};

type Props = {
  homeId: string;
  tags: List<ImmutableTag>;
  choice: Choice;
  onAddNewPress: AddFolder;
  onTabChange: (index: number, id?: string) => void;
};

/** The folders of the home in tabs: those used lately, then those of each tag. A home's tabs stay while the screen is open. */
export function MovePionScrollList({ homeId, tags, choice, onAddNewPress, onTabChange }: Props) {
  const [tabsByHome] = useState(() => new Map<string, Destinations>());
  // Tabs built earlier win over newer `tags`: a tag added while the screen is open gets no tab,
  // and coming back to a home finds the same array.
  const tabs = tabsByHome.get(homeId) ?? tabsOf(homeId, tags);
  tabsByHome.set(homeId, tabs);

  return (
    <TabBarList
      tabs={tabs}
      onTabChange={onTabChange}
      renderPage={({ tag }, distance) => (
        <ListingContainer
          homeId={homeId}
          tag={tag}
          distance={distance}
          choice={choice}
          onAddNewPress={onAddNewPress}
        />
      )}
    />
  );
}
