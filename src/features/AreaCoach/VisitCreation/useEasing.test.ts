import { act, renderHook } from '@testing-library/react-native';
import { useEasing } from './useEasing';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

it('rises by one each tenth of a second, and waits just before the end', async () => {
  const { result } = await renderHook(() => useEasing({ max: 99 }));
  const after = async (time: number) => {
    await act(async () => jest.advanceTimersByTime(time));
    return result.current.value;
  };
  expect(result.current.value).toBe(0);
  expect([await after(100), await after(4900), await after(4900)]).toEqual([1, 50, 99]);
  expect(await after(60_000)).toBe(99);
});

it('stays where it is once what it stands for is done', async () => {
  const { result } = await renderHook(() => useEasing({ max: 99 }));
  await act(async () => jest.advanceTimersByTime(1000));
  result.current.completeEasing();
  await act(async () => jest.advanceTimersByTime(1000));
  expect(result.current.value).toBe(10);
});
