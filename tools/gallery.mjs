import { ensureInstalled, FOR_BROWSER, stay } from './lib/project.mjs';

/** Every component in each of its states, in the browser, made anew whenever a file is saved. */
ensureInstalled();
stay('expo', ['start', '--web', ...process.argv.slice(2)], {
  ...FOR_BROWSER,
  ENTRY: 'tools/gallery/index.tsx',
});
