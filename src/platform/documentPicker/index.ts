import { getDocumentAsync } from 'expo-document-picker';
import { files } from '@/platform/files';

/** Where phones' pickers leave their copies. */
const LEFTOVERS = `${files.cachesDirectory}/DocumentPicker`;

type TOptions = {
  /** MIME types. */
  types: readonly string[];
  /** In bytes; no limit for a system that doesn't tell the size. */
  sizeLimit: number;
  /** The document goes into this folder of `@/platform/files`, which its owner looks after. */
  folderPath: string;
};

/** `path` is one of `@/platform/files`. */
export type TPickedDocument = { path: string; fileName: string; size: number };

/** Opens the system's choice of documents, for one. Nothing when the user has changed their mind. */
export async function pickDocument({
  types,
  sizeLimit,
  folderPath,
}: TOptions): Promise<TPickedDocument | 'tooLarge' | undefined> {
  const { assets } = await getDocumentAsync({ type: [...types], base64: false });
  const [document] = assets ?? [];
  if (!document) return undefined;
  const { uri, name, size = 0 } = document;
  try {
    if (size > sizeLimit) return 'tooLarge';
    const path = await files.keep(uri, folderPath, name);
    // Not every system tells it before.
    return { path, fileName: name, size: (await files.stat(path))?.size ?? size };
  } finally {
    await files.remove(LEFTOVERS).catch(() => {});
  }
}
