import { startServer } from '../app.ts';
import { makeUpHome } from '../bench/home.ts';
import { Step } from '../db/steps.ts';
import { readSettings } from '../settings.ts';

// Run by crash.test.ts. It makes up two homes, says where they are, and kills itself inside a step of a deletion.

const { services, url } = await startServer({ ...readSettings(), port: 0, log: false });
const { db } = services;
const [own, other] = db.transaction(() => [makeUpHome(services, 50), makeUpHome(services, 50)] as const);
db.run('DELETE FROM home_members WHERE home_id = ? AND user_id <> ?', own.homeId, own.userId);

const { delete: deleteRows } = Step.prototype;
let stepsOfItems = 0;
Step.prototype.delete = function (table, ...rest) {
  const isDone = deleteRows.call(this, table, ...rest);
  if (table === 'pions' && ++stepsOfItems === 3) process.kill(process.pid, 'SIGKILL');
  return isDone;
};

const items = db.value<number>('SELECT count(*) FROM pions WHERE home_id = ?', other.homeId);
process.stdout.write(JSON.stringify({ url, own, other, items }));
