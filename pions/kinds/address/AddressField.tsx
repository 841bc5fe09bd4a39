import { useRef, useState } from 'react';
import { Image, Pressable, StyleSheet, Text, TextInput } from 'react-native';
import { t } from '@/core/i18n/translate';
import { READS_ONLY_ON_PRESS, readClipboard } from '@/platform/input/clipboard';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { NO_FOCUS_RING } from '@/ui/forms/inputs';
import { useOnReturn } from '@/ui/hooks/useOnReturn';
import { useTimeout } from '@/ui/hooks/useTimeout';
import type { AppImage } from '@/ui/icons/entry';
import { GlyphIcon } from '@/ui/icons/GlyphIcon';
import { AUTO_FOCUS_DELAY, CENTRED, Color, FontStyle, Padding } from '@/ui/tokens';
import type { Address } from './useAddress';

const BUTTON = 34;
const SIGN = 22;

type Props = {
  address: Address;
  placeholder: string;
  /** What may be pasted. */
  accepts: (text: string) => boolean;
  /** Where an address can be looked for. */
  source?: { label: string; icon: AppImage | undefined; open: () => void };
  onPress: () => void;
  testID?: string;
};

/** The device tells of every look at its clipboard, so there is none before an address could be put to use. */
function PasteButton({ address, accepts }: Pick<Props, 'address' | 'accepts'>) {
  const [isOffered, setOffered] = useState(READS_ONLY_ON_PRESS);
  const read = async () => {
    const text = (await readClipboard())?.trim();
    return text && accepts(text) ? text : undefined;
  };
  useOnReturn(async () => {
    if (!isOffered && (await read())) setOffered(true);
  });

  const paste = async () => {
    const text = await read();
    if (!text) return;
    address.setText(text);
    address.finish();
  };
  if (!isOffered) return null;
  return (
    <Touchable label={t('controls.paste')} onPress={paste} style={styles.button}>
      <GlyphIcon name="paste" size={SIGN} color={Color.LINK_PION_SUGGESTION} />
    </Touchable>
  );
}

function OpenField({ address, placeholder, accepts, source, testID }: Props) {
  const input = useRef<TextInput>(null);
  // What made the item has to close first.
  useTimeout(() => input.current?.focus(), AUTO_FOCUS_DELAY);

  return (
    // Takes the presses beside the field, which would otherwise open the item.
    <Pressable accessible={false} tabIndex={-1} style={styles.row}>
      <TextInput
        ref={input}
        {...address.field}
        testID={testID}
        aria-label={placeholder}
        placeholder={placeholder}
        placeholderTextColor={Color.BLACK_40}
        inputMode="url"
        autoCapitalize="none"
        autoCorrect={false}
        returnKeyType="done"
        style={styles.field}
      />
      {!address.text && (
        <>
          <PasteButton address={address} accepts={accepts} />
          {source && (
            <Touchable label={source.label} onPress={source.open} style={styles.button}>
              <Image source={source.icon} style={styles.sign} />
            </Touchable>
          )}
        </>
      )}
    </Pressable>
  );
}

/** A web address as a line of text, which a long press opens for typing. An empty one opens with any press. */
export function AddressField(props: Props) {
  const { address, placeholder, onPress, testID } = props;
  if (address.editing) return <OpenField {...props} />;
  return (
    <Touchable
      guarded
      feedback="none"
      onPress={address.text ? onPress : address.edit}
      onLongPress={address.edit}
      style={styles.line}
    >
      <Text testID={testID} numberOfLines={1} style={styles.text}>
        {address.text || placeholder}
      </Text>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', flexGrow: 1, minHeight: BUTTON, gap: Padding.SMALL },
  field: {
    ...FontStyle.TEXT_NORMAL,
    ...NO_FOCUS_RING,
    flex: 1,
    minWidth: 0,
    padding: 0,
    color: Color.BLACK_100,
  },
  line: { flexShrink: 1 },
  text: { ...FontStyle.TEXT_SMALL, color: Color.BLACK_60 },
  button: { ...CENTRED, width: BUTTON, height: BUTTON, borderRadius: 15, backgroundColor: Color.WHITE_50 },
  sign: { width: SIGN, height: SIGN },
});
