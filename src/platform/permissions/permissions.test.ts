import { createPermissions, type TPermissionStatus } from './createPermissions';

it.each<
  [known: TPermissionStatus | Error, answer: TPermissionStatus, result: string, asked: number]
>([
  ['granted', 'denied', 'granted', 0],
  ['blocked', 'granted', 'blocked', 0],
  ['unavailable', 'granted', 'unavailable', 0],
  ['denied', 'granted', 'granted', 1],
  ['denied', 'blocked', 'blocked', 1],
  [new Error('no such service'), 'granted', 'unavailable', 0],
])('with %s known and %s answered gives %s', async (known, answer, result, asked) => {
  const ask = jest.fn(async () => answer);
  const { checkPermission, requestPermission } = createPermissions({
    check: async () => {
      if (known instanceof Error) throw known;
      return known;
    },
    ask,
  });
  expect(await requestPermission('camera')).toBe(result);
  expect(ask).toHaveBeenCalledTimes(asked);
  expect(await checkPermission('camera')).toBe(known instanceof Error ? 'unavailable' : known);
});
