import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { useBackKey } from '@/platform/backKey';
import { saveFocus } from '@/platform/screenFocus';

/** Which of several filters shows what it offers. A second press closes it, and so does the back key. */
export function useOpenFilter<Filter extends string>() {
  const [openFilter, setOpenFilter] = useState<Filter>();
  // Who closes the panel goes on where they opened it.
  const giveFocusBack = useRef<() => unknown>(undefined);
  useEffect(() => {
    if (!openFilter) giveFocusBack.current?.();
  }, [openFilter]);
  const closeFilter = () => setOpenFilter(undefined);
  useBackKey(
    () => {
      closeFilter();
      return true;
    },
    useIsFocused() && openFilter !== undefined,
  );
  return {
    openFilter,
    toggleFilter(filter: Filter) {
      giveFocusBack.current = saveFocus();
      setOpenFilter(filter === openFilter ? undefined : filter);
    },
    closeFilter,
  };
}
