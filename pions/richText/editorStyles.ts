/*
 * Gathers the sizes and styles of the note editor, its toolbar and colour menus, and of the
 * preview rows in lists. Editor and preview share the row and picture helpers, but their bullets
 * differ: the editor's follows Typography, the preview's follows previewText. Some entries serve
 * as measurements too: the width of gripIcon is also the size of the grip's drawing.
 */
import { StyleSheet } from 'react-native';
import { CENTRED, Color, shadow, Typography } from '@/ui/tokens';
import { previewText } from './styles';

/**
 * Both the bar's height and the space kept free below the editor's content. The bar is positioned
 * over the bottom edge, so the two must stay equal.
 */
export const TOOL_BAR_HEIGHT = 76;
/**
 * The check box, bullet and grip wrappers take this height, to match one line of the note's text.
 * Without a lineHeight in the typography it is 0, and they lose their height along with the space
 * below the last row.
 */
const LINE_HEIGHT = Typography.NOTE_PION_TEXT.lineHeight ?? 0;

/**
 * `as const` keeps 'row' a literal type, which flexDirection demands once the object is spread.
 */
const framedRow = { flexDirection: 'row' } as const;
const picture = (marginVertical: number) => ({ marginVertical });

/** The layout of the note's editor, and of the rows that lists show of it. */
export const richEditorStyles = StyleSheet.create({
  /** The toolbar never covers the last row. */
  container: { flex: 1, paddingBottom: TOOL_BAR_HEIGHT },
  /** Below the last row, to tap. */
  twoRowHeight: { height: 2 * LINE_HEIGHT },

  toolbarWrapper: {
    position: 'absolute',
    bottom: 0,
    width: '100%',
    zIndex: 2,
    backgroundColor: Color.TRANSPARENT,
  },
  toolBar: {
    height: TOOL_BAR_HEIGHT,
    borderWidth: 0,
    paddingHorizontal: 4,
    alignItems: 'center',
    backgroundColor: Color.VORLA_BRIGHT_SAND,
  },
  toolBarIconContainer: { padding: 0, margin: 0 },
  toolbarSVGIcon: { marginHorizontal: 4 },
  toolBarSeparator: { width: 2, height: 32, marginTop: 32, marginHorizontal: 3, backgroundColor: '#E6E6E6' },
  /** The buttons can be touched from above. */
  topButtonHitsop: { paddingTop: 32 },

  sortableRow: framedRow,
  draggableBlock: {
    backgroundColor: Color.WHITE,
    ...shadow(2, 0.2, 8, 4),
    shadowOffset: { width: 2, height: 2 },
  },
  checkBoxWrapper: { width: 28, height: LINE_HEIGHT, justifyContent: 'center', paddingBottom: 4 },
  bulletWrapper: { width: 16, height: LINE_HEIGHT },
  listBulletSym: { ...Typography.NOTE_PION_TEXT, color: Color.BLACK() },
  gripIcon: { width: 22, height: 8 },
  gripWrapper: { height: LINE_HEIGHT, justifyContent: 'center', paddingLeft: 8, paddingTop: 2 },
  doneText: { opacity: 0.5 },
  inputWrapper: { padding: 0 },
  inputContainer: {
    flexGrow: 1,
    textAlignVertical: 'top',
    borderColor: Color.TRANSPARENT,
    borderTopWidth: 1,
    borderBottomWidth: 1,
  },

  imageIndents: picture(16),
  imagePreviewIndents: picture(8),
  imageStyles: { borderRadius: 8 },

  sortablePreviewRow: { ...framedRow, alignItems: 'flex-start', marginTop: 2 },
  checkBoxPreviewWrapper: { width: 22, justifyContent: 'center', marginTop: -3, pointerEvents: 'none' },
  bulletChar: { ...previewText, paddingHorizontal: 5 },
});

/** Of the menus in which a colour and a highlight are chosen. */
export const menuOptionsStyles = {
  optionsContainer: {
    width: 48,
    paddingBottom: 40,
    alignItems: 'center',
    backgroundColor: Color.TRANSPARENT,
    shadowOpacity: 0,
    elevation: 0,
  },
  optionsWrapper: { backgroundColor: Color.TRANSPARENT, borderColor: '#E6E6E6' },
  optionWrapper: { ...CENTRED, width: 39 },
} as const;
