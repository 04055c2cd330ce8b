/*
 * Plays an area coach at random against the app's own store: each call of act carries out at most
 * one step on an open visit, by dispatching the actions of the Audit feature. A standard is drawn
 * first, then an item of it, and the step works on that item. What comes back is a list of facts
 * with the keys and value formats of facts.ts, which audits.ts hands to memory.note; an entry
 * without a value means the fact has to be gone, and an empty list foretells nothing. The last
 * standard, the last photo and the pictures are kept between calls, also when the visit changes.
 */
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
import {
  generatePhotoInfo,
  getAuditImageFolderPath,
  itemIdOf,
  readPhotoKey,
} from '@/features/AreaCoach/Audit/keys';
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
import { findPhotoKeys, findPhotos } from '@/features/AreaCoach/Audit/sending/work';
import type { TAuditPhoto } from '@/features/AreaCoach/Audit/types';
import { EScoring } from '@/features/AreaCoach/Visits/standards';
import { files } from '@/platform/files';
import type { TScene } from '../work';
import { sorted } from './facts';
import { pictureAt } from './pictures';

/** Few standards, so that much happens to each. */
export const STANDARDS = 6;

/** What the visit has to say after something was entered. */
type TEntered = [key: string, value?: string][];

/** Does to the app what an area coach does with an open visit, in a random order. */
export function createCoach({ phone, random, diary }: TScene) {
  const { dispatch, getState } = phone;
  const store = { dispatch, getState };
  /** What each photo shows, by the name of its file. */
  const pictures = new Map<string, string>();
  /** Coaches do several things to a standard before they go on. */
  let lastStandard = 0;

  // Stays with the last standard as long as this visit offers it and the 0.4 draw fails. After a
  // change of visit its id is usually not among the ids, which forces a new pick.
  function pickStandard(visitId: number) {
    const all = Object.values(getState().audit.visits[visitId]?.standards ?? {}).flat();
    // Has to stay in step with enter in audits.ts, which gives the other device the standard at
    // -STANDARDS - 1. Of 40 standards the coach gets indexes 34 to 39 and the other device index
    // 33, so they don't meet.
    const ids = all.slice(-STANDARDS);
    if (!ids.includes(lastStandard) || random.chance(0.4)) lastStandard = random.pick(ids) ?? 0;
    const standard = selectStandardById(getState(), lastStandard);
    if (!standard) return undefined;
    const { id: standardId, categoryId, subCategoryId } = standard;
    return { visitId, categoryId, subCategoryId, standardId };
  }
  type TStandardPlace = NonNullable<ReturnType<typeof pickStandard>>;

  /** The standard itself, a chosen answer of it, or a second choice: what takes photos and comments. */
  function pickItem(standard: TStandardPlace) {
    const state = getState();
    const chosen = selectStandardSelectedPicklists(state, standard);
    // Answers scored NA are left out, so with nothing else chosen the item is the standard itself.
    const picklist = random.pick(chosen.filter(({ scoring }) => scoring !== EScoring.NA));
    if (!picklist || random.chance(0.3)) {
      return { place: standard, most: selectStandardById(state, standard.standardId) };
    }
    const place = { ...standard, picklistId: picklist.id };
    const below = random.pick(selectPicklistSelectedSubPicklists(state, place));
    // The place says where the entry goes, and most is the object whose maxPhotoCount takePhoto
    // reads, so both must describe the same item.
    return below && random.chance(0.5)
      ? { place: { ...place, subPicklistId: below.id }, most: below }
      : { place, most: picklist };
  }
  type TItem = ReturnType<typeof pickItem>;

  // Returns an empty list on every path: which answers are chosen after a press is left to the
  // app, so no fact is foretold.
  function press(standard: TStandardPlace): TEntered {
    const picklist = random.pick(selectStandardPickLists(getState(), standard));
    if (!picklist) return [];
    const place = { ...standard, picklistId: picklist.id };
    const below = random.pick(selectPickListSubPicklists(getState(), place));
    diary.note('presses', picklist.id, below?.id);
    if (below && random.chance(0.6)) pressSubPicklist(store, { ...place, subPicklistId: below.id });
    else pressPicklist(store, place);
    // What would erase photos or comments asks first.
    if (selectModalName(getState()) !== EModals.CONFIRM_V2) return [];
    const { onConfirm } = selectModalParams<{ onConfirm?: (close: () => void) => void }>(
      getState(),
    );
    // The confirming callback is given the means to close the dialog, while declining only closes
    // it and confirms nothing.
    if (random.chance(0.8)) onConfirm?.(() => dispatch(closeModal()));
    else dispatch(closeModal());
    return [];
  }

  function comment({ place }: TItem): TEntered {
    const isTakenBack = random.chance(0.2);
    const text = isTakenBack ? {} : { text: `Seen ${random.within(1, 999)}` };
    diary.note('comments', place, text);
    dispatch(setStandardOrPicklistComment({ comment: text }, place));
    // The value must be built with sorted, as shownFacts and heldFacts do it: "Seen 12" becomes
    // [["text","Seen 12"]]. An empty comment has no value, since shownFacts skips comments without
    // keys.
    return [[`comment ${itemIdOf(place)}`, isTakenBack ? undefined : sorted(text)]];
  }

  type TPlace = TItem['place'];
  type TPhotoPlace = Parameters<typeof removeAuditPhoto>[1];
  /** The photo that was last taken or labelled: its label is often typed in several goes. */
  let lastPhoto: { place: TPlace; fileName: string } | undefined;

  function label(place: TPlace, { id, localId, fileName }: TAuditPhoto): TEntered {
    const photoLabel = `Label ${random.within(1, 999)}`;
    diary.note('labels', fileName, photoLabel);
    // A photo without an id yet is addressed by its localId.
    dispatch(setAuditPhotoLabel({ photoLabel }, { ...place, photoId: id ?? localId }));
    lastPhoto = { place, fileName };
    return [[`photo ${fileName}`, `${itemIdOf(place)} ${photoLabel}`]];
  }

  // Looks the photo up again by file name, because its id may have come since. Gives undefined
  // when the last photo is of another visit or no longer at its place, and act then goes on to
  // another step.
  function labelLastPhoto(visitId: number) {
    if (lastPhoto?.place.visitId !== visitId) return undefined;
    const { place, fileName } = lastPhoto;
    const photo = selectPhotos(getState(), place).find((item) => item.fileName === fileName);
    return photo && label(place, photo);
  }

  async function takePhoto({ place, most }: TItem): Promise<TEntered> {
    const { maxPhotoCount = MAX_AUDIT_PHOTOS_PER_STANDARD } = most ?? {};
    if (selectPhotos(getState(), place).length >= maxPhotoCount) return [];
    const folder = getAuditImageFolderPath(`${place.visitId}`);
    const shown = await phone.takePhoto();
    const path = await files.keep(shown, folder, 'photo.jpg');
    const photo = { fileName: 'photo.jpg' };
    const taken = generatePhotoInfo(path, photo, place.visitId, place.standardId);
    // At the end audits.ts compares this with the sha256 that the back end holds under the same
    // file name.
    pictures.set(taken.fileName, pictureAt(shown));
    diary.note('takes a photo', taken.fileName, path, place);
    dispatch(selectAuditPhotos([taken], place));
    lastPhoto = { place, fileName: taken.fileName };
    // The blank at the end counts: addPhotos joins item id and label with one, so item 412 with an
    // empty label reads "412 ".
    return [[`photo ${taken.fileName}`, `${itemIdOf(place)} `]];
  }

  function removePhoto(place: TPhotoPlace, photo: TAuditPhoto): TEntered {
    diary.note('removes', photo.fileName, photo.localUrl);
    dispatch(removeAuditPhoto({ id: photo.id ?? photo.localId }, place));
    // Not waited for, so the step can end before the file is gone.
    void removePhotoFile(photo.localUrl);
    return [[`photo ${photo.fileName}`, undefined]];
  }

  function changePhoto({ place }: TItem): TEntered {
    const photo = random.pick(selectPhotos(getState(), place));
    if (!photo) return [];
    return random.chance(0.5) ? label(place, photo) : removePhoto(place, photo);
  }

  return {
    pictures,
    /** Takes away the photos that are refused for good. */
    removeRefused(visitId: number): TEntered {
      // The state is read once, so the walk goes over the photos as they were, although each
      // removal dispatches.
      const { audit } = getState();
      return findPhotoKeys(audit, visitId).flatMap((key) =>
        findPhotos(audit, visitId, key)
          .filter(({ id }) => id === undefined)
          .flatMap((photo) =>
            removePhoto({ ...readPhotoKey(key), visitId, standardId: photo.standardId }, photo),
          ),
      );
    },
    /** One thing that coaches do. Gives what they see then. */
    async act(visitId: number): Promise<TEntered> {
      phone.readNotices();
      const labelled = random.chance(0.2) && labelLastPhoto(visitId);
      if (labelled) return labelled;
      const standard = pickStandard(visitId);
      if (!standard) return [];
      // Shares of the steps that get this far: 40 press, 15 comment, 22 take a photo, 23 change
      // one. A draw of 60, for example, takes a photo.
      const what = random.within(1, 100);
      if (what <= 40) return press(standard);
      if (what <= 55) return comment(pickItem(standard));
      if (what <= 77) return takePhoto(pickItem(standard));
      return changePhoto(pickItem(standard));
    },
  };
}
