/*
 * Tries out the chat mostly through its screens, with a world behind them whose answers can be
 * delayed, lost or made to fail by disturb. A typical test opens a screen, sets up the trouble,
 * acts as the user would, and then waits for the state or the screen to settle. Two tests do
 * without a screen: one parses pages, the other runs the reducer by itself. Trouble has to be set
 * up before the action that it is meant for.
 */
import { atOnce } from '@play/atOnce';
import { openScreen } from '@play/openScreen';
import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { is, parse } from 'valibot';
import { cleanUserSessionData } from '@/auth/launch/actions';
import { logOut } from '@/auth/session/actions';
import { selectModalName } from '@/components/modals/selectors';
import { makeSelectHasFailed } from '@/state/loading';
import {
  chatAccessFetch,
  conversationCreation,
  conversationDeletion,
  conversationPinning,
  conversationRenaming,
  conversationsFetch,
  messagesFetch,
  setActiveConversation,
} from './actions';
import { BotEntry } from './components/BotEntry';
import { chatBotPersistence, chatBotReducer } from './reducer';
import { Chat } from './screens/Chat';
import { ChatMenu } from './screens/ChatMenu';
import {
  selectActiveConversationId,
  selectCanCreateConversation,
  selectChat,
  selectConversations,
} from './selectors';
import { conversationsPage } from './types';

const GREETING = /How can I help you today/;
const ANSWER = /Tell me a little more/;
const MESSAGES = 'v1/chatbot/conversations/*/messages';

/**
 * Submits twice, so the tests that count messages or prompts afterwards also check that a hasty
 * second press sends nothing more.
 */
async function write(text: string) {
  const field = await screen.findByPlaceholderText('Type a message...');
  const submit = async () => fireEvent(field, 'submitEditing');
  // One press too many.
  await atOnce(() => fireEvent.changeText(field, text), submit, submit);
}

/**
 * Adds readers to the opened app. They are functions because the state moves on: each call reads
 * it as it is then.
 */
async function openChat(options?: Parameters<typeof openScreen>[1]) {
  const app = await openScreen(Chat, options);
  return {
    ...app,
    readBot: () => app.getState().DUDChatBot,
    readOpenChat: () => selectChat(app.getState(), selectActiveConversationId(app.getState())),
    // Reads what the world holds for the test user, so it tells which prompts have arrived,
    // whatever the screen shows.
    prompts: async () =>
      Object.values((await app.world.held('chats')).conversations['mia.hartley'] ?? [])
        .flatMap(({ items }) => items)
        .map(({ prompt }) => prompt),
  };
}

it('files an answer under its own conversation, and leaves nothing for the next user', async () => {
  const app = await openChat();
  await app.shows(GREETING);
  // Noted before the switch, because afterwards the active id is that of the other conversation.
  const first = selectActiveConversationId(app.getState()) ?? '';
  await write('Hello there');
  await waitFor(() => expect(selectConversations(app.getState())?.items).toHaveLength(20));
  const [other] = selectConversations(app.getState())?.items ?? [];
  if (!other) throw new Error('There is no other conversation.');
  await app.dispatch(setActiveConversation(other));
  await app.shows(/Filter the oil/);

  // Two are the prompt and its answer. They have to be under the first conversation although
  // another is open, and the answer mustn't show on the screen of that other one.
  await waitFor(() => expect(selectChat(app.getState(), first)?.messages).toHaveLength(2));
  expect(screen.queryByText(ANSWER)).toBeNull();
  expect(selectConversations(app.getState())?.items).toContainEqual(
    expect.objectContaining({ conversationId: first, name: 'Hello there', pin: false }),
  );

  // The whole state of the chat is searched as text, so a leftover in a chat, a draft or a name in
  // the list would be found alike.
  await app.dispatch(logOut());
  await waitFor(() => expect(JSON.stringify(app.readBot())).not.toContain('Hello there'));
});

