/*
 * Puts two SnapSheets on one screen: a low one with fixed heights that is open from the start, and
 * one whose top height is made for a list of 25 rows. Buttons move each sheet through its ref by
 * the index of a snap point, not by a height. The first sheet reports its position back, which is
 * shown with two decimals.
 */
import { useRef, useState } from 'react';
import { StyleSheet, Text, TextInput, View } from 'react-native';
import { SelectorButton } from '@/ui/buttons/SelectorButton';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { useFrame } from '@/ui/layers/useFrame';
import { SHEET_HANDLE_HEIGHT, SnapSheet, type SnapSheetHandle } from '@/ui/pickers/SnapSheet';
import { Color, FontStyle, Padding, ROW_MINHEIGHT } from '@/ui/tokens';
import { Section } from '../Page';
import { useResult } from '../useResult';

export const title = 'A sheet of several heights';

const FIELDS = ['Recognize text', 'Brand', 'Model', 'Other info', 'Serial'];
const LISTS = Array.from({ length: 25 }, (_, index) => `List ${index + 1}`);

export default function SnapSheets() {
  const { tell, result } = useResult();
  // The middle height of the lists sheet depends on this: a frame 900 high gives 2 * 900 / 3 =
  // 600.
  const { height } = useFrame();
  const fields = useRef<SnapSheetHandle>(null);
  const lists = useRef<SnapSheetHandle>(null);
  // Starts at 1 to agree with the `initialIndex` of the first sheet until that sheet reports a
  // position.
  const [position, setPosition] = useState(1);

  // Makes the rows of both sheets; the name serves as the key, so names must differ within a
  // sheet.
  const row = (name: string) => (
    <Touchable key={name} style={styles.row} onPress={() => tell('onPress')(name)}>
      <Text style={FontStyle.TEXT_BIG}>{name}</Text>
    </Touchable>
  );

  // Index 0 is height 0 in both sheets, so 'Done' closes the first one with snapTo(0). 'Point 4'
  // asks for the last of its five heights, 310.
  return (
    <>
      {result}
      <Section title="Snap to" row>
        {[0, 1, 2, 4].map((index) => (
          <SelectorButton
            key={index}
            title={`Point ${index}`}
            onPress={() => fields.current?.snapTo(index)}
          />
        ))}
        <Text testID="position" style={FontStyle.TEXT_NORMAL}>
          {position.toFixed(2)}
        </Text>
      </Section>
      <Section title="Higher than the screen" row>
        <SelectorButton title="Lists" onPress={() => lists.current?.snapTo(1)} />
        <TextInput placeholder="Typing goes on" style={FontStyle.TEXT_BIG} />
      </Section>
      <SnapSheet
        ref={fields}
        snapPoints={[0, 160, 210, 260, 310]}
        initialIndex={1}
        onOpenStart={tell('onOpenStart')}
        onCloseEnd={tell('onCloseEnd')}
        onPositionChange={setPosition}
        above={
          <View style={styles.above}>
            <SelectorButton title="Done" onPress={() => fields.current?.snapTo(0)} />
          </View>
        }
      >
        {FIELDS.map(row)}
      </SnapSheet>
      <SnapSheet
        ref={lists}
        testID="lists"
        snapPoints={[0, (2 * height) / 3, SHEET_HANDLE_HEIGHT + LISTS.length * ROW_MINHEIGHT]}
      >
        {LISTS.map(row)}
      </SnapSheet>
    </>
  );
}

/**
 * The row height must stay ROW_MINHEIGHT, because the last snap point of the lists sheet is worked
 * out as the handle plus 25 such rows. Taller rows would no longer fit that height.
 */
const styles = StyleSheet.create({
  row: {
    height: ROW_MINHEIGHT,
    justifyContent: 'center',
    marginLeft: 2 * Padding.SMALL,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: Color.BLACK_10,
  },
  above: { alignSelf: 'flex-end', margin: Padding.MEDIUM },
});
