import type { Services } from '../context.ts';
import { isDiskFull, Refusal, refuse, required } from '../errors.ts';
import { fetchSafely } from '../fetchSafely.ts';
import type { Upload } from './store.ts';
import { type PreparedFile, type PrepareOptions, prepareFile } from './storeFile.ts';

/** The app gives up after 30 seconds. */
const PATIENCE = 25_000;

/** A file comes as a part of the form or, failing that, by its address. */
export interface Sent {
  upload?: Upload | null;
  url?: string | null;
}

async function download({ settings, files }: Services, address: string): Promise<Upload> {
  try {
    const { url, body } = await fetchSafely(settings, address, PATIENCE);
    return await files.receive(body, url.pathname.split('/').at(-1) ?? '', '');
  } catch (error) {
    throw error instanceof Refusal || isDiskFull(error) ? error : refuse(400, 'badAddress');
  }
}

export async function receiveFile(
  services: Services,
  { upload, url }: Sent,
  only: PrepareOptions['only'],
): Promise<PreparedFile> {
  const sent = upload ?? (await download(services, required(url, 'upload')));
  return prepareFile(services, sent, { only });
}
