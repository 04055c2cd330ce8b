/** Begins every conversation. The bot's answers are in the language of the prompts, this isn't. */
export const DEFAULT_GREETING = 'Hello! How can I help you today?';

/** So many conversations can be pinned. */
export const PIN_CONVERSATION_LIMIT = 10;
