/*
 * Lays out a notice that fills the page: drawing, texts and a small diagnostic line at the top,
 * one button at the bottom. The caller names a kind of button, and a map turns that name into the
 * component. There is no scroll view here, so a notice taller than the screen depends on a parent
 * that scrolls.
 */
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { PrimaryButton } from '@/components/buttons/PrimaryButton';
import { PrimaryButtonLarge } from '@/components/buttons/PrimaryButtonLarge';
import { ReverseButton } from '@/components/buttons/ReverseButton';
import { SecondaryButton } from '@/components/buttons/SecondaryButton';
import { SecondaryButtonLarge } from '@/components/buttons/SecondaryButtonLarge';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { BaseText } from '@/components/text/BaseText';
import { useConnectionType } from '@/platform/connectivity';
import { device } from '@/platform/device';
import { fonts } from '@/theme/fonts';
import { ModalTitle } from './ModalTitle';

/**
 * Each constant equals its own name and keeps its literal type, so `buttonType` takes the constant
 * or the same plain string.
 */
export const BUTTON_TYPE_PRIMARY = 'BUTTON_TYPE_PRIMARY';
export const BUTTON_TYPE_PRIMARY_LARGE = 'BUTTON_TYPE_PRIMARY_LARGE';
export const BUTTON_TYPE_SECONDARY = 'BUTTON_TYPE_SECONDARY';
export const BUTTON_TYPE_SECONDARY_LARGE = 'BUTTON_TYPE_SECONDARY_LARGE';
export const BUTTON_TYPE_REVERSE = 'BUTTON_TYPE_REVERSE';

/**
 * The keys of this map are the type of `buttonType`: a new entry is accepted there at once.
 * Whatever is added has to work with `text` and `onPress`, the two props it is given.
 */
export const typeToButtonMapping = {
  [BUTTON_TYPE_PRIMARY]: PrimaryButton,
  [BUTTON_TYPE_PRIMARY_LARGE]: PrimaryButtonLarge,
  [BUTTON_TYPE_SECONDARY]: SecondaryButton,
  [BUTTON_TYPE_SECONDARY_LARGE]: SecondaryButtonLarge,
  [BUTTON_TYPE_REVERSE]: ReverseButton,
};

type TProps = {
  title?: string;
  subtitle?: string;
  /** A drawing's name, read from `AppIcons`. */
  icon?: string;
  buttonText?: string;
  buttonType?: keyof typeof typeToButtonMapping;
  /**
   * The button does nothing beyond this call, so a notice that should close needs a handler that
   * closes it.
   */
  buttonHandler?: () => unknown;
  /** Shown for the support team, who find the request by it. */
  traceId?: string;
  /** Shows also a text of more than ten lines in full. */
  isWhole?: boolean;
};

/** A notice as large as the page, with a line that names the device, and one button. */
export function NotificationScreen({
  title,
  subtitle,
  icon = AppIcons.EmptyList,
  buttonText = 'Got it',
  buttonType = BUTTON_TYPE_SECONDARY_LARGE,
  buttonHandler,
  traceId = '',
  isWhole = false,
}: TProps) {
  // `NotificationModal` adds only the bottom inset, so the top one is added here: an inset of 47
  // gives a padding of 71.
  const { top } = useSafeAreaInsets();
  const connectionType = useConnectionType();
  const Button = typeToButtonMapping[buttonType];
  // Missing parts, such as an unknown connection or an empty trace id, are falsy and drop out
  // before the join. Device `Phone`, system 14, app 2.1, connection `wifi` and trace `ab1` give
  // `Phone-OS14-app2.1-netwifi`, with `trace: ab1` on a line of its own.
  const diagnostics = [
    device.deviceName,
    `-OS${device.systemVersion}-app${device.appVersion}`,
    connectionType && `-net${connectionType}`,
    traceId && `\ntrace: ${traceId}`,
  ];
  return (
    <View style={[styles.page, { paddingTop: top + 24 }]}>
      <View style={styles.notice}>
        <SvgIcon name={icon} width={232} height={232} />
        <ModalTitle style={styles.title}>{title}</ModalTitle>
        <BaseText style={styles.subtitle} numberOfLines={isWhole ? undefined : 10}>
          {subtitle}
        </BaseText>
        <BaseText style={styles.diagnostics} numberOfLines={5}>
          {diagnostics.filter(Boolean).join('')}
        </BaseText>
      </View>
      <Button text={buttonText} onPress={buttonHandler} />
    </View>
  );
}

/**
 * `flexGrow` with `space-between` holds the button at the bottom of a tall page, yet lets the page
 * outgrow the screen. On a window 1000 wide the page is 600, centred, with 520 left between its
 * paddings.
 */
const styles = StyleSheet.create({
  page: {
    flexGrow: 1,
    alignSelf: 'center',
    justifyContent: 'space-between',
    width: '100%',
    maxWidth: 600,
    paddingHorizontal: 40,
    paddingBottom: 24,
  },
  notice: { alignItems: 'center', gap: 16, marginBottom: 24 },
  title: { ...fonts.BOLD_20_30, marginTop: 32, textAlign: 'center' },
  subtitle: { ...fonts.REGULAR_16_28, textAlign: 'center' },
  diagnostics: { ...fonts.REGULAR_10_20, textAlign: 'center' },
});
