import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import { PrimaryButton } from '@/components/buttons/PrimaryButton';
import { useIsLoading } from '@/components/hooks/useIsLoading';
import { AppIcons } from '@/components/icons/AssetsManager';
import { useCloseModal } from '@/components/modals/hooks';
import { selectModalParams } from '@/components/modals/selectors';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { BleModalConnectHeader, DeviceIcon } from '../components/BleModalHeaders';
import { BluetoothItem } from '../components/BluetoothItem';
import { IoTModal } from '../components/IoTModal';
import type { TThermometerParams } from '../types';
import { useMFTBluetooth, useThermometerManager } from './useThermometer';

/** Finds a thermometer and connects it, or disconnects the one in use. */
export function MFTModal() {
  const { startScan, stopSearch, connect, disconnect } = useThermometerManager();
  const { devices, isScanning, link } = useMFTBluetooth();
  const { loadingActionName = '', onCancel } = useSelector(selectModalParams<TThermometerParams>);
  const isLoading = useIsLoading({ actionBaseName: loadingActionName });
  const close = useCloseModal();
  const isConnected = link.phase === 'connected';
  const isInUse = isConnected || link.phase === 'reconnecting';

  useEffect(() => {
    void startScan();
    return stopSearch;
  }, [startScan, stopSearch]);

  return (
    <IoTModal
      isButtonFullWidth
      HeaderComponent={
        <BleModalConnectHeader
          Icon={<DeviceIcon name={AppIcons.Mft} />}
          title={translate('mobile.mft.modal.title')}
          subtitle={translate('mobile.mft.modal.subtitle')}
        />
      }
      cancelButtonText={translate(`mobile.common.${isConnected ? 'done' : 'cancel'}`)}
      onCancelPress={() => {
        onCancel?.();
        close();
      }}
      ButtonComponent={
        !isInUse && (
          <PrimaryButton
            text={translate(`mobile.mft.modal.button.scan${isScanning ? '.active' : ''}`)}
            isDisabled={isScanning}
            isLoading={isLoading}
            onPress={() => void startScan()}
          />
        )
      }
    >
      {isInUse && (
        <BluetoothItem
          item={link.device}
          isConnected={isConnected}
          onConnect={() => void disconnect()}
        />
      )}
      {!isInUse &&
        !isScanning &&
        devices.map((device, index) => (
          <BluetoothItem
            key={device.id}
            item={device}
            isConnecting={link.phase === 'connecting'}
            onConnect={(item) => void connect(item)}
            isLast={index === devices.length - 1}
          />
        ))}
      {!isInUse && !isScanning && devices.length === 0 && (
        <BaseText style={styles.empty}>{translate('mobile.iot.results.empty')}</BaseText>
      )}
    </IoTModal>
  );
}

const styles = StyleSheet.create({ empty: { textAlign: 'center' } });
