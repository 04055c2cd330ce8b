/*
 * Holds what can be done with a planned visit: start it, join it, edit it or remove it. The hooks
 * take the visit when a component renders and return a function for the press. Editing and
 * removing a visit of a series go through a modal first, which settles whether one visit or the
 * whole series is meant; then comes the navigation or the dispatched deletion. `getOffers` decides
 * beforehand which of these a list may show, and its flags for a single visit match `canBeOne` in
 * the functions for the press.
 */
import { useNavigation } from '@react-navigation/native';
import { useDispatch, useSelector } from 'react-redux';
import { useIsLoading } from '@/components/hooks/useIsLoading';
import { useSelected } from '@/components/hooks/useSelected';
import { openModal } from '@/components/modals/actions';
import { EModals } from '@/components/modals/constants';
import { translate } from '@/i18n/translate';
import { EAppNavigatorRoutes, EVisitCreationRoutes } from '@/navigation/routes';
import { navigateWithinAppNavigator } from '@/navigation/service';
import { selectIsNetworkConnected } from '@/network/connectivity/selectors';
import { EAuditRoutes } from '../Audit/constants';
import { EOtherVisitTypes, EVisitRatingsStatus } from '../Visits/constants';
import { useRefusal, useStartVisit } from '../Visits/hooks';
import { selectVisitTypeByNameCreation } from '../Visits/selectors';
import type { TVisitTypeTile } from '../Visits/types';
import {
  calendarSeriesDeletion,
  calendarVisitDeletion,
  deleteCalendarVisit,
  deleteSeriesCalendarVisit,
} from './actions';
import { ECalendarNavigatorRoutes, ECalendarRepeatValue } from './constants';
import type { TCalendarVisit } from './types';

/**
 * Goes by `recurrentPatternType` and not by `recurrencePattern`, so it still holds for a copy of
 * the visit from which the pattern was taken out.
 */
export const isOfSeries = ({ recurrentPatternType }: TCalendarVisit) =>
  recurrentPatternType !== ECalendarRepeatValue.DOES_NOT_REPEAT;

/**
 * The forms expect a restaurant under other names than a visit has. The fields of the location
 * stay as well, and `storeId` becomes `restaurantId`.
 */
const toRestaurant = ({ location, storeId }: TCalendarVisit) => ({
  ...location,
  restaurantId: storeId,
  restaurantCorvelNumber: location.corvelNumber,
  restaurantName: location.storeName,
  restaurantAddress: location.address,
});

/** Opens the form in which a visit begins that was planned for today, or says why it can't. */
export function useStartPlanned(visit: TCalendarVisit, onStart?: () => void) {
  const { visitTypeName = '' } = visit;
  const type = useSelected(selectVisitTypeByNameCreation, visitTypeName);
  // Runs only when `useStartVisit` lets the visit begin. `onStart` is called here and not at the
  // press, so a caller that closes its screen with it keeps the screen when the start is refused.
  const open = ({ id: visitTypeId, name }: TVisitTypeTile) => {
    onStart?.();
    navigateWithinAppNavigator(EAppNavigatorRoutes.AREA_COACH_VISIT_CREATION, {
      screen: EVisitCreationRoutes.AreaCoachVisitCreationPage,
      params: {
        visitTypeId,
        visitTypeName: name,
        restaurant: toRestaurant(visit),
        dataFromCalendar: visit,
      },
    });
  };
  const { onItemPress } = useStartVisit({ onStartVisit: open });
  // The name is handed over along with the type, as the type may not have been found.
  return () => onItemPress(visitTypeName, type);
}

/** Goes on with the visit that was started from a plan. */
export function joinPlanned({ visitId, visitTypeName, visitStatus, ...visit }: TCalendarVisit) {
  // What was taken out in the parameters is no longer part of `visit`; its location and `storeId`
  // still are.
  const { corvelNumber } = visit.location;
  const params = { visitId, corvelNumber, visitTypeName };
  // Only a smart visit that is still a draft goes back to its creation form. Once in progress, it
  // opens in the audit like the other types. `toVisit` fills `visitStatus` and `status` from the
  // same field, so they agree.
  if (visitTypeName === EOtherVisitTypes.SmartVisit && visitStatus === EVisitRatingsStatus.DRAFT) {
    navigateWithinAppNavigator(EAppNavigatorRoutes.AREA_COACH_VISIT_CREATION, {
      screen: EVisitCreationRoutes.SmartVisitCreation,
      params: { ...params, storeId: visit.storeId },
    });
    return;
  }
  navigateWithinAppNavigator(EAppNavigatorRoutes.AREA_COACH_AUDIT_HOME, {
    screen: EAuditRoutes.AuditHome,
    params,
  });
}

/**
 * Given at the press, not to the hook. `canBeOne` counts only for a series: a visit that doesn't
 * repeat is always meant itself.
 */
type TChoice = {
  /** Whether the visit itself can be meant, not only its series. */
  canBeOne: boolean;
  /** Called once it is clear what is to be done. */
  onChosen?: () => void;
};

const { DRAFT, IN_PROGRESS } = EVisitRatingsStatus;

