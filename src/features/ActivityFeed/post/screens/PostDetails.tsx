/*
 * Draws one post with its comments, and a bar to write another unless the reader may only read.
 * The route's params pass through usePage to Page, which asks for the post, registers a view and
 * leaves the screen once the post is deleted. As soon as the post is known, Body draws it as the
 * header of the comment list, with the data that useComments puts together. A new params object
 * gives Page a new key, so everything below it starts afresh. Both exported screens take this path
 * and differ in isReadOnly alone.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { useCallback, useEffect, useRef, useState } from 'react';
import { ActivityIndicator, FlatList, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useDispatch, useSelector } from 'react-redux';
import { selectUserVelmoraId } from '@/auth/profile/selectors';
import { useCallOnce } from '@/components/hooks/useCallOnce';
import { usePaging } from '@/components/hooks/usePaging';
import { useRequest } from '@/components/hooks/useRequest';
import { useSelected } from '@/components/hooks/useSelected';
import { Loaded } from '@/components/status/Loaded';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { goBack } from '@/navigation/service';
import { useToggleTabBottomNavigation } from '@/navigation/tabBarVisibility';
import { useScrollProps } from '@/platform/RefreshableScroll';
import { emptyArray } from '@/state/slices';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { FORM_COLUMN } from '@/theme/metrics';
import {
  commentRemoval,
  commentsFetch,
  postFetch,
  registerPostsView,
  singleCommentFetch,
} from '../../actions';
import { PostContent } from '../../cards/PostContent';
import type { TActivityFeedParams } from '../../routes';
import {
  selectComments,
  selectIsPostDeleted,
  selectPost,
  selectSingleComment,
} from '../../selectors';
import { useDeletionSheet } from '../../sheets/useDeletionSheet';
import type { TFeedPost } from '../../types';
import { CommentBar } from '../components/CommentBar';
import { CommentItem } from '../components/CommentItem';
import { PostHeader } from '../components/PostHeader';
import { SentComment } from '../components/SentComment';

/** The comments so far. The one that a notification has told of comes first, so all wait for it. */
function useComments(postId: string, commentId?: string) {
  const dispatch = useDispatch();
  const comments = useSelected(selectComments, postId, commentId);
  const single = useSelected(selectSingleComment, postId, commentId);
  // A hook can't be skipped, so without a commentId the request gets an empty one; the call
  // further down then leaves it unsent.
  const singleRequest = useRequest(singleCommentFetch, { postId, commentId: commentId ?? '' });
  // Holds the list back only while the comment is both missing and on its way. If its request
  // fails, loading ends and the other comments are drawn without it.
  const isSingleAwaited = !single && singleRequest.isLoading;
  // Until the first page is there both are 0, and as 0 < 0 is false there is no next page to ask
  // for. With nextOffset 20 and totalElements 45 the next request begins at 20; once nextOffset is
  // 45 paging stops.
  const { nextOffset = 0, totalElements = 0 } = comments ?? {};
  const { request, listProps } = usePaging({
    ...useRequest(commentsFetch, { postId, offset: 0 }),
    loadNext:
      nextOffset < totalElements
        ? () => dispatch(commentsFetch.request(undefined, { postId, offset: nextOffset }))
        : undefined,
  });
  // The comment may lie on a page that is far from loaded, so it is asked for by its own id.
  useCallOnce(() => {
    if (commentId) singleRequest.load();
  });
  // The order counts: isLoading and data have to come after the spread to override the request's
  // own. Leaving data undefined while the single comment is awaited also keeps the list's rows
  // empty.
  return {
    ...request,
    isLoading: request.isLoading || isSingleAwaited,
    data: isSingleAwaited ? undefined : comments,
    listProps,
  };
}

/**
 * The first is only the beginning of keys, such as those ending in .title and .option.delete,
 * while the second is a whole key. Kept outside the component, the object is the same one on each
 * render.
 */
const COMMENT_KEYS = {
  sheet: 'mobile.feed.post.comment.sheet',
  question: 'mobile.feed.post.details.comment.remove.description',
};

type TBodyProps = {
  post: TFeedPost;
  commentId?: string;
  isReadOnly: boolean;
  isRefreshing: boolean;
  onRefresh: () => void;
};

/**
 * Post and comments share one FlatList, so they scroll together and the rows can still be drawn
 * lazily; the comment bar stays outside it, in place below the list.
 */
