/*
 * Runs the details screen against a simulated backend and checks how verdicts, comments and photos
 * get recorded when saving is slow, fails or crosses someone else's change. A verdict creates an
 * observation with a POST, and later corrections go out as PATCH, so the tests count and compare
 * these calls to see that nothing is lost, sent twice or overwritten unseen. Helpers bring the
 * screen to a recorded observation, hold the camera open until told, or let a colleague correct
 * the same record. Faults have to be set before the step they are to hit.
 */
import { atOnce } from '@play/atOnce';
import { openScreen } from '@play/openScreen';
import { StackActions } from '@react-navigation/native';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { closeModal } from '@/components/modals/actions';
import { navigationRef } from '@/navigation/service';
import { files } from '@/platform/files';
import { type TPickedPhotos, takePhoto } from '@/platform/photos';
import { setClock } from '@/utils/clock';
import { MIN_IN_MS } from '@/utils/time';
import { detailsFetch } from '../actions';
import {
  selectBegunObservation,
  selectChosenOpportunities,
  selectOpportunityDetails,
} from '../selectors';
import { OpportunityDetails } from './OpportunityDetails';

// One test puts the app's clock forward; resetting it after each test keeps that from reaching the
// next.
afterEach(() => setClock());

const params = { id: 310100, storeId: 3101 };
/**
 * `more` is spread last, so a test can add a mode or replace the id, as the one on past weeks
 * does.
 */
const open = (more = {}) =>
  openScreen(OpportunityDetails, { user: 'dale.morrow', params: { ...params, ...more } });

const GOOD = 'As it should be';
const BAD = 'Not as it should be';
/**
 * The verdicts are radio buttons: GOOD is sent as QUALIFIED and BAD as NOT_QUALIFIED.
 */
