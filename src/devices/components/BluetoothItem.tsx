/*
 * Shows a device with its name, its id and one button, whose text follows the state of the
 * connection. The caller says whether this device is connected or being connected, and gets the
 * device back when the button is pressed. The row also reads the thermometer's shared link and
 * blocks the button while that is reconnecting, whichever device the row is for.
 */
import { StyleSheet, View } from 'react-native';
import { PrimaryButton } from '@/components/buttons/PrimaryButton';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { useMFTBluetooth } from '../thermometer/useThermometer';

/**
 * Generic, so that `onConnect` gets the caller's own type of device back with all its fields, not
 * just the id and the name.
 */
type TProps<Device> = {
  item: Device;
  /**
   * Called for connecting and for disconnecting alike: the caller has to tell from its own state
   * which one is meant.
   */
  onConnect: (item: Device) => void;
  isConnected?: boolean;
  isConnecting?: boolean;
  /**
   * True unless given, so a device shown alone has no line below it. A list has to pass false for
   * the rows before its last.
   */
  isLast?: boolean;
};

/** One device near by, with the button that connects or disconnects it. */
export function BluetoothItem<Device extends { id: string; name: string }>({
  item,
  onConnect,
  isConnected = false,
  isConnecting = false,
  isLast = true,
}: TProps<Device>) {
  // Bluetooth is busy then, also for printers.
  const isReconnecting = useMFTBluetooth().link.phase === 'reconnecting';
  // Counts only while nothing is being connected: `isConnecting` comes first and shows the text
  // for reconnecting, even if `isConnected` is set.
  const use = isConnected ? 'disconnect' : 'connect';
  return (
    <View style={[styles.row, !isLast && styles.line]}>
      <View style={styles.texts}>
        <BaseText style={fonts.MEDIUM_16_24}>{item.name}</BaseText>
        <BaseText style={styles.id}>{item.id}</BaseText>
      </View>
      <View>
        <PrimaryButton
          text={translate(`mobile.iot.button.${isConnecting ? 'reconnect.active' : use}`)}
          isDisabled={isConnecting || isReconnecting}
          onPress={() => onConnect(item)}
          style={styles.button}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 16, paddingVertical: 12 },
  line: { borderBottomWidth: 1, borderBottomColor: colors.gray200 },
  texts: { flex: 1 },
  id: { ...fonts.REGULAR_12_16, color: colors.gray500 },
  button: { paddingHorizontal: 16 },
});
