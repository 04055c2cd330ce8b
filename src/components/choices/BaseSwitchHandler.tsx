import { Switch } from 'react-native';
import { colors } from '@/theme/colors';

type TProps = {
  value: boolean;
  onValueChange: (value: boolean) => void;
  disabled?: boolean;
  /** What it turns on and off. */
  label: string;
  /** Where neither side is "off". */
  hasEqualSides?: boolean;
};

// In a browser the thumb has a colour of its own while it is on, which the native types don't know.
const browserProps = { activeThumbColor: colors.white };

export const BaseSwitchHandler = ({
  value,
  onValueChange,
  disabled = false,
  label,
  hasEqualSides = false,
}: TProps) => (
  <Switch
    accessibilityLabel={label}
    value={value}
    onValueChange={onValueChange}
    disabled={disabled}
    trackColor={
      hasEqualSides
        ? { true: colors.gray500, false: colors.gray500 }
        : { true: colors.primary500, false: colors.gray300 }
    }
    thumbColor={colors.white}
    {...browserProps}
  />
);
