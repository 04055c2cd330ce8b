export const feedComposerTexts = {
  'mobile.feed.createPost.exit.confirm': 'Discard',
  'mobile.feed.createPost.exit.description': 'Do you want to discard the post?',
  'mobile.feed.createPost.headerTitle': 'Create Post',
  'mobile.feed.createPost.missing': 'To publish, add: {{what}}',
  'mobile.feed.createPost.publish.button': 'Publish',
};
