import { connectionChange } from '@/network/connectivity/actions';
import { bodyOf, prepareShift, startShift } from '../testing/startShift';
import { syncPendingChecklists } from './actions';
import { selectPendingSubmittedChecklists } from './selectors';

jest.mock('@/navigation/service');

beforeEach(prepareShift);
afterEach(() => jest.useRealTimers());

it('keeps a shift’s work without a network, and sends it in one piece', async () => {
  const app = startShift();
  app.dispatch(connectionChange(false));
  await app.answer(5, { value: '4.0000' });
  await app.answer(6, { value: 0 });
  await app.submit();
  expect(app.sent()).toEqual([]);
  expect(app.notice().name).toBe('OFFLINE_SUBMIT_CHECKLIST');
  expect(selectPendingSubmittedChecklists(app.getState())).toMatchObject([{ name: 'Line check' }]);

  app.dispatch(connectionChange(true));
  app.dispatch(syncPendingChecklists());
  await app.pass();
  expect(app.sent()).toEqual(['PATCH v2/checklists/12']);
  expect(bodyOf(app.server.requests[0]?.body)).toEqual({
    items: [expect.objectContaining({ id: 5 }), expect.objectContaining({ id: 6, value: 0 })],
    status: 'COMPLETED',
    submitTimestamp: '2026-03-04T12:00:00.000Z',
  });
  expect(app.getState().checklists.pending).toEqual({});
});

it('drops the one answer that the back end refuses for good, and no other', async () => {
  const app = startShift({
    'PUT checklists/12/items': ({ body }) => ({
      status: String(body).includes('"id":5') ? 422 : 204,
    }),
  });
  app.dispatch(connectionChange(false));
  await app.answer(5, { value: '4.0000' });
  await app.answer(6, { value: 3 });
  app.dispatch(connectionChange(true));
  await app.pass();
  expect(app.getState().checklists.pending).toEqual({});
  expect(app.question(5)).toMatchObject({ isUploadFailed: true });
  expect(app.question(6)?.isUploadFailed).toBe(false);
});
