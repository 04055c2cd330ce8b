import { createSelector } from '@reduxjs/toolkit';
import { selectPrimaryBrand, selectProfile } from '@/auth/profile/selectors';
import { selectFeatureDecisions } from '@/config/featureToggles/selectors';
import { makeSelectIsLoading } from '@/state/loading';
import { chatAccessFetch } from './actions';
import { PIN_CONVERSATION_LIMIT } from './constants';
import type { TChatAccessMeta, TChatBotState } from './types';

type TState = { DUDChatBot: TChatBotState };

export const selectActiveConversationId = ({ DUDChatBot }: TState) =>
  DUDChatBot.activeConversationId;

export const selectChat = ({ DUDChatBot }: TState, conversationId = '') =>
  DUDChatBot.chats[conversationId];

export const selectConversations = ({ DUDChatBot }: TState) => DUDChatBot.conversations;

/** What the open conversation is called, also before it is loaded. */
export function selectActiveConversationName(state: TState) {
  const id = selectActiveConversationId(state);
  const listed = selectConversations(state)?.items.find((item) => item.conversationId === id);
  return selectChat(state, id)?.name ?? listed?.name ?? '';
}

/** There is no second new conversation before the first one has begun: with an answer, or elsewhere. */
export function selectCanCreateConversation(state: TState) {
  const id = selectActiveConversationId(state);
  const chat = selectChat(state, id);
  const hasBegun = chat?.messages.some((message) => message.from === 'bot' || !message.status);
  return id !== undefined && (!chat || hasBegun === true);
}

export const selectIsPinLimitReached = (state: TState) =>
  (selectConversations(state)?.items.filter(({ pin }) => pin).length ?? 0) >=
  PIN_CONVERSATION_LIMIT;

/** What decides whether there is a chat. */
export const selectChatAccessMeta = createSelector(
  [
    selectPrimaryBrand,
    (state: Parameters<typeof selectProfile>[0]) => selectProfile(state).userCountryIsoCode,
  ],
  (brand, country): TChatAccessMeta => ({ brand: brand ?? undefined, country }),
);

const selectIsAccessLoading = makeSelectIsLoading(chatAccessFetch);

/** Whether the user's brand offers the chat; not while that is being asked. */
export const selectHasChatAccess = createSelector(
  [
    selectFeatureDecisions,
    ({ DUDChatBot }: TState) => DUDChatBot.access,
    selectChatAccessMeta,
    selectIsAccessLoading,
  ],
  ({ includeDUDBotFeatures }, access, { brand, country }, isLoading) =>
    includeDUDBotFeatures() ||
    (!isLoading &&
      access?.value === 'TRUE' &&
      access.brand === brand &&
      access.country === country),
);
