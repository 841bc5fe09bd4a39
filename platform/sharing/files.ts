import { File, Paths } from 'expo-file-system';
import { uniqueStamp } from '../parts/fileNames';

const temporaryFile = (extension: string) =>
  new File(Paths.cache, `vorla-${uniqueStamp()}${extension && `.${extension}`}`);

/** Fetches an address into a temporary file and gives the file's address. Fails on any answer but a good one. */
export const downloadFile = async (url: string, extension: string): Promise<string> =>
  (await File.downloadFileAsync(url, temporaryFile(extension))).uri;

/** Other apps hand out files by an address of their own; the copy has a path that everything can read. */
export const copyContentToFile = async (contentUri: string, extension: string): Promise<string> => {
  const copy = temporaryFile(extension);
  await new File(contentUri).copy(copy);
  return copy.uri;
};
