/*
 * Takes one form through a change of its own, a change by others, a failed save and one that
 * succeeds, each step building on the state left by the last.
 */
import { act, renderHook } from '@testing-library/react-native';
import { useRecordForm } from './useRecordForm';

type TKitchen = { ovens: number; fryers: number };
type TProps = { stored: TKitchen; isLoading?: boolean };

it('keeps what is unsaved over a record that others change, and takes what a save brings', async () => {
  const { result, rerender } = await renderHook(
    ({ stored, isLoading = false }: TProps) =>
      useRecordForm(stored, { isLoading, hasFailed: false }),
    { initialProps: { stored: { ovens: 1, fryers: 1 } } },
  );
  await act(async () => result.current.change((values) => ({ ...values, ovens: 2 })));
  // Others changed only the fryers, so the merge has to keep 2 ovens from the form and take 3
  // fryers from the record.
  const changed = { ovens: 1, fryers: 3 };
  await rerender({ stored: changed });
  expect(result.current.values).toEqual({ ovens: 2, fryers: 3 });

  // A save that fails changes nothing.
  for (const isLoading of [true, false, true]) {
    // Loading ends with the same record object, which is how a failed save looks here.
    await rerender({ stored: changed, isLoading });
    expect(result.current.values).toEqual({ ovens: 2, fryers: 3 });
  }

  // The very record tells that nothing is left to save.
  for (const stored of [
    { ovens: 4, fryers: 3 },
    { ovens: 5, fryers: 5 },
  ]) {
    await rerender({ stored });
    expect(result.current.values).toBe(stored);
  }
});
