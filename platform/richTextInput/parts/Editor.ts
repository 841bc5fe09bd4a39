/*
 * Holds the editing state behind the rich text input and turns field events and toolbar commands
 * into new lists of blocks. An edit finds its block by place, builds new content with the span
 * functions, and goes through `replace`, which updates the local list, asks for a render and tells
 * the owner. The next render calls `setProps` with whatever the owner decided, and then `didDraw`,
 * which moves the focus if that was waiting and reports the styles at the cursor. Selections and
 * pending styles live here only, not in the value.
 */
import {
  createId,
  createTextBlock,
  type ImageBlock,
  type RichTextBlock,
  type RichTextSpan,
  TAGS,
} from '../format';
import type { RichTextInputHandle, RichTextInputProps } from '../types';
import type { FieldConnection, FieldHandle } from './field';
import {
  applyChange,
  breakLine,
  cursorAt,
  joinSpans,
  type Range,
  sameStyles,
  setTag,
  sliceSpans,
  stylesAt,
  switchStyle,
  tagAt,
  textOf,
  toggleStyle,
} from './spans';
import { findChange } from './textChange';

/** A held key repeats faster than this, and a finger is slower. */
const REPEAT_TIME = 100;
/** One for all inputs, since a held key goes on in the next one. */
let lastBackspace = 0;

/**
 * All that the input does beyond drawing, the same for the phone's fields and the browser's. A block is known by its
 * place from the end, the last being 1. So the field that is typed in stays, and the keyboard with it, when a picture
 * comes or goes above it or its block is replaced.
 */
export class Editor implements RichTextInputHandle {
  private props: RichTextInputProps;
  private readonly redraw: () => void;
  /** Ahead of the props between an edit and the next render, so that two edits in one tick add up. */
  private blocks: RichTextBlock[];
  private readonly fields = new Map<number, FieldHandle | null>();
  /**
   * Entries are not adjusted when a text gets shorter, so read them through `textAt`, which keeps
   * them within the text.
   */
  private readonly selections = new Map<number, Range>();
  /** The place that has the focus or had it last. */
  private place?: number;
  private hasFocus = false;
  /**
   * A place whose field may not exist until the next render, so `didDraw` does the focusing.
   */
  private focusWhenDrawn?: number;
  /** Styles for what is typed next, until the cursor is moved. */
  private chosen?: string[];
  /**
   * What the owner last heard about the cursor. Clearing it makes the next `tellStyles` report
   * again.
   */
  private told?: { styles: string[]; tag: string };

  constructor(props: RichTextInputProps, redraw: () => void) {
    this.props = props;
    this.blocks = props.value;
    this.redraw = redraw;
  }

  setProps(props: RichTextInputProps) {
    this.props = props;
    // The owner's answer wins: an edit it did not take is dropped here.
    this.blocks = props.value;
  }

  didDraw() {
    const place = this.focusWhenDrawn;
    // Cleared before focusing, so a later render does not pull the cursor back to the start.
    this.focusWhenDrawn = undefined;
    if (place) this.fields.get(place)?.focus(cursorAt(0));
    if (this.hasFocus) this.tellStyles();
  }

  connect(place: number): FieldConnection {
    return {
      ref: (field) => void this.fields.set(place, field),
      // Only computes the new spans. Nothing is stored until the field hands them to `onChange`.
      spansFor: (spans, text, cursor) =>
        applyChange(spans, findChange(textOf(spans), text, cursor), this.props.styleList, this.chosen),
      onChange: (spans, selection) => this.change(place, spans, selection),
      onSelect: (selection) => this.select(place, selection),
      onKey: (key) => {
        if (key === 'Backspace') lastBackspace = Date.now();
        this.props.onKeyPress?.(key);
      },
      // The default is worked out on entry, before the next line overwrites `lastBackspace`, so it
      // measures the time since the previous press. 50 ms ago means held, 100 ms does not.
      onBackspaceAtStart: (isHeld = Date.now() - lastBackspace < REPEAT_TIME) => {
        lastBackspace = Date.now();
        this.props.onKeyPress?.('Backspace');
        this.joinWithAbove(place, isHeld);
      },
      onStyleShortcut: (name) => this.applyToolbar(name),
      onFocus: () => {
        // Focus that returns to the same field keeps the pending styles, which a toolbar press
        // that takes the focus away relies on.
        if (place !== this.place) this.chosen = undefined;
        this.place = place;
        this.hasFocus = true;
        this.told = undefined;
        this.props.onFocus?.();
        this.tellStyles();
      },
      onBlur: () => {
        // When the focus moves between fields, the old one's blur may come after the new one's
        // focus, and must not undo it.
        if (place === this.place) this.hasFocus = false;
        this.props.onBlur?.();
      },
    };
  }

