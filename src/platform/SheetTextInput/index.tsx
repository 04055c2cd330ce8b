import { BottomSheetTextInput } from '@gorhom/bottom-sheet';
import type { ComponentProps } from 'react';
import type { TextInput } from 'react-native';

/** A text field inside a bottom sheet: the sheet makes room for the keyboard. */
export const SheetTextInput = ({ ref: _ref, ...props }: ComponentProps<typeof TextInput>) => (
  <BottomSheetTextInput {...props} />
);
