/*
 * Keeps the chats, the list of conversations, the id of the open one and the answer about access,
 * and brings the outcome of each request into them. A conversation can be in two places, in chats
 * with its messages and in the list as an entry, so renaming and deletion change both. The helpers
 * return a new state, or the given one when the chat or the list isn't there. A prompt is first
 * waiting, then either unanswered or, once answered, without a status. For storage, tidyUp cuts
 * the state down to some of the chats.
 */
import { createReducer } from '@reduxjs/toolkit';
import { isNotFound } from '@/network/failures';
import { withPage } from '@/utils/lists';
import {
  chatAccessFetch,
  conversationCreation,
  conversationDeletion,
  conversationPinning,
  conversationRenaming,
  conversationsFetch,
  feedbackSending,
  keepPrompt,
  messageSending,
  messagesFetch,
  setActiveConversation,
} from './actions';
import { withExchanges, withReply } from './transcript';
import type { TAnswer, TChat, TChatBotState, TConversation, TPrompt } from './types';

/**
 * No conversations here means that the list was never loaded, which is not the same as an empty
 * list: withListed leaves the first alone and changes the second.
 */
const chatBotInitialState: TChatBotState = { chats: {} };

const idOf = ({ conversationId }: TConversation) => conversationId;

/** Those that are pinned first, then the latest. */
const inOrder = (conversations: readonly TConversation[]) =>
  [...conversations].sort(
    (one, other) =>
      Number(other.pin) - Number(one.pin) ||
      Number(other.updatedTime > one.updatedTime) - Number(other.updatedTime < one.updatedTime),
  );

/**
 * Also stands in for a chat that isn't known yet when its messages come. The empty name matters:
 * the first prompt takes its place through name || text.
 */
const NEW_CHAT: TChat = { name: '', messages: [] };

/** Changes a conversation that is known: it may have been deleted while the bot was thinking. */
function withChat(
  state: TChatBotState,
  conversationId: string,
  change: (chat: TChat) => Partial<TChat>,
): TChatBotState {
  const chat = state.chats[conversationId];
  // An unknown id changes nothing, so a late answer can't bring a deleted chat back as a fragment
  // without a name.
  if (!chat) return state;
  return { ...state, chats: { ...state.chats, [conversationId]: { ...chat, ...change(chat) } } };
}

/**
 * Looks at the sender as well as the id, as prompts get their ids on the device and answers get
 * theirs with the reply. An id that isn't found leaves the messages as they are.
 */
const withAnswer = (
  state: TChatBotState,
  conversationId: string,
  answerId: string,
  change: Partial<TAnswer>,
) =>
  withChat(state, conversationId, ({ messages }) => ({
    messages: messages.map((message) =>
      message.from === 'bot' && message.id === answerId ? { ...message, ...change } : message,
    ),
  }));

/**
 * The prompt is replaced whole and keeps its place, so a status that the new one lacks is gone.
 * One that is no longer there isn't added again.
 */
const withPrompt = (state: TChatBotState, conversationId: string, prompt: TPrompt) =>
  withChat(state, conversationId, ({ messages }) => ({
    messages: messages.map((message) => (message.id === prompt.id ? prompt : message)),
  }));

const withListed = (
  state: TChatBotState,
  change: (conversations: readonly TConversation[]) => readonly TConversation[],
): TChatBotState => {
  const { conversations } = state;
  // Before the first page there is nothing to correct: what has changed comes with that page.
  if (!conversations) return state;
  const items = change(conversations.items);
  // The next page begins sooner or later by what has gone or come.
  const more = items.length - conversations.items.length;
  // With 20 of 45 loaded, a deletion leaves 19 items, nextOffset 19 and a total of 44; a new
  // conversation makes it 21, 21 and 46. Were nextOffset to stay at 20 after the deletion, the
  // next page would skip one. A change that only renames or sorts has a difference of 0.
  return {
    ...state,
    conversations: {
      ...conversations,
      items,
      nextOffset: conversations.nextOffset + more,
      totalElements: conversations.totalElements + more,
    },
  };
};

