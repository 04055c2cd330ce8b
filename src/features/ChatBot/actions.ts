import { createAction } from '@reduxjs/toolkit';
import type { TBrandFeature } from '@/config/brandFeatures';
import { makeApiActions } from '@/state/actions';
import { EReducerBasename } from '@/state/slices';
import type {
  TBotAnswer,
  TChatAccessMeta,
  TConversation,
  TConversationsPage,
  TExchange,
} from './types';

const DOMAIN = EReducerBasename.DUDChatBot.toUpperCase();

type TConversationMeta = { conversationId: string };

/** Whether the user's brand offers the chat. */
export const chatAccessFetch = makeApiActions<undefined, TBrandFeature, unknown, TChatAccessMeta>(
  'FETCH_DUD_BOT_ACCESS_PERMISSION',
  DOMAIN,
);

export const conversationsFetch = makeApiActions<
  undefined,
  TConversationsPage & { receivedAt: number },
  unknown,
  { offset: number }
>('FETCH_CONVERSATIONS', DOMAIN);

/** Opens a new conversation, in place of the one that was open when it was asked for. */
export const conversationCreation = makeApiActions<
  undefined,
  TConversationMeta,
  unknown,
  { replacedId?: string }
>('CREATE_CONVERSATION', DOMAIN);

/** Opens one of the list. */
export const setActiveConversation = createAction<TConversation>(
  `SET_ACTIVE_CONVERSATION@${DOMAIN}`,
);

/** Without an answer where there is nothing to ask for: nobody has written in a new conversation. */
export const messagesFetch = makeApiActions<
  undefined,
  { exchanges?: TExchange[] },
  unknown,
  TConversationMeta
>('GET_CONVERSATION_MESSAGES', DOMAIN);

export type TSendingMeta = TConversationMeta & {
  /** The prompt's own. */
  id: string;
  text: string;
  /** Whoever has heard no answer doesn't know whether the prompt has arrived. */
  isRetry?: boolean;
};
/** Keeps what was written so far for when the conversation is opened again. */
export const keepPrompt = createAction<TConversationMeta & { text: string }>(
  `KEEP_PROMPT@${DOMAIN}`,
);

/** Ends with the answer or, where that had been given before, with the whole conversation. */
export const messageSending = makeApiActions<
  undefined,
  { answer: TBotAnswer; receivedAt: string } | { exchanges: TExchange[] },
  unknown,
  TSendingMeta
>('SEND_MESSAGE', DOMAIN);

export type TFeedbackMeta = TConversationMeta & {
  messageId: string;
  feedback: boolean;
  feedbackDetails?: string;
};
export const feedbackSending = makeApiActions<undefined, unknown, unknown, TFeedbackMeta>(
  'SEND_FEEDBACK',
  DOMAIN,
);

type TChange = { changedAt: string };

export const conversationDeletion = makeApiActions<undefined, unknown, unknown, TConversationMeta>(
  'DELETE_CONVERSATION',
  DOMAIN,
);
export const conversationRenaming = makeApiActions<
  undefined,
  TChange,
  unknown,
  TConversationMeta & { name: string }
>('RENAME_CONVERSATION', DOMAIN);
export const conversationPinning = makeApiActions<
  undefined,
  TChange,
  unknown,
  TConversationMeta & { pin: boolean }
>('PIN_CONVERSATION', DOMAIN);
