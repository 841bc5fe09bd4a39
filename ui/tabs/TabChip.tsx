import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import type { RootState } from '@/core/store/types';
import { getHomeTagTitleById } from '@/data/homes/selectors';
import { Color, TabsStyles } from '@/ui/tokens';
import { getTagTabTitle } from './tagTabTitle';

type Look = { selected?: boolean; outlined?: boolean };

/** The low title of a tab, for bars that hold many. */
export const TabChip = ({ title, selected, outlined }: Look & { title: string }) => (
  <View
    style={[
      TabsStyles.container,
      outlined ? TabsStyles.otulineTabContainer : TabsStyles.normalTabContainer,
      selected && [TabsStyles.selectedTabContainer, styles.selected],
    ]}
  >
    <Text
      allowFontScaling={false}
      style={[
        TabsStyles.tabText,
        outlined ? TabsStyles.otulineTabText : TabsStyles.normalTabText,
        selected && TabsStyles.selectedTabText,
      ]}
    >
      {title}
    </Text>
  </View>
);

function TagChip({ tagId, ...look }: Look & { tagId?: string | null }) {
  const title = useSelector((state: RootState) => getHomeTagTitleById(state, tagId));
  return <TabChip {...look} title={getTagTabTitle(title)} />;
}

// For a tab's `renderTitle`

export const plainBorderTitle = (title: string) => (selected?: boolean) => (
  <TabChip outlined title={title} selected={selected} />
);

/** Follows the title of that tag of the home in view. */
export const tagTitle = (tagId?: string | null) => (selected?: boolean) => (
  <TagChip tagId={tagId} selected={selected} />
);

// An outline only loses its colour, so that the title keeps its width.
const styles = StyleSheet.create({ selected: { borderColor: Color.TRANSPARENT } });
