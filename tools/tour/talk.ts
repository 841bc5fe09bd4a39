/*
 * Wraps each text into lines, stacks the bubbles down a running `top`, and renders the finished
 * SVG to a PNG. The line count sets a bubble's height, so wrapping comes first.
 */
import sharp from 'sharp';
import type { Language } from './fillHome';
import type { Text } from './household';

const SIZE = 720;
const LETTERS = 24;

/**
 * Fills each line greedily: a word that would take the line past 24 characters starts the next
 * one.
 */
function broken(text: string) {
  const lines = [''];
  for (const word of text.split(' ')) {
    const longer = `${lines.at(-1)} ${word}`.trim();
    if (longer.length > LETTERS) lines.push(word);
    else lines[lines.length - 1] = longer;
  }
  return lines;
}

/** Speech bubbles, from the right and the left by turns. */
export function drawTalk(talk: readonly Text[], language: Language): Promise<Buffer> {
  let top = 0;
  const bubbles = talk.map((text, place) => {
    const lines = broken(typeof text === 'string' ? text : text[language === 'sv' ? 1 : 0]);
    const height = 56 + lines.length * 42;
    const own = place % 2 === 0;
    const x = own ? 190 : 50;
    const words = lines.map((line, row) => `<text x="${x + 34}" y="${top + 62 + row * 42}">${line}</text>`);
    const bubble = `<rect x="${x}" y="${top}" width="480" height="${height}" rx="34" fill="${own ? '#0a7bf5' : '#fff'}"/><g fill="${own ? '#fff' : '#222'}">${words.join('')}</g>`;
    top += height + 30;
    return bubble;
  });
  // `top` still holds the gap after the last bubble, hence the 30: one bubble of one line is 98
  // high, `top` ends at 128, and the shift of 311 leaves 311 below.
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${SIZE}" height="${SIZE}"><rect width="100%" height="100%" rx="40" fill="#dfe9e4"/>
    <g font-family="DejaVu Sans" font-size="30" transform="translate(0 ${(SIZE - top + 30) / 2})">${bubbles.join('')}</g></svg>`;
  return sharp(Buffer.from(svg)).png().toBuffer();
}