// In the first case the prompt has never arrived; in the second it has, and only the app doesn't
// know. Both look the same to the user.
it.each([
  { lose: 'request' as const, what: 'sends again what got lost' },
  { lose: 'answer' as const, what: 'finds an answer that got lost, and asks nothing twice' },
])('says that no answer came, and $what', async ({ lose }) => {
  const app = await openChat();
  await app.shows(GREETING);
  await app.world.disturb({ method: 'POST', path: MESSAGES, lose });
  await write('Hello there');
  await app.shows('No answer came.');
  // Nobody waits after a restart, and what was written is still there.
  const { chats } = chatBotPersistence.tidyUp(app.readBot());
  expect(Object.values(chats)).toMatchObject([{ messages: [{ status: 'unanswered' }] }]);
  // Nor does the end of the shift take it away.
  await app.dispatch(cleanUserSessionData({ keepVendorTool: true, softClean: true }));

  await fireEvent.press(screen.getByText('Try again'));
  await app.shows(ANSWER);
  expect(app.readOpenChat()?.messages).toHaveLength(2);
  // One in both cases: after a lost request only the retry has arrived, after a lost answer only
  // the first attempt counts.
  expect((await app.prompts()).filter((prompt) => prompt === 'Hello there')).toHaveLength(1);
});

it.each([{ totalElements: 0 }, { items: null, totalElements: 0 }, { items: [], totalElements: 0 }])(
  'reads %j as no conversations',
  (page) => {
    expect(parse(conversationsPage, page)).toEqual({ items: [], length: 0, totalElements: 0 });
    // Missing items are taken for none only when the total is 0. With a total of 3 they contradict
    // it, and the page is refused instead of being read as empty.
    expect(is(conversationsPage, { ...page, items: undefined, totalElements: 3 })).toBe(false);
  },
);

it('goes on to older conversations for whoever reached the end while the list was being refreshed', async () => {
  const app = await openScreen(ChatMenu);
  const title = await app.shows('Plan a quiet Monday');
  const count = () => selectConversations(app.getState())?.items.length;
  expect(count()).toBe(20);
  // Keeps the refresh under way for 300 ms, so that the end of the list is reached before it is
  // answered.
  await app.world.disturb({ method: 'GET', path: 'v1/chatbot/conversations', delay: 300 });
  await app.dispatch(conversationsFetch.request(undefined, { offset: 0 }));
  await fireEvent(title, 'endReached');
  // The first 20 and 6 older ones. The end is reported once only, so the wish for more has to
  // outlast the refresh.
  await waitFor(() => expect(count()).toBe(26));
});

it('goes on to them also when only another refresh brings an answer', async () => {
  const app = await openScreen(ChatMenu);
  const title = await app.shows('Plan a quiet Monday');
  const refresh = () => app.dispatch(conversationsFetch.request(undefined, { offset: 0 }));
  const path = 'v1/chatbot/conversations';
  // This refresh is slow and then fails, so it can't be the one that leads on to the older
  // conversations.
  await app.world.disturb({ method: 'GET', path, delay: 300, status: 500 });
  await refresh();
  await fireEvent(title, 'endReached');
  // The failure has to be in before the next refresh starts; otherwise the two could overlap and
  // the test would show something else.
  await waitFor(() => expect(makeSelectHasFailed(conversationsFetch)(app.getState())).toBe(true));
  await refresh();
  await waitFor(() => expect(selectConversations(app.getState())?.items).toHaveLength(26));
});

it.each([
  { status: 404, why: 'nobody has entered it for the brand' },
  { status: 500, why: 'nobody can say whether the brand has it' },
])('stays away without a word where $why', async ({ status }) => {
  const app = await openScreen(BotEntry, {
    user: 'rosa.delgado',
    prepare: ({ disturb }) =>
      disturb({ path: 'v1/wiki/content/brandFeature/custom', status, times: 'always' }),
  });
  // Waits for false itself, as undefined would only mean that nothing has been asked yet. Without
  // this the checks below could pass before the answer is in.
  await waitFor(() => expect(app.getState().loading[chatAccessFetch.actionBaseName]).toBe(false));
  expect(screen.queryByText('Chat with DUD')).toBeNull();
  expect(app.notice().name).toBeFalsy();
});

