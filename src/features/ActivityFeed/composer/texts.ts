/**
 * Holds the English texts of the composer under their translation keys. Names in double braces are
 * filled in by the caller and must match its parameters: 'Option {{index}}' with an index of 1
 * becomes “Option 1”. The attachments bar puts the keys for addPhotos, addDocument and addPoll
 * together from the names of its actions, so a search for the whole key doesn't find that use. The
 * two answers and the 48 hours are plain words here and don't follow any constant, so they have to
 * be changed along with the rules they describe.
 */
export const feedComposerTexts = {
  'mobile.common.expand': 'Expand',
  'mobile.common.new': 'New',
  'mobile.common.post': 'Post',
  'mobile.feed.announcement': 'We now add a default audience, you can change this if you wish.',
  'mobile.feed.createPost.addDocument': 'Add documents',
  'mobile.feed.createPost.addOption': 'Add option',
  'mobile.feed.createPost.addPhotos': 'Add photos',
  'mobile.feed.createPost.addPoll': 'Add a poll',
  'mobile.feed.createPost.errors.emptyFile': '“{{fileName}}” is empty. Please select another file.',
  'mobile.feed.createPost.errors.fileSizeLimit':
    'File size exceeds the maximum allowed limit of {{limit}} MB. Please select another file.',
  'mobile.feed.createPost.exit.confirm': 'Discard',
  'mobile.feed.createPost.exit.description': 'Do you want to discard the post?',
  'mobile.feed.createPost.headerTitle': 'Create Post',
  'mobile.feed.createPost.missing': 'To publish, add: {{what}}',
  'mobile.feed.createPost.missing.answers': 'two answers to the poll',
  'mobile.feed.createPost.missing.content': 'a text or an attachment',
  'mobile.feed.createPost.option': 'Option {{index}}',
  'mobile.feed.createPost.photoLabel.hint':
    'Only you see the labels: they don’t become part of your post.',
  'mobile.feed.createPost.photoLabel.placeholder': 'Add photo label',
  'mobile.feed.createPost.pollDuration': 'Poll duration: 48 hours',
  'mobile.feed.createPost.publish.button': 'Publish',
  'mobile.feed.createPost.question.placeholder': 'Write your question...',
  'mobile.feed.createPost.removeOption': 'Remove: {{name}}',
  'mobile.feed.createPost.removePoll': 'Remove poll',
  'mobile.feed.createPost.selectedPhoto.headerTitle': 'Selected Photos',
  'mobile.feed.createPost.tips.tooMany':
    'A post has room for {{limit}} tips. The others weren’t added.',
  'mobile.feed.createPost.unauthorizedLink':
    'Oops! The link is unauthorized. Please remove it to publish your post.',
  'mobile.feed.createTools': 'Create Tools',
};
