/*
 * Plays the chat with DUD, from opening it to deleting a talk, while the back end gives odd
 * answers. Each scene gives playScreens the steps that lead to a screen, the step on trial and,
 * where needed, the steps with which the user tries again. Scenes that change something also carry
 * `record`, which reads from the back end what has really been kept.
 */
import type { WorldClient } from '../../backend/testing/client.ts';
import { playScreens } from './playScreens';
import { press, pull, type TStep, typeIn } from './steps';

// Jest lifts this above the imports, so the modules that they load already get the replaced
// environment. The rest of the build config stays real.
jest.mock('@/config/build', () => ({
  ...jest.requireActual('@/config/build'),
  API_ENVIRONMENT: 'dev',
}));

/** What the back end holds of the conversations that somebody has written in. */
async function readChats(world: WorldClient) {
  const { conversations } = await world.held('chats');
  // A user without conversations gives an empty list, and a chat that was opened but never written
  // in is left out. Each row is flat: one prompt with two messages gives name, pin, prompt,
  // [feedback, feedback].
  return (conversations['mia.hartley'] ?? [])
    .filter(({ items }) => items.length > 0)
    .map(({ conversationName, pin, items }) => [
      conversationName,
      pin,
      ...items.flatMap(({ prompt, messages }) => [prompt, messages.map((one) => one.feedback)]),
    ]);
}

const mia = { user: 'mia.hartley' };
const saved = { ...mia, record: readChats };
const openFeed = press('My Feed');
const openChat = press('Chat with DUD');
const openMenu = press('My AI Coach Menu');
const SUBJECT = 'Plan a quiet Monday';
const openActions = press(`More: ${SUBJECT}`);
/** The bot takes its time. */
const wait: TStep = (phone) => phone.pass(4000);
/**
 * The wait belongs to sending: without it the scene would end before the bot has had time to
 * answer.
 */
const send: TStep = async (phone) => {
  await phone.press('Send');
  await wait(phone);
};
const write = typeIn('Type a message...', 'Who has my keys?');

// Deleting takes two presses on “Delete”, one in the menu and one to confirm. The first stands in
// `before`, so only the second is on trial, but a new try needs both.
playScreens([
  { name: 'chat', ...mia, before: [openFeed], act: openChat },
  { name: 'chats', ...mia, before: [openFeed, openChat, openMenu], act: pull },
  {
    name: 'talk from before',
    ...mia,
    before: [openFeed, openChat, openMenu],
    act: press(SUBJECT),
    again: [openChat, openMenu, press(SUBJECT)],
    // Nobody may have written anything.
    believed: /: \{\}$|items null$/,
  },
  {
    name: 'prompt',
    ...saved,
    before: [openFeed, openChat, wait, write],
    act: send,
    again: [press(/^Try again/), wait],
    // The bot may have nothing to say.
    believed: /content (null|of another type)$/,
    brief: ['POST /v1/chatbot/conversations/#/messages: a page'],
  },
  {
    name: 'rated answer',
    ...saved,
    before: [openFeed, openChat, openMenu, press(SUBJECT)],
    act: press('Good answer'),
  },
  {
    name: 'renamed chat',
    ...saved,
    before: [
      openFeed,
      openChat,
      openMenu,
      openActions,
      press('Rename'),
      typeIn('Edit name of the chat', 'Mondays'),
    ],
    act: press('Save'),
    again: [
      openActions,
      press('Rename'),
      typeIn('Edit name of the chat', 'Mondays'),
      press('Save'),
    ],
  },
  {
    name: 'pinned chat',
    ...saved,
    before: [openFeed, openChat, openMenu, openActions],
    act: press('Pin'),
    again: [openActions, press('Pin')],
  },
  {
    name: 'deleted chat',
    ...saved,
    before: [openFeed, openChat, openMenu, openActions, press('Delete')],
    act: press('Delete'),
    again: [openActions, press('Delete'), press('Delete')],
    // Somebody else has been quicker.
    believed: /status 404/,
  },
]);
