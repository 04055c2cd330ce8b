import { files } from '@/platform/files';
import { toFileName } from '@/platform/files/paths';
import { fromBase64 } from '@/utils/base64';
import { isWebViewUrlString } from '@/utils/texts';

/** A file of the web or the path of one of ours, under the name that the user knows it by. */
export type TDocument = { url: string; fileName: string };

/** Nobody to ask for the document, or an answer other than the document: then with its HTTP status. */
export class DownloadError extends Error {
  override name = 'DownloadError';

  constructor(readonly status?: number) {
    super(`The document can’t be had (${status ?? 'no address'})`);
  }
}

/** No app on this device shows files of this kind. */
export class NoViewerError extends Error {}

/** Asks for a document, whose address may still be on its way. */
export async function download(document: TDocument | undefined | Promise<TDocument | undefined>) {
  const { url = '', fileName = '' } = (await document) ?? {};
  const name = toFileName(fileName) || 'document';
  if (files.isOwn(url)) return { name, content: fromBase64(await files.readBase64(url)) };
  if (!isWebViewUrlString(url)) throw new DownloadError();
  const answer = await fetch(url);
  if (answer.status !== 200) throw new DownloadError(answer.status);
  return { name, content: new Uint8Array(await answer.arrayBuffer()) };
}
