/*
 * Tests that a group showing only open questions keeps one on the screen while its user is still
 * correcting it, even though an answer to it has just been saved. `correctFirst` sets up that
 * moment, and each case then ends the correction in its own way. After that the first question
 * must be gone, the second still there, and only the final answer recorded.
 */
import { place, question, startRoutine } from '@play/startRoutine';
import { fireEvent, screen } from '@testing-library/react-native';
import { toggleFeatures } from '@/config/featureToggles/actions';
import { EFeatureToggleNames } from '@/config/featureToggles/constants';
import {
  setChecklistItemPropertyAdapter,
  setChecklistItemPropertyAdapterSuccess,
} from '../../answers/actions';
import { fetchChecklistsV2Success } from '../../lists/actions';
import { QuestionGroup } from './QuestionGroup';

const GROUP = 50;
/**
 * Goes with the loaded routine and with the answer, so that both name the same part of the state.
 */
const stateKey = 'dataMandatoryRoutines';
const cooler = (id: number) =>
  question({ id, name: `Cooler ${id}`, type: { name: 'TEMPERATURE' }, value: null });

/** The open questions of a group, with the first one saved while the user corrects it. */
async function correctFirst() {
  const { storeId, checklistId, sectionId } = place;
  const app = await startRoutine([], {
    content: <QuestionGroup {...place} groupId={GROUP} isOpenOnly />,
  });
  // The routine starts without items; its two questions arrive with the list loaded below, after
  // the toggle is on.
  const name = EFeatureToggleNames.DEV_DYNAMIC_ROUTINE;
  await app.dispatch(toggleFeatures({ [name]: { name, isEnabled: true } }));
  const groups = [{ id: GROUP, name: 'Coolers', items: [1, 2].map(cooler) }];
  const sections = [{ id: sectionId, name: 'Kitchen', groups }];
  const routine = { id: checklistId, name: 'Opening', status: 'IN_PROGRESS', sections };
  const request = { storeId, shiftId: 9, status: '', type: 'MANDATORY_ROUTINE', stateKey } as const;
  await app.dispatch(fetchChecklistsV2Success([routine], request));

  // The field holds 2 while a save of 4 goes through. The question now has an answer, yet it must
  // stay and keep the 2.
  await fireEvent.changeText(screen.getByLabelText('Cooler 1'), '2');
  const saved = { value: '4', notAvailable: false, contentType: ['VALUE' as const] };
  const meta = { ...place, groupId: GROUP, itemId: 1, stateKey } as const;
  await app.dispatch(setChecklistItemPropertyAdapter(saved, meta));
  await app.dispatch(setChecklistItemPropertyAdapterSuccess(storeId, { ...meta, isPhoto: false }));
  expect(screen.getByLabelText('Cooler 1')).toHaveProp('value', '2');
  return app;
}

/**
 * Each question has such a button, and the first belongs to "Cooler 1".
 */
async function pressFirstNA() {
  const [button] = screen.getAllByText('N/A');
  if (button) await fireEvent.press(button);
}

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

// Leaving the field turns the typed "2" into the number 2, while “N/A” drops it and saves null.
it.each([
  ['leaves the field', () => fireEvent(screen.getByLabelText('Cooler 1'), 'blur'), { value: 2 }],
  ['presses “N/A”', pressFirstNA, { value: null, notAvailable: true }],
])('keeps a question until its user %s, and saves just that', async (_, finish, answer) => {
  const { answers } = await correctFirst();
  await finish();
  // Lets what the finish has scheduled run in fake time before the results are read.
  await jest.advanceTimersByTimeAsync(1000);
  // A list of exactly one: a second saved answer would fail here.
  expect(answers()).toEqual([expect.objectContaining(answer)]);
  expect(screen.queryByLabelText('Cooler 1')).toBeNull();
  expect(screen.getByLabelText('Cooler 2')).toBeOnTheScreen();
});
