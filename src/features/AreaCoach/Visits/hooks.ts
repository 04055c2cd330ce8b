/*
 * Takes an area coach from a press to the right screen, or to a notice that says why not.
 * useStartVisit checks a type before a new visit begins and hands an accepted one to its caller's
 * callback, while navigateToVisitCreation opens the creation screens and isn't called by that
 * gate. useOpenVisit routes an existing visit by its completion, its owner and its status. Both
 * hooks refuse through useRefusal, so a refused press navigates nowhere.
 */
import { useRoute } from '@react-navigation/native';
import { useCallback } from 'react';
import { useDispatch, useSelector, useStore } from 'react-redux';
import { selectIsActionPlanBrandPermissions } from '@/auth/profile/selectors';
import { useSelected } from '@/components/hooks/useSelected';
import { openModal } from '@/components/modals/actions';
import { EModals } from '@/components/modals/constants';
import { date, dateNow } from '@/i18n/dates';
import { translate } from '@/i18n/translate';
import { EAppNavigatorRoutes, EVisitCreationRoutes } from '@/navigation/routes';
import { navigateWithinAppNavigator } from '@/navigation/service';
import { selectIsNetworkConnected } from '@/network/connectivity/selectors';
import { logClick } from '@/utils/analytics';
import { DAYS_TO_LAST_DEADLINE } from '../ActionPlan/constants';
import { selectHasUnsavedActions } from '../ActionPlan/selectors';
import { EAuditRoutes } from '../Audit/constants';
import { selectStoreInformationByVisitId } from '../Audit/selectors';
import { fetchActiveVisits } from './actions';
import { EVisitsLogger } from './analytics';
import {
  EOtherVisitTypes,
  EVisitRatingsStatus,
  EVisitTypePermission,
  MAX_NUMBER_OF_ACTIVE_VISITS,
} from './constants';
import { isCountryVisit } from './places';
import { selectActiveVisitsNumber, selectAllVisitTypes } from './selectors';
import type { TVisit, TVisitTypeTile } from './types';

/** Says why something can't be done: the notice's only button closes it. */
export function useRefusal() {
  const dispatch = useDispatch();
  // Keeps its identity between renders, so that it can stand in dependency lists such as that of
  // onItemPress.
  return useCallback(
    (subtitle: string, onPress?: () => void) => {
      // Translated when the notice opens and not when the hook runs, so the callback doesn't hold
      // on to a text of an earlier language.
      const pressedText = translate('mobile.common.ok');
      dispatch(openModal({ name: EModals.BASE_MODAL, params: { subtitle, pressedText, onPress } }));
    },
    [dispatch],
  );
}

/** The screens in which a new visit of this type is put together. */
export function navigateToVisitCreation(type: TVisitTypeTile) {
  const { id: visitTypeId, name: visitTypeName, includeCountries, excludeCountries } = type;
  // A country visit starts at the list of countries and carries its type's id. Any other goes
  // straight to the creation screen, with the type's name and the countries it includes or
  // excludes.
  const isCountry = isCountryVisit(type.visitLevel);
  navigateWithinAppNavigator(
    EAppNavigatorRoutes.AREA_COACH_VISIT_CREATION,
    isCountry
      ? {
          screen: EVisitCreationRoutes.CountryListSelection,
          params: { visitTypeId, isPreCreation: true },
        }
      : {
          screen: EVisitCreationRoutes.AreaCoachVisitCreation,
          params: { visitTypeId, visitTypeName, includeCountries, excludeCountries },
        },
  );
}

/**
 * The one gate to a new visit. A type that stands for several opens the choice between them; a visit
 * that can't be started now is refused with the reason.
 */
