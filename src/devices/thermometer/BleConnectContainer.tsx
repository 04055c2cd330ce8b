import { useDispatch, useStore } from 'react-redux';
import { useCallOnce } from '@/components/hooks/useCallOnce';
import { AppIcons } from '@/components/icons/AssetsManager';
import { openModal } from '@/components/modals/actions';
import { EModals } from '@/components/modals/constants';
import { translate } from '@/i18n/translate';
import { DeviceBar } from '../components/DeviceBar';
import { selectBluetoothState, type TBluetoothConnectionState } from '../reducer';
import { useMFTBluetooth, useThermometerManager } from './useThermometer';

const buttonNames = {
  none: 'connect',
  connecting: 'connect',
  reconnecting: 'reconnect.active',
  connected: 'disconnect',
} as const;

/** Says which thermometer is in use, and connects or disconnects it. */
export function BleConnectContainer() {
  const dispatch = useDispatch();
  const store = useStore<{ bluetoothConnection: TBluetoothConnectionState }>();
  const { startScan, disconnect } = useThermometerManager();
  const { phase, device } = useMFTBluetooth().link;
  const isConnected = phase === 'connected';

  useCallOnce(() => {
    // The one of the last run comes back by itself once it is found.
    if (phase === 'none' && selectBluetoothState(store.getState()).device) void startScan();
  });

  return (
    <DeviceBar
      iconName={AppIcons.BlackBlueTooth}
      title={isConnected ? device.name : translate('mobile.mft.blueTooth.description')}
      buttonText={translate(`mobile.iot.button.${buttonNames[phase]}`)}
      isDisabled={phase === 'reconnecting'}
      onPress={() => {
        if (isConnected) void disconnect();
        else dispatch(openModal({ name: EModals.MFT }));
      }}
    />
  );
}
