/** What couldn't be loaded or done. */
export const feedTexts = {
  'mobile.feed.createComment.arrived': 'Your comment has arrived',
  'mobile.feed.createComment.notArrived': 'Your comment hasn’t arrived. You can send it again.',
  'mobile.feed.createComment.errors.unableToPostComment': 'Unable to post Comment',
  'mobile.feed.createPost.errors.unableToFetchViewersGroups': 'Unable to fetch viewers groups',
  'mobile.feed.createPost.kept': 'Nothing you entered is lost.',
  'mobile.feed.createPost.missingFile':
    '“{{name}}” is no longer on this device. Remove it or add it again, then publish.',
  'mobile.feed.createPost.notArrived': 'Your post hasn’t arrived. You can publish it again.',
  'mobile.feed.createPost.postCreated': 'Your post has been published successfully!',
  'mobile.feed.createPost.postCreationError': 'Something went wrong. Please try again.',
  'mobile.feed.my.feeds.list.errors.unableToPostReaction': 'Unable to post user reaction',
  'mobile.feed.my.feeds.list.errors.unableToRemoveReaction': 'Unable to remove user reaction',
  'mobile.feed.post.details.comments.errors.unableToFetchPostComments':
    'Unable to fetch post comments',
  'mobile.feed.post.details.errors.commentDeleted': 'This comment has been deleted.',
  'mobile.feed.post.details.errors.unableToFetchComment': 'Unable to fetch post comment by id',
  'mobile.feed.post.details.errors.unableToFetchPostDetails.description':
    'The link you followed may be broken or the post may have been removed',
  'mobile.feed.post.details.errors.unableToFetchPostDetails.title':
    'Oops! This post isn’t available',
  'mobile.feed.post.details.errors.unableToRemoveComment': 'Unable to delete comment',
  'mobile.feed.post.details.errors.unableToRemovePost': 'Unable to delete post',
  'mobile.feed.post.details.errors.unableToTranslatePost': 'Unable to translate post content',
  'mobile.feed.post.heart.unchanged': 'No connection: the heart stays as it was.',
  'mobile.feed.post.poll.notVoted': 'Your vote didn’t arrive',
};
