/*
 * Describes what the chat calls accept and answer, and derives the type of a held conversation
 * from the same schemas. The request schemas are strict and refuse unknown fields.
 */
import { z } from 'zod';

export const messageSchema = z.object({
  messageId: z.string(),
  content: z.string(),
  feedback: z.boolean().optional(),
});

export const listedSchema = z.object({
  conversationId: z.string(),
  conversationName: z.string(),
  pin: z.boolean(),
  updateTime: z.string(),
});

/**
 * The details of a feedback are held with the message, but `messageSchema` doesn't name them.
 */
type Message = z.output<typeof messageSchema> & { feedbackDetails?: string };

/**
 * A held conversation is a list entry plus its exchanges, so it can be listed as it is.
 */
export type Conversation = z.output<typeof listedSchema> & {
  items: { prompt: string; messages: Message[] }[];
};

export const transcriptSchema = z.object({
  items: z.array(
    z.object({
      prompt: z.string(),
      conversationName: z.string(),
      messages: z.array(messageSchema),
    }),
  ),
});

export const conversationParams = z.strictObject({ id: z.string() });
export const messageParams = conversationParams.extend({ messageId: z.string() });

export const promptSchema = z.strictObject({ prompt: z.string() });
/**
 * One change at a time: `{ name, pin }` together fits neither strict object and is refused, and so
 * is an empty body.
 */
export const changeSchema = z.union([
  z.strictObject({ name: z.string() }),
  z.strictObject({ pin: z.boolean() }),
]);
export const feedbackSchema = z.strictObject({
  feedback: z.boolean(),
  feedbackDetails: z.string().optional(),
});
