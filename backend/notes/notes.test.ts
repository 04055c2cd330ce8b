/*
 * Plays one handover through the API: a lead writes two notes with photos, the clock moves past
 * the end of the shift, and the next shift is told of them. The steps build on each other, since
 * the ids of the first part are looked up again after the move.
 */
import { createBackend } from '../app.ts';
import { createWorldClient, inProcess } from '../testing/client.ts';
import { HOUR } from '../time.ts';

const backend = createBackend({ clock: () => Date.UTC(2026, 2, 4, 9, 30) });
const world = createWorldClient(inProcess(backend));
afterAll(() => backend.close());

const NOTES = '/v1/checklists/shift-notes';
const PHOTO = { imageBase64: 'iVBORw0KGgo=' };

it('hands notes from one shift to the next', async () => {
  // Signs in for each request, so no token has to outlive the eight hours that the clock jumps.
  const ask = async (method: 'GET' | 'POST', path: string, body?: unknown) =>
    world.ask(method, path, body, (await world.signIn('mia.hartley')).idToken);
  const shiftId = (await ask('GET', '/my-current-shift')).body.id;
  const previous = (id: number) => ask('GET', `${NOTES}/summary/previous?currentShiftId=${id}`);
  const list = async () =>
    (await ask('GET', `${NOTES}/summaries?storeId=1101&offset=0&pageSize=5`)).body.items;
  // Restaurant 1101 isn't among those in leftBefore, so its last shift was silent and the answer
  // is 204.
  expect(await previous(shiftId)).toEqual({ status: 204, body: undefined });
  const [before] = await list();

  for (const value of ['One', 'Two']) {
    const { body } = await ask('POST', NOTES, { value, shiftId });
    const { checklistInstanceId: id, checklistItemId } = body;
    await ask('POST', `/checklists/${id}/items/${checklistItemId}/attachments`, [PHOTO]);
  }
  const [notes, next] = await list();
  expect(notes).toMatchObject({ shiftId, lead: 'Mia Hartley', notesCount: 2 });
  // The new sheet goes in front and leaves the older ones as they were.
  expect(next).toEqual(before);
  const { body: detail } = await ask(
    'GET',
    `/v1/checklists/${notes.checklistInstanceId}/shift-notes`,
  );
  // Cut to two because entries from the shift's other routines may follow, and toMatchObject wants
  // arrays of equal length.
  expect(detail.notes.slice(0, 2)).toMatchObject([
    { type: 'NOTE', value: 'One', createdBy: 'Mia Hartley', images: [{}] },
    { type: 'NOTE', value: 'Two', images: [{}] },
  ]);

  await world.moveClock(8 * HOUR);
  expect((await ask('POST', NOTES, { value: 'Late', shiftId })).status).toBe(422);
  const { 1101: harbourStreet } = await world.held('restaurants');
  const nextShiftId = harbourStreet?.shift?.id ?? 0;
  expect((await previous(nextShiftId)).body).toMatchObject({
    checklistInstanceId: notes.checklistInstanceId,
    notes: expect.arrayContaining([{ type: 'NOTE', notesCount: 2 }]),
  });
});
