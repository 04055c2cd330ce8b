/*
 * Draws a visit's report as an A4 PDF and returns it as one Buffer. The inner functions share
 * PDFKit's cursor, page.y: text moves it by itself, while table rows and photos are placed by
 * coordinates and must set it afterwards. The order of the calls is the order on paper.
 */
import { buffer } from 'node:stream/consumers';
import PDFDocument from 'pdfkit';
import { findPhoto } from '../photos/routes.ts';
import type { World } from '../worlds.ts';
import type { Photo } from './records.ts';
import type { Finding, Report } from './report.ts';
import type { Rating } from './schemas.ts';

/** npm starts everything in the project's folder. */
const font = (name: string) => `node_modules/@expo-google-fonts/roboto/${name}/Roboto_${name}.ttf`;

const MARGIN = 50;
const PHOTO = { width: 150, height: 110 };
const GAP = 12;
const LABEL_HEIGHT = 26;

const columns: readonly [title: string, read: (one: CategoryRating) => unknown][] = [
  ['Rating', ({ rating }) => rating],
  ['L1', ({ l1Count }) => l1Count],
  ['L2', ({ l2Count }) => l2Count],
  ['L3', ({ l3Count }) => l3Count],
  ['Green', ({ greenCount }) => greenCount],
  ['Yellow', ({ yellowCount }) => yellowCount],
  ['Red', ({ redCount }) => redCount],
];
type CategoryRating = Rating['summaryCategoryRatings'][number];

/** The report of a completed visit, as it is mailed and downloaded. */
export function drawReport(world: World, report: Report): Promise<Buffer> {
  const page = new PDFDocument({ size: 'A4', margin: MARGIN, info: { Title: report.title } });
  page.registerFont('plain', font('400Regular')).registerFont('bold', font('700Bold'));

  // Giving the left margin each time brings the text back there after a table cell or a photo has
  // moved x to the right.
  const write = (text: string, size = 10, style = 'plain') =>
    page.font(style).fontSize(size).text(text, MARGIN);
  const heading = (text: string) => write(text, 14, 'bold').moveDown(0.4);

  function drawRow(cells: readonly string[], style = 'plain') {
    const { y } = page;
    for (const [column, cell] of cells.entries()) {
      // The name starts at 50 and the second cell at 180; from the third on they are 45 apart, at
      // 305, 350 and so on.
      const x = MARGIN + (column < 2 ? column * 130 : 165 + column * 45);
      // Each cell gets the row's own y, because writing a cell may move the cursor.
      page.font(style).fontSize(9).text(cell, x, y, { lineBreak: false });
    }
    page.y = y + 15;
  }

  function drawPhotos(photos: readonly Photo[]) {
    // The last photo needs no gap after it, so one is added to the width: (595 - 100 + 12) / 162
    // gives 3 photos per row on A4.
    const perRow = Math.floor((page.page.width - 2 * MARGIN + GAP) / (PHOTO.width + GAP));
    for (const [index, { id, fileName, photoLabel }] of photos.entries()) {
      const column = index % perRow;
      // Only the first photo of a row may start a page, which keeps a row and its labels together.
      if (column === 0) {
        const bottom = page.y + PHOTO.height + LABEL_HEIGHT;
        if (bottom > page.page.height - MARGIN) page.addPage();
      }
      const { y } = page;
      const x = MARGIN + column * (PHOTO.width + GAP);
      // A picture that can't be found or drawn leaves a note in its place, and the rest of the
      // report is still made.
      try {
        page.image(findPhoto(world, id), x, y, { fit: [PHOTO.width, PHOTO.height] });
      } catch {
        page.font('plain').fontSize(8).text(`${fileName} can’t be shown.`, x, y, PHOTO);
      }
      page.font('plain').fontSize(8);
      page.text(photoLabel, x, y + PHOTO.height + 3, { width: PHOTO.width, height: 20 });
      const isRowFull = column === perRow - 1 || index === photos.length - 1;
      // Until the row is full the cursor returns to its top, where the next photo reads it; then
      // it moves down by 136.
      page.y = isRowFull ? y + PHOTO.height + LABEL_HEIGHT : y;
    }
  }

  function drawFinding({ text, photos }: Finding) {
    if (text) write(text).moveDown(0.3);
    drawPhotos(photos);
  }

  write(report.title, 20, 'bold');
  for (const fact of report.facts) write(fact);
  page.moveDown();

  const { rating, averageScore, summaryCategoryRatings: categories } = report.rating;
  // A rating of digits alone is a share, so "25" becomes "25 %", while "Marginal" stays as it is.
  heading(`Rating: ${/^\d+$/.test(rating) ? `${rating} %` : rating}`);
  if (averageScore !== undefined) write(`Average score: ${averageScore}`).moveDown(0.4);
  // A column stays if at least one category has a value for it, even 0; categories without one get
  // a dash.
  const shown = columns.filter(([, read]) => categories.some((one) => read(one) !== undefined));
  drawRow(['', ...shown.map(([title]) => title)], 'bold');
  for (const one of categories) {
    drawRow([one.categoryName, ...shown.map(([, read]) => String(read(one) ?? '–'))]);
  }
  page.moveDown();

  heading(report.deviations.length > 0 ? 'Deviations' : 'No deviations');
  for (const { title, findings } of report.deviations) {
    write(title, 11, 'bold').moveDown(0.2);
    findings.forEach(drawFinding);
    page.moveDown(0.5);
  }
  if (report.feedback) {
    heading('Feedback');
    drawFinding(report.feedback);
  }
  // Ending the document closes its stream; without that, buffer would wait forever.
  page.end();
  return buffer(page);
}
