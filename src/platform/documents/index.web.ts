import { splitExtension } from '@/platform/files/paths';
import { download } from './download';
import type * as native from './index';

export { DownloadError, NoViewerError, type TDocument } from './download';

/**
 * What a page shows of its own accord. The type goes by the name, whatever the server says: a page of
 * ours that took HTML or an SVG for a document would run its scripts as the app's.
 */
const SHOWN: Partial<Record<string, string>> = {
  '.pdf': 'application/pdf',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.jpeg': 'image/jpeg',
  '.gif': 'image/gif',
  '.webp': 'image/webp',
  '.txt': 'text/plain',
};

function save(address: string, name: string) {
  const link = document.createElement('a');
  link.href = address;
  link.download = name;
  link.click();
}

/** Shows the document in a new page, or saves it if the browser can't show it or opens no page. */
export const openDocument: typeof native.openDocument = async (wanted) => {
  // Now, while the press still counts.
  const page = window.open('', '_blank');
  try {
    const { name, content } = await download(wanted);
    const [, extension] = splitExtension(name);
    const type = SHOWN[extension.toLowerCase()];
    // Stays for as long as the app's page does: the other one may be loaded again.
    const address = URL.createObjectURL(
      new Blob([content], { type: type ?? 'application/octet-stream' }),
    );
    if (page && type) {
      page.location.replace(address);
      return;
    }
    page?.close();
    save(address, name);
  } catch (error) {
    page?.close();
    throw error;
  }
};

/** They are kept by the app's page alone. */
export const removeOpenedDocuments: typeof native.removeOpenedDocuments = async () => {};
