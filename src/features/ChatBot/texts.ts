/**
 * Holds the English texts of the chat by the keys that are handed to translate. Not every key is
 * written out where it is used: the menu joins title, title1 and title2 to the beginning of its
 * empty texts, and the saga puts pin or unpin into the key for a failed pinning. A search for the
 * whole key doesn't find those places, so renaming one means changing them as well. The warning
 * about the pin limit has its 10 in the words themselves and has to change together with
 * PIN_CONVERSATION_LIMIT.
 */
export const chatBotTexts = {
  'mobile.feed.dud.bot.chat.text': 'Chat with DUD',
  'mobile.feed.dud.bot.chat.text.tip':
    'To use a My AI Coach, simply type your question or request into the chat box, and DUD will generate a response based on its understanding of the topic.',
  'mobile.feed.dud.bot.conversation.delete.action': 'Delete',
  'mobile.feed.dud.bot.conversation.list.error.unableToDeleteConversation':
    'Unable to delete conversation',
  'mobile.feed.dud.bot.conversation.list.error.unableToFetchConversations':
    'Unable to fetch conversations',
  'mobile.feed.dud.bot.conversation.list.error.unableToRenameConversation':
    'Unable to rename conversation',
  'mobile.feed.dud.bot.conversation.pin.action': 'Pin',
  'mobile.feed.dud.bot.conversation.rename.action': 'Rename',
  'mobile.feed.dud.bot.conversation.un.pin.action': 'Unpin',
  'mobile.feed.dud.bot.delete.confirm': 'Delete',
  'mobile.feed.dud.bot.delete.confirm.successfully': 'Delete successfully',
  'mobile.feed.dud.bot.delete.sub.title': 'Do you want to delete this chat?',
  'mobile.feed.dud.bot.edit.confirm': 'Save',
  'mobile.feed.dud.bot.edit.title': 'Edit name of the chat',
  'mobile.feed.dud.bot.error.unable.to.fetch.brand.feature':
    'Unable to fetch DOZ Eru brand feature',
  'mobile.feed.dud.bot.error.unable.to.pin.conversation': 'Unable to pin conversation',
  'mobile.feed.dud.bot.error.unable.to.send.feedback': 'Unable to send feedback',
  'mobile.feed.dud.bot.error.unable.to.unpin.conversation': 'Unable to unpin conversation',
  'mobile.feed.dud.bot.error.unableToCreateConversation': 'Unable to create conversation',
  'mobile.feed.dud.bot.error.unableToGetConversationMessages':
    'Unable to fetch conversation messages',
  'mobile.feed.dud.bot.error.unableToSendMessage': 'Unable to send message',
  'mobile.feed.dud.bot.header.text': 'My AI Coach',
  'mobile.feed.dud.bot.menu.empty.title': 'No chats here',
  'mobile.feed.dud.bot.menu.empty.title1':
    'Chats will appear after you finish one (start a new chat by clicking “+” or finish a shift).',
  'mobile.feed.dud.bot.menu.empty.title2': 'My AI Coach is ready to help you.',
  'mobile.feed.dud.bot.menu.title': 'My AI Coach Menu',
  'mobile.feed.dud.bot.personal.assistant': 'Personal Assistant',
  'mobile.feed.dud.bot.pin.warning.limit.ok': 'Ok',
  'mobile.feed.dud.bot.pin.warning.limit.subTitle':
    'You have already pinned 10 conversations. Please unpin one and try again',
  'mobile.feed.dud.bot.pin.warning.limit.title': 'Pin Limit Reached!',
  'mobile.feed.dud.bot.rename.confirm.successfully': 'Rename successfully',
  'mobile.feed.dud.bot.vote.rate.prompt.input.placeholder': 'Leave explanation (optional)',
  'mobile.feed.dud.bot.vote.rate.prompt.submit': 'Submit',
  'mobile.feed.dud.bot.vote.rate.prompt.title': 'Do you want to explain your selection?',
  'mobile.feed.dud.bot.chat.text.placeholder': 'Type a message...',
  'mobile.feed.dud.bot.vote.rate.bad.response.title': 'You selected "bad response"',
  'mobile.feed.dud.bot.gone': 'The other chat has been deleted. Here is a new one.',
  'mobile.feed.dud.bot.newChat': 'New chat',
  'mobile.feed.dud.bot.pinned': 'Pinned',
  'mobile.feed.dud.bot.send': 'Send',
  'mobile.feed.dud.bot.typing': 'DUD is typing',
  'mobile.feed.dud.bot.unanswered': 'No answer came.',
  'mobile.feed.dud.bot.vote.bad': 'Bad answer',
  'mobile.feed.dud.bot.vote.good': 'Good answer',
};
