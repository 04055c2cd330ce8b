/*
 * Asks the user whether to lead, take over or join the current shift of one store, or to log out.
 * The outer component loads the shift into the store and reads it from there; the inner one puts
 * the question and dispatches the answer, which the sagas carry out. The presses share one lock,
 * so one answer at a time is under way. The lock is opened again when a modal closes, because a
 * failed or declined answer leaves the user on this screen.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useDispatch, useSelector } from 'react-redux';
import {
  selectIsLogoutLoading,
  selectUserName,
  selectUserStoreById,
} from '@/auth/profile/selectors';
import { PrimaryButtonLarge } from '@/components/buttons/PrimaryButtonLarge';
import { SecondaryButtonLarge } from '@/components/buttons/SecondaryButtonLarge';
import { useLatestState } from '@/components/hooks/useLatestState';
import { useLoadOnFocus } from '@/components/hooks/useLoadOnFocus';
import { useRequest } from '@/components/hooks/useRequest';
import { useSelected } from '@/components/hooks/useSelected';
import { selectIsModalVisible } from '@/components/modals/selectors';
import { Loaded } from '@/components/status/Loaded';
import { LoadingScreen } from '@/components/status/LoadingScreen';
import { BaseText } from '@/components/text/BaseText';
import { selectStoreShift } from '@/features/stores/selectors';
import type { TShift } from '@/features/stores/types';
import { translate } from '@/i18n/translate';
import { useLeaveGuard } from '@/navigation/useLeaveGuard';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { GRID_DOUBLE_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { parseZoneDate } from '@/utils/dates';
import { TIME_FORMAT } from '@/utils/time';
import { assignShift, joinShift, shiftFetch } from '../actions';
import { useConfirmedLogout, useIsShiftSupervisor } from '../hooks';
import { shiftToTranslateMapping } from '../shiftTypes';
import type { TShiftSelectionParams } from '../types';

/** What is done in the shift is on record in this one's name, who may not be the one who holds the device. */
function getQuestion(name: string, shift: TShift) {
  const { userId, assignee, shiftType, startTimestamp, endTimestamp } = shift;
  // A user id on the shift means that somebody leads it, and the question becomes one of taking
  // over, with the assignee's name. Without it the question gives the type and hours of the shift.
  // The same field decides below on the label of the first button and on whether Join is offered.
  const question = userId
    ? translate('mobile.shiftSelection.anotherUserIsLeader', { name, user: assignee })
    : translate('mobile.shiftSelection.clarification', {
        name,
        shiftType: shiftToTranslateMapping(shiftType),
        start: parseZoneDate(startTimestamp, TIME_FORMAT),
        end: parseZoneDate(endTimestamp, TIME_FORMAT),
      });
  // Translations that are older than that name nobody.
  return question.includes(name) ? question : `${name}: ${question}`;
}

/** Restaurants near by have the same hours. */
function Restaurant({ shift }: { shift: TShift }) {
  // The user's own record of the store is preferred, and the one that came with the shift is the
  // fallback. With neither, the question stands without a heading.
  const known = useSelected(selectUserStoreById, shift.storeId);
  const store = known ?? shift.store;
  if (!store) return null;
  return (
    <View>
      <BaseText style={styles.number}>{store.corvelNumber}</BaseText>
      <BaseText style={styles.name}>{store.storeName}</BaseText>
    </View>
  );
}

/**
 * Handed to the leave guard as its handler: an attempt to leave while a shift is being taken has
 * no effect of its own.
 */
const stay = () => {};

/**
 * Two states with different reach: isPressed disables all the buttons after any press, while
 * isTaking is set only by the first button, for its spinner and the leave guard. Joining and
 * logging out therefore don't hold the user on the screen.
 */
