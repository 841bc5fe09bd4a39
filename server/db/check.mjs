// Looks a database through before the server opens it: `node check.mjs FILE`, with `alone` after it to learn as well
// whether a server has it open. It prints BUSY, EMPTY, DAMAGED, FLAWED, or nothing when all is well.
// A process of its own, because the driver ends its process at a text that is damaged. And it changes nothing: a
// connection that is closed writes what `home.db-wal` holds into the database, and that may belong to another copy.
import { closeSync, openSync, readSync, writeSync } from 'node:fs';
import Libsql from 'libsql';

const [, , file, alone] = process.argv;

/** From front to back, since a slow disk takes several times as long to read here and there. */
function readAhead() {
  const opened = openSync(file, 'r');
  const part = Buffer.alloc(1024 * 1024);
  while (readSync(opened, part) > 0);
  closeSync(opened);
}

function look() {
  readAhead();
  const database = new Libsql(file);
  const list = (sql) => database.prepare(sql).raw(true).all().flat();
  const isEmpty = list('SELECT 1 FROM sqlite_schema LIMIT 1').length === 0;
  if (alone) {
    // Every open connection shares a lock on the file, which this one asks to have for itself for a moment.
    for (const mode of ['EXCLUSIVE', 'NORMAL'])
      database.exec(`PRAGMA busy_timeout = 200; PRAGMA locking_mode = ${mode}; BEGIN IMMEDIATE; COMMIT`);
  }
  if (isEmpty) return 'EMPTY';
  const [flaw] = list('PRAGMA quick_check(1)');
  if (flaw.startsWith('***')) return 'DAMAGED';
  for (const table of list("SELECT name FROM pragma_table_list WHERE schema = 'main' AND type = 'table'"))
    for (const _ of database.prepare(`SELECT * FROM "${table}"`).raw(true).iterate());
  // A search index out of order, or a value against a rule of its table: all can be read, but not all be changed.
  return flaw === 'ok' ? '' : 'FLAWED';
}

/** Other errors, such as a full disk or a program that holds the file for a moment, are the server's to meet. */
const DAMAGE = /^(SQLITE_(CORRUPT|NOTADB)|EIO)/;

function found() {
  try {
    return look();
  } catch (error) {
    if (alone && error.code === 'SQLITE_BUSY') return 'BUSY';
    return DAMAGE.test(error.code) ? 'DAMAGED' : '';
  }
}

writeSync(1, `${found()}\n`);
process.kill(process.pid, 'SIGKILL'); // any other end closes the connection
