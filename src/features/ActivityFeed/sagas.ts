/*
 * Connects the feed's request actions to its API. Each loader is built with loadTask or
 * requestTask from an action family and a function that fetches the answer, reading what it needs
 * from the action's meta and, now and then, from the store. activityFeedSaga at the end binds the
 * loaders to their requests. Two of its watchers only put further requests: posts lead to the
 * whitelisted domains, and a publication or removal leads to fresh lists.
 */
import { call, put, select } from 'typed-redux-saga';
import { selectPrimaryBrand, selectUserVelmoraId } from '@/auth/profile/selectors';
import { loadTask, requestTask } from '@/network/requestTask';
import { onEvery, onLatest, onLatestOfEach } from '@/state/tasks';
import { now } from '@/utils/clock';
import { DEFAULT_PAGE_SIZE } from '@/utils/constants';
import {
  awardBadgesFetch,
  customAuthorsFetch,
  customGroupsFetch,
  fixedAuthorsFetch,
  groupsFetch,
  groupsTotalFetch,
  invitedGroupFetch,
  postFetch,
  postRemoval,
  postsFetch,
  userRecognitionsFetch,
  whitelistedDomainsFetch,
} from './actions';
import {
  getActivityFeedAwardBadges,
  getActivityFeedGroups,
  getActivityFeedPosts,
  getFeedCustomGroup,
  getFeedCustomGroupDetailById,
  getUserRecognitions,
  getWhitelistedDomain,
} from './api';
import { inStore } from './asking';
import { EFeedPostGroupType } from './constants';
import { publication } from './draft/actions';
import { selectKnownLists, selectWhitelistedDomains } from './selectors';
import type { TFeedList } from './stateTypes';

// Lists of posts

function getPosts(list: TFeedList, offset: number, storeId?: number) {
  // The tabs without a group are narrowed by store, and MY_FEEDS by a flag that is true or left
  // undefined, not false.
  if (list.tab !== 'GROUPS') {
    const myFeeds = list.tab === 'MY_FEEDS' || undefined;
    return getActivityFeedPosts({ offset, storeId, myFeeds });
  }
  const { type, groupId } = list;
  // Just one of the two ids is sent, depending on the type. A STATIC_GROUP with groupId 7 at
  // offset 20 gives { offset: 20, groupId: 7 }; any other type gives { offset: 20, customGroupId:
  // 7 }.
  return getActivityFeedPosts({
    offset,
    ...(type === EFeedPostGroupType.STATIC_GROUP ? { groupId } : { customGroupId: groupId }),
  });
}

/**
 * Each tab has an action family of its own, so a task is made per tab. The list itself travels in
 * meta, which is how one GROUPS task serves all groups.
 */
const loadPosts = (tab: TFeedList['tab']) =>
  loadTask(postsFetch[tab], function* ({ meta: { list, offset } }) {
    const page = yield* inStore((storeId) => getPosts(list, offset, storeId));
    // The time is taken after the answer is in, so waiting for the network doesn't make a page
    // look older.
    return { ...page, receivedAt: now() };
  });

/** Something has come or gone: what is known of the lists is asked for anew. */
function* refreshLists() {
  // Only lists with an entry in the state are asked for, each from its first page. The loop just
  // puts the requests and doesn't wait for their answers.
  for (const list of yield* select(selectKnownLists)) {
    yield* put(postsFetch[list.tab].request(undefined, { list, offset: 0 }));
  }
}

/** No link can be pressed before it is known where links may lead. */
function* loadDomains() {
  // An empty array counts as known here, since only a missing answer is falsy. As long as there is
  // none, the next request for posts tries again.
  if (yield* select(selectWhitelistedDomains)) return;
  yield* put(whitelistedDomainsFetch.request());
}

// Groups and reference lists

