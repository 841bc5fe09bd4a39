import type { FileRow } from '../../db/rows.ts';
import { refuse } from '../../errors.ts';
import type { FileStore } from '../store.ts';
import { decode, loadPicture, makeSizes, openPicture, unreadable } from './pictures.ts';

/**
 * A picture a quarter turn further to the right, in a new folder, since phones remember pictures by their address.
 * It is always made from the untouched upload, so turning it again and again costs no quality.
 */
export async function turn(files: FileStore, file: FileRow) {
  const source = file.source ?? file.original;
  const turns = (file.turns + 1) % 4;
  const format = file.mime === 'image/jpeg' ? 'jpeg' : 'png';
  const turned = await loadPicture(files.path(file.key, source))
    .then((loaded) =>
      decode(openPicture(loaded.source), (picture, coding) =>
        picture
          .rotate(turns * 90)
          .toFormat(format, format === 'jpeg' ? { quality: 92, ...coding } : {})
          .toBuffer(),
      ),
    )
    .catch((error) => Promise.reject(error.code === 'ENOENT' ? refuse(404, 'gone') : unreadable(error)));
  const key = await files.copy(file.key, [source]);
  const original = format === 'jpeg' ? 'turned.jpg' : 'turned.png';
  return files.orDiscard([{ key }], async () => {
    await files.keep(key, original, turned);
    const pictured = await makeSizes(files, key, openPicture(turned));
    return { key, original, source, turns, mime: `image/${format}`, size: turned.length, ...pictured };
  });
}
