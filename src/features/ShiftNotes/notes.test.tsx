/*
 * Runs the shift-note screens and actions against a simulated back end, the world that openScreen
 * returns, and checks what reaches it, what stays in the store and what the user is told. openList
 * drives the newer list with its form, openNote dispatches such a note without the form, and
 * openLines works on the older notes within a routine. Many tests first disturb certain requests,
 * then act, and then compare the recorded calls with the notes still unsent. A disturbance has to
 * be set before the action it should hit, and a lasting one lifted with clearFaults before a retry
 * can succeed.
 */
import { makeDynamic } from '@play/oddAnswers/steps';
import { openScreen } from '@play/openScreen';
import { StackActions } from '@react-navigation/native';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { endTyping, noteKey } from '@/components/inputs/typing';
import { closeModal } from '@/components/modals/actions';
import { selectModalParams } from '@/components/modals/selectors';
import type { TConfirmParams } from '@/components/modals/types';
import { fetchChecklists } from '@/features/Routines/lists/actions';
import { assignShiftSuccess } from '@/features/ShiftSelection/actions';
import { SelectShift } from '@/features/ShiftSelection/screens/SelectShift';
import { navigationRef } from '@/navigation/service';
import { connectionChange } from '@/network/connectivity/actions';
import { networkManager } from '@/network/networkManager';
import { subscribeToAppState } from '@/platform/appState';
import { files } from '@/platform/files';
import { takePhoto } from '@/platform/photos';
import { onStoreNow } from '@/state/storedState';
import { sendUnsentWork } from '@/state/unsentWork';
import { now } from '@/utils/clock';
import {
  displayLastShiftNotes,
  fetchShiftNotes,
  historyFetch,
  linesFetch,
  removeShiftNote,
  submitShiftNote,
  submitShiftNoteV2,
} from './actions';
import { getNoteHistory } from './api';
import { ShiftNotesNavigator } from './navigator';
import { selectHasUnsentNotes, selectHistoryCards, selectShiftNotes } from './selectors';

// Only API_ENVIRONMENT is replaced, the rest stays as the real module has it. Jest hoists this
// call above the imports, so modules that read the value while they load get 'dev' as well.
jest.mock('@/config/build', () => ({
  ...jest.requireActual('@/config/build'),
  API_ENVIRONMENT: 'dev',
}));

const NOTES = 'v1/checklists/shift-notes';
/**
 * The stars stand for the ids of the checklist and the item, which a test doesn't know beforehand.
 */
const PHOTOS = 'checklists/*/items/*/attachments';
/**
 * A function, so that the input is looked up anew each time. Tests open and close several forms,
 * and a stored element could belong to one that has gone.
 */
const field = () => screen.getByLabelText('Leave a note');

/**
 * makeDynamic has to be applied before the screen opens, because the stack settles on its first
 * screen when it mounts.
 */
const openList = async () => {
  const app = await openScreen(ShiftNotesNavigator, { prepare: makeDynamic });
  const openForm = async () => {
    await fireEvent.press(await screen.findByLabelText('Create Shift Note'));
    await app.shows('Leave a note');
  };
  // Resolves when the form has closed, which doesn't mean that the note has arrived: it closes
  // after a failed request too. Tests therefore check the store or the calls afterwards.
  const finish = async () => {
    await fireEvent.press(screen.getByText('Finish'));
    await waitFor(() => expect(screen.queryByText('Finish')).toBeNull());
  };
  return { ...app, openForm, finish };
};

/**
 * Writes a file at the uri, so that there is something to read when the photo is uploaded. The
 * object URL is the same for each photo; the uri and file name tell them apart.
 */
async function createPhoto(name: string) {
  jest.spyOn(URL, 'createObjectURL').mockReturnValue('blob:photo');
  const uri = `documents/photos/${name}.jpg`;
  await files.writeText(uri, name);
  return { uri, width: 4, height: 4, fileSize: 4, fileName: name, type: 'image/jpeg' };
}

/**
 * The mocked camera answers once per call, so the photo is queued before the press that takes it.
 * The 50 ms within act let the form receive and render it before the next step.
 */
async function addPhoto(name: string) {
  jest.mocked(takePhoto).mockResolvedValueOnce({ assets: [await createPhoto(name)] });
  await fireEvent.press(screen.getByText('Take a photo (up to 5)'));
  await act(() => new Promise((resolve) => setTimeout(resolve, 50)));
}

/** Phones do so for their camera, too. */
const putAway = () =>
  act(async () => {
    // Goes through the listeners recorded by the mock and tells each that the app is in the
    // background. The mock doesn't forget a listener that has unsubscribed, so those of closed
    // screens can be called as well.
    for (const [listener] of jest.mocked(subscribeToAppState).mock.calls) listener('background');
  });

// Back only raises the question: the field keeps 'Till 1 is' until it is answered. After that the
// form closes and no unsent note remains.
it('asks before a half-written note goes, which then is gone', async () => {
  const { openForm, notice, getState } = await openList();
  await openForm();
  await fireEvent.changeText(field(), 'Till 1');
  // Puts the app away in the middle of the note, so whatever was kept of 'Till 1' at that moment
  // has to go with the discard as well.
  await putAway();
  await fireEvent.changeText(field(), 'Till 1 is');
  await fireEvent.press(screen.getByLabelText('Back, Create Shift Note'));
  expect(notice().title).toBe('mobile.shiftnotes.unsavedShiftNoteWarningTitle');
  expect(field()).toHaveProp('value', 'Till 1 is');
  // Answers the notice through the handler in the modal's params. In this notice, onCancel is the
  // answer that discards.
  await act(async () => selectModalParams<TConfirmParams>(getState()).onCancel?.());
  await waitFor(() => expect(screen.queryByText('Finish')).toBeNull());
  expect(selectHasUnsentNotes(getState())).toBe(false);
});

