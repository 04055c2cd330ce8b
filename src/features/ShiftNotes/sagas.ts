/*
 * Loads summaries, details, history and lines when they are requested, and tells the user once per
 * shift what the shift before has left. A feature toggle decides whether that is told as numbers
 * or as the notes themselves. Both ways first compare the shift with the one remembered in the
 * store, then fetch, wait until typing rests, and check the assignment again before they open a
 * modal. The shift is remembered only after that check, so a run that was overtaken or failed
 * doesn't count as told.
 */
import { call, put, select } from 'typed-redux-saga';
import { selectAssignedShift, selectUserName } from '@/auth/profile/selectors';
import { whenTypingRests } from '@/components/inputs/typing';
import { openModal } from '@/components/modals/actions';
import { EModals } from '@/components/modals/constants';
import { selectFeatureDecisions } from '@/config/featureToggles/selectors';
import { dateNow } from '@/i18n/dates';
import { loadTask, sinceSaved } from '@/network/requestTask';
import { onEvery, onLatestOfEach } from '@/state/tasks';
import { now } from '@/utils/clock';
import { getDayDate } from '@/utils/dates';
import { HOUR_IN_MS } from '@/utils/time';
import {
  detailFetch,
  historyFetch,
  lastNotesDisplay,
  lineRemoval,
  lineSubmission,
  linesFetch,
  noteArrived,
  setIdPrevShift,
  setPreviousAssignedShiftId,
  summariesFetch,
} from './actions';
import {
  getNoteHistory,
  getNoteLines,
  getPreviousShiftNote,
  getShiftNoteDetail,
  getShiftNotes,
} from './api';
import { ENoteType } from './constants';
import { createSubmittedShiftNote, getNoteTypeCount, isWritten } from './records';
import { selectIdCurrentShiftPrevNotes, selectPreviousAssignedShiftId } from './selectors';
import type { TNoteLine } from './types';

const loadShiftNotes = loadTask(summariesFetch, ({ meta }) =>
  sinceSaved({ success: noteArrived }, () => getShiftNotes(meta.storeId, meta.offset)),
);
const loadDetail = loadTask(detailFetch, ({ meta }) =>
  getShiftNoteDetail(meta.checklistInstanceId),
);
const loadHistory = loadTask(historyFetch, ({ meta: { storeId, offset } }) =>
  getNoteHistory(storeId, { offset }),
);
const loadLines = loadTask(linesFetch, ({ meta }) =>
  sinceSaved([lineSubmission, lineRemoval], () => getNoteLines(meta.routineId)),
);

/** Whoever has taken another shift meanwhile hears of the notes for that one. */
function* isAssigned(shiftId: number) {
  return (yield* select(selectAssignedShift))?.id === shiftId;
}

/** How much the shift before has left, in numbers. */
function* tellInNumbers(shiftId: number) {
  // This shift has been told already, so not even a request goes out.
  if ((yield* select(selectIdCurrentShiftPrevNotes)) === shiftId) return;
  const summary = yield* call(getPreviousShiftNote, shiftId);
  yield* call(whenTypingRests);
  // The fetch and the wait both take time, so this check has to follow them; earlier it could miss
  // a change of shift.
  if (!(yield* isAssigned(shiftId))) return;
  // Remembered even when there is no summary, or a shift with nothing to tell would be asked about
  // again each time.
  yield* put(setIdPrevShift(shiftId));
  if (!summary) return;
  yield* put(
    openModal({
      name: EModals.SHIFT_NOTE_MODAL,
      params: {
        notes: getNoteTypeCount(summary, ENoteType.NOTE),
        correctiveActions: getNoteTypeCount(summary, ENoteType.CORRECTIVE_ACTION),
        questionWithComments: getNoteTypeCount(summary, ENoteType.COMMENT),
        checklistInstanceId: summary.checklistInstanceId,
      },
    }),
  );
}

/** Older notes are no news. */
const NEWS_AGE = 10 * HOUR_IN_MS;

/** What another leader wrote in the hours before, word for word. */
function* tellInFull(shiftId: number, storeId: number) {
  if ((yield* select(selectPreviousAssignedShiftId)) === shiftId) return;
  // The search starts yesterday because ten hours can reach across midnight: at 02:00 they go back
  // to 16:00 of the day before.
  const { items } = yield* call(getNoteHistory, storeId, {
    offset: 0,
    pageSize: 1,
    dateFrom: getDayDate(dateNow().subtract(1, 'day')),
    dateTo: getDayDate(),
  });
  const [latest] = items;
  // Without a latest routine the empty string parses to NaN. Both comparisons below are then
  // false, and no lines are fetched.
  const age = now() - Date.parse(latest?.submitTimestamp ?? '');
  // Handed in 3 hours ago is news, 12 hours ago is not, and neither is a time that lies ahead of
  // this clock. The user's own notes are left out by comparing names.
  const isNews = age > 0 && age < NEWS_AGE && latest?.lead !== (yield* select(selectUserName));
  const lines = latest && isNews ? yield* call(getNoteLines, latest.id) : [];
  yield* call(whenTypingRests);
  if (!(yield* isAssigned(shiftId))) return;
  // Set before the notes are counted, so a shift without news isn't looked up again.
  yield* put(setPreviousAssignedShiftId(shiftId));
  // A missing or unreadable time becomes 0 and sorts to the front; NaN would make the order
  // unreliable.
  const timeOf = ({ updatedAt = '' }: TNoteLine) => Date.parse(updatedAt) || 0;
  // The filter makes a new array, so the sort leaves the fetched one untouched.
  const written = lines.filter(isWritten).sort((one, other) => timeOf(one) - timeOf(other));
  const notes = written.map(createSubmittedShiftNote);
  if (notes.length === 0) return;
  yield* put(openModal({ name: EModals.LAST_SHIFT_NOTES, params: { notes } }));
}

/** Nobody has asked for this: where it fails, it is tried again when the network returns. */
const displayLastNotes = loadTask(lastNotesDisplay, function* ({ meta: { storeId } }) {
  const shift = yield* select(selectAssignedShift);
  if (!shift) return undefined;
  const { includeDynamicRoutine } = yield* select(selectFeatureDecisions);
  // Each way remembers its shift in a field of its own, so having told one doesn't silence the
  // other.
  if (includeDynamicRoutine()) yield* tellInNumbers(shift.id);
  else yield* tellInFull(shift.id, storeId);
  return undefined;
});

export function* shiftNotesSaga() {
  // A list that is refreshed and prolonged at once would get a hole. The next restaurant's can't wait.
  yield onLatestOfEach(summariesFetch.request, loadShiftNotes);
  yield onLatestOfEach(historyFetch.request, loadHistory);
  // Answers for details and lines replace the entry under their own id, so unlike the paged lists
  // they have no order of pages to keep.
  yield onEvery(detailFetch.request, loadDetail);
  yield onEvery(linesFetch.request, loadLines);
  yield onEvery(lastNotesDisplay.request, displayLastNotes);
}
