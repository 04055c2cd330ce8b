import { randomUUID } from '@/platform/random';
import { assertOwn, isOwn, splitExtension, toFileName } from './paths';

/** What a system has to offer. It is only ever given paths inside the app's own folders. */
export type TDrive = {
  /** A file or a folder. */
  exists(path: string): Promise<boolean>;
  makeDirectory(path: string): Promise<void>;
  list(directory: string): Promise<string[]>;
  readText(path: string): Promise<string>;
  readBase64(path: string): Promise<string>;
  /** Makes the folder too when it is missing, as the next two do. */
  writeText(path: string, text: string): Promise<void>;
  copy(from: string, to: string): Promise<void>;
  /** Takes over what a picker or the camera made, by its address. */
  bring(address: string, to: string): Promise<void>;
  size(path: string): Promise<number | undefined>;
  remove(path: string): Promise<void>;
  address(path: string): string;
};

/** Addresses that pickers, the camera and image tools hand out. */
const PICKED = /^(blob|data|file|content):/i;

/**
 * The app's files. A path is a stable key ("documents/photos/a.jpg") that stays valid after an
 * update of the app and a reload of the page, so it can be persisted.
 */
export function createFiles(drive: TDrive) {
  /**
   * A path that no file has had before. Somebody may still go by that of a file which is gone, after a
   * restart for instance, and must not find another there.
   */
  function createPath(directory: string, name: string) {
    const [base, extension] = splitExtension(toFileName(name));
    return `${directory}/${[base, randomUUID()].filter(Boolean).join('-')}${extension}`;
  }

  return {
    /** For what can be fetched or made again: the system may empty it. */
    cachesDirectory: 'caches',
    /** For what must stay until the app removes it. */
    documentsDirectory: 'documents',

    isOwn,

    exists: async (path: string): Promise<boolean> => isOwn(path) && drive.exists(path),

    async makeDirectory(path: string): Promise<void> {
      assertOwn(path);
      await drive.makeDirectory(path);
    },

    /** The names inside a folder; none when there is no such folder. */
    async list(directory: string): Promise<string[]> {
      assertOwn(directory);
      return drive.list(directory);
    },

    async readText(path: string): Promise<string> {
      assertOwn(path);
      return drive.readText(path);
    },

    async readBase64(path: string): Promise<string> {
      assertOwn(path);
      return drive.readBase64(path);
    },

    /** Replaces a file that is there. */
    async writeText(path: string, text: string): Promise<void> {
      assertOwn(path);
      await drive.writeText(path, text);
    },

    /** Replaces a file that is there. */
    async copy(from: string, to: string): Promise<void> {
      assertOwn(from);
      assertOwn(to);
      await drive.copy(from, to);
    },

    /**
     * Copies a file of ours into a folder, or takes over one that a picker made; gives its path.
     * Its name stays the beginning of the new one, which is like no other.
     */
    async keep(source: string, directory: string, name = ''): Promise<string> {
      assertOwn(directory);
      if (!isOwn(source) && !PICKED.test(source)) throw new Error('Not a picked file');
      const path = createPath(directory, name);
      await (isOwn(source) ? drive.copy(source, path) : drive.bring(source, path));
      return path;
    },

    /** The size in bytes; nothing when there is no such file. */
    async stat(path: string): Promise<{ size: number } | undefined> {
      const size = isOwn(path) ? await drive.size(path) : undefined;
      return size === undefined ? undefined : { size };
    },

    /** Removes a file, or a folder with all that is in it. What isn't there needs no removing. */
    async remove(path: string): Promise<void> {
      assertOwn(path);
      if (await drive.exists(path)) await drive.remove(path);
    },

    /** The address under which an image shows the file. Other addresses come back as they are. */
    toDisplayUri: (path: string): string => (isOwn(path) ? drive.address(path) : path),
  };
}
