import { useEffect, useState } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { useClearedAfter } from '@/components/hooks/useClearedAfter';
import {
  clearCustomCalendar,
  deleteRepeat,
  saveRepeat,
  updateCustomCalendar,
  updateDatePicker,
} from '../actions';
import { selectDataFormCalendar, selectDatePicker, selectRepeatData } from '../selectors';
import type { toBeginning } from './beginning';
import type { TEditPlanParams } from './navigation';

const forgetDay = () => updateDatePicker('');

/**
 * The day and the rule are kept beside the form, since other screens change them, too. They begin with
 * the form, and go with it.
 */
export function useRepetition(begin: ReturnType<typeof toBeginning>, plan?: TEditPlanParams) {
  const dispatch = useDispatch();
  const [isReady, setIsReady] = useState(false);
  const recurrencePattern = plan?.recurrencePattern;
  const { day: firstDay, repeat: firstRepeat } = begin;
  useEffect(() => {
    dispatch(updateDatePicker(firstDay));
    dispatch(saveRepeat(firstRepeat));
    dispatch(updateCustomCalendar({ recurrencePattern }));
    setIsReady(true);
  }, [dispatch, firstDay, firstRepeat, recurrencePattern]);
  useClearedAfter(deleteRepeat);
  useClearedAfter(clearCustomCalendar);
  useClearedAfter(forgetDay);
  return {
    isReady,
    day: useSelector(selectDatePicker),
    repeat: useSelector(selectRepeatData),
    rule: useSelector(selectDataFormCalendar)?.recurrencePattern,
  };
}
