import type { ComponentProps, ComponentRef, ComponentType, ReactNode } from 'react';
import { Text, TextInput } from 'react-native';

export type TTextField = ComponentRef<typeof TextInput>;

type TTextInputProps = ComponentProps<typeof TextInput>;
export type TStyledTextInputProps = Omit<TTextInputProps, 'multiline' | 'defaultValue'> & {
  value: string;
  /** The same text, in pieces that have their own looks but not their own sizes. */
  children: ReactNode;
  /** The field itself: a bottom sheet has one of its own. */
  TextInputComponent?: ComponentType<TTextInputProps>;
};

/** A field as high as its text, parts of which stand out while it is edited. */
export const StyledTextInput = ({
  value: _,
  children,
  TextInputComponent = TextInput,
  ...rest
}: TStyledTextInputProps) => (
  <TextInputComponent {...rest} multiline scrollEnabled={false}>
    <Text>{children}</Text>
  </TextInputComponent>
);

export const placeCaret = (field: TTextField, position: number) =>
  field.setSelection(position, position);
