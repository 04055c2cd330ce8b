import { call, put, race, select, take } from 'typed-redux-saga';
import { cleanUserSessionData } from '@/auth/launch/actions';
import { unlinkAttachment } from '@/components/photos/PhotoPostItem';
import { loadTask, requestTask } from '@/network/requestTask';
import { toDataUrl } from '@/network/toDataUrl';
import { onEvery, onLatest, onLeading } from '@/state/tasks';
import { getActivityFeedGroups, getGeneratedRecognitionText } from '../api';
import { inStore } from '../asking';
import { getGroupName, getViewersToPost } from '../audience/levels';
import {
  addPostTips,
  attachImagesAndAddPostTips,
  clearNewPostData,
  newPostGroupsFetch,
  openComposer,
  postCreation,
  recognitionCreation,
  recognitionTextGeneration,
  removeAttachment,
  removeMedia,
  updateNewPostAuthor,
  updatePremadeTexts,
} from './actions';
import { removeOtherFiles } from './files';
import { publishing } from './publishing';
import { selectNewPostData, selectNewPostViewers } from './selectors';

const loadViewerGroups = loadTask(
  newPostGroupsFetch,
  function* ({ meta: { groupId } }) {
    const before = yield* select(selectNewPostViewers);
    const groups = yield* inStore((storeId) => getActivityFeedGroups(storeId, groupId));
    // What is offered within a group goes by what is chosen, and that may have changed.
    const isWanted = groupId === undefined || (yield* select(selectNewPostViewers)) === before;
    return isWanted ? groups : null;
  },
  'mobile.feed.createPost.errors.unableToFetchViewersGroups',
);

/** Offers the author's groups. For a group those are known, and a single one holds others. */
function* loadAuthorsGroups() {
  const { postAs, viewers } = yield* select(selectNewPostData);
  if (!postAs) return;
  if (!viewers) yield* put(newPostGroupsFetch.request(undefined, {}));
  const [group, another] = postAs.groups ?? [];
  if (group && !another && Object.keys(viewers ?? {}).length === 1) {
    yield* put(newPostGroupsFetch.request(undefined, { groupId: group.id }));
  }
}

/** The pictures go with the post, whose readers may not be allowed to fetch them. */
function* attachTips({ payload }: ReturnType<typeof attachImagesAndAddPostTips>) {
  const fetchPictures = async () => {
    const images = await Promise.all(payload.map(({ image }) => toDataUrl(image))).catch(() => []);
    return payload.map((tip, index) => ({ ...tip, image: images[index] ?? '' }));
  };
  const { tips } = yield* race({
    tips: call(fetchPictures),
    isOver: take([clearNewPostData.type, cleanUserSessionData.type]),
  });
  if (tips) yield* put(addPostTips(tips));
}

const writeNote = requestTask(
  recognitionTextGeneration,
  function* ({ payload: draftText }) {
    yield* put(updatePremadeTexts());
    const { badgeName, recipientPeople = [], recipientGroups } = yield* select(selectNewPostData);
    const names = recipientPeople.map(({ firstName }) => firstName).filter(Boolean);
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

export function* feedDraftSaga() {
  yield onEvery(newPostGroupsFetch.request, loadViewerGroups);
  yield onLatest(updateNewPostAuthor, loadAuthorsGroups);
  yield onEvery(attachImagesAndAddPostTips, attachTips);
  yield onLatest(recognitionTextGeneration.request, writeNote);
  yield onEvery(recognitionTextGeneration.success, handOverNote);

  // A second press is the first one.
  yield onLeading(postCreation.request, publishing.publishPost);
  yield onLeading(recognitionCreation.request, publishing.publishRecognition);
  yield onEvery([postCreation.success, recognitionCreation.success], publishing.finish);

  yield onLeading(clearNewPostData, publishing.takeBack);

  yield onEvery(removeMedia, removeFile);
  yield onEvery(removeAttachment, removeFile);
  yield onEvery([clearNewPostData.type, cleanUserSessionData.type], removeOtherFiles);
  // The last run may have ended before it came to that.
  yield* removeOtherFiles();
  yield* publishing.takeBack();
}
