/*
 * Tests a section's list in a started app: how many questions are drawn, how a number still in its
 * field gets submitted, and when a press submits at all. `ChecklistItem` is wrapped to note what
 * is drawn, and the submissions are read from the actions the app recorded.
 */
import { place, question, startRoutine } from '@play/startRoutine';
import { fireEvent, screen, within } from '@testing-library/react-native';
import { setChecklistItemPropertySuccess } from '../../answers/actions';
import { submitChecklist } from '../../submissions/actions';
import { SectionQuestions } from './SectionQuestions';

/**
 * Ids in the order they were drawn. The `mock` prefix is what lets the hoisted factory below refer
 * to it.
 */
const mockDrawn: number[] = [];
jest.mock('@/features/RoutineInputs/components/ChecklistItem', () => {
  const { memo } = jest.requireActual('react');
  const actual = jest.requireActual('@/features/RoutineInputs/components/ChecklistItem');
  return {
    ChecklistItem: memo((props: { item: { id: number } }) => {
      // Inside `memo`, so a push means changed props and not just a parent that was drawn again.
      mockDrawn.push(props.item.id);
      return <actual.ChecklistItem {...props} />;
    }),
  };
});

const yesNo = { name: 'YESNO', values: [{ key: 'yes', description: 'Yes' }] };
const ask = (id: number, value?: string) =>
  question({ id, name: `Question ${id}`, type: yesNo, value });
const answerYes = (name: string) =>
  fireEvent.press(within(screen.getByLabelText(name)).getByText('Yes'));
const content = <SectionQuestions {...place} isOverdue openSection={() => {}} />;

it('builds only the first of many questions, and draws one again for its answer', async () => {
  const items = Array.from({ length: 500 }, (_, id) => ask(id + 1));
  await startRoutine(items, { content });
  expect(mockDrawn.length).toBeLessThan(50);

  // Emptied in place, as the mock pushes to this very array; from here on only the answer's draws
  // count.
  mockDrawn.length = 0;
  await answerYes('Question 3');
  expect(new Set(mockDrawn)).toEqual(new Set([3]));
});

it('takes the last number as it stands in its field', async () => {
  const count = question({ id: 1, name: 'Bottles', type: { name: 'INTEGER' } });
  const app = await startRoutine([count, ask(2, 'yes')], { content });
  const type = (text: string) => fireEvent.changeText(screen.getByLabelText('Bottles'), text);
  // "1x" isn't a number and keeps the button disabled. "12" enables it, and the press saves 12 and
  // submits without the field being left first.
  await type('1x');
  expect(screen.getByRole('button', { name: 'Submit' })).toBeDisabled();
  await type('12');
  await fireEvent.press(screen.getByText('Submit'));
  expect(app.answers()).toMatchObject([{ value: 12 }]);
  expect(app.payloadsOf(submitChecklist)).toHaveLength(1);
});

it('submits once, when every answer is there', async () => {
  const app = await startRoutine([ask(1), ask(2, 'yes')], { content });
  const submit = () => fireEvent.press(screen.getByText('Submit'));
  // The first press comes before question 1 has an answer, the second before its save is reported
  // as successful.
  await submit();
  await answerYes('Question 1');
  await submit();
  expect(app.payloadsOf(submitChecklist)).toEqual([]);

  await app.dispatch(setChecklistItemPropertySuccess(undefined, { ...place, itemId: 1 }));
  // Two presses, yet one submission is expected.
  await submit();
  await submit();
  expect(app.payloadsOf(submitChecklist)).toMatchObject([
    { checklistId: place.checklistId, isOverdue: true, isSuccessRoutine: false },
  ]);
});
