import { useEffect, useState } from 'react';
import { DEFAULT_GREETING } from '../constants';
import { BotBubble, BotRow } from './BotRow';
import { TypingDots } from './TypingDots';

const THINKING_MS = 2000;

/** The bot speaks first. In a new conversation it takes its time. */
export function Greeting({ isNew }: { isNew: boolean }) {
  const [isThinking, setIsThinking] = useState(isNew);
  useEffect(() => {
    const greet = setTimeout(() => setIsThinking(false), THINKING_MS);
    return () => clearTimeout(greet);
  }, []);
  return <BotRow>{isThinking ? <TypingDots /> : <BotBubble text={DEFAULT_GREETING} />}</BotRow>;
}
