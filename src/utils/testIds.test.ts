/*
 * Checks how test ids are composed, and that those of list items are added to the parent record on
 * demand.
 */
import {
  assignDynamicTestIDObject,
  createParentTestIDObject,
  isDynamicTestIDObjectKey,
} from './testIds';

it('names elements after their component, and list items after their family', () => {
  const testIds = createParentTestIDObject('RoutineGroup', ['Header', 'RoutineGroupItem@']);
  expect(testIds).toEqual({ Header: { testID: 'RoutineGroup_Header' } });

  const item = assignDynamicTestIDObject(testIds, 'RoutineGroupItem@', 3);
  expect(item).toEqual({ testID: 'RoutineGroupItem@_3' });
  // The second call finds the object filed under "RoutineGroupItem@3". That key has no underscore,
  // unlike the test id.
  expect(assignDynamicTestIDObject(testIds, 'RoutineGroupItem@', 3)).toBe(item);
  expect(Object.keys(testIds)).toEqual(['Header', 'RoutineGroupItem@3']);
});

it('refuses a component without a name, but takes an empty one', () => {
  expect(() => createParentTestIDObject(undefined, ['Header'])).toThrow(
    'componentName is required',
  );
  // An empty name is left out of the join, along with its underscore.
  expect(createParentTestIDObject('', ['Header'])).toEqual({ Header: { testID: 'Header' } });
});

it('takes "@" for a family only behind a name', () => {
  expect(['Item@', '@Item', 'Item'].map(isDynamicTestIDObjectKey)).toEqual([true, false, false]);
});
