import { SelectorButton, type SelectorButtonProps } from '@/ui/components/SelectorButton';
import type { Tab } from '@/ui/tabs/types';
import { Color, Padding } from '@/ui/tokens';
import { CreateHomePlaceholder } from './CreateHomePlaceholder';

/** What the two screens share that show a home in tabs: folders and files. */

/** Below the pages. */
export const FADE = [Color.WHITE_ALPHA(0), Color.WHITE] as const;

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