/**
 * Changes the entry where it stands. The order is left to the caller, which is why pinning passes
 * the result through inOrder.
 */
const withConversation = (
  state: TChatBotState,
  conversationId: string,
  change: Partial<TConversation>,
) =>
  withListed(state, (items) =>
    items.map((item) => (item.conversationId === conversationId ? { ...item, ...change } : item)),
  );

function withoutChat(state: TChatBotState, conversationId: string): TChatBotState {
  // Takes the one chat out by copying the others, so the given state keeps its own.
  const { [conversationId]: _, ...chats } = state.chats;
  const { activeConversationId } = state;
  // Only the deleted conversation is closed. Who has another one open stays in it.
  return {
    ...state,
    chats,
    activeConversationId:
      activeConversationId === conversationId ? undefined : activeConversationId,
  };
}

/** Each answer belongs to the conversation that it was asked for, whichever is open when it comes. */
export const chatBotReducer = createReducer(chatBotInitialState, (builder) =>
  builder
    .addCase(chatAccessFetch.success, (state, { payload, meta }) => ({
      ...state,
      access: { ...meta, value: payload.value },
    }))

    .addCase(conversationCreation.success, (state, { payload: { conversationId }, meta }) =>
      // Who has opened another one meanwhile stays there.
      state.activeConversationId === meta.replacedId
        ? {
            ...state,
            activeConversationId: conversationId,
            chats: { ...state.chats, [conversationId]: { ...NEW_CHAT, isNew: true } },
          }
        : state,
    )
    .addCase(setActiveConversation, (state, { payload: { conversationId } }) => ({
      ...state,
      activeConversationId: conversationId,
    }))

    .addCase(
      messagesFetch.success,
      (state, { payload: { exchanges }, meta: { conversationId } }) => {
        // A chat that is still new is answered without exchanges and stays as it is. An empty list
        // isn't the same: it goes on and is merged.
        if (!exchanges) return state;
        // Unlike withChat, this also takes in a chat that isn't known, as one that is opened from
        // the list has no entry here before its messages come. isNew isn't carried over, but the
        // draft is.
        const { name, messages, draft } = state.chats[conversationId] ?? NEW_CHAT;
        const chat = {
          // The first prompt may be on its way.
          name: exchanges[0]?.conversationName ?? name,
          messages: withExchanges(messages, exchanges),
          draft,
        };
        return { ...state, chats: { ...state.chats, [conversationId]: chat } };
      },
    )
    .addCase(messagesFetch.fail, (state, { payload, meta: { conversationId } }) =>
      // It has been deleted on another device.
      isNotFound(payload) ? withoutChat(state, conversationId) : state,
    )

    .addCase(keepPrompt, (state, { payload: { conversationId, text } }) =>
      withChat(state, conversationId, () => ({ draft: text })),
    )
    .addCase(messageSending.request, (state, { meta: { conversationId, id, text } }) =>
      withChat(state, conversationId, ({ name, messages }) => ({
        // A conversation is called by what it begins with.
        name: name || text,
        isNew: false,
        messages: [
          ...messages.filter((message) => message.id !== id),
          { id, from: 'me', text, status: 'waiting' },
        ],
      })),
    )
    .addCase(messageSending.fail, (state, { meta: { conversationId, id, text } }) =>
      withPrompt(state, conversationId, { id, from: 'me', text, status: 'unanswered' }),
    )
    .addCase(messageSending.success, (state, { payload, meta }) => {
      const { conversationId, id, text } = meta;
      // Exchanges come in two cases: a repeated prompt turned out to have arrived already, or the
      // prompt has moved to a new conversation. In the second the list is empty and the old chat
      // is gone by then, so nothing changes.
      if ('exchanges' in payload) {
        return withChat(state, conversationId, ({ messages }) => ({
          messages: withExchanges(messages, payload.exchanges),
        }));
      }
      const { messageId, content } = payload.answer;
      // The prompt goes in again without a status, which is what marks it as answered.
      const answered = withChat(state, conversationId, ({ messages }) => ({
        messages: withReply(
          messages,
          { id, from: 'me', text },
          { id: messageId, from: 'bot', text: content },
        ),
      }));
      const { name } = answered.chats[conversationId] ?? {};
      // Only a missing chat gives undefined. An empty name passes, and a chat deleted in the
      // meantime doesn't get back into the list.
      if (name === undefined) return answered;
      // The first answer puts a conversation into the list, under the name it got from its first
      // prompt. It is added in front, but inOrder then moves it behind those that are pinned.
      return withListed(answered, (items) =>
        inOrder(
          items.some((item) => item.conversationId === conversationId)
            ? items
            : [{ conversationId, name, pin: false, updatedTime: payload.receivedAt }, ...items],
        ),
      );
    })

    .addCase(feedbackSending.request, (state, { meta }) =>
      withAnswer(state, meta.conversationId, meta.messageId, {
        isSendingFeedback: true,
        feedbackDetails: meta.feedbackDetails,
      }),
    )
    .addCase(feedbackSending.success, (state, { meta }) =>
      withAnswer(state, meta.conversationId, meta.messageId, {
        isSendingFeedback: false,
        feedback: meta.feedback,
      }),
    )
    .addCase(feedbackSending.fail, (state, { meta }) =>
      withAnswer(state, meta.conversationId, meta.messageId, { isSendingFeedback: false }),
    )

    .addCase(conversationsFetch.success, (state, { payload, meta: { offset } }) => {
      // The time of the last page is kept with the list, so that the chat screen can tell how old
      // it is.
      const { receivedAt: updatedAt } = payload;
      return {
        ...state,
        conversations: { ...withPage(state.conversations, payload, offset, idOf), updatedAt },
      };
    })
    .addCase(conversationDeletion.success, (state, { meta: { conversationId } }) =>
      withListed(withoutChat(state, conversationId), (items) =>
        items.filter((item) => item.conversationId !== conversationId),
      ),
    )
    .addCase(conversationRenaming.success, (state, { payload, meta: { conversationId, name } }) => {
      const renamed = withConversation(state, conversationId, {
        name,
        updatedTime: payload.changedAt,
      });
      // The chat's own name needs the change too, because the title of the open conversation is
      // taken from there before the list is looked at.
      return withChat(renamed, conversationId, () => ({ name }));
    })
    .addCase(conversationPinning.success, (state, { payload, meta: { conversationId, pin } }) =>
      withListed(
        withConversation(state, conversationId, { pin, updatedTime: payload.changedAt }),
        inOrder,
      ),
    ),
);

/** Nobody waits any more for what the last run has asked. */
function tidyUpChat({ messages, ...chat }: TChat): TChat {
  return {
    ...chat,
    messages: messages.map((message) => {
      // An answer whose feedback was on its way would otherwise seem to be sending for ever.
      if (message.from === 'bot') return { ...message, isSendingFeedback: false };
      // Waiting becomes unanswered, and unanswered stays so. A prompt without a status has its
      // answer and isn't touched.
      return message.status ? { ...message, status: 'unanswered' } : message;
    }),
  };
}

export const chatBotPersistence = {
  // With A open, B holding an unanswered prompt and C fully answered, A and B are kept and C is
  // dropped. Only chats are returned: the list, the access and the open id aren't among what is
  // kept.
  tidyUp: ({ chats = {}, activeConversationId }: Partial<TChatBotState>) => ({
    // The others come from the back end when they are opened again, but for what it hasn't got.
    chats: Object.fromEntries(
      Object.entries(chats)
        .filter(
          ([id, { messages }]) =>
            id === activeConversationId ||
            messages.some((message) => message.from === 'me' && message.status),
        )
        .map(([id, chat]) => [id, tidyUpChat(chat)]),
    ),
  }),
};
