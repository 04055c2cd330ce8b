import { act, renderHook } from '@testing-library/react-native';
import { useRecordForm } from './useRecordForm';

it('keeps what was entered while the record is only confirmed, and follows it when it changes', async () => {
  const { result, rerender } = await renderHook(useRecordForm<{ ovens: number }>, {
    initialProps: { ovens: 1 },
  });
  await act(async () => result.current.change(({ ovens }) => ({ ovens: ovens + 1 })));
  await rerender({ ovens: 1 });
  expect(result.current.values).toEqual({ ovens: 2 });

  // The very record tells that nothing is left to save.
  for (const stored of [{ ovens: 2 }, { ovens: 5 }]) {
    await rerender(stored);
    expect(result.current.values).toBe(stored);
  }
});
