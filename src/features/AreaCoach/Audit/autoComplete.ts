/*
 * Answers the standards of the active visit that have no answer yet, by a wanted scoring or at
 * random. The saga gets its photos first, then takes the open standards one after another: it
 * chooses an answer, lets fillInSaga add a comment and photos, and does the same for one second
 * choice below it, if there is one. It changes the visit through actions put to the store, so the
 * order counts: an answer is chosen before anything is entered for it.
 */
import { call, delay, put, select } from 'typed-redux-saga';
import { CameraInstance } from '@/components/photos/Camera';
import { showSnackbar } from '@/components/snackbar/actions';
import { showAlert } from '@/platform/alert';
import type { TPhoto } from '@/platform/photos';
import { MIN_IN_MS } from '@/utils/time';
import { EPhotoCommentType, EScoring } from '../Visits/standards';
import {
  type autoCompleteVisit,
  selectAuditPhotos,
  setPicklistAndSubPicklistSelectedState,
  setStandardAndPicklistSelectedState,
  setStandardOrPicklistComment,
} from './actions';
import { MAX_AUDIT_PHOTOS_PER_STANDARD } from './constants';
import { generatePhotoInfo } from './keys';
import { getCommentRangeBounds } from './ranges';
import { selectActiveVisit, selectPickListSubPicklists } from './selectors';
import type { TAuditComment, TPicklist, TSubPicklist } from './types';

/** For developers: fills in an open visit, with photos of theirs. */

const PAUSE = 500;
const MOST_PHOTOS = 10;

const within = (from: number, to: number) => from + Math.random() * (to - from);
/**
 * Gives undefined for an empty list, so callers test what they get.
 */
const pick = <Item>(items: readonly Item[]) => items[Math.floor(within(0, items.length))];
/**
 * Each item draws its place once, before the sort, so the comparisons agree with one another. The
 * list passed in keeps its order.
 */
const shuffle = <Item>(items: readonly Item[]) =>
  items
    .map((item) => ({ item, place: Math.random() }))
    .sort((one, other) => one.place - other.place)
    .map(({ item }) => item);

function createComment({ photoCommentType, photoCommentRange }: TPicklist | TSubPicklist) {
  const { lowerBound, upperBound } = getCommentRangeBounds(photoCommentRange);
  // Without bounds the number is 0 or 1; with a lower bound of 20 alone it is 20 or 21.
  const number = Math.round(within(lowerBound || 0, upperBound || (lowerBound || 0) + 1));
  // For a time, a number of 0 counts as 1, so beltTime doesn't end up as 0.
  const comments: Readonly<Record<string, TAuditComment | undefined>> = {
    [EPhotoCommentType.TEMPERATURE]: { temperatureByCelsius: number },
    [EPhotoCommentType.HUMIDITY]: { humidity: number },
    [EPhotoCommentType.NUMBER]: { number },
    [EPhotoCommentType.PERCENTAGE]: { percentage: number },
    [EPhotoCommentType.TIME]: { beltTime: (number || 1) * MIN_IN_MS },
    [EPhotoCommentType.NOTE]: { note: 'This is an auto-generated note' },
  };
  return comments[photoCommentType ?? ''] ?? { text: 'This is an auto-generated text' };
}

type TPlace = ReturnType<typeof selectAuditPhotos>['meta'] & { categoryId: number };

function* fillInSaga(item: TPicklist | TSubPicklist, place: TPlace, photos: readonly TPhoto[]) {
  const hasComment = Boolean(item.photoCommentType);
  if (hasComment) {
    yield* put(setStandardOrPicklistComment({ comment: createComment(item) }, place));
  }
  const most = item.maxPhotoCount ?? MAX_AUDIT_PHOTOS_PER_STANDARD;
  // With a comment there is one photo. Otherwise, with most at 3, rounding gives 2 about half of
  // the time, and 1 or 3 a quarter each.
  const count = hasComment ? 1 : Math.round(within(1, most));
  // Takes fewer than count when fewer photos were picked.
  const taken = shuffle(photos)
    .slice(0, count)
    .map((photo) => generatePhotoInfo(photo.uri, photo, place.visitId, place.standardId));
  yield* put(selectAuditPhotos(taken, place));
  yield* delay(PAUSE);
}

export function* autoCompleteVisitSaga({ payload }: ReturnType<typeof autoCompleteVisit>) {
  const visit = yield* select(selectActiveVisit);
  if (!visit) return;
  const scoring = payload?.scoring;
  const isWithPhotos = scoring !== EScoring.G;
  const picked = isWithPhotos
    ? yield* call(CameraInstance.launchGallery, { selectionLimit: MOST_PHOTOS })
    : undefined;
  const photos = picked?.assets ?? [];
  // Leaving the gallery without a photo ends the run before anything is dispatched. With
  // EScoring.G the gallery isn't opened, and the run goes on with an empty list.
  if (isWithPhotos && photos.length === 0) return;

  // A standard is open while none of its answers is selected. Its list can be empty once 'N/A' is
  // taken out; the loop then skips it.
  const open = Object.values(visit.pickLists)
    .filter((picklists) => !picklists.some(({ selected }) => selected))
    .map((picklists) => picklists.filter(({ keyName }) => keyName !== 'N/A'));
  yield* put(showSnackbar({ text: `Start auto completing ${open.length} standards` }));
  for (const picklists of open) {
    const wanted = scoring && picklists.find((picklist) => picklist.scoring === scoring);
    // Without a wanted scoring, or when no answer has it, chance decides.
    const picklist = wanted ?? pick(picklists);
    if (!picklist) continue;
    const { id: picklistId, categoryId, subCategoryId, standardId } = picklist;
    const standard = { visitId: visit.info.id, categoryId, subCategoryId, standardId };
    const place = { ...standard, picklistId };
    yield* put(setStandardAndPicklistSelectedState({ ...standard, picklistIds: [picklistId] }));
    yield* call(fillInSaga, picklist, place, photos);
    const below = pick(yield* select(selectPickListSubPicklists, place));
    if (!below) continue;
    const subPicklistIds = [below.id];
    yield* put(setPicklistAndSubPicklistSelectedState({ ...place, subPicklistIds }));
    yield* call(fillInSaga, below, { ...place, subPicklistId: below.id }, photos);
  }
  showAlert('All actions has been dispatched, there may have network requests on going though.');
}
