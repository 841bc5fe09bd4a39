/*
 * Keeps the outcome of the last settled action as one piece of state, files and text together, so
 * that the two always change at once. Pressing a button runs its work, and `show` or `fail` then
 * replaces that state, from which the text and the pictures are drawn.
 */
import { useState } from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';
import type { LocalFile } from '@/platform/pictures/localFile';
import { SelectorButton } from '@/ui/buttons/SelectorButton';
import { FontStyle, Padding } from '@/ui/tokens';

type Outcome = LocalFile | LocalFile[] | null;

/** `button(title, work)` runs something that gives files; `result` shows them, or why there are none. */
export function useFileResult() {
  const [{ files, text }, setShown] = useState({ files: [] as LocalFile[], text: '' });

  function show(outcome: Outcome) {
    // Null becomes an empty list and a single file a list of one.
    const given = [outcome ?? []].flat();
    // Only the printed copy has its `uri` cut; the pictures need it whole.
    const brief = given.map((file) => ({ ...file, uri: file.uri.slice(0, 100) }));
    setShown({ files: given, text: given.length ? JSON.stringify(brief, null, 1) : 'Nothing' });
  }
  const fail = ({ message }: Error) => setShown({ files: [], text: `Failed: ${message}` });

  // Work that returns undefined leaves the earlier outcome standing.
  const button = (title: string, work: () => Promise<Outcome> | undefined) => (
    <SelectorButton key={title} title={title} onPress={() => work()?.then(show, fail)} />
  );
  const pictures = files.filter(({ mime }) => mime.startsWith('image/'));
  const result = (
    <View style={styles.result}>
      <Text testID="result" style={FontStyle.TEXT_SMALL}>
        {text}
      </Text>
      {pictures.map(({ uri }) => (
        <Image key={uri} source={{ uri }} resizeMode="contain" style={styles.picture} />
      ))}
    </View>
  );
  return { button, result, files };
}

const styles = StyleSheet.create({
  result: { margin: Padding.MEDIUM, gap: Padding.SMALL },
  picture: { height: 200 },
});
