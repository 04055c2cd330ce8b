/*
 * Backs the app's file system, SQLite and secure store modules with real files below one home
 * folder, so a later process given the same folder finds what an earlier one kept. `storage` makes
 * the subfolders and hands the classes to the app. A `NativeDatabase` fills a `NativeStatement`
 * with a prepared query, which must happen before that statement runs. `deleteApp` and `isStored`
 * work on the same folder from outside the app.
 */
import { randomUUID } from 'node:crypto';
import {
  constants,
  copyFileSync,
  existsSync,
  mkdirSync,
  readdirSync,
  readFileSync,
  renameSync,
  rmSync,
  statSync,
  writeFileSync,
} from 'node:fs';
import { join } from 'node:path';
import { DatabaseSync, type SQLInputValue, type StatementSync } from 'node:sqlite';
import { fileURLToPath, pathToFileURL } from 'node:url';
import type { Platform } from './linked.ts';
import { type Facility, SharedObject } from './native.ts';

class Entry extends SharedObject {
  isDirectory = false;
  uri: string;

  constructor(uri: string) {
    super();
    this.uri = uri;
  }
  get path() {
    return fileURLToPath(this.uri);
  }
  /**
   * For a missing path the left side is undefined, which equals neither true nor false. A folder
   * at a file's path doesn't count as that file either, nor the reverse.
   */
  get exists() {
    return statSync(this.path, { throwIfNoEntry: false })?.isDirectory() === this.isDirectory;
  }
  validatePath() {}
  /**
   * Takes a folder with all its contents, but throws if nothing is there, since `force` isn't set.
   */
  delete() {
    rmSync(this.path, { recursive: true });
  }
}

class FileSystemFile extends Entry {
  get size() {
    return statSync(this.path).size;
  }
  create() {
    writeFileSync(this.path, '');
  }
  textSync() {
    return readFileSync(this.path, 'utf8');
  }
  async text() {
    return this.textSync();
  }
  async base64() {
    return readFileSync(this.path, 'base64');
  }
  writeSync(content: string | Uint8Array) {
    writeFileSync(this.path, content);
  }
  async write(content: string | Uint8Array) {
    this.writeSync(content);
  }
  // The phone has a viewer for every file.
  async canPreview() {
    return this.exists;
  }
  async preview() {}
  async copy(to: Entry, { overwrite = false } = {}) {
    // With `COPYFILE_EXCL` the copy throws if the destination exists; with 0 it replaces it.
    copyFileSync(this.path, to.path, overwrite ? 0 : constants.COPYFILE_EXCL);
  }
  async move(to: Entry) {
    // Checked first because a rename would silently replace an existing file.
    if (existsSync(to.path)) throw new Error('The destination exists.');
    renameSync(this.path, to.path);
    // The object follows its file, so later reads and writes go to the new place.
    this.uri = to.uri;
  }
}

class FileSystemDirectory extends Entry {
  override isDirectory = true;

  create({ intermediates = false } = {}) {
    // Without `intermediates` this throws if the parent is missing or the folder already exists;
    // with it, neither is an error.
    mkdirSync(this.path, { recursive: intermediates });
  }
  listAsRecords() {
    return readdirSync(this.path, { withFileTypes: true }).map((entry) => ({
      isDirectory: entry.isDirectory(),
      uri: pathToFileURL(join(this.path, entry.name)).href,
    }));
  }
}

class NativeStatement extends SharedObject {
  statement?: StatementSync;
  /**
   * Rows of the last query that haven't been handed out yet, in order.
   */
  rows: unknown[] = [];

  /**
   * The first row travels with the result and the others wait in `rows`. Of three rows,
   * `firstRowValues` holds the first, two calls of `stepAsync` give the second and third, and a
   * further call gives null.
   */
  async runAsync(_database: NativeDatabase, params: Record<string, SQLInputValue>) {
    const { statement } = this;
    if (!statement) throw new Error('The statement is not prepared.');
    // Bound by position; an object with whole numbers for names keeps their order.
    const values = Object.values(params);
    // A statement that yields columns is read with `all`; one without, such as a plain INSERT, has
    // only its counts to tell.
    if (statement.columns().length > 0) {
      this.rows = statement.all(...values);
      return { lastInsertRowId: 0, changes: 0, firstRowValues: this.rows.shift() ?? [] };
    }
    const { changes, lastInsertRowid } = statement.run(...values);
    return { changes, lastInsertRowId: lastInsertRowid, firstRowValues: [] };
  }
  async stepAsync() {
    return this.rows.shift() ?? null;
  }
  async getAllAsync() {
    // Empties the queue as it returns it, so a second call gives an empty list.
    return this.rows.splice(0);
  }
  async getColumnNamesAsync() {
    return this.statement?.columns().map(({ name }) => name);
  }
  async resetAsync() {}
  async finalizeAsync() {}
}

