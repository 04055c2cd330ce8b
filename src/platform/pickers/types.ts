import type { ReactNode } from 'react';
import type { StyleProp, TextStyle, ViewStyle } from 'react-native';

export type TPickerMode = 'date' | 'time' | 'datetime';

export type TDateTimePickerProps = {
  /** In time mode its day is the day of the picked time. */
  value: Date;
  onChange: (value: Date) => void;
  /** What is typed is outside the limits, or no date yet. Where nothing is typed, it isn't called. */
  onRefuse?: () => void;
  mode?: TPickerMode;
  minimumDate?: Date;
  maximumDate?: Date;
  /** Names, and whether the clock has 12 or 24 hours. */
  locale?: string;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

export type TDateTimePickerModalProps = Pick<
  TDateTimePickerProps,
  'mode' | 'minimumDate' | 'maximumDate' | 'locale' | 'testID'
> & {
  isVisible: boolean;
  title: string;
  /** Where it starts; now when there is none. */
  date?: Date;
  onConfirm: (value: Date) => void;
  onCancel: () => void;
  confirmText?: string;
  cancelText?: string;
};

type TPickerItem<Value> = { label: string; value: Value };

export type TWheelPickerProps<Value> = {
  items: readonly TPickerItem<Value>[];
  value: Value | undefined;
  onChange: (value: Value, index: number) => void;
  /** Heads the list while nothing is chosen: else its first entry would seem to be. */
  placeholder?: string;
  accessibilityLabel?: string;
  style?: StyleProp<ViewStyle>;
  itemStyle?: StyleProp<TextStyle>;
  testID?: string;
};

export type TListPickerProps<Value> = {
  items: readonly TPickerItem<Value>[];
  value: Value | undefined;
  /** An entry was picked. */
  onPick: (value: Value) => void;
  /** The pick counts: at once, or once the iOS toolbar's button is pressed. */
  onCommit: (value: Value) => void;
  /** The iOS toolbar's button was pressed; told after `onCommit`. */
  onDone?: (value: Value) => void;
  doneText: string;
  /** Heads the list while nothing is chosen: else its first entry would seem to be. */
  placeholder?: string;
  isDisabled?: boolean;
  onOpen?: () => void;
  onClose?: () => void;
  /** What is chosen here: the field itself only says what was. */
  accessibilityLabel?: string;
  /** The field that opens the list. */
  children: ReactNode;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};
