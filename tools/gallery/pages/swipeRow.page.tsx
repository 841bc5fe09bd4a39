/*
 * Shows rows that can be swiped, six with an action and one without. Pressing a tile and using a
 * row's action are reported under different labels, each with the row's name, so `result` can tell
 * them apart.
 */
import { StyleSheet, Text } from 'react-native';
import { t } from '@/core/i18n/translate';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { SwipeRow } from '@/ui/lists/SwipeRow';
import { Color, FontStyle, Padding } from '@/ui/tokens';
import { Page, Section } from '../Page';
import { useResult } from '../useResult';

export const title = 'Rows to swipe';

/**
 * Each name is also the key and testID of its row, so the names must be unique.
 */
const NAMES = ['Add a receipt', 'Add a manual', 'Add a photo', 'Add a note', 'Add a link', 'Add a video'];

export default function SwipeRows() {
  const { tell, result } = useResult();
  // A plain function rather than a component: it returns the tile to place inside a SwipeRow, and
  // in the list the key belongs on that outer row.
  const tile = (name: string) => (
    <Touchable style={styles.tile} onPress={() => tell('onPress')(name)}>
      <Text style={styles.text}>{name}</Text>
    </Touchable>
  );
  return (
    <>
      {result}
      <Page>
        <Section title="With an action">
          {NAMES.map((name) => (
            <SwipeRow
              key={name}
              testID={name}
              action={{ label: t('controls.dismiss'), onPress: () => tell('action')(name) }}
            >
              {tile(name)}
            </SwipeRow>
          ))}
        </Section>
        <Section title="Without">
          <SwipeRow>{tile('Stays')}</SwipeRow>
        </Section>
      </Page>
    </>
  );
}

const styles = StyleSheet.create({
  tile: {
    padding: 3 * Padding.MEDIUM,
    borderRadius: 12,
    backgroundColor: Color.ACTION_GREEN,
    boxShadow: `0 8px 8px ${Color.BLACK_10}`,
  },
  text: { ...FontStyle.TITLE_SMALL, color: Color.WHITE },
});
