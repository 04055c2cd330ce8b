import { useEffect, useRef } from 'react';
import { TextInput } from 'react-native';
import type { SheetTextInput as native } from './index';

/**
 * A browser makes room for the keyboard by itself, and the sheet kit's own field fails there. It would
 * also bring a field into view that gets the focus while the sheet is still below the edge, and so
 * push the sheet up for good.
 */
export const SheetTextInput: typeof native = ({ autoFocus, ref, ...props }) => {
  const field = useRef<HTMLElement>(null);
  useEffect(() => {
    if (autoFocus) field.current?.focus({ preventScroll: true });
  }, [autoFocus]);
  return (
    <TextInput
      {...props}
      ref={(node) => {
        field.current = node instanceof HTMLElement ? node : null;
        if (typeof ref === 'function') ref(node);
        else if (ref) ref.current = node;
      }}
    />
  );
};
