import { useEffect, useEffectEvent } from 'react';
import { useSelector, useStore } from 'react-redux';
import { setEquipmentQuestionsValue } from '@/features/Routines/actions';
import { CHECKLIST_ITEM_TYPE_TEMPERATURE } from '@/features/Routines/constants';
import { selectEquipmentQuestionsValue } from '@/features/Routines/selectors';
import type { TChecklistItem, TChecklistsState } from '@/features/Routines/types';
import { toInputNumberOrNull } from '@/utils/numbers';
import { hasLimits, toMeasuredAnswer } from '../rules';
import { isPossibleTemperature } from '../temperature';

type TState = { checklists: TChecklistsState };

/**
 * Makes the reading of a question's sensor, once the user has taken it over, the answer. It is taken
 * from those that wait, so that it never replaces what the user types later.
 */
export function useSensorReading(
  item: TChecklistItem,
  answer: (value: string | number | null) => void,
) {
  const store = useStore<TState>();
  const { type, equipment, order } = item;
  const key =
    type.name === CHECKLIST_ITEM_TYPE_TEMPERATURE && equipment && order && `${equipment}${order}`;
  const reading = useSelector((state: TState) =>
    key ? selectEquipmentQuestionsValue(state)[key] : undefined,
  );

  const take = useEffectEvent((celsius: number | null) => {
    if (celsius !== null && isPossibleTemperature(celsius)) {
      answer(toMeasuredAnswer(celsius, hasLimits(item)));
    }
    // As they are by now: other questions take theirs at the same time.
    const { [key || '']: _taken, ...left } = selectEquipmentQuestionsValue(store.getState());
    store.dispatch(setEquipmentQuestionsValue(left));
  });
  useEffect(() => {
    if (reading !== undefined) take(toInputNumberOrNull(reading));
  }, [reading]);
}
