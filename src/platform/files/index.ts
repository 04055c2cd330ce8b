/*
 * Gives `createFiles` a drive on the phone's disk. A path such as `caches/a/b.json` is turned into
 * a place below the system's folders anew at each call, so no absolute address is kept.
 * `createFiles` checks the paths before they get here.
 */
import { Directory, File, Paths } from 'expo-file-system';
import { createFiles } from './createFiles';

/**
 * Any root but `caches` leads to the documents: an unchecked `photos/a.jpg` would become `a.jpg`
 * there.
 */
function locate(path: string): string[] {
  const [root, ...names] = path.split('/');
  return [root === 'caches' ? Paths.cache.uri : Paths.document.uri, ...names];
}
const fileOf = (path: string) => new File(...locate(path));
const directoryOf = (path: string) => new Directory(...locate(path));

function makeRoomFor(path: string) {
  const file = fileOf(path);
  file.parentDirectory.create({ intermediates: true, idempotent: true });
  return file;
}

export const files = createFiles({
  // A path doesn't tell whether it means a file or a folder, so both are tried.
  exists: async (path) => fileOf(path).exists || directoryOf(path).exists,
  async makeDirectory(path) {
    directoryOf(path).create({ intermediates: true, idempotent: true });
  },
  async list(path) {
    const directory = directoryOf(path);
    return directory.exists ? directory.list().map(({ name }) => name) : [];
  },
  readText: (path) => fileOf(path).text(),
  readBase64: (path) => fileOf(path).base64(),
  writeText: (path, text) => makeRoomFor(path).write(text),
  copy: (from, to) => fileOf(from).copy(makeRoomFor(to), { overwrite: true }),
  async bring(address, to) {
    const file = new File(address);
    // Pickers leave their copies among the app's caches, where nobody else would remove them.
    if (address.startsWith(Paths.cache.uri)) await file.move(makeRoomFor(to));
    else await file.copy(makeRoomFor(to));
  },
  async size(path) {
    const file = fileOf(path);
    return file.exists ? file.size : undefined;
  },
  async remove(path) {
    const file = fileOf(path);
    // What is no file is taken for a folder; `createFiles` has made sure that one of them exists.
    (file.exists ? file : directoryOf(path)).delete();
  },
  address: (path) => fileOf(path).uri,
});
