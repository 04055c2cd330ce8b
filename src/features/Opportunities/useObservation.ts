import { useEffect, useEffectEvent, useState } from 'react';
import { useSelector, useStore } from 'react-redux';
import { selectAssignedShift } from '@/auth/profile/selectors';
import { useIsLoading } from '@/components/hooks/useIsLoading';
import { useLatestState } from '@/components/hooks/useLatestState';
import { useProgress } from '@/components/hooks/useRequest';
import { useSettledChange } from '@/components/hooks/useSettledChange';
import { unlinkAttachment } from '@/components/photos/PhotoPostItem';
import type { TStoresState } from '@/features/stores/types';
import { useIsUnclear } from '@/network/once/useIsUnclear';
import { makeSelectIsLoading, type TLoadingState } from '@/state/loading';
import { isSame } from '@/utils/records';
import { MIN_IN_MS } from '@/utils/time';
import { detailsFetch, keepObservation, observationSave, saveObservation } from './actions';
import { EOpportunityObservationStatus, observationStep } from './constants';
import { getCheckPoint, keyOfObservation, nameOf } from './observations';
import { selectBegunObservation } from './selectors';
import type { TOpportunityTask } from './types';

/** Several touches in quick succession become one request. */
const PAUSE = 200;

/** What the observer has entered and the back end doesn't know yet. */
type TForm = {
  /** Only until it is on its way: what couldn't be saved mustn't look chosen. */
  verdict?: EOpportunityObservationStatus;
  comment: string;
  /** A new photo; null takes the stored one away. */
  photo?: string | null;
};

const selectIsBusy = makeSelectIsLoading(observationSave, detailsFetch);

type TAbout = { storeId: number; opportunityId: number };

/**
 * The form of a task: the check point that is due now or, for half an hour, the one that was recorded
 * last. What is entered stays in it until it is saved, or the check point is another one.
 */
