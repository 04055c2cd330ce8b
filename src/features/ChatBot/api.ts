/*
 * Makes the HTTP calls of the chat. networkManager sends each of them, and answerOf gets the reply
 * together with the schema that it has to fit. Where the content of the reply isn't used, that
 * schema is done. Ids are put into paths through the pathOf tag.
 */
import { answerOf, done, foundOr } from '@/network/answers';
import { networkManager } from '@/network/networkManager';
import { pathOf } from '@/network/path';
import type { TFeedbackMeta } from './actions';
import { botAnswer, conversationsPage, createdConversation, transcript } from './types';

const CONVERSATIONS = '/v1/chatbot/conversations';

export const createConversation = () =>
  answerOf(createdConversation, networkManager.post(CONVERSATIONS));

export const getConversations = (page: { offset: number; pageSize: number }) =>
  answerOf(conversationsPage, networkManager.get(CONVERSATIONS, page));

export const getConversationMessages = (conversationId: string) =>
  answerOf(
    transcript,
    networkManager.get(pathOf`/v1/chatbot/conversations/${conversationId}/messages`),
  );

export const sendMessage = (conversationId: string, prompt: string) =>
  answerOf(
    botAnswer,
    networkManager.post(pathOf`/v1/chatbot/conversations/${conversationId}/messages`, { prompt }),
  );

/** One that has gone before is deleted, too: the answer to that may have got lost. */
export const deleteConversation = (conversationId: string) =>
  foundOr<unknown>(
    undefined,
    answerOf(done, networkManager.delete(pathOf`/v1/chatbot/conversations/${conversationId}`)),
  );

/**
 * The body is the change as it stands, such as { pin: true }, so renaming and pinning share one
 * request.
 */
export const patchConversation = (
  conversationId: string,
  change: { name: string } | { pin: boolean },
) =>
  answerOf(done, networkManager.patch(pathOf`/v1/chatbot/conversations/${conversationId}`, change));

/**
 * The two ids go into the path and are taken out of the body, which keeps feedback and
 * feedbackDetails.
 */
export const sendFeedback = ({ conversationId, messageId, ...feedback }: TFeedbackMeta) =>
  answerOf(
    done,
    networkManager.patch(
      pathOf`/v1/chatbot/conversations/${conversationId}/messages/${messageId}`,
      feedback,
    ),
  );
