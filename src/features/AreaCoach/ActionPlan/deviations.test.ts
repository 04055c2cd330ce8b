/*
 * Checks how deviations are grouped by level and how a saved action is put among them. The
 * builders fill in the fields a case doesn't care about. Both functions work on plain objects, so
 * no store is needed.
 */
import { putSavedAction, splitDeviations } from './deviations';
import type { TActionPlanDeviation, TSavedAction } from './types';

const entry = (rest: Partial<TActionPlanDeviation>): TActionPlanDeviation => ({
  id: 0,
  categoryName: '',
  subcategoryName: '',
  name: '',
  actions: [],
  ...rest,
});
const standard = (code: string, id = 0) => entry({ id, dataType: 'Standard', itemCode: code });
const chosen = (scoring: string, parentCode: string) =>
  entry({ dataType: 'Picklist', scoring, parentCode });

// A choice is two letters, the scoring and the standard it was made for: YB is a yellow choice for
// B. In the first case A has both colours and stays red, C is red, and B alone is all yellow.
it.each([
  ['red and yellow', ['RA', 'YA', 'YB', 'RC'], { R: ['A', 'C'], Y: ['B'] }],
  ['only red', ['RA'], { R: ['A', 'B', 'C'] }],
  ['only yellow', ['YA'], { Y: ['A', 'B', 'C'] }],
  ['yellow only beside red', ['RA', 'YA'], { R: ['A', 'B', 'C'] }],
])('groups standards by what was chosen for them: %s', (_, choices, expected) => {
  const entries = [
    ...choices.map(([scoring = '', parent = '']) => chosen(scoring, parent)),
    ...['A', 'B', 'C'].map((code) => standard(code)),
  ];
  const groups = Object.entries(splitDeviations(entries));
  expect(
    Object.fromEntries(groups.map(([level, all]) => [level, all.map((e) => e.itemCode)])),
  ).toEqual(expected);
});

it('puts a saved action first, or in its place, and leaves the others alone', () => {
  const saved = (rest: Partial<TSavedAction>): TSavedAction => ({
    id: 5,
    action: 'Weigh the boxes',
    assignee: 'Ben',
    deviationId: 2,
    actionType: 'CREATE',
    ...rest,
  });
  const before = { R: [standard('A', 1)], Y: [standard('B', 2)] };
  const created = putSavedAction(putSavedAction(before, saved({})), saved({ id: 6 }));
  expect(created.Y?.[0]?.actions.map(({ id }) => id)).toEqual([6, 5]);
  // Compared by identity, since memoized cards rely on it.
  expect(created.R).toBe(before.R);
  expect(putSavedAction(created, saved({ id: 6 }))).toEqual(created);

  // Action 5 is updated and stays second, behind 6.
  const updated = putSavedAction(created, saved({ actionType: 'UPDATE', assignee: 'Mia' }));
  expect(updated.Y?.[0]?.actions.map(({ assignee }) => assignee)).toEqual(['Ben', 'Mia']);
  // No level has a deviation 9, so the very same object comes back.
  expect(putSavedAction(created, saved({ deviationId: 9 }))).toBe(created);
});
