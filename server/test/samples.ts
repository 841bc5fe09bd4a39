// Small files for tests, made on the spot, and the requests that put them into a home.
import { once } from 'node:events';
import { createServer, type RequestListener } from 'node:http';
import type { AddressInfo } from 'node:net';
import { after } from 'node:test';
import { PDFDocument, rgb } from 'pdf-lib';
import sharp from 'sharp';
import { document } from './documents.ts';
import type { Person } from './server.ts';

type Content = Uint8Array | string;

export const plain = (background: string, width = 60, height = 40) =>
  sharp({ create: { width, height, channels: 3, background } });

export const photo = (colour = 'red') => plain(colour).jpeg().toBuffer();

/**
 * 128 x 64 points, red on the left and blue on the right, with a position. Nothing installed can write one. The camera's
 * notes state a quarter turn to the right, which no box repeats, when `orientation` is 6.
 */
export function heic(orientation = 1) {
  const picture = Buffer.from(
    'AAAAHGZ0eXBoZWljAAAAAG1pZjFoZWljbWlhZgAAAYBtZXRhAAAAAAAAACFoZGxyAAAAAAAAAABwaWN0AAAAAAAAAAAAAAAAAAAA' +
      'AA5waXRtAAAAAAABAAAANGlsb2MAAAAAREAAAgABAAAAAAGkAAEAAAAAAAAAMgACAAAAAAHWAAEAAAAAAAAA+gAAADhpaW5mAAAA' +
      'AAACAAAAFWluZmUCAAAAAAEAAGh2YzEAAAAAFWluZmUCAAABAAIAAEV4aWYAAAAAv2lwcnAAAAChaXBjbwAAAHVodmNDAQNwAAAA' +
      'AAAAAAAAHvAA/P34+AAADwMgAAEAGEABDAH//wNwAAADAJAAAAMAAAMAHroCQCEAAQAoQgEBA3AAAAMAkAAAAwAAAwAeoBAgQWW6' +
      'kkprmwIAAAMAAgAAAwACECIAAQAHRAHBcrAiQAAAABRpc3BlAAAAAAAAAIAAAABAAAAAEHBpeGkAAAAAAwgICAAAABZpcG1hAAAA' +
      'AAAAAAEAAQOBAoMAAAAaaXJlZgAAAAAAAAAOY2RzYwACAAEAAQAAATRtZGF0AAAALigBrxmA93yFN//4oYf+a1r/r8FeLG6Ui2n8' +
      '61kxK23HanShanlt0rwLdkBaaMAAAAAASUkqAAgAAAAHABIBAwABAAAABgAAABoBBQABAAAAYgAAABsBBQABAAAAagAAACgBAwAB' +
      'AAAAAgAAABMCAwABAAAAAQAAAGmHBAABAAAAcgAAACWIBAABAAAAwAAAAAAAAAA4YwAA6AMAADhjAADoAwAABgAAkAcABAAAADAy' +
      'MTABkQcABAAAAAECAwAAoAcABAAAADAxMDABoAMAAQAAAP//AAACoAQAAQAAAIAAAAADoAQAAQAAAEAAAAAAAAAAAgABAAIAAgAA' +
      'AE4AAAACAAUAAwAAAN4AAAAAAAAAOwAAAAEAAAATAAAAAQAAAAAAAAABAAAA',
    'base64',
  );
  picture[picture.indexOf('II*') + 18] = orientation;
  return picture;
}

/** A drawing that takes minutes, with this signature where the format's own would stand. */
export const disguisedDrawing = (signature: string) =>
  `<!--${signature}--><svg xmlns="http://www.w3.org/2000/svg" width="2000" height="2000">
  <filter id="f"><feTurbulence baseFrequency="0.9" numOctaves="9"/><feMorphology radius="9"/></filter>
  ${'<rect width="2000" height="2000" filter="url(#f)"/>'.repeat(200)}</svg>`;

