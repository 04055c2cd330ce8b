import { useFocusEffect, useNavigation, useRoute } from '@react-navigation/native';
import type { StackNavigationProp } from '@react-navigation/stack';
import { useCallback } from 'react';
import { useKeptState } from '@/components/hooks/useKeptState';
import { translate } from '@/i18n/translate';
import { useSentForm } from '@/network/once/useSentForm';
import { openVisitsHome } from '../../navigation';
import type { TVisitCreationParams } from '../navigation';
import { NEW_VISIT, type TNewVisit, toStep } from '../steps';
import { useOutcome } from '../useOutcome';

const NOTHING = { ...NEW_VISIT, about: '' };

/**
 * Has the visit of a form created. Whoever came back to the form before that was over is led on from here;
 * `news` says what has become of the visit so far.
 */
export function useNewVisit(visit?: TNewVisit) {
  const navigation = useNavigation<StackNavigationProp<TVisitCreationParams>>();
  const { key: form } = useRoute();
  const [hasAsked, setHasAsked] = useKeptState('hasAsked', false);
  const create = () => {
    if (!visit) return;
    setHasAsked(true);
    navigation.navigate('AreaCoachVisitCreationLoading', { visit, form });
  };
  const last = useOutcome();
  const isCreating = hasAsked && last.isCreating;
  const isCreated = hasAsked && last.outcome === 'created';
  const { isUnclear, hasArrived } = useSentForm({
    ...(visit ? toStep(visit) : NOTHING),
    body: visit,
    send: isCreating ? undefined : create,
  });
  useFocusEffect(
    useCallback(() => {
      if (isCreated) openVisitsHome();
    }, [isCreated]),
  );
  const news =
    (isUnclear && translate('mobile.common.unclear.title')) ||
    (hasArrived && translate('mobile.coach.visit.creation.form.arrived')) ||
    '';
  return { create, isCreating, isSent: isCreating || isUnclear || hasArrived, news };
}