// Unmounting bypasses the question that Back would ask. The draft is then kept as unsent with
// isSending false, but it isn't listed as unsent work, so sendUnsentWork makes no POST for it.
it('keeps a half-written note for its author where nobody is asked, and sends it to nobody', async () => {
  const { world, openForm, getState, dispatch } = await openList();
  await openForm();
  await fireEvent.changeText(field(), 'The engineer comes');
  await screen.unmount();
  expect(selectHasUnsentNotes(getState())).toBe(true);
  await dispatch(sendUnsentWork());
  expect(getState()).toMatchObject({
    shiftNotes: { unsent: [{ value: 'The engineer comes', isSending: false }] },
    unsentWork: [],
  });
  expect(await world.calls('POST', NOTES)).toEqual([]);
});

// The first POST gets a 500, so the note is listed as unsent work, with a count of 1 under its
// author's name. sendUnsentWork tries again, which gives the statuses 500 and 200, and the list is
// empty afterwards.
it('a finished note that couldn’t be sent goes out before its author leaves', async () => {
  const { world, openForm, finish, shows, getState, dispatch, notice } = await openList();
  await openForm();
  await fireEvent.changeText(field(), 'Till 1 is short');
  await world.disturb({ method: 'POST', path: NOTES, status: 500 });
  await finish();
  await shows('A note of yours isn’t sent yet.');
  expect(getState().unsentWork).toMatchObject([{ userName: 'Mia Hartley', notes: 1 }]);
  expect(notice().title).toBe('Your note isn’t sent yet');
  await dispatch(sendUnsentWork());
  await waitFor(() => expect(getState().unsentWork).toEqual([]));
  const sent = (await world.calls('POST', NOTES)).map(({ status }) => status);
  expect(sent).toEqual([500, 200]);
  // No one has closed the notice: it has to go by itself once the note it speaks of has arrived.
  await waitFor(() => expect(notice().title).toBeUndefined());
});

// The message depends on whether the device could store the note. stringMatching takes a pattern
// as well as a plain string, so one assertion serves both rows.
it.each([
  [true, /^You’ll be told/],
  [false, 'This device can’t keep what you enter: its storage may be full.'],
])(
  'says what becomes of a note without a network, when the device keeps it: %p',
  async (isKept, text) => {
    const { world, openForm, finish, notice } = await openList();
    await openForm();
    await fireEvent.changeText(field(), 'Till 1 is short');
    // Sets the outcome of storing: true lets the notice promise news later, false makes it warn
    // that the text can't be kept.
    onStoreNow(async () => isKept);
    // Each request fails, however often it is repeated, so no retry can deliver the note before
    // the notice is read.
    await world.disturb({ path: '**', status: 503, times: 'always' });
    await finish();
    await waitFor(() => expect(notice().subtitle).toEqual(expect.stringMatching(text)));
  },
);

// The outer act holds the change and the press together, so the press may come before the form has
// rendered the new text. A handler that used the text of the last render would send 'Till 1 is';
// the single POST must have 'Till 1 is short'.
it('a note goes out with its last word, also when a busy phone hands that on together with the press', async () => {
  const { world, openForm, getState } = await openList();
  await openForm();
  await fireEvent.changeText(field(), 'Till 1 is');
  await act(async () => {
    await fireEvent.changeText(field(), 'Till 1 is short');
    await fireEvent.press(screen.getByText('Finish'));
  });
  await waitFor(() => expect(getState().shiftNotes.unsent).toEqual([]));
  const notes = (await world.calls('POST', NOTES)).map(({ body }) => body);
  expect(notes).toMatchObject([{ value: 'Till 1 is short' }]);
});

// The text arrives, while one of two uploads gets a 500. The retry may send only what is left: the
// text is still posted once, and the uploads come to 200, 200 and 500. They are sorted because
// their order isn't part of the rule.
it('sends again what hasn’t arrived of a note, and shows it to its author alone', async () => {
  const { world, openForm, finish, shows, getState, notice } = await openList();
  await openForm();
  await fireEvent.changeText(field(), 'Till 1 is short');
  await addPhoto('till');
  await addPhoto('receipt');
  await world.disturb({ method: 'POST', path: PHOTOS, status: 500 });
  await finish();
  await shows('A note of yours isn’t sent yet.');
  expect(notice().title).toBe('The text is sent, but not all photos.');
  const { profile, shiftNotes } = getState();
  // Reads the same state with another profile id. The unsent note is in the store but belongs to
  // its author, so for the user with id 7 there is none.
  expect(selectHasUnsentNotes({ ...getState(), profile: { ...profile, id: 7 } })).toBe(false);
  expect(shiftNotes.unsent).toHaveLength(1);
  await openForm();
  // A new form starts empty here: the waiting note has its text delivered already and is reached
  // through Open instead.
  expect(field()).toHaveProp('value', '');
  await fireEvent.press(screen.getByLabelText('Back, Create Shift Note'));

  // The waiting note comes back with both photos, the one that has arrived included, although only
  // the other will be uploaded.
  await fireEvent.press(await shows('Open'));
  await shows('The text is sent, but not all photos.');
  expect(screen.getAllByLabelText(/^Open photo/)).toHaveLength(2);
  await finish();
  await waitFor(() => expect(getState().shiftNotes.unsent).toEqual([]));
  expect(await world.calls('POST', NOTES)).toHaveLength(1);
  const photos = (await world.calls('POST', PHOTOS)).map(({ status }) => status);
  expect(photos.sort()).toEqual([200, 200, 500]);
});

