/**
 * The texts from the back end that the device keeps: a folder for each brand, with one file for each
 * language and the list of their versions.
 */
import { crashReporter } from '@/platform/crashReporter';
import { files } from '@/platform/files';
import { readLocaleVersions, type TLocaleVersion } from './locales';
import type { TTexts } from './translate';

const VERSIONS_FILE = 'versions.json';

const folderOf = (brand?: string) =>
  `${files.cachesDirectory}/${brand ? `locales-${brand}` : 'locales'}`;

/** Reads texts from outside; what isn't a text is left out. */
export const readTexts = (table: unknown): TTexts =>
  typeof table === 'object' && table
    ? Object.fromEntries(
        Object.entries(table).filter(
          (entry): entry is [string, string] => typeof entry[1] === 'string',
        ),
      )
    : {};

/** Whether the file is there now. A failure is reported: the app goes on with what is in memory. */
export async function persistFileToNativeStorage(
  folder: string,
  fileName: string,
  content: unknown,
): Promise<boolean> {
  const path = `${folder}/${fileName}`;
  try {
    await files.writeText(path, JSON.stringify(content));
    return true;
  } catch (error) {
    crashReporter.captureException(error, { message: 'Unable to write content to file', path });
    return false;
  }
}

const readFile = async (path: string) =>
  (await files.exists(path)) ? JSON.parse(await files.readText(path)) : undefined;

export const translationCache = {
  async readVersions(brand?: string): Promise<TLocaleVersion[] | undefined> {
    const content = await readFile(`${folderOf(brand)}/${VERSIONS_FILE}`);
    return content && readLocaleVersions(content);
  },

  async readTable(brand: string | undefined, languageTag: string): Promise<TTexts | undefined> {
    const content = await readFile(`${folderOf(brand)}/${languageTag}.json`);
    return content && readTexts(content);
  },

  /** A version in the list promises that its texts are there. */
  async write(
    brand: string | undefined,
    languageTag: string,
    table: TTexts,
    versions: readonly TLocaleVersion[],
  ) {
    const folder = folderOf(brand);
    if (await persistFileToNativeStorage(folder, `${languageTag}.json`, table)) {
      await persistFileToNativeStorage(folder, VERSIONS_FILE, versions);
    }
  },
};
