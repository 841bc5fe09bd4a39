/** Fills the home that `npm run dev -- sample` opens, in the folder that it is given. */
import { existsSync, renameSync, rmSync } from 'node:fs';
import { PASSWORD } from '../../e2e/seed';
import { startHome } from './open';

async function main([folder = '']: string[]) {
  if (!existsSync(folder)) {
    console.log('Filling a home, this once. It takes half a minute…');
    // Named last, so that a home whose filling was interrupted is not taken for a whole one.
    const unfinished = `${folder}-unfinished`;
    rmSync(unfinished, { recursive: true, force: true });
    const { server } = await startHome('en', { DATA_DIR: unfinished, MAIL_IN_PORT: '0' });
    await server.remove();
    renameSync(unfinished, folder);
  }
  console.log(`
  Sign in as:          anna@example.com
  Password:            ${PASSWORD}
  To begin anew:       delete ${folder}
`);
}

main(process.argv.slice(2));
