import { useCallback } from 'react';
import { useKeptState } from '@/components/hooks/useKeptState';
import { isSame, rebase, type TRecord } from '@/utils/records';

/**
 * A form's own copy of a stored record. It follows the record, whoever changes that, and what is
 * unsaved in the form stays over it, also when Android makes the screen anew. A screen has one such form.
 */
export function useRecordForm<Values extends Readonly<TRecord>>(
  stored: Values,
  /** How its save is getting on. */
  { isLoading: isSaving, hasFailed } = { isLoading: false, hasFailed: false },
  /** How what is unsaved is laid over a newer record. */
  merge: (now: Values, before: Values, after: Values) => Values = rebase,
) {
  const [form, setForm] = useKeptState('record', {
    stored,
    seen: stored,
    values: stored,
    isSaving,
  });
  if (form.stored !== stored || form.isSaving !== isSaving) {
    // What a save has brought is all there is, also where it isn't quite what was sent.
    const isSaved = form.isSaving && !isSaving && !hasFailed && !isSame(form.stored, stored);
    const values = isSaved ? stored : merge(stored, form.stored, form.values);
    setForm({ stored, seen: values === stored ? stored : form.seen, values, isSaving });
  }
  const change = useCallback(
    (update: (values: Values) => Values) =>
      setForm((current) => ({ ...current, values: update(current.values) })),
    [setForm],
  );
  return {
    values: form.values,
    /** What the record said before anything of it was changed here: what came later may be hidden. */
    seen: form.seen,
    change,
  };
}