/** Asks whether one visit or all of a series are to be edited, and opens the form. */
export function useEditPlanned(visit: TCalendarVisit) {
  const dispatch = useDispatch();
  const { navigate } = useNavigation<{ navigate: (route: string, params: object) => void }>();
  const isSeries = isOfSeries(visit);
  // A series is edited by the id of its event, one visit by its own. With event 12 and a record 40
  // for this day, that is 12 or 40. A visit without such a record has the id of its event in both
  // cases, so `isEditSeries` and `date` have to tell what is meant. These fields come after the
  // spread so that nothing in the visit overrides them.
  const open = (isEditSeries: boolean) =>
    navigate(ECalendarNavigatorRoutes.SCHEDULE_EDIT_VISIT, {
      ...visit,
      restaurant: toRestaurant(visit),
      date: visit.createdAt,
      scheduleId: isEditSeries ? visit.parentId : visit.id,
      isSeries,
      isEditSeries,
    });

  return ({ canBeOne, onChosen }: TChoice) => {
    // There is nothing to choose for a visit that doesn't repeat, so the form opens without a
    // question.
    if (!isSeries) {
      onChosen?.();
      open(false);
      return;
    }
    // The outer call fixes the choice while the modal is put together; the inner one runs when the
    // button is pressed and gets `close`. The modal goes first, then the caller's screen, and only
    // then the form opens, so neither is left lying over it.
    const choose = (isEditSeries: boolean) => (close: () => void) => {
      close();
      onChosen?.();
      open(isEditSeries);
    };
    const one = { title: 'mobile.coach.calendar.visit.item.edit', event: choose(false) };
    const all = { title: 'mobile.coach.calendar.visit.item.editAll', event: choose(true) };
    // Without `canBeOne` the modal still asks, but offers only the series.
    dispatch(
      openModal({
        name: EModals.CONFIRM_V3,
        params: {
          subtitle: 'mobile.coach.calendar.visit.edit.modal.title',
          confirmButton: canBeOne ? [one, all] : [all],
        },
      }),
    );
  };
}

/** Asks before a planned visit or a whole series is removed. */
export function useRemovePlanned(visit: TCalendarVisit) {
  const dispatch = useDispatch();
  const refuse = useRefusal();
  const isOnline = useSelector(selectIsNetworkConnected);
  const { id, parentId, visitId, createdAt, location } = visit;
  const name = { id: location.corvelNumber };

  return ({ canBeOne, onChosen }: TChoice) => {
    // A deletion needs the server, so without a connection it is refused before any question is
    // asked.
    if (!isOnline) {
      refuse(translate('mobile.coach.visit.item.delete.offline'));
      return;
    }
    // `onChosen` doesn't wait for the result: the deletion has been dispatched, but may still fail
    // after the caller's screen has closed.
    const remove = (action: Parameters<typeof dispatch>[0]) => (close: () => void) => {
      close();
      dispatch(action);
      onChosen?.();
    };
    const place = location.corvelNumber;
    // `id` may be that of the whole event, when the visit has no record of its own. The date then
    // tells which visit of the series is meant, so it is passed on exactly as it came.
    const removeOne = remove(deleteCalendarVisit({ date: createdAt, id, visitId, place }));
    // A single visit needs just a yes or no, whatever `canBeOne` says.
    if (!isOfSeries(visit)) {
      dispatch(
        openModal({
          name: EModals.CONFIRM_V2,
          params: {
            subtitle: translate('mobile.coach.calendar.visit.remove.modal.title', name),
            confirmButtonText: translate('mobile.coach.visit.item.delete.confirmButton'),
            cancelButtonText: translate('mobile.coach.visit.item.delete.backButton'),
            onConfirm: removeOne,
          },
        }),
      );
      return;
    }
    // One visit goes by `id`, the series by `parentId`; mixing them up would remove the wrong
    // thing where a visit has its own record.
    const one = { title: 'mobile.coach.calendar.visit.item.remove', event: removeOne };
    const all = {
      title: 'mobile.coach.calendar.visit.item.removeAll',
      event: remove(deleteSeriesCalendarVisit({ id: parentId, date: createdAt, place })),
    };
    dispatch(
      openModal({
        name: EModals.CONFIRM_V3,
        params: {
          subtitle: translate('mobile.coach.calendar.visit.removeAll.modal.title', name),
          confirmButton: canBeOne ? [one, all] : [all],
        },
      }),
    );
  };
}

/** While something is removed, nothing else is: what is shown is about to change. */
export const useIsRemoving = () => useIsLoading(calendarVisitDeletion, calendarSeriesDeletion);

/** What the list offers for a visit. Of one that is over, only its series can be changed. */
export function getOffers(visit: TCalendarVisit, isToday: boolean) {
  const { visitId, status } = visit;
  const isSeries = isOfSeries(visit);
  // Planned means not begun yet: there is no visit behind it, or one without a status.
  const isPlanned = visitId === undefined || !status;
  const isGoingOn = visitId !== undefined && status === IN_PROGRESS;
  // A flag for one visit implies the flag for the action as a whole, so `canEditOne` never comes
  // without `canEdit`. A weekly visit in progress isn't planned but is going on: it can be joined,
  // edited as a series, and removed alone or with its series. A completed one that doesn't repeat
  // gets nothing.
  return {
    canJoin: isGoingOn || (visitId !== undefined && status === DRAFT),
    canStart: isToday && visitId === undefined,
    /** Whether the visit itself can be changed, not only its series. */
    canEditOne: isPlanned,
    canEdit: isSeries || isPlanned,
    canRemoveOne: isPlanned || isGoingOn,
    canRemove: isSeries || isPlanned || isGoingOn,
  };
}