export function useObservation(task: TOpportunityTask, { storeId, opportunityId }: TAbout) {
  const store = useStore<{ loading: TLoadingState; stores: TStoresState }>();
  const shift = useSelector(selectAssignedShift);
  const isBusy = useIsLoading(observationSave, detailsFetch);
  const { hasFailed } = useProgress(observationSave);

  const about = { storeId, id: opportunityId, taskId: task.id };
  const isUnclear = useIsUnclear(observationStep, keyOfObservation(about));

  const createState = () => {
    const checkPoint = getCheckPoint(task, shift ?? {});
    const begun = selectBegunObservation(store.getState(), about);
    const isBegun = !checkPoint.isLocked && begun?.checkPoint === nameOf(checkPoint);
    const form: TForm = isBegun
      ? { comment: begun.comment, photo: begun.photo }
      : { comment: checkPoint.observation?.comment ?? '' };
    return { task, shift, checkPoint, form, isBegun };
  };
  const [state, setState, getState] = useLatestState(createState);
  const { checkPoint, form, isBegun } = state;
  const { observation, isLocked } = checkPoint;
  /** Looks at the clock again. Gives whether the form is about something else by now. */
  const renew = () => {
    const next = createState();
    const { checkPoint: before, form: entered, isBegun: wasBegun } = getState();
    const isOther = !isSame(next.checkPoint, before);
    // A photo that has arrived isn't the form's any more, also where the old one's address is its own now.
    const hasArrived = before.observation && entered.photo && !next.isBegun;
    setState(isOther || hasArrived ? next : { ...next, form: entered, isBegun: wasBegun });
    return isOther;
  };
  if (state.task !== task || state.shift !== shift) renew();

  /** Whether it would change what is recorded. */
  const isChange = ({ comment, photo }: TForm) =>
    observation !== undefined && (comment !== observation.comment || photo !== undefined);
  const toBegun = (comment: string, photo?: string | null) => ({
    checkPoint: nameOf(checkPoint),
    comment,
    photo,
    seen: observation?.comment ?? '',
    seenPhoto: observation?.imageUrl ?? '',
  });
  const keep = useSettledChange(() => {
    const { comment, photo } = getState().form;
    const isNews = !observation || isChange({ comment, photo });
    store.dispatch(keepObservation(isNews ? toBegun(comment, photo) : undefined, about));
  }, PAUSE);
  /** Keeps a photo that comes when the form isn't there any more. */
  const filePhoto = (photo: string) =>
    keepObservation(toBegun(getState().form.comment, photo), about);
  const setForm = (change: Partial<TForm>) => {
    const { form: entered, ...others } = getState();
    setState({ ...others, form: { ...entered, ...change } });
    keep();
  };

  /** With all that was entered meanwhile. */
  const send = useSettledChange(() => {
    // A photo that isn't kept yet would be taken for one that has arrived.
    keep.flush();
    // The half hour may have passed while the screen lay there.
    if (renew()) return;
    const { form: entered, ...others } = getState();
    const { verdict, comment, photo } = entered;
    const status = verdict ?? observation?.status ?? EOpportunityObservationStatus.NON;
    setState({ ...others, form: { comment, photo } });
    store.dispatch(
      saveObservation(
        { shiftInstanceId: shift?.id, status, comment, photo },
        { ...about, observationId: observation?.id },
      ),
    );
  }, PAUSE);

  /** What is recorded already is changed at once; a new check point waits for its verdict. */
  const enter = (change: Partial<TForm>) => {
    // The second tap of two can come before the form shows that the first one is on its way.
    if (selectIsBusy(store.getState())) return;
    setForm(change);
    if (observation || getState().form.verdict) send();
  };
  const dropPhoto = () => {
    const { photo } = getState().form;
    if (photo) void unlinkAttachment(photo);
  };

  // A photo can come back from the camera while the comment before it is still being saved.
  const [taken, setTaken] = useState<string>();
  const enterTaken = useEffectEvent((photo: string) => {
    if (selectIsBusy(store.getState())) return;
    setTaken(undefined);
    dropPhoto();
    enter({ photo });
  });
  useEffect(() => {
    if (taken && !isBusy) enterTaken(taken);
  }, [taken, isBusy]);

  const isChanged = isChange(form);

  // The next check point comes up by itself, or the first press would only bring it.
  const lookAtClock = useEffectEvent(() => {
    if (!isBusy && !isChanged && !form.verdict) renew();
  });
  useEffect(() => {
    const timer = setInterval(lookAtClock, MIN_IN_MS);
    return () => clearInterval(timer);
  }, []);
  return {
    checkPoint,
    comment: form.comment,
    photo: taken ?? (form.photo === null ? undefined : (form.photo ?? observation?.imageUrl)),
    verdict: form.verdict ?? observation?.status,
    isBusy,
    isLocked,
    /** It was sent, and nobody knows whether it is recorded. */
    isUnclear,
    /** A change of what is recorded didn't arrive. */
    isUnsaved: isChanged && (hasFailed || isBegun) && !isBusy,
    setVerdict: (verdict: EOpportunityObservationStatus) => enter({ verdict }),
    setComment: (comment: string) => setForm({ comment }),
    leaveComment: () => {
      if (!observation || getState().form.comment === observation.comment) return;
      // While the record is asked for anew nothing is sent: the form says so then.
      if (selectIsBusy(store.getState())) setState({ ...getState(), isBegun: true });
      else enter({});
    },
    setPhoto: setTaken,
    filePhoto,
    removePhoto: () => {
      const isNew = Boolean(getState().form.photo);
      dropPhoto();
      // Below a new one, what is recorded may be a colleague's: it shows again.
      enter({ photo: observation?.imageUrl && !isNew ? null : undefined });
    },
    sendAgain: () => enter({}),
  };
}
export type TObservationForm = ReturnType<typeof useObservation>;