// The first text fails with a 500 and is then being changed in the form. A returning connection
// leaves it alone, so 'Till 2 is short' replaces it and is the only text to arrive.
// sendUnsentWork, on the other hand, sends the finished text at once, and the change follows as a
// second note.
it.each([
  ['not by itself', connectionChange(true), ['Till 2 is short']],
  ['before they leave', sendUnsentWork(), ['Till 1 is short', 'Till 2 is short']],
])('sends what was finished of a note that its author is changing %s', async (_, event, texts) => {
  const { world, openForm, finish, shows, getState, dispatch } = await openList();
  await openForm();
  await fireEvent.changeText(field(), 'Till 1 is short');
  await world.disturb({ method: 'POST', path: NOTES, status: 500 });
  await finish();
  await shows('A note of yours isn’t sent yet.');
  await openForm();
  await fireEvent.changeText(field(), 'Till 2 is short');
  // Ends the typing before the event, so a pause for recent keys can't be what holds the first
  // text back in the first row.
  endTyping();
  await dispatch(event);
  // Gives the event half a second to take effect. If Finish followed immediately, the first row
  // could pass just because the change was quicker.
  await act(() => new Promise((resolve) => setTimeout(resolve, 500)));
  await finish();
  await waitFor(() => expect(getState().shiftNotes.unsent).toEqual([]));
  // The attempt that got the 500 had the first text too, so only successful POSTs are compared.
  const notes = (await world.calls('POST', NOTES)).filter(({ status }) => status === 200);
  expect(notes.map(({ body }) => Object(body).value)).toEqual(texts);
});

// Two photos are in the note when one upload fails, and three more follow: 2 + 3 = 5 reaches the
// limit, and the camera button goes. If the photo that has arrived didn't count, there would seem
// to be room for a sixth.
it('takes no more photos than a note can have, those that have arrived among them', async () => {
  const { world, openForm, finish, shows, getState } = await openList();
  await openForm();
  await fireEvent.changeText(field(), 'Look at the till');
  await addPhoto('till');
  await addPhoto('receipt');
  await world.disturb({ method: 'POST', path: PHOTOS, status: 500 });
  await finish();
  await fireEvent.press(await shows('Open'));
  for (const name of ['fryer', 'belt', 'door']) await addPhoto(name);
  expect(screen.queryByText('Take a photo (up to 5)')).toBeNull();
  await finish();
  await waitFor(() => expect(getState().shiftNotes.unsent).toEqual([]));
});

// The note arrives, but its answer is lost, and the summaries that could show it fail as well, so
// the app can't tell yet. Its author changes the text meanwhile. Once requests work again, the
// first text has to be recognised as delivered and the changed one sent as a note of its own: two
// POSTs, one for each text.
it('says that a changed note goes out beside the one that had arrived unheard, and asks nobody to send it again', async () => {
  const { world, openForm, finish, shows, getState, dispatch, notice } = await openList();
  await openForm();
  await fireEvent.changeText(field(), 'Till 1 is short');
  await world.disturb({ method: 'POST', path: NOTES, lose: 'answer' });
  await world.disturb({ path: `${NOTES}/summaries`, status: 500, times: 'always' });
  await finish();
  await waitFor(() => expect(notice().title).toMatch(/^We don’t know yet/));
  await dispatch(closeModal());
  await fireEvent.press(await shows('Open'));
  await fireEvent.changeText(field(), 'Till 1 is short by 5');
  await world.clearFaults();
  await finish();
  await waitFor(() => expect(notice().title).toBe('What you sent before has arrived'));
  expect(notice().subtitle).toMatch(/goes out by itself as another note.$/);
  // Sends the changed note now, so the test needn't wait until it goes out by itself.
  await dispatch(sendUnsentWork());
  await waitFor(() => expect(getState().shiftNotes.unsent).toEqual([]));
  const notes = (await world.calls('POST', NOTES)).map(({ body }) => Object(body).value);
  expect(notes).toEqual(['Till 1 is short', 'Till 1 is short by 5']);
});

/** Sends one note to whichever shift, as often as wanted. */
async function openNote() {
  // The fallbacks to 0 satisfy the types where the profile or its shift is optional; the tests
  // count on a profile that has a shift.
  const app = await openList();
  const { id: userId = 0, assignedShift, firstName, lastName } = app.getState().profile;
  const { id: shiftId = 0, storeId = 0 } = assignedShift ?? {};
  // Id and text stay the same from call to call, so a second send is a retry of the same note, and
  // only the shift can differ. The loading flag also drops after a failure, so each test checks
  // the outcome itself.
  const send = async (to = shiftId) => {
    const note = { id: 'note', value: 'Till 1 is short', photos: [] };
    const userName = `${firstName} ${lastName}`;
    const meta = { noteId: 'note', userId, userName, storeId, sentAt: now(), shiftId: to };
    await app.dispatch(submitShiftNoteV2({ note }, meta));
    await waitFor(() => expect(app.getState().loading.SUBMIT_SHIFT_NOTE_V2).toBe(false));
  };
  return { ...app, shiftId, send };
}

