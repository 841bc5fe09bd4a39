import { ensureInstalled, stay } from './lib/project.mjs';

/** Every component in each of its states, in the browser, made anew whenever a file is saved. */
ensureInstalled();
stay('expo', ['start', '--web', ...process.argv.slice(2)], { ENTRY: 'tools/gallery/index.tsx' });
