import * as v from 'valibot';
import { detail, detailOr, listOf, maybe, pageOf, record, timestamp } from '@/network/answers';

const id = v.pipe(v.string(), v.nonEmpty());

export const createdConversation = v.object({ conversationId: id });

const conversation = v.pipe(
  v.object({
    conversationId: id,
    conversationName: detailOr(v.string(), ''),
    pin: detailOr(v.boolean(), false),
    updateTime: detailOr(timestamp, ''),
  }),
  v.transform(({ conversationId, conversationName, pin, updateTime }) => ({
    conversationId,
    name: conversationName,
    pin,
    updatedTime: updateTime,
  })),
);
export type TConversation = v.InferOutput<typeof conversation>;

const noConversations = v.pipe(
  v.object({ items: v.nullish(v.null()), totalElements: v.literal(0) }),
  v.transform(({ totalElements }) => ({ items: [], length: 0, totalElements })),
);
/** Whoever has none may get no list at all. */
export const conversationsPage = v.union([pageOf(conversation), noConversations]);
export type TConversationsPage = v.InferOutput<typeof conversationsPage>;

/** What the bot says is Markdown. */
export const botAnswer = v.object({ messageId: id, content: detailOr(v.string(), '') });
export type TBotAnswer = v.InferOutput<typeof botAnswer>;

const exchange = v.object({
  prompt: detailOr(v.string(), ''),
  conversationName: detailOr(v.string(), ''),
  messages: detailOr(listOf(v.object({ ...botAnswer.entries, feedback: detail(v.boolean()) })), []),
});
/** A prompt, with what the bot has answered. */
export type TExchange = v.InferOutput<typeof exchange>;

/** Without some of its parts a conversation would read as another, or as a new one. */
export const transcript = v.pipe(
  record,
  v.object({ items: maybe(v.array(exchange)) }),
  v.transform(({ items = [] }) => items),
);

export type TPrompt = {
  id: string;
  from: 'me';
  text: string;
  /** Only until it has an answer. */
  status?: 'waiting' | 'unanswered';
};
export type TAnswer = {
  id: string;
  from: 'bot';
  text: string;
  /** Whether the user found it good. */
  feedback?: boolean;
  /** Why not; also while that couldn't be sent. */
  feedbackDetails?: string;
  isSendingFeedback?: boolean;
};
export type TChatMessage = TPrompt | TAnswer;

/** A conversation as far as it has been opened here, the oldest message first. */
export type TChat = {
  name: string;
  messages: readonly TChatMessage[];
  /** A prompt that was still being written when the user left. */
  draft?: string;
  /** Begun here: as long as nobody has written, the back end has nothing to tell. */
  isNew?: boolean;
};

/** Whose chat it would be: the content service decides by brand and country. */
export type TChatAccessMeta = { brand?: string; country?: string };

export type TChatBotState = {
  activeConversationId?: string;
  /** By conversation. What isn't there hasn't been loaded yet. */
  chats: Readonly<Record<string, TChat>>;
  conversations?: {
    items: readonly TConversation[];
    nextOffset: number;
    totalElements: number;
    /** When the last page came. */
    updatedAt: number;
  };
  access?: TChatAccessMeta & { value?: string };
};
