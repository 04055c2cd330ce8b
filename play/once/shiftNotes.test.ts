/*
 * Runs shift notes through describeOnce in four forms: a note left with the shift, one in a line
 * of a routine, a photo, and a removal. Two more tests cover photos when a call arrived but the
 * app never got its answer. What was sent is checked against the routines that the back end holds,
 * read by findLines. openLines fills the shared routineId, so it has to run before anything that
 * uses a line.
 */
import { selectIsModalVisible } from '@/components/modals/selectors';
import { fetchChecklists } from '@/features/Routines/lists/actions';
import {
  dropUnsentNote,
  linesFetch,
  removeShiftNote,
  submitShiftNote,
  submitShiftNoteV2,
} from '@/features/ShiftNotes/actions';
import {
  selectHasUnsentNotes,
  selectOwnUnsentNotes,
  selectSubmittedNotes,
} from '@/features/ShiftNotes/selectors';
import { files } from '@/platform/files';
import { now } from '@/utils/clock';
import { createUuid } from '@/utils/random';
import { answerWith, breakOff, FAULTS, network, pass, startApp, type TApp, world } from '../device';
import { describeOnce } from '../onceTable';

jest.mock('@/navigation/service');
jest.mock('@/config/build', () => ({
  ...jest.requireActual('@/config/build'),
  API_ENVIRONMENT: 'dev',
}));

async function findLines() {
  const { byId } = await world.held('routines');
  const routine = Object.values(byId).find(
    ({ storeId, template }) => storeId === 1101 && template.group === 'SHIFT_NOTES',
  );
  const lines = routine?.sections.flatMap(({ items }) => items) ?? [];
  return { routineId: routine?.id ?? 0, lines };
}

/** The note that still waits is the one in the form. */
function write({ getState }: TApp, value: string) {
  // A resend keeps the id of the first unsent note, so changed words go out under the same id.
  // Once nothing waits, the next note gets a fresh one.
  const [waiting] = selectOwnUnsentNotes(getState());
  const id = waiting?.id ?? createUuid();
  const { id: userId = 0, assignedShift } = getState().profile;
  const meta = { noteId: id, userId, storeId: 1101, sentAt: now() };
  return { payload: { note: { id, value, photos: [] } }, meta, shiftId: assignedShift?.id ?? 0 };
}

const common = {
  user: 'mia.hartley',
  isQueued: true,
  canRepeat: true,
  isOpen: ({ getState }: TApp) => selectHasUnsentNotes(getState()),
  discard({ getState, dispatch }: TApp) {
    for (const { id } of selectOwnUnsentNotes(getState())) dispatch(dropUnsentNote(id));
  },
  // Lines without a value are left out, so an untouched routine counts as no notes.
  held: async () =>
    (await findLines()).lines.flatMap(({ value }) => (value ? [String(value)] : [])),
};

describeOnce('a note that is left with the shift', {
  ...common,
  call: /^POST .*shift-notes$/,
  open: () => {},
  send(app, words) {
    const { payload, meta, shiftId } = write(app, words);
    app.dispatch(submitShiftNoteV2(payload, { ...meta, shiftId }));
  },
});

let routineId = 0;
async function openLines({ getState, dispatch }: TApp) {
  const { id: shiftId = 0 } = getState().profile.assignedShift ?? {};
  dispatch(fetchChecklists(undefined, { storeId: 1101, shiftId }));
  await pass(3000);
  // The id comes from the back end's data, not from the app's state, and is kept for send, rival
  // and the removal below.
  ({ routineId } = await findLines());
}

/**
 * open runs again when a test starts the app anew. The flag keeps that second run from writing the
 * note back after its removal has arrived, which would make held report nothing removed.
 */
let isPrepared = false;
beforeEach(() => {
  isPrepared = false;
});
describeOnce('a note in a line of the shift’s routine', {
  ...common,
  canChange: true,
  call: /^PUT .*items/,
  open: openLines,
  send(app, words) {
    const { payload, meta } = write(app, words);
    app.dispatch(submitShiftNote(payload, { ...meta, routineId }));
  },
  /** The same line looks free to a colleague. */
  async rival(value) {
    const { lines } = await findLines();
    // Lines that hold a value are passed over: if the author's note has arrived, the colleague
    // takes the next free line, otherwise the one that is still empty.
    const line = lines.find((one) => !one.value);
    const { idToken } = await world.signIn('ben.okafor');
    const body = { contentType: ['VALUE'], id: line?.id, type: 'TEXT', value };
    await world.ask('PUT', `/checklists/${routineId}/items/${line?.id}`, body, idToken);
  },
});

