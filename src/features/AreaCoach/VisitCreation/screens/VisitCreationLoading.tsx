import { type RouteProp, useFocusEffect, useNavigation, useRoute } from '@react-navigation/native';
import type { StackNavigationProp } from '@react-navigation/stack';
import { useCallback, useEffectEvent } from 'react';
import { useDispatch, useStore } from 'react-redux';
import { useCallOnce } from '@/components/hooks/useCallOnce';
import { useSelected } from '@/components/hooks/useSelected';
import { useQuestion } from '@/components/modals/useQuestion';
import { translate } from '@/i18n/translate';
import { EVisitCreationRoutes } from '@/navigation/routes';
import { useBackGuard } from '@/navigation/useLeaveGuard';
import { SEC_IN_MS } from '@/utils/time';
import { selectStoreInformationByVisitId } from '../../Audit/selectors';
import { VisitOnItsWay } from '../../components/VisitOnItsWay';
import { goOnWithNewVisit, openVisitsHome } from '../../navigation';
import { EOtherVisitTypes, EVisitLevel } from '../../Visits/constants';
import { selectVisitTypeById } from '../../Visits/selectors';
import { createCountryVisit, createVisit, createVisitFromEvent } from '../actions';
import type { TVisitCreationParams } from '../navigation';
import { selectIdVisitConducted } from '../selectors';
import { useEasing } from '../useEasing';
import { useOutcome } from '../useOutcome';

const NEARLY_DONE = 99;

type TNavigation = StackNavigationProp<TVisitCreationParams, 'AreaCoachVisitCreationLoading'>;
type TState = Parameters<typeof selectIdVisitConducted>[0] &
  Parameters<typeof selectStoreInformationByVisitId>[0];

function requestFor({ visit, form }: TVisitCreationParams['AreaCoachVisitCreationLoading']) {
  if (visit.visitLevel === EVisitLevel.COUNTRY_LEVEL) return createCountryVisit(visit, { form });
  return (visit.calendarId ? createVisitFromEvent : createVisit)(visit, { form });
}

/**
 * Has the visit created, and leads back to the open ones; with a Smart Visit, on to its questions. Back in
 * the form, whoever has got none can try again.
 */
export function VisitCreationLoading() {
  const { params } = useRoute<RouteProp<TVisitCreationParams, 'AreaCoachVisitCreationLoading'>>();
  const { visit, isAsked } = params;
  const dispatch = useDispatch();
  const { getState } = useStore<TState>();
  const { value, completeEasing } = useEasing({ max: NEARLY_DONE });
  const { outcome } = useOutcome(isAsked);
  const isCreated = outcome === 'created';
  const hasFailed = outcome === 'failed';
  const { goBack, canGoBack, setParams } = useNavigation<TNavigation>();
  useCallOnce(() => {
    if (isAsked) return;
    setParams({ isAsked: true });
    dispatch(requestFor(params));
  });

  const leadOn = useEffectEvent(() => {
    const visitId = selectIdVisitConducted(getState());
    if (visit.visitTypeName !== EOtherVisitTypes.SmartVisit || !visitId) {
      openVisitsHome();
      return;
    }
    const storeId = selectStoreInformationByVisitId(getState(), visitId)?.id;
    goOnWithNewVisit(EVisitCreationRoutes.SmartVisitCreation, { ...visit, visitId, storeId });
  });
  const ask = useQuestion();
  useBackGuard(!hasFailed, (leave) =>
    ask({
      // It is on its way, and isn't taken back.
      subtitle: 'mobile.common.unclear.leave',
      confirmButtonText: 'mobile.common.unclear.leaveButton',
      cancelButtonText: 'mobile.common.back',
      onConfirm: (close) => {
        close();
        leave();
      },
    }),
  );

  // Who looks at something else by then, such as a notification, is led on once they are back.
  useFocusEffect(
    useCallback(() => {
      if (hasFailed && canGoBack()) goBack();
      if (!isCreated) return;
      completeEasing();
      const timer = setTimeout(() => leadOn(), SEC_IN_MS);
      return () => clearTimeout(timer);
    }, [hasFailed, isCreated, canGoBack, goBack, completeEasing]),
  );

  return (
    <VisitOnItsWay
      title={translate('mobile.coach.visit.creation.form.opening')}
      percentage={isCreated ? 100 : value}
      type={useSelected(selectVisitTypeById, visit.visitTypeId)}
      visit={visit}
    />
  );
}
