import { files } from '@/platform/files';
import { place, prepareShift, routine, startShift } from '../testing/startShift';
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

it('shows a photo of which only the answer got lost, so that nobody adds it twice', async () => {
  const attachments = [{ id: 9 }];
  const [section] = routine.sections ?? [];
  const items = section?.items?.map((item) => ({ ...item, attachments }));
  const app = startShift({
    'GET checklists/12': () => ({ body: { ...routine, sections: [{ ...section, items }] } }),
  });
  const imageUrl = 'documents/photos/door.jpg';
  await files.writeText(imageUrl, 'a picture');
  app.dispatch(postCheckListAttachmentsRequest({ imageUrl }, { ...place, itemId: 5 }));
  await app.pass(1000);
  expect(app.notice().params).toMatchObject({ title: 'Please check the photos' });
  expect(app.question(5)?.attachments).toMatchObject(attachments);
});

it('keeps an answer that is given while a photo is looked up', async () => {
  let arrive = () => {};
  const late = new Promise<void>((resolve) => {
    arrive = resolve;
  });
  const app = startShift({
    'GET checklists/12': async () => {
      await late;
      return { body: routine };
    },
  });
  const imageUrl = 'documents/photos/door.jpg';
  await files.writeText(imageUrl, 'a picture');
  app.dispatch(postCheckListAttachmentsRequest({ imageUrl }, { ...place, itemId: 5 }));
  await app.pass(100);
  await app.answer(5, { value: 3 });
  arrive();
  await app.pass(100);
  expect(app.question(5)?.value).toBe(3);
});
