/*
 * Checks which questions of a dynamic routine are drawn, and what stands around them: follow-up
 * headers, the snooze menu and the thermometer bar. Most tests use the start helper, which renders
 * a container per question and then loads the routine into the store, so the questions reach the
 * screen through the selectors. The test of a past routine renders the header alone and loads
 * history details instead.
 */
import { place, question, startRoutine } from '@play/startRoutine';
import { screen } from '@testing-library/react-native';
import { toggleFeatures } from '@/config/featureToggles/actions';
import { EFeatureToggleNames } from '@/config/featureToggles/constants';
import { fetchChecklistHistoryDetailsSuccess } from '@/features/RoutineHistory/actions';
import { fetchChecklistsV2Success } from '@/features/Routines/lists/actions';
import type { TChecklistItem } from '@/features/Routines/questions/types';
import { fetchEquipmentSuccess } from '@/features/StoreProfile/actions';
import { CheckListItemContainer } from './CheckListItemContainer';
import { HeaderFollowUpQuestion } from './HeaderFollowUpQuestion';

const { storeId, checklistId, sectionId } = place;
/**
 * Makes a follow-up of question 1, so a test that uses it needs a parent with that id.
 */
const followUp = (id: number, status: 'PENDING' | 'FULFILLED', fields = {}) =>
  question({ id, name: `Follow-up ${id}`, dependency: { parentItemId: 1, status }, ...fields });

/**
 * The containers are rendered before the store holds their questions and draw nothing until the
 * routine is loaded. Only the question with id 1 counts as the first of its section.
 */
async function start(items: TChecklistItem[]) {
  const app = await startRoutine([], {
    content: items.map(({ id }) => (
      <CheckListItemContainer key={id} {...place} itemId={id} isFirstItem={id === 1} />
    )),
  });
  const name = EFeatureToggleNames.DEV_DYNAMIC_ROUTINE;
  await app.dispatch(toggleFeatures({ [name]: { name, isEnabled: true } }));
  // The due date lies far ahead, so the routine isn't overdue on whatever day the tests run.
  const routine = {
    id: checklistId,
    name: 'Start of shift',
    status: 'IN_PROGRESS',
    dueDate: '2999-01-01T10:00:00Z',
    sections: [{ id: sectionId, name: 'Kitchen', items }],
  };
  const meta = { storeId, shiftId: 9, status: '', type: 'MANDATORY_ROUTINE' } as const;
  await app.dispatch(
    fetchChecklistsV2Success([routine], { ...meta, stateKey: 'dataMandatoryRoutines' }),
  );
  return app;
}

it('shows the follow-ups that an answer has led to, counted and numbered', async () => {
  // Of the four, 2 is still pending and 5 is snoozed, which leaves 3 and 4. They are numbered 1
  // and 2 by what is visible, not by their place in this list.
  const dependents = [2, 5, 3, 4];
  const snooze = { id: 1, expiredAt: '', status: 'SNOOZED' } as const;
  await start([
    question({ id: 1, name: 'Parent', value: 'no', dependents }),
    followUp(2, 'PENDING'),
    followUp(5, 'FULFILLED', { snooze }),
    followUp(3, 'FULFILLED'),
    followUp(4, 'FULFILLED'),
  ]);
  expect(screen.queryByText(/Follow-up [25]/)).toBeNull();
  // One match means that the heading stands above the first visible follow-up and isn't repeated
  // above the second.
  expect(screen.getAllByText('FOLLOW-UP QUESTIONS (2)')).toHaveLength(1);
  expect(screen.getByText('1. Follow-up 3')).toBeOnTheScreen();
  expect(screen.getByText('2. Follow-up 4')).toBeOnTheScreen();
});

it('counts them above the first that was asked in a past routine, too', async () => {
  const { dispatch } = await startRoutine([], {
    content: <HeaderFollowUpQuestion isHistory parentItemId={1} itemId={3} />,
  });
  // Follow-up 2 is snoozed, so 3 is the first one shown. That is why the header rendered for item
  // 3 has the heading, with a count of 1.
  const items = [
    question({ id: 1, dependents: [2, 3] }),
    followUp(2, 'FULFILLED', { snooze: { id: 1, expiredAt: '', status: 'SNOOZED' } }),
    followUp(3, 'FULFILLED'),
  ];
  const sections = [{ id: sectionId, name: 'Kitchen', items }];
  const routine = { id: checklistId, name: 'Start of shift', status: 'COMPLETED', sections };
  await dispatch(fetchChecklistHistoryDetailsSuccess(routine, { id: checklistId }));
  expect(screen.getByText('FOLLOW-UP QUESTIONS (1)')).toBeOnTheScreen();
});

it('lets only what is still open be put off, and hides it then', async () => {
  const snoozeOptions = [{ id: 1, name: 'NEXT_SHIFT', maxSnoozeTimestamp: '' } as const];
  const snooze = { id: 1, expiredAt: '', status: 'SNOOZED' } as const;
  // All three offer the same snooze options; they differ only in having an answer or a snooze, so
  // each expectation below rests on that one difference.
  await start([
    question({ id: 1, name: 'Open', snoozeOptions }),
    question({ id: 2, name: 'Done', snoozeOptions, value: 'ok' }),
    question({ id: 3, name: 'Put off', snoozeOptions, snooze }),
  ]);
  expect(screen.getByLabelText('More: Open')).toBeOnTheScreen();
  expect(screen.queryByLabelText('More: Done')).toBeNull();
  expect(screen.queryByText('Put off')).toBeNull();
});

it('offers the thermometer once, above the first question that it can answer', async () => {
  const snooze = { id: 1, expiredAt: '', status: 'SNOOZED' } as const;
  const measured = { type: { name: 'TEMPERATURE' }, inputTypes: ['MFT' as const] };
  // The snoozed question could be measured too and comes before the fridge. The bar has to pass
  // over it, or it would vanish along with a question that isn't drawn.
  const { dispatch } = await start([
    question({ id: 1, name: 'Date' }),
    question({ id: 4, name: 'Put off', ...measured, snooze }),
    question({ id: 2, name: 'Fridge', ...measured }),
    question({ id: 3, name: 'Freezer', ...measured }),
  ]);
  // The questions alone don't bring up the bar: it appears once the restaurant's equipment
  // includes a thermometer.
  expect(screen.queryByText('Bluetooth thermometer')).toBeNull();
  const thermometer = { item: 'MULTI_FUNCTION_THERMOMETER', name: 'Thermometer', quantity: 1 };
  await dispatch(fetchEquipmentSuccess({ equipments: { 0: thermometer } }, { storeId }));
  // The matches come in the order of the screen, and the list must have exactly four entries, so
  // this checks the bar's position and that there is only one.
  expect(screen.getAllByText(/^(Date|Fridge|Freezer|Bluetooth thermometer)$/)).toMatchObject(
    ['Date', 'Bluetooth thermometer', 'Fridge', 'Freezer'].map((children) => ({
      props: { children },
    })),
  );
});
