import { fetchChecklists } from '@/features/Routines/lists/actions';
import { dropUnsentNote, submitShiftNote, submitShiftNoteV2 } from '@/features/ShiftNotes/actions';
import { selectHasUnsentNotes, selectOwnUnsentNotes } from '@/features/ShiftNotes/selectors';
import { now } from '@/utils/clock';
import { createUuid } from '@/utils/random';
import { pass, type TApp, world } from '../device';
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
  const [waiting] = selectOwnUnsentNotes(getState());
  const id = waiting?.id ?? createUuid();
  const { id: userId = 0, assignedShift } = getState().profile;
  const meta = { noteId: id, userId, storeId: 1101, sentAt: now() };
  return { payload: { note: { id, value, photos: [] } }, meta, shiftId: assignedShift?.id ?? 0 };
}

const common = {
  user: 'mia.hartley',
  isQueued: true,
  isOpen: ({ getState }: TApp) => selectHasUnsentNotes(getState()),
  discard({ getState, dispatch }: TApp) {
    for (const { id } of selectOwnUnsentNotes(getState())) dispatch(dropUnsentNote(id));
  },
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
describeOnce('a note in a line of the shift’s routine', {
  ...common,
  canChange: true,
  call: /^PUT .*items/,
  async open({ getState, dispatch }) {
    const { id: shiftId = 0 } = getState().profile.assignedShift ?? {};
    dispatch(fetchChecklists(undefined, { storeId: 1101, shiftId }));
    await pass(3000);
    ({ routineId } = await findLines());
  },
  send(app, words) {
    const { payload, meta } = write(app, words);
    app.dispatch(submitShiftNote(payload, { ...meta, routineId }));
  },
});