// The first send reaches the back end, but the lost answer and the failing summaries hide that.
// The retry names the following shift, shiftId + 1, and still has to find the note with the
// earlier one: it leaves the unsent list without a second POST.
it('finds a note again that the shift before got, if only the answer was lost', async () => {
  const { world, getState, send, shiftId } = await openNote();
  await world.disturb({ method: 'POST', path: NOTES, lose: 'answer' });
  await world.disturb({ path: `${NOTES}/summaries`, status: 500, times: 'always' });
  await send();
  expect(getState().shiftNotes.unsent).toHaveLength(1);
  await world.clearFaults();
  await send(shiftId + 1);
  expect(getState().shiftNotes.unsent).toEqual([]);
  expect(await world.calls('POST', NOTES)).toHaveLength(1);
});

// For shiftId - 1 the back end answers 422. The same dispatch then posts the note again with the
// running shift's id, which makes two calls and leaves nothing unsent.
it('a note that comes too late for its own shift is left with the one that runs by then', async () => {
  const { world, getState, send, shiftId } = await openNote();
  await send(shiftId - 1);
  expect(getState().shiftNotes.unsent).toEqual([]);
  expect(await world.calls('POST', NOTES)).toMatchObject([
    { status: 422 },
    { status: 200, body: { value: 'Till 1 is short', shiftId } },
  ]);
});

// The late note makes the app look up the running shift, after a colleague has taken it. That
// lookup mustn't use up the news: the screen that is still asking has to say that somebody else
// leads already.
it('who is asked whether they lead a shift reads who does by then, though a late note looked first', async () => {
  const user = 'ben.okafor';
  const { world, shows, dispatch } = await openScreen(SelectShift, {
    user,
    params: { storeId: 1102 },
  });
  await shows(/^Ben Okafor, are you leading the current/);
  const { 1102: abbeySquare } = await world.held('restaurants');
  const { id: shiftId = 0 } = abbeySquare?.shift ?? {};
  const { idToken } = await world.signIn('dale.morrow');
  // The colleague takes the shift directly at the back end, so the app has to read this from there
  // and can't know it from its own actions.
  await world.ask('POST', '/stores/1102/shift-assignments', { shiftId }, idToken);

  // Aimed at the shift before, so it is refused first and posted again. The second POST shows that
  // the running shift has been looked up by then.
  const note = { id: 'late', value: 'Till 1 is short', photos: [] };
  const meta = { noteId: 'late', userId: 202, storeId: 1102, sentAt: now() };
  await dispatch(submitShiftNoteV2({ note }, { ...meta, shiftId: shiftId - 1 }));
  await waitFor(async () => expect(await world.calls('POST', NOTES)).toHaveLength(2));
  await shows(/^Dale Morrow is already leading the current shift/);
});

// The author's first POST fails, and then a colleague leaves the same words with the same shift.
// When the app looks for its note before the retry, equal text isn't enough: the author has to
// match too. slice(1) skips the failed attempt, which leaves the colleague's POST and then the
// author's own.
it('doesn’t take a colleague’s note in the same words for its own', async () => {
  const { world, getState, send, shiftId } = await openNote();
  await world.disturb({ method: 'POST', path: NOTES, status: 500 });
  await world.disturb({ path: `${NOTES}/summaries`, status: 500, times: 'always' });
  await send();
  const { idToken } = await world.signIn('ben.okafor');
  await world.ask('POST', `/${NOTES}`, { value: 'Till 1 is short', shiftId }, idToken);
  await world.clearFaults();
  await send();
  expect(getState().shiftNotes.unsent).toEqual([]);
  const authors = (await world.calls('POST', NOTES)).map(({ person }) => person);
  expect(authors.slice(1)).toEqual(['ben.okafor', 'mia.hartley']);
});

// The list begins with 5 notes, and its end is reached while a refresh is held up for 300 ms. The
// next page has to be loaded all the same, which makes 10. Were the event dropped because of the
// refresh, the list would stay at 5.
it('the list goes on where its end was reached while it was being refreshed', async () => {
  const { world, getState } = await openList();
  const { storeId = 0 } = getState().profile.assignedShift ?? {};
  const listed = () => selectShiftNotes(getState(), storeId)?.items.length;
  // Any element within the list will do for the event: fireEvent climbs from it to the nearest
  // ancestor that handles endReached.
  const [card] = await screen.findAllByText('Lead');
  expect(listed()).toBe(5);
  await world.disturb({ path: 'v1/checklists/shift-notes/summaries', delay: 300 });
  const list = screen.getByTestId('ShiftNotes');
  await act(async () => list.props.refreshControl.props.onRefresh());
  if (card) await fireEvent(card, 'endReached');
  await waitFor(() => expect(listed()).toBe(10));
});

