/*
 * Draws the square that tiles have in common and makes it pressable, unless viewOnly is set. The
 * tile's own picture comes from renderContent; Header and Footer follow it in the tree, so they
 * lie over it, and read the same props. What a press leads to is decided in pressTile and
 * pressTag, not here.
 */
import { StyleSheet, Text, View } from 'react-native';
import { getInboxActivityPionBottomText, isPionFromInbox } from '@/data/tiles';
import { AnimatedPion } from '@/pions/frame/AnimatedPion';
import { ProgressCircle } from '@/ui/components/ProgressCircle';
import { useClock } from '@/ui/hooks/useClock';
import { getGenericPlateStyle } from '@/ui/looks/tileSizes';
import { Color, FontStyle, Padding, ShadowStyles } from '@/ui/tokens';
import { TILE_FONT_SCALE, tileRing } from './measures';
import { Footer } from './parts/Footer';
import { Header } from './parts/Header';
import { pressTag, pressTile } from './parts/press';
import type { GenericSquarePlateProps } from './types';

const PROGRESS_SIZE = 32;

/** What all tiles share: the square with its icon, tag, badge and dismiss button, the text below, and the press. */
export function GenericSquarePlate(props: GenericSquarePlateProps) {
  const { data, size, testID, tagText } = props;
  const { viewOnly = false, fromWhatsNew = false, withShadows = true } = props;
  const isNewFromInbox = fromWhatsNew && isPionFromInbox(data);
  // Without a bottomText there is no caption at all. With one, an inbox item under fromWhatsNew
  // shows the inbox wording in its place.
  const caption = useClock(() =>
    props.bottomText && isNewFromInbox ? getInboxActivityPionBottomText(data) : props.bottomText,
  );

  // While data.uploading holds, renderContent is not called and the circle stands in. Header gets
  // pressTag instead of the tile's own onPressTag, so it must come after the spread; pressTag
  // still reads the original from props.
  const plate = (
    <View style={{ width: size }}>
      <View
        style={[
          styles.square,
          getGenericPlateStyle(size),
          withShadows && ShadowStyles.SHADOW_STANDARD,
          props.contentContainerStyle,
        ]}
      >
        {data.uploading ? (
          <ProgressCircle width={PROGRESS_SIZE} height={PROGRESS_SIZE} color={Color.LIGHT_GREY} />
        ) : (
          props.renderContent()
        )}
        <Header {...props} onPressTag={() => pressTag(props)} />
        <Footer {...props} />
      </View>
      {caption && !viewOnly ? (
        <Text numberOfLines={2} maxFontSizeMultiplier={TILE_FONT_SCALE} style={styles.caption}>
          {caption}
        </Text>
      ) : null}
    </View>
  );

  // An empty text falls through like a missing one: with caption '' and tagText 'Kitchen' the
  // label is 'Kitchen'.
  return (
    // What stands between tiles belongs to none of them: neither a press nor the ring of the focus.
    <View style={props.containerStyle}>
      {viewOnly ? (
        plate
      ) : (
        <AnimatedPion
          label={caption || tagText || props.label}
          testID={testID}
          onPress={() => pressTile(props)}
          shadowStyle={null}
          touchableStyle={tileRing}
        >
          {plate}
        </AnimatedPion>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  square: { backgroundColor: Color.WHITE, alignItems: 'center', justifyContent: 'center' },
  caption: { ...FontStyle.TEXT_SMALL, color: Color.BLACK(100), marginTop: Padding.SMALL },
});