  /**
   * Still answers after a blur, because the place is remembered. It is -1 before the first focus
   * or when that place holds no text.
   */
  get focusInputIndex() {
    return this.current()?.index ?? -1;
  }

  get cursorPosition() {
    return this.current()?.selection.end ?? 0;
  }

  /**
   * Without the focus it goes to the last text block, even if another one was used before.
   */
  focus(atStart = false) {
    if (this.hasFocus && this.current()) return;
    const last = this.atEnd();
    if (last) this.fields.get(last.place)?.focus(atStart ? cursorAt(0) : last.selection);
  }

  blur() {
    if (this.place) this.fields.get(this.place)?.blur();
  }

  forceUpdateFocusedInput() {
    this.redraw();
  }

  /**
   * A tag changes the paragraphs of the selection, and a style name changes the selected text.
   * With a bare cursor the style is only remembered in `chosen` and the value stays as it is.
   */
  applyToolbar(name: string) {
    const current = this.current();
    if (!current || this.props.editable === false) return;
    const { place, index, block, selection } = current;
    const { styleList } = this.props;
    if (!this.hasFocus) this.fields.get(place)?.focus(selection);

    if (TAGS.includes(name)) {
      this.replace(index, 1, { ...block, content: setTag(block.content, selection, name, styleList) });
    } else if (selection.start < selection.end) {
      this.replace(index, 1, { ...block, content: toggleStyle(block.content, selection, name, styleList) });
    } else {
      const styles = this.chosen ?? stylesAt(block.content, selection);
      this.chosen = switchStyle(styles, name, !styles.includes(name), styleList);
    }
    this.tellStyles();
  }

  /**
   * Gives the id of a text block that a picture can be put above. The text is divided at the
   * cursor, or at the end of the word it is in unless `mayDivideWord` is set.
   */
  makeRoom(mayDivideWord = false) {
    const { styleList } = this.props;
    const room = createTextBlock(styleList);
    const current = this.current() ?? this.atEnd();
    this.chosen = undefined;
    // Places count from the end, so after a split the lower half has the place of the old block
    // and gets the cursor. Without any text block the new one is appended, at place 1.
    this.focusWhenDrawn = current?.place ?? 1;
    if (!current) {
      this.replace(this.blocks.length, 0, room);
      return room.id;
    }

    const { index, block } = current;
    const text = textOf(block.content);
    // An empty block serves as the room itself. The render is still needed, since only `didDraw`
    // carries out the focus.
    if (!text) {
      this.redraw();
      return block.id;
    }
    let { end } = current.selection;
    // In "note book" with the cursor at 2, the rest "te book" has its first non-letter at 2, so
    // the split moves to 4.
    if (!mayDivideWord && /\p{L}$/u.test(text.slice(0, end))) end += text.slice(end).search(/\P{L}|$/u);
    const content = breakLine(block.content, end, styleList);
    const above = sliceSpans(content, { start: 0, end }, styleList);
    const below = sliceSpans(content, { start: end, end: textOf(content).length }, styleList);
    // New ids, so that a span cut in two does not have the same one in both blocks.
    room.content = below.map((span) => ({ ...span, id: createId() }));
    this.replace(index, 1, { ...block, content: above }, room);
    return room.id;
  }

  /**
   * `room` is an id from an earlier `makeRoom`. It is looked up again because blocks may have come
   * or gone since, and false means that it is no longer there or that editing is off.
   */
  insertImage(url: string, imageId: string | null, height: number, width: number, room?: string) {
    if (this.props.editable === false) return false;
    const image: ImageBlock = { component: 'image', url, imageId, size: { width, height } };
    const below = room ?? this.makeRoom(true);
    const index = this.blocks.findIndex((block) => block.component === 'text' && block.id === below);
    if (index < 0) return false;
    // A picture needs a text above it to type in. At the very top or right below another picture,
    // an empty block goes in with it.
    const hasText = this.blocks[index - 1]?.component === 'text';
    this.replace(index, 0, ...(hasText ? [] : [createTextBlock(this.props.styleList)]), image);
    return true;
  }

