/*
 * Shows the open conversation, or the one that is being created, with its messages and the field
 * for the next prompt. Chat reads the open id and its messages from the store and asks for what is
 * missing; Conversation gets them once they are loaded. What the user types or sends is dispatched
 * and comes back as new messages through the store. Conversation is keyed by the id, so another
 * one starts with its own greeting, tip and timer.
 */
import { useEffect, useRef, useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { useDispatch, useSelector, useStore } from 'react-redux';
import { useCallOnce } from '@/components/hooks/useCallOnce';
import { useIsLoading } from '@/components/hooks/useIsLoading';
import { useRequest } from '@/components/hooks/useRequest';
import { useSelected } from '@/components/hooks/useSelected';
import { Loaded } from '@/components/status/Loaded';
import { LoadingOverlay } from '@/components/status/LoadingOverlay';
import { KeyboardRoom } from '@/platform/KeyboardScroll';
import { randomUUID } from '@/platform/random';
import { colors } from '@/theme/colors';
import { FORM_COLUMN, GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { now } from '@/utils/clock';
import { DAY_IN_MS } from '@/utils/time';
import {
  conversationCreation,
  conversationsFetch,
  keepPrompt,
  messageSending,
  messagesFetch,
} from '../actions';
import { ChatHeader } from '../components/ChatHeader';
import { Greeting } from '../components/Greeting';
import { Message } from '../components/Message';
import { PromptField } from '../components/PromptField';
import { Tip } from '../components/Tip';
import { selectActiveConversationId, selectChat, selectConversations } from '../selectors';
import type { TChatMessage } from '../types';

/** A new message has its height by then. */
const SETTLING_MS = 200;

const keyOf = ({ id }: TChatMessage) => id;

type TConversationProps = {
  conversationId: string;
  messages: readonly TChatMessage[];
};

function Conversation({ conversationId, messages }: TConversationProps) {
  const dispatch = useDispatch();
  const draft = useSelected(selectChat, conversationId)?.draft;
  // Fixed when the conversation is first shown. The first prompt makes the messages longer, but
  // the greeting stays that of a new chat.
  const [isNew] = useState(messages.length === 0);
  // Starts out shown in a new chat and goes away for good when the field gets the focus.
  const [isTipShown, setIsTipShown] = useState(isNew);
  const list = useRef<FlatList<TChatMessage>>(null);
  const settling = useRef<ReturnType<typeof setTimeout>>(undefined);
  // Leaving the conversation stops a scroll that is still to come.
  useEffect(() => () => clearTimeout(settling.current), []);
  const showLast = () => {
    // Several changes of size in quick succession lead to one scroll, 200 ms after the last of
    // them.
    clearTimeout(settling.current);
    settling.current = setTimeout(() => list.current?.scrollToEnd(), SETTLING_MS);
  };
  return (
    <KeyboardRoom style={styles.screen}>
      <View style={styles.screen}>
        <Tip isShown={isTipShown} />
        <FlatList
          ref={list}
          role="log"
          data={messages}
          keyExtractor={keyOf}
          renderItem={({ item }) => <Message conversationId={conversationId} message={item} />}
          ListHeaderComponent={<Greeting isNew={isNew} />}
          // The way to the end leads past it, but not past a padding.
          ListFooterComponent={<View style={styles.end} />}
          onContentSizeChange={showLast}
          keyboardShouldPersistTaps="handled"
          contentContainerStyle={styles.messages}
        />
      </View>
      <PromptField
        draft={draft}
        onKeep={(text) => dispatch(keepPrompt({ conversationId, text }))}
        onFocus={() => setIsTipShown(false)}
        onSubmit={(text) =>
          dispatch(messageSending.request(undefined, { conversationId, id: randomUUID(), text }))
        }
      />
    </KeyboardRoom>
  );
}

/** The open conversation with the bot. Where there is none, a new one begins. */
export function Chat() {
  const dispatch = useDispatch();
  // The store is only read once, when the screen opens. Selecting the list instead would draw the
  // chat again with each change to it.
  const { getState } = useStore<Parameters<typeof selectConversations>[0]>();
  // So that the menu has them.
  useCallOnce(() => {
    // Without a list the time counts as 0, which is far more than a day ago, so it is loaded. One
    // that is 23 hours old is kept, one of 25 hours is fetched anew.
    const { updatedAt = 0 } = selectConversations(getState()) ?? {};
    if (now() - updatedAt >= DAY_IN_MS) {
      dispatch(conversationsFetch.request(undefined, { offset: 0 }));
    }
  });

  const conversationId = useSelector(selectActiveConversationId);
  // Undefined means not loaded yet. A new chat has an empty array, which counts as loaded, so its
  // greeting can be shown.
  const messages = useSelected(selectChat, conversationId)?.messages;
  // replacedId is undefined just like the open id, and by that match the reducer opens what has
  // been created.
  const creation = useRequest(conversationCreation, NOTHING_OPEN);
  const loading = useRequest(messagesFetch, { conversationId: conversationId ?? '' });
  // Covers a creation for whatever reason, also while another conversation is open. Its messages
  // then stay in place under the overlay.
  const isCreating = useIsLoading(conversationCreation);
  return (
    <View style={styles.screen}>
      <ChatHeader isLoading={isCreating || (!messages && loading.isLoading)} />
      <View style={styles.screen}>
        <Loaded
          {...(conversationId === undefined ? creation : loading)}
          data={messages}
          skeleton={<LoadingOverlay />}
        >
          {(loaded) => (
            <Conversation
              key={conversationId}
              conversationId={conversationId ?? ''}
              messages={loaded}
            />
          )}
        </Loaded>
        {isCreating && messages && <LoadingOverlay />}
      </View>
    </View>
  );
}

/**
 * Made once and outside the component, so that each render hands over the same object. Chat can
 * name it further up because it only runs after the module is loaded.
 */
const NOTHING_OPEN = { replacedId: undefined };

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.gray100 },
  messages: {
    ...FORM_COLUMN,
    gap: 24,
    paddingTop: 16,
    paddingHorizontal: GRID_OFFSET_HORIZONTAL,
  },
  end: { height: 28 },
});