// The ids 0, 1 and 2 get the days 2, 4 and 3, so latest first gives 1, 2, 0. Sorting by id, in
// either direction, or keeping the order of arrival would give something else.
it('has the notes of the last shift first, whatever their ids', async () => {
  const { world, dispatch, getState } = await openScreen(ShiftNotesNavigator);
  const { storeId = 0 } = getState().profile.assignedShift ?? {};
  const days = ['2027-01-02', '2027-01-04', '2027-01-03'];
  const items = days.map((day, id) => ({ id, submitTimestamp: `${day}T12:00:00Z` }));
  const body = { items, totalElements: days.length };
  await world.disturb({ path: 'checklists/history', status: 200, body });
  await dispatch(historyFetch.request(undefined, { storeId, offset: 0 }));
  await waitFor(() =>
    expect(selectHistoryCards(getState(), storeId)?.map(({ checklistId }) => checklistId)).toEqual([
      1, 2, 0,
    ]),
  );
});

// Without times, a disturbance hits one request, here that of restaurant 1101. If the fetch for
// 1102 queued behind it, it would have to wait for 60 seconds, far longer than waitFor does.
it('doesn’t wait for the last restaurant’s notes with the next one’s', async () => {
  const { world, dispatch, getState } = await openList();
  await world.disturb({ path: 'v1/checklists/shift-notes/summaries', delay: 60_000 });
  await dispatch(fetchShiftNotes(undefined, { storeId: 1101, offset: 0 }));
  await dispatch(fetchShiftNotes(undefined, { storeId: 1102, offset: 0 }));
  await waitFor(() => expect(getState().shiftNotes.summaries[1102]).toBeDefined());
});

// The upload's answer is lost and so is the lookup that could settle whether the photo arrived.
// This doubt belongs to the old photo and mustn't pass to its replacement, which has to be
// uploaded: two uploads in all.
it('sends a photo that replaces one whose answer got lost', async () => {
  const { world, openForm, finish, shows, getState } = await openList();
  await openForm();
  await fireEvent.changeText(field(), 'Look at the till');
  await addPhoto('till');
  await world.disturb({ method: 'POST', path: PHOTOS, lose: 'answer' });
  // Nor can it be looked for.
  await world.disturb({ method: 'GET', path: 'checklists/*', lose: 'request' });
  await finish();
  await fireEvent.press(await shows('Open'));
  await fireEvent.press(await screen.findByLabelText(/^Delete photo/));
  await addPhoto('receipt');
  await finish();
  await waitFor(() => expect(getState().shiftNotes.unsent).toEqual([]));
  expect(await world.calls('POST', PHOTOS)).toHaveLength(2);
});

// Of three uploads, one arrives with its answer lost, and two never arrive. All three look alike
// to the app, so the retry has to find out which photo is there. Sending all of them again would
// leave four attachments instead of three.
it('sends no photo twice, whichever of them have arrived unheard', async () => {
  const { world, openForm, finish, shows, getState } = await openList();
  await openForm();
  await fireEvent.changeText(field(), 'Look at the till');
  for (const name of ['till', 'receipt', 'drawer']) await addPhoto(name);
  await world.disturb({ method: 'POST', path: PHOTOS, lose: 'answer' });
  await world.disturb({ method: 'POST', path: PHOTOS, lose: 'request', times: 2 });
  await finish();
  await fireEvent.press(await shows('Open'));
  await world.clearFaults();
  await finish();
  await waitFor(() => expect(getState().shiftNotes.unsent).toEqual([]));
  // Looks at what the back end holds, since the number of requests proves nothing here: the two
  // photos that were lost on their way are rightly sent twice.
  const { byId } = await world.held('routines');
  const items = Object.values(byId).flatMap(({ sections }) => sections.flatMap((one) => one.items));
  const note = items.find(({ value }) => value === 'Look at the till');
  expect(note?.attachments).toHaveLength(3);
});

/** The older notes, which are lines of the shift's routine. */
async function openLines() {
  // Opened without makeDynamic, unlike openList, so that the stack starts with its tabs.
  const app = await openScreen(ShiftNotesNavigator);
  const { world, dispatch, getState, shows } = app;
  const { id: userId = 0, assignedShift } = getState().profile;
  const { id: shiftId = 0, storeId = 0 } = assignedShift ?? {};
  // The routines are loaded first because the note field belongs to one of them; only then is it
  // waited for.
  await dispatch(fetchChecklists(undefined, { storeId, shiftId }));
  await shows('Leave a note');
  // Reads the back end afresh on each call, so a test sees what is stored there and not the app's
  // copy. It throws when there is no such routine, which spares the callers a check.
  const readRoutine = async () => {
    const { byId } = await world.held('routines');
    const routine = Object.values(byId).find(({ template }) => template.group === 'SHIFT_NOTES');
    if (!routine) throw new Error('There are no notes');
    return routine;
  };
  const { id: routineId } = await readRoutine();
  // Dispatches the action without the form. The note's id defaults to its text, and changed is
  // spread last, so a test can replace the routineId or sentAt. It returns before the sending is
  // over, which leaves time to interfere; isOver waits for the end.
  const submit = async (
    value: string,
    photos: readonly string[] = [],
    noteId = value,
    changed = {},
  ) => {
    const payload = { note: { id: noteId, value, photos } };
    const meta = { noteId, userId, storeId, sentAt: now(), routineId };
    await dispatch(submitShiftNote(payload, { ...meta, ...changed }));
  };
  return {
    ...app,
    submit,
    // Takes the numeric id of the line at the back end, together with its text, whereas submit
    // works with the app's own string id.
    remove: (noteId: number, noteContent: string) =>
      dispatch(removeShiftNote({ noteId, noteContent, onDone: () => {} }, { routineId, userId })),
    refresh: () => dispatch(linesFetch.request(undefined, { routineId })),
    /** Ben's device has the lines from before, and takes the first one that held this. */
    async writeElsewhere(value: string, over?: string, userId = 'ben.okafor') {
      // The token is used for this one request, so the app stays signed in as before. Without
      // over, the first line is taken whatever it holds; otherwise it's the first whose value
      // equals over.
      const { idToken } = await world.signIn(userId);
      const items = (await readRoutine()).sections[0]?.items ?? [];
      const id = items.find((item) => !over || item.value === over)?.id;
      const body = { contentType: ['VALUE'], id, type: 'TEXT', value };
      await world.ask('PUT', `/checklists/${routineId}/items/${id}`, body, idToken);
    },
    // The flag is also false after a failed attempt, so this tells that the submit has ended, not
    // that it has worked.
    isOver: () => waitFor(() => expect(getState().loading.SUBMIT_SHIFT_NOTE).toBe(false)),
    // A routine has empty lines too, and only those with a value count as notes.
    readNotes: async () =>
      (await readRoutine()).sections.flatMap(({ items }) => items.filter(({ value }) => value)),
  };
}

