import { join } from 'node:path';
import { ensureInstalled, FOR_BROWSER, root, run, stay } from './lib/project.mjs';

/**
 * The home server and the browser app, both made anew whenever a file is saved. `npm run dev -- sample` opens a home that
 * is lived in, kept in a folder of its own. Its password is no secret, so only this machine reaches it.
 */
ensureInstalled();
const port = process.env.PORT ?? '4000';
const sample = process.argv[2] === 'sample' && { DATA_DIR: join(root, '.data-sample'), HOST: '127.0.0.1' };
if (sample) {
  const fill = ['--import', 'tsx', 'tools/tour/sample.ts', sample.DATA_DIR];
  const { code } = await run(process.execPath, fill, { show: true });
  if (code !== 0) process.exit(code);
}
// Without `--watch-preserve-output` each save clears the terminal, and with it the links of printed mails.
stay(process.execPath, ['--watch', '--watch-preserve-output', '--import', 'tsx', 'server/index.ts'], {
  PORT: port,
  DEV_APP_URL: `http://localhost:${process.env.RCT_METRO_PORT ?? 8081}`,
  ...sample,
});
stay('expo', ['start', '--web'], { ...FOR_BROWSER, EXPO_PUBLIC_SERVER_URL: `http://localhost:${port}` });
