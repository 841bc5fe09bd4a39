/*
 * Draws a note within the frame that `PionKind` gives to an item, as formatted rows if it has them
 * and otherwise as plain text with its links. How much is shown is decided once, from the plain
 * text, and holds for both forms. The frame is told whether there is more to expand, how to open
 * the note, how to save its title and what its menu copies and shares.
 */
import { StyleSheet, Text, View } from 'react-native';
import { PionTypes } from '@/core/constants/pions';
import { getCurrentScreenName } from '@/core/navigation/NavigationService';
import { RouteNames } from '@/core/routeNames';
import type { NoteRow } from '@/data/pions/kinds';
import { getNotePionRichContent } from '@/data/pions/selectors';
import { copyToClipboard } from '@/pions/frame/copyToClipboard';
import { PionKind, type PionKindProps } from '@/pions/frame/PionKind';
import { hasRows } from '@/pions/richText/noteRows';
import { RichTextPreview } from '@/pions/richText/RichTextPreview';
import { previewText } from '@/pions/richText/styles';
import { LinkedText } from '@/ui/components/LinkedText';
import { shareText } from '@/ui/device/share';
import { saveNoteTitle } from './NoteSaving';
import { shorten } from './shorten';

const ONE_LINE = 20;
/** A note in a notification can be opened when it is longer. */
const NOTIFICATION_LENGTH = 40;
const SHOWN_ROWS = 2;
const MORE = '...';

/**
 * `isCut` leaves out rows and adds the dots, while `isClipped` only limits the height. A short
 * note in a notification is clipped without being cut.
 */
type RowsProps = { rows: readonly NoteRow[]; isCut: boolean; isClipped: boolean };

const Rows = ({ rows, isCut, isClipped }: RowsProps) => (
  <>
    <View style={isClipped && styles.clipped}>
      <View style={styles.wholeRows}>
        {(isCut ? rows.slice(0, SHOWN_ROWS) : rows).map((row) => (
          <RichTextPreview
            key={row.id}
            value={row.value}
            withBullet={row.withBullet}
            withCheckBox={row.withCheckBox}
            checkBoxStatus={row.isCheckboxDone}
          />
        ))}
      </View>
    </View>
    {isCut && <Text style={previewText}>{MORE}</Text>}
  </>
);

/** What somebody wrote down: its first lines, or all of it when it is expanded. */
export function NotePion(props: PionKindProps) {
  const {
    pion,
    card,
    navigate,
    expanded = false,
    fromNotification = false,
    usePionBodyContainer = true,
  } = props;
  const title = pion.get('title') ?? '';
  const content = pion.get('content') ?? '';
  const rows = getNotePionRichContent(pion);

  const { length } = shorten(content);
  // In a notification a text of 41 characters counts as long although `shorten` keeps all of it.
  // `length` is 41 too, so until it is expanded the whole text is drawn with the dots behind it.
  const isExpandable = length < content.length || (fromNotification && content.length > NOTIFICATION_LENGTH);
  const isCut = isExpandable && !expanded;

  // Without a card from the list, the folder is the one that the note itself names.
  const open = () =>
    navigate?.(RouteNames.NOTE, {
      cardId: card?.get('id') ?? pion.get('card'),
      title: card?.get('title'),
      id: pion.get('id'),
      pion,
      fromSourceScreen: getCurrentScreenName(),
    });

  // An empty note opens no share sheet, whereas copying it still gives the line break.
  const share = () => {
    if (title || content) void shareText(title, content);
  };

  // The caller's props come first, so that the values named after them win.
  return (
    <PionKind
      {...props}
      type={PionTypes.NOTE}
      open={open}
      save={saveNoteTitle}
      shouldBeExpandable={isExpandable}
      actions={{ copyText: () => void copyToClipboard(`${title}\n${content}`), share }}
    >
      <View style={usePionBodyContainer && styles.stretched}>
        {hasRows(rows) ? (
          <Rows rows={rows} isCut={isCut} isClipped={isCut || fromNotification} />
        ) : (
          content !== '' && (
            <Text style={previewText}>
              <LinkedText withContacts shownLength={isCut ? length : undefined}>
                {content}
              </LinkedText>
              {isCut && MORE}
            </Text>
          )
        )}
      </View>
    </PionKind>
  );
}

const styles = StyleSheet.create({
  stretched: { flexGrow: 1 },
  clipped: { maxHeight: ONE_LINE, overflow: 'hidden' },
  // Rows in a box of one line would shrink to fit.
  wholeRows: { minHeight: '100%', flexShrink: 0 },
});
