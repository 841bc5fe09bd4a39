import { Agent, type IncomingMessage, request } from 'node:http';
import { Readable } from 'node:stream';
import { pipeline } from 'node:stream/promises';
import { parse } from 'graphql';
import { document } from '../test/documents.ts';

/** Lets go of an idle connection long before the server does, so that no request is sent on one that is being closed. */
const agent = new Agent({ keepAlive: true, timeout: 30_000 });

export interface Caller {
  url: string;
  token: string;
}

class Refused extends Error {}

/** For a request that the server may turn down. A fault of the server is still thrown. */
export const mayBeRefused = (sent: Promise<unknown>) =>
  sent.catch((error) => {
    if (!(error instanceof Refused)) throw error;
  });

/** Answers the bytes of the answer; a refusal is thrown, so that none is ever timed as if it were an answer. */
export async function answerOf(url: string, headers = {}, body?: Buffer | Iterable<Buffer | string>) {
  const response = await new Promise<IncomingMessage>((resolve, reject) => {
    const method = body ? 'POST' : 'GET';
    const sending = request(url, { method, agent, headers }, resolve).on('error', reject);
    if (!body || Buffer.isBuffer(body)) sending.end(body);
    else pipeline(Readable.from(body, { objectMode: false }), sending).catch(reject);
  });
  const chunks: Buffer[] = [];
  for await (const chunk of response) chunks.push(chunk);
  const answer = Buffer.concat(chunks);
  const { statusCode = 500 } = response;
  if (statusCode !== 200)
    throw new (statusCode < 500 ? Refused : Error)(`The server answered ${statusCode}: ${answer}`);
  return answer;
}

export const post = ({ url, token }: Caller, type: string, body: Buffer | Iterable<Buffer | string>) =>
  answerOf(`${url}/graphql`, { authorization: `Bearer ${token}`, 'content-type': type }, body);

/** A request that can be sent again and again, with the app's document as the app sends it: as a syntax tree. */
export function asking(caller: Caller, name: string, variables: object) {
  const body = Buffer.from(JSON.stringify({ query: parse(document(name), { noLocation: true }), variables }));
  return () => post(caller, 'application/json', body);
}

/** Sends one file, piece by piece, and answers what `createFile` says of it. */
export async function upload(caller: Caller, content: Iterable<Buffer | string>) {
  const boundary = 'between-the-parts';
  const part = (name: string) => `--${boundary}\r\nContent-Disposition: form-data; name=${name}\r\n\r\n`;
  const query = `mutation($upload: UploadType) {
    createFile(upload: $upload) { id ... on VideoFile { size } ... on ImageFile { smallUrl } }
  }`;
  function* form() {
    yield `${part('"operations"')}${JSON.stringify({ query, variables: {} })}\r\n`;
    yield part('"variables.upload"; filename="file"');
    yield* content;
    yield `\r\n--${boundary}--\r\n`;
  }
  const answer = await post(caller, `multipart/form-data; boundary=${boundary}`, form());
  return JSON.parse(String(answer)).data.createFile as { id: string; size: number; smallUrl: string };
}

const MEGABYTE = Buffer.alloc(1024 * 1024, 7);

/** Sends a made-up video without ever holding more than a megabyte of it. */
export const uploadVideo = (caller: Caller, megabytes: number) =>
  upload(caller, ['\0\0\0\x10ftypisom\0\0\0\0', ...Array.from({ length: megabytes }, () => MEGABYTE)]);
