/*
 * Plays the end of a visit, from its finish to the sent report. Each act either gives thanks or
 * presses the upload button, and the state decides whether that press completes the visit,
 * synchronises it or does nothing. While a report is under way, its visit is held in one shared
 * variable, which each callback, leave and the end of the app clear again. What the coach was
 * shown and told goes to memory, which later compares it with the record.
 */
import {
  clearVisitInfoFromStore,
  saveVisitFeedback,
  setVisitFinishedAt,
  syncVisitsData,
} from '@/features/AreaCoach/Audit/actions';
import {
  selectAuditInformationByVisitId,
  selectVisitById,
  selectVisitTimestamps,
} from '@/features/AreaCoach/Audit/selectors';
import {
  completeVisit,
  setRecognitionMessage,
  setRecognitionPhoto,
} from '@/features/AreaCoach/AuditSummary/actions';
import { selectRecognitionDataByVisitId } from '@/features/AreaCoach/AuditSummary/selectors';
import { findUploadStep } from '@/features/AreaCoach/AuditSummary/upload';
import { EOtherVisitTypes } from '@/features/AreaCoach/Visits/constants';
import { getISODate } from '@/utils/dates';
import type { TScene } from '../work';
import type { TMemory } from './memory';

/** The end of a visit: its coach says how it went, and sends the report. */
export function createSummary(
  { phone, random, diary }: TScene,
  memory: TMemory,
  tellLie: (visitId: number, lie: string) => void,
) {
  const { dispatch, getState } = phone;
  /** The visit whose report is on its way: meanwhile its screen is all there is. */
  let sending: number | undefined;
  const leave = () => {
    sending = undefined;
  };
  // An app that is ended may never call back, and the visit would then count as being sent for
  // good.
  phone.onEnd(leave);

  async function speak(visitId: number) {
    dispatch(setRecognitionMessage({ visitId, message: `Thanks ${random.within(1, 999)}` }));
    if (random.chance(0.3)) {
      const photo = { uri: await phone.takePhoto(), fileName: 'thanks.jpg' };
      dispatch(setRecognitionPhoto({ visitId, photo }));
    }
    // Read only after the photo has been awaited, so it reflects the state as it is by then.
    const { visitTypeName } = selectAuditInformationByVisitId(getState(), visitId) ?? {};
    if (visitTypeName !== EOtherVisitTypes.SmartVisit) return;
    const feedbacks = [{ category: 'COLD', rating: random.within(1, 5) }];
    dispatch(saveVisitFeedback({ visitId, feedbacks }));
  }

  function complete(visitId: number) {
    const { createdAt, feedbacks } = selectAuditInformationByVisitId(getState(), visitId) ?? {};
    const recognition = selectRecognitionDataByVisitId(getState(), visitId) ?? {};
    // Keeps the facts as they are on screen now. It has to come before the dispatch, since success
    // clears the visit from the store.
    const report = memory.report(visitId);
    // Asked now and not in the callback, because doubts may be settled while the report is on its
    // way.
    const isInDoubt = memory.hasLoose(visitId);
    sending = visitId;
    diary.note('sends the report of', visitId);
    // isTold is set before the visit is cleared: from then on findSurprises passes over this visit
    // and does not take its disappearance for a surprise.
    const onSuccess = () => {
      diary.note('is told that it has arrived:', visitId);
      report.isTold = true;
      leave();
      dispatch(clearVisitInfoFromStore(visitId));
    };
    const onFailure = () => {
      diary.note('is told that it has not arrived:', visitId);
      leave();
    };
    // Being told of a change is a lie only if nothing about the visit was in doubt when the report
    // was sent.
    const onChanged = () => {
      if (!isInDoubt) tellLie(visitId, `${visitId} is said to have changed elsewhere`);
      leave();
    };
    dispatch(
      completeVisit(
        { visitId, createdAt, recognition, feedbacks },
        { onSuccess, onFailure, onChanged },
      ),
    );
  }

  /** Presses the button below the summary, if it can be pressed. */
  function upload(visitId: number) {
    const step = findUploadStep(getState(), visitId);
    diary.note('uploads', visitId, step);
    if (step === 'complete') complete(visitId);
    if (step === 'synchronise' || step === 'leaveOut') dispatch(syncVisitsData(visitId));
  }

  return {
    leave,
    // Whoever learns that the visit was over before is led away from it.
    isSending: () => sending !== undefined && Boolean(selectVisitById(getState(), sending)),
    isOpen: (visitId: number) => Boolean(selectVisitTimestamps(getState(), visitId).finishedAt),
    finish(visitId: number) {
      // Notes the end by the back end's clock, so an end on record less than five minutes from it
      // passes in findMisreported, even if the phone's clock is wrong.
      memory.finish(visitId);
      dispatch(setVisitFinishedAt({ visitId, finishedAt: getISODate() }));
    },

    /** One thing that coaches do there. */
    async act(visitId: number) {
      // Without a message the coach always speaks, and no chance is drawn; with one, she speaks
      // again in one of five cases and uploads in the others.
      const hasSpoken = Boolean(selectRecognitionDataByVisitId(getState(), visitId)?.message);
      if (!hasSpoken || random.chance(0.2)) await speak(visitId);
      else upload(visitId);
    },
  };
}
