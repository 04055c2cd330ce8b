import { type SetStateAction, use, useEffect, useEffectEvent, useLayoutEffect } from 'react';
import { Keyboard } from 'react-native';
import { useLastWord } from '@/components/hooks/useLastWord';
import { useLatestState } from '@/components/hooks/useLatestState';
import { MIN_IN_MS } from '@/utils/time';
import { markTyping } from '../../typing';
import { QuestionContext, type TAnswerInputProps, type TAnswerValue } from './question';

/** Who has typed nothing for so long has gone. What they left in the field is of now, not of the shift's end. */
const GONE_AFTER = MIN_IN_MS;

type TTyped<Text> = {
  text: Text;
  /** The answer that was made of it; none as long as the user types. */
  answer?: TAnswerValue;
};

/**
 * What is typed into the fields of one kind, by question. Lists reuse and drop their rows, and a text
 * that makes no valid answer stands nowhere else.
 */
export type TTypedTexts<Text> = Map<string, TTyped<Text>>;

const isBeingTyped = (typed?: TTyped<unknown>) => typed !== undefined && typed.answer === undefined;

type TOptions<Text> = TAnswerInputProps & {
  typedTexts: TTypedTexts<Text>;
  /** How an answer reads in the field. */
  read: (value: TAnswerValue) => Text;
  isEmpty: (text: Text) => boolean;
  /**
   * `isDone` when the keyboard's key says so, and not that the user has left the field. Undefined for a
   * text that says nothing clear: it stays to be corrected, and the question has no answer until then. The
   * one before is what the user has just taken back.
   */
  toAnswer: (text: Text, isDone: boolean) => TAnswerValue | undefined;
};

/**
 * The text of a field that answers a question. It is what the user types, and what was typed for as
 * long as the question has that answer; an answer from elsewhere replaces it.
 */
export function useTypedAnswer<Text>({
  value = null,
  notAvailable = false,
  onSubmit,
  typedTexts,
  read,
  isEmpty,
  toAnswer,
}: TOptions<Text>) {
  const { key, isUnsaved } = use(QuestionContext);
  const [typed, setTyped, getTyped] = useLatestState(key ? typedTexts.get(key) : undefined);
  const isTyping = isBeingTyped(typed);
  const text = typed && (isTyping || typed.answer === value) ? typed.text : read(value);
  /** With what was typed since this was drawn. */
  const getText = () => {
    const latest = getTyped();
    return latest && latest !== typed ? latest.text : text;
  };

  const keep = (next: TTyped<Text>) => {
    setTyped(next);
    if (key) typedTexts.set(key, next);
  };
  const answerWith = (next: Text, { isDone = true, isNotAvailable = false } = {}) => {
    const answer = (isNotAvailable ? null : toAnswer(next, isDone)) ?? null;
    keep({ text: next, answer });
    onSubmit?.(answer, { notAvailable: isNotAvailable });
  };
  /** Takes what a thermometer says, which reads as `next`. */
  const answerMeasured = (next: Text, answer: string) => {
    keep({ text: next, answer });
    onSubmit?.(answer, { notAvailable: false, isMFT: true });
  };
  const leave = () => {
    // A field that was only looked at says nothing: somebody else may have answered meanwhile.
    if (!isBeingTyped(getTyped()) && !isUnsaved) return;
    const last = getText();
    answerWith(last, { isDone: false, isNotAvailable: notAvailable && isEmpty(last) });
  };

  const leaveTyped = () => {
    if (isBeingTyped(getTyped())) leave();
  };
  useLastWord(leaveTyped);
  const isAnswer = isTyping && (toAnswer(text, false) ?? null) !== null;
  const leaveNow = useEffectEvent(leaveTyped);
  // An emptied field waits for its next number: without any, what was answered to follow-ups would go.
  // biome-ignore lint/correctness/useExhaustiveDependencies: each key begins the time anew
  useEffect(() => {
    if (!isAnswer) return;
    const timer = setTimeout(() => leaveNow(), GONE_AFTER);
    return () => clearTimeout(timer);
  }, [typed, isAnswer]);
  // In an effect, so that the field knows first that the user is done. Its row may go then, and a field
  // that goes while it is typed in saves its text: that would replace "N/A" or a measured value.
  useLayoutEffect(() => {
    if (key && isTyping) markTyping(key, true, isAnswer);
  }, [key, isTyping, isAnswer]);
  useLayoutEffect(() => {
    if (key && isTyping) return () => markTyping(key, false);
  }, [key, isTyping]);

  return {
    text,
    isTyping,
    /** What is typed can't be saved as it is. */
    isUnclear: typed?.text === text && toAnswer(text, false) === undefined,
    change: (next: SetStateAction<Text>) =>
      keep({ text: next instanceof Function ? next(getText()) : next }),
    /** Shows another text for the answer that there is. */
    show: (next: Text) => keep({ text: next, answer: value }),
    getText,
    answerWith,
    /** The keyboard's key says that this is the answer. */
    finish: () => answerWith(getText()),
    answerMeasured,
    leave,
    toggleNotAvailable: () => {
      keep({ text: read(null), answer: null });
      onSubmit?.(null, { notAvailable: !notAvailable });
      Keyboard.dismiss();
    },
  };
}

const typedTexts: TTypedTexts<string> = new Map();
const readText = (value: TAnswerValue) => String(value ?? '');
const isEmptyText = (text: string) => text === '';

/** `useTypedAnswer` for a single field that shows an answer as it is. */
export const useTypedText = (answer: TAnswerInputProps & Pick<TOptions<string>, 'toAnswer'>) =>
  useTypedAnswer({ ...answer, typedTexts, read: readText, isEmpty: isEmptyText });
