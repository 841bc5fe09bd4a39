/*
 * Draws a whole page as one button: a line of text over a shutter with a plus on it, gathered at
 * the lower edge. The touchable is the page itself, so the shutter needs no press handler. The
 * text is also the label for a screen reader.
 */
import {
  Image,
  type ImageSourcePropType,
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { t } from '@/core/i18n/translate';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { GlyphIcon } from '@/ui/icons/GlyphIcon';
import { CENTRED, Color, Padding } from '@/ui/tokens';

const SHUTTER_SIZE = 72;
const DISC_SIZE = 9 * Padding.SMALL;
const PLUS_SIZE = 30;

type Props = {
  onPress: () => void;
  disabled?: boolean;
  /** Of the text. */
  color?: string;
  /** Of the page, and of the plus on the shutter. */
  ground?: string;
  /**
   * The plus is laid over it in the colour of the ground, so a picture of that same colour would
   * hide the plus.
   */
  shutter?: ImageSourcePropType;
  /**
   * Cannot change the text's colour, because the color prop comes after it in the list.
   */
  textStyle?: StyleProp<TextStyle>;
  /**
   * Comes last, so a backgroundColor given here replaces the ground on the page, but not on the
   * plus.
   */
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

/** The last page of a gallery. A tap anywhere on it is for the camera. */
export const AddPhotosPage = ({
  onPress,
  disabled,
  color = Color.WHITE,
  ground = Color.BLACK_100,
  shutter = require('@/src/images/camera/snap.png'),
  textStyle,
  style,
  testID,
}: Props) => (
  <Touchable
    feedback="none"
    label={t('capture.addPhotos')}
    disabled={disabled}
    onPress={onPress}
    style={[styles.page, { backgroundColor: ground }, style]}
    testID={testID}
  >
    <Text style={[styles.text, textStyle, { color }]}>{t('capture.addPhotos')}</Text>
    <View style={styles.button}>
      <Image source={shutter} style={styles.disc} />
      <GlyphIcon name="plus-bold" size={PLUS_SIZE} color={ground} style={styles.plus} />
    </View>
  </Touchable>
);

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'flex-end' },
  text: { marginBottom: 2 * Padding.MEDIUM },
  button: { ...CENTRED, width: SHUTTER_SIZE, height: SHUTTER_SIZE },
  disc: { width: DISC_SIZE, height: DISC_SIZE },
  plus: { position: 'absolute', marginTop: Padding.MINIMAL },
});
