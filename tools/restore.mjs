/*
 * Runs the restore script in a Node child, passing on arguments and exit code.
 */
import { ensureInstalled, run } from './lib/project.mjs';

ensureInstalled();
const args = ['--import', 'tsx', 'server/restore.ts', ...process.argv.slice(2)];
process.exitCode = (await run(process.execPath, args, { show: true })).code;