  private textAt(place: number) {
    const index = this.blocks.length - place;
    const block = this.blocks[index];
    if (block?.component !== 'text') return undefined;
    const { length } = textOf(block.content);
    const { start, end } = this.selections.get(place) ?? cursorAt(0);
    return { place, index, block, selection: { start: Math.min(start, length), end: Math.min(end, length) } };
  }

  private current() {
    return this.place ? this.textAt(this.place) : undefined;
  }

  private atEnd() {
    const index = this.blocks.map(({ component }) => component).lastIndexOf('text');
    // With no text block the index is -1, which makes a place beyond the first block, and `textAt`
    // gives undefined.
    const last = this.textAt(this.blocks.length - index);
    return last && { ...last, selection: cursorAt(textOf(last.block.content).length) };
  }

  /**
   * Puts `blocks` where `count` blocks stood, 0 being a plain insertion. It builds a new list, as
   * the old one may be the owner's own value.
   */
  private replace(index: number, count: number, ...blocks: RichTextBlock[]) {
    this.blocks = [...this.blocks.slice(0, index), ...blocks, ...this.blocks.slice(index + count)];
    // If the owner does not take the edit, this render puts the old text back.
    this.redraw();
    this.props.onValueChanged(this.blocks);
  }

  private change(place: number, content: RichTextSpan[], selection: Range) {
    const edited = this.textAt(place);
    if (!edited) return;
    this.selections.set(place, selection);
    // The text at the cursor now carries these styles itself, so they need not be remembered any
    // longer.
    if (this.chosen && sameStyles(this.chosen, stylesAt(content, selection))) this.chosen = undefined;
    this.replace(edited.index, 1, { ...edited.block, content });
    // Place 1 is the last block, so this tells of typing at the very end of the note.
    if (place === 1 && selection.start === textOf(content).length) this.props.onChangeTail?.();
  }

  private select(place: number, selection: Range) {
    const before = this.selections.get(place) ?? cursorAt(0);
    this.selections.set(place, selection);
    if (place !== this.place) return;
    // `change` has already stored the cursor of an edit, so a selection event that repeats it is
    // no move and keeps the pending styles.
    if (before.start !== selection.start || before.end !== selection.end) this.chosen = undefined;
    if (this.hasFocus) this.tellStyles();
  }

  /** Removes the picture above, if there is one, and makes one block of the texts that then meet. A held key stops there. */
  private joinWithAbove(place: number, isHeld: boolean) {
    const { styleList } = this.props;
    const own = this.textAt(place);
    if (!own || own.index === 0) return;
    const neighbour = this.blocks[own.index - 1];
    const image = neighbour?.component === 'image' ? neighbour : undefined;
    if (image && isHeld) return;
    // One step up from the field, or two when a picture lies between.
    const above = this.textAt(place + (image ? 2 : 1));
    // The first block to be replaced. For text, picture, text it is 0 and three blocks become one.
    // If another picture lies above the removed one, there is nothing to join and only the picture
    // goes.
    const from = above?.index ?? own.index - (image ? 1 : 0);
    let { content } = own.block;
    const { length } = textOf(content);
    if (above) {
      content = joinSpans(above.block.content, content, styleList);
      // A picture kept them on lines of their own.
      if (image) content = breakLine(content, textOf(content).length - length, styleList);
    }
    // The joined block ends where the lower one did and so inherits its place. The cursor goes to
    // where the lower text begins: 3 - 1 = 2 for "a\nb".
    this.selections.set(place, cursorAt(textOf(content).length - length));
    this.replace(from, own.index - from + 1, { ...(above ?? own).block, content });
    if (image) this.props.onRemoveImage?.({ id: image.imageId });
  }

  /**
   * Runs after every render while the input has the focus, so it calls the owner only when
   * something differs. Otherwise an owner that stores the styles would keep causing renders.
   */
  private tellStyles() {
    const current = this.current();
    if (!current) return;
    const before = this.told;
    const styles = this.chosen ?? stylesAt(current.block.content, current.selection);
    const tag = tagAt(current.block.content, current.selection);
    // Stored before the callbacks, so that one which leads back here does not report the same
    // twice.
    this.told = { styles, tag };
    if (tag !== before?.tag) this.props.onSelectedTagChanged?.(tag);
    if (!before || !sameStyles(styles, before.styles)) this.props.onSelectedStyleChanged?.(styles);
  }
}