function ShiftQuestion({ shift }: { shift: TShift }) {
  const { storeId } = shift;
  const dispatch = useDispatch();
  const insets = useSafeAreaInsets();
  const userName = useSelector(selectUserName);
  const isLoggingOut = useSelector(selectIsLogoutLoading);
  const isModalVisible = useSelector(selectIsModalVisible);
  const isSupervisor = useIsShiftSupervisor(storeId);
  const confirmLogout = useConfirmedLogout();
  // The getter is needed besides the value: two quick taps can run handlers of the same render, in
  // which isPressed is still false for both.
  const [isPressed, setIsPressed, getIsPressed] = useLatestState(false);
  const [isTaking, setIsTaking] = useState(false);
  // Another restaurant's page would be open by the time that this one's shift is theirs.
  useLeaveGuard(isTaking, stay);

  // What a press has begun either leaves this screen or ends in a modal: a question that was
  // declined, in whatever way, or a failure. After it the user may choose again.
  useEffect(() => {
    // Runs when the modal's visibility changes. Opening one changes nothing, so the buttons stay
    // locked beneath it; closing it resets both states. The run on mount only sets false to false.
    if (isModalVisible) return;
    setIsPressed(false);
    setIsTaking(false);
  }, [isModalVisible, setIsPressed]);

  const isDisabled = isPressed || isLoggingOut;
  // Wraps an action so that it runs for the first press only. The lock is set before the action,
  // so that a second press finds it closed even while the first is still being handled.
  const once = (act: () => void) => () => {
    if (getIsPressed()) return;
    setIsPressed(true);
    act();
  };
  // The leave guard is switched on before the saga starts. The saga waits a moment before it
  // posts, and the guard covers that time as well.
  const take = () => {
    setIsTaking(true);
    dispatch(assignShift({ shift }, { storeId }));
  };
  return (
    <ScrollView
      style={styles.screen}
      contentContainerStyle={[styles.content, { paddingBottom: insets.bottom + 24 }]}
    >
      <View style={styles.subject}>
        <Restaurant shift={shift} />
        <BaseText style={styles.question}>{getQuestion(userName, shift)}</BaseText>
      </View>
      <View style={styles.buttons}>
        <PrimaryButtonLarge
          text={translate(
            shift.userId ? 'mobile.shiftSelection.lead' : 'mobile.shiftSelection.confirm',
          )}
          isDisabled={isDisabled}
          isLoading={isTaking && !isModalVisible}
          onPress={once(take)}
          nativeComponentTestProps={{ testID: 'Store_Yes' }}
        />
        {shift.userId ? (
          <PrimaryButtonLarge
            text={translate('mobile.shiftSelection.join')}
            isDisabled={isDisabled}
            onPress={once(() => dispatch(joinShift(shift)))}
          />
        ) : null}
        <SecondaryButtonLarge
          text={translate('mobile.shiftSelection.logOut')}
          isDisabled={isDisabled}
          onPress={once(confirmLogout)}
        />
      </View>
      <View>
        <BaseText style={styles.footerTitle}>
          {translate('mobile.shiftSelection.incorrectTime')}
        </BaseText>
        <BaseText style={styles.footerText}>
          {translate(
            isSupervisor
              ? 'mobile.shiftSelection.noShiftErrorModal.contactRGM'
              : 'mobile.shiftSelection.manageHours',
          )}
        </BaseText>
      </View>
    </ScrollView>
  );
}

/**
 * The last step before the restaurant opens: lead its shift, take it over, or join it. Each visit asks
 * anew, as the hours may have been changed on the next screen.
 */
export function SelectShift() {
  // The store id from the route is used for both the request and the selector, so the shift shown
  // belongs to the store that was asked for.
  const { storeId } = useRoute<RouteProp<TShiftSelectionParams, 'SELECT_SHIFT'>>().params;
  // Load is split from the rest because it is wrapped by useLoadOnFocus before it is passed on,
  // which gives the new question on each visit. The shift itself is read from the state, where a
  // repeated load after a lost race also shows up.
  const { load, ...progress } = useRequest(shiftFetch, { storeId });
  return (
    <Loaded data={useSelected(selectStoreShift, storeId)} {...progress} load={useLoadOnFocus(load)}>
      {/* Without a shift, a modal above says what can be done. */}
      {(shift) => (shift ? <ShiftQuestion shift={shift} /> : <LoadingScreen />)}
    </Loaded>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.white },
  content: {
    flexGrow: 1,
    justifyContent: 'space-between',
    gap: 32,
    width: '100%',
    maxWidth: 560,
    alignSelf: 'center',
    paddingTop: 40,
    paddingHorizontal: GRID_DOUBLE_OFFSET_HORIZONTAL,
  },
  subject: { gap: 24 },
  number: { ...fonts.BOLD_16_24, textAlign: 'center' },
  name: { ...fonts.BOLD_20_30, textAlign: 'center' },
  question: { ...fonts.REGULAR_20_24, textAlign: 'center' },
  buttons: { gap: 16 },
  footerTitle: { ...fonts.BOLD_14_20, textAlign: 'center' },
  footerText: { ...fonts.REGULAR_14_20, textAlign: 'center' },
});
