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

/** A document with one of these texts on each page, in red. */
export async function pdf(...pages: string[]) {
  const made = await PDFDocument.create();
  for (const text of pages)
    made.addPage([400, 300]).drawText(text, { x: 40, y: 200, size: 20, color: rgb(0.7, 0, 0) });
  return made.save();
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
