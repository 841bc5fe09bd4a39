import { CryptoDigestAlgorithm, digestStringAsync } from 'expo-crypto';
import { Directory, File, Paths } from 'expo-file-system';
import { uniqueStamp } from '../../../parts/fileNames';
import { failureOfStatus, type PdfFailure } from '../../pdfFailure';

const ENCRYPT_KEY = Array.from('/Encrypt', (letter) => letter.charCodeAt(0));

export const cacheFolder = () => new Directory(Paths.cache, 'documents');

/** The device's copy of a document. An address never changes its content, so a copy is good for as long as it exists. */
export async function fetchPdf(
  url: string,
  signal: AbortSignal,
  onProgress: (fraction: number) => void,
): Promise<File | PdfFailure> {
  // Under a name of its own until it is whole: a download that broke off must not be taken for the document.
  const partial = new File(cacheFolder(), `${uniqueStamp()}.part`);
  try {
    const copy = new File(cacheFolder(), `${await digestStringAsync(CryptoDigestAlgorithm.SHA256, url)}.pdf`);
    if (copy.exists) return copy;
    cacheFolder().create({ idempotent: true });
    await File.downloadFileAsync(url, partial, {
      signal,
      onProgress: ({ bytesWritten, totalBytes }) => totalBytes > 0 && onProgress(bytesWritten / totalBytes),
    });
    await partial.move(copy, { overwrite: true });
    return copy;
  } catch (error) {
    if (partial.exists) partial.delete();
    return failureOfStatus(Number(String(error).match(/status:? (\d{3})/)?.[1]));
  }
}

/** Every document with a password is encrypted, but so are many that open without one. */
export async function isEncrypted(file: File): Promise<boolean> {
  const bytes = await file.bytes();
  return bytes.some(
    (byte, start) => byte === ENCRYPT_KEY[0] && ENCRYPT_KEY.every((code, at) => bytes[start + at] === code),
  );
}
