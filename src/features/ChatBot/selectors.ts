import { createSelector } from '@reduxjs/toolkit';
import { selectPrimaryBrand, selectProfile } from '@/auth/profile/selectors';
import { selectFeatureDecisions } from '@/config/featureToggles/selectors';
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

/** Whether the user's brand offers the chat. Undefined as long as there is no answer. */
export const selectHasChatAccess = createSelector(
  [selectFeatureDecisions, ({ DUDChatBot }: TState) => DUDChatBot.access, selectChatAccessMeta],
  ({ includeDUDBotFeatures }, access, { brand, country }) => {
    if (includeDUDBotFeatures()) return true;
    const isKnown = access?.brand === brand && access?.country === country;
    return access && isKnown ? access.value === 'TRUE' : undefined;
  },
);