/** A TIFF with a page in each of these colours. */
export async function tiff(...colours: string[]) {
  const pages = await Promise.all(colours.map((colour) => plain(colour).png().toBuffer()));
  return (pages.length > 1 ? sharp(pages, { join: { animated: true } }) : sharp(pages[0])).tiff().toBuffer();
}

/** A box of an MP4. */
export function box(type: string, ...content: (Buffer | string)[]) {
  const whole = Buffer.concat(
    [`....${type}`, ...content].map((one) => (typeof one === 'string' ? Buffer.from(one, 'latin1') : one)),
  );
  whole.writeUInt32BE(whole.length);
  return whole;
}

/** A short element of a WebM. */
export const element = (id: string, content: string) =>
  id + String.fromCharCode(0x80 + content.length) + content;

/** A film as some browsers record it: it states no length, and its last part is left open. */
export const WEBM_START = `${element('\x1a\x45\xdf\xa3', 'webm')}\x18\x53\x80\x67\xff\x1f\x43\xb6\x75\xff`;

/** A document with one of these texts on each page, in red. */
export async function pdf(...pages: string[]) {
  const made = await PDFDocument.create();
  for (const text of pages)
    made.addPage([400, 300]).drawText(text, { x: 40, y: 200, size: 20, color: rgb(0.7, 0, 0) });
  return made.save();
}

/** Askew on a dark table, half in shadow, out of focus, and stored sideways as cameras do. Shown turned by `turn`. */
export function photographedReceipt(turn = 0) {
  const lines = [
    'JÄRNHANDELN AB',
    '2024-03-05 14:22',
    'Hammare     149,00',
    'Skruv        59,90',
    'TOTALT      208,90',
    'Tack för köpet',
    'Ert saldo 1 209,90',
  ];
  const drawing = `<svg xmlns="http://www.w3.org/2000/svg" width="1500" height="2000">
    <linearGradient id="shadow"><stop offset=".45" stop-opacity="0"/><stop offset=".6" stop-opacity=".5"/></linearGradient>
    <rect width="1500" height="2000" fill="#5a4028"/>
    <g transform="rotate(-6 750 1000)" font-family="monospace" font-size="60" fill="#444">
      <rect x="300" y="200" width="900" height="1500" fill="#eeeadd"/>
      ${lines.map((line, place) => `<text xml:space="preserve" x="400" y="${400 + place * 120}">${line}</text>`).join('')}
    </g>
    <rect width="1500" height="2000" fill="url(#shadow)"/></svg>`;
  return sharp(Buffer.from(drawing))
    .rotate(270 + turn)
    .blur(1)
    .withMetadata({ orientation: 6 })
    .jpeg({ quality: 70 })
    .toBuffer();
}

export const download = async (url: string) => Buffer.from(await (await fetch(url)).arrayBuffer());

export const part = (content: Content, name = 'file') => ({ 'variables.upload': { name, content } });

/** What a person does with pions; each answers the pion or file as the app gets it. */
export const doneBy = (person: Person) => ({
  create: async (variables: Record<string, unknown>) =>
    (await person.call(document('CreatePion'), variables)).pion,
  update: async (id: string, variables: Record<string, unknown>) =>
    (await person.call(document('UpdatePion'), { id, ...variables })).pion,
  fetch: async (id: string) => (await person.call(document('FetchPion'), { id })).pion,
  attach: async (pionId: string, content: Content, order = 0, name?: string) =>
    (await person.upload(document('CreateAndAssociateFile'), { pionId, order }, part(content, name))).pion,
  store: async (content: Content, variables = {}) =>
    (await person.upload(document('CreateFile'), { upload: null, ...variables }, part(content))).file,
});

/** A web site on this machine, until the tests of the file are done. Answers its host. */
export async function site(answer: RequestListener): Promise<string> {
  const server = createServer(answer).listen(0, '127.0.0.1');
  after(() => server.close().closeAllConnections());
  await once(server, 'listening');
  return `127.0.0.1:${(server.address() as AddressInfo).port}`;
}
