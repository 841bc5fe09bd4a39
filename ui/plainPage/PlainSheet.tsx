/*
 * Stacks a heading, an optional note and one row for each line, in the order of `lines`. The
 * heading gets no press handler here, so it stays plain text.
 */
import { StyleSheet, Text, View } from 'react-native';
import { Color, FontStyle, Padding } from '@/ui/tokens';
import { type Line, PlainLine } from './PlainLine';
import { PageTitle } from './parts/PageTitle';

/**
 * `id` of a line is its React key and must be unique.
 */
type Props = { title: string; note?: string; lines: readonly Line[] };

/** A title and a few lines, for the sheet of a settings page. */
export const PlainSheet = ({ title, note, lines }: Props) => (
  <View style={styles.sheet}>
    <PageTitle title={title} />
    {note ? <Text style={styles.note}>{note}</Text> : null}
    {lines.map((line) => (
      <PlainLine key={line.id} {...line} />
    ))}
  </View>
);

const styles = StyleSheet.create({
  sheet: { paddingHorizontal: 2 * Padding.SMALL, paddingTop: 3 * Padding.MEDIUM },
  note: { ...FontStyle.TEXT_BIG, color: Color.BLACK_60, marginBottom: Padding.MEDIUM },
});
