import { InfoItem, type InfoItemProps } from '@/ui/pickers/InfoItem';

/** A line is known by its title, so no two of one list have the same. */
export type PionSuggestion = { title: string; onPress: () => void; iconName?: InfoItemProps['icon'] } & Pick<
  InfoItemProps,
  'iconStyle' | 'hasDivider' | 'right' | 'testID'
>;

/** The lines of a sheet that lists kinds of items. */
export const PionSuggestionsList = ({ suggestions }: { suggestions: readonly PionSuggestion[] }) =>
  suggestions.map(({ title, iconName, ...line }) => (
    <InfoItem key={title} text={title} icon={iconName} {...line} />
  ));
