/*
 * Takes the polls out of a post's metadata and draws each either as answers to press or as shares
 * of the votes. A press only dispatches the vote: the results appear once the reader's selection
 * is found in the metadata. The end of a poll changes nothing in the store, so the countdown asks
 * for a redraw, and the end is then compared with the clock again.
 */
import { useReducer } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector, useStore } from 'react-redux';
import { selectUserVelmoraId } from '@/auth/profile/selectors';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { useSelected } from '@/components/hooks/useSelected';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { BaseText } from '@/components/text/BaseText';
import { date } from '@/i18n/dates';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { now } from '@/utils/clock';
import { updateVotePoll } from '../actions';
import { EFeedMetadataType, POLL_QUESTION_KEY_DEFAULT } from '../constants';
import { selectIsVoteAwaited, selectMetadata } from '../selectors';
import type { TFeedPost, TPollDetail, TPollSelection } from '../types';
import { PollCountDown } from './PollCountDown';

type TProps = { post: Pick<TFeedPost, 'id' | 'createdBy'> };

/** The polls of a post, as a rule one. */
export function PollView({ post: { id, createdBy } }: TProps) {
  const metadata = useSelected(selectMetadata, id);
  const isAuthor = useSelector(selectUserVelmoraId) === createdBy?.velmoraId;
  // The first selection found stands for the whole post and goes to each of its polls. That it
  // exists is enough to end the voting; its answers only decide which result gets the mark.
  const own = metadata.find((entry) => entry.type === EFeedMetadataType.POLL_SELECTION)?.feedInfo;
  return metadata.map((entry) =>
    entry.type === EFeedMetadataType.POLL_DETAIL ? (
      <Poll
        key={entry.feedInfo.campaignId}
        postId={id}
        poll={entry.feedInfo}
        own={own}
        isAuthor={isAuthor}
      />
    ) : null,
  );
}

type TPollProps = { postId: string; poll: TPollDetail; own?: TPollSelection; isAuthor: boolean };

/** Who may still vote sees no results: they would lead the hand. */
function Poll({ postId, poll, own, isAuthor }: TPollProps) {
  // The store itself is needed, not a selected value: a press must see the state of that very
  // moment, which may be newer than the last render.
  const { dispatch, getState } = useStore<Parameters<typeof selectIsVoteAwaited>[0]>();
  // The number is never read. Raising it makes React render again, and with that the clock is read
  // anew.
  const [, redraw] = useReducer((count: number) => count + 1, 0);
  // A poll without an end gets the present moment, which the next line counts as ended: it shows
  // results and no countdown.
  const endsAt = poll.endedAt ? Date.parse(poll.endedAt) : now();
  const hasEnded = endsAt <= now();
  // The author gets the results from the start, everybody else after voting or once the poll has
  // ended.
  const canVote = !own && !isAuthor && !hasEnded;

  const vote = (answer: Parameters<typeof updateVotePoll>[0]) => {
    // Of two quick presses, the second one finds the first vote on its way.
    if (!selectIsVoteAwaited(getState(), postId)) dispatch(updateVotePoll(answer, { postId }));
  };

  // The key may find no question. Then the text and the answers are left out and the total is 0,
  // while the foot is still drawn.
  const question = poll.questions[poll.firstItemCode ?? POLL_QUESTION_KEY_DEFAULT];
  // Votes are matched to questions and answers by id, not by position. An answer the result
  // doesn't list has no votes.
  const votes = poll.result?.questions.find(({ id }) => id === question?.id)?.answers ?? [];
  const votesOf = (answerId: number) =>
    votes.find(({ id }) => id === answerId)?.selectionsCount ?? 0;
  // Counts the selections of this question alone. With 3 and 1 the total is 4 and the shares are
  // 0.75 and 0.25. Without votes, `total || 1` below divides by 1, as 0 / 0 would show "NaN%".
  const total = votes.reduce((sum, { selectionsCount }) => sum + selectionsCount, 0);
  const chosen = own?.questions.find(({ id }) => id === question?.id)?.answers;

  return (
    <View>
      <SvgIcon name={AppIcons.PollHorizontal} width={40} height={40} />
      {question?.text ? (
        <BaseText numberOfLines={4} style={fonts.SEMIBOLD_16_24}>
          {question.text}
        </BaseText>
      ) : null}
      {question?.answers.map(({ id, text }) =>
        canVote ? (
          <PressableOpacity
            key={id}
            onPress={() => vote({ questionId: question.id, answerId: id })}
            style={styles.choice}
          >
            <BaseText numberOfLines={4} style={styles.choiceText}>
              {text}
            </BaseText>
          </PressableOpacity>
        ) : (
          <Result
            key={id}
            text={text}
            share={votesOf(id) / (total || 1)}
            isOwn={chosen?.some((answer) => answer.id === id)}
          />
        ),
      )}
      <View style={canVote ? styles.foot : styles.apart}>
        {!isAuthor && (
          <BaseText style={styles.note}>
            {translate('mobile.feed.post.poll.anonymous.description')}
          </BaseText>
        )}
        <View style={styles.facts}>
          {!canVote && (
            <>
              <BaseText style={styles.note}>
                {translate('mobile.feed.post.poll.votes.count', { count: total })}
              </BaseText>
              <View style={styles.dot} />
            </>
          )}
          {hasEnded ? (
            <BaseText style={styles.note}>
              {translate('mobile.feed.post.poll.ended', {
                date: date(endsAt).format('MMM DD, YYYY'),
              })}
            </BaseText>
          ) : (
            <PollCountDown endsAt={endsAt} onEnd={redraw} style={styles.note} />
          )}
        </View>
      </View>
    </View>
  );
}

