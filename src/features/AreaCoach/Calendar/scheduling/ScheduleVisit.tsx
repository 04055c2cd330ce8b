/*
 * Shows one form for planning a visit and for changing a planned one or its series; a given `plan`
 * makes it an edit. What is entered here is kept in `values`, while day, repeat choice and rule
 * come through `useRepetition`, as other screens set them too. Each drawing describes the event
 * from both, and `save` dispatches it as a creation or an edit, tagged with the route's key so
 * that its outcome can be matched to this form. A new plan whose fate is unknown is followed by
 * `useSentForm`, which also changes the question asked on leaving.
 */
import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import type { StackNavigationProp } from '@react-navigation/stack';
import { type ReactNode, useEffect, useMemo, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useDispatch, useSelector } from 'react-redux';
import { PrimaryButton } from '@/components/buttons/PrimaryButton';
import { SelectItem } from '@/components/forms/SelectItem';
import { useClearedAfter } from '@/components/hooks/useClearedAfter';
import { useIsLoading } from '@/components/hooks/useIsLoading';
import { useKeptState } from '@/components/hooks/useKeptState';
import { useOnceDrawn } from '@/components/hooks/useOnceDrawn';
import { useSelected } from '@/components/hooks/useSelected';
import { ListItemSeparator } from '@/components/ListItemSeparator';
import { useQuestion } from '@/components/modals/useQuestion';
import { BaseText } from '@/components/text/BaseText';
import { date, dateNow } from '@/i18n/dates';
import { translate } from '@/i18n/translate';
import { useLeaveGuard } from '@/navigation/useLeaveGuard';
import { useSentForm } from '@/network/once/useSentForm';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { FORM_COLUMN, GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { isSame } from '@/utils/records';
import { DEFAULT_DEBOUNCE_WAIT } from '@/utils/time';
import { MOD } from '../../VisitCreation/forms/MOD';
import {
  findManagerOnDuty,
  getVisitSubTypeOptions,
  toNature,
} from '../../VisitCreation/forms/options';
import {
  ReadOnlyItem,
  SelectVisitTypeForm,
  StoreNo,
  SwitchHandler,
  TestVisitSwitch,
} from '../../VisitCreation/forms/rows';
import { VisitFormSheet } from '../../VisitCreation/forms/VisitFormSheet';
import { clearVisitFormData, fetchFranchisees } from '../../VisitCreation/visitForm/actions';
import {
  EVisitFormSelectType,
  FRANCHISEE_PAGE_SIZE,
} from '../../VisitCreation/visitForm/constants';
import { selectFranchisees, selectModValue } from '../../VisitCreation/visitForm/selectors';
import { selectVisitTypeById, selectVisitTypeByNameCreation } from '../../Visits/selectors';
import {
  calendarVisitCreation,
  calendarVisitEditing,
  createCalendarVisit,
  editCalendarVisit,
  updateDatePicker,
} from '../actions';
import { ECalendarNavigatorRoutes, ECalendarRepeatValue, NEW_PLAN } from '../constants';
import { type TPlanValues, toBeginning } from './beginning';
import type { TEditPlanParams, TNewPlanParams, TSchedulingParams } from './navigation';
import { followDay, getRepeatText, hasDays } from './rules';
import { SelectDate } from './SelectDate';
import { toEvent, toStart } from './toEvent';
import { useRepetition } from './useRepetition';

const TEXTS = 'mobile.coach.calendar.creation.form';
const VISIT_TEXTS = 'mobile.coach.visit.creation.form';

/** Asks before a new plan is given up. One that may be there already stays. */
function useCancelQuestion(isHeld: boolean, isSent: boolean) {
  const ask = useQuestion();
  // An edit isn't held, so it can be left without a question. Once a new plan is on its way,
  // leaving no longer withdraws it, and the wording says so.
  useLeaveGuard(isHeld, (leave) =>
    ask({
      subtitle: isSent ? 'mobile.common.unclear.leave' : `${TEXTS}.leaveConfirm`,
      confirmButtonText: isSent ? 'mobile.common.unclear.leaveButton' : `${TEXTS}.cancel`,
      cancelButtonText: 'mobile.common.back',
      // Closed first, so the question doesn't stay above the screen that comes next.
      onConfirm: (close) => {
        close();
        leave();
      },
    }),
  );
}

/**
 * Without `plan` the form makes a new event. With it, the repeat row is read-only, the day and
 * place may be restricted or chosen differently, and saving goes out as an edit.
 */
type TProps = TNewPlanParams & { plan?: TEditPlanParams };

function ScheduleVisitForm({ restaurant, visitTypeId, visitTypeName, plan }: TProps) {
  const dispatch = useDispatch();
  const navigation = useNavigation<StackNavigationProp<TSchedulingParams>>();
  // Belongs to this opening of the screen. It goes along with what is dispatched, so the result of
  // another form doesn't close this one.
  const { key: form } = useRoute();
  const { bottom } = useSafeAreaInsets();
  // The id is tried first and the name second. Both can come up empty while the kinds of visits
  // aren't known yet; `id` is then undefined and the cards aren't drawn.
  const byId = useSelected(selectVisitTypeById, visitTypeId);
  const byName = useSelected(selectVisitTypeByNameCreation, visitTypeName);
  const visitType = byId ?? byName;
  const id = visitType?.id;

  // Worked out once and left alone, since it is the yardstick for whether anything was changed or
  // the day was moved.
  const [begin] = useState(() => toBeginning(plan));
  const { isReady, day, repeat, rule } = useRepetition(begin, plan);
  const [values, setValues] = useKeptState('values', begin.values);
  // Merges into the newest values, so two changes made before the next drawing both take effect.
  const set = (changes: Partial<TPlanValues>) =>
    setValues((current) => ({ ...current, ...changes }));
  const [sheet, setSheet] = useState<EVisitFormSelectType | null>(null);

  // Who is on duty, and the nature, were those of the other restaurant or type.
  const place = `${restaurant.restaurantCorvelNumber}/${visitTypeName}`;
  // The place the form began with, never set again. It is kept when the screen is made anew, so a
  // change of restaurant still counts as a change afterwards.
  const [firstPlace] = useKeptState('place', place);
  // Not kept: a screen made anew starts from the present place, so the kept values aren't reset a
  // second time.
  const [lastPlace, setLastPlace] = useState(place);
  // Setting state while rendering makes React draw again at once, so the former manager isn't
  // shown with the new restaurant. The comparison is needed to end the loop.
  if (place !== lastPlace) {
    setLastPlace(place);
    set({ mod: null, type: toNature(undefined, values.testVisit) });
  }

  // The effect below depends on this object. Without the memo each drawing would make a new one
  // and fetch the franchisees again.
  const people = useMemo(
    () => ({
      aisOrganizationId: restaurant.aisOrganizationId,
      areaId: restaurant.areaId,
      internalStoreNumber: restaurant.internalStoreNumber,
      marketId: restaurant.marketId,
    }),
    [restaurant],
  );
  useEffect(() => {
    const paging = { pageSize: FRANCHISEE_PAGE_SIZE, offset: 0 };
    dispatch(fetchFranchisees({ query: '', restaurantParams: people }, paging));
  }, [dispatch, people]);
  useClearedAfter(clearVisitFormData);
  const { items } = useSelector(selectFranchisees);
  const picked = useSelector(selectModValue);

  const isCustom = repeat === ECalendarRepeatValue.CUSTOM || Boolean(plan?.isCustom);
  // A custom rule turns this off without touching the kept wish, which comes back when a plain
  // repeat is chosen.
  const updateCalendar = values.updateCalendar && !isCustom;
  const isChanged =
    !isSame({ ...values, updateCalendar }, begin.values) ||
    day !== begin.day ||
    repeat !== begin.repeat ||
    place !== firstPlace;
  const isLoading = useIsLoading(calendarVisitCreation, calendarVisitEditing);
  const canRepeat = hasDays(rule, day);
  const isComplete = Boolean(values.type) && canRepeat;

  const isMoved = day !== begin.day;
  // Gives nothing until the type is known. It describes the current values as well as those at the
  // beginning, so the two can be compared field by field. The manager is looked for in the plan,
  // in the fetched page and in the latest pick, since the one chosen needn't be on that page.
  const describe = ({ type, testVisit, mod }: TPlanValues, itsRule = rule) =>
    visitType &&
    toEvent({
      restaurant,
      visitType,
      type,
      testVisit,
      duty: findManagerOnDuty(mod, [plan?.mod, ...items, picked]),
      rule: itsRule,
    });
  // A new plan's rule, or that of a moved one, is passed through `followDay` with the chosen day.
  // An edit that leaves the day alone sends the rule as it stands, so a change of nature doesn't
  // touch it.
  const event = describe(values, rule && (isMoved || !plan) ? followDay(rule, day) : rule);
  const newPlan = event && { ...event, ...toStart(day) };
  const save = () => {
    if (!event || !newPlan) return;
    if (!plan) {
      dispatch(createCalendarVisit({ params: newPlan }, { updateCalendar, form }));
      return;
    }
    // A single visit of a series is told by its original date in `eventDate`; without that the
    // edit is for the whole series. A new start goes along just when the day was moved. Spreading
    // false adds nothing, so the fields are then absent, not undefined.
    const params = {
      ...event,
      id: plan.scheduleId,
      ...(plan.isSeries && !plan.isEditSeries && { eventDate: plan.date }),
      ...(isMoved && toStart(day)),
    };
    // Tells the edit what the coach had in view, so that fields they didn't change can be left to
    // others. After a change of place there is no such description, because `describe` works with
    // the present restaurant and would pass that off as the earlier one; just the start is given
    // then.
    const before = place === firstPlace && describe(begin.values);
    const shown = { ...(before || undefined), seriesStart: begin.start ?? plan.date };
    const { parentId } = plan;
    dispatch(editCalendarVisit({ params, shown }, { updateCalendar, form, parentId }));
  };
  const isDisabled = !isChanged || !isComplete || isLoading;
  // Saves after the latest input has been drawn, so a day picked in the same instant as the press
  // is included. While the form is disabled there is nothing to call.
  const saveOnceDrawn = useOnceDrawn(isDisabled ? undefined : save);
  // Gets the same body that a new plan is sent with, and the same condition as the button for
  // sending it.
  const { isUnclear, hasArrived } = useSentForm({
    ...NEW_PLAN,
    about: form,
    body: newPlan,
    send: isDisabled ? undefined : save,
  });
  // Loading counts as sent, since the request may have arrived by the time the coach leaves.
  useCancelQuestion(!plan, isLoading || isUnclear || hasArrived);

  const natures = getVisitSubTypeOptions(visitType, values.testVisit);
  const natureTitle = translate(`${VISIT_TEXTS}.visitSubType`);
  const repeatTitle = translate('mobile.coach.calendar.detail.repeat');
  const repeatText = getRepeatText(repeat, rule);
  // The first that holds is shown. A missing day comes first, because the button stays disabled
  // until the coach picks one.
  const reason =
    (!canRepeat && `${repeatTitle}: ${translate('mobile.common.pleaseChoose')}`) ||
    (isUnclear && translate('mobile.common.unclear.title')) ||
    (hasArrived && translate(`${TEXTS}.arrived`));
  // A new plan goes back to the screen before it. An edit opens the choice of restaurant, limited
  // to the countries its type of visit allows; while that type is unknown, it goes back as well.
  const changePlace = () => {
    if (!plan || !visitType) {
      navigation.goBack();
      return;
    }
    navigation.navigate(ECalendarNavigatorRoutes.SELECT_STORE, {
      visitTypeId: visitType.id,
      visitTypeName: visitType.name,
      includeCountries: visitType.includeCountries ?? [],
      excludeCountries: visitType.excludeCountries ?? [],
    });
  };
  // Blocks the date just for an edit of a whole series whose day has ended; a single visit can
  // still be moved.
  const isOver = dateNow().isAfter(date(day).endOf('day'));

  // Stands after the hooks, which have to run in the same order on each drawing.
  if (!isReady) return null;
  // Turning the test mark on or off sets the nature in the same change, and for a test visit the
  // nature is shown read-only. For a new plan, `pop` returns to the type screen already in the
  // stack instead of opening a second one above the form.
  return (
    <View style={styles.page}>
      <ScrollView contentContainerStyle={[FORM_COLUMN, styles.cards]}>
        {id !== undefined && (
          <>
            <Card>
              <TestVisitSwitch
                value={values.testVisit}
                onChange={(isTest) =>
                  set({ testVisit: isTest, type: toNature(values.type, isTest) })
                }
              />
            </Card>
            <Card>
              <SelectVisitTypeForm
                title={translate('mobile.coach.calendar.selectVisitTitle')}
                visitType={visitType}
                onPress={() =>
                  navigation.navigate(ECalendarNavigatorRoutes.SELECT_VISIT_TYPE, undefined, {
                    pop: !plan,
                  })
                }
              />
              <View style={styles.wide}>
                <SelectDate
                  title={translate('mobile.filter.bar.type.date')}
                  item={day}
                  onChange={(chosen) => dispatch(updateDatePicker(chosen))}
                  disabled={Boolean(plan?.isEditSeries) && isOver}
                />
              </View>
              <ListItemSeparator hasPaddingHorizontal={false} />
              <StoreNo
                title={translate('admin.filter.store')}
                corvelNumber={restaurant.restaurantCorvelNumber}
                storeInfo={{
                  storeName: restaurant.restaurantName,
                  storeAddress: restaurant.restaurantAddress,
                  storeConcept: restaurant.restaurantConcept,
                }}
                onPress={changePlace}
              />
              <ListItemSeparator hasPaddingHorizontal={false} />
              {values.testVisit ? (
                <ReadOnlyItem
                  title={natureTitle}
                  value={translate(`${VISIT_TEXTS}.visitSubType.description`)}
                  valueStyle={styles.hint}
                />
              ) : (
                <SelectItem
                  title={natureTitle}
                  value={natures.find(({ value }) => value === values.type)}
                  onSelectPress={() => setSheet(EVisitFormSelectType.VISIT_TYPE)}
                />
              )}
              <ListItemSeparator hasPaddingHorizontal={false} />
              {plan ? (
                <ReadOnlyItem title={repeatTitle} value={repeatText} />
              ) : (
                <SelectItem
                  title={repeatTitle}
                  value={{ label: repeatText }}
                  onSelectPress={() => navigation.navigate(ECalendarNavigatorRoutes.SELECT_REPEAT)}
                />
              )}
              <ListItemSeparator hasPaddingHorizontal={false} />
              <MOD
                title={translate(`${TEXTS}.modOptional`)}
                value={values.mod}
                modSelectHandler={(mod) => set({ mod })}
                visitTypeId={id}
                restaurant={people}
              />
            </Card>
            <Card>
              <SwitchHandler
                title={translate(`${TEXTS}.updateMyOtherCalendar`)}
                subTitle={translate(`${TEXTS}.updateMyOtherCalendar.description`)}
                value={updateCalendar}
                handler={(isWanted) => set({ updateCalendar: isWanted })}
                disabled={isCustom}
              />
            </Card>
          </>
        )}
      </ScrollView>
      <View style={[styles.bottom, { paddingBottom: bottom + 12 }]}>
        <View style={FORM_COLUMN}>
          {!!reason && (
            <BaseText aria-live="polite" style={styles.reason}>
              {reason}
            </BaseText>
          )}
          <PrimaryButton
            text={translate(plan ? 'mobile.common.save' : `${TEXTS}.submit`)}
            isDisabled={isDisabled}
            isLoading={isLoading}
            debounceTime={DEFAULT_DEBOUNCE_WAIT}
            onPress={saveOnceDrawn}
          />
        </View>
      </View>
      <VisitFormSheet
        activeSheetType={sheet}
        type={{ options: natures, value: values.type, onSelect: (type) => set({ type }) }}
        onClose={() => setSheet(null)}
      />
    </View>
  );
}

const Card = ({ children }: { children: ReactNode }) => <View style={styles.card}>{children}</View>;

const { SCHEDULE_NEW_VISIT, SCHEDULE_EDIT_VISIT } = ECalendarNavigatorRoutes;

/** Plans a visit. */
export function ScheduleNewVisit() {
  const { params } = useRoute<RouteProp<TSchedulingParams, typeof SCHEDULE_NEW_VISIT>>();
  // Another restaurant or type is another plan.
  const key = `${params.restaurant.restaurantId}/${params.visitTypeId}`;
  // A new key makes React drop the old form with its local state and begin again, instead of
  // carrying entries over.
  return <ScheduleVisitForm key={key} {...params} />;
}

/** Changes a planned visit, or all of its series. */
export function ScheduleEditVisit() {
  const { params } = useRoute<RouteProp<TSchedulingParams, typeof SCHEDULE_EDIT_VISIT>>();
  const { restaurant, visitTypeId, visitTypeName } = params;
  // No key here: choosing another restaurant keeps the form mounted with what was entered, and its
  // check of the place resets just the manager and the nature.
  return (
    <ScheduleVisitForm
      restaurant={restaurant}
      visitTypeId={visitTypeId}
      visitTypeName={visitTypeName}
      plan={params}
    />
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.gray100 },
  cards: { gap: 12, paddingVertical: 12 },
  card: { paddingHorizontal: GRID_OFFSET_HORIZONTAL, backgroundColor: colors.white },
  /** For a row with a margin of its own. */
  wide: { marginHorizontal: -GRID_OFFSET_HORIZONTAL },
  hint: { color: colors.gray500 },
  reason: { ...fonts.REGULAR_14_20, paddingBottom: 12, textAlign: 'center' },
  bottom: {
    paddingTop: 12,
    paddingHorizontal: GRID_OFFSET_HORIZONTAL,
    backgroundColor: colors.white,
  },
});
