import { useEffect, useEffectEvent, useMemo, useState } from 'react';
import { useDispatch } from 'react-redux';
import { useSelected } from '@/components/hooks/useSelected';
import { useThrottledChange } from '@/components/hooks/useThrottledChange';
import { setChecklistItemProperty } from '@/features/Routines/answers/actions';
import { EChecklistItemPropertyContentTypes } from '@/features/Routines/answers/constants';
import { selectPhotoOnItsWay } from '@/features/Routines/photos/selectors';
import { EChecklistItemInputSources as ESources } from '@/features/Routines/questions/constants';
import { getItemKey, setKeyWithIds } from '@/features/Routines/questions/keys';
import {
  hasAnswer,
  isItemCompleted,
  validateImageAndComment,
} from '@/features/Routines/questions/rules';
import type { TChecklistItem, TRoutineItemMeta } from '@/features/Routines/questions/types';
import { selectIsQueued } from '@/features/Routines/queue/selectors';
import { translate } from '@/i18n/translate';
import { isMarkedOutOfRange, isNewAnswer, judgeAnswer, type TAnswer } from '../rules';
import { afterTyping } from '../typing';
import { useChecklistCorrectiveActions } from './correctiveActions/useChecklistCorrectiveActions';
import type { TAnswerInputProps } from './inputs/question';

/** How long later changes wait after one that has gone out, in ms. */
const ANSWER_WINDOW = 200;
/** A press on another answer takes the focus from a field first: both come within this time, in ms. */
const SECOND_THOUGHT = 250;

export type TAddress = Pick<TRoutineItemMeta, 'storeId' | 'checklistId' | 'sectionId' | 'groupId'>;

/** Answers a question. `item` has the new answer from the first moment, also while that waits to go out. */
function useAnswer(
  item: TChecklistItem,
  meta: TRoutineItemMeta,
  isKept: boolean,
  onSent: (isOutOfRange: boolean) => void,
) {
  const dispatch = useDispatch();
  const [waiting, setWaiting] = useState<TAnswer>();

  const send = useThrottledChange((given: TAnswer) => {
    setWaiting(undefined);
    // One that goes out by itself hasn't failed. Filed anew, a measured answer would count as typed.
    const known = isKept ? { ...item, isUploadFailed: false } : item;
    if (!isNewAnswer(known, given)) return;
    const contentType = [EChecklistItemPropertyContentTypes.VALUE];
    dispatch(setChecklistItemProperty({ ...given, contentType }, meta));
    onSent(Boolean(given.outOfRange));
  }, ANSWER_WINDOW);

  const give = (answer: TAnswer) => {
    const judged = { ...answer, ...judgeAnswer(item, answer.value) };
    setWaiting(judged);
    send(judged);
  };

  const answer: NonNullable<TAnswerInputProps['onSubmit']> = (value, { notAvailable, isMFT }) =>
    give({ value, notAvailable, inputSource: isMFT ? ESources.MFT : ESources.USER });
  return { item: waiting ? { ...item, ...waiting } : item, answer };
}

/** What an answer still lacks; a question without one lacks nothing yet. */
function findMissing(item: TChecklistItem) {
  if (!hasAnswer(item)) return '';
  const { comment, attachments, outOfRange } = item;
  const { imageRequired, commentRequired } = item.type;
  return validateImageAndComment(imageRequired, commentRequired, comment, attachments, outOfRange);
}

/** All that a row or a cell needs to show a question and to take its answer. */
export function useChecklistItem(
  stored: TChecklistItem,
  { storeId, checklistId, sectionId, groupId }: TAddress,
) {
  const { id: itemId, name } = stored;
  const meta = useMemo(
    () => ({ storeId, checklistId, sectionId, groupId, itemId, name }),
    [storeId, checklistId, sectionId, groupId, itemId, name],
  );

  const openCorrectiveActions = useChecklistCorrectiveActions();
  const [mustAct, setMustAct] = useState(false);
  const isRefused = Boolean(stored.refused?.length);
  const hasFailed = Boolean(isRefused || stored.isUploadFailed || stored.isUploadPhotoFailed);
  const isQueued = useSelected(selectIsQueued, meta);
  // On the device, it outlasts the app: nothing is wrong with it.
  const isKept = hasFailed && !isRefused && !stored.isUnkept && isQueued;
  const { item: answered, answer } = useAnswer(stored, meta, isKept, setMustAct);
  const photo = useSelected(selectPhotoOnItsWay, meta);
  const item = photo
    ? { ...answered, attachments: [{ ...photo, id: 0 }, ...(answered.attachments ?? [])] }
    : answered;
  const openWantedActions = useEffectEvent(() => {
    setMustAct(false);
    // Another answer may still wait to go out.
    if (!isMarkedOutOfRange(item)) return;
    // The user may be at the next question by now.
    openCorrectiveActions(item, { meta, isNamed: true });
  });
  // Only once the answer is in the state, which withdraws the actions that were chosen for the last
  // one, once no other has taken its place, and not while the user types the next one.
  useEffect(() => {
    if (mustAct) return afterTyping(() => openWantedActions(), SECOND_THOUGHT);
  }, [mustAct]);

  const failure = isRefused ? 'mobile.checklists.refused.row' : 'mobile.common.notSaved.title';
  const context = useMemo(
    () => ({ key: setKeyWithIds(storeId, getItemKey(meta)), name, isUnsaved: hasFailed }),
    [storeId, meta, name, hasFailed],
  );
  return {
    item,
    answer,
    meta,
    context,
    openCorrectiveActions: () => {
      setMustAct(false);
      openCorrectiveActions(item, { meta, resumes: true });
    },
    isLoading: Boolean(stored.isUploading || stored.isUploadingPhoto || photo),
    hasFailed: hasFailed && !isKept,
    /** What is said of an answer with which nothing is wrong. One that was taken back leaves nothing to speak of. */
    note:
      isKept && (hasAnswer(item) || item.comment) ? translate('mobile.common.notSent') : undefined,
    isCompleted: isItemCompleted(item),
    errorMessage: [hasFailed && !isKept && translate(failure), findMissing(item)]
      .filter(Boolean)
      .join('\n'),
  };
}
