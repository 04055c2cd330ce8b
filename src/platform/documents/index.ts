import { File } from 'expo-file-system';
import { files } from '@/platform/files';
import { randomUUID } from '@/platform/random';
import { download, NoViewerError } from './download';

export { DownloadError, NoViewerError, type TDocument } from './download';

const FOLDER = `${files.cachesDirectory}/documents`;

/** What was looked at before the app's last start goes when the first document is opened. */
let emptied: Promise<void> | undefined;

/** What one user has looked at is nothing to the next one. */
export function removeOpenedDocuments() {
  emptied = files.remove(FOLDER).catch(() => {});
  return emptied;
}

/**
 * Downloads a document and shows it in the system's viewer; done as soon as that has opened.
 *
 * To be called in the press itself, with the document's address still on its way if need be: later, a
 * browser opens no page.
 */
export async function openDocument(document: Parameters<typeof download>[0]): Promise<void> {
  const { name, content } = await download(document);
  await (emptied ?? removeOpenedDocuments());
  // A folder for each: two restaurants' reports may have one name.
  const folder = `${FOLDER}/${randomUUID()}`;
  await files.makeDirectory(folder);
  const file = new File(files.toDisplayUri(`${folder}/${name}`));
  await file.write(content);
  if (!(await file.canPreview())) throw new NoViewerError(`Nothing shows ${name}`);
  await file.preview();
}
