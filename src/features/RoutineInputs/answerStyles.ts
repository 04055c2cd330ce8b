/*
 * Chooses the colours of an answer's box and of its text. A selected box starts with the colours
 * of its option and may have the alert colours laid over them, while an unselected one gets a grey
 * border only.
 */
import type { ViewStyle } from 'react-native';
import { ERadioButtonOptions } from '@/features/Routines/questions/constants';
import { colors } from '@/theme/colors';

const optionStyles: Record<string, ViewStyle> = {
  [ERadioButtonOptions.YES]: { borderColor: colors.green500, backgroundColor: colors.green050 },
  [ERadioButtonOptions.NO]: { borderColor: colors.primary500, backgroundColor: colors.orange050 },
  [ERadioButtonOptions.NA]: { borderColor: colors.gray500, backgroundColor: colors.gray100 },
};
const unselectedStyle: ViewStyle = { borderColor: colors.gray200 };
const alertStyle: ViewStyle = {
  borderColor: colors.orange80,
  backgroundColor: colors.backgroundBeige,
};

/**
 * The order counts: the alert style comes last and replaces both colours. An option without an
 * entry adds nothing.
 */
export const getContainerColorStyle = (option: string, isAlert?: boolean): ViewStyle => ({
  ...optionStyles[option],
  ...(isAlert && alertStyle),
});

/** The box of a yes/no answer; a selected one that is out of range has the alert colours. */
export const getRadioButtonColor = (
  isSelected: boolean,
  _isDisabled: boolean,
  option: string,
  isAlert?: boolean,
): ViewStyle => (isSelected ? getContainerColorStyle(option, isAlert) : unselectedStyle);

export const getTextStyle = (isDisabled?: boolean) => ({
  color: isDisabled ? colors.gray400 : colors.black,
});
