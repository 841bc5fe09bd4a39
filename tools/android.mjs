import { networkInterfaces } from 'node:os';
import { ensureInstalled, stay } from './lib/project.mjs';

/** Builds the app for a connected phone and starts it there. The phone finds the home server at this machine. */
ensureInstalled();
const address = Object.values(networkInterfaces())
  .flat()
  .find((entry) => entry?.family === 'IPv4' && !entry.internal)?.address;
const server =
  process.env.EXPO_PUBLIC_SERVER_URL ?? `http://${address ?? 'localhost'}:${process.env.PORT ?? 4000}`;
console.log(`The app will look for the home server at ${server}`);
stay('expo', ['run:android'], { EXPO_PUBLIC_SERVER_URL: server });
