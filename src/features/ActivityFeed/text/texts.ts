/** Of the fields in which posts and comments are written. */
export const feedTextTexts = {
  'mobile.feed.createPost.input.placeholder': 'Write your update here',
  'mobile.feed.createPost.tips.invalid.description':
    'Please check tips ids provided. Some of them are not valid.',
  'mobile.feed.createPost.tips.notLoaded':
    'Not all tips could be loaded. Please add them again once there is a network.',
};
