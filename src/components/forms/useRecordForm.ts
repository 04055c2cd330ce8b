import { useCallback, useState } from 'react';
import { rebase, type TRecord } from '@/utils/records';

/**
 * A form's own copy of a stored record. It follows the record, whoever changes that, and what is
 * unsaved in the form stays over it.
 */
export function useRecordForm<Values extends Readonly<TRecord>>(stored: Values, isSaving = false) {
  const [form, setForm] = useState({ stored, values: stored, isSaving });
  if (form.stored !== stored || form.isSaving !== isSaving) {
    // What a save has brought is all there is, also where it isn't quite what was sent.
    const isSaved = form.isSaving && !isSaving && form.stored !== stored;
    const values = isSaved ? stored : rebase(stored, form.stored, form.values);
    setForm({ stored, values, isSaving });
  }
  const change = useCallback((update: (values: Values) => Values) => {
    setForm((current) => ({ ...current, values: update(current.values) }));
  }, []);
  return { values: form.values, change };
}
