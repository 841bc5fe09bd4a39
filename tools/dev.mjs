import { ensureInstalled, FOR_BROWSER, stay } from './lib/project.mjs';

/** The home server and the browser app, both made anew whenever a file is saved. */
ensureInstalled();
const port = process.env.PORT ?? '4000';
stay(process.execPath, ['--watch', '--import', 'tsx', 'server/index.ts'], {
  PORT: port,
  DEV_APP_URL: `http://localhost:${process.env.RCT_METRO_PORT ?? 8081}`,
});
stay('expo', ['start', '--web'], { ...FOR_BROWSER, EXPO_PUBLIC_SERVER_URL: `http://localhost:${port}` });
