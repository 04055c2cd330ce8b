/*
 * Lets the coach write a new action against a deviation or change a planned one. The fields start
 * with what is still unsaved, else with the texts of the action being changed, else empty with a
 * proposed deadline. Saving dispatches the request and closes the form without waiting for the
 * answer; from then on the unsaved entry in the store holds the texts. Leaving with changes asks
 * first, whereas a phone put away or a screen taken away has them kept without a question.
 */
import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import { type ReactNode, useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { PrimaryButton } from '@/components/buttons/PrimaryButton';
import { SecondaryButton } from '@/components/buttons/SecondaryButton';
import { useKeptState } from '@/components/hooks/useKeptState';
import { useLatestState } from '@/components/hooks/useLatestState';
import { useSelected } from '@/components/hooks/useSelected';
import { GeneralDatePickerInput } from '@/components/inputs/GeneralDatePickerInput';
import { MultilineTextInput } from '@/components/inputs/MultilineTextInput';
import { openModal } from '@/components/modals/actions';
import { EModals } from '@/components/modals/constants';
import { BottomBar } from '@/components/snackbar/BottomBar';
import { BaseText } from '@/components/text/BaseText';
import { date, dateNow } from '@/i18n/dates';
import { translate } from '@/i18n/translate';
import { areScreensTakenAway } from '@/navigation/service';
import { useLeaveGuard } from '@/navigation/useLeaveGuard';
import { useIsUnclear } from '@/network/once/useIsUnclear';
import { subscribeToAppState } from '@/platform/appState';
import { renderKeyboardScroll } from '@/platform/KeyboardScroll';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { FORM_COLUMN, GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { logClick } from '@/utils/analytics';
import { getDayDate } from '@/utils/dates';
import { isSame } from '@/utils/records';
import { EVisitsLogger } from '../../Visits/analytics';
import {
  createActionPlan,
  dropUnsavedAction,
  keepUnsavedAction,
  updateActionPlan,
} from '../actions';
import { DeviationName } from '../components/DeviationName';
import {
  DAYS_TO_DEFAULT_DEADLINE,
  DAYS_TO_LAST_DEADLINE,
  type EActionPlanRoutes,
  MAX_ACTION_LENGTH,
  MAX_ASSIGNEE_LENGTH,
  NEW_ACTION,
  toLeaveQuestion,
  toPlace,
} from '../constants';
import { isSaved } from '../deviations';
import {
  selectActionPlan,
  selectActionPlanStoreId,
  selectActions,
  selectActiveActionPlanVisitId,
  selectUnsavedAction,
} from '../selectors';
import type { TActionPlanParams, TActionTexts, TDeviationAction } from '../types';

const TEXTS = 'mobile.visit.actionPlan.create';

type TRoute = RouteProp<
  TActionPlanParams,
  typeof EActionPlanRoutes.CreateAction | typeof EActionPlanRoutes.EditAction
>;

/** Between today and a month after the visit. */
function useDeadlines() {
  const visitDate = useSelector(selectActionPlan)?.visitDate;
  const today = getDayDate();
  // Counts from the visit's date, or from now where none is known. If the default were 7 days, a
  // visit on 1 March would propose 8 March; on 10 March that has passed, and today is proposed
  // instead.
  const inDays = (days: number) =>
    getDayDate((visitDate ? date(visitDate) : dateNow()).add(days, 'day'));
  const proposed = inDays(DAYS_TO_DEFAULT_DEADLINE);
  return {
    first: today,
    last: inDays(DAYS_TO_LAST_DEADLINE),
    proposed: date(proposed).isBefore(today) ? today : proposed,
  };
}

/**
 * Absent texts become empty strings, which isComplete counts as not filled in. The deadline is
 * brought to the same day form as the proposed one, so that a mere difference in format doesn't
 * pass for a change.
 */
const textsOf = (action: TDeviationAction | undefined, proposed: string): TActionTexts => ({
  action: action?.action ?? '',
  assignee: action?.assignee ?? '',
  deadline: action?.deadline ? getDayDate(action.deadline) : proposed,
});

function useLog() {
  const ids = {
    store_id: useSelector(selectActionPlanStoreId),
    visit_id: useSelector(selectActiveActionPlanVisitId),
  };
  return (where: string, screenClass: string) =>
    logClick({ where, screen_class: screenClass, ...ids });
}

function Field({ title, children }: { title: string; children: ReactNode }) {
  return (
    <View style={styles.field}>
      <BaseText style={fonts.MEDIUM_16_24}>{title}</BaseText>
      {children}
    </View>
  );
}

/**
 * The action that the form changes, if there is one. What a new one begins with was perhaps sent before: once that
 * has arrived, the form goes on with it.
 */
function useEdited({ data: { id: deviationId, actions }, actionPlanId }: TRoute['params']) {
  // This list follows the store, while the actions in the params stay as they were when the form
  // was opened. What is in the first and not in the second has arrived since.
  const planned = useSelected(selectActions, deviationId);
  // Kept from the start, because the reducer deletes the unsaved entry once the action has
  // arrived, and then there would be nothing left to compare with.
  const [sent] = useKeptState('sent', useSelected(selectUnsavedAction, deviationId, actionPlanId));
  if (actionPlanId) return actions.find(({ id }) => id === actionPlanId);
  const isKnown = (one: TDeviationAction) => actions.some(({ id }) => id === one.id);
  // With 3 in the params and 3 and 8 in the store, only 8 is looked at, and it is taken if it
  // holds the texts that were sent.
  return planned?.find((one) => !isKnown(one) && isSaved(one, sent));
}

/** Plans an action against a deviation, or changes one. */
export function ActionPlanForm() {
  const { name, params } = useRoute<TRoute>();
  const { data: deviation } = params;
  const dispatch = useDispatch();
  const navigation = useNavigation();
  const visitId = useSelector(selectActiveActionPlanVisitId);
  const log = useLog();
  const deadlines = useDeadlines();
  const edited = useEdited(params);
  // Once an action sent earlier turns out to have arrived, its id turns the form into a change,
  // even on the route for a new one. The button's text, the draft button and the request all
  // follow from this id.
  const actionPlanId = params.actionPlanId ?? edited?.id;
  // Looked up under the id found above: when the action arrives, the saga may move later text from
  // the new action's entry to the saved id.
  const unsaved = useSelected(selectUnsavedAction, deviation.id, actionPlanId);
  // Held from the first render. The proposal is worked out anew each time and can move with the
  // day or the visit's date, which would make an untouched form look changed.
  const [proposed] = useState(deadlines.proposed);
  const initial = textsOf(edited, proposed);
  // What couldn't be saved the last time is there again.
  const { action, assignee, deadline } = unsaved ?? initial;
  // The three fields are picked one by one because an unsaved entry can also carry isDraft. That
  // would make the values differ from initial, and a false one would keep isComplete from ever
  // being true.
  const [values, setValues, getValues] = useLatestState({ action, assignee, deadline }, 'action');
  const isUnclear = useIsUnclear(NEW_ACTION, toPlace({ visitId, deviationId: deviation.id }));
  const [isSaving, setIsSaving, getIsSaving] = useLatestState(false);
  const set = (field: keyof TActionTexts) => (text: string) =>
    setValues((current) => ({ ...current, [field]: text }));
  // Compared with the planned action and not with the unsaved entry, so restored texts count as
  // changes: they can be saved at once, and leaving asks about them.
  const hasChanges = !isSame(values, initial);
  // The phone may end the app before the coach is back.
  const place = { deviationId: deviation.id, actionId: actionPlanId };
  // While saving there is nothing to keep, as the reducer has stored the texts with the request.
  // Being an effect event, it sees the current values although the subscription below is made just
  // once.
  const keep = useEffectEvent(() => {
    if (hasChanges && !isSaving) dispatch(keepUnsavedAction({ ...place, ...getValues() }));
  });
  useEffect(
    () =>
      subscribeToAppState((state) => {
        if (state === 'background') keep();
      }),
    [],
  );

  // Tells exit that the coach has dropped the texts, or it would keep them again. A ref takes
  // effect at once, without waiting for a render.
  const isGivenUp = useRef(false);
  useLeaveGuard(hasChanges && !isSaving, (leave) => {
    dispatch(
      openModal({
        name: EModals.CONFIRM_V3,
        params: toLeaveQuestion(isUnclear && !actionPlanId, (close) => {
          log(EVisitsLogger.CONTINUE_EXIT_ACTION, EVisitsLogger.ADD_OR_EDIT);
          // Has to be set before leave, which can take the form away and so run exit.
          isGivenUp.current = true;
          // For a new action this also has the saga let go of the one-time step, so that what is
          // written next is sent as another one.
          dispatch(dropUnsavedAction(place));
          leave();
          close();
        }),
      }),
    );
  });
  // The guard lets go only once it knows that the form is being saved.
  useEffect(() => {
    if (isSaving) navigation.goBack();
  }, [isSaving, navigation]);
  // Runs when the form goes, however that came about. After a save keep does nothing, as isSaving
  // is true; after giving up the ref holds it back; in other cases changed texts are kept.
  const exit = useEffectEvent(() => {
    log(EVisitsLogger.EXIT_ICON, name);
    // The session has ended over it, and nobody was asked.
    if (!isGivenUp.current) keep();
    // Kept when the phone was put away, and taken back since.
    if (!hasChanges && unsaved && !areScreensTakenAway()) dispatch(dropUnsavedAction(place));
  });
  useEffect(() => () => exit(), []);

  const save = (isDraft: boolean) => {
    // Reads the latest value and not the rendered one, so a second press before the next render
    // doesn't send the action twice.
    if (getIsSaving()) return;
    const body = { visitId, deviationId: deviation.id, isCountryVisit: false, ...getValues() };
    if (actionPlanId) {
      log(EVisitsLogger.EDIT_ACTION, name);
      dispatch(updateActionPlan({ body: { ...body, actionId: actionPlanId } }));
    } else {
      if (isDraft) log(EVisitsLogger.SAVE_AS_DRAFT, EVisitsLogger.ADD_OR_EDIT);
      else log(EVisitsLogger.ADD_ACTION_BUTTON, EVisitsLogger.ADD_ACTION);
      // isDraft travels beside the body, where the reducer of the unsaved actions and the saga
      // look for it. A change has no such flag.
      dispatch(createActionPlan({ body, isDraft }));
    }
    // Comes after the dispatch, so the texts are already in the store as unsaved when this closes
    // the form.
    setIsSaving(true);
  };

  // Planning needs all three fields, a draft just some change. With an action entered and no
  // assignee, the first button is disabled and the draft button isn't.
  const isComplete = Object.values(values).every(Boolean);
  return (
    <View style={styles.screen}>
      {renderKeyboardScroll({
        keyboardShouldPersistTaps: 'handled',
        style: styles.fields,
        contentContainerStyle: [FORM_COLUMN, styles.content],
        children: (
          <>
            <DeviationName {...deviation} />
            <BaseText style={fonts.REGULAR_14_20}>{deviation.name}</BaseText>
            <Field title={translate(`${TEXTS}.actionPlanInput.title`)}>
              <BaseText style={styles.hint}>
                {translate(`${TEXTS}.actionPlanInput.subtitle`)}
              </BaseText>
              <MultilineTextInput
                accessibilityLabel={translate('mobile.common.actionPlan.file.action')}
                placeholder={translate('mobile.common.actionPlan.file.action')}
                value={values.action}
                onChangeText={set('action')}
                maxLength={MAX_ACTION_LENGTH}
                showCounter
                autoHeight
                minHeight={100}
              />
            </Field>
            <Field title={translate(`${TEXTS}.assigneeInput.title`)}>
              <MultilineTextInput
                accessibilityLabel={translate('mobile.common.actionPlan.file.assignee')}
                placeholder={translate(`${TEXTS}.assigneeInput.placeholder`)}
                value={values.assignee}
                onChangeText={set('assignee')}
                maxLength={MAX_ASSIGNEE_LENGTH}
                showCounter
              />
            </Field>
            <Field title={translate(`${TEXTS}.deadlineInput.title`)}>
              <GeneralDatePickerInput
                accessibilityLabel={translate(`${TEXTS}.deadlineInput.title`)}
                value={values.deadline}
                onChange={set('deadline')}
                minDate={deadlines.first}
                maxDate={deadlines.last}
                isLarge
              />
            </Field>
          </>
        ),
      })}
      <BottomBar style={styles.bar}>
        <View style={[FORM_COLUMN, styles.buttons]}>
          <PrimaryButton
            text={translate(actionPlanId ? 'mobile.common.save' : `${TEXTS}.title`)}
            isDisabled={!isComplete}
            onPress={() => save(false)}
          />
          {!actionPlanId && (
            <SecondaryButton
              text={translate('mobile.visit.actionPlan.saveAsDraft.title')}
              isDisabled={!hasChanges}
              onPress={() => save(true)}
            />
          )}
        </View>
      </BottomBar>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.white },
  fields: { flex: 1 },
  content: { gap: 16, padding: GRID_OFFSET_HORIZONTAL },
  field: { gap: 8 },
  hint: { ...fonts.REGULAR_14_20, color: colors.gray600 },
  bar: {
    padding: GRID_OFFSET_HORIZONTAL,
    borderTopWidth: 1,
    borderColor: colors.gray200,
    backgroundColor: colors.white,
  },
  buttons: { gap: 12 },
});
