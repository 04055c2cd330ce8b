/*
 * Does the slow work around the feed drafts: loads audience groups, attaches tips, has a
 * recognition note written, starts publishing and deletes files. The tasks read what they need
 * from the store, and their results come back as actions for the draft reducer. A saga sees an
 * action after the reducer has handled it, so it finds the state already changed. A draft can be
 * changed or thrown away during a request, which is why loading tasks compare the state again or
 * race against the actions that end it.
 */
import { call, put, race, select, take } from 'typed-redux-saga';
import { cleanUserSessionData } from '@/auth/launch/actions';
import { openModal } from '@/components/modals/actions';
import { EModals } from '@/components/modals/constants';
import { unlinkAttachment } from '@/components/photos/PhotoPostItem';
import { getTipInfo } from '@/features/Tips/api';
import { titleOfCategory } from '@/features/Tips/categories';
import { translate } from '@/i18n/translate';
import { isAtFault } from '@/network/failures';
import { onLeadingOfUser } from '@/network/inNameOf';
import { letGo } from '@/network/once/once';
import { loadTask, requestTask } from '@/network/requestTask';
import { toDataUrl } from '@/network/toDataUrl';
import { onEvery, onLatest } from '@/state/tasks';
import { getActivityFeedGroups, getGeneratedRecognitionText } from '../api';
import { inStore } from '../asking';
import { getGroupName, getViewersToPost } from '../audience/levels';
import { FEED_STEPS, MAX_TIPS_COUNT } from '../constants';
import type { TPostTip } from '../types';
import {
  additionFailed,
  clearNewPostData,
  newPostGroupsFetch,
  openComposer,
  publication,
  recognitionTextGeneration,
  removeAttachment,
  removeMedia,
  tipsAttachment,
  updateNewPostAuthor,
  updatePremadeTexts,
} from './actions';
import { beginAddition, removeOtherFiles } from './files';
import { publishing } from './publishing';
import {
  selectComposer,
  selectNewPostData,
  selectNewPostTips,
  selectNewPostViewers,
} from './selectors';

const loadViewerGroups = loadTask(newPostGroupsFetch, function* ({ meta: { groupId } }) {
  // Kept for a comparison by reference. The reducer puts a new object in place whenever viewers
  // are chosen or an answer is applied, so a late answer for a narrower level is recognised and
  // becomes null.
  const before = yield* select(selectNewPostViewers);
  const groups = yield* inStore((storeId) => getActivityFeedGroups(storeId, groupId));
  // What is offered within a group goes by what is chosen, and that may have changed.
  const isWanted = groupId === undefined || (yield* select(selectNewPostViewers)) === before;
  return isWanted ? groups : null;
});

/** Offers the author's groups. For a group those are known, and a single one holds others. */
function* loadAuthorsGroups() {
  const { postAs, viewers } = yield* select(selectNewPostData);
  if (!postAs) return;
  // Viewers are missing when withAuthor found no groups on the author, so the general question is
  // asked, without a groupId.
  if (!viewers) yield* put(newPostGroupsFetch.request(undefined, {}));
  const [group, another] = postAs.groups ?? [];
  // Here withAuthor has already set the viewers from the author's single group. The request adds
  // what lies within it; with several groups, nothing further is offered.
  if (group && !another && Object.keys(viewers ?? {}).length === 1) {
    yield* put(newPostGroupsFetch.request(undefined, { groupId: group.id }));
  }
}

/** The picture goes with the post, whose readers may not be allowed to fetch it. */
async function getTip(tipId: string): Promise<TPostTip> {
  const { id, title, category, image } = await getTipInfo(tipId);
  // A picture that can't be loaded leaves the tip without one. A failure of getTipInfo, by
  // contrast, rejects and counts as a failed tip.
  const picture = image ? await toDataUrl(image).catch(() => '') : '';
  return { tipId: id, title, category: titleOfCategory(category), image: picture };
}

