import type { TAnswer, TChatMessage, TExchange, TPrompt } from './types';

/**
 * A conversation as the back end knows it, and behind that what the user has written and got no answer
 * to. Such a prompt may have arrived all the same: then it stands among the others.
 */
export function withExchanges(
  known: readonly TChatMessage[],
  exchanges: readonly TExchange[],
): TChatMessage[] {
  const heard = new Set(known.filter(({ from }) => from === 'bot').map(({ id }) => id));
  const answeredUnheard = new Set(
    exchanges
      .filter(({ messages }) => messages.length > 0)
      .filter(({ messages }) => !messages.some(({ messageId }) => heard.has(messageId)))
      .map(({ prompt }) => prompt),
  );
  const left = known.filter(
    (message) => message.from === 'me' && message.status && !answeredUnheard.has(message.text),
  );
  const isLeft = ({ prompt, messages }: TExchange) =>
    messages.length === 0 && left.some(({ text }) => text === prompt);

  const told = exchanges.flatMap((exchange, index): TChatMessage[] => {
    if (isLeft(exchange)) return [];
    const answers = exchange.messages.map(({ messageId, content, feedback }) => ({
      id: messageId,
      from: 'bot' as const,
      text: content,
      feedback,
    }));
    const { prompt } = exchange;
    return prompt ? [{ id: `prompt ${index}`, from: 'me', text: prompt }, ...answers] : answers;
  });
  return [...told, ...left];
}

/** An answer stands behind its prompt, whatever the user has written since. */
export function withReply(
  known: readonly TChatMessage[],
  prompt: TPrompt,
  answer: TAnswer,
): readonly TChatMessage[] {
  const others = known.filter(({ id }) => id !== answer.id);
  const index = others.findIndex(({ id }) => id === prompt.id);
  // The conversation has been loaded meanwhile, with the answer or before it was there.
  if (index < 0) return others.length < known.length ? known : [...known, answer];
  return [...others.slice(0, index), prompt, answer, ...others.slice(index + 1)];
}
