import { useEffect, useEffectEvent } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { useClearedAfter } from '@/components/hooks/useClearedAfter';
import { useKeptState } from '@/components/hooks/useKeptState';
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
  // Where the screens were made anew, what was chosen is still there.
  const [isReady, setIsReady] = useKeptState('hasBegun', false);
  const start = useEffectEvent(() => {
    if (isReady) return;
    dispatch(updateDatePicker(begin.day));
    dispatch(saveRepeat(begin.repeat));
    dispatch(updateCustomCalendar({ recurrencePattern: plan?.recurrencePattern }));
    setIsReady(true);
  });
  useEffect(() => start(), []);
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