const loadGroups = loadTask(groupsFetch, () =>
  inStore((storeId) => getActivityFeedGroups(storeId)),
);
const loadCustomGroups = loadTask(customGroupsFetch, ({ meta: { offset } }) =>
  getFeedCustomGroup({ offset, pageSize: DEFAULT_PAGE_SIZE }),
);
/** Nobody has asked for this: a failure is no news to the user. */
const loadGroupsTotal = requestTask(
  groupsTotalFetch,
  async () => {
    // Only the total is wanted, so a page of one group is enough.
    const page = await getFeedCustomGroup({ type: 'ALL', offset: 0, pageSize: 1 });
    return page.totalElements;
  },
  () => {},
);

/** A notification names it. Of another brand, or without the user, it isn't offered. */
const loadInvitedGroup = loadTask(invitedGroupFetch, function* ({ meta: { groupId } }) {
  const group = yield* call(getFeedCustomGroupDetailById, groupId);
  const me = yield* select(selectUserVelmoraId);
  const brand = yield* select(selectPrimaryBrand);
  const isOwn = [group?.owner, ...(group?.members ?? [])].some((one) => one?.velmoraId === me);
  // The group is checked before isOwn, which can be true without a group when the user's id is
  // undefined too. Null is kept as an answer, "none for this user", whereas undefined would mean
  // "not answered yet".
  return group && isOwn && group.brand === brand ? { id: group.id, name: group.name } : null;
});

/** More groups than anybody writes for. */
const ALL_FIXED = 200;
const loadFixedAuthors = loadTask(fixedAuthorsFetch, () =>
  getFeedCustomGroup({ offset: 0, pageSize: ALL_FIXED, type: 'FIXED', includeStaticGroup: true }),
);
/**
 * An empty search text becomes undefined, so that it doesn't go out as a filter.
 */
const loadCustomAuthors = loadTask(customAuthorsFetch, ({ meta: { offset, query } }) =>
  getFeedCustomGroup({
    offset,
    pageSize: DEFAULT_PAGE_SIZE,
    type: 'CUSTOM',
    query: query || undefined,
    includeStaticGroup: true,
  }),
);

const loadWhitelistedDomains = loadTask(whitelistedDomainsFetch, getWhitelistedDomain);
const loadAwardBadges = loadTask(awardBadgesFetch, getActivityFeedAwardBadges);
const loadUserRecognitions = loadTask(userRecognitionsFetch, ({ meta }) =>
  getUserRecognitions(meta.offset),
);

export function* activityFeedSaga() {
  yield onLatestOfEach(postsFetch.ALL_FEEDS.request, loadPosts('ALL_FEEDS'));
  yield onLatestOfEach(postsFetch.MY_FEEDS.request, loadPosts('MY_FEEDS'));
  yield onLatestOfEach(postsFetch.GROUPS.request, loadPosts('GROUPS'));
  const shown = [...Object.values(postsFetch), postFetch];
  yield onEvery(
    shown.map(({ request }) => request.type),
    loadDomains,
  );
  // Only success counts: a publication or removal that failed has changed nothing, and the lists
  // can stay as they are.
  const changed = [publication, postRemoval];
  yield onEvery(
    changed.map(({ success }) => success.type),
    refreshLists,
  );

  yield onLatest(groupsFetch.request, loadGroups);
  yield onLatest(customGroupsFetch.request, loadCustomGroups);
  yield onLatest(groupsTotalFetch.request, loadGroupsTotal);
  yield onEvery(invitedGroupFetch.request, loadInvitedGroup);
  yield onLatest(fixedAuthorsFetch.request, loadFixedAuthors);
  // Answers are kept by search text, so requests for different texts don't replace each other's
  // result.
  yield onLatestOfEach(customAuthorsFetch.request, loadCustomAuthors);
  yield onLatest(whitelistedDomainsFetch.request, loadWhitelistedDomains);
  yield onLatest(awardBadgesFetch.request, loadAwardBadges);
  yield onLatest(userRecognitionsFetch.request, loadUserRecognitions);
}
