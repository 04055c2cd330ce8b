import { openDocument, type TDocument } from '@/platform/documents';
import { AREA_COACH_VISIT_REPORT_NAME } from '../Visits/reports';

/** What the back end says when it is asked for a visit's report. */
type TReport = { pdf?: { presignedUrl?: string } };

/** The file name that an address asks its server to answer with. */
export function getFilenameFromPresignedUrl(url: string) {
  const disposition = new URL(url).searchParams.get('response-content-disposition') ?? '';
  const given = /.*filename=("[^"]*"|[^;]*)/i.exec(disposition)?.[1] ?? disposition;
  const name = given.replace(/["/\\]/g, '').trim();
  if (!/[^.]/.test(name)) return AREA_COACH_VISIT_REPORT_NAME.replace('/', '');
  // Viewers go by the name.
  return /\.pdf$/i.test(name) ? name : `${name}.pdf`;
}

async function findDocument(
  report: TReport | undefined | Promise<TReport | undefined>,
): Promise<TDocument | undefined> {
  const url = (await report)?.pdf?.presignedUrl;
  return url ? { url, fileName: getFilenameFromPresignedUrl(url) } : undefined;
}

/**
 * Shows a visit's report; to be called in the press, with the back end's answer still on its way.
 * Fails with a `DownloadError`, whose status is 404 when the report isn't ready yet.
 */
export const downloadPdf = (report: Parameters<typeof findDocument>[0]) =>
  openDocument(findDocument(report));
