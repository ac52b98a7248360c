import Database from 'libsql';
import { steps } from './schema';

/** Opens the database in a file, and brings it to today's form. */
export function openDatabase(file: string) {
  const database = new Database(file);
  // A log that is written ahead survives a kill at any moment.
  database.exec('pragma journal_mode = wal; pragma synchronous = normal');
  // What is deleted is overwritten, or its bytes would lie in the file for years.
  database.exec('pragma secure_delete = on');
  // Older versions left such bytes behind.
  if (upgrade(database)) database.exec('vacuum');
  database.exec('pragma foreign_keys = on');
  return database;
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