// Runs the same steps for both kinds of note, each with its own button, camera label and way to
// open the form.
it.each([
  ['Submit', 'Take a photo (optional)', openLines],
  [
    'Finish',
    'Take a photo (up to 5)',
    async () => {
      const app = await openList();
      await app.openForm();
      return app;
    },
  ],
])(
  'waits with "%s" for a photo that an old device takes long to hand over',
  async (button, camera, open) => {
    const { world } = await open();
    await fireEvent.changeText(field(), 'Till 1 is short');
    const photo = await createPhoto('till');
    // Resolved by hand, to split the hand-over in two: onChosen reports that a photo is coming,
    // while the photo itself waits for this promise. In between the button has to be disabled, or
    // the note could go out without its photo.
    const handedOver = Promise.withResolvers<void>();
    jest.mocked(takePhoto).mockImplementationOnce(async (options) => {
      options?.onChosen?.();
      await handedOver.promise;
      return { assets: [photo] };
    });
    await fireEvent.press(screen.getByText(camera));
    expect(screen.getByRole('button', { name: button })).toBeDisabled();
    await act(async () => handedOver.resolve());
    // The filter on disabled: false makes this wait until the photo is in and the button can be
    // pressed again.
    await fireEvent.press(await screen.findByRole('button', { name: button, disabled: false }));
    await waitFor(async () => {
      const { byId } = await world.held('routines');
      const lines = Object.values(byId).flatMap(({ sections }) =>
        sections.flatMap((one) => one.items),
      );
      // The photo is either the line's imageUrl or its first attachment, depending on the kind of
      // note. Until the line exists, the empty object keeps the destructuring from throwing, so
      // the expectation fails and waitFor tries again.
      const { imageUrl, attachments = [] } =
        lines.find(({ value }) => value === 'Till 1 is short') ?? {};
      expect(imageUrl ?? attachments[0]).toBeTruthy();
    });
  },
);

const LINE = 'checklists/*/items/*';

// While the app's read is held for 500 ms, another device writes 'Two' into the first line. Later,
// 'Three' goes over the very line that got 'One', before the submit is over. All three texts
// survive only if the submit looks again after its write and puts a note that has been overwritten
// into another line.
it('two devices that write at the same moment keep both notes, also in the same line', async () => {
  const { world, submit, isOver, writeElsewhere, readNotes } = await openLines();
  await world.disturb({ method: 'GET', path: 'checklists/*', delay: 500 });
  await submit('One', [], 'one', { sentAt: 1_000_003 });
  // The other device may write only after the app's read has gone out; before that, it wouldn't be
  // the same moment.
  await waitFor(async () => expect(await world.calls('GET', 'checklists/*')).not.toEqual([]));
  await writeElsewhere('Two');
  await waitFor(async () => expect(await readNotes()).toHaveLength(2));
  await writeElsewhere('Three', 'One');
  await isOver();
  const notes = (await readNotes()).map(({ value }) => value);
  expect(notes.sort()).toEqual(['One', 'Three', 'Two']);
});

// The routine comes from the history, so it belongs to a past shift and the first PUT is refused.
// The same submit then writes to the routine of the running shift, hence false and then true for a
// status below 300.
it('leaves a note that comes too late for its own shift’s routine in that of the one that runs by then', async () => {
  const { world, submit, isOver, getState, readNotes } = await openLines();
  const { storeId = 0 } = getState().profile.assignedShift ?? {};
  const { items } = await getNoteHistory(storeId, { offset: 0 });
  await submit('Till 1 is short', [], 'late', { routineId: items[0]?.id });
  await isOver();
  expect(getState().shiftNotes.unsent).toEqual([]);
  expect(await readNotes()).toMatchObject([{ value: 'Till 1 is short' }]);
  const sent = (await world.calls('PUT', LINE)).map(({ status = 0 }) => status < 300);
  expect(sent).toEqual([false, true]);
});

