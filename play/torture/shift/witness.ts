import type { TRootState } from '@/app/rootReducer';
import { selectUserName } from '@/auth/profile/selectors';
import { EModals } from '@/components/modals/constants';
import { selectModal } from '@/components/modals/selectors';
import type { TItemAnswerBody } from '@/features/Routines/answers/types';
import { selectPendingSubmittedChecklists } from '@/features/Routines/queue/selectors';
import { selectIsSubmitting } from '@/features/Routines/submissions/selectors';
import { EAppNavigatorRoutes } from '@/navigation/routes';
import type { TScene } from '../work';
import type { TEntry, TMemory, TPhotoEntry, TSubmission } from './memory';
import { isSame, type TRecord } from './record';
import { isMarked, selectRows } from './rows';

/** How long the phone may take to store what was entered, in ms. */
const STORING_TIME = 500;

const submissionNotices: readonly unknown[] = [
  EModals.SUCCESS_SUBMIT_CHECKLIST,
  EModals.OFFLINE_SUBMIT_CHECKLIST,
];

const isAnswer = (body: object): body is TItemAnswerBody => 'contentType' in body;

/** The answers that a request carries, alone, in a list or with a submission. */
function answersIn(body: unknown): readonly TItemAnswerBody[] {
  if (typeof body !== 'object' || body === null) return [];
  if ('items' in body) return answersIn(body.items);
  return (Array.isArray(body) ? body : [body]).filter(isAnswer);
}

/** Sees what the app says of what was entered, and what it hears from the back end. */
export function createWitness(
  { phone, network, storage, serverNow, diary }: TScene,
  { entries, photos, submissions }: TMemory,
  { factsOf }: TRecord,
) {
  /** The contents of the notices that have been shown, and when that was. */
  const told = new Map<object, number>();

  /** An error says of which question the photo was that isn't saved, or may not be. */
  const excusePhotos = (content: object) => {
    const texts = Object.values(content).map(String);
    for (const photo of photos) {
      const isNamed = texts.some((text) => text.includes(`“${photo.name}”`));
      photo.isExcused ||= photo.savedAt === undefined && isNamed;
    }
  };

  function watchNotices(state: TRootState) {
    const { name, params, queue } = selectModal(state);
    for (const notice of name ? [{ name, params }, ...queue] : []) {
      const { params: content = notice } = notice;
      if (told.has(content)) continue;
      told.set(content, serverNow());
      if (!submissionNotices.includes(notice.name)) {
        excusePhotos(content);
        continue;
      }
      const isIts = (one: TSubmission) =>
        'checklistId' in content && one.checklistId === content.checklistId;
      const submission = submissions.findLast(isIts);
      const isSent = notice.name === EModals.SUCCESS_SUBMIT_CHECKLIST;
      if (submission) submission.notice ??= { isSent, at: serverNow() };
    }
  }

  /** The shift's own dynamic routines have no notice: their card says that they are submitted. */
  function watchCards(state: TRootState) {
    const open = submissions.filter(({ notice }) => !notice);
    // As long as the button waits, nothing is said.
    if (open.length === 0 || selectIsSubmitting(state)) return;
    const waiting = selectPendingSubmittedChecklists(state).map(({ id }) => id);
    for (const { checklistAdapter } of Object.values(state.checklists.dataMandatoryRoutines)) {
      for (const submission of open) {
        const { checklistId, timestamp } = submission;
        if (checklistAdapter.entities[checklistId]?.submitTimestamp !== timestamp) continue;
        submission.notice = { isSent: !waiting.includes(checklistId), at: serverNow() };
      }
    }
  }

  function watchRows(state: TRootState) {
    // Nobody sees what changes again at once.
    const isOpen = ({ savedAt = serverNow() }: { savedAt?: number }) => savedAt === serverNow();
    // What a colleague reads there says nothing of what waits for its author, though it may be the same.
    const userName = selectUserName(state);
    const open = entries.filter((entry) => isOpen(entry) && entry.by === userName);
    const openPhotos = photos.filter(isOpen);
    if (open.length + openPhotos.length === 0) return;
    const rows = new Map(selectRows(state).map(({ item }) => [item.id, item]));
    for (const photo of openPhotos) {
      const attachments = rows.get(photo.itemId)?.attachments ?? [];
      if (attachments.some(({ url }) => url === photo.path)) photo.savedAt = serverNow();
    }
    for (const entry of open) {
      const item = rows.get(entry.itemId);
      entry.savedAt = undefined;
      if (!item || !isSame(factsOf(entry.kind, item), entry.facts)) continue;
      if (!isMarked(item)) {
        entry.savedAt = serverNow();
        diary.note(`${entry.kind} shows as saved`, item.id, entry.facts);
      } else if (item.isUploadFailed && !entry.hasFailed) {
        entry.hasFailed = true;
        diary.note(`${entry.kind} shows as failed`, item.id, entry.facts);
      }
    }
  }

  phone.subscribe((state) => {
    watchNotices(state);
    if (!phone.isOpen(EAppNavigatorRoutes.STORE_NAVIGATOR)) return;
    watchCards(state);
    watchRows(state);
  });

  phone.onEnd(() => {
    const end = serverNow();
    // What nobody has read yet, the next run has to tell again.
    const { params, queue } = selectModal(phone.getState());
    for (const { params: content } of [{ params }, ...queue]) if (content) told.delete(content);
    const isLost = ({ at, savedAt }: TEntry | TPhotoEntry) =>
      savedAt === undefined && (end - at < STORING_TIME || storage.hasFailedSince(at));
    for (const entry of entries) entry.isCutShort ||= isLost(entry);
    for (const photo of photos) photo.isExcused ||= isLost(photo);
    for (const one of submissions) {
      const isKept = end - one.at >= STORING_TIME && !storage.hasFailedSince(one.at);
      one.isCutShort ||= !one.notice && !isKept;
    }
  });

  /** What was entered and stands in the answer as it was sent. */
  const entriesIn = (answer: TItemAnswerBody) =>
    entries.filter(
      ({ itemId, kind, facts }) =>
        itemId === answer.id && kind !== 'actions' && isSame(factsOf(kind, answer), facts),
    );
  const isBad = (answer: TItemAnswerBody) => entriesIn(answer).some((entry) => entry.isBad);

  network.judge = ({ body }) => (answersIn(body).some(isBad) ? 422 : undefined);
  network.onRefusal = ({ body }) => {
    for (const entry of answersIn(body).filter(isBad).flatMap(entriesIn)) entry.isRefused = true;
  };

  /** What its author will read once they are back. */
  const keptNotices = () =>
    Object.values(phone.getState().checklists.pending)
      .flatMap((stores) => Object.values(stores).flatMap((records) => Object.values(records)))
      .flatMap(({ notices = [] }) => notices.map((notice) => [notice, serverNow()] as const));

  return {
    /** Whether an error has named this since then. */
    isTold: (name: string, since: number) =>
      [...told, ...keptNotices()].some(
        ([content, at]) =>
          at >= since && Object.values(content).some((text) => String(text).includes(name)),
      ),
  };
}
export type TWitness = ReturnType<typeof createWitness>;
