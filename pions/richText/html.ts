/*
 * Reading parses the page and walks the children of its root: a picture becomes a block of its
 * own, while paragraphs, headings and lists add spans to the text block that is open. Writing goes
 * through blocks and spans and rebuilds those elements in a DOM, which is then serialised. Both
 * sides use declarationOf, so a style is recognised by the exact text with which it is written.
 * Line breaks and list markers are added to the spans on reading and taken off on writing.
 */
import { DOMImplementation, DOMParser, type Element, type Node, XMLSerializer } from '@xmldom/xmldom';
import {
  createId,
  createTextBlock,
  type ImageBlock,
  type RichTextBlock,
  type RichTextSpan,
  type StyleTable,
  storedStyleOf,
  type TextBlock,
} from '@/platform/richTextInput/format';
import { BULLET_SYMBOL } from './constants';
import { getDefaultStyles } from './styles';

/**
 * Blocks of styled text as a small dialect of HTML, and back. The paragraphs between two pictures are one text block,
 * in which each but the first begins with a line break.
 */

const txtToStyle = (name: string, styles: StyleTable = getDefaultStyles()) => styles[name];
export const convertStyleList = (names: readonly string[], styles: StyleTable = getDefaultStyles()) =>
  names.flatMap((name) => txtToStyle(name, styles) ?? []);

export const getInitialObject = (styles: StyleTable = getDefaultStyles()): TextBlock =>
  createTextBlock(styles);

/** The names are read in one order and written in another. */
const READ_ORDER = [
  'bold',
  'italic',
  'underline',
  'lineThrough',
  'blue',
  'green',
  'red',
  'orange',
  'blue_hl',
  'orange_hl',
  'yellow_hl',
  'green_hl',
  'pink_hl',
  'purple_hl',
];
/**
 * The declarations follow this order whatever the order of a span's names: ['underline', 'bold']
 * puts bold first. A name that is not listed is not written.
 */
const WRITE_ORDER = [
  'bold',
  'italic',
  'lineThrough',
  'underline',
  'blue',
  'red',
  'orange',
  'green',
  'blue_hl',
  'green_hl',
  'pink_hl',
  'purple_hl',
  'yellow_hl',
  'orange_hl',
];

const FIXED_DECLARATIONS: Record<string, string> = {
  bold: 'font-weight: bold;',
  italic: 'font-style: italic;',
  lineThrough: 'text-decoration: line-through;',
  underline: 'text-decoration: underline;',
};

/**
 * The four fixed names ignore the table; of the others, a name ending in _hl colours the
 * background and the rest colour the text. Once a colour changes in the table, pages written with
 * the former one no longer match it.
 */
function declarationOf(name: string, styles: StyleTable) {
  const { color, backgroundColor } = styles[name] ?? {};
  return (
    FIXED_DECLARATIONS[name] ??
    (name.endsWith('_hl') ? `background-color: ${String(backgroundColor)};` : `color: ${String(color)};`)
  );
}

// Reading

const TAG_OF_ELEMENT: Record<string, string> = { p: 'body', h1: 'title', h3: 'heading', ul: 'ul', ol: 'ol' };

const isElement = (node: Node): node is Element => node.nodeType === 1;
const isText = (node?: Node | null) => node?.nodeType === 3;

type SpanFacts = { text: string; stype?: string[]; tag: string; newLine: boolean; styles: StyleTable };

function createSpan({ text, stype = [], tag, newLine, styles }: SpanFacts): RichTextSpan {
  const styleList = storedStyleOf({ stype, tag }, styles);
  return { id: createId(), text, len: text.length, stype, styleList, tag, NewLine: newLine };
}

/**
 * The names come out in READ_ORDER, not in the order of the attribute.
 */
function readStyles(span: Element, styles: StyleTable) {
  const style = span.getAttribute('style') ?? '';
  return READ_ORDER.filter((name) => style.includes(declarationOf(name, styles)));
}

/** The span of one node: styled, if it is a "span" element, or bare text. */
function xmlNodeToItem(
  node: Node,
  tag: string,
  newLine: boolean,
  styles: StyleTable = getDefaultStyles(),
): RichTextSpan {
  const isSpan = isElement(node) && node.nodeName === 'span';
  // Only the first child of a span element is read; if that is not text, the result is an empty
  // text.
  const source = isSpan ? node.firstChild : node;
  const text = (isText(source) && source?.nodeValue) || '';
  return createSpan({
    text: newLine ? `\n${text}` : text,
    stype: isSpan ? readStyles(node, styles) : [],
    tag,
    newLine,
    styles,
  });
}

/**
 * An absent measure is left out of the size and not set to 0.
 */
function readPicture(picture: Element): ImageBlock {
  const measure = (name: 'width' | 'height') =>
    picture.hasAttribute(name) ? { [name]: Number.parseInt(picture.getAttribute(name) ?? '', 10) } : {};
  return {
    component: 'image',
    imageId: picture.getAttribute('data-id') || null,
    url: picture.getAttribute('src') ?? '',
    size: { ...measure('width'), ...measure('height') } as ImageBlock['size'],
  };
}

