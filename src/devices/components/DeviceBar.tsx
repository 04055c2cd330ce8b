/*
 * Draws a single row with an icon, a title and a button for one kind of device. It knows nothing
 * of Bluetooth or sensors: the caller passes the texts, the state of the button and what a press
 * does.
 */
import { StyleSheet, View } from 'react-native';
import { SecondaryButton } from '@/components/buttons/SecondaryButton';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { BaseText } from '@/components/text/BaseText';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';

/**
 * `isDisabled` and `isLoading` go to the button as they are; the icon and the title look the same
 * in either case.
 */
type TProps = {
  iconName: string;
  title: string;
  buttonText: string;
  onPress: () => void;
  isDisabled?: boolean;
  isLoading?: boolean;
};

/** Stands above the first question that a kind of device can answer. */
export function DeviceBar({ iconName, title, buttonText, onPress, isDisabled, isLoading }: TProps) {
  // Several bars can stand on one screen with the same short button text. The label for screen
  // readers therefore adds the title, as in "Sync: Sensors". The same style is passed for the
  // normal, the disabled and the pressed button, so that the low padding holds in each of them.
  return (
    <View style={styles.bar}>
      <SvgIcon name={iconName} width={24} height={24} color={colors.black} />
      <BaseText style={styles.title}>{title}</BaseText>
      <View>
        <SecondaryButton
          text={buttonText}
          accessibilityLabel={`${buttonText}: ${title}`}
          onPress={onPress}
          isDisabled={isDisabled}
          isLoading={isLoading}
          style={styles.button}
          disabledButtonStyle={styles.button}
          pressedButtonStyle={styles.button}
        />
      </View>
    </View>
  );
}

/**
 * The title takes the width that is left, which pushes the button to the right edge.
 */
const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingVertical: 8 },
  title: { ...fonts.MEDIUM_14_20, flex: 1 },
  button: { paddingVertical: 1, paddingHorizontal: 16 },
});
