import { place, prepareShift, startShift } from '../testing/startShift';
import { postCheckListAttachmentsRequest } from './actions';

jest.mock('@/navigation/service');

beforeEach(prepareShift);
afterEach(() => jest.useRealTimers());

it('ends the wait for a photo whose file is gone, and tells the user', async () => {
  const app = startShift();
  const imageUrl = 'documents/photos/gone.jpg';
  app.dispatch(postCheckListAttachmentsRequest({ imageUrl }, { ...place, itemId: 5 }));
  await app.pass(1000);
  expect(app.notice().params).toMatchObject({
    subtitle: 'Unable to upload a photo for the question',
  });
  expect(app.getState().loading.POST_CHECKLIST_ATTACHMENTS).toBe(false);
});