// The other write stands for a back end that stores the ampersand in its escaped form. It comes
// while the submit is still checking its line. The check has to treat both spellings as the same
// text, or it would take the note for overwritten and write it into a second line.
it('writes a note once, though the back end keeps its text in another way', async () => {
  const { submit, isOver, writeElsewhere, readNotes } = await openLines();
  await submit('Till & fryer', [], 'one', { userName: 'Mia Hartley' });
  await waitFor(async () => expect(await readNotes()).toHaveLength(1));
  await writeElsewhere('Till &amp; fryer', 'Till & fryer', 'mia.hartley');
  await isOver();
  expect(await readNotes()).toMatchObject([{ value: 'Till &amp; fryer' }]);
});

// The note is submitted offline, so it has to live in the store and not in the form. When the
// connection returns, it goes out without a press, the notice closes and a snackbar reports the
// arrival.
it('a note that was submitted without a network outlives its screen, and goes out by itself', async () => {
  const { dispatch, shows, getState, notice, readNotes } = await openLines();
  await dispatch(connectionChange(false));
  await fireEvent.changeText(field(), 'Till 1 is short');
  await fireEvent.press(screen.getByText('Submit'));
  await shows('This note isn’t sent yet.');
  await waitFor(() => expect(notice().title).toBe('Your note isn’t sent yet'));
  expect(notice().subtitle).toMatch(/goes out by itself/);
  // Puts another screen on top and leaves it again while the note is waiting, so navigation has to
  // leave the unsent note alone.
  await act(async () => navigationRef.dispatch(StackActions.push('TESTED_SCREEN')));
  await act(async () => navigationRef.goBack());
  await dispatch(connectionChange(true));
  await waitFor(() => expect(getState().shiftNotes.unsent).toEqual([]));
  await waitFor(() => expect(notice().title).toBeUndefined());
  await waitFor(() => expect(getState().snackbar.text).toBe('Your note has arrived'));
  expect(await readNotes()).toMatchObject([{ value: 'Till 1 is short' }]);
});

// The question about discarding is still open when the connection returns and the note is
// delivered. It has to close by itself, since there is nothing left to discard.
it('asks nobody whether to discard a note that has gone out meanwhile', async () => {
  const { dispatch, shows, getState, notice } = await openLines();
  await dispatch(connectionChange(false));
  await fireEvent.changeText(field(), 'Till 1 is short');
  await fireEvent.press(screen.getByText('Submit'));
  await shows('This note isn’t sent yet.');
  await waitFor(() => expect(notice().title).toBe('Your note isn’t sent yet'));
  // Closes the first notice, so that the title checked next can only come from pressing Discard.
  await dispatch(closeModal());
  await fireEvent.press(screen.getByText('Discard'));
  expect(notice().title).toBe('mobile.shiftnotes.unsent.discardTitle');
  await dispatch(connectionChange(true));
  await waitFor(() => expect(getState().shiftNotes.unsent).toEqual([]));
  await waitFor(() => expect(notice().title).toBeUndefined());
});

// After the 500, the form and the unsent list both have the text. Going to the background mustn't
// keep it a second time as a draft: the count is 1. The trailing space of the input is gone from
// the stored note.
it('a finished note in its form goes out whole, and leaves nothing there that would be kept', async () => {
  const { world, dispatch, getState, shows, isOver, readNotes } = await openLines();
  await world.disturb({ method: 'PUT', path: LINE, status: 500 });
  await fireEvent.changeText(field(), 'Till 1 is short ');
  await fireEvent.press(screen.getByText('Submit'));
  await shows('This note isn’t sent yet.');
  await isOver();
  await putAway();
  await waitFor(() => expect(getState().unsentWork).toMatchObject([{ notes: 1 }]));
  await dispatch(sendUnsentWork());
  await waitFor(() => expect(getState().unsentWork).toEqual([]));
  // Unmounting is the other moment at which a form keeps its draft. It comes after the note has
  // arrived, and the unsent list has to stay empty.
  await screen.unmount();
  expect(getState().shiftNotes.unsent).toEqual([]);
  expect(await readNotes()).toMatchObject([{ value: 'Till 1 is short' }]);
});

// The PUT for 'Cups' is held for 500 ms, and the removal of 'Boxes' is requested meanwhile. Then
// another person's token takes over. The removal has to give up instead of going out under that
// name, so there are just the two PUTs of the first author, and both notes remain.
it('removes nothing in the name of whoever has signed in meanwhile', async () => {
  const { world, submit, remove, isOver, readNotes, getState } = await openLines();
  await submit('Boxes');
  await isOver();
  const [boxes] = await readNotes();
  await world.disturb({ method: 'PUT', path: LINE, delay: 500 });
  await submit('Cups');
  await remove(boxes?.id ?? 0, 'Boxes');
  await waitFor(async () => expect(await world.calls('PUT', LINE)).toHaveLength(2));
  const { idToken } = await world.signIn('ben.okafor');
  // Swaps the token below the app's state, so later requests would go out as the other person,
  // while the removal still has the userId of the first.
  await networkManager.cleanTokens();
  networkManager.addAuthHeader(idToken);
  await waitFor(() => expect(getState().loading.REMOVE_SHIFT_NOTE).toBe(false));
  const authors = (await world.calls('PUT', LINE)).map(({ person }) => person);
  expect(authors).toEqual(['mia.hartley', 'mia.hartley']);
  expect(await readNotes()).toHaveLength(2);
});

