/**
 * Checks the browser's `openDocument` against a faked page, link and `fetch`: when the document
 * lands in the page opened by the press, when a link saves it instead, and that a failure closes
 * the page. The tests share the fakes, whose calls are cleared before each one.
 */
const { openDocument } = jest.requireActual<typeof import('./index')>('./index.web');

const page = { location: { replace: jest.fn() }, close: jest.fn() };
const link = { href: '', download: '', click: jest.fn() };
const openPage = jest.fn();
const fetchDocument = jest.spyOn(globalThis, 'fetch');

beforeEach(() => {
  jest.clearAllMocks();
  Object.assign(globalThis, { open: openPage, document: { createElement: () => link } });
  openPage.mockReturnValue(page);
  // A new answer for each call, as a body can be read only once.
  fetchDocument.mockImplementation(async () => new Response('content'));
  jest.spyOn(URL, 'createObjectURL').mockReturnValue('blob:document');
});

it('opens the page in the press, and shows the document there once it has come', async () => {
  const opened = openDocument(
    Promise.resolve({ url: 'https://files.example/1', fileName: 'Visit.PDF' }),
  );
  // Stands before the first await: the page has to open in the same turn as the press, not once
  // the address is known.
  expect(openPage).toHaveBeenCalled();
  await opened;
  expect(page.location.replace).toHaveBeenCalledWith('blob:document');
  expect(page.close).not.toHaveBeenCalled();
});

it.each([
  ['what a page would run as its own', 'menu.html', page],
  ['everything when no page may open', 'visit.pdf', null],
])('saves %s', async (_, fileName, opened) => {
  openPage.mockReturnValue(opened);
  await openDocument({ url: 'https://files.example/1', fileName });
  expect(link).toMatchObject({ href: 'blob:document', download: fileName });
  expect(link.click).toHaveBeenCalled();
  expect(page.location.replace).not.toHaveBeenCalled();
});

it.each([
  ['there is no address', undefined, undefined],
  ['the address is none of the web', 'javascript:alert(1)', undefined],
  ['the server refuses it', 'https://files.example/1', 404],
])('closes the page again when %s', async (_, url, status) => {
  // Only the last case gets as far as this answer. The other two fail before any request, so their
  // error has no status.
  fetchDocument.mockResolvedValue(new Response('', { status: 404 }));
  const document = url === undefined ? undefined : { url, fileName: 'visit.pdf' };
  await expect(openDocument(document)).rejects.toMatchObject({ name: 'DownloadError', status });
  expect(fetchDocument).toHaveBeenCalledTimes(status ? 1 : 0);
  expect(page.close).toHaveBeenCalled();
});
