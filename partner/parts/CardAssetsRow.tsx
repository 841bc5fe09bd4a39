/*
 * Draws a group as a header and, while it is selected, a panel with its assets below. The row
 * keeps no state: a press on the header reports the row's index, and the parent answers with a new
 * isSelected. A press on an asset hands its code up in the same way. The badge counts the assets
 * with the most urgent status, while the plain number beside it counts them all.
 */
import { Image, StyleSheet, Text, View } from 'react-native';
import type { Asset, AssetGroup } from '@/data/asset/records';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { CachedImage } from '@/ui/components/CachedImage';
import { Color, FontStyle, Padding } from '@/ui/tokens';
import { formattedAssetId, getAssetStatusColor, sortCardAssetsByStatus, statusColor } from '../assetHelpers';
import { CountBadge } from './CountBadge';

/**
 * Used for the header and for each asset. In the header it turns by a quarter while the panel is
 * open.
 */
const CHEVRON = require('@/src/images/kavlo/assetIcons/chevron.png');
const CODE = require('@/src/images/kavlo/assetIcons/qrIcon.png');
/**
 * The two shadows come after the assets in the panel and so lie over its upper and lower 16
 * points. They take no touches, which leaves the rows beneath them open to presses.
 */
const SHADOW_ABOVE = require('@/src/images/kavlo/shadows/CollapsibleShadowTop.png');
const SHADOW_BELOW = require('@/src/images/kavlo/shadows/CollapsibleShadowBottom.png');
const PRESSED_OPACITY = 0.7;

type Props = {
  item: AssetGroup;
  /** Its place among the groups that show. */
  index: number;
  isSelected: boolean;
  /**
   * The parent leaves the line out for the open row, which its panel already sets off, and for the
   * last group.
   */
  underlined: boolean;
  onHeaderPress: (index: number) => void;
  /** Gets the asset's code. */
  onAssetPress: (assetId: string) => void;
};

/** A room or a product with its assets, which show while it is open. */
export function CardAssetsRow({ item, index, isSelected, underlined, onHeaderPress, onAssetPress }: Props) {
  // The label for assistive technology joins the title and the number. An empty title is left out,
  // and so is a number of 0, because filter(Boolean) drops both.
  const { image, title, assets } = item;
  // For ok, attention, attention this gives 2 and the colour of attention. Where all is ok the
  // counter is 0 and no badge shows.
  const { counter, statusColor: color } = getAssetStatusColor(assets);
  return (
    <>
      <Touchable
        aria-expanded={isSelected}
        label={[title, assets.length].filter(Boolean).join(', ')}
        activeOpacity={PRESSED_OPACITY}
        onPress={() => onHeaderPress(index)}
        style={styles.header}
      >
        <CachedImage source={image?.smallUrl} style={styles.thumbnail} />
        <Text numberOfLines={2} style={styles.title}>
          {title}
        </Text>
        <View style={styles.right}>
          {counter > 0 && <CountBadge count={counter} color={color} />}
          <Text style={styles.count}>{assets.length}</Text>
          <Image source={CHEVRON} style={[styles.chevron, isSelected && styles.turned]} />
        </View>
        {underlined && <View style={styles.line} />}
      </Touchable>
      {isSelected && (
        <View style={styles.panel}>
          {sortCardAssetsByStatus(assets).map((asset, place) => (
            <AssetRow
              key={`${item.id}-${asset.assetId}`}
              asset={asset}
              underlined={place < assets.length - 1}
              onPress={onAssetPress}
            />
          ))}
          <Image source={SHADOW_ABOVE} resizeMode="stretch" style={[styles.shadow, styles.above]} />
          <Image source={SHADOW_BELOW} resizeMode="stretch" style={[styles.shadow, styles.below]} />
        </View>
      )}
    </>
  );
}

type AssetProps = { asset: Asset; underlined: boolean; onPress: (assetId: string) => void };

/**
 * An asset without a code still reports a press, with an empty string. A status that is not known
 * leaves the square behind the icon without a colour.
 */
const AssetRow = ({ asset: { assetId, status }, underlined, onPress }: AssetProps) => (
  <Touchable activeOpacity={PRESSED_OPACITY} onPress={() => onPress(assetId ?? '')} style={styles.asset}>
    <View style={[styles.code, { backgroundColor: statusColor(status) }]}>
      <Image source={CODE} style={styles.codeIcon} />
    </View>
    <Text numberOfLines={1} style={styles.assetId}>
      {formattedAssetId(assetId)}
    </Text>
    <Image source={CHEVRON} style={[styles.chevron, styles.faint]} />
    {underlined && <View style={styles.line} />}
  </Touchable>
);

// Without a ground of their own: at a fraction of a pixel it would cover the line of the row above.
const ROW = { flexDirection: 'row', alignItems: 'center' } as const;

/**
 * The line starts 60 from the left, just where the header's title does: 10 of padding, 40 of
 * picture and 10 of margin. A change to one of these has to be made in the line as well.
 */
const styles = StyleSheet.create({
  header: { ...ROW, height: 52, paddingHorizontal: 10 },
  thumbnail: { width: 40, height: 40, borderRadius: 6, backgroundColor: Color.GRAY_1 },
  title: { ...FontStyle.TEXT_BIG, flex: 1, marginLeft: 10, color: Color.BLACK_100 },
  right: { ...ROW, maxWidth: '70%', marginLeft: Padding.MEDIUM, gap: Padding.SMALL },
  count: { ...FontStyle.TEXT_BIG, color: Color.BLACK_50 },
  chevron: { width: 7, height: 12, marginHorizontal: Padding.TINY },
  turned: { transform: [{ rotate: '90deg' }] },
  faint: { opacity: 0.3 },
  line: {
    position: 'absolute',
    left: 60,
    right: 0,
    bottom: 0,
    borderBottomWidth: 0.5,
    borderBottomColor: Color.BLACK_20,
  },
  panel: { paddingVertical: 8, backgroundColor: Color.WHITE },
  shadow: { position: 'absolute', left: 0, width: '100%', height: 16, opacity: 0.7, pointerEvents: 'none' },
  above: { top: 0 },
  below: { bottom: 0 },
  asset: { ...ROW, height: 40, paddingLeft: 22, paddingRight: 10 },
  code: { width: 20, height: 20, borderRadius: 5, alignItems: 'center', justifyContent: 'center' },
  codeIcon: { width: 20, height: 20 },
  assetId: { ...FontStyle.TEXT_BIG, flex: 1, marginLeft: 10, color: Color.BLACK_100 },
});
