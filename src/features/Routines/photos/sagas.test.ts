/*
 * Plays photo uploads through the whole app against a fake server and checks what the user is
 * told, what is sent and what stays in the queue. Most tests write a picture file, dispatch a
 * request or file a photo directly, and then move the clock with app.pass. Timing matters
 * throughout: the state is read after enough time has passed for the sagas to finish, or on
 * purpose while they are still waiting.
 */
import type { TAnswer } from '@play/fakeServer';
import { place, prepareShift, routine, startShift } from '@play/startShift';
import { closeModal } from '@/components/modals/actions';
import { connectionChange } from '@/network/connectivity/actions';
import { files } from '@/platform/files';
import { DAY_IN_MS, MIN_IN_MS } from '@/utils/time';
import { filePhoto, syncPendingChecklists } from '../queue/actions';
import { selectUnsentWork } from '../queue/selectors';
import { postCheckListAttachmentsRequest } from './actions';

jest.mock('@/navigation/service');

beforeEach(prepareShift);
// Gives the real clock back, so that fake timers don't leak into whatever runs next.
afterEach(() => jest.useRealTimers());

describe('a photo that isn’t saved', () => {
  const imageUrl = 'documents/photos/door.jpg';
  const add = async (app: ReturnType<typeof startShift>) => {
    app.dispatch(
      postCheckListAttachmentsRequest({ imageUrl }, { ...place, groupId: 8, itemId: 5 }),
    );
    await app.pass(1000);
    // The flag drops once the saga has put its success or fail, so the checks that follow see a
    // finished attempt.
    expect(app.getState().loading.POST_CHECKLIST_ATTACHMENTS).toBe(false);
  };
  const attachments = 'POST checklists/12/items/5/attachments';

  it.each([
    ['is refused', 'Too dark.'],
    ['has lost its file', 'Unable to upload a photo for the question'],
  ])('has to be taken again, for a question that is named, when it %s', async (_, reason) => {
    await files.writeText(imageUrl, 'a picture');
    // Without its file the photo can't be read, so the saga throws an error of its own before it
    // asks the server; the 422 below then plays no part.
    if (reason !== 'Too dark.') await files.remove(imageUrl);
    const app = startShift({ [attachments]: () => ({ status: 422, body: { message: reason } }) });
    await add(app);
    expect(app.notice().params).toMatchObject({
      title: 'A photo for “Drinks fridge” wasn’t saved',
      subtitle: `${reason}\nPlease take the photo again.`,
    });
    // In both cases the photo can't go out as it is, so it is settled instead of being kept for
    // another try.
    expect(app.getState().checklists.pending).toEqual({});
  });

  it('stays for its author, who has to sign in again', async () => {
    await files.writeText(imageUrl, 'a picture');
    // The upload gets a 401 and the token can't be renewed either. The saga then leaves the photo
    // filed, as its author can still send it after signing in.
    const app = startShift({
      [attachments]: () => ({ status: 401 }),
      'POST oauth2/token': () => ({ status: 400 }),
    });
    await add(app);
    expect(selectUnsentWork(app.getState())).toMatchObject([{ userId: '70', routines: 1 }]);
  });
});

// No upload route is given, so the post brings no usable answer and the saga looks the routine up.
// Photo 9 isn't among the ids known before sending, so it counts as the one that may have arrived,
// and the user is asked to look.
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

it('sends a photo once, though the rest of the queue goes out while it is on its way', async () => {
  const attachments = 'POST checklists/12/items/5/attachments';
  const app = startShift({
    async [attachments]() {
      // The answer takes 5 seconds and the queue starts after 1, so the sync falls in the middle
      // of the upload.
      await new Promise((resolve) => setTimeout(resolve, 5000));
      return { body: [{ id: 9 }] };
    },
  });
  const imageUrl = 'documents/photos/door.jpg';
  await files.writeText(imageUrl, 'a picture');
  app.dispatch(postCheckListAttachmentsRequest({ imageUrl }, { ...place, itemId: 5 }));
  await app.pass(1000);
  app.dispatch(syncPendingChecklists());
  await app.pass(20_000);
  // A second post would mean that the queue had taken the filed photo while the first upload was
  // still running.
  expect(app.sent().filter((route) => route === attachments)).toHaveLength(1);
});

