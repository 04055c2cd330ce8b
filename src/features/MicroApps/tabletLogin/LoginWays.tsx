/*
 * Draws the same two login ways in two looks, decided by whether `chosen` is set: stacked outlined
 * buttons before a choice, a row of tabs after it. The choice itself lives with the caller, which
 * gets each press through `onChoose` and passes the result back as `chosen`.
 */
import { StyleSheet, View } from 'react-native';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';

/**
 * The order here is the order on the screen. `name` ends the translation key, and `as const` keeps
 * each `way` a literal, from which `TWay` becomes 'scan' | 'digits'. A way added here also needs
 * its text, and a view where the choice is used.
 */
const WAYS = [
  { way: 'scan', icon: AppIcons.QRCodeScanner, name: 'qrScan' },
  { way: 'digits', icon: AppIcons.Keyboard, name: 'otp' },
] as const;

export type TWay = (typeof WAYS)[number]['way'];

type TProps = {
  /** Nothing is chosen yet: the ways are two large buttons. */
  chosen?: TWay;
  onChoose: (way: TWay) => void;
};

/** The ways in: to choose from, and then the tabs at the bottom. */
export const LoginWays = ({ chosen, onChoose }: TProps) => (
  <View role={chosen && 'tablist'} style={chosen ? styles.tabs : styles.buttons}>
    {WAYS.map(({ way, icon, name }) => {
      // Grey is only for the tab not chosen: with 'scan' chosen, 'digits' is grey, and with
      // nothing chosen both have the primary colour.
      const color = chosen && chosen !== way ? colors.gray400 : colors.primary500;
      return (
        <PressableOpacity
          key={way}
          role={chosen ? 'tab' : 'button'}
          aria-selected={chosen && chosen === way}
          onPress={() => onChoose(way)}
          style={[styles.way, chosen ? styles.tab : styles.button]}
        >
          <SvgIcon name={icon} width={24} height={24} color={color} />
          <BaseText style={[styles.name, { color }]}>
            {translate(`mobile.restaurantMicroApp.login.${name}`)}
          </BaseText>
        </PressableOpacity>
      );
    })}
  </View>
);

const styles = StyleSheet.create({
  buttons: { alignSelf: 'stretch', gap: 16 },
  tabs: { flexDirection: 'row', borderTopWidth: 1, borderColor: colors.gray200 },
  way: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    padding: 14,
  },
  tab: { flex: 1 },
  button: { borderWidth: 2, borderRadius: 8, borderColor: colors.primary500 },
  name: fonts.SEMIBOLD_14_24,
});
