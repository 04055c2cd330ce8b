/*
 * Runs the matrix inside a started routine and checks what a user would see and what gets
 * dispatched or saved. The first test draws its groups from the store, so dispatched changes come
 * back to the cells; the other two pass their items in directly. Each test starts a routine of its
 * own.
 */
import { answerField, place, question, startRoutine } from '@play/startRoutine';
import { fireEvent, screen } from '@testing-library/react-native';
import { useSelector } from 'react-redux';
import { toggleFeatures } from '@/config/featureToggles/actions';
import { EFeatureToggleNames } from '@/config/featureToggles/constants';
import { setChecklistItemPropertyFail } from '@/features/Routines/answers/actions';
import { selectChecklistSection } from '@/features/Routines/lists/selectors';
import { EStatusDependency } from '@/features/Routines/questions/constants';
import { ChecklistMatrix } from './ChecklistMatrix';

const GROUP = 50;
/**
 * The id is part of the name because the tests find a field by its label, such as "Cooler 3". The
 * type matters too: a cell draws an input for temperatures only.
 */
const cell = (id: number) =>
  question({
    id,
    name: `Cooler ${id}`,
    matrixQuestionTitle: `No. ${id}`,
    type: { name: 'TEMPERATURE' },
  });

function Matrix() {
  const { checklistId, sectionId } = place;
  const section = useSelector((state: Parameters<typeof selectChecklistSection>[0]) =>
    selectChecklistSection(state, checklistId, sectionId),
  );
  return section?.groups?.map((group) => <ChecklistMatrix key={group.id} {...place} {...group} />);
}

it('answers each of its questions under the address of the group, and shows how all stand', async () => {
  const groups = [{ id: GROUP, name: 'Coolers', items: [cell(1), cell(2), cell(3)] }];
  const { actions, dispatch } = await startRoutine([], {
    section: { groups },
    content: <Matrix />,
  });
  // A function, since the screen has to be queried anew after each change.
  const warnings = () => screen.queryAllByLabelText('Needs a look').length;

  // One mark, not two: a validation warning shows on the group's icon, while the cell's icon shows
  // failures only.
  await answerField('Cooler 1', '2000');
  expect(warnings()).toBe(1);
  await answerField('Cooler 1', '');
  expect(warnings()).toBe(0);

  await answerField('Cooler 3', '4');
  const meta = { ...place, groupId: GROUP, itemId: 3 };
  expect(actions.at(-1)).toMatchObject({ payload: { value: 4 }, meta });
  await dispatch(setChecklistItemPropertyFail(undefined, meta));
  // The cell's own mark, and that of the group.
  expect(warnings()).toBe(2);
});

it('is done without the questions that no answer led to', async () => {
  // Ties question 2 to a rejected answer to question 1.
  const dependency = { parentItemId: 1, status: EStatusDependency.REJECTED };
  const items = [
    { ...cell(1), value: 4 },
    { ...cell(2), dependency },
  ];
  const { dispatch } = await startRoutine([], {
    content: <ChecklistMatrix {...place} id={GROUP} items={items} />,
  });
  const name = EFeatureToggleNames.DEV_DYNAMIC_ROUTINE;
  // With the feature off, the unanswered question 2 would count as asked and keep the group from
  // being completed.
  await dispatch(toggleFeatures({ [name]: { name, isEnabled: true } }));
  // The cell's own mark, and that of the group.
  expect(screen.getAllByLabelText('Completed')).toHaveLength(2);
});

it('leaves a field alone when the cells before it go', async () => {
  const items = [1, 2, 3, 4, 5].map(cell);
  const matrix = (shown: typeof items) => <ChecklistMatrix {...place} id={GROUP} items={shown} />;
  const { answers, show } = await startRoutine([], { content: matrix(items) });
  for (const id of [2, 5]) await fireEvent.changeText(screen.getByLabelText(`Cooler ${id}`), '1');
  // Cells 2 to 5 each move up one place. They stay mounted because they keep their keys and their
  // parent.
  await show(matrix(items.slice(1)));
  // Half a number would have been saved by a field that goes.
  expect(answers()).toEqual([]);
});
