import { LayoutAnimation, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { t } from '@/core/i18n/translate';
import { Color, Padding } from '@/ui/tokens';
import { TagFlat, type TagFlatProps } from './TagFlat';

const SHOWN_WHEN_FOLDED = 2;

type Props = {
  tags: readonly (TagFlatProps & { id: string })[];
  expanded?: boolean;
  /** The last chip was pressed, to show more or to show less. */
  onTagsExpand?: () => void;
  style?: StyleProp<ViewStyle>;
};

/** Flat chips one below the other. A longer list is folded behind one more chip. */
export function TagsFlat({ tags, expanded = false, onTagsExpand, style }: Props) {
  const count = tags.length - SHOWN_WHEN_FOLDED;
  const toggle = () => {
    LayoutAnimation.easeInEaseOut();
    onTagsExpand?.();
  };

  return (
    <View style={style}>
      {(expanded ? tags : tags.slice(0, SHOWN_WHEN_FOLDED)).map(({ id, ...tag }) => (
        <TagFlat key={id} {...tag} style={[styles.tag, tag.style]} />
      ))}
      {count > 0 && (
        <TagFlat
          title={t(`pion.placeholders.timeline.tags.${expanded ? 'showLess' : 'showMore'}`, { count })}
          onPress={toggle}
          style={styles.tag}
          textStyle={styles.toggle}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  tag: { marginBottom: Padding.SMALL, maxWidth: '100%' },
  toggle: { color: Color.BUTTON_BLUE_TEXT_COLOR },
});