// The refresh starts before the note is written, and its answer is held back for 800 ms. When that
// older list comes in at last, it mustn't replace the lines that already have 'Boxes'.
it('a list from before a note doesn’t hide it', async () => {
  const { world, submit, isOver, refresh, getState, shows } = await openLines();
  await world.disturb({ method: 'GET', path: 'checklists/*', delay: 800 });
  await refresh();
  await submit('Boxes');
  await isOver();
  await shows('Boxes');
  // Waits 1000 ms, longer than the delay of 800, so the second look for 'Boxes' comes after the
  // old list has landed. The first look alone would prove nothing about it.
  await act(() => new Promise((resolve) => setTimeout(resolve, 1000)));
  await waitFor(() => expect(getState().loading.FETCH_SHIFT_NOTE_LINES).toBe(false));
  await shows('Boxes');
});

// The app already has its lines when a colleague fills the first one, so in its own copy that line
// still looks free. The note has to go elsewhere, and both texts have to show.
it('never writes over a note that another device has left meanwhile', async () => {
  const app = await openScreen(ShiftNotesNavigator);
  const { world, shows, notice, getState } = app;
  const { id: shiftId = 0, storeId = 0 } = getState().profile.assignedShift ?? {};
  await app.dispatch(fetchChecklists(undefined, { storeId, shiftId }));
  await shows('Leave a note');
  const { idToken } = await world.signIn('ben.okafor');
  const { byId } = await world.held('routines');
  const notes = Object.values(byId).find(({ template }) => template.group === 'SHIFT_NOTES');
  const lines = notes?.sections[0]?.items ?? [];
  // The text is made from the line's own name, so each line can be recognised by what was left in
  // it.
  const leave = (line: (typeof lines)[number]) =>
    world.ask(
      'PUT',
      `/checklists/${notes?.id}/items/${line.id}`,
      { contentType: ['VALUE'], id: line.id, type: 'TEXT', value: `Ben ${line.name}` },
      idToken,
    );
  const [first] = lines;
  if (first) await leave(first);

  const submit = async (text: string) => {
    await fireEvent.changeText(field(), text);
    await fireEvent.press(screen.getByText('Submit'));
  };
  // Spaces alone don't make a note: nothing is added to the unsent list, and the field keeps what
  // was typed.
  await submit('  ');
  expect(getState().shiftNotes.unsent).toEqual([]);
  expect(field().props.value).toBe('  ');
  // The spaces around the text are dropped on submitting, and the field is emptied when the note
  // has been taken.
  await submit(' From Mia ');
  await shows('From Mia');
  await shows(`Ben ${first?.name}`);
  expect(field().props.value).toBe('');

  // Fills each line, also the one just written, until none is free. The next note is then refused,
  // but not lost: it stays in the field and in the unsent list.
  for (const line of lines) await leave(line);
  await submit('One too many');
  await waitFor(() => expect(notice().title).toBe('Unable to submit your shift note.'));
  expect(field().props.value).toBe('One too many');
  expect(getState().shiftNotes.unsent).toMatchObject([{ value: 'One too many' }]);
});

// The notes of the last shift are fetched straight away, but their modal may open only when the
// typing has ended, as it would interrupt an answer halfway.
it('holds back what the last shift wrote while its reader types an answer: half of it would be saved', async () => {
  const { world, dispatch, notice } = await openScreen(ShiftNotesNavigator, {
    prepare: (before) => before.change('notes', { leftBefore: [1101] }),
  });
  // Counts as a key press without a field, and so starts the typing that endTyping ends further
  // down.
  noteKey();
  await dispatch(displayLastShiftNotes(undefined, { storeId: 1101 }));
  await waitFor(async () =>
    expect(await world.calls('POST', 'checklists/history')).toHaveLength(1),
  );
  // The request is out by now, and 300 ms more let its answer arrive. A modal that is still absent
  // is therefore being held back and not just late.
  await act(() => new Promise((resolve) => setTimeout(resolve, 300)));
  expect(notice().name ?? '').toBe('');
  endTyping();
  await waitFor(() => expect(notice().name).toBe('LAST_SHIFT_NOTES'));
});

// A shift is assigned while the answer is held for 300 ms. With a change of 0 the id stays the
// same and the modal opens. With 1 the user has another shift by the time the answer comes, so the
// notes no longer concern them and no modal opens.
it.each([
  ['tells a leader what the last shift wrote', 0, 'LAST_SHIFT_NOTES'],
  ['but nobody who has taken another shift meanwhile', 1, ''],
])('%s', async (_, change, modal) => {
  // Has restaurant 1101 begin with notes from an earlier shift, so there is something to show and
  // an absent modal can't be put down to an empty history.
  const { world, getState, dispatch, notice } = await openScreen(ShiftNotesNavigator, {
    prepare: (before) => before.change('notes', { leftBefore: [1101] }),
  });
  const { assignedShift } = getState().profile;
  if (!assignedShift) throw new Error('no shift');
  await world.disturb({ method: 'POST', path: 'checklists/history', delay: 300 });
  await dispatch(displayLastShiftNotes(undefined, { storeId: 1101 }));
  await dispatch(
    assignShiftSuccess({ shift: { ...assignedShift, id: assignedShift.id + change } }),
  );
  // Waits for the flag and not for the modal, because none opens in the second row; the check
  // mustn't come before the answer.
  await waitFor(() => expect(getState().loading.DISPLAY_LAST_SHIFT_NOTES).toBe(false));
  expect(notice().name ?? '').toBe(modal);
});