const press = (name: string) => fireEvent.press(screen.getByRole('radio', { name }));
/** With an observation that has just been recorded, and can be corrected. */
async function openRecorded() {
  const app = await open();
  await app.shows(/\(1\/4 - /);
  await press(GOOD);
  await app.shows('Submitted By Dale Morrow');
  // The name can show while the radios are still disabled. Tests that go on to correct something
  // need them enabled, or their presses would have no effect.
  await waitFor(() => expect(screen.getByRole('radio', { name: GOOD })).toBeEnabled());
  return app;
}

it('leaves an old observation alone when the screen has lain open past its half hour', async () => {
  const app = await open();
  await app.shows(/\(1\/4 - /);
  await press(GOOD);
  await app.shows('Submitted By Dale Morrow');
  expect(screen.getByRole('radio', { name: GOOD })).toBeChecked();

  // Both clocks move, the backend's and the app's, by 31 minutes: one more than the half hour in
  // which an observation can be corrected.
  await app.world.moveClock(31 * MIN_IN_MS);
  setClock(() => Date.now() + 31 * MIN_IN_MS);
  // This press only brings up a fresh form: the heading goes from 1 of 4 to 2 of 4, BAD stays
  // unchecked, and the old observation gets no PATCH.
  await press(BAD);
  await app.shows(/\(2\/4 - /);
  expect(screen.getByRole('radio', { name: BAD })).not.toBeChecked();
  expect(await app.world.calls('PATCH', '**')).toEqual([]);

  // Pressed again on the fresh form, the verdict is recorded as a second observation, and the
  // first keeps its own.
  await press(BAD);
  await waitFor(async () =>
    expect(await app.world.calls('POST', '**/tasks/*')).toMatchObject([
      { body: { status: 'QUALIFIED' } },
      { body: { status: 'NOT_QUALIFIED' } },
    ]),
  );
});

// Comment and verdict are fired together in both orders. Either way a single POST must carry both;
// as toMatchObject also compares the length of an array, a second POST would fail the test.
it.each(['before', 'after'])('records a comment typed right %s its verdict', async (when) => {
  const app = await open();
  await app.shows(/\(1\/4 - /);
  const field = screen.getByLabelText('Enter explanation (optional)');
  const verdict = () => press(GOOD);
  const comment = () => fireEvent.changeText(field, 'Friendly');
  await atOnce(...(when === 'before' ? [comment, verdict] : [verdict, comment]));
  await app.shows('Submitted By Dale Morrow');
  expect(field).toHaveDisplayValue('Friendly');
  expect(await app.world.calls('POST', '**/tasks/*')).toMatchObject([
    { body: { status: 'QUALIFIED', comment: 'Friendly' } },
  ]);
});

const photo = { uri: 'documents/a.jpg', fileName: 'a.jpg', type: 'image/jpeg', fileSize: 9 };
/** Opens the camera, which gives the photo when it is told to. */
async function openCamera(uri = photo.uri) {
  await files.writeText(uri, 'a picture');
  jest.spyOn(files, 'toDisplayUri').mockReturnValue('');
  // Does nothing until takePhoto is called, which puts the promise's `resolve` in its place. The
  // returned function looks `give` up only when it runs, so it reaches that `resolve`.
  let give = (_: TPickedPhotos) => {};
  // Serves one call only, so each further photo needs an openCamera of its own.
  jest.mocked(takePhoto).mockImplementationOnce(() => new Promise((resolve) => (give = resolve)));
  await fireEvent.press(screen.getByRole('button', { name: 'Take a photo (optional)' }));
  return () => act(async () => give({ assets: [{ ...photo, uri, width: 4, height: 3 }] }));
}
/**
 * Opens the camera and has it give the photo straight away, for tests in which the moment doesn't
 * matter.
 */
const takeOne = async (uri?: string) => (await openCamera(uri))();

it('sends a photo behind the comment that is being saved when the camera gives it', async () => {
  const app = await openRecorded();

  // The delay of 500 ms keeps the first change under way long enough for the photo to arrive
  // during it.
  await app.world.disturb({ path: '**/observations/*', delay: 500 });
  const field = screen.getByLabelText('Enter explanation (optional)');
  await fireEvent.changeText(field, 'Twice');
  // The camera is opened before the blur starts the save; disabled radios then show that the save
  // is running, and only after that does the photo come.
  const give = await openCamera();
  await fireEvent(field, 'blur');
  await waitFor(() => expect(screen.getByRole('radio', { name: GOOD })).toBeDisabled());
  await give();
  const changes = () => app.world.calls('PATCH', '**/observations/*');
  // The photo must neither be dropped nor overtake the comment: the second change follows the
  // first and repeats the comment along with the photo.
  await waitFor(async () => expect(await changes()).toHaveLength(2));
  expect(await changes()).toMatchObject([
    { body: { comment: 'Twice' } },
    { body: { comment: 'Twice', contentTypes: ['PHOTO'] } },
  ]);
});

it('sends a comment together with the photo that comes right after its last letter', async () => {
  const app = await openRecorded();
  const give = await openCamera();
  // What is put off once more comes a little late.
  const start = setTimeout;
  // Waits with the real timer kept above, so the test's own pauses aren't lengthened by the mock
  // below.
  const wait = (time: number) => act(() => new Promise((resolve) => start(resolve, time)));
  // Timers under 200 ms run 20 ms late and longer ones on time: 0 becomes 20 and 150 becomes 170,
  // while 200 stays 200.
  const late = jest
    .spyOn(global, 'setTimeout')
    .mockImplementation((run, time = 0) => start(run, time < 200 ? time + 20 : time));
  await fireEvent.changeText(screen.getByLabelText('Enter explanation (optional)'), 'Twice');
  // The photo follows 50 ms after the last letter, and the 300 ms afterwards let what was put off
  // run while short timers are still late.
  await wait(50);
  await give();
  await wait(300);
  late.mockRestore();
  const changes = () => app.world.calls('PATCH', '**/observations/*');
  await waitFor(async () => expect(await changes()).not.toEqual([]));
  // One change with both is expected; a comment sent ahead of its photo would make two.
  expect(await changes()).toMatchObject([{ body: { comment: 'Twice', contentTypes: ['PHOTO'] } }]);
});

it('an observation that arrived unheard gets the photo that was taken since', async () => {
  const app = await open();
  await app.shows(/\(1\/4 - /);
  await takeOne();
  // The observation reaches the backend, but the app never hears so.
  await app.world.disturb({ method: 'POST', path: '**/tasks/*', delay: 3000, lose: 'answer' });
  await press(GOOD);
  const sent = () => app.world.calls('POST', '**/tasks/*');
  // Looks into the backend's own data, since the app can't tell yet that the observation is there.
  await waitFor(async () => {
    const { [params.storeId]: held } = await app.world.held('opportunities');
    const observed = held?.find(({ id }) => id === params.id)?.tasks[0]?.taskObservations;
    expect(observed).toHaveLength(1);
  });
  const details = `v2/stores/${params.storeId}/opportunities/${params.id}`;
  // Reading the details keeps failing too, so the app can't find out that way, and has to say that
  // it doesn't know.
  await app.world.disturb({ method: 'GET', path: details, status: 500, times: 'always' });
  const unclear = 'We don’t know yet whether this has arrived';
  await waitFor(() => expect(app.notice().title).toBe(unclear));
  await app.shows(unclear);

  await waitFor(() => expect(screen.getByRole('radio', { name: GOOD })).toBeEnabled());
  // A second photo is taken while the outcome is still open; only then do the faults end.
  await takeOne('documents/b.jpg');
  await app.world.clearFaults();
  await press(GOOD);
  await app.shows('Submitted By Dale Morrow');
  // The repeated verdict must not create a second observation. There is still one POST, and the
  // photo goes out as a correction of the observation that had arrived.
  expect(await sent()).toHaveLength(1);
  expect(await app.world.calls('PATCH', '**/observations/*')).toMatchObject([
    { body: { status: 'QUALIFIED', contentTypes: ['PHOTO'] } },
  ]);
});

it('sends a photo once, also where it takes the address of the one before', async () => {
  const app = await openRecorded();
  const known = selectOpportunityDetails(app.getState(), params.storeId, params.id);
  // Gives each observation the same fixed image address. As the backend then answers with this
  // body each time, the address after the new photo equals the one before it, and can't serve as a
  // sign that the photo was saved.
  const tasks = known?.tasks.map((task) => ({
    ...task,
    taskObservations: task.taskObservations.map((one) => ({ ...one, imageUrl: 'https://a.b/c' })),
  }));
  const path = `v2/stores/${params.storeId}/opportunities/${params.id}`;
  await app.world.disturb({
    method: 'GET',
    path,
    status: 200,
    body: { ...known, tasks },
    times: 'always',
  });
  await app.dispatch(detailsFetch.request(undefined, params));
  await screen.findByRole('button', { name: 'Delete photo' });

  const changes = () => app.world.calls('PATCH', '**/observations/*');
  await takeOne();
  // Waits for the photo's own change, and then for the radios, so that the comment goes out as a
  // separate second change.
  await waitFor(async () => expect(await changes()).toHaveLength(1));
  await waitFor(() => expect(screen.getByRole('radio', { name: GOOD })).toBeEnabled());
  const field = screen.getByLabelText('Enter explanation (optional)');
  await fireEvent.changeText(field, 'Fine');
  await fireEvent(field, 'blur');
  await waitFor(async () => expect(await changes()).toHaveLength(2));
  // The second change brings the comment and must not repeat the photo.
  expect((await changes())[1]?.body).toMatchObject({ comment: 'Fine', imageBase64: '' });
});

it('keeps what couldn’t be recorded for when the user comes back', async () => {
  const app = await open();
  await app.shows(/\(1\/4 - /);
  // Queried anew at each use, because the field belongs to a new screen after each return.
  const field = () => screen.getByLabelText('Enter explanation (optional)');
  await fireEvent.changeText(field(), 'Too slow');
  // Without `times` a fault hits one call, so the next attempt can succeed without clearing
  // anything.
  await app.world.disturb({ method: 'POST', path: '**/tasks/*', status: 500 });
  await press(BAD);
  await waitFor(() => expect(app.notice().title).toBe('Not saved yet'));
  const comeBack = async (comment: string) => {
    // The new screen is there before the old one goes, which has the last word otherwise.
    await waitFor(() =>
      expect(selectBegunObservation(app.getState(), { ...params, taskId: 3101001 })).toMatchObject({
        comment,
      }),
    );
    // Replacing the route with the same parameters mounts a new screen, which can know the comment
    // only from the state kept outside it.
    await act(() => navigationRef.dispatch(StackActions.replace('TESTED_SCREEN', params)));
    await waitFor(() => expect(field()).toHaveDisplayValue(comment));
  };
  await comeBack('Too slow');

  await waitFor(() => expect(screen.getByRole('radio', { name: BAD })).toBeEnabled());
  // The comment was kept, but the verdict has to be given again to record it.
  await press(BAD);
  await app.shows('Submitted By Dale Morrow');
  await waitFor(() => expect(screen.getByRole('radio', { name: BAD })).toBeEnabled());
  expect(screen.queryByText('Not saved yet')).toBeNull();
  // The same once more for a correction: the first PATCH gets a 500, the comment survives the
  // return, and "Try again" sends it with success.
  await app.world.disturb({ method: 'PATCH', path: '**/observations/*', status: 500 });
  await fireEvent.changeText(field(), 'Far too slow');
  await fireEvent(field(), 'blur');
  await app.shows('Not saved yet');
  await comeBack('Far too slow');
  await fireEvent.press(await app.shows('Try again'));
  await waitFor(() => expect(screen.queryByText('Not saved yet')).toBeNull());
  expect(await app.world.calls('PATCH', '**/observations/*')).toMatchObject([
    { status: 500 },
    { status: 204, body: { status: 'NOT_QUALIFIED', comment: 'Far too slow' } },
  ]);
});

it('says that a comment isn’t saved which was left while the record was asked for anew', async () => {
  const app = await openRecorded();
  const field = screen.getByLabelText('Enter explanation (optional)');
  await fireEvent.changeText(field, 'Friendly');
  await app.world.disturb({ method: 'GET', path: 'v2/stores/*/opportunities/*', delay: 300 });
  // Asking for the record makes the field read-only for as long as the delayed answer takes.
  await app.dispatch(detailsFetch.request(undefined, params));
  // A field that can't be typed in for the moment is left all the same.
  expect(field.props.editable).toBe(false);
  // Calls the handler directly because fireEvent passes over a text input that isn't editable.
  await act(async () => field.props.onBlur());
  await app.shows('Not saved yet');
  await fireEvent.press(await app.shows('Try again'));
  await waitFor(() => expect(screen.queryByText('Not saved yet')).toBeNull());
  // The pattern matches any PATCH, so a single entry shows that leaving the field sent nothing by
  // itself and that the retry sent the comment once.
  expect(await app.world.calls('PATCH', '**')).toMatchObject([{ body: { comment: 'Friendly' } }]);
});

/** What is recorded of the first task, and a colleague on another device who changes it. */
async function openWithColleague() {
  const app = await openRecorded();
  // Reads the backend's data at each call. The defaults turn a missing store or opportunity into
  // undefined fields instead of an exception, and `at(-1)` takes the latest observation.
  const held = async () => {
    const { [params.storeId]: opportunities = [] } = await app.world.held('opportunities');
    const { tasks = [] } = opportunities.find(({ id }) => id === params.id) ?? {};
    const [task] = tasks;
    return { taskId: task?.id, observation: task?.taskObservations.at(-1) };
  };
  // The ids are taken once, so the colleague keeps correcting the observation that was recorded on
  // opening.
  const { taskId, observation } = await held();
  const { idToken } = await app.world.signIn('ben.okafor');
  const path = `/v2/stores/${params.storeId}/opportunities/${params.id}/tasks/${taskId}/observations/${observation?.id}`;
  const ids = { opportunityId: params.id, opportunityTaskId: taskId, shiftInstanceId: 0 };
  // Starts from what is on record now, so a change of the photo alone keeps the verdict and
  // comment; `change` comes last and overrides them. Expecting a 204 makes a refused correction
  // fail here and not in some later check.
  const correct = async (change: Record<string, unknown>) => {
    const { status, comment } = { ...(await held()).observation };
    const body = { ...ids, status, comment, imageBase64: '', ...change };
    expect(await app.world.ask('PATCH', path, body, idToken)).toMatchObject({ status: 204 });
  };
  return { ...app, getRecorded: async () => (await held()).observation, correct };
}

it.each([
  ['Slow at noon', false],
  ['Slow at night', true],
])(
  'shows a colleague’s comment before another one takes its place: “%s”, after a refresh: %s',
  async (comment, isRefreshed) => {
    const app = await openWithColleague();
    await app.correct({ comment });

    const field = screen.getByLabelText('Enter explanation (optional)');
    await fireEvent.changeText(field, 'Friendly');
    if (isRefreshed) {
      // The comment has to be in the state before the refresh; otherwise the refresh wouldn't meet
      // an unsaved comment, which is the case to be tested.
      const begun = () => selectBegunObservation(app.getState(), { ...params, taskId: 3101001 });
      await waitFor(() => expect(begun()).toMatchObject({ comment: 'Friendly' }));
      await app.dispatch(detailsFetch.request(undefined, params));
      // Searches the whole slice as text, so the test doesn't depend on how the slice is laid out.
      await waitFor(() => expect(JSON.stringify(app.getState().stores)).toContain(comment));
    }
    await fireEvent(field, 'blur');
    // Leaving the field must bring up the colleague's comment in a modal while theirs stays on
    // record.
    await waitFor(() =>
      expect(app.getState().modal.params).toMatchObject({
        subtitle: expect.stringContaining(`“${comment}”`),
        isWhole: true,
      }),
    );
    expect((await app.getRecorded())?.comment).toBe(comment);
    // Having seen the other comment, the user may replace it, and the retry does so.
    await fireEvent.press(await app.shows('Try again'));
    await waitFor(async () => expect((await app.getRecorded())?.comment).toBe('Friendly'));
    expect(field).toHaveDisplayValue('Friendly');
  },
);

it('replaces a colleague’s photo only once its user knows of it, and deletes none unseen', async () => {
  const app = await openWithColleague();
  const getPhoto = async () => (await app.getRecorded())?.imageUrl;
  const photograph = (imageBase64: string) => app.correct({ imageBase64, contentTypes: ['PHOTO'] });
  const isReady = () =>
    waitFor(() => expect(screen.getByRole('radio', { name: GOOD })).toBeEnabled());
  // Waits for the radios, then for exactly one change more than were counted right before the
  // press, so earlier changes don't disturb the count.
  const deletePhoto = async () => {
    await isReady();
    const changes = () => app.world.calls('PATCH', '**');
    const { length } = await changes();
    await fireEvent.press(screen.getByRole('button', { name: 'Delete photo' }));
    await waitFor(async () => expect(await changes()).toHaveLength(length + 1));
  };
  await photograph('AAAA');
  const theirs = await getPhoto();
  // The colleague's photo is on record, but this screen hasn't shown it. The own photo is
  // therefore held back with a notice, and theirs stays.
  await takeOne('documents/own.jpg');
  const told = /^There is another photo on record/;
  await waitFor(() => expect(app.notice().subtitle).toMatch(told));
  await app.dispatch(closeModal());
  expect(await getPhoto()).toBe(theirs);

  // Without one's own, theirs shows, and stays.
  await deletePhoto();
  expect(await getPhoto()).toBe(theirs);
  await isReady();
  // The photo changes again behind the screen's back. The first deletion must leave this unseen
  // one alone, and the second, once it is known, removes it.
  await photograph('BBBB');
  await deletePhoto();
  expect(await getPhoto()).toBeDefined();
  await deletePhoto();
  expect(await getPhoto()).toBeUndefined();

  // A refresh brings theirs under one's own that has failed.
  await isReady();
  // Fails the next PATCH only, which is the own photo's; the colleague's correction after it goes
  // through.
  await app.world.disturb({ method: 'PATCH', path: '**/observations/*', status: 500 });
  await takeOne('documents/own.jpg');
  await waitFor(() => expect(app.notice().subtitle).toMatch(/500/));
  const tryAgain = async () => {
    await isReady();
    await fireEvent.press(await app.shows('Try again'));
  };
  await photograph('CCCC');
  const last = (await getPhoto()) ?? '';
  await app.dispatch(detailsFetch.request(undefined, params));
  // Makes sure that the refresh has brought the new address before the retry starts.
  await waitFor(() => expect(JSON.stringify(app.getState().stores)).toContain(last));
  await app.dispatch(closeModal());
  // Having the address in the state doesn't count as having told the user: the first retry gives
  // the notice and leaves the photo, and only the second replaces it.
  await tryAgain();
  await waitFor(() => expect(app.notice().subtitle).toMatch(told));
  expect(await getPhoto()).toBe(last);
  await tryAgain();
  await waitFor(async () => expect(await getPhoto()).not.toBe(last));
});

it('keeps what was begun for a task out of another opportunity’s task of the same number', async () => {
  const app = await open();
  const field = () => screen.getByLabelText('Enter explanation (optional)');
  await app.shows(/\(1\/4 - /);
  await fireEvent.changeText(field(), 'Too slow');
  const known = selectOpportunityDetails(app.getState(), params.storeId, params.id);
  const other = { ...params, id: 310101 };
  // The other opportunity gets the body of the first with just its id and title changed, so the
  // task numbers of the two are the same.
  await app.world.disturb({
    path: `v2/stores/${other.storeId}/opportunities/${other.id}`,
    status: 200,
    body: { ...known, id: other.id, title: 'Another one' },
  });
  // Pushes the second screen on top instead of replacing the first, so the first one's unsaved
  // comment is still around.
  await act(() => navigationRef.dispatch(StackActions.push('TESTED_SCREEN', other)));
  await app.shows('Another one');
  expect(field()).toHaveDisplayValue('');
});

it('lets nobody record anything before the restaurant has chosen, and takes a double press for one', async () => {
  const app = await open({ showSelection: true });
  const button = await app.shows('Select');
  expect(screen.queryAllByRole('radio')).toEqual([]);
  const select = () => fireEvent.press(button);
  // Both presses come before the screen can react. The list must end with the id once; a toggle
  // would leave it empty, and plain appending would hold it twice.
  await atOnce(select, select);
  expect(selectChosenOpportunities(app.getState(), params.storeId)).toEqual([params.id]);
});

it('tells what was done in a past week, and changes nothing of it', async () => {
  const app = await open({ id: 310104, isHistoryMode: true });
  await fireEvent.press(await app.shows(/^Watch the packing/));
  // findAllByRole rejects when there are no radios, so the loop can't pass by having nothing to
  // check.
  for (const radio of await screen.findAllByRole('radio')) expect(radio).toBeDisabled();
});
