/*
 * Runs the requests of the chat: each task takes a request action, calls the back end, and what it
 * returns becomes the payload that the reducer works with. Sending is the involved one: a repeated
 * prompt is first looked up on the back end, and a prompt to a conversation that is gone may move
 * to a new one. Deleting, renaming and pinning come with a check against a freshly fetched list.
 * An error that is thrown inside a task goes to its handler, which tells the user.
 */
import { call, put, select } from 'typed-redux-saga';
import { showSnackbar } from '@/components/snackbar/actions';
import {
  ECMSBrandFeature,
  ECMSBrandFeatureKey,
  ECMSPlatformFeature,
  getBrandFeature,
} from '@/config/brandFeatures';
import { translate } from '@/i18n/translate';
import { foundOr } from '@/network/answers';
import { isNotFound } from '@/network/failures';
import { handleError } from '@/network/handleError';
import { handleSaveError } from '@/network/handleSaveError';
import { loadTask, requestTask, sinceSaved } from '@/network/requestTask';
import { unlessArrived } from '@/network/unlessArrived';
import { onEvery, onLatest, onLatestOfEach } from '@/state/tasks';
import { now } from '@/utils/clock';
import { DEFAULT_PAGE_SIZE } from '@/utils/constants';
import {
  chatAccessFetch,
  conversationCreation,
  conversationDeletion,
  conversationPinning,
  conversationRenaming,
  conversationsFetch,
  feedbackSending,
  messageSending,
  messagesFetch,
  type TSendingMeta,
} from './actions';
import {
  createConversation,
  deleteConversation,
  getConversationMessages,
  getConversations,
  patchConversation,
  sendFeedback,
  sendMessage,
} from './api';
import {
  selectActiveConversationId,
  selectCanCreateConversation,
  selectChat,
  selectConversations,
} from './selectors';
import { withExchanges } from './transcript';

/**
 * ISO strings in UTC have a fixed form, so comparing them as text, as the reducer does when it
 * sorts, puts them in order of time.
 */
const currentTime = () => new Date(now()).toISOString();

/** Says what the user wanted and didn't get, also without a network. */
const tellUndone = (key: TTextKey) => (error: unknown) =>
  handleSaveError(error, { title: translate(key) });

/** Nobody has asked for it: a feed without the chat is as good. */
const loadAccess = loadTask(chatAccessFetch, async ({ meta }) => {
  // Whose country isn't known has no chat.
  if (!meta.country) return {};
  const asked = getBrandFeature(ECMSPlatformFeature.DrovBot, {
    feature: ECMSBrandFeature.GenAIChatBot,
    key: ECMSBrandFeatureKey.Enabled,
    ...meta,
  });
  // What nobody has entered for a brand and country isn't on there.
  return (await foundOr(undefined, asked)) ?? {};
});

/** As many as the user has before them: who has scrolled down stays there when the list comes anew. */
function* sizeOfList() {
  return Math.max((yield* select(selectConversations))?.nextOffset ?? 0, DEFAULT_PAGE_SIZE);
}

const loadConversations = loadTask(conversationsFetch, function* ask({ meta: { offset } }) {
  // A further page has the usual size. From offset 0 the list is loaded anew at its present
  // length: who has three pages gets all three in one answer, not just the first.
  const pageSize = offset > 0 ? DEFAULT_PAGE_SIZE : yield* sizeOfList();
  // These four are the actions that change the list besides a fetch. One that is added to them in
  // the reducer belongs here too.
  const page = yield* sinceSaved(
    [messageSending, conversationDeletion, conversationRenaming, conversationPinning],
    () => getConversations({ offset, pageSize }),
  );
  // A number in milliseconds, not a string as with changedAt: the chat screen subtracts it from
  // the present time.
  return { ...page, receivedAt: now() };
});

const create = requestTask(conversationCreation, createConversation, function* tell(error) {
  // Where no conversation is open, the screen itself says that there is none.
  if (yield* select(selectActiveConversationId)) {
    yield* call(tellUndone('mobile.feed.dud.bot.error.unableToCreateConversation'), error);
  }
});

const loadMessages = loadTask(messagesFetch, function* ask({ meta: { conversationId } }) {
  // The back end has nothing to tell about a chat before its first prompt. Without exchanges, the
  // reducer leaves it untouched.
  if ((yield* select(selectChat, conversationId))?.isNew) return {};
  const exchanges = yield* sinceSaved([messageSending, feedbackSending, conversationRenaming], () =>
    getConversationMessages(conversationId),
  );
  return { exchanges };
});

function* askBot({ conversationId, id, text, isRetry }: TSendingMeta) {
  // A prompt without an answer may still have reached the bot, with only the reply lost. Sending
  // it straight away could ask the same thing twice.
  if (isRetry) {
    const exchanges = yield* call(getConversationMessages, conversationId);
    const { messages = [] } = (yield* select(selectChat, conversationId)) ?? {};
    // If the merged messages no longer hold the prompt under the id it got on the device, the back
    // end's own record of it has taken its place. Then those exchanges are the answer and nothing
    // is sent.
    const hasArrived = !withExchanges(messages, exchanges).some((message) => message.id === id);
    if (hasArrived) return { exchanges };
  }
  const answer = yield* call(sendMessage, conversationId, text);
  return { answer, receivedAt: currentTime() };
}