it('leads on from a conversation that the bot has left without an answer', () => {
  const conversationId = 'silent';
  const prompt = { prompt: 'Hello?', conversationName: 'Hello?', messages: [] };
  const canCreate = (exchanges: (typeof prompt)[]) => {
    // Starts from the reducer's own initial state, which it gives for an undefined state, and runs
    // both actions through it in turn.
    const DUDChatBot = [
      setActiveConversation({ conversationId, name: '', pin: false, updatedTime: '' }),
      messagesFetch.success({ exchanges }, { conversationId }),
    ].reduce(chatBotReducer, chatBotReducer(undefined, { type: '' }));
    return selectCanCreateConversation({ DUDChatBot });
  };
  // A prompt without an answer still makes the conversation a used one, so a new one may follow.
  // With no exchanges it is itself still new, and another would be pointless.
  expect([canCreate([prompt]), canCreate([])]).toEqual([true, false]);
});

it('puts each answer behind its own prompt, whichever comes first', async () => {
  const app = await openChat();
  await app.shows(GREETING);
  // Holds the first answer back for a second, so that the second prompt is written while the first
  // is still waiting.
  await app.world.disturb({ method: 'POST', path: MESSAGES, delay: 1000 });
  await write('Hello there');
  await write('When do I filter the oil?');
  const readMessages = () => app.readOpenChat()?.messages.map(({ from, text }) => [from, text]);
  await waitFor(() => expect(readMessages()).toHaveLength(4));
  // The order is that of the prompts, not that in which the answers came in.
  expect(readMessages()).toEqual([
    ['me', 'Hello there'],
    ['bot', expect.stringMatching(ANSWER)],
    ['me', 'When do I filter the oil?'],
    ['bot', expect.stringContaining('Filter the oil')],
  ]);
});

it('has a half-written prompt again for whoever was called away', async () => {
  const app = await openChat();
  const find = () => screen.findByPlaceholderText('Type a message...');
  await fireEvent.changeText(await find(), 'The belt stops');
  // This text is given time to reach the state. The longer one below is followed at once by the
  // switch, so it also shows that leaving doesn't cost the last words.
  await waitFor(() => expect(app.readOpenChat()?.draft).toBe('The belt stops'));
  await fireEvent.changeText(await find(), 'The belt stops when');
  const conversationId = selectActiveConversationId(app.getState()) ?? '';
  const elsewhere = { conversationId: 'seeded-3', name: '', pin: false, updatedTime: '' };
  await app.dispatch(setActiveConversation(elsewhere));
  await waitFor(() => expect(app.readOpenChat()?.name).toBe('Plan a quiet Monday'));
  // A draft belongs to its conversation: the other one opens with an empty field.
  expect(await find()).toHaveProp('value', '');
  await app.dispatch(setActiveConversation({ ...elsewhere, conversationId }));
  await app.shows(GREETING);
  expect(await find()).toHaveProp('value', 'The belt stops when');
});

it('can be told again what an answer was worth when that got lost', async () => {
  const app = await openChat();
  await app.shows(GREETING);
  await write('Hello there');
  await app.shows(ANSWER);
  await app.world.disturb({ method: 'PATCH', path: `${MESSAGES}/*`, lose: 'request' });
  await fireEvent.press(screen.getByLabelText('Good answer'));
  await waitFor(() => expect(app.notice().title).toBe('Unable to send feedback'));
  // A failed attempt has to leave the button usable, or the feedback could not be given again.
  expect(screen.getByLabelText('Good answer')).toBeEnabled();
});

