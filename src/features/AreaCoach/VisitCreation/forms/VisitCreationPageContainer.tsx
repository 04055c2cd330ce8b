/*
 * Runs one form for three cases: a new visit, the start of a planned one, and a change to an open
 * one. The open visit or the plan is turned into initial values, which the form edits and which
 * later tell what has changed. The manager is held as an option only, so before sending it is
 * matched against the people known to the store to get the whole person. On submit, a visitId
 * leads to update and a save of the differences; without one the complete visit is created, or an
 * error modal opens if the manager can't be found.
 */
import { useEffect, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { PrimaryButton } from '@/components/buttons/PrimaryButton';
import { useRecordForm } from '@/components/forms/useRecordForm';
import { useClearedAfter } from '@/components/hooks/useClearedAfter';
import { useIsInitialLoaded } from '@/components/hooks/useIsInitialLoaded';
import { useIsLoading } from '@/components/hooks/useIsLoading';
import { useOnceDrawn } from '@/components/hooks/useOnceDrawn';
import { useSelected } from '@/components/hooks/useSelected';
import { openModal } from '@/components/modals/actions';
import { EModals } from '@/components/modals/constants';
import { LoadingOverlay } from '@/components/status/LoadingOverlay';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { FORM_COLUMN, GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { logClick } from '@/utils/analytics';
import { isSame } from '@/utils/records';
import { DEFAULT_DEBOUNCE_WAIT } from '@/utils/time';
import { selectAuditInformationByVisitId } from '../../Audit/selectors';
import { ECalendarRepeatValue } from '../../Calendar/constants';
import type { TCalendarVisit } from '../../Calendar/types';
import { defaultPagination } from '../../restaurants';
import { EVisitsLogger } from '../../Visits/analytics';
import { EOtherVisitTypes, EVisitLevel } from '../../Visits/constants';
import { selectVisitTypeById } from '../../Visits/selectors';
import { checkVisitTypeConducted, visitTypeConductedCheck } from '../actions';
import { selectIsVisitTypeConducted } from '../selectors';
import type { TStoreVisitCreationParams } from '../types';
import {
  clearVisitFormData,
  fetchDayParts,
  fetchFranchisees,
  franchiseeLookUp,
  franchiseesFetch,
  lookUpFranchisee,
} from '../visitForm/actions';
import { FRANCHISEE_PAGE_SIZE } from '../visitForm/constants';
import { selectFranchisees, selectFranchiseesUsers, selectModValue } from '../visitForm/selectors';
import type { TFranchiseeUser, TRestaurantParams } from '../visitForm/types';
import { findManagerOnDuty, toDutyOption } from './options';
import { CopyNASwitch, VisitNews } from './rows';
import { useConfirmModalCreationFrom } from './useConfirmModalCreationFrom';
import { useInformationUpdate } from './useInformationUpdate';
import { useNewVisit } from './useNewVisit';
import { type TVisitFormRestaurant, type TVisitFormValues, VisitForm } from './VisitForm';

const TEXTS = 'mobile.coach.visit.creation.form';

/** A visit, or the plan for one. */
type TSource = {
  mod?: TFranchiseeUser;
  modMissedReason?: string;
  type?: string;
  daypart?: string;
  testVisit?: boolean;
  copyNA?: boolean;
};

/**
 * Without a source this gives an empty form: no test, no manager, and copyNA on. Because of `??`
 * only a missing copyNA becomes true; a stored false stays false.
 */
const toValues = (source: TSource = {}): TVisitFormValues => ({
  testVisit: source.testVisit ?? false,
  type: source.type,
  mod: toDutyOption(source),
  dayPart: source.daypart,
  copyNA: source.copyNA ?? true,
});

/** The people whom the form knows: those of the list, one who was looked up, and the last choice. */
function useManagers(restaurant: TRestaurantParams, planned?: TCalendarVisit) {
  const dispatch = useDispatch();
  const velmoraId = planned?.mod?.velmoraId;
  // The restaurant is compared by identity, so a caller that passes a new object at each render
  // would start these requests again each time.
  useEffect(() => {
    dispatch(fetchDayParts());
    dispatch(
      fetchFranchisees(
        { query: '', restaurantParams: restaurant },
        { pageSize: FRANCHISEE_PAGE_SIZE, offset: 0 },
      ),
    );
  }, [dispatch, restaurant]);
  useEffect(() => {
    // The request above brings only the first page, which may not hold the planned manager, so
    // that person is looked up by id. A plan without one needs no request.
    if (!velmoraId) return;
    dispatch(
      lookUpFranchisee({ query: velmoraId, restaurantParams: restaurant }, defaultPagination),
    );
  }, [dispatch, restaurant, velmoraId]);
  useClearedAfter(clearVisitFormData);

  // Somebody may occur in more than one of these sources, or `picked` may be empty. That does no
  // harm, as findManagerOnDuty skips empty entries and takes the first match.
  const { items } = useSelector(selectFranchisees);
  const found = useSelector(selectFranchiseesUsers);
  const picked = useSelector(selectModValue);
  return {
    people: [...items, ...found, picked],
    isReady: useIsInitialLoaded(useIsLoading(franchiseesFetch, franchiseeLookUp)),
  };
}

type TProps = {
  visitTypeId: number;
  restaurant: TVisitFormRestaurant;
  /** Of the visit that is changed; none for a new one. */
  visitId?: number;
  /** The planned visit that is started. */
  dataFromCalendar?: TCalendarVisit;
};

/** The details of a visit to a restaurant: of a new one, of one that was planned, or of an open one. */
export function VisitCreationPageContainer({
  visitTypeId,
  restaurant,
  visitId,
  dataFromCalendar: planned,
}: TProps) {
  const dispatch = useDispatch();
  const visitType = useSelected(selectVisitTypeById, visitTypeId);
  const info = useSelected(selectAuditInformationByVisitId, visitId ?? 0);
  const isConducted = useSelector(selectIsVisitTypeConducted);
  const { corvelNumberProp: corvelNumber, storeIdProp: storeId } = restaurant;

  // A visitId wins over a plan. With neither, `source` is undefined and the form starts empty.
  const source = visitId ? info : planned;
  const initial = useMemo(() => toValues(source), [source]);
  const { save, saving, isSaving, isSaved } = useInformationUpdate();
  const { values, change } = useRecordForm(initial, saving);
  const set = (changes: Partial<TVisitFormValues>) =>
    change((current) => ({ ...current, ...changes }));
  // Typing a value back to what it was makes the form unchanged again, since the contents are
  // compared and no flag is kept.
  const isDirty = !isSame(values, initial);
  // The nature of a planned visit can't be chosen here, so nobody is held up by its want.
  const isValid = Boolean((values.type || planned) && values.mod && values.dayPart);

  const typeName = visitType?.name;
  // The answer only matters for a visit that is yet to be created, so an open one isn't asked
  // about. The request also waits for the type's name.
  useEffect(() => {
    if (visitId || !typeName) return;
    dispatch(checkVisitTypeConducted({ visitTypeName: typeName, corvelNumber }));
  }, [dispatch, visitId, typeName, corvelNumber]);
  const isChecked = useIsInitialLoaded(useIsLoading(visitTypeConductedCheck));
  const { people, isReady } = useManagers(restaurant, planned);

  const refuse = () =>
    dispatch(
      openModal({
        name: EModals.HANDLE_ERROR,
        params: { title: translate('mobile.coach.calendar.errors.cannotFindMod') },
      }),
    );

  // Left undefined for an open visit, so that `visit` below is undefined as well and submit can't
  // create a second one.
  const newDuty = visitId ? undefined : findManagerOnDuty(values.mod, people);
  // The plan's fields are spread last in order to override those above. With copyNA on and no
  // earlier visit conducted, a plan sends false where a new visit sends true. A plan without an id
  // of its own uses its parentId as calendarId, and only a recurring one carries an eventDate to
  // name the occurrence.
  const visit: TStoreVisitCreationParams | undefined = newDuty && {
    ...newDuty,
    visitTypeId,
    visitTypeName: planned?.visitTypeName ?? typeName ?? '',
    storeId,
    type: values.type,
    visitLevel: EVisitLevel.STORE_LEVEL,
    daypart: values.dayPart,
    testVisit: values.testVisit,
    copyNA: values.copyNA,
    corvelNumber,
    ...(planned && {
      copyNA: isConducted && values.copyNA,
      calendarId: planned.id || planned.parentId,
      ...(planned.recurrentPatternType !== ECalendarRepeatValue.DOES_NOT_REPEAT && {
        eventDate: planned.createdAt,
      }),
    }),
  };
  const { create, isCreating, isSent, news } = useNewVisit(visit);
  useConfirmModalCreationFrom({ dirty: isDirty, visitId, isSent, isSaved });

  const update = () => {
    if (!visitId || !info) return;
    // Managers are compared by option value, so an unchanged one is neither looked up nor sent,
    // and can't cause a refusal even if absent from `people`.
    const isOtherManager = values.mod?.value !== initial.mod?.value;
    const duty = isOtherManager && findManagerOnDuty(values.mod, [info.mod, ...people]);
    if (isOtherManager && !duty) return refuse();
    // Holds only what differs from the initial values. If just the part of the day was changed,
    // `daypart` is the single field sent.
    save(visitId, {
      ...(duty || undefined),
      ...(values.type !== initial.type && { type: values.type }),
      ...(values.dayPart !== initial.dayPart && { daypart: values.dayPart }),
      ...(values.testVisit !== initial.testVisit && { testVisit: values.testVisit }),
    });
  };

  // An open visit can't be saved without a change. Waiting for isReady matters too: before the
  // people have arrived, a valid manager wouldn't be found and the submit would be refused.
  const isDisabled =
    !isValid || (Boolean(visitId) && !isDirty) || isSaving || isCreating || !isReady;
  const submit = () => {
    if (typeName === EOtherVisitTypes.SmartVisit) {
      logClick({
        where: EVisitsLogger.CREATE_VISIT_BUTTON,
        screen_class: EVisitsLogger.CREATE_NEW_VISIT,
        store_id: storeId,
      });
    }
    // The order counts: `visit` is undefined for an open visit too, which would otherwise end in
    // the refusal.
    if (visitId) update();
    else if (visit) create();
    else refuse();
  };
  const submitOnceDrawn = useOnceDrawn(isDisabled ? undefined : submit);

  // Only a visit without an id waits for the check, as none is sent for an open one. The return
  // comes after all hooks to keep their order the same.
  if (!visitId && !isChecked) return <LoadingOverlay />;
  return (
    <View style={styles.page}>
      <VisitForm
        values={values}
        set={set}
        visitTypeId={visitTypeId}
        restaurant={restaurant}
        isEdit={Boolean(visitId)}
        isPlanned={Boolean(planned)}
      />
      <View style={styles.bottom}>
        <View style={FORM_COLUMN}>
          {!visitId && isConducted && (
            <CopyNASwitch value={values.copyNA} onChange={(copyNA) => set({ copyNA })} />
          )}
          <VisitNews text={news} />
          <PrimaryButton
            text={translate(visitId ? 'mobile.common.save' : `${TEXTS}.submit`)}
            isDisabled={isDisabled}
            isLoading={!isReady || (Boolean(visitId) && isSaving)}
            debounceTime={DEFAULT_DEBOUNCE_WAIT}
            onPress={submitOnceDrawn}
          />
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  bottom: {
    padding: GRID_OFFSET_HORIZONTAL,
    borderTopWidth: 1,
    borderColor: colors.gray200,
    backgroundColor: colors.white,
  },
});
