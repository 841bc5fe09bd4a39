import type { FormFile } from './formFile';

const ENDINGS: Record<string, string> = { jpeg: 'jpg', quicktime: 'mov', plain: 'txt' };

/** "image/jpeg" gives "file.jpg": an address like "blob:…/5f2c" names nothing by itself. */
const nameFor = (uri: string, type: string) => {
  const name = /^(blob|data):/.test(uri) ? '' : uri.split(/[?#]/)[0]?.split('/').pop();
  const kind = type.split('/')[1]?.split(/[;+]/)[0];
  return name || (kind ? `file.${ENDINGS[kind] ?? kind}` : 'file');
};

/** A browser sends bytes, not addresses: the file is read first, and tells its type when the caller does not. */
export const appendFile = async (form: FormData, field: string, file: FormFile): Promise<void> => {
  const answer = await fetch(file.uri).catch(() => null);
  if (!answer?.ok) throw new Error('The file could not be read. Please choose it again.');
  const content = await answer.blob();
  const type = file.type || content.type;
  form.append(field, new Blob([content], { type }), file.name || nameFor(file.uri, type));
};
