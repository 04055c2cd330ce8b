/*
 * Connects the tips' request actions with the calls to the server. Loads go through loadTask and
 * changes through requestTask, each tied to the action whose outcome the reducer handles. Changes
 * to bookmarks and ratings also carry a check that asks the server whether the change is there
 * already. A failed bookmark change leads to a new load of the bookmarks, so the list follows the
 * server again.
 */
import { call, put, select } from 'typed-redux-saga';
import { selectUserVelmoraId } from '@/auth/profile/selectors';
import { handleSaveError } from '@/network/handleSaveError';
import { loadTask, requestTask, sinceSaved } from '@/network/requestTask';
import { unlessArrived } from '@/network/unlessArrived';
import { onEvery, onLatest, onLatestOfEach } from '@/state/tasks';
import {
  bookmarkCreation,
  bookmarkRemoval,
  bookmarksFetch,
  categoryTipsFetch,
  featuredTipsFetch,
  tipCategoriesFetch,
  tipCompletion,
  tipFetch,
  tipRating,
} from './actions';
import {
  createBookmark,
  deleteBookmark,
  getBookmarksTips,
  getCategoryTips,
  getFeaturedTips,
  getTipCategories,
  getTipInfo,
  postTipCompleted,
  postTipRating,
} from './api';

/** What the user does to a tip itself: it shows in every list. */
const changes = [tipCompletion, tipRating];

/**
 * Featured tips carry statuses and ratings, which the changes above alter, so the load is wrapped
 * together with them. The categories further down hold no such data and are loaded plainly.
 */
const loadFeatured = loadTask(featuredTipsFetch, ({ meta }) =>
  sinceSaved(changes, () => getFeaturedTips(meta.brand)),
);
const loadOfCategory = loadTask(categoryTipsFetch, ({ meta }) =>
  sinceSaved(changes, () => getCategoryTips(meta)),
);
const loadCategories = loadTask(tipCategoriesFetch, getTipCategories);
const loadTip = loadTask(tipFetch, ({ meta }) => sinceSaved(changes, () => getTipInfo(meta.tipId)));
/**
 * Saving and removing bookmarks alter this list too, so they join the changes that the other loads
 * name.
 */
const loadBookmarks = loadTask(bookmarksFetch, function* ask() {
  const velmoraId = yield* select(selectUserVelmoraId);
  return yield* sinceSaved([...changes, bookmarkCreation, bookmarkRemoval], () =>
    getBookmarksTips(velmoraId ?? ''),
  );
});

/**
 * Asks the server for the whole list, not the store, because it serves to find out what has really
 * arrived there. Gives the bookmark's id, or undefined when the tip isn't saved.
 */
function* findBookmark(tipId: string) {
  const velmoraId = yield* select(selectUserVelmoraId);
  const bookmarks = yield* call(getBookmarksTips, velmoraId ?? '');
  return bookmarks.find(({ tip }) => tip.id === tipId)?.id;
}

/**
 * The check gives an id and not just a yes, since the reducer stores the payload of the success as
 * the bookmark's id.
 */
const addBookmark = requestTask(
  bookmarkCreation,
  ({ meta: { tipId } }) =>
    unlessArrived(
      () => createBookmark(tipId),
      () => findBookmark(tipId),
    ),
  handleSaveError,
);
const removeBookmark = requestTask(
  bookmarkRemoval,
  ({ meta: { tipId, bookmarkId } }) =>
    unlessArrived<unknown>(
      () => deleteBookmark(bookmarkId),
      function* isGone() {
        // Looks for the tip and not for bookmarkId: no bookmark for the tip means that the removal
        // has arrived.
        return !(yield* findBookmark(tipId));
      },
    ),
  handleSaveError,
);

const rate = requestTask(
  tipRating,
  function* ask({ meta: { tipId, value } }) {
    const velmoraId = yield* select(selectUserVelmoraId);
    // A rating counts as arrived only if the server has the same value. If 5 was sent and the tip
    // still says 0, the check gives false.
    return yield* unlessArrived<unknown>(
      () => postTipRating(tipId, velmoraId ?? '', value),
      async () => (await getTipInfo(tipId)).myRating === value,
    );
  },
  handleSaveError,
);

/** The user has asked for nothing here: it is noted the next time that they open the tip. */
const complete = requestTask(
  tipCompletion,
  ({ meta }) => postTipCompleted(meta.tipId),
  () => {},
);

/** The change may have arrived all the same. */
function* reloadBookmarks() {
  // Goes through the request action, so the load runs under the same watcher as one asked for by a
  // screen.
  yield* put(bookmarksFetch.request());
}

/**
 * Loads that differ by brand, category or tip are watched with onLatestOfEach, those without such
 * a key with onLatest. Changes use onEvery, as a second one must not take the place of the first.
 */
export function* tipsSaga() {
  yield onLatestOfEach(featuredTipsFetch.request, loadFeatured);
  yield onLatestOfEach(categoryTipsFetch.request, loadOfCategory);
  yield onLatest(tipCategoriesFetch.request, loadCategories);
  yield onLatestOfEach(tipFetch.request, loadTip);
  yield onLatest(bookmarksFetch.request, loadBookmarks);
  yield onEvery(bookmarkCreation.request, addBookmark);
  yield onEvery(bookmarkRemoval.request, removeBookmark);
  yield onEvery([bookmarkCreation.fail, bookmarkRemoval.fail].map(String), reloadBookmarks);
  yield onEvery(tipRating.request, rate);
  yield onEvery(tipCompletion.request, complete);
}
