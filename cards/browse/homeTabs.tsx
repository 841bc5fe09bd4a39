import { SelectorButton, type SelectorButtonProps } from '@/ui/buttons/SelectorButton';
import type { Tab } from '@/ui/tabs/types';
import { Color, Padding } from '@/ui/tokens';
import { CreateHomePlaceholder } from './CreateHomePlaceholder';

/** What the screens share that show a home in tabs. */

/** Below the pages. */
export const FADE = [Color.WHITE_ALPHA(0), Color.WHITE] as const;

/** Keeps the bulb, to which a screen's message shrinks, off the menu of the first row: a small one, and what a big one adds. */
export const BULB_ROOM = {
  collapsedHeight: 5 * Padding.MEDIUM,
  contentPadding: 2 * Padding.MEDIUM,
};

export const TABS_WITHOUT_HOME: Tab<never>[] = [
  {
    id: 'TAB.PLACEHOLDER',
    key: 'create',
    renderTitle: () => null,
    render: (scrollViewProps, _distance, _index, headerMaxHeight) => (
      <CreateHomePlaceholder scrollViewProps={scrollViewProps} headerMaxHeight={headerMaxHeight} />
    ),
  },
];

export const TabPill = (
  props: Pick<SelectorButtonProps, 'title' | 'icon' | 'richIcon' | 'active' | 'onPress'>,
) => <SelectorButton {...props} touchableContainerStyle={{ marginRight: Padding.SMALL }} />;
