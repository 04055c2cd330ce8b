import { useCallback, useState } from 'react';

const isSame = (a: unknown, b: unknown) => JSON.stringify(a) === JSON.stringify(b);

/**
 * A form's own copy of a stored record. It follows the record when that changes. A late answer that
 * only confirms the record leaves what the user has entered meanwhile.
 */
export function useRecordForm<Values>(stored: Values) {
  const [form, setForm] = useState({ stored, values: stored });
  if (form.stored !== stored) {
    const isKept = isSame(form.stored, stored) && !isSame(form.values, stored);
    setForm({ stored, values: isKept ? form.values : stored });
  }
  const change = useCallback((update: (values: Values) => Values) => {
    setForm((current) => ({ ...current, values: update(current.values) }));
  }, []);
  return { values: form.values, change };
}
