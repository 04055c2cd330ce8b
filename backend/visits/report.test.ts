/*
 * Checks the report first as the data that reportOf builds from a visit edited by hand, then as
 * the PDF that the routes hand out. The first test works on a world directly and needs no server.
 * The second completes a visit, orders its report, moves the clock and downloads the file, in that
 * order, since each step depends on the one before. Both run on the same fixed clock.
 */
import { createBackend } from '../app.ts';
import { drawPhoto } from '../photos/png.ts';
import { createWorldClient, inProcess } from '../testing/client.ts';
import { MINUTE } from '../time.ts';
import { createWorlds } from '../worlds.ts';
import { formOf } from './forms.ts';
import { visits } from './held.ts';
import { reportOf } from './report.ts';

/**
 * Seeded visits are dated back from this moment: 7001 is created two hours before 09:30, which is
 * why its report says 07:30.
 */
const clock = () => Date.UTC(2026, 2, 4, 9, 30);

it('tells each deviation with its details, values and photos, and nothing that is as it should be', () => {
  const world = createWorlds(clock).get('report');
  const visit = visits(world)[7001];
  const standards = visit ? formOf(visit).standards : [];
  const [coolers] = standards;
  const pests = standards.find(({ safetyCode }) => safetyCode === 'FS-21');
  const live = pests?.standards.find(({ name }) => name === 'Live pests');
  const flies = live?.standards.find(({ name }) => name === 'Flies');
  if (!visit || !coolers?.standards[0] || !pests || !live || !flies)
    throw new Error('No such form');

  const stamp = { by: 'rosa.delgado', at: '' };
  const photo = { id: 1, fileName: 'a.jpg', photoLabel: 'By the door', ...stamp };
  // Replaces the seeded answers, so that just these two standards can deviate. What is chosen for
  // the coolers is as it should be and must leave no trace.
  visit.answers = {
    [coolers.id]: { picklists: [coolers.standards[0].id], subPicklists: [], ...stamp },
    [pests.id]: { picklists: [live.id], subPicklists: [flies.id], ...stamp },
  };
  visit.photos = { [live.id]: [photo] };
  // One comment hangs on the sub-picklist and one on the standard, the photo above on the
  // picklist: each must come out at its own line.
  visit.comments = {
    [flies.id]: { comment: { number: 3 }, ...stamp },
    [pests.id]: { comment: { text: 'Closed at once' }, ...stamp },
  };
  // toMatchObject passes over further fields but compares the length of arrays, so a deviation too
  // many fails here.
  expect(reportOf(world, visit)).toMatchObject({
    facts: ['011101 Harbour Street, Bristol', '2026-03-04, 07:30', 'Rosa Delgado'],
    rating: { rating: 'Underperforming' },
    deviations: [
      {
        title: 'L3. There is no sign of pests',
        findings: [
          { text: 'Live pests', photos: [photo] },
          { text: '– Flies: 3', photos: [] },
          { text: 'Closed at once', photos: [] },
        ],
      },
    ],
  });
});

it('lies ready a minute after the completion, with its photos, for whoever has the address', async () => {
  const backend = createBackend({ clock });
  const world = createWorldClient(inProcess(backend));
  const { idToken } = await world.signIn('rosa.delgado');
  const ask = (method: 'POST' | 'PUT', path: string, body: unknown) =>
    world.ask(method, path, body, idToken);
  const order = { action: { type: 'DOWNLOAD_PDF' }, instance: { id: 7005, type: 'VISIT' } };
  // Visit 7005 is still open at this point, so the order that succeeds below is refused.
  expect((await ask('POST', '/v1/reports', order)).status).toBe(404);
  await ask('PUT', '/v1/visits/7005/complete', {
    feedback: [],
    recognitionComment: 'Thank you',
    recognitionPhotoFileName: 'team.png',
    recognitionPhotoBase64Data: drawPhoto(3).toString('base64'),
  });

  const { pdf } = (await ask('POST', '/v1/reports', order)).body;
  const download = () => backend.inject({ url: pdf.presignedUrl });
  expect((await download()).statusCode).toBe(404);
  await world.moveClock(MINUTE);
  const { headers, rawPayload } = await download();
  expect(headers).toMatchObject({
    'access-control-allow-origin': '*',
    'content-disposition': 'attachment; filename="Visit 7005 Market Review.pdf"',
  });
  const file = rawPayload.toString('latin1');
  expect(file).toMatch(/^%PDF-/);
  expect(file.match(/\/Subtype \/Image/g)).toHaveLength(1);

  const resend = (...to: string[]) =>
    ask('POST', '/v1/reports', { ...order, action: { type: 'RESEND_PDF' }, email: { to } });
  expect((await resend('a@velmora.example', 'b@velmora.example')).status).toBe(200);
  // The same address twice fails the schema.
  expect((await resend('a@velmora.example', 'a@velmora.example')).status).toBe(400);
  await backend.close();
});
