/*
 * Draws the questions of one section over real reducers, with no tasks running, so a test sees
 * what the components dispatch and how the state changes the rows. A start fills the store with a
 * profile and a routine and then renders either a row for each question or other content. Each row
 * sits in a profiler that writes its name into a list, which lets a test prove that answering one
 * question leaves the others undrawn. The input helpers work on whatever is on the screen.
 */
import { combineReducers } from '@reduxjs/toolkit';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { type ComponentProps, memo, Profiler, type ReactNode } from 'react';
import { Provider, useSelector } from 'react-redux';
import { updateProfile } from '@/auth/profile/actions';
import { profileReducer } from '@/auth/profile/reducer';
import type { TUserProfile } from '@/auth/profile/types';
import { BottomSheetProvider } from '@/components/bottomSheet/BottomSheetProvider';
import { modalReducer } from '@/components/modals/reducer';
import { featureToggleReducer } from '@/config/featureToggles/reducer';
import { bluetoothReducer } from '@/devices/reducer';
import { ChecklistItem } from '@/features/RoutineInputs/components/ChecklistItem';
import { actionsDraftsReducer, correctiveActionsReducer } from '@/features/RoutineInputs/reducer';
import { setChecklistItemProperty } from '@/features/Routines/answers/actions';
import { fetchChecklistsSuccess } from '@/features/Routines/lists/actions';
import { selectChecklistSectionItems } from '@/features/Routines/lists/selectors';
import type { TChecklistItem, TChecklistSection } from '@/features/Routines/questions/types';
import { checklistsReducer } from '@/features/Routines/reducer';
import { EShiftType } from '@/features/ShiftSelection/constants';
import { storeProfileReducer } from '@/features/StoreProfile/reducer';
import { networkReducer } from '@/network/connectivity/reducer';
import { createLoadingReducer } from '@/state/loading';
import { startStore } from './startStore';

const reducer = combineReducers({
  checklists: checklistsReducer,
  actionsDrafts: actionsDraftsReducer,
  correctiveActions: correctiveActionsReducer,
  featureToggles: featureToggleReducer,
  loading: createLoadingReducer(),
  modal: modalReducer,
  bluetoothConnection: bluetoothReducer,
  network: networkReducer,
  profile: profileReducer,
  storeProfile: storeProfileReducer,
});

/**
 * The routine put into the state, the selector and the rows all have to use the same ids, or the
 * rows would ask for questions that aren't there.
 */
const STORE = 5;
const ROUTINE = 12;
const SECTION = 3;
export const place = { storeId: STORE, checklistId: ROUTINE, sectionId: SECTION };

export const question = (fields: Partial<TChecklistItem>): TChecklistItem => ({
  id: 1,
  name: 'Question',
  type: { name: 'TEXT' },
  value: null,
  ...fields,
});

const Row = ({ item }: { item: TChecklistItem }) => (
  <ChecklistItem item={item} checklistId={ROUTINE} sectionId={SECTION} />
);
/** A row that reports by name when anything in it is drawn. */
const WatchedRow = memo(function WatchedRow(props: ComponentProps<typeof Row> & TWatch) {
  // The profiler hands its id to the callback as the first argument, and that is how the
  // question's name gets into the list. It reports changes deep inside the row too, while memo
  // keeps out a parent's redraw that brings the same item and callback.
  return (
    <Profiler id={props.item.name} onRender={props.onDraw}>
      <Row {...props} />
    </Profiler>
  );
});
type TWatch = { onDraw: (name: string) => void };

function Questions({ onDraw }: TWatch) {
  const items = useSelector((state: ReturnType<typeof reducer>) =>
    selectChecklistSectionItems(state, ROUTINE, SECTION),
  );
  // An item that keeps its identity in the state isn't drawn again. If a reducer copied every item
  // on each answer, all the names would show up in the list.
  return items.map((item) => <WatchedRow key={item.id} item={item} onDraw={onDraw} />);
}

type TOptions = {
  profile?: TUserProfile;
  section?: Partial<TChecklistSection>;
  /** In place of one row for each question. */
  content?: ReactNode;
  /** What else the screen shows. */
  beside?: ReactNode;
};

/** For unit tests: the questions of a section as the user sees them, over the real state. */
export async function startRoutine(items: TChecklistItem[], options: TOptions = {}) {
  // The first drawing is recorded as well, so a test that counts later ones has to leave those
  // names out.
  const drawn: string[] = [];
  // Made once for each start: a new function at every redraw would defeat the memo of the rows.
  const onDraw = (name: string) => void drawn.push(name);
  const { profile, section, content = <Questions onDraw={onDraw} />, beside } = options;
  const app = startStore(reducer);
  const assignedShift = {
    id: 9,
    storeId: STORE,
    shiftType: EShiftType.DAY,
    startTimestamp: '2026-03-02T08:00:00Z',
    endTimestamp: '2026-03-02T16:00:00Z',
  };
  // A shift given in the profile replaces this one whole.
  app.dispatch(updateProfile({ assignedShift, ...profile }));
  // The section's fields come last, so items given there win over the first argument.
  const sections = [{ id: SECTION, name: 'Kitchen', items, ...section }];
  const routine = { id: ROUTINE, name: 'Start of shift', status: 'NOT_STARTED', sections };
  // Names the same store and shift, 5 and 9, as the default profile.
  app.dispatch(fetchChecklistsSuccess([routine], { storeId: STORE, shiftId: 9 }));
  // What stands beside shares the store but is outside the bottom sheet's provider.
  const draw = (shown: ReactNode) => (
    <Provider store={app.store}>
      <BottomSheetProvider>{shown}</BottomSheetProvider>
      {beside}
    </Provider>
  );
  const { rerender } = await render(draw(content));
  return {
    ...app,
    // Takes the place of the plain dispatch spread in above. Await it, so that the rows have been
    // drawn from the new state before anything is checked.
    dispatch: (action: Parameters<typeof app.dispatch>[0]) => act(() => void app.dispatch(action)),
    /** The names of the questions whose rows were drawn. */
    drawn,
    // Changes what is shown over the same store, so answers given before are still there.
    show: (shown: ReactNode) => rerender(draw(shown)),
    /** What was to be saved, in its order. */
    answers: () => app.payloadsOf(setChecklistItemProperty),
  };
}

/** Types into a field and leaves it. */
export async function answerField(name: string, text: string) {
  // Each step is awaited, so the handler for leaving the field already belongs to the drawing with
  // the new text.
  const field = screen.getByLabelText(name);
  await fireEvent.changeText(field, text);
  await fireEvent(field, 'blur');
}
/**
 * Throws at once if the text isn't on the screen or is there more than once; it doesn't wait for
 * it.
 */
export const press = (name: string) => fireEvent.press(screen.getByText(name));

export { atOnce } from './atOnce';
