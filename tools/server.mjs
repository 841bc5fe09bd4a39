/*
 * Starts the server's TypeScript entry in Node, through tsx.
 */
import { ensureInstalled, stay } from './lib/project.mjs';

ensureInstalled();
stay(process.execPath, ['--import', 'tsx', 'server/index.ts']);
