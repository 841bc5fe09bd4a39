/*
 * Draws the "add new" entry of a folder list in whichever of four shapes matches the folders
 * around it. `newFolderItem` builds the immutable item that a caller puts among the folders, and
 * the list recognises it by its `createNewPlaceholder` flag and renders `CreateCardPlaceholder`
 * for it. The type string is the thread through the code: it picks the measured box size and one
 * entry from each of the style tables, and decides whether the tag is shown.
 */
import { StyleSheet, Text, View } from 'react-native';
import { t } from '@/core/i18n/translate';
import { toImmutable } from '@/core/immutable';
import type { TypedMap } from '@/core/typedMap';
import { AnimatedPion } from '@/pions/frame/AnimatedPion';
import { withHaptic } from '@/ui/device/haptics';
import { useCardMeasures } from '@/ui/hooks/useCardMeasures';
import { GlyphIcon } from '@/ui/icons/GlyphIcon';
import type { CardMeasures } from '@/ui/looks/cardLayout';
import { MiniTag } from '@/ui/tags/MiniTag';
import { CENTRED, Color, FontStyle, Padding, PionsStyles, shadow } from '@/ui/tokens';
import { ROW_HEIGHT } from './ListCardItem';

/**
 * These strings are also the keys of `boxSizes`, `outer`, `boxes`, `texts` and `titles`. A new
 * type needs an entry in each of them, even an empty one.
 */
export const CARD_PLACEHOLDER_TYPES = {
  MINICARD: 'minicard',
  MICROCARD: 'microcard',
  LARGE: 'large',
  TINYCARD: 'tinycard',
} as const;
export type CardPlaceholderType = (typeof CARD_PLACEHOLDER_TYPES)[keyof typeof CARD_PLACEHOLDER_TYPES];

/**
 * The literal `true` is what sets this item apart from a real folder, which shares the same list
 * and is also read through `get`.
 */
export type CreateNewItem = { id: string; createNewPlaceholder: true; miniTag: { title?: string } };

/** Stands in a list of folders for the one to be made, which will get the tag. */
export const newFolderItem = (tagTitle?: string) =>
  toImmutable<CreateNewItem>({
    id: 'newFolder',
    createNewPlaceholder: true,
    miniTag: { title: tagTitle },
  });

const ICON_SIZE = 16;

/**
 * Sizes that depend on the measures are worked out during rendering, so they can't live in the
 * static style sheets below. The keys must match the type strings.
 */
const boxSizes = ({ miniCardWidth, microCardWidth, imageSizes }: CardMeasures) => ({
  minicard: { width: miniCardWidth, height: imageSizes.DEFAULT.SQUARE.height },
  microcard: { width: microCardWidth, height: imageSizes.MICROCARDS.SQUARE.height },
  large: { width: imageSizes.LARGE.LANDSCAPE.width, height: 80 },
  tinycard: { width: ROW_HEIGHT, height: ROW_HEIGHT },
});

type Props = {
  card: TypedMap<CreateNewItem>;
  onPress: () => void;
  type?: CardPlaceholderType;
};

/** "Add new folder", in the shape of the folders around it. */
export function CreateCardPlaceholder({ card, onPress, type = CARD_PLACEHOLDER_TYPES.MICROCARD }: Props) {
  const measures = useCardMeasures();
  const box = boxSizes(measures)[type];
  // The small grid card leaves the tag out of both the picture and the spoken label. With the tag
  // "Work", a row is announced as the translated "add new" text followed by ", Work", while a
  // microcard has that text alone.
  const tag = type === CARD_PLACEHOLDER_TYPES.MICROCARD ? undefined : card.getIn(['miniTag', 'title']);

  return (
    <View testID={`CreateCardPlaceholderType#${type}`} style={outer[type]}>
      <AnimatedPion
        role="button"
        label={[t('browseScreen.addNew'), tag].filter(Boolean).join(', ')}
        testID={`BrowseScreen.CreateCardPlaceholder#${type}`}
        onPress={withHaptic('impactHeavy', onPress)}
        shadowStyle={type === 'tinycard' ? PionsStyles.shadowsPlateNormal : null}
        style={type === 'tinycard' && styles.row}
      >
        <View style={[styles.box, styles.lifted, boxes[type], box]}>
          <GlyphIcon name="plus-placeholder" size={ICON_SIZE} color={Color.CLEAR_BLUE} />
        </View>
        <View
          style={[
            texts[type],
            type === 'microcard' && { width: box.width, height: measures.belowMicroImage },
          ]}
        >
          <Text
            allowFontScaling={false}
            numberOfLines={type === 'microcard' ? 2 : 1}
            style={[styles.title, titles[type]]}
          >
            {t('browseScreen.addNew')}
          </Text>
          {tag ? <MiniTag title={tag} style={styles.tag} /> : null}
        </View>
      </AnimatedPion>
    </View>
  );
}

/**
 * Margins around the whole placeholder. The microcard has none, so its spacing is left to the
 * list.
 */
const outer = StyleSheet.create({
  microcard: {},
  minicard: { marginHorizontal: Padding.SMALL, marginBottom: 2 * Padding.SMALL },
  large: { marginHorizontal: Padding.SMALL },
  tinycard: { marginHorizontal: Padding.SMALL, marginTop: Padding.TINY, marginBottom: 4 },
});

/**
 * Applied after `styles.box`, so these radii replace its 6. In a row the box sits at the left end,
 * hence it is rounded on that side alone, by 13 inside the row's 14.
 */
const boxes = StyleSheet.create({
  microcard: {},
  minicard: {},
  large: { borderRadius: 10 },
  tinycard: { borderRadius: 0, borderTopLeftRadius: 13, borderBottomLeftRadius: 13 },
});

/**
 * In a row the text takes the width left beside the box and is centred vertically; in the other
 * shapes it stands below the box.
 */
const texts = StyleSheet.create({
  microcard: {},
  minicard: { paddingTop: Padding.SMALL },
  large: { paddingTop: Padding.SMALL, paddingBottom: 5 },
  tinycard: { flex: 1, justifyContent: 'center', paddingHorizontal: 12 },
});

/**
 * Laid over `styles.title`, so an entry needs just what differs from the normal title. The
 * microcard swaps the font as well, and its text may run to two lines.
 */
const titles = StyleSheet.create({
  microcard: {
    ...FontStyle.CARD_TITLE_SMALL,
    color: Color.GRAY_5,
    paddingTop: Padding.MINIMAL,
    paddingLeft: 1,
  },
  minicard: { paddingLeft: Padding.MINIMAL },
  large: { paddingLeft: Padding.MINIMAL },
  tinycard: { color: Color.BLACK(80) },
});

const styles = StyleSheet.create({
  row: { height: ROW_HEIGHT, flexDirection: 'row', borderRadius: 14, backgroundColor: Color.WHITE },
  box: { ...CENTRED, borderRadius: 6, backgroundColor: Color.WHITE },
  lifted: shadow(8, 0.2, 16, 16),
  title: { ...FontStyle.CARD_TITLE_NORMAL, color: Color.BLACK(100) },
  tag: { alignSelf: 'flex-start' },
});
