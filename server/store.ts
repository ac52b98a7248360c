import { join } from 'node:path';
import { MINUTE, now } from './clock';
import { claimFolder, openDatabase } from './database';
import { orEnd } from './or-end';
import { refuse } from './refusal';
import { settings } from './settings';

type Value = string | number | boolean | Uint8Array | null | undefined;
type Statement = ReturnType<typeof database.prepare>;

const claim = orEnd('DATA_DIR', () => claimFolder(settings.dataDir));
const database = orEnd('DATA_DIR', () => openDatabase(join(settings.dataDir, 'velmora.db')));

const statements = new Map<string, Statement>();

function prepared(sql: string) {
  let statement = statements.get(sql);
  if (!statement) {
    statement = database.prepare(sql);
    statements.set(sql, statement);
  }
  return statement;
}

// Binding a boolean would end the process.
const bound = (values: Value[]) =>
  values.map((value) => (typeof value === 'boolean' ? Number(value) : (value ?? null)));

export const all = <Row>(sql: string, ...values: Value[]) =>
  prepared(sql).all(bound(values)) as Row[];

export const one = <Row>(sql: string, ...values: Value[]) => all<Row>(sql, ...values)[0];

/**
 * For lists of hundreds: each row comes over as one text, which takes half the time of value after
 * value. Their columns have plain names, and no bytes.
 */
export function many<Row>(sql: string, ...values: Value[]) {
  const names = prepared(sql)
    .columns()
    .map(({ name }) => name);
  const rows = all<{ row: string }>(`select json_array(${names}) as row from (${sql})`, ...values);
  return rows.map(({ row }) => {
    const read: Value[] = JSON.parse(row);
    const named: Record<string, Value> = {};
    for (let i = 0; i < names.length; i++) named[names[i]!] = read[i];
    return named as Row;
  });
}

/** Answers how many rows it changed. */
export const run = (sql: string, ...values: Value[]) => prepared(sql).run(bound(values)).changes;

/** The names of table and columns come from the code, only the values from outside. */
export function insert(table: string, row: Record<string, Value>) {
  const names = Object.keys(row);
  const marks = names.map(() => '?').join(', ');
  const { lastInsertRowid } = prepared(
    `insert into ${table} (${names.join(', ')}) values (${marks})`,
  ).run(bound(Object.values(row)));
  return Number(lastInsertRowid);
}

/**
 * Whose answer got lost asks again, and must not get a second one: the same in every detail, made a
 * moment ago, is the one that is meant.
 */
export function madeJustNow(table: string, row: Record<string, Value>, also = 'true') {
  const same = Object.keys(row).map((name) => `${name} is ?`);
  return one<{ id: number }>(
    `select id from ${table} where created_at > ? and ${same.join(' and ')} and ${also}`,
    now() - 10 * MINUTE,
    ...Object.values(row),
  )?.id;
}

export const insertOnce = (table: string, row: Record<string, Value>) =>
  madeJustNow(table, row) ?? insert(table, { ...row, created_at: now() });

export function update(table: string, id: number | string, row: Record<string, Value>) {
  const names = Object.keys(row).map((name) => `${name} = ?`);
  return run(`update ${table} set ${names.join(', ')} where id = ?`, ...Object.values(row), id);
}

let inTransaction = false;
let afterwards: (() => void)[] = [];

/** For what no rollback could undo, such as the end of a file: done once the change is kept. */
export function whenKept(work: () => void) {
  if (inTransaction) afterwards.push(work);
  else work();
}

/**
 * All of the work or nothing of it. The work never awaits: what came after would stand alone.
 * Work inside another transaction becomes a part of that one.
 */
export function transaction<Args extends unknown[], Result>(work: (...args: Args) => Result) {
  return (...args: Args): Result => {
    if (inTransaction) return work(...args);
    database.exec('begin immediate');
    inTransaction = true;
    try {
      const result = work(...args);
      if (result instanceof Promise) throw new Error('A transaction may not await');
      database.exec('commit');
      inTransaction = false;
      for (const kept of afterwards) kept();
      return result;
    } catch (error) {
      if (database.inTransaction) database.exec('rollback');
      throw error;
    } finally {
      inTransaction = false;
      afterwards = [];
    }
  };
}

const missing = [404, '内容不存在', 'This does not exist'] as const;

/** The only check of ownership: what belongs to others looks like what doesn't exist. */
export function own<Row>(table: string, userId: number, id: number | string): Row {
  const row = one<Row & { deleted_at?: number | null }>(
    `select * from ${table} where id = ? and user_id = ?`,
    id,
    userId,
  );
  return row && !row.deleted_at ? row : refuse(...missing);
}

/** Records still show its name. Deleted twice it stays deleted. */
export function markDeleted(table: string, userId: number, id: number) {
  const mine = run(
    `update ${table} set deleted_at = coalesce(deleted_at, ?) where id = ? and user_id = ?`,
    now(),
    id,
    userId,
  );
  if (!mine) refuse(...missing);
}

/** The log still has the pages of before: for what must be gone at once. */
export const emptyLog = () => void database.prepare('pragma wal_checkpoint(truncate)').all();

export function closeStore() {
  database.close();
  claim.close();
}