function readList(list: Node, tag: string, opensBlock: boolean, styles: StyleTable) {
  const items = Array.from(list.childNodes).filter((node) => node.nodeName === 'li');
  return items.flatMap((item, index) => {
    const marker = tag === 'ol' ? `${index + 1}- ` : `${BULLET_SYMBOL} `;
    // The second item of a numbered list gets "\n2- ". Only an item that begins the block goes
    // without the break.
    const text = opensBlock && index === 0 ? marker : `\n${marker}`;
    return [
      { ...createSpan({ text, tag, newLine: true, styles }), readOnly: true },
      ...Array.from(item.childNodes, (node) => xmlNodeToItem(node, tag, false, styles)),
    ];
  });
}

function readParagraph(paragraph: Node, tag: string, opensBlock: boolean, styles: StyleTable) {
  return Array.from(paragraph.childNodes, (node, index) => {
    // NewLine marks the first span of each paragraph, but the break in the text is left out where
    // the block begins. Writing relies on the same distinction.
    const span = xmlNodeToItem(node, tag, !opensBlock && index === 0, styles);
    return index === 0 ? { ...span, NewLine: true } : span;
  });
}

/** Text that is not well-formed gives what stands before its fault. */
function parse(text: string) {
  // Filled by the error report with the document as far as it was built, to fall back on when the
  // parser throws. Without a report it stays undefined, which reads as no blocks.
  let known: { documentElement: Element | null } | undefined;
  const parser = new DOMParser({
    onError: (_level, _message, context) => {
      known = context?.doc;
    },
  });
  try {
    return parser.parseFromString(text, 'text/xml').documentElement;
  } catch {
    return known?.documentElement;
  }
}

export function convertToObject(html: string, styles: StyleTable = getDefaultStyles()): RichTextBlock[] {
  const blocks: RichTextBlock[] = [];
  let open: TextBlock | undefined;
  for (const node of Array.from(parse(html)?.childNodes ?? [])) {
    if (isElement(node) && node.nodeName === 'img') {
      blocks.push(readPicture(node));
      // Text after a picture must start a new block, without a leading break.
      open = undefined;
      continue;
    }
    // Taken before the block is made, or it would be false for the first paragraph too.
    const opensBlock = !open;
    if (!open) {
      open = { component: 'text', id: createId(), content: [] };
      blocks.push(open);
    }
    const tag = TAG_OF_ELEMENT[node.nodeName] ?? '';
    const read = tag === 'ul' || tag === 'ol' ? readList : readParagraph;
    open.content.push(...read(node, tag, opensBlock, styles));
  }
  return blocks;
}

// Writing

const ELEMENT_OF_TAG: Record<string, string> = { heading: 'h3', title: 'h1', ol: 'ol', ul: 'ul' };

export function convertToHtmlString(
  blocks: readonly RichTextBlock[],
  styles: StyleTable = getDefaultStyles(),
): string {
  const page = new DOMImplementation().createDocument(null, 'div');
  const root = page.documentElement as Element;

  const add = (parent: Element, name: string, attributes: Record<string, string> = {}) => {
    const element = page.createElement(name);
    for (const [key, value] of Object.entries(attributes)) element.setAttribute(key, value);
    parent.appendChild(element);
    return element;
  };

  const writePicture = ({ url, size, imageId }: ImageBlock) =>
    add(root, 'img', {
      src: url,
      width: String(size.width),
      height: String(size.height),
      ...(imageId && { 'data-id': imageId }),
    });

  const writeText = ({ content }: TextBlock) => {
    let list: Element | undefined;
    let line = root;

    // Gives the element that takes the next spans: a new heading or paragraph, which ends the
    // current list, or a new item. Neighbouring items of one kind share a list, so their numbering
    // goes on.
    const openLine = (tag: string) => {
      const name = ELEMENT_OF_TAG[tag] ?? 'p';
      if (name !== 'ol' && name !== 'ul') {
        list = undefined;
        return add(root, name);
      }
      if (list?.nodeName !== name) list = add(root, name);
      return add(list, 'li');
    };

    content.forEach(({ text, stype, tag, NewLine, readOnly }, index) => {
      // The first span opens a line even without NewLine, since `line` still points at the root.
      if (NewLine || index === 0) line = openLine(tag);
      // The marker has opened its item by now, and readList makes its text again.
      if (readOnly) return;
      const names = WRITE_ORDER.filter((name) => stype.includes(name));
      const style = names.map((name) => declarationOf(name, styles)).join('');
      const span = add(line, 'span', style ? { style } : {});
      // Takes off the break that reading puts before each line but the block's first: "\nHeading"
      // is written as "Heading".
      span.appendChild(page.createTextNode(NewLine && index > 0 ? text.slice(1) : text));
    });
  };

  for (const block of blocks) {
    if (block.component === 'image') writePicture(block);
    else if (block.component === 'text') writeText(block);
  }
  return new XMLSerializer().serializeToString(page);
}
