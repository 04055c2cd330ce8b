import { useStore } from 'react-redux';
import { useFeatureDecisions } from '@/config/featureToggles/hooks';
import { useChecklistCorrectiveActions } from '@/features/RoutineInputs/components/correctiveActions/useChecklistCorrectiveActions';
import {
  hasLimits,
  isMarkedOutOfRange,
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
import { hasAnswer } from '@/features/Routines/questions/rules';
import type { TChecklistItem } from '@/features/Routines/questions/types';
import type { TChecklistsState } from '@/features/Routines/types';
import type { TSelection } from './readings';

const isAsked = (item: TChecklistItem) => !item.snooze && !isUnasked(item);

/**
 * Answers a routine's questions with the readings of their equipment: all of them, also those far down
 * that no screen has drawn yet.
 */
export function useSensorAnswers(checklistId: number) {
  const store = useStore<{ checklists: TChecklistsState }>();
  const isDynamic = useFeatureDecisions().includeDynamicRoutine();
  const openCorrectiveActions = useChecklistCorrectiveActions();

  const findTemperatures = () =>
    findItems(
      store.getState().checklists,
      ({ type }, id) => id === checklistId && type.name === CHECKLIST_ITEM_TYPE_TEMPERATURE,
    ).flatMap(({ item, address: { stateKey, ...place } }) =>
      Boolean(stateKey) === isDynamic ? [{ item, meta: { ...place, name: item.name } }] : [],
    );

  /**
   * The equipment whose questions somebody has answered without its sensor. That reading can be hours
   * old, and would withdraw their corrective actions: it is taken over only if they say so.
   */
  const findMeasured = () =>
    new Set(
      findTemperatures().flatMap(({ item }) => {
        const { inputSource, equipment, order } = item;
        const isBySensor = inputSource === EChecklistItemInputSources.IOT;
        return hasAnswer(item) && !isBySensor ? [`${equipment}${order}`] : [];
      }),
    );

  /** Gives the ids of the questions whose new answers are out of range. */
  const answer = (selection: TSelection) => {
    const outOfRange: number[] = [];
    for (const { item, meta } of findTemperatures()) {
      const { equipment, order } = item;
      const celsius = equipment && order ? selection[`${equipment}${order}`] : undefined;
      if (celsius === undefined || !isAsked(item)) continue;

      const value = toMeasuredAnswer(celsius, hasLimits(item));
      const given = { value, notAvailable: false, inputSource: EChecklistItemInputSources.IOT };
      if (!isNewAnswer(item, given)) continue;
      const contentType = [EChecklistItemPropertyContentTypes.VALUE];
      const judged = { ...given, ...judgeAnswer(item, value) };
      store.dispatch(setChecklistItemProperty({ ...judged, contentType }, meta));
      if (judged.outOfRange) outOfRange.push(item.id);
    }
    return outOfRange;
  };

  /** Asks what is done about them, one after the other. */
  const askForActions = ([itemId, ...others]: readonly number[]) => {
    if (itemId === undefined) return;
    const found = findTemperatures().find(({ item }) => item.id === itemId);
    if (!found || !isMarkedOutOfRange(found.item)) {
      askForActions(others);
      return;
    }
    openCorrectiveActions(found.item, {
      meta: found.meta,
      isNamed: true,
      onSheetClose: () => askForActions(others),
    });
  };

  return { answer, askForActions, findMeasured };
}
