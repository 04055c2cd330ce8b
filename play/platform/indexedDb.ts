/** Takes the place of "idb-keyval" in unit tests: each database is a plain map in memory. */
export const databases = new Map<string, Map<string, unknown>>();

type TStore = { name: string };

/**
 * Makes the map at first use and keeps it under its name, so handles made separately with one name
 * share their data. Even a mere read leaves an empty database in the list.
 */
function read({ name }: TStore) {
  const known = databases.get(name) ?? new Map<string, unknown>();
  databases.set(name, known);
  return known;
}

export const createStore = (name: string): TStore => ({ name });
export const get = async (key: string, store: TStore) => read(store).get(key);
export const entries = async (store: TStore) => [...read(store).entries()];
export async function set(key: string, value: unknown, store: TStore) {
  read(store).set(key, value);
}
/**
 * Reads, changes and writes without an await in between, so two updates started together can't
 * lose one another's result. For an unknown key the change gets undefined.
 */
export async function update(key: string, change: (known: unknown) => unknown, store: TStore) {
  read(store).set(key, change(read(store).get(key)));
}
export async function del(key: string, store: TStore) {
  read(store).delete(key);
}
export async function delMany(keys: string[], store: TStore) {
  for (const key of keys) read(store).delete(key);
}
/**
 * Keeps the order of the keys, with undefined in the place of a missing one.
 */
export const getMany = async (keys: string[], store: TStore) =>
  keys.map((key) => read(store).get(key));
export async function setMany(items: [string, unknown][], store: TStore) {
  for (const [key, value] of items) read(store).set(key, value);
}
