// A photo lies in a document byte for byte as it was taken, with all that the camera wrote into it.
import type { ReadAt } from '../readParts.ts';
import { type Blank, NotUnderstood } from './blanks.ts';

const MOST_BLANKS = 10_000;
const STEP = 1024 * 1024;
/** More than any of the patterns is long. */
const OVERLAP = 200;

/** The segment of a JPEG that holds its Exif or XMP: the marker, the length, the name. */
const CAMERA_NOTES = /\xff\xe1..(?:Exif\0|http:\/\/ns\.adobe\.com\/x)/gs;
/** The same written out, as an attribute or an element, in what the document says of itself and its pictures. */
const WRITTEN = /(:GPS(?:Dest)?(?:Latitude|Longitude)(?:=["']|>))[\d.,+NSEW -]{1,60}/g;
/** A motion photo brings its film along. The length and the name of the box that holds the film's position. */
const FILM_NOTES = /\0\0\0.(?:\xa9xyz|loci)/gs;

export async function pdfBlanks(read: ReadAt, size: number): Promise<Blank[]> {
  const blanks: Blank[] = [];
  for (let start = 0; start < size; start += STEP) {
    const bytes = await read(start, STEP + OVERLAP);
    const text = bytes.toString('latin1');
    for (const { index } of text.matchAll(CAMERA_NOTES)) {
      const from = start + index + 4;
      blanks.push({ from, to: from + Math.max(0, bytes.readUInt16BE(index + 2) - 2) });
    }
    for (const { index, 0: whole, 1: name = '' } of text.matchAll(WRITTEN))
      blanks.push({ from: start + index + name.length, to: start + index + whole.length, fill: ' ' });
    for (const { index } of text.matchAll(FILM_NOTES))
      blanks.push({ from: start + index + 8, to: start + index + Math.max(8, bytes.readUInt32BE(index)) });
    if (blanks.length > MOST_BLANKS) throw new NotUnderstood();
  }
  return blanks;
}
