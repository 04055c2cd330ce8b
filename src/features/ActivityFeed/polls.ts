/*
 * Finds the poll in what a post carries and works out how that looks after the user's vote.
 * `withVote` hands the poll's result to `countVote` and adds an entry for the selection, by which
 * `isVoted` knows later that the vote is in. The arrays and objects passed in stay unchanged.
 */
import { EFeedMetadataType } from './constants';
import type { TFeedMetadata, TPollDetail, TVote } from './types';

type TVotes = NonNullable<TPollDetail['result']>;

/**
 * Gives the first poll, or undefined when there is none.
 */
export const findPoll = (metadata: readonly TFeedMetadata[]) =>
  metadata.flatMap((entry) =>
    entry.type === EFeedMetadataType.POLL_DETAIL ? [entry.feedInfo] : [],
  )[0];

/** The user has. */
export const isVoted = (metadata: readonly TFeedMetadata[]) =>
  metadata.some(({ type }) => type === EFeedMetadataType.POLL_SELECTION);

/** The votes with one more. */
function countVote({ questions }: TVotes, { questionId, answerId }: TVote): TVotes {
  // Questions and answers nobody has voted for may be missing: they start with no answers and a
  // count of 0, so a first vote gives 1.
  const question = questions.find(({ id }) => id === questionId) ?? { id: questionId, answers: [] };
  const answer = question.answers.find(({ id }) => id === answerId) ?? {
    id: answerId,
    selectionsCount: 0,
  };
  const counted = { ...answer, selectionsCount: answer.selectionsCount + 1 };
  // What was counted moves to the end, so look answers up by id, not by place.
  const answers = [...question.answers.filter(({ id }) => id !== answerId), counted];
  return {
    questions: [...questions.filter(({ id }) => id !== questionId), { id: questionId, answers }],
  };
}

/** What a post carries, as it is once the user has voted. */
export function withVote(metadata: readonly TFeedMetadata[], vote: TVote): TFeedMetadata[] {
  // The back end's own word comes before ours.
  if (isVoted(metadata)) return [...metadata];
  // One poll entry becomes two here: the poll with its new count and the selection.
  return metadata.flatMap((entry): TFeedMetadata[] => {
    if (entry.type !== EFeedMetadataType.POLL_DETAIL) return [entry];
    const { campaignId, result = { questions: [] } } = entry.feedInfo;
    const questions = [{ id: vote.questionId, answers: [{ id: vote.answerId }] }];
    return [
      { ...entry, feedInfo: { ...entry.feedInfo, result: countVote(result, vote) } },
      { type: EFeedMetadataType.POLL_SELECTION, feedInfo: { campaignId, questions } },
    ];
  });
}
