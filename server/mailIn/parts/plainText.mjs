import { readHtml } from '../../readHtml.mjs';

// The mail parser can do this too, but a few kilobytes of quotes within quotes keep it busy for many seconds.

const UNSHOWN = new Set(['script', 'style', 'title']);
const CELLS = new Set(['td', 'th']);
const LINES = new Set(['br', 'div', 'li', 'tr']);
const PARAGRAPHS = /^(p|h[1-6]|blockquote|table|ul|ol)$/;

/** The words of a formatted mail in their lines, each link followed by its address. */
export function plainText(html) {
  const pieces = [];
  let shown = true;
  let address;
  readHtml(html, {
    onopentag(tag, { href }) {
      if (UNSHOWN.has(tag)) shown = false;
      if (tag === 'a') address = href?.startsWith('http') ? href : undefined;
      pieces.push(PARAGRAPHS.test(tag) ? '\n\n' : LINES.has(tag) ? '\n' : CELLS.has(tag) ? ' ' : '');
    },
    ontext(text) {
      if (shown) pieces.push(text.replace(/\s+/g, ' '));
    },
    onclosetag(tag) {
      if (UNSHOWN.has(tag)) shown = true;
      if (tag === 'a' && address) pieces.push(` [${address}]`);
      if (PARAGRAPHS.test(tag)) pieces.push('\n\n');
    },
  });
  return pieces
    .join('')
    .replace(/ +/g, ' ')
    .replace(/ ?\n ?/g, '\n')
    .replace(/\n{3,}/g, '\n\n')
    .trim();
}
