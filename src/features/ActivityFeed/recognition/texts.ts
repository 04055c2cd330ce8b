/**
 * Holds the English texts of the recognition screens under the keys that translate is called with.
 * A key that is renamed here has to be renamed at its callers too, and the tests find fields and
 * buttons by some of the texts, such as "Improve With AI". The 15 in the limit's message is
 * written out, so it has to change together with RECOGNITION_RECIPIENT_PEOPLE_LIMIT.
 */
export const feedRecognitionTexts = {
  'mobile.feed.createRecognition.award': 'Award',
  'mobile.feed.createRecognition.headerTitle': 'Create Recognition',
  'mobile.feed.createRecognition.recipients.sectionDescription':
    'Pick the teammates or group you want to recognize and an award that matches their achievement.',
  'mobile.feed.createRecognition.recipients.sectionTitle': 'Select Recipients & Award',
  'mobile.feed.createRecognition.recipients.title': 'Recipients',
  'mobile.feed.recognition.note.replaced': 'Your text was replaced.',
  'mobile.feed.recognition.note.undo': 'Undo',
  'mobile.feed.recognition.recipient.limit.text':
    "You can select a maximum of 15 recipients. Please create a new post or select the 'Group' option.",
  'mobile.feed.tabs.recognition.note.dudAssist': 'DUD Assist',
  'mobile.feed.tabs.recognition.note.genAI.text': 'Improve With AI',
  'mobile.feed.tabs.recognition.note.headerTitle': 'Note to Recipients',
  'mobile.feed.tabs.recognition.note.placeholder': 'Write your text here',
  'mobile.feed.tabs.recognition.people.search.placeholder': 'Search by individual name',
  'mobile.feed.tabs.recognition.tab.group.title': 'Group',
  'mobile.feed.tabs.recognition.tab.people.title': 'People',
  'mobile.recognition.recipients.disabled': "Please select 'Post as' & 'Viewers' first",
};
