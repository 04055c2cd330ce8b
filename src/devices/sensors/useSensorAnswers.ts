import { useStore } from 'react-redux';
import { useFeatureDecisions } from '@/config/featureToggles/hooks';
import {
  hasLimits,
  isNewAnswer,
  isUnasked,
  judgeAnswer,
  toMeasuredAnswer,
} from '@/features/RoutineInputs/rules';
import { setChecklistItemProperty } from '@/features/Routines/answers/actions';
import { EChecklistItemPropertyContentTypes } from '@/features/Routines/answers/constants';
import { findItems } from '@/features/Routines/lists/findItems';
import {
  CHECKLIST_ITEM_TYPE_TEMPERATURE,
  EChecklistItemInputSources,
} from '@/features/Routines/questions/constants';
import type { TChecklistItem } from '@/features/Routines/questions/types';
import type { TChecklistsState } from '@/features/Routines/types';
import type { TSelection } from './readings';

const isAsked = (item: TChecklistItem) => !item.snooze && !isUnasked(item);

/**
 * Gives what answers a routine's questions with the readings of their equipment: all of them, also
 * those far down that no screen has drawn yet.
 */
export function useSensorAnswers(checklistId: number) {
  const store = useStore<{ checklists: TChecklistsState }>();
  const isDynamic = useFeatureDecisions().includeDynamicRoutine();

  return (selection: TSelection) => {
    const questions = findItems(
      store.getState().checklists,
      ({ type }, id) => id === checklistId && type.name === CHECKLIST_ITEM_TYPE_TEMPERATURE,
    );
    for (const { item, address } of questions) {
      const { stateKey, ...place } = address;
      const { name, equipment, order } = item;
      const celsius = equipment && order ? selection[`${equipment}${order}`] : undefined;
      if (celsius === undefined || Boolean(stateKey) !== isDynamic || !isAsked(item)) continue;

      const answer = {
        value: toMeasuredAnswer(celsius, hasLimits(item)),
        notAvailable: false,
        inputSource: EChecklistItemInputSources.IOT,
      };
      if (!isNewAnswer(item, answer)) continue;
      const contentType = [EChecklistItemPropertyContentTypes.VALUE];
      const change = { ...answer, ...judgeAnswer(item, answer.value), contentType };
      store.dispatch(setChecklistItemProperty(change, { ...place, name }));
    }
  };
}
