/*
 * Lays out a centred, wrapping row of bubbles and turns a list of translated labels into such
 * bubbles. The selection belongs to the caller: it comes in as keys, and a press reports one key
 * back.
 */
import type { ReactNode, Ref } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { TextListItem } from '@/core/i18n/keys';
import { Padding } from '@/ui/tokens';
import { Bubble, type BubbleProps } from './Bubble';

/** The bubbles of one row keep their distance from each other, not from its edges. */
export const ButtonRow = ({ children, handleRef }: { children: ReactNode; handleRef?: Ref<View> }) => (
  <View style={styles.row}>
    <View ref={handleRef} style={styles.bubbles}>
      {children}
    </View>
  </View>
);

type Props = Pick<BubbleProps, 'notSelectedItemsLength' | 'role'> & {
  labels: TextListItem<'onboardingHome.bubbles'>;
  selected: readonly string[];
  /**
   * Gets the pressed key alone, whether or not it was selected already, so adding or removing it
   * is left to the caller.
   */
  setSelected: (key: string) => void;
  /** Hides the others. */
  onlySelected?: boolean;
  /** Of each bubble. */
  style?: StyleProp<ViewStyle>;
};

/**
 * With keys a, b and c, `selected` ['b'] and `onlySelected`, all three bubbles are still rendered,
 * but a and c get `visible` false.
 */
export const BubbleButtons = ({ labels, selected, setSelected, onlySelected = false, ...bubble }: Props) =>
  labels.map(({ key, value }) => (
    <Bubble
      key={key}
      label={value}
      selected={selected.includes(key)}
      visible={!onlySelected || selected.includes(key)}
      onPress={() => setSelected(key)}
      testID="OnBoardingBubble"
      {...bubble}
    />
  ));

const styles = StyleSheet.create({
  row: { marginVertical: Padding.SMALL, marginHorizontal: -Padding.SMALL, alignItems: 'center' },
  bubbles: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', rowGap: 2 * Padding.SMALL },
});
