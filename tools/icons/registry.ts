/*
 * Draws every icon variant and writes the TypeScript modules through which the app finds icons,
 * picture buttons and glyph codes. `drawRegistry` collects source text while `drawEntry` writes
 * the icon files, then prints the nested button table and the selector buttons into the same
 * module. The button pictures are only referred to here, so their paths must agree with those
 * written in `pictures.ts`.
 */
import { iconFileName } from '@/ui/icons/entry';
import { buttons, roundPictures } from './buttons';
import { drawn, write, writePicture } from './canvas';
import { drawIcon } from './drawIcon';
import { icons } from './icons';

/** The words between the underscores, run together with capitals: `HOME_FAT_ADD` is "homeFatAdd". */
const camelCase = (key: string) =>
  key.toLowerCase().replace(/_(\w)/g, (_, letter: string) => letter.toUpperCase());

const ICONS = 'src/images/iconsApp';
const BUTTONS = 'src/images/buttonsApp';

/**
 * Gives source text for the generated module; nothing is loaded here.
 */
const load = (file: string) => `require('@/${file}')`;
const image = (file: string) => `${load(file)} as AppImage`;

const drawEntry = async (key: string) => {
  const row = icons[key];
  if (!row) throw new Error(`No drawing for ${key}`);
  // A row may name its own file; otherwise the key decides.
  const baseName = row.file ?? camelCase(key);
  const variants: string[] = [];
  for (const variant of row.variants) {
    // The same `file` goes to the writer and into the `require`, so the two can't drift apart.
    const file = `${ICONS}/${iconFileName(baseName, variant)}`;
    // Faces are shown at 80 points, all other icons at no more than 48.
    await writePicture(file, await drawn(drawIcon(row, variant, key.startsWith('AVATAR') ? 240 : 144)));
    variants.push(`${variant}: ${load(file)}`);
  }
  // The requires sit inside a function, so loading the registry doesn't run them.
  return `  ${key}: entry('${baseName}', () => ({ ${variants.join(', ')} })),\n`;
};

type Tree = { [name: string]: Tree | string };

/**
 * Turns dotted places into nested objects: `a.b` and `a.c` share the branch `a`. A place can't be
 * both a button and a branch of others.
 */
const buttonTree = () => {
  const root: Tree = {};
  for (const { place, file } of buttons) {
    const steps = place.split('.');
    const last = steps.pop() ?? '';
    let node = root;
    for (const step of steps) {
      node[step] ??= {};
      node = node[step] as Tree;
    }
    node[last] = image(`${BUTTONS}/${file}.png`);
  }
  return root;
};

/**
 * Names are printed without quotes and must be valid as property names. Each level indents by two
 * more spaces.
 */
const printTree = (tree: Tree, indent: string): string =>
  Object.entries(tree)
    .map(([name, node]) =>
      typeof node === 'string'
        ? `${indent}${name}: ${node},\n`
        : `${indent}${name}: {\n${printTree(node, `${indent}  `)}${indent}},\n`,
    )
    .join('');

/** The pictures of the selector bars, which components take by name. */
const selectorButtons = Object.keys(roundPictures)
  .filter((file) => /(receipt|typeplate|brandmodel)_button$/.test(file))
  .map((file) => `export const ${file.split('/').pop()} = ${image(`src/images/${file}.png`)};\n`);

export const drawRegistry = async (header: string) => {
  const entries: string[] = [];
  // One at a time, which keeps the entries in the order of `icons`.
  for (const key of Object.keys(icons)) entries.push(await drawEntry(key));
  write(
    'ui/icons/registry.ts',
    `${header}import { type AppImage, entry, lazyProperties } from './entry';

/** Every icon of the app under its key, each drawn in one or more variants. */
export const AppIcons = lazyProperties({
${entries.join('')}});

/** The images of the app's picture buttons. */
export const AppButtons = {
${printTree(buttonTree(), '  ')}};

${selectorButtons.join('')}`,
  );
};

export const drawGlyphMap = (header: string, codes: (readonly [name: string, code: number])[]) => {
  // A name with a hyphen, such as `arrow-right`, needs quotes to be a property name. Codes come
  // out in decimal: 0xE000 is printed as 57344.
  const rows = codes.map(([name, code]) => `  ${/^\w+$/.test(name) ? name : `'${name}'`}: ${code},\n`);
  write(
    'ui/icons/glyphMap.ts',
    `${header}\n/** Code points of the icon font, in the order of their names' characters. */\nexport const glyphMap = {\n${rows.join('')}};\n`,
  );
};
