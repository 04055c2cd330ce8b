/*
 * Draws one message of a conversation, in one of two ways by who it is from. The user's own prompt
 * stands at the right with its state below it: typing dots while an answer is awaited, or a note
 * and a retry button when none came. An answer stands beside the bot's icon with its rating
 * underneath.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { UnderlinedButton } from '@/components/buttons/UnderlinedButton';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { DEFAULT_DEBOUNCE_WAIT } from '@/utils/time';
import { messageSending } from '../actions';
import type { TChatMessage, TPrompt } from '../types';
import { BotBubble, BotRow } from './BotRow';
import { Rating } from './Rating';
import { TypingDots } from './TypingDots';

function Prompt({ conversationId, prompt }: { conversationId: string; prompt: TPrompt }) {
  const dispatch = useDispatch();
  const { id, text, status } = prompt;
  // The retry carries the id and text of the prompt already on screen, and isRetry tells it from a
  // first sending.
  const sendAgain = () =>
    dispatch(messageSending.request(undefined, { conversationId, id, text, isRetry: true }));
  return (
    <View style={styles.prompt}>
      <View style={styles.bubble}>
        <BaseText style={styles.text}>{text}</BaseText>
      </View>
      {status === 'unanswered' && (
        <View style={styles.unanswered}>
          <BaseText style={styles.note}>{translate('mobile.feed.dud.bot.unanswered')}</BaseText>
          <UnderlinedButton
            text={translate('mobile.common.loadFailed.retry')}
            accessibilityLabel={`${translate('mobile.common.loadFailed.retry')}: ${text}`}
            onPress={sendAgain}
            debounceTime={DEFAULT_DEBOUNCE_WAIT}
          />
        </View>
      )}
      {status === 'waiting' && (
        <View style={styles.waiting}>
          <BotRow>
            <TypingDots />
          </BotRow>
        </View>
      )}
    </View>
  );
}

type TProps = { conversationId: string; message: TChatMessage };

/**
 * Props are compared by identity, so a new status or rating must come in a new message object to
 * be seen.
 */
export const Message = memo(function Message({ conversationId, message }: TProps) {
  // This check also narrows the type: below it the message is an answer, which Rating needs.
  if (message.from === 'me') return <Prompt conversationId={conversationId} prompt={message} />;
  return (
    <BotRow>
      <BotBubble text={message.text} />
      <Rating conversationId={conversationId} answer={message} />
    </BotRow>
  );
});

/**
 * The prompt aligns its children to the end, so the waiting row has to stretch to bring the bot's
 * icon back to the start.
 */
const styles = StyleSheet.create({
  prompt: { alignItems: 'flex-end' },
  bubble: {
    maxWidth: '100%',
    minHeight: 40,
    paddingVertical: 8,
    paddingHorizontal: 12,
    borderRadius: 12,
    borderTopEndRadius: 0,
    backgroundColor: colors.secondary050,
  },
  text: fonts.REGULAR_16_24,
  unanswered: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  note: { ...fonts.REGULAR_14_20, color: colors.gray600 },
  waiting: { alignSelf: 'stretch', marginTop: 24 },
});