async function sendWithPhoto(app: TApp, words: string) {
  const { payload, meta, shiftId } = write(app, words);
  const [waiting] = selectOwnUnsentNotes(app.getState());
  const photos = waiting?.photos ?? ['documents/photos/till.jpg'];
  // Only a first send creates the file; a resend takes the photos that the waiting note already
  // has.
  if (!waiting) await files.writeText('documents/photos/till.jpg', 'till');
  app.dispatch(submitShiftNoteV2({ note: { ...payload.note, photos } }, { ...meta, shiftId }));
}
async function findPhotos() {
  const { lines } = await findLines();
  // One entry per attachment, so a photo stored twice shows up: a note 'X' with two attachments
  // gives ['X', 'X'], where the tests want one.
  return lines.flatMap(({ value, attachments }) => attachments.map(() => String(value)));
}

describeOnce('a photo of a note', {
  ...common,
  does: ['sends it again'],
  call: /^POST .*attachments$/,
  open: () => {},
  send: sendWithPhoto,
  held: findPhotos,
});

it('a photo isn’t looked for when the app ended before its turn: it goes out with the next start', async () => {
  const app = await startApp();
  await app.signIn(common.user);
  // The note is delivered before its answer is replaced, so the back end has it though the app
  // doesn't hear so. Nothing is sent by hand after the second start: a photo found then was sent
  // by the app itself.
  network.carry = async (call, config) => {
    const answer = await call.deliver();
    return /POST .*shift-notes$/.test(call.name) ? FAULTS['no answer'](call, config) : answer;
  };
  await sendWithPhoto(app, 'Till 1 is short');
  await pass(1000);
  await startApp();
  await pass(5000);
  expect(await findPhotos()).toEqual(['Till 1 is short']);
});

it.each([
  ['nothing', breakOff],
  ['504', answerWith(504, '{}')],
])(
  'nobody reads that a photo isn’t sent when it is there, but was answered with %s',
  async (_, befall) => {
    const app = await startApp();
    await app.signIn(common.user);
    // The fault stays in place for the whole test, so repeated attempts meet it too. A second
    // stored photo would make the list at the end too long.
    network.carry = async (call, config) => {
      const answer = await call.deliver();
      return /POST .*attachments$/.test(call.name) ? befall(call, config) : answer;
    };
    await sendWithPhoto(app, 'Till 1 is short');
    await pass(5000);
    expect(selectIsModalVisible(app.getState())).toBe(false);
    expect(common.isOpen(app)).toBe(false);
    expect(await findPhotos()).toEqual(['Till 1 is short']);
  },
);

const findShown = ({ getState }: TApp, words: string) =>
  selectSubmittedNotes(getState(), routineId)?.find(({ noteContent }) => noteContent === words);

/**
 * Has to equal the first of describeOnce's WORDS, since send looks the note up by the words it is
 * given.
 */
const LEFT = 'Table four is wobbly';
describeOnce('the removal of a note', {
  user: common.user,
  does: ['sends it again'],
  isFleeting: true,
  // Sent again, it does no harm, so nobody waits for it.
  except: ['it arrives just after it was given up'],
  call: /^PUT .*items/,
  async open(app) {
    await openLines(app);
    const [line] = (await findLines()).lines;
    if (!isPrepared && line) {
      isPrepared = true;
      const { idToken } = await world.signIn('mia.hartley');
      const body = { contentType: ['VALUE'], id: line.id, type: 'TEXT', value: LEFT };
      await world.ask('PUT', `/checklists/${routineId}/items/${line.id}`, body, idToken);
    }
    app.dispatch(linesFetch.request(undefined, { routineId }));
    await pass(1000);
  },
  send(app, noteContent) {
    const { id: noteId = 0 } = findShown(app, noteContent) ?? {};
    const userId = app.getState().profile.id;
    const payload = { noteId, noteContent, onDone: () => {} };
    app.dispatch(removeShiftNote(payload, { routineId, userId }));
  },
  isOpen: (app) => findShown(app, LEFT) !== undefined,
  // Turned round, as the removal is what may happen once: when no line has LEFT any more this
  // gives [LEFT], which matches the expected [first]. While the note is still there, the list is
  // empty.
  held: async () => ((await findLines()).lines.some(({ value }) => value === LEFT) ? [] : [LEFT]),
});
