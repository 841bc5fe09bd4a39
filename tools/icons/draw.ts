/*
 * Unless the first argument is `sheet`, runs the drawing steps in turn, then clears the image
 * folder of files that were not recorded in `written`, and formats the modules. An error skips the
 * remaining steps, is printed and gives exit code 1.
 */
import { execFileSync } from 'node:child_process';
import { readdirSync, rmSync } from 'node:fs';
import path from 'node:path';
import { IMAGES, ROOT, written } from './canvas';
import { drawFont } from './font';
import { drawOutlines } from './outlines';
import { drawOverlays } from './overlays';
import { drawPictures } from './pictures';
import { drawGlyphMap, drawRegistry } from './registry';
import { drawSheet } from './sheet';

const HEADER = '// Written by `npm run icons` from the tables in tools/icons/: make changes there.\n';

/** What an older table left behind. */
const removeStrays = () => {
  const files = readdirSync(IMAGES, { recursive: true, withFileTypes: true }).filter((entry) =>
    entry.isFile(),
  );
  for (const { parentPath, name } of files) {
    const file = path.join(parentPath, name);
    if (!written.has(file) && !name.endsWith('.md')) rmSync(file);
  }
};

const draw = async () => {
  await drawRegistry(HEADER);
  await drawPictures();
  await drawOverlays(HEADER);
  // The codes handed out while making the font go straight into the map, so that both belong to
  // the same run.
  drawGlyphMap(HEADER, drawFont());
  drawOutlines(HEADER);
  // Comes after the last drawing step, because a picture not yet recorded in `written` would be
  // deleted here.
  removeStrays();
  // The written modules are laid out like all others.
  execFileSync('npx', ['biome', 'format', '--write', 'ui/icons'], { cwd: ROOT });
  // Unchanged files count too, since `write` records a path before it compares contents.
  console.log(`${written.size} files drawn`);
};

const [command, folder = '', target = 'sheet.png'] = process.argv.slice(2);

(command === 'sheet' ? drawSheet(folder, target) : draw()).catch((error: unknown) => {
  console.error(error);
  process.exitCode = 1;
});