const [section] = routine.sections ?? [];
const items = section?.items?.map((item) => ({ ...item, attachments: [{ id: 9 }] }));
// Each row holds the answer to looking up the routine, the uploads expected in all, and the answer
// to the list of routines, which is a 403 unless the row gives one. Two uploads mean that the
// photo was found missing and sent again.
it.each<[string, TAnswer, number, TAnswer?]>([
  ['it is there', { body: { ...routine, sections: [{ ...section, items }] } }, 1],
  ['it isn’t there', { body: routine }, 2],
  ['its list says that it isn’t there', { status: 403 }, 2, { body: { checklists: [routine] } }],
  // Then its author has to look: nobody wants it twice.
  ['nobody will say', { status: 403 }, 1],
])(
  'finds out by itself what has become of a photo once the back end answers again: %s',
  async (_, held, times, list = { status: 403 }) => {
    // With the look-up failing too, nobody knows whether the photo arrived: the saga reports that
    // and keeps it filed, which is why the question gets its mark.
    const app = startShift({
      'POST checklists/12/items/5/attachments': () => ({ status: 503 }),
      'GET checklists/12': () => ({ status: 503 }),
    });
    await app.answer(5, { value: '4.0000' });
    await app.answer(6, { value: 3 });
    const imageUrl = 'documents/photos/door.jpg';
    await files.writeText(imageUrl, 'a picture');
    app.dispatch(postCheckListAttachmentsRequest({ imageUrl }, { ...place, itemId: 5 }));
    await app.pass(1000);
    expect(app.notice().params).toMatchObject({
      title: 'We don’t know yet whether this has arrived',
    });
    expect(app.question(5)?.isUploadPhotoFailed).toBe(true);
    await app.submit();
    app.dispatch(closeModal());

    // From here on an upload would work, so the count shows whether the queue chose to send again.
    app.server.routes['POST checklists/12/items/5/attachments'] = () => ({ body: [{ id: 9 }] });
    app.server.routes['GET checklists/12'] = () => held;
    app.server.routes['GET checklists'] = () => list;
    app.dispatch(syncPendingChecklists());
    await app.pass(1000);
    // The first, failed upload is counted as well: 1 means no new attempt, 2 means one.
    const sent = app.server.requestsTo('POST checklists/12/items/5/attachments');
    expect(sent).toHaveLength(times);
    expect(JSON.stringify(app.notice()).includes('Please check the photos')).toBe(times === 1);
    expect(selectUnsentWork(app.getState())).toEqual([]);
    expect(app.question(5)?.isUploadPhotoFailed).toBeFalsy();
    // A closed routine takes no photos.
    const changes = app.sent().filter((route) => !route.startsWith('GET'));
    // The submission has to be the last change, after any second upload.
    expect(changes.at(-1)).toBe('PATCH v2/checklists/12');
  },
);

/**
 * The back end's copy already holds what the tests below answer: '4' for the 4.0000 of question 5,
 * and '3' for the other.
 */
const held = section?.items?.map((item) => ({ ...item, value: item.id === 5 ? '4' : '3' }));
const answered = { body: { ...routine, sections: [{ ...section, items: held }] } };

it('submits a routine by itself once a photo has gone out that the app’s end had cut off', async () => {
  const attachments = 'POST checklists/12/items/5/attachments';
  const app = startShift({
    'GET checklists/12': () => answered,
    [attachments]: () => ({ body: [{ id: 9 }] }),
  });
  const imageUrl = 'documents/photos/door.jpg';
  await files.writeText(imageUrl, 'a picture');
  // Filed directly, as if an earlier run of the app had left it behind in the middle of sending.
  const waiting = { itemId: 5, photo: { imageUrl }, known: [], at: Date.now(), isCutOff: true };
  const author = { userId: 70, userName: 'Mia Hartley' };
  app.dispatch(filePhoto(waiting, { ...place, ...author }));
  await app.answer(5, { value: '4.0000' });
  await app.answer(6, { value: 3 });
  await app.submit();
  // The back end may still be at work on it.
  expect(app.sent()).not.toContain(attachments);
  expect(app.notice()).toMatchObject({ name: 'OFFLINE_SUBMIT_CHECKLIST' });
  await app.pass(MIN_IN_MS);
  const changes = app.sent().filter((route) => !route.startsWith('GET'));
  // Skips the first two changes; after them the photo has to go out ahead of the submission.
  expect(changes.slice(2)).toEqual([attachments, 'PATCH v2/checklists/12']);
  expect(app.notice()).toMatchObject({ name: 'SUCCESS_SUBMIT_CHECKLIST' });
  expect(selectUnsentWork(app.getState())).toEqual([]);
});

it('holds up no reading by a photo that the back end always fails at, and a submission no longer than any outage lasts', async () => {
  const app = startShift({
    'GET checklists/12': () => answered,
    'POST checklists/12/items/5/attachments': () => ({ status: 500 }),
  });
  const imageUrl = 'documents/photos/door.jpg';
  await files.writeText(imageUrl, 'a picture');
  app.dispatch(connectionChange(false));
  // The photo starts out 7 days old, so that its age runs out within the days that pass below.
  const waiting = { itemId: 5, photo: { imageUrl }, known: [], at: Date.now() - 7 * DAY_IN_MS };
  app.dispatch(filePhoto(waiting, { ...place, userId: 70, userName: 'Mia Hartley' }));
  await app.answer(5, { value: '4.0000' });
  await app.answer(6, { value: 3 });
  await app.submit();
  app.dispatch(closeModal());
  app.dispatch(connectionChange(true));
  await app.pass(1000);
  // The reading goes out at once, although the photo keeps failing.
  expect(app.sent()).toContain('PUT checklists/12/items');
  // At about 9 days the photo still holds the submission back; after two more, at about 11, it is
  // given up and the routine goes out without it.
  await app.pass(2 * DAY_IN_MS);
  expect(selectUnsentWork(app.getState())).toHaveLength(1);
  expect(app.sent()).not.toContain('PATCH v2/checklists/12');
  await app.pass(2 * DAY_IN_MS);
  expect(app.sent()).toContain('PATCH v2/checklists/12');
  expect(app.notice().params).toMatchObject({
    title: 'A photo for “Drinks fridge” wasn’t saved',
  });
});

it('keeps an answer that is given while a photo is looked up', async () => {
  let arrive = () => {};
  const late = new Promise<void>((resolve) => {
    // The promise runs this at once, so arrive already lets the look-up answer when the test calls
    // it.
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
  // Given while the look-up hangs. The routine that arrives afterwards doesn't have this answer,
  // and refreshing must not wipe it out.
  await app.answer(5, { value: 3 });
  arrive();
  await app.pass(100);
  expect(app.question(5)?.value).toBe(3);
});
