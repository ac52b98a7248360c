import { chmodSync, closeSync, existsSync, openSync } from 'node:fs';
import { join } from 'node:path';
import Database from 'libsql';
import { steps } from './schema';

/** Opens the database in a file, and brings it to today's form. */
export function openDatabase(file: string) {
  makePrivate(file);
  const database = new Database(file);
  database.exec(`pragma busy_timeout = ${PATIENCE_MS}`); // a backup may be reading
  // A log that is written ahead survives a kill at any moment; written through to the disk with
  // every answer, which takes about a millisecond, it survives a power cut too.
  database.exec('pragma journal_mode = wal; pragma synchronous = full');
  // What is deleted is overwritten, or its bytes would lie in the file for years.
  database.exec('pragma secure_delete = on');
  // Older versions left such bytes behind.
  if (upgrade(database)) database.exec('vacuum');
  database.exec('pragma foreign_keys = on');
  return database;
}

const PATIENCE_MS = 3000;

/** The database gives its own rights to the files beside it, but only to new ones. */
function makePrivate(file: string) {
  closeSync(openSync(file, 'a', 0o600));
  for (const each of [file, `${file}-wal`, `${file}-shm`]) {
    if (existsSync(each)) chmodSync(each, 0o600);
  }
}

/** Two servers on the same data would trip over each other. The system lets go when this one ends. */
export function claimFolder(folder: string) {
  const file = join(folder, 'server.lock');
  const lock = new Database(file);
  try {
    lock.exec(`pragma busy_timeout = ${PATIENCE_MS}; begin exclusive`); // the last one may be ending
  } catch (error) {
    if ((error as { code?: string }).code !== 'SQLITE_BUSY') throw error;
    throw new Error(
      `Another Velmora is running on the data in ${folder}. Use that one, or give this one a folder of its own: DATA_DIR=… npm start`,
    );
  }
  return lock;
}

/** True when the data may have been those of an older version. */
function upgrade(database: Database.Database) {
  const [{ user_version: done }] = database.prepare('pragma user_version').all() as [Version];
  if (done > steps.length) {
    throw new Error(
      'These data were written by a newer Velmora. Start that one, or name another DATA_DIR.',
    );
  }
  // A step may build a table anew: nothing that points to it may be deleted with the old one.
  database.exec('pragma foreign_keys = off');
  steps.slice(done).forEach((step, i) => {
    database.exec('begin immediate');
    try {
      database.exec(step);
      const broken = database.prepare('pragma foreign_key_check').all();
      if (broken.length > 0)
        throw new Error(`Step ${done + i + 1} leaves ${JSON.stringify(broken[0])}`);
      database.exec(`pragma user_version = ${done + i + 1}`);
      database.exec('commit');
    } catch (error) {
      if (database.inTransaction) database.exec('rollback');
      throw error;
    }
  });
  return done < steps.length;
}

interface Version {
  user_version: number;
}
