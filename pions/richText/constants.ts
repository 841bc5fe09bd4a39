/** The kinds of rows that a note is made of, as they are stored. */
export const CONTENT_TYPE = {
  RICH_TEXT: 'RICH_TEXT',
  RICH_TASK: 'RICH_TASK',
  RICH_LIST: 'RICH_LIST',
} as const;
export const CONTENT_TYPES = Object.values(CONTENT_TYPE);

/** Stands before a row of a list, and before the items of a list that comes from markup. */
export const BULLET_SYMBOL = '•';

// In the order of their menus. "default" stands for no colour, and is never stored.

export const RICH_TEXT_COLOR_DEFAULT = 'default';
export const RICH_TEXT_COLORS = ['orange', 'blue', 'green', 'red', RICH_TEXT_COLOR_DEFAULT] as const;

export const RICH_HIGHLIGHT_DEFAULT = 'default';
export const RICH_HIGHLIGHT_COLORS = ['green_hl', 'pink_hl', 'yellow_hl'] as const;

/** The tools of the editor's bar. Those that style text are named like the style that they store. */
export const TOOL_TYPE = {
  ...CONTENT_TYPE,
  BOLD: 'bold',
  ITALIC: 'italic',
  UNDERLINE: 'underline',
  STRIKE: 'lineThrough',
  LIST: 'ul',
  COLOR: 'color',
  HIGHLIGHT: 'highlight',
  IMAGE: 'image',
} as const;
