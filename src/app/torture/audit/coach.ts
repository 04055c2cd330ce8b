/*
 * Plays a coach's part on an open visit: a turn closes open notices, picks a standard, then
 * presses an answer, comments, takes a photo or changes one. Choices are read from the current
 * state through the app's selectors, so they land on what the visit has. A place starts with the
 * ids of a standard and gains those of a picklist and sub-picklist, and the same object serves
 * selectors and actions. Hashes of taken photos stay in `pictures` for the caller to compare.
 * Creating a coach also replaces `readBase64` on the shared `files` object.
 */
import { createHash } from 'node:crypto';
import { closeModal } from '@/components/modals/actions';
import { EModals } from '@/components/modals/constants';
import { selectModalName, selectModalParams } from '@/components/modals/selectors';
import {
  removeAuditPhoto,
  selectAuditPhotos,
  setAuditPhotoLabel,
  setStandardOrPicklistComment,
} from '@/features/AreaCoach/Audit/actions';
import { MAX_AUDIT_PHOTOS_PER_STANDARD } from '@/features/AreaCoach/Audit/constants';
import { generatePhotoInfo, getAuditImageFolderPath } from '@/features/AreaCoach/Audit/keys';
import { removePhotoFile } from '@/features/AreaCoach/Audit/photoFiles';
import { pressPicklist, pressSubPicklist } from '@/features/AreaCoach/Audit/selection';
import {
  selectPhotos,
  selectPickListSubPicklists,
  selectPicklistSelectedSubPicklists,
  selectStandardById,
  selectStandardPickLists,
  selectStandardSelectedPicklists,
} from '@/features/AreaCoach/Audit/selectors';
import { EScoring } from '@/features/AreaCoach/Visits/constants';
import { files } from '@/platform/files';
import type { TScene } from '../work';

/** Few standards, so that much happens to each. */
const STANDARDS = 6;

/** The back end takes pictures only: each begins as one, and goes on with what the photo shows. */
const START = '\xff\xd8\xff';

