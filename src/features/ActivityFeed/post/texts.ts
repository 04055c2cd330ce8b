/** Of a post's own page. */
export const feedPostTexts = {
  'mobile.feed.commentAs.title': 'Comment as',
  'mobile.feed.post.comment.sheet.option.delete': 'Delete',
  'mobile.feed.post.comment.sheet.title': 'Comment Management',
  'mobile.feed.post.comments.count': '{{count}} comments',
  'mobile.feed.post.details.comment.remove.description': 'Do you want to delete this comment?',
  'mobile.feed.post.details.comments.list.empty': 'No comments yet!',
};
