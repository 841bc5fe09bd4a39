/*
 * Lays the type's icon and a tag over the top edge of a tile. TypeIcon picks the picture and tagOf
 * the words and colours, both from the item's state before its type or tagText. The press on the
 * tag is handed in; pressTag makes its checks in the same order as tagOf, so the words and the
 * place they lead to agree. Change one and the other has to follow.
 */
import { Image, StyleSheet, View } from 'react-native';
import { t } from '@/core/i18n/translate';
import { isCardlessPion, isPionFromInbox, SQUARE_PLATE_ICON_SIZE, SquarePlateTypes } from '@/data/tiles';
import { SQUARE_PLATE_ICONS } from '@/ui/icons/pionIcons';
import { MiniTag } from '@/ui/tags/MiniTag';
import { Color, ICON_SMALL_RADIUS, Padding, ShadowStyles } from '@/ui/tokens';
import type { GenericSquarePlateProps } from '../types';

function TypeIcon({ data, type, fromWhatsNew, iconComponent }: GenericSquarePlateProps) {
  // A given icon wins even over the inbox picture.
  if (iconComponent) return iconComponent;
  // An inbox item hides its type behind the inbox icon, except under fromWhatsNew, where a note
  // from the inbox keeps the icon of a note.
  const shown = !fromWhatsNew && isPionFromInbox(data) ? SquarePlateTypes.INBOX : type;
  return <Image source={SQUARE_PLATE_ICONS[shown]} style={styles.icon} />;
}

/** What the tag says, and the colour by which an item that waits to be sorted stands out. */
function tagOf({ data, tagText }: GenericSquarePlateProps) {
  // Checked first, so an item that passes this test and the inbox one too is tagged as unassigned,
  // whatever tagText says.
  if (isCardlessPion(data)) {
    return { title: t('squarePlates.unassigned'), ground: styles.noFolder, text: styles.noFolderText };
  }
  if (isPionFromInbox(data)) return { title: t('quickStartScreen.inbox'), ground: styles.inbox };
  // An empty tagText gives null as well, so no blank tag is drawn.
  return tagText ? { title: tagText, ground: styles.folder } : null;
}

/** The type's icon, and the tag that says where the item lies. */
export function Header(props: GenericSquarePlateProps & { onPressTag: () => void }) {
  const tag = props.hideTag ? null : tagOf(props);
  // The icon's box stays when the icon is hidden: with space-between, a tag alone in the row would
  // move to the left.
  return (
    <View style={styles.header}>
      <View style={styles.iconBox}>
        {props.hideIcon ? null : (
          <View style={styles.iconShadow}>
            <TypeIcon {...props} />
          </View>
        )}
      </View>
      {tag && (
        <MiniTag
          title={tag.title}
          onPress={props.onPressTag}
          style={styles.tag}
          containerStyle={[styles.tagBox, tag.ground, props.tagContainerStyle]}
          textStyle={[tag.text, props.tagTextStyle]}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  header: {
    position: 'absolute',
    top: Padding.SMALL,
    left: 0,
    right: 0,
    paddingHorizontal: Padding.SMALL,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    pointerEvents: 'box-none',
  },
  iconBox: {
    width: SQUARE_PLATE_ICON_SIZE,
    height: SQUARE_PLATE_ICON_SIZE,
    marginRight: Padding.SMALL,
    pointerEvents: 'none',
  },
  iconShadow: { ...ShadowStyles.SHADOW_4, borderRadius: ICON_SMALL_RADIUS },
  icon: {
    width: SQUARE_PLATE_ICON_SIZE,
    height: SQUARE_PLATE_ICON_SIZE,
    borderRadius: ICON_SMALL_RADIUS,
  },
  tag: { flexShrink: 1 },
  tagBox: { ...ShadowStyles.SHADOW_4, marginTop: 0, marginRight: 0 },
  folder: { backgroundColor: Color.VORLA_BRIGHT_SAND },
  inbox: { backgroundColor: Color.INBOX_BADGE },
  noFolder: { backgroundColor: Color.BLACK_100 },
  noFolderText: { color: Color.WHITE },
});
