/** Spans and offsets in terms of Lexical's nodes: one paragraph that holds text, tabs and line breaks. */
import {
  $createLineBreakNode,
  $createParagraphNode,
  $createTabNode,
  $createTextNode,
  $getRoot,
  $getSelection,
  $isElementNode,
  $isRangeSelection,
  $isTextNode,
  type LexicalNode,
  type PointType,
} from 'lexical';
import type { RichTextSpan } from '../format';
import type { Range } from './spans';

const $paragraph = () => {
  const paragraph = $getRoot().getFirstChild();
  return $isElementNode(paragraph) ? paragraph : undefined;
};

const sizeOf = (nodes: LexicalNode[]) => nodes.reduce((sum, node) => sum + node.getTextContentSize(), 0);

function $offsetOf(point: PointType) {
  const node = point.getNode();
  const inside = $isElementNode(node) ? sizeOf(node.getChildren().slice(0, point.offset)) : point.offset;
  return sizeOf(node.getPreviousSiblings()) + inside;
}

export function $getRange(): Range | undefined {
  const selection = $getSelection();
  if (!$isRangeSelection(selection)) return undefined;
  const ends = [$offsetOf(selection.anchor), $offsetOf(selection.focus)];
  return { start: Math.min(...ends), end: Math.max(...ends) };
}

export function $setRange({ start, end }: Range) {
  const paragraph = $paragraph();
  if (!paragraph) return;
  const move = (point: PointType, offset: number) => {
    let left = offset;
    for (const [index, node] of paragraph.getChildren().entries()) {
      const size = node.getTextContentSize();
      if ($isTextNode(node) && left <= size) return point.set(node.getKey(), left, 'text');
      if (left === 0) return point.set(paragraph.getKey(), index, 'element');
      left -= size;
    }
  };
  const selection = paragraph.select();
  move(selection.anchor, start);
  move(selection.focus, end);
}

function $nodeOf(text: string) {
  if (text === '\n') return $createLineBreakNode();
  return text === '\t' ? $createTabNode() : $createTextNode(text);
}

/** Not by Lexical's own reading of raw text, which drops the carriage returns of a text that was shared in. */
export function $setText(text: string) {
  const nodes = text
    .split(/([\n\t])/)
    .filter(Boolean)
    .map($nodeOf);
  $getRoot()
    .clear()
    .append($createParagraphNode().append(...nodes));
}

/** Gives the text the look of its spans. It touches only nodes that look wrong, so typing goes on undisturbed. */
export function $paint(spans: RichTextSpan[], cssOf: (span: RichTextSpan) => string) {
  let node = $paragraph()?.getFirstChild() ?? null;
  /** How much of `node` belongs to earlier spans. */
  let used = 0;
  for (const span of spans) {
    const css = cssOf(span);
    let left = span.text.length;
    while (node && left > 0) {
      const taken = Math.min(left, node.getTextContentSize() - used);
      if ($isTextNode(node) && node.getStyle() !== css) {
        const parts = node.splitText(used, used + taken);
        node = parts[used > 0 ? 1 : 0]?.setStyle(css) ?? node;
        used = 0;
      }
      left -= taken;
      used += taken;
      if (used === node.getTextContentSize()) [node, used] = [node.getNextSibling(), 0];
    }
  }

  // Or Lexical would begin a node of the old look with the next letter.
  const selection = $getSelection();
  const anchor = $isRangeSelection(selection) && selection.anchor.getNode();
  if (anchor && $isTextNode(anchor)) selection.style = anchor.getStyle();
}