class NativeDatabase extends SharedObject {
  database: DatabaseSync;

  constructor(path: string) {
    super();
    this.database = new DatabaseSync(path);
  }
  initSync() {}
  async initAsync() {}
  execSync(source: string) {
    this.database.exec(source);
  }
  async execAsync(source: string) {
    this.database.exec(source);
  }
  /**
   * The app creates the statement object and this fills it in. Rows come as arrays in column
   * order, so two columns of the same name both keep their values.
   */
  async prepareAsync(statement: NativeStatement, source: string) {
    statement.statement = this.database.prepare(source);
    statement.statement.setReturnArrays(true);
  }
  async closeAsync() {
    this.database.close();
  }
}

/** The secure store's file. */
const VAULT = 'secrets.json';

/** Deletes what the system deletes with an app: an iPhone keeps the secrets. */
export function deleteApp(home: string, platform: Platform) {
  for (const name of readdirSync(home)) {
    if (platform === 'android' || name !== VAULT) rmSync(join(home, name), { recursive: true });
  }
}

/** Files, databases and the secure store, all in one folder that outlives the app. */
export function storage(home: string): Facility {
  // Made anew at each start without harm to what they hold, because `recursive` accepts existing
  // folders. SQLite creates a missing database file, but not its folder.
  const folders = Object.fromEntries(
    ['documents', 'caches', 'databases'].map((name) => {
      const path = join(home, name);
      mkdirSync(path, { recursive: true });
      return [name, path];
    }),
  );
  const vault = join(home, VAULT);
  const readSecrets = (): Record<string, string> =>
    existsSync(vault) ? JSON.parse(readFileSync(vault, 'utf8')) : {};
  const writeSecrets = (secrets: Record<string, string | undefined>) => {
    // Whole or not at all: the phone may be switched off meanwhile.
    const next = `${vault}.${randomUUID()}`;
    // The new file lies beside the old one, so the rename swaps it in as one step, and its random
    // name keeps two writes from sharing a file.
    writeFileSync(next, JSON.stringify(secrets));
    renameSync(next, vault);
  };
  return {
    expoModules: {
      FileSystem: {
        documentDirectory: `${pathToFileURL(String(folders.documents))}/`,
        cacheDirectory: `${pathToFileURL(String(folders.caches))}/`,
        FileSystemFile,
        FileSystemDirectory,
      },
      ExpoSQLite: {
        defaultDatabaseDirectory: folders.databases,
        bundledExtensions: {},
        NativeDatabase,
        NativeStatement,
      },
      ExpoSecureStore: {
        getValueWithKeyAsync: async (key: string) => readSecrets()[key] ?? null,
        // The value comes before the key here. Reading and writing happen without a pause in
        // between, so two calls at once don't lose each other's change.
        setValueWithKeyAsync: async (text: string, key: string) =>
          writeSecrets({ ...readSecrets(), [key]: text }),
        // `JSON.stringify` leaves out keys whose value is undefined, so the entry disappears from
        // the file.
        deleteValueWithKeyAsync: async (key: string) =>
          writeSecrets({ ...readSecrets(), [key]: undefined }),
      },
    },
  };
}

/** Whether the app has put this text among its stored state. */
export function isStored(home: string, text: string): boolean {
  // Opened read-only, a missing database throws instead of being created. The text may be any part
  // of a value: `abc` is found in `{"a":"abcd"}`.
  const path = join(home, 'databases/ExpoSQLiteStorage');
  const database = new DatabaseSync(path, { readOnly: true });
  try {
    return database.prepare('SELECT 1 FROM storage WHERE instr(value, ?)').get(text) !== undefined;
  } finally {
    database.close();
  }
}
