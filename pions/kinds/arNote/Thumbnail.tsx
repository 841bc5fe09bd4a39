/*
 * Draws a pressable snapshot: a coloured box that the picture fills once there is a `uri`, with an
 * optional line of text below. Without a caption the general title for markers serves as the
 * label, so the button keeps a name.
 */
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { t } from '@/core/i18n/translate';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { CachedImage } from '@/ui/components/CachedImage';
import { Color, Padding, Typography } from '@/ui/tokens';

const SIDE = 6 * Padding.SMALL;

type Props = {
  uri?: string | null;
  /** Below the picture, and what a screen reader calls it. */
  caption?: string | null;
  /**
   * Applies to the whole button as well as the picture, so a long caption is cut to one line of
   * this width.
   */
  width?: number;
  height?: number;
  /** Until the picture is there. */
  backgroundColor?: string;
  /**
   * Rounds the picture too, because the box clips what it holds.
   */
  borderRadius?: number;
  /**
   * Comes after the width of the button and can override it; the box inside keeps `width` and
   * `height`.
   */
  style?: StyleProp<ViewStyle>;
  onPress?: () => void;
  testID?: string;
};

/** The snapshot of a marker. */
export const Thumbnail = ({
  uri,
  caption,
  width = SIDE,
  height = SIDE,
  backgroundColor = Color.BLACK_30,
  borderRadius = 12,
  style,
  onPress,
  testID = 'Thumbnail',
}: Props) => (
  <Touchable
    label={caption || t('pion.pionHeaderTitles.arNote')}
    testID={testID}
    onPress={onPress}
    style={[{ width }, style]}
  >
    <View style={{ width, height, backgroundColor, borderRadius, overflow: 'hidden' }}>
      {uri ? (
        <CachedImage source={{ uri }} contentFit="cover" priority="low" style={StyleSheet.absoluteFill} />
      ) : null}
    </View>
    {caption ? (
      <Text numberOfLines={1} style={styles.caption}>
        {caption}
      </Text>
    ) : null}
  </Touchable>
);

const styles = StyleSheet.create({
  caption: { ...Typography.CAPTION, marginTop: 7, textAlign: 'center' },
});
