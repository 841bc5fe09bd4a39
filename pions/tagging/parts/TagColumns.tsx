/*
 * Lays out the offered tags in two columns under group headings. Each render takes the raw offers
 * from `useOfferedTags`, lets `arrangeGroup` filter, sort and cut them, and only then turns what
 * is left into tags. A pick goes straight to `onPick`; nothing is remembered here, so a picked tag
 * disappears only when the caller adds its title to `selected`.
 */
import { StyleSheet, Text, View } from 'react-native';
import { t } from '@/core/i18n/translate';
import { toImmutable } from '@/core/immutable';
import { Tag } from '@/ui/buttons/Tag';
import { Color, FontStyle, Padding } from '@/ui/tokens';
import type { PickedTag } from '../types';
import { arrangeGroup, GROUPS, type GroupName } from './groups';
import { offeredTag } from './offeredTag';
import { type Subject, useOfferedTags } from './useOfferedTags';

type Props = {
  subject: Subject;
  /** The titles that are not to be offered. */
  selected: ReadonlySet<string>;
  /**
   * Also marks the matching part of each title; an empty text turns the highlighter off.
   */
  search: string;
  onPick: (tag: PickedTag) => void;
};

type GroupProps = Pick<Props, 'search' | 'onPick'> & { name: GroupName; tags: PickedTag[] };

function Group({ name, tags, search, onPick }: GroupProps) {
  // Without this an empty group would leave its heading standing alone.
  if (tags.length === 0) return null;
  const { label, isRich } = GROUPS[name];
  return (
    <>
      <Text role="heading" style={styles.label}>
        {t(label).toUpperCase()}
      </Text>
      {tags.map((tag) => (
        <View key={tag.title} style={styles.line}>
          <Tag
            tag={toImmutable(tag)}
            isLightMode
            isRichTag={isRich}
            onPress={() => onPick(tag)}
            highlighterEnabled={Boolean(search)}
            searchWords={search}
            highlightStyle={styles.hit}
            testID={`Tag#${tag.id}`}
          />
        </View>
      ))}
    </>
  );
}

/** The tags to choose from: suggested titles to the left, the home's own folders to the right. */
export function TagColumns({ subject, selected, search, onPick }: Props) {
  const offers = useOfferedTags(subject, search);
  // `arrangeGroup` runs before `offeredTag`, so no more tags are converted than the group's limit
  // allows.
  const group = (name: GroupName) => (
    <Group
      name={name}
      tags={arrangeGroup(name, offers[name], { selected, search }).map(offeredTag)}
      search={search}
      onPick={onPick}
    />
  );

  // During a search the recent group has no offers and draws nothing, which moves the most used
  // tags to the top of the right column.
  return (
    <View style={styles.columns}>
      <View style={[styles.column, styles.left]}>{group('suggestions')}</View>
      <View style={styles.column}>
        {group('recent')}
        {group('mostUsed')}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  columns: { flexDirection: 'row', gap: Padding.MEDIUM, paddingHorizontal: Padding.SMALL },
  column: { flex: 1, alignItems: 'flex-start' },
  left: { alignItems: 'flex-end' },
  label: {
    ...FontStyle.CAPS_SMALL,
    color: Color.BLACK_50,
    marginTop: 3 * Padding.SMALL,
    marginHorizontal: Padding.TINY,
  },
  line: { maxWidth: '100%', flexDirection: 'row' },
  hit: { color: Color.DEFAULT_BUTTON_TEXT_COLOR },
});