/** Does to the app what an area coach does with an open visit, in a random order. */
export function createCoach({ phone, random, diary }: TScene) {
  const { dispatch, getState } = phone;
  const store = { dispatch, getState };
  /** What each photo shows, by the name of its file. */
  const pictures = new Map<string, string>();
  // Taken before the next line replaces it; looked up on `files` later, the replacement would call
  // itself without end.
  const { readBase64 } = files;
  // Decoded, prefixed and encoded again, as the start has to stand before the content's bytes. The
  // stored file stays as it is.
  files.readBase64 = async (path) => btoa(START + atob(await readBase64(path)));

  function pickStandard(visitId: number) {
    const ids = Object.values(getState().audit.visits[visitId]?.standards ?? {}).flat();
    // The last six ids are the pool. With no visit or no standards there is nothing to pick, and 0
    // is looked up instead.
    const standard = selectStandardById(getState(), random.pick(ids.slice(-STANDARDS)) ?? 0);
    if (!standard) return undefined;
    const { id: standardId, categoryId, subCategoryId } = standard;
    return { visitId, categoryId, subCategoryId, standardId };
  }
  type TStandardPlace = NonNullable<ReturnType<typeof pickStandard>>;

  /** The standard itself, a chosen answer of it, or a second choice: what takes photos and comments. */
  function pickItem(standard: TStandardPlace) {
    const state = getState();
    const chosen = selectStandardSelectedPicklists(state, standard);
    // Answers scored NA take no part, so a standard with no other answer chosen falls back to
    // itself. `most` is whatever carries the photo limit of the place.
    const picklist = random.pick(chosen.filter(({ scoring }) => scoring !== EScoring.NA));
    if (!picklist || random.chance(0.3)) {
      return { place: standard, most: selectStandardById(state, standard.standardId) };
    }
    const place = { ...standard, picklistId: picklist.id };
    const below = random.pick(selectPicklistSelectedSubPicklists(state, place));
    return below && random.chance(0.5)
      ? { place: { ...place, subPicklistId: below.id }, most: below }
      : { place, most: picklist };
  }
  type TItem = ReturnType<typeof pickItem>;

  function press(standard: TStandardPlace) {
    const picklist = random.pick(selectStandardPickLists(getState(), standard));
    if (!picklist) return;
    const place = { ...standard, picklistId: picklist.id };
    // Drawn from all second choices of the answer, selected or not, whereas pickItem looks at
    // selected ones only.
    const below = random.pick(selectPickListSubPicklists(getState(), place));
    diary.note('presses', picklist.id, below?.id);
    if (below && random.chance(0.6)) pressSubPicklist(store, { ...place, subPicklistId: below.id });
    else pressPicklist(store, place);
    // What would erase photos or comments asks first.
    if (selectModalName(getState()) !== EModals.CONFIRM_V2) return;
    const { onConfirm } = selectModalParams<{ onConfirm?: (close: () => void) => void }>(
      getState(),
    );
    // Four times in five the coach confirms, and closing is then left to the callback that
    // onConfirm receives. Otherwise the modal closes and nothing is confirmed.
    if (random.chance(0.8)) onConfirm?.(() => dispatch(closeModal()));
    else dispatch(closeModal());
  }

  function comment({ place }: TItem) {
    // An empty object takes the comment back: shownFacts reads a comment without keys as none.
    const isTakenBack = random.chance(0.2);
    const text = isTakenBack ? {} : { text: `Seen ${random.within(1, 999)}` };
    diary.note('comments', place, text);
    dispatch(setStandardOrPicklistComment({ comment: text }, place));
  }

  async function takePhoto({ place, most }: TItem) {
    // The default covers a missing `most` as well as an undefined limit. A limit of 0 stays 0 and
    // allows no photo.
    const { maxPhotoCount = MAX_AUDIT_PHOTOS_PER_STANDARD } = most ?? {};
    if (selectPhotos(getState(), place).length >= maxPhotoCount) return;
    const folder = getAuditImageFolderPath(`${place.visitId}`);
    const shown = await phone.takePhoto();
    const path = await files.keep(shown, folder, 'photo.jpg');
    const photo = { fileName: 'photo.jpg' };
    const taken = generatePhotoInfo(path, photo, place.visitId, place.standardId);
    // Filed under the generated name, since each photo starts out as photo.jpg. The digest
    // includes the start, which `readBase64` adds when the file is read. With latin1 each
    // character is one byte; UTF-8 would make two of \xff and give another hash.
    pictures.set(
      taken.fileName,
      createHash('sha256')
        .update(START + shown, 'latin1')
        .digest('hex'),
    );
    diary.note('takes a photo', taken.fileName, path, place);
    dispatch(selectAuditPhotos([taken], place));
  }

  function changePhoto({ place }: TItem) {
    const photo = random.pick(selectPhotos(getState(), place));
    if (!photo) return;
    // The local id stands in where a photo has no id, for labels and removals alike.
    const id = photo.id ?? photo.localId;
    if (random.chance(0.5)) {
      const photoLabel = `Label ${random.within(1, 999)}`;
      diary.note('labels', photo.fileName, photoLabel);
      dispatch(setAuditPhotoLabel({ photoLabel }, { ...place, photoId: id }));
      return;
    }
    diary.note('removes', photo.fileName, photo.localUrl);
    dispatch(removeAuditPhoto({ id }, place));
    // Not awaited: the removal from the state is dispatched first, and the turn doesn't wait for
    // the file.
    void removePhotoFile(photo.localUrl);
  }

  return {
    pictures,
    /** One thing that coaches do. */
    async act(visitId: number) {
      // A notice stands before everything else.
      while (selectModalName(getState())) dispatch(closeModal());
      const standard = pickStandard(visitId);
      if (!standard) return;
      const what = random.within(1, 100);
      // Out of 100 draws, 50 press, 12 comment, 20 take a photo and 18 change one.
      if (what <= 50) press(standard);
      else if (what <= 62) comment(pickItem(standard));
      else if (what <= 82) await takePhoto(pickItem(standard));
      else changePhoto(pickItem(standard));
    },
  };
}
