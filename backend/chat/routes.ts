/*
 * Puts the conversations of the signed-in person on HTTP: begin, list, read, ask, rename or pin,
 * delete, and give feedback on an answer. The routes that name a conversation go through
 * `findConversation`, which throws the 404 before anything is changed. What it returns is the held
 * object, so the handlers change it in place and have nothing to store afterwards.
 */
import { z } from 'zod';
import { type Backend, pageOf, pagingSchema, Refusal } from '../http.ts';
import { ask, begin, change, findConversation, listed, ofPerson } from './held.ts';
import {
  changeSchema,
  conversationParams,
  feedbackSchema,
  listedSchema,
  messageParams,
  messageSchema,
  promptSchema,
  transcriptSchema,
} from './schemas.ts';

const CONVERSATIONS = '/v1/chatbot/conversations';

export function chatRoutes(app: Backend) {
  app.post(
    CONVERSATIONS,
    { schema: { response: { 200: z.object({ conversationId: z.string() }) } } },
    async ({ world, person }) => begin(world, person),
  );

  app.get(
    CONVERSATIONS,
    {
      schema: {
        querystring: pagingSchema,
        response: { 200: z.object({ items: z.array(listedSchema), totalElements: z.int() }) },
      },
    },
    async ({ world, person, query }) => pageOf(listed(world, person), query),
  );

  app.get(
    `${CONVERSATIONS}/:id/messages`,
    { schema: { params: conversationParams, response: { 200: transcriptSchema } } },
    async ({ world, person, params }) => {
      const { items, conversationName } = findConversation(world, person, params.id);
      // The name belongs to the conversation, but the transcript has it on each exchange. The
      // spread makes new objects, so the held exchanges don't get the field.
      return { items: items.map((item) => ({ ...item, conversationName })) };
    },
  );

  // The call stays open while `ask` waits, and its response is the answer alone, without the
  // prompt.
  app.post(
    `${CONVERSATIONS}/:id/messages`,
    {
      schema: { params: conversationParams, body: promptSchema, response: { 200: messageSchema } },
    },
    async ({ world, person, params, body }) =>
      ask(world, findConversation(world, person, params.id), body.prompt),
  );

  app.patch(
    `${CONVERSATIONS}/:id`,
    { schema: { params: conversationParams, body: changeSchema } },
    async ({ world, person, params, body }, reply) => {
      // The body has either a name or a pin, so `change` leaves the other one as it was.
      change(world, findConversation(world, person, params.id), body);
      return reply.code(204).send();
    },
  );

  app.delete(
    `${CONVERSATIONS}/:id`,
    { schema: { params: conversationParams } },
    async ({ world, person, params }, reply) => {
      const conversations = ofPerson(world, person);
      // `indexOf` compares by identity, which works because both calls read the same held array.
      // An unknown id throws before `splice` runs; otherwise -1 would remove the last
      // conversation.
      conversations.splice(conversations.indexOf(findConversation(world, person, params.id)), 1);
      return reply.code(204).send();
    },
  );

  app.patch(
    `${CONVERSATIONS}/:id/messages/:messageId`,
    { schema: { params: messageParams, body: feedbackSchema } },
    async ({ world, person, params, body }, reply) => {
      // The address names no exchange, so the messages of all exchanges are laid in one list and
      // searched by id.
      const message = findConversation(world, person, params.id)
        .items.flatMap(({ messages }) => messages)
        .find(({ messageId }) => messageId === params.messageId);
      if (!message) throw new Refusal(404, `There is no message ${params.messageId}.`);
      // Writes into the held message. Fields that the body leaves out keep what they had, so
      // details given earlier outlast a call that sends only `feedback`.
      Object.assign(message, body);
      return reply.code(204).send();
    },
  );
}
