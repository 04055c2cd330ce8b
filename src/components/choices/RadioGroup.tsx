import { createContext, type ReactNode, useMemo } from 'react';

/** Written as methods, so that a handler of the caller's own kind of value fits. */
type TRadioGroupContext = { value: unknown; onValueChange(value: unknown): void };

const ignore = () => {};

export const RadioGroupContext = createContext<TRadioGroupContext>({
  value: '',
  onValueChange: ignore,
});

type TProps = Partial<TRadioGroupContext> & {
  /** Keeps the group's value; the buttons' own `onPress` still runs. */
  readOnly?: boolean;
  children?: ReactNode;
};

/** Tells the radio buttons inside which of them is chosen, and is told of a choice. */
export function RadioGroup({ value, onValueChange = ignore, readOnly = false, children }: TProps) {
  const group = useMemo(
    () => ({ value, onValueChange: readOnly ? ignore : onValueChange }),
    [value, onValueChange, readOnly],
  );
  return <RadioGroupContext value={group}>{children}</RadioGroupContext>;
}