type TResultProps = { text: string; share: number; isOwn?: boolean };

/**
 * One answer with its share, from 0 to 1, as a number and as a bar.
 */
function Result({ text, share, isOwn = false }: TResultProps) {
  // Each share is rounded by itself, so the numbers needn't add up to 100: three equal ones show
  // 33% each. `as const` keeps the type a template ending in a percent sign, which a style's width
  // accepts where a plain string is refused.
  const percentage = `${Math.round(share * 100)}%` as const;
  return (
    <View style={styles.result}>
      <View style={styles.answer}>
        <BaseText numberOfLines={4} style={styles.answerText}>
          {text}
        </BaseText>
        {isOwn && (
          <View accessible role="img" aria-label={translate('mobile.feed.post.poll.own')}>
            <SvgIcon name={AppIcons.CheckCircle} width={16} height={16} color={colors.blue500} />
          </View>
        )}
        <BaseText style={fonts.SEMIBOLD_16_24}>{percentage}</BaseText>
      </View>
      <View style={styles.track}>
        {share > 0 && <View style={[styles.bar, { width: percentage }]} />}
      </View>
    </View>
  );
}

/**
 * The bar's width is a percentage of the track, so the track must keep the full width of the
 * result.
 */
const styles = StyleSheet.create({
  choice: {
    marginTop: 8,
    paddingVertical: 12,
    paddingHorizontal: 16,
    borderWidth: 1,
    borderRadius: 12,
    borderColor: colors.blue200,
  },
  choiceText: { ...fonts.REGULAR_16_24, color: colors.blue800 },
  result: { marginTop: 12 },
  answer: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  answerText: { ...fonts.REGULAR_16_24, flex: 1 },
  track: { height: 8, marginTop: 4, borderRadius: 4, backgroundColor: colors.gray200 },
  bar: { height: '100%', borderRadius: 4, backgroundColor: colors.blue500 },
  foot: { marginTop: 8 },
  apart: { marginTop: 32 },
  note: { ...fonts.REGULAR_14_24, color: colors.gray500 },
  facts: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center' },
  dot: {
    width: 6,
    height: 6,
    marginHorizontal: 8,
    borderRadius: 3,
    backgroundColor: colors.gray400,
  },
});
