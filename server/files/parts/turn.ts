import type { FileRow } from '../../db/rows.ts';
import { refuse } from '../../errors.ts';
import { pictureWork } from '../../threads.ts';
import type { FileStore } from '../store.ts';
import { loadPicture, makeSizes, openPicture, unreadable } from './pictures.ts';

/**
 * How many quarter turns to the right the untouched upload gets next. Earlier versions overlooked the turn that some HEIC
 * photos state, and stored them on their side: a press turns what is seen.
 */
async function nextTurns(file: FileRow, upload: string | Buffer) {
  const { orientation, autoOrient: upright } = await pictureWork(() => openPicture(upload).metadata());
  const isAsStated = file.width === (file.turns % 2 ? upright.height : upright.width);
  const overlooked = isAsStated ? 0 : ({ 6: 1, 8: 3 }[orientation ?? 1] ?? 0);
  return (file.turns + 5 - overlooked) % 4;
}

/**
 * A picture a quarter turn further to the right, in a new folder, since phones remember pictures by their address.
 * It is always made from the untouched upload, so turning it again and again costs no quality.
 */
export async function turn(files: FileStore, file: FileRow) {
  const source = file.source ?? file.original;
  const format = file.mime === 'image/jpeg' ? 'jpeg' : 'png';
  const { turned, turns } = await loadPicture(files.path(file.key, source))
    .then(async (loaded) => {
      const turns = await nextTurns(file, loaded.source);
      const turned = await pictureWork(() =>
        openPicture(loaded.source)
          .rotate(turns * 90)
          .toFormat(format, format === 'jpeg' ? { quality: 92 } : {})
          .toBuffer(),
      );
      return { turned, turns };
    })
    .catch((error) => Promise.reject(error.code === 'ENOENT' ? refuse(404, 'gone') : unreadable(error)));
  const key = await files.copy(file.key, [source]);
  const original = format === 'jpeg' ? 'turned.jpg' : 'turned.png';
  return files.orDiscard([{ key }], async () => {
    await files.keep(key, original, turned);
    const pictured = await makeSizes(files, key, openPicture(turned));
    return { key, original, source, turns, mime: `image/${format}`, size: turned.length, ...pictured };
  });
}
