/*
 * Keeps the app's files in IndexedDB, with a map of all entries in memory. The map is filled once,
 * and reads and writes wait for that. Changes go to the database first and then to the map, so a
 * failed one leaves the map as it was.
 */
import { createStore, delMany, entries, set } from 'idb-keyval';
import { createFiles, type TDrive } from './createFiles';
import type { files as native } from './index';

/**
 * Stored in place of a content, so that a folder exists while it is empty.
 */
const FOLDER = 'folder';

const store = createStore('app-files', 'entries');

/**
 * All files by path. The browser keeps their contents on disk; what is here are handles, so that an
 * image can be shown without waiting.
 */
const known = new Map<string, Blob | typeof FOLDER>();
const addresses = new Map<string, string>();

const loaded = entries<string, Blob | typeof FOLDER>(store).then((all) => {
  for (const [path, content] of all) known.set(path, content);
});

/**
 * Has to follow each change of a path's content, or images would go on showing the old one.
 */
function dropAddress(path: string) {
  const address = addresses.get(path);
  if (address) URL.revokeObjectURL(address);
  addresses.delete(path);
}

async function write(path: string, content: Blob | typeof FOLDER) {
  await loaded;
  await set(path, content, store);
  known.set(path, content);
  dropAddress(path);
}

async function read(path: string): Promise<Blob> {
  await loaded;
  const content = known.get(path);
  if (!(content instanceof Blob)) throw new Error(`No such file: ${path}`);
  return content;
}

/**
 * The slash keeps `caches/ab/x` out of the folder `caches/a`.
 */
const pathsInside = (directory: string) =>
  [...known.keys()].filter((path) => path.startsWith(`${directory}/`));

async function toBase64(blob: Blob) {
  const bytes = new Uint8Array(await blob.arrayBuffer());
  let text = '';
  // A call takes only so many arguments.
  for (let at = 0; at < bytes.length; at += 8192) {
    text += String.fromCharCode(...bytes.subarray(at, at + 8192));
  }
  // Encoded in one go: 8192 is no multiple of 3, so pieces encoded singly would have padding in
  // the middle.
  return btoa(text);
}

const drive: TDrive = {
  async exists(path) {
    await loaded;
    return known.has(path) || pathsInside(path).length > 0;
  },
  makeDirectory: (path) => write(path, FOLDER),
  async list(directory) {
    await loaded;
    // In `caches`, the file `caches/locales/en.json` counts as `locales`, and the set below drops
    // repeats.
    const names = pathsInside(directory).map(
      (path) => path.slice(directory.length + 1).split('/')[0] ?? '',
    );
    return [...new Set(names)];
  },
  readText: async (path) => (await read(path)).text(),
  readBase64: async (path) => toBase64(await read(path)),
  writeText: (path, text) => write(path, new Blob([text], { type: 'text/plain' })),
  copy: async (from, to) => write(to, await read(from)),
  async bring(address, to) {
    await write(to, await (await fetch(address)).blob());
    // The content is stored by now, so the page can let go of the picker's copy.
    URL.revokeObjectURL(address);
  },
  async size(path) {
    await loaded;
    const content = known.get(path);
    return content instanceof Blob ? content.size : undefined;
  },
  async remove(path) {
    const paths = [path, ...pathsInside(path)];
    // Needs a filled map to find what is inside; `createFiles` asks `exists` first, which waits
    // for it.
    await delMany(paths, store);
    for (const removed of paths) {
      known.delete(removed);
      dropAddress(removed);
    }
  },
  address(path) {
    const content = known.get(path);
    // Can't wait for the map, so a file not loaded yet has an empty address too.
    if (!(content instanceof Blob)) return '';
    const address = addresses.get(path) ?? URL.createObjectURL(content);
    addresses.set(path, address);
    return address;
  },
};

export const files: typeof native = createFiles(drive);
