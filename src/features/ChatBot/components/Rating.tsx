/*
 * Two thumbs under an answer, of which one can be chosen. Thumb up sends the rating directly;
 * thumb down first opens the confirm modal for a reason and sends when that is confirmed, so
 * cancelling leaves the answer unrated. The result isn't kept here: it comes back in the answer's
 * own fields, which colour the chosen thumb and disable both.
 */
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { openModal } from '@/components/modals/actions';
import { EModals } from '@/components/modals/constants';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { createHitSlop } from '@/utils/sizes';
import { DEFAULT_DEBOUNCE_WAIT } from '@/utils/time';
import { feedbackSending } from '../actions';
import type { TAnswer } from '../types';

type TProps = { conversationId: string; answer: TAnswer };

/**
 * Above and below, 10 each make a 24 high icon 44 high to the touch. The 8 at either side fill the
 * gap of 16 between the thumbs without overlapping.
 */
const HIT_SLOP = createHitSlop({ top: 10, bottom: 10, left: 8, right: 8 });

/** Whether the answer was a good one. It is rated once. */
export function Rating({ conversationId, answer }: TProps) {
  const dispatch = useDispatch();
  const { id: messageId, feedback, feedbackDetails, isSendingFeedback = false } = answer;
  // Compared with undefined because false is a rating as well: a thumb down must lock the thumbs
  // just as a thumb up does.
  const isDisabled = feedback !== undefined || isSendingFeedback;
  // Builds the action without dispatching it, so the modal can dispatch it later. The details are
  // left out when undefined, as for a thumb up, but an empty text from the modal is still sent as
  // an empty string.
  const send = (isGood: boolean, details?: string) =>
    feedbackSending.request(undefined, {
      conversationId,
      messageId,
      feedback: isGood,
      ...(details !== undefined && { feedbackDetails: details }),
    });
  const askWhy = () =>
    dispatch(
      openModal({
        name: EModals.DUD_CONFIRM_MODAL,
        params: {
          title: translate('mobile.feed.dud.bot.vote.rate.prompt.title'),
          subtitle: translate('mobile.feed.dud.bot.vote.rate.bad.response.title'),
          field: {
            // What couldn't be sent the last time isn't written again.
            value: feedbackDetails,
            placeholder: translate('mobile.feed.dud.bot.vote.rate.prompt.input.placeholder'),
            isLong: true,
          },
          confirmText: translate('mobile.feed.dud.bot.vote.rate.prompt.submit'),
          // No family is given, so the modal doesn't follow this request; the spinner beside the
          // thumbs shows it instead.
          makeRequest: (text) => send(false, text),
        },
      }),
    );

  // Each thumb is marked where feedback equals its isGood. While feedback is undefined it equals
  // neither, and both stay grey.
  const thumbs = [
    { isGood: true, icon: AppIcons.ThumbUp, onPress: () => dispatch(send(true)) },
    { isGood: false, icon: AppIcons.ThumbDown, onPress: askWhy },
  ];
  return (
    <View style={[styles.row, isSendingFeedback && styles.sending]}>
      {isSendingFeedback && <ActivityIndicator size="small" color={colors.primary500} />}
      {thumbs.map(({ isGood, icon, onPress }) => (
        <PressableOpacity
          key={icon}
          accessibilityLabel={translate(`mobile.feed.dud.bot.vote.${isGood ? 'good' : 'bad'}`)}
          aria-selected={feedback === isGood}
          disabled={isDisabled}
          hitSlop={HIT_SLOP}
          onPress={onPress}
          debounceTime={DEFAULT_DEBOUNCE_WAIT}
        >
          <SvgIcon
            name={icon}
            width={24}
            height={24}
            color={feedback === isGood ? colors.black : colors.gray300}
          />
        </PressableOpacity>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignSelf: 'flex-end', gap: 16 },
  sending: { opacity: 0.7 },
});