export function useStartVisit({ onStartVisit }: { onStartVisit?: (type: TVisitTypeTile) => void }) {
  const dispatch = useDispatch();
  const refuse = useRefusal();
  const isOnline = useSelector(selectIsNetworkConnected);
  const numberOfActiveVisits = useSelector(selectActiveVisitsNumber);
  // An empty list counts as known, undefined doesn't. This decides which of two reasons is given
  // when no type was found.
  const isAnyKnown = useSelected(selectAllVisitTypes, EVisitTypePermission.CREATION) !== undefined;
  const onItemPress = useCallback(
    (visitTypeName: string, type?: TVisitTypeTile | null) => {
      // Asked before anything else: a type with children opens the choice between them even
      // offline or with the limit reached.
      if (type?.children?.length) {
        const { id: visitId, name, children } = type;
        navigateWithinAppNavigator(EAppNavigatorRoutes.AREA_COACH_CHILD_VISITS, {
          visitId,
          visitTypeName: name,
          children,
        });
      } else if (!type && !isAnyKnown) {
        refuse(translate('mobile.coach.home.errors.unableToFetchVisitTypes'));
      } else if (!type) {
        // The types are loaded but none matched, so the notice names what was looked for.
        refuse(
          translate(
            'mobile.coach.audit.visitInformation.fromCalendar.cannotFindVisitIdFromVisitName',
            { visitTypeName },
          ),
        );
      } else if (!isOnline) {
        refuse(translate('mobile.coach.visits.home.cannotCreateNewVisitOffline'));
      } else if (numberOfActiveVisits >= MAX_NUMBER_OF_ACTIVE_VISITS) {
        // Reaching the limit exactly is already too many. The count is the stored one, and the
        // fetch below renews it for the next press.
        refuse(
          translate('mobile.coach.visits.home.cannotCreateMoreVisits', { numberOfActiveVisits }),
        );
        // Some may have been completed on another device.
        dispatch(fetchActiveVisits());
      } else {
        // Without a callback, an accepted press does nothing.
        onStartVisit?.(type);
      }
    },
    [dispatch, isAnyKnown, isOnline, numberOfActiveVisits, onStartVisit, refuse],
  );
  return { onItemPress };
}

/**
 * Put together from what the three selectors ask for, so the store can be typed without naming the
 * whole state.
 */
type TState = Parameters<typeof selectStoreInformationByVisitId>[0] &
  Parameters<typeof selectHasUnsavedActions>[0] &
  Parameters<typeof selectIsActionPlanBrandPermissions>[0];

/** Whether there is something to plan, and a day left for it. */
const isPlannable = ({ isCurrentUserVisit, visitType, rating, finishedAt }: TVisit) =>
  isCurrentUserVisit &&
  visitType === EOtherVisitTypes.SmartVisit &&
  Number(rating) < 100 &&
  dateNow().diff(date(finishedAt), 'day') < DAYS_TO_LAST_DEADLINE;

/** Opens a visit where it stands: in its creation, in the audit, or at how it was rated. */
export function useOpenVisit() {
  // Read at the time of the press instead of being subscribed to: the returned function sees the
  // latest state, and the component doesn't render again whenever that changes.
  const { getState } = useStore<TState>();
  const { name: screen } = useRoute();
  const refuse = useRefusal();
  return (visit: TVisit) => {
    const { id, isCompleted, isCurrentUserVisit, visitType, visitLevel } = visit;
    const storeId = selectStoreInformationByVisitId(getState(), id)?.id;
    const params = {
      visitId: id,
      corvelNumber: visit.storeCorvelNumber,
      visitTypeName: visitType,
      countryIsoCode: visit.countryIsoCode,
    };

    if (isCurrentUserVisit && visitType === EOtherVisitTypes.SmartVisit) {
      logClick({
        where: EVisitsLogger.SMART_VISIT_SECTION,
        screen_class: screen,
        store_id: storeId,
        visit_id: id,
      });
    }
    // Completion is asked before ownership: a finished visit opens its ratings whoever made it,
    // and an unfinished one of a colleague is refused.
    if (isCompleted) {
      // For the plan button, an own Smart Visit rated 95 passes the rating check and one rated 100
      // doesn't. An undefined rating becomes NaN, and NaN < 100 is false, so it offers no button
      // either.
      navigateWithinAppNavigator(EAppNavigatorRoutes.AUDIT_RATINGS, {
        ...params,
        storeId,
        visitTypeIcon: visit.iconUrl,
        backgroundColor: visit.backgroundColor,
        isTestVisit: visit.isTest,
        // The app ended over the plan, and what was entered there has no other way back.
        displayActionPlanCreateButton:
          selectHasUnsavedActions(getState()) &&
          selectIsActionPlanBrandPermissions(getState()) &&
          isPlannable(visit),
      });
    } else if (!isCurrentUserVisit) {
      refuse(translate('mobile.coach.visits.allVisits.onlyFinished'));
    } else if (visit.status === EVisitRatingsStatus.DRAFT) {
      // Once smartVisitGeneration has succeeded, the reducer sets the stored visit to IN_PROGRESS,
      // so the next press takes the branch to the audit instead.
      navigateWithinAppNavigator(EAppNavigatorRoutes.AREA_COACH_VISIT_CREATION, {
        screen: EVisitCreationRoutes.SmartVisitCreation,
        params: { ...params, visitLevel, storeId },
      });
    } else {
      navigateWithinAppNavigator(EAppNavigatorRoutes.AREA_COACH_AUDIT_HOME, {
        screen: EAuditRoutes.AuditHome,
        params: { ...params, visitLevel },
      });
    }
  };
}
