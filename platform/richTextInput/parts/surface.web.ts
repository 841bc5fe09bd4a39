import { createEmptyHistoryState, registerHistory } from '@lexical/history';
import { registerPlainText } from '@lexical/plain-text';
import {
  $addUpdateTag,
  $getRoot,
  $getState,
  $hasUpdateTag,
  $setState,
  CLEAR_HISTORY_COMMAND,
  COMMAND_PRIORITY_LOW,
  COMPOSITION_START_TAG,
  createEditor,
  createState,
  DELETE_CHARACTER_COMMAND,
  DRAGSTART_COMMAND,
  FORMAT_TEXT_COMMAND,
  HISTORY_MERGE_TAG,
  HISTORY_PUSH_TAG,
  INSERT_LINE_BREAK_COMMAND,
  INSERT_PARAGRAPH_COMMAND,
  KEY_BACKSPACE_COMMAND,
  type LexicalCommand,
  mergeRegister,
  RootNode,
  SKIP_DOM_SELECTION_TAG,
  SKIP_SCROLL_INTO_VIEW_TAG,
} from 'lexical';
import type { RichTextSpan, TextBlock } from '../format';
import { cssTextOf } from './css.web';
import type { FieldProps } from './field';
import { $getRange, $paint, $setRange, $setText } from './nodes.web';
import { cursorAt, type Range, textOf } from './spans';

/** Letters that follow each other within this time are undone together. */
const UNDO_PAUSE = 1000;
const SHORTCUTS = ['bold', 'italic', 'underline'];

/** Kept in Lexical's own state, so that undoing brings back the very spans, with their ids and tags. */
const SPANS = createState('spans', { parse: (spans): RichTextSpan[] => (Array.isArray(spans) ? spans : []) });

const isSame = (some: unknown, other: unknown) =>
  some === other || JSON.stringify(some) === JSON.stringify(other);

export type Surface = ReturnType<typeof createSurface>;

/**
 * Makes `element` editable. Lexical sees to typing, composing, the clipboard and undoing. What a change of the text
 * means for the spans is left to the rules that the phone has too, and the nodes are painted from the result.
 */
export function createSurface(element: HTMLElement, props: () => FieldProps) {
  const editor = createEditor({
    onError: (error) => {
      throw error;
    },
  });
  /** What the editor holds, as far as the field's owner knows. */
  let shown: TextBlock | undefined;
  let reported: RichTextSpan[] = [];

  function $followText(root: RootNode) {
    // A composition begins with an unseen character that holds its place.
    if ($hasUpdateTag(COMPOSITION_START_TAG)) return;
    const text = root.getTextContent();
    const spans = $getState(root, SPANS);
    if (text !== textOf(spans))
      $setState(root, SPANS, props().spansFor(spans, text, $getRange()?.end ?? text.length));
    // Dividing the node that is being composed in would end the composition.
    if (!editor.isComposing()) $paint($getState(root, SPANS), cssBySpan());
  }

  /** A long text has many spans and few looks. */
  function cssBySpan() {
    const cache: Record<string, string> = {};
    return (span: RichTextSpan) => {
      const key = `${span.tag} ${span.stype}`;
      cache[key] ??= cssTextOf(props().styleOf(span));
      return cache[key];
    };
  }

  function report() {
    const [spans, text, range] = editor
      .getEditorState()
      .read(() => [$getState($getRoot(), SPANS), $getRoot().getTextContent(), $getRange()] as const);
    if (spans !== reported && shown) {
      reported = spans;
      shown = { ...shown, content: spans };
      props().onChange(spans, range ?? cursorAt(text.length));
    } else if (range && text === textOf(spans)) props().onSelect(range);
  }

  function $enter() {
    const { onKey, onSelect, options } = props();
    const range = $getRange();
    // The browser tells of a moved cursor a little later.
    if (range) onSelect(range);
    onKey('Enter');
    options?.onSubmitEditing?.();
    return Boolean(options?.onSubmitEditing);
  }

  const $isAtStart = () => $getRange()?.end === 0;

  function $delete(isBackward: boolean) {
    if (!isBackward) return false;
    const isAtStart = $isAtStart();
    if (isAtStart) props().onBackspaceAtStart();
    else props().onKey('Backspace');
    return isAtStart;
  }

  /** An iPhone tells of a deletion only where there is something to delete. */
  function $pressBackspace(event: KeyboardEvent) {
    if (!$isAtStart()) return false;
    event.preventDefault();
    props().onBackspaceAtStart(event.repeat || undefined);
    return true;
  }

  const on = <Payload>(command: LexicalCommand<Payload>, handle: (payload: Payload) => boolean) =>
    editor.registerCommand(command, handle, COMMAND_PRIORITY_LOW);

  const unregister = mergeRegister(
    registerPlainText(editor),
    registerHistory(editor, createEmptyHistoryState(), UNDO_PAUSE),
    editor.registerNodeTransform(RootNode, $followText),
    editor.registerUpdateListener(report),
    // Commands, not key events: a touch keyboard does not name its keys.
    on(INSERT_LINE_BREAK_COMMAND, $enter),
    on(INSERT_PARAGRAPH_COMMAND, $enter),
    on(DELETE_CHARACTER_COMMAND, $delete),
    on(KEY_BACKSPACE_COMMAND, $pressBackspace),
    on(FORMAT_TEXT_COMMAND, (name) => {
      if (SHORTCUTS.includes(name)) props().onStyleShortcut(name);
      return true;
    }),
    // A move would be two changes in one, and all the text between them would lose its styles.
    on(DRAGSTART_COMMAND, (event) => {
      event.preventDefault();
      return true;
    }),
  );

  function $show({ content }: TextBlock, isStep: boolean) {
    const root = $getRoot();
    const [before, text, range] = [root.getTextContent(), textOf(content), $getRange()];
    if (text !== before || root.isEmpty()) {
      $setText(text);
      const cursor = Math.max(text.length - before.length + (range?.end ?? before.length), 0);
      if (element === document.activeElement) $setRange(cursorAt(cursor));
    }
    $setState(root, SPANS, content);
    $addUpdateTag(isStep ? HISTORY_PUSH_TAG : HISTORY_MERGE_TAG);
    if (element !== document.activeElement) $addUpdateTag(SKIP_DOM_SELECTION_TAG);
  }

  return {
    /** New styles can be undone. Another text cannot: the old one may have moved to another row. */
    show(block: TextBlock) {
      if (block.id === shown?.id && isSame(block.content, shown.content)) return;
      const isStep = block.id === shown?.id && textOf(block.content) === textOf(shown.content);
      shown = block;
      reported = block.content;
      if (!isStep) editor.dispatchCommand(CLEAR_HISTORY_COMMAND, undefined);
      editor.update(() => $show(block, isStep), { discrete: true });
      // Only after the first text is in: with an element, each update lays the page out, which adds up over many rows.
      editor.setRootElement(element);
    },
    focus(range: Range) {
      // A new row lies elsewhere until the rows below it have made way.
      editor.update(() => $setRange(range), { discrete: true, tag: SKIP_SCROLL_INTO_VIEW_TAG });
      element.focus({ preventScroll: true });
    },
    blur() {
      if (element === document.activeElement) editor.blur();
    },
    setEditable: (editable: boolean) => editor.setEditable(editable),
    remove() {
      unregister();
      editor.setRootElement(null);
    },
  };
}