const attachTips = requestTask(tipsAttachment, function* ({ payload }) {
  // Paired with end in the finally block, so the addition is also closed when the task throws or
  // is cancelled.
  const end = beginAddition();
  try {
    const attached = yield* select(selectNewPostTips);
    // Attached tips are left out before counting, so choosing them again takes up no room. If the
    // limit were 5, with 3 attached and 4 new ids, the first 2 would be loaded and the user told
    // about the limit.
    const others = payload.filter((id) => attached.every(({ tipId }) => tipId !== id));
    const wanted = others.slice(0, MAX_TIPS_COUNT - attached.length);
    if (wanted.length < others.length) {
      const subtitle = translate('mobile.feed.createPost.tips.tooMany', { limit: MAX_TIPS_COUNT });
      yield* put(openModal({ name: EModals.BASE_MODAL, params: { subtitle } }));
      yield* put(additionFailed());
    }
    // allSettled lets the tips that load be attached even when others fail. If the draft ends
    // first, answers falls back to an empty list: no message is shown and nothing is added.
    const { answers = [] } = yield* race({
      answers: call(() => Promise.allSettled(wanted.map(getTip))),
      // The next post must not begin with them.
      isOver: take([clearNewPostData.type, openComposer.type, cleanUserSessionData.type]),
    });
    const failures = answers.flatMap((one) => (one.status === 'rejected' ? [one.reason] : []));
    if (failures.length > 0) {
      // One failure that isAtFault recognises is enough to choose the first message for the whole
      // selection.
      const subtitle = failures.some(isAtFault)
        ? 'mobile.feed.createPost.tips.invalid.description'
        : 'mobile.feed.createPost.tips.notLoaded';
      yield* put(openModal({ name: EModals.BASE_MODAL, params: { subtitle } }));
      yield* put(additionFailed());
    }
    return answers.flatMap((one) => (one.status === 'fulfilled' ? [one.value] : []));
  } finally {
    end();
  }
});

const writeNote = requestTask(
  recognitionTextGeneration,
  function* ({ payload: draftText }) {
    // Without an id no premade text matches, so all of them are deselected before the note is
    // written.
    yield* put(updatePremadeTexts());
    const { badgeName, recipientPeople = [], recipientGroups } = yield* select(selectNewPostData);
    const names = recipientPeople.map(({ firstName }) => firstName).filter(Boolean);
    // First names go before groups: Ana and Leo give "Ana, Leo". People without a first name are
    // filtered out, and if no name remains, the group names are used.
    const name = (names.length ? names : getViewersToPost(recipientGroups).map(getGroupName)).join(
      ', ',
    );
    if (!badgeName || !name) throw new Error('A note for nobody, or for nothing');
    const wish = { name, theme: badgeName, draftText };
    // The next recognition is for somebody else.
    const { answer } = yield* race({
      answer: call(getGeneratedRecognitionText, wish),
      isOver: take([clearNewPostData.type, openComposer.type]),
    });
    // Null when the draft ended first or no text came back. The reducer then keeps the existing
    // text, and handOverNote calls nobody.
    return answer?.recognitionText ?? null;
  },
  publishing.tellFailure,
);

function handOverNote({ payload, meta }: ReturnType<typeof recognitionTextGeneration.success>) {
  if (payload !== null) meta.onSuccess(payload);
}

function* removeFile({
  payload: { path },
}: ReturnType<typeof removeMedia> | ReturnType<typeof removeAttachment>) {
  yield* call(unlinkAttachment, path);
}

/** What is sent next from there is another post. */
function* forgetDraft({ payload }: ReturnType<typeof clearNewPostData>) {
  // The composer falls back to the one in hand, as in the reducer. Clearing doesn't change the
  // composer, so both mean the same draft.
  yield* letGo(FEED_STEPS.POST, payload ?? (yield* select(selectComposer)));
  // The reducer has emptied the draft by now, so its files are no longer among those that
  // selectDraftFiles finds.
  yield* removeOtherFiles();
}

export function* feedDraftSaga() {
  yield onEvery(newPostGroupsFetch.request, loadViewerGroups);
  // A newer choice of author ends a run for the earlier one, whereas group requests and tips may
  // run side by side.
  yield onLatest(updateNewPostAuthor, loadAuthorsGroups);
  yield onEvery(tipsAttachment.request, attachTips);
  yield onLatest(recognitionTextGeneration.request, writeNote);
  yield onEvery(recognitionTextGeneration.success, handOverNote);

  // A second press is the first one.
  yield onLeadingOfUser(publication.request, publishing.publish);
  yield onEvery(publication.success, publishing.finish);

  yield onEvery(removeMedia, removeFile);
  yield onEvery(removeAttachment, removeFile);
  yield onEvery(clearNewPostData, forgetDraft);
  // The last run may have ended before it came to that.
  yield* removeOtherFiles();
}
