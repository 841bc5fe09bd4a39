import type { ReactNode } from 'react';
import { Image, StyleSheet, Text, type TextProps, View } from 'react-native';
import { CENTRED, Color, FontStyle, Padding } from '@/ui/tokens';
import { HEADING_HEIGHT } from '../PopupSheet';
import type { GeneralOptions } from '../types';

export const MESSAGE_ICON = { width: 48, height: 48 };

/** The quiet heading of a picker. It keeps its height without a text. */
export const PickerHeading = ({ children }: { children?: string }) => (
  <View style={styles.pickerBox}>
    {children ? (
      <Text role="heading" numberOfLines={2} style={styles.picker}>
        {children}
      </Text>
    ) : null}
  </View>
);

/** The name of the thing that a menu is about. */
export const MenuHeading = ({ style, ...text }: TextProps) => (
  <Text role="heading" style={[styles.menu, style]} {...text} />
);

export const MessageHeading = (text: TextProps) => <Text role="heading" style={styles.message} {...text} />;

type IconProps = Pick<GeneralOptions, 'icon' | 'iconStyle'> & { children?: ReactNode };

/** The picture above a message. Children lie over its middle. */
export const MessageIcon = ({ icon, iconStyle, children }: IconProps) =>
  icon ? (
    <View style={styles.icon}>
      <Image source={icon} style={[MESSAGE_ICON, iconStyle]} />
      <View style={styles.overIcon}>{children}</View>
    </View>
  ) : null;

const styles = StyleSheet.create({
  pickerBox: { height: HEADING_HEIGHT, justifyContent: 'center' },
  picker: { ...FontStyle.TEXT_NORMAL, color: Color.BLACK_50, textAlign: 'center' },
  // As wide as its box, or a long word would run out of it.
  menu: { ...FontStyle.TITLE_TINY, color: Color.BLACK_100, textAlign: 'center', alignSelf: 'stretch' },
  message: {
    ...FontStyle.CARD_TITLE_BIG,
    color: Color.BLACK_100,
    textAlign: 'center',
    alignSelf: 'stretch',
    marginTop: 3 * Padding.SMALL,
  },
  icon: { borderRadius: 12, overflow: 'hidden' },
  overIcon: { ...StyleSheet.absoluteFill, ...CENTRED },
});
