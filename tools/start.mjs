/*
 * Starts the server once the web app is there, or exits with 1.
 */
import { ensureInstalled, stay } from './lib/project.mjs';
import { ensureWebApp } from './lib/webApp.mjs';

ensureInstalled();
if (!(await ensureWebApp())) process.exit(1);
stay(process.execPath, ['--import', 'tsx', 'server/index.ts']);