/** Another device has deleted the open conversation: a new one begins with the prompt. */
function* askAnew({ conversationId: goneId, id, text }: TSendingMeta) {
  const created = yield* call(createConversation);
  // Has to come before the deletion. The reducer opens the new conversation only while the open
  // one is still replacedId; after the deletion no conversation would be open, and the new one
  // would be passed over.
  yield* put(conversationCreation.success(created, { replacedId: goneId }));
  // By now the new conversation is open, so this removes the old one from the chats and the list
  // without closing anything.
  yield* put(conversationDeletion.success(undefined, { conversationId: goneId }));
  // The same id and text go to the new conversation as an ordinary request, which starts a task of
  // its own. isRetry is left out, as nothing can have arrived there yet.
  yield* put(messageSending.request(undefined, { ...created, id, text }));
  yield* put(showSnackbar({ text: translate('mobile.feed.dud.bot.gone') }));
}

const send = requestTask(
  messageSending,
  function* ask({ meta }) {
    try {
      return yield* call(askBot, meta);
    } catch (error) {
      // Looked up after the failure, because the user may have gone to another conversation while
      // waiting. Then no new one is opened over it.
      const isOpen = (yield* select(selectActiveConversationId)) === meta.conversationId;
      // One that never had an answer isn't replaced: the next one would fare no better.
      const canReplace = isOpen && (yield* select(selectCanCreateConversation));
      // A chat with an earlier answer can be replaced. One that holds only the waiting prompt
      // can't, so the error goes on and the prompt becomes unanswered.
      if (!isNotFound(error) || !canReplace) throw error;
      yield* call(askAnew, meta);
      // Ends the old request as a success. Its chat is already gone, so the empty list changes
      // nothing.
      return { exchanges: [] };
    }
  },
  // Without a network, the prompt itself says that it has no answer.
  (error) =>
    handleError(error, { title: translate('mobile.feed.dud.bot.error.unableToSendMessage') }),
);

const rate = requestTask(
  feedbackSending,
  ({ meta }) => sendFeedback(meta),
  tellUndone('mobile.feed.dud.bot.error.unable.to.send.feedback'),
);

/** As it is on record by now. */
function* findListed(id: string) {
  // As long as the loaded list, since a conversation from further down wouldn't be on a first page
  // of the usual size.
  const pageSize = yield* sizeOfList();
  const { items } = yield* call(getConversations, { offset: 0, pageSize });
  return items.find(({ conversationId }) => conversationId === id);
}

const remove = requestTask(
  conversationDeletion,
  function* ask({ meta: { conversationId } }) {
    yield* unlessArrived<unknown>(
      () => deleteConversation(conversationId),
      function* isGone() {
        // Asks the back end and not the state, which still holds the conversation until this task
        // has succeeded.
        return !(yield* findListed(conversationId));
      },
    );
    // Reached only if nothing was thrown above, so success isn't announced for a deletion that
    // failed.
    yield* put(
      showSnackbar({ text: translate('mobile.feed.dud.bot.delete.confirm.successfully') }),
    );
  },
  tellUndone('mobile.feed.dud.bot.conversation.list.error.unableToDeleteConversation'),
);

const rename = requestTask(
  conversationRenaming,
  function* ask({ meta: { conversationId, name } }) {
    yield* unlessArrived<unknown>(
      () => patchConversation(conversationId, { name }),
      function* isRenamed() {
        // A conversation that isn't found has no name and so doesn't count as renamed.
        return (yield* findListed(conversationId))?.name === name;
      },
    );
    yield* put(
      showSnackbar({ text: translate('mobile.feed.dud.bot.rename.confirm.successfully') }),
    );
    return { changedAt: currentTime() };
  },
  tellUndone('mobile.feed.dud.bot.conversation.list.error.unableToRenameConversation'),
);

/**
 * The two tasks differ only in the text for a failure. What is sent and checked comes from the pin
 * of the action.
 */
const pinWith = (wish: 'pin' | 'unpin') =>
  requestTask(
    conversationPinning,
    function* ask({ meta: { conversationId, pin } }) {
      yield* unlessArrived<unknown>(
        () => patchConversation(conversationId, { pin }),
        function* isPinned() {
          return (yield* findListed(conversationId))?.pin === pin;
        },
      );
      return { changedAt: currentTime() };
    },
    tellUndone(`mobile.feed.dud.bot.error.unable.to.${wish}.conversation`),
  );
const [pin, unpin] = [pinWith('pin'), pinWith('unpin')];

export function* chatBotSaga() {
  yield onLatest(chatAccessFetch.request, loadAccess);
  yield onLatest(conversationsFetch.request, loadConversations);
  yield onLatest(conversationCreation.request, create);
  yield onLatestOfEach(messagesFetch.request, loadMessages);
  // Each prompt has its own task. Moving to a new conversation relies on it: that request is put
  // while the first task is still running.
  yield onEvery(messageSending.request, send);
  yield onEvery(feedbackSending.request, rate);
  yield onEvery(conversationDeletion.request, remove);
  yield onEvery(conversationRenaming.request, rename);
  // Pinning and unpinning share one action, so the task with the fitting error text is picked by
  // its meta.
  yield onEvery(
    conversationPinning.request,
    (action: ReturnType<typeof conversationPinning.request>) =>
      (action.meta.pin ? pin : unpin)(action),
  );
}
