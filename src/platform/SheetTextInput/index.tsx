import { BottomSheetTextInput } from '@gorhom/bottom-sheet';
import { type ComponentProps, type ComponentRef, useCallback } from 'react';
import type { TextInput } from 'react-native';

/** The sheet kit's types take its field for something else. */
const isField = (node: unknown): node is ComponentRef<typeof TextInput> =>
  typeof node === 'object' && node !== null && 'focus' in node;

/** A text field inside a bottom sheet: the sheet makes room for the keyboard. */
export function SheetTextInput({ ref, ...props }: ComponentProps<typeof TextInput>) {
  const setField = useCallback(
    (node: unknown) => {
      const field = isField(node) ? node : null;
      if (typeof ref === 'function') ref(field);
      else if (ref) ref.current = field;
    },
    [ref],
  );
  return <BottomSheetTextInput {...props} ref={setField} />;
}
