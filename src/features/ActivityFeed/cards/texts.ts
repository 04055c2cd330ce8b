/**
 * Holds the English texts of the cards under the keys that translate is called with. The names in
 * double braces are filled from the values of a call, so title or count must be spelled the same
 * in both.
 */
export const feedCardsTexts = {
  'mobile.feed.post.content.original': 'See original post',
  'mobile.feed.post.content.see.more': 'See more',
  'mobile.feed.post.content.translate': 'Translate post',
  'mobile.feed.post.file.remove': 'Remove the document {{fileName}}',
  'mobile.feed.post.likes.label': 'Like this post ({{count}} do)',
  'mobile.feed.post.photos.more': 'Show all photos',
  'mobile.feed.post.poll.anonymous.description': 'Your response is completely anonymous.',
  'mobile.feed.post.poll.end.in.duration': 'Poll ends in {{duration}}',
  'mobile.feed.post.poll.ended': 'Poll ended on {{date}}',
  'mobile.feed.post.poll.own': 'Your answer',
  'mobile.feed.post.poll.votes.count': '{{count}} votes',
  'mobile.feed.post.tip.remove': 'Remove the tip {{title}}',
};
