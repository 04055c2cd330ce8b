import { Switch } from 'react-native';
import { colors } from '@/theme/colors';

type TProps = {
  value: boolean;
  onValueChange: (value: boolean) => void;
  disabled?: boolean;
  /** What it turns on and off. */
  label: string;
};

export const BaseSwitchHandler = ({ value, onValueChange, disabled = false, label }: TProps) => (
  <Switch
    accessibilityLabel={label}
    value={value}
    onValueChange={onValueChange}
    disabled={disabled}
    trackColor={{ true: colors.primary500, false: colors.gray300 }}
    thumbColor={colors.white}
    // In a browser the thumb has a colour of its own while it is on.
    {...{ activeThumbColor: colors.white }}
  />
);
