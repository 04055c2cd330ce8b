/*
 * Holds the chatbot conversations of each person in a world and lets the routes read and change
 * them. A person's list is made on the first call of `ofPerson`, filled with seeded conversations,
 * and from then on the other functions work on those same held objects, so a change shows in the
 * next read. `begin` adds a conversation without items, which `listed` leaves out until `ask` has
 * put the first prompt in.
 */
import { randomUUID } from 'node:crypto';
import { setTimeout as wait } from 'node:timers/promises';
import { Refusal } from '../http.ts';
import type { Person } from '../people/data.ts';
import { DAY, HOUR } from '../time.ts';
import { heldInWorld, type World } from '../worlds.ts';
import { answerTo, subjects } from './answers.ts';
import type { Conversation } from './schemas.ts';

const SEEDED = 26;
const PINNED = 2;
const THINKING_MS = 1200;

export const chats = heldInWorld(() => ({
  /** By whose they are. */
  conversations: {} as Record<string, Conversation[]>,
  /** The id of the last one that was begun. */
  lastId: 1000,
}));

const timeText = (time: number) => new Date(time).toISOString();

/**
 * The index walks through the subjects and starts again when they run out: with 10 subjects, index
 * 12 takes the third one in round 1 and is named with "(2)". Index 0 was updated an hour before
 * the world was born, and each further one a day earlier.
 */
function seedConversation(world: World, index: number): Conversation {
  const prompt = subjects[index % subjects.length] ?? '';
  const round = Math.floor(index / subjects.length);
  return {
    conversationId: `seeded-${index}`,
    conversationName: round > 0 ? `${prompt} (${round + 1})` : prompt,
    pin: index < PINNED,
    updateTime: timeText(world.bornAt - index * DAY - HOUR),
    items: [{ prompt, messages: [{ messageId: `answer-${index}`, content: answerTo(prompt) }] }],
  };
}

/**
 * Gives the held array itself, not a copy, which deleting relies on. An emptied list is still a
 * list, so `??=` doesn't seed it again.
 */
export const ofPerson = (world: World, { userName }: Person) =>
  (chats(world).conversations[userName] ??= Array.from({ length: SEEDED }, (_, index) =>
    seedConversation(world, index),
  ));

/**
 * Looks only among the person's own. Seeded ids are the same for everybody, so an id says which
 * conversation is meant only together with its person.
 */
export function findConversation(world: World, person: Person, id: string) {
  const found = ofPerson(world, person).find(({ conversationId }) => conversationId === id);
  if (!found) throw new Refusal(404, `There is no conversation ${id}.`);
  return found;
}

/** Those that somebody has written in: pinned ones first, then the latest. */
export const listed = (world: World, person: Person) =>
  ofPerson(world, person)
    .filter(({ items }) => items.length > 0)
    .sort(
      (one, other) =>
        Number(other.pin) - Number(one.pin) ||
        Date.parse(other.updateTime) - Date.parse(one.updateTime),
    );

export function begin(world: World, person: Person): Conversation {
  const held = chats(world);
  // The counter is shared by all people of the world and goes up before it is used, so the first
  // new id is 1001.
  held.lastId += 1;
  const conversation: Conversation = {
    conversationId: String(held.lastId),
    conversationName: '',
    pin: false,
    updateTime: timeText(world.now()),
    items: [],
  };
  // For somebody without a list this seeds one first, so the new conversation comes after the 26
  // seeded ones.
  ofPerson(world, person).push(conversation);
  return conversation;
}

/** The prompt is there at once; the answer comes when the assistant has thought about it. */
export async function ask(world: World, conversation: Conversation, prompt: string) {
  const exchange: Conversation['items'][number] = { prompt, messages: [] };
  // Held before the wait, so a transcript that is read meanwhile has the prompt with no messages
  // yet.
  conversation.items.push(exchange);
  // Only an empty name is filled: the first prompt names the conversation, while later prompts and
  // a name given by `change` leave it alone.
  conversation.conversationName ||= prompt;
  conversation.updateTime = timeText(world.now());
  await wait(THINKING_MS);
  const message = { messageId: randomUUID(), content: answerTo(prompt) };
  exchange.messages.push(message);
  return message;
}

export function change(
  world: World,
  conversation: Conversation,
  { name, pin }: { name?: string; pin?: boolean },
) {
  if (name !== undefined) conversation.conversationName = name;
  if (pin !== undefined) conversation.pin = pin;
  // Renaming and pinning count as updates too, so they move the conversation up among the pinned
  // or the unpinned ones.
  conversation.updateTime = timeText(world.now());
}
