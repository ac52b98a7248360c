/*
 * Checks openDatabase and claimFolder on real files in fresh temporary folders: old data are
 * carried over, newer data refused, files kept private, and a folder held by one owner at a time.
 * columnsOf lists the columns and types of a database in a fixed order, so that two databases can
 * be compared.
 */
import { mkdtempSync, readFileSync, statSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { dirname, join } from 'node:path';
import Database from 'libsql';
import { claimFolder, openDatabase } from './database';
import { steps } from './schema';

const newFile = () => join(mkdtempSync(join(tmpdir(), 'velmora-db-')), 'velmora.db');

const columnsOf = (database: Database.Database) =>
  database
    .prepare(
      `select t.name, c.name as "column", c.type from sqlite_master t, pragma_table_info(t.name) c
       order by t.name, c.name`,
    )
    .all();

test('a database from before the steps were counted comes along with everything in it', () => {
  const file = newFile();
  const old = new Database(file);
  old.exec(readFileSync(join(__dirname, 'testing/version-1.sql'), 'utf8'));
  old.close();

  // The first opening runs the steps; the second has to find them done and the data still there.
  openDatabase(file).close();
  const database = openDatabase(file);
  expect(database.prepare('pragma user_version').all()).toEqual([{ user_version: steps.length }]);
  expect(database.prepare('select account, endorphin from user').all()).toEqual([
    { account: 'ada@example.com', endorphin: 5 },
  ]);
  expect(database.prepare('select target, seconds from task').all()).toEqual([
    { target: 'Read', seconds: 1500 },
  ]);
  expect(columnsOf(database)).toEqual(columnsOf(openDatabase(newFile())));
});

test('whoever deletes something doesn’t wait for what belongs to others', () => {
  const database = openDatabase(newFile());
  // Deleting a row makes SQLite look for rows that point to it. Unless the pointing column comes
  // first (seqno 0) in an index over the whole table, it has to read row by row, so such columns
  // are listed here.
  const searchedRowByRow = database
    .prepare(
      `select t.name, key."from" from sqlite_master t, pragma_foreign_key_list(t.name) key
         where not exists (select 1 from pragma_index_list(t.name) i, pragma_index_info(i.name) c
           where c.seqno = 0 and c.name = key."from" and not i.partial)`,
    )
    .all();
  expect(searchedRowByRow).toEqual([]);
});

test('data of a newer version are left alone', () => {
  const file = newFile();
  const newer = openDatabase(file);
  newer.exec(`pragma user_version = ${steps.length + 1}`);
  newer.close();
  expect(() => openDatabase(file)).toThrow('newer Velmora');
});

test('people’s talks are for the one who runs the server alone', () => {
  const file = newFile();
  const open = openDatabase(file);
  // Has to come before close, while the -wal file is there. The mask drops the file type and
  // leaves the permissions.
  for (const each of [file, `${file}-wal`]) expect(statSync(each).mode & 0o777).toBe(0o600);
  open.close();
});

test('two servers never work on the same data', () => {
  const folder = dirname(newFile());
  const first = claimFolder(folder);
  // Throws only after the 3 seconds that claimFolder waits for the lock.
  expect(() => claimFolder(folder)).toThrow('DATA_DIR');
  first.close();
  claimFolder(folder).close();
});