function Body({ post, commentId, isReadOnly, isRefreshing, onRefresh }: TBodyProps) {
  const { listProps, ...comments } = useComments(post.id, commentId);
  const userId = useSelector(selectUserVelmoraId);
  const { id: postId } = post;
  const { bottom } = useSafeAreaInsets();
  const openManagement = useDeletionSheet(COMMENT_KEYS);
  // The commentId here is that of the row pressed, and hides the one from the props. All rows get
  // this same function, which changes only with the post or openManagement.
  const manage = useCallback(
    (commentId: string) => openManagement(commentRemoval.request(undefined, { postId, commentId })),
    [openManagement, postId],
  );
  const list = useRef<FlatList>(null);
  // A ref and not state: the height is needed only when a comment is sent, and measuring it
  // mustn't cause another render.
  const contentHeight = useRef(0);
  const scrollProps = useScrollProps({
    isRefreshing,
    // A pull renews both the post, through Page's request, and the comments from offset 0. The
    // refreshing sign follows the post's request alone.
    onRefresh: () => {
      onRefresh();
      comments.load();
    },
  });

  // Without the check for undefined, an unknown user would match a comment that has no author, as
  // undefined equals undefined.
  const isOwn = (author?: { velmoraId: string }) =>
    userId !== undefined && author?.velmoraId === userId;
  // Whoever wrote the post may manage each comment under it, not only their own.
  const isPostOwn = isOwn(post.createdBy);

  return (
    <>
      <FlatList
        {...listProps}
        {...scrollProps}
        ref={list}
        data={comments.data?.items ?? emptyArray}
        keyExtractor={({ id }) => id}
        renderItem={({ item }) => (
          <CommentItem
            comment={item}
            onManage={
              !isReadOnly &&
              (isPostOwn || isOwn(item.createdBy) || item.contentPermission?.deletable)
                ? manage
                : undefined
            }
          />
        )}
        ListHeaderComponent={
          <>
            <View
              onLayout={({ nativeEvent }) => {
                // Measures the post with its padding but not what follows it. If it is 620 high,
                // sending scrolls to 620, which brings the sent comment to the top of the list.
                contentHeight.current = nativeEvent.layout.height;
              }}
              style={styles.content}
            >
              <PostContent post={post} isDetailed isReadOnly={isReadOnly} />
            </View>
            <SentComment postId={post.id} />
            <Loaded {...comments} skeleton={<ActivityIndicator style={styles.loading} />}>
              {({ items }) =>
                items.length === 0 && (
                  <BaseText style={styles.empty}>
                    {translate('mobile.feed.post.details.comments.list.empty')}
                  </BaseText>
                )
              }
            </Loaded>
          </>
        }
        style={styles.list}
        // Otherwise the bar below keeps clear of the screen's edge.
        contentContainerStyle={{ paddingBottom: isReadOnly ? bottom : 0 }}
      />
      {!isReadOnly && (
        <CommentBar
          postId={post.id}
          onSend={() => list.current?.scrollToOffset({ offset: contentHeight.current })}
        />
      )}
    </>
  );
}

type TPageProps = TActivityFeedParams['POST_DETAILS'] & { isReadOnly: boolean };

/**
 * A post already in the store is handed to Loaded after the request's fields, so it takes
 * precedence over any data among them. Body gets its post only from there and needn't deal with a
 * missing one.
 */
function Page({ postId, commentId, isReadOnly }: TPageProps) {
  const dispatch = useDispatch();
  const post = useSelected(selectPost, postId);
  const request = useRequest(postFetch, { postId });
  useCallOnce(() => dispatch(registerPostsView([postId])));
  const isDeleted = useSelected(selectIsPostDeleted, postId);
  /** What was said before the page opened is asked again. */
  const wasDeleted = useRef(isDeleted);
  // Goes back only when the mark turns from false to true while the page is open. A post that was
  // marked before stays on screen; if the mark is lifted and then set again, the ref has followed
  // it and the page closes.
  useEffect(() => {
    if (isDeleted && !wasDeleted.current) goBack();
    wasDeleted.current = isDeleted;
  }, [isDeleted]);
  return (
    <View style={styles.page}>
      <PostHeader post={post} isReadOnly={isReadOnly} />
      <Loaded {...request} data={post}>
        {(known) => (
          <Body
            post={known}
            commentId={commentId}
            isReadOnly={isReadOnly}
            isRefreshing={request.isLoading}
            onRefresh={request.load}
          />
        )}
      </Loaded>
    </View>
  );
}

function usePage() {
  useToggleTabBottomNavigation(false);
  const { params } = useRoute<RouteProp<TActivityFeedParams, 'POST_DETAILS'>>();
  // A notification can lead to another post on the same screen, or to news of the same one.
  const [page, setPage] = useState({ params, key: 0 });
  // Setting state while rendering makes React render again at once, before the children are drawn
  // with the old key. The comparison is by identity, so news of the same post also raises the key,
  // say from 0 to 1, and mounts Page anew. Without the condition this would loop.
  if (page.params !== params) setPage({ params, key: page.key + 1 });
  return { key: page.key, ...params };
}

/** A post whole, with what was answered to it. */
export function PostDetails() {
  // The key is taken out of the rest because React wants it written on the element itself, not
  // spread with the props.
  const { key, ...params } = usePage();
  return <Page key={key} {...params} isReadOnly={false} />;
}

/** The same for those who only read. */
export function TeamMemberPostDetails() {
  const { key, ...params } = usePage();
  return <Page key={key} {...params} isReadOnly />;
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  list: { flex: 1 },
  content: { ...FORM_COLUMN, paddingVertical: 16 },
  loading: { padding: 24 },
  empty: { ...fonts.REGULAR_14_20, padding: 38, color: colors.gray600, textAlign: 'center' },
});
