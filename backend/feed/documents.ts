import { buffer } from 'node:stream/consumers';
import PDFDocument from 'pdfkit';
import { z } from 'zod';
import { type Backend, idText } from '../http.ts';
import { heldInWorld } from '../worlds.ts';

/** Uploaded ones, by id. */
export const documents = heldInWorld(() => new Map<number, Buffer>());

/**
 * Encoding keeps a slash or a space in the name from breaking the path, which has exactly one
 * segment for it.
 */
export const documentUrl = (origin: string, id: number, fileName: string) =>
  `${origin}/documents/${id}/${encodeURIComponent(fileName)}`;

const types: Record<string, string> = {
  pdf: 'application/pdf',
  doc: 'application/msword',
  docx: 'application/vnd.openxmlformats-officedocument.wordprocessingml.document',
  xls: 'application/vnd.ms-excel',
  xlsx: 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet',
};

const LINES = ['Before you open', 'Fridges below 5 °C', 'Hands, boards, knives', 'Sign the sheet'];

/** What stands for a document from before the world began, in a form that its program opens. */
function writeDocument(extension: string): Promise<Buffer> | string {
  // RTF is plain text with commands, so the degree sign has to be written as an escape.
  if (extension === 'doc') return `{\\rtf1\\ansi ${LINES.join('\\par ').replace('°', "\\'b0")}}`;
  if (extension !== 'pdf') return LINES.map((line, index) => `${index + 1}\t${line}`).join('\n');
  const page = new PDFDocument({ size: 'A4' });
  for (const line of LINES) page.fontSize(18).text(line).moveDown();
  // The stream must be ended before it is collected, or buffer would wait forever.
  page.end();
  return buffer(page);
}

/** Documents are loaded without a sign-in, like those of a file store. */
export function documentRoutes(app: Backend) {
  app.get(
    '/documents/:id/:fileName',
    {
      config: { open: true },
      schema: { params: z.strictObject({ id: idText, fileName: z.string() }) },
    },
    async ({ world, params }, reply) => {
      // A name without a dot gives the whole name as extension, which then falls back to the
      // general type.
      const extension = params.fileName.split('.').pop()?.toLowerCase() ?? '';
      const content = documents(world).get(params.id) ?? (await writeDocument(extension));
      return reply.type(types[extension] ?? 'application/octet-stream').send(content);
    },
  );
}
