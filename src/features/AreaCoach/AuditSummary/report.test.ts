/*
 * Builds addresses whose query carries a disposition, and checks the name taken from them:
 * stripped of quotes and slashes, ending in .pdf, with a fixed name where nothing usable is left.
 */
import { getFilenameFromPresignedUrl } from './report';

it.each([
  ['attachment; filename="visit-12.pdf"', 'visit-12.pdf'],
  ['attachment; filename=visit 12.pdf; size=4', 'visit 12.pdf'],
  ['attachment; filename="../../visits/12.pdf"', '....visits12.pdf'],
  ['attachment; filename="%2e%2e%2f12"', '%2e%2e%2f12.pdf'],
  ['attachment; filename=".."', 'report.pdf'],
  ['visit-12', 'visit-12.pdf'],
  ['', 'report.pdf'],
])('names a report after "%s"', (disposition, name) => {
  // URLSearchParams escapes the percent signs too, so "%2e%2e%2f12" arrives as those very
  // characters and isn't decoded to dots and a slash.
  const query = new URLSearchParams({ 'response-content-disposition': disposition });
  expect(getFilenameFromPresignedUrl(`https://files.example/12?${query}`)).toBe(name);
});

it('names a report whose address says nothing', () => {
  expect(getFilenameFromPresignedUrl('https://files.example/12')).toBe('report.pdf');
});