it('takes no change for failed of which only the answer got lost', async () => {
  const app = await openChat();
  await app.shows(GREETING);
  await app.dispatch(conversationsFetch.request(undefined, { offset: 0 }));
  const listed = () => selectConversations(app.getState())?.items ?? [];
  await waitFor(() => expect(listed()).toHaveLength(20));
  // Three different ones, so that no change hides another, and none pinned, so that the pinning
  // below really changes something.
  const [renamed, pinned, deleted] = listed().filter(({ pin }) => !pin);
  if (!renamed || !pinned || !deleted) throw new Error('There are too few conversations.');
  const path = 'v1/chatbot/conversations/*';
  // Twice, for the renaming and for the pinning. The deletion has its own line because its method
  // differs.
  await app.world.disturb({ path, method: 'PATCH', lose: 'answer', times: 2 });
  await app.world.disturb({ path, method: 'DELETE', lose: 'answer' });
  await app.dispatch(conversationRenaming.request(undefined, { ...renamed, name: 'Fryers' }));
  await app.dispatch(conversationPinning.request(undefined, { ...pinned, pin: true }));
  await app.dispatch(conversationDeletion.request(undefined, deleted));
  // Looks the conversation up by its id on each try, so the test doesn't depend on its place in
  // the list.
  const find = (one: typeof renamed) =>
    listed().find(({ conversationId }) => conversationId === one.conversationId);
  await waitFor(() => {
    expect(find(renamed)?.name).toBe('Fryers');
    expect(find(pinned)?.pin).toBe(true);
    expect(find(deleted)).toBeUndefined();
  });
  // No modal is open either, so none of the three was reported to the user as failed.
  expect(selectModalName(app.getState())).toBeUndefined();
});

it('begins anew where the conversation has gone, and not while the user is elsewhere', async () => {
  const app = await openChat();
  await app.shows(GREETING);
  const gone = { conversationId: 'gone', name: 'Gone', pin: false, updatedTime: '' };
  await app.dispatch(setActiveConversation(gone));
  // Undefined could be the gap between two conversations, and 'gone' is the old one. Only another
  // id shows that a new one is open, and that id is needed as replacedId below.
  await waitFor(() =>
    expect([undefined, 'gone']).not.toContain(selectActiveConversationId(app.getState())),
  );

  // Slows the creation down by 300 ms, leaving time to choose another conversation before it is
  // answered.
  await app.world.disturb({ method: 'POST', path: 'v1/chatbot/conversations', delay: 300 });
  const replacedId = selectActiveConversationId(app.getState());
  await app.dispatch(conversationCreation.request(undefined, { replacedId }));
  const chosen = { ...gone, conversationId: 'seeded-3', name: 'Plan a quiet Monday' };
  await app.dispatch(setActiveConversation(chosen));
  // The creation has to be over first. Before that the chosen conversation would be the active one
  // anyway, and the check would prove nothing.
  await waitFor(() =>
    expect(app.getState().loading[conversationCreation.actionBaseName]).toBe(false),
  );
  expect(selectActiveConversationId(app.getState())).toBe('seeded-3');
  await waitFor(() => expect(app.readOpenChat()?.name).toBe('Plan a quiet Monday'));
});

it('goes on in a new conversation where another device has deleted the open one', async () => {
  const app = await openChat();
  await app.shows(GREETING);
  await write('Hello there');
  await app.shows(ANSWER);
  // Empties the user's conversations in the world alone; the app still has its own open and learns
  // of the loss only by writing to it.
  await app.world.change('chats', { conversations: { 'mia.hartley': [] } });
  await write('Who has my keys?');
  await waitFor(() => expect(app.readOpenChat()?.name).toBe('Who has my keys?'));
  await app.shows(ANSWER);
  expect(screen.queryByText('Hello there')).toBeNull();
  // Only the new prompt is there: the messages of the lost conversation aren't sent again into the
  // new one.
  expect(await app.prompts()).toEqual(['Who has my keys?']);
  expect(selectConversations(app.getState())?.items).not.toContainEqual(
    expect.objectContaining({ name: 'Hello there' }),
  );
});
