/*
 * Checks what `files` promises to its callers: names stay apart, paths outside the two root
 * folders are refused, and contents outlive a restart. A faked `fetch` stands behind the pickers'
 * addresses.
 */
import { files } from '@/platform/files';

/** What a picker hands over: an address that only this page can read. */
const picked = (text: string) => `blob:${text}`;

beforeEach(() => {
  // Answers `blob:first` with "first", so each stored content tells which address it came from.
  jest
    .spyOn(globalThis, 'fetch')
    .mockImplementation(async (address) => new Response(String(address).slice('blob:'.length)));
});

it('keeps photos of one name apart, and takes no folder from a name', async () => {
  const folder = `${files.documentsDirectory}/photos`;
  const paths = await Promise.all([
    files.keep(picked('first'), folder, 'IMG_0001.jpg'),
    files.keep(picked('second'), folder, 'IMG_0001.jpg'),
    files.keep(picked('third'), folder, '../../caches/IMG_0001.jpg'),
    files.keep(picked('nameless'), folder),
  ]);

  expect(new Set(paths).size).toBe(4);
  expect(paths[0]).toMatch(/^documents\/photos\/IMG_0001-/);
  // Nothing of `../../caches/` may be left in the third path. The fourth had no name, so it is the
  // random part alone, without an extension.
  for (const path of paths) expect(path).toMatch(/^documents\/photos\/[\w-]+(\.jpg)?$/);
  const contents = await Promise.all(paths.map((path) => files.readBase64(path)));
  expect(contents.map(atob)).toEqual(['first', 'second', 'third', 'nameless']);

  await files.remove(paths[0] ?? '');
  expect(await files.readText(paths[1] ?? '')).toBe('second');
  // What still names the file that is gone doesn't find another in its place.
  await files.keep(picked('later'), folder, 'IMG_0001.jpg');
  expect(await files.exists(paths[0] ?? '')).toBe(false);
});

it.each([
  'documents/../secrets',
  'documents/photos/../../x',
  'caches//x',
  'caches\\..\\x',
  '/etc/hosts',
  'file:///etc/hosts',
  'photos/a.jpg',
  '',
])('touches nothing at "%s"', async (path) => {
  // Questions about a foreign path are answered with no, while reading and changing throw.
  expect(files.isOwn(path)).toBe(false);
  expect(await files.exists(path)).toBe(false);
  await expect(files.readText(path)).rejects.toThrow('Not a file of this app');
  await expect(files.remove(path)).rejects.toThrow('Not a file of this app');
  // The source is a valid path here, so it is the target that gets refused.
  await expect(files.copy('documents/a', path)).rejects.toThrow('Not a file of this app');
});

it('has its files and folders again after a restart', async () => {
  await files.writeText('caches/locales/en.json', '{"a":"ü"}');
  await files.makeDirectory('documents/visitPhotos');

  // The faked disk is taken before the reset and handed to the newly loaded module. Its memory
  // starts empty, so whatever it finds was really written.
  const disk = jest.requireMock('idb-keyval');
  jest.resetModules();
  jest.doMock('idb-keyval', () => disk);
  const { files: restarted } = jest.requireActual<typeof import('./index')>('./index.web');
  expect(await restarted.readText('caches/locales/en.json')).toBe('{"a":"ü"}');
  expect(await restarted.exists('documents/visitPhotos')).toBe(true);
  // Nobody made the folder `locales`: it follows from the path of the file inside.
  expect(await restarted.list('caches')).toEqual(['locales']);

  await restarted.remove('caches/locales');
  expect(await restarted.exists('caches/locales/en.json')).toBe(false);
});
