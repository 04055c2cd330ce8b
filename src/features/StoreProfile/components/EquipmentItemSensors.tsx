import { View } from 'react-native';
import { BottomSheetItemComponent } from '@/components/bottomSheet/BottomSheetItemComponent';
import { translate } from '@/i18n/translate';
import { getSensorName } from '../equipment';
import type { TStoreIotDevice } from '../types';

type TProps = {
  storeSensors: readonly TStoreIotDevice[];
  takenSensorIds: string;
  selectedId?: string;
  onSelect: (device: TStoreIotDevice) => void;
};

export const SENSOR_ID_SEPARATOR = '\n';

const noDevice: TStoreIotDevice = { deviceId: '', iotType: '' };

/** The sensors to choose from for one unit; each serves one unit only. */
export function EquipmentItemSensors({
  storeSensors,
  takenSensorIds,
  selectedId = '',
  onSelect,
}: TProps) {
  const takenIds = takenSensorIds.split(SENSOR_ID_SEPARATOR);
  return (
    <View>
      {[noDevice, ...storeSensors].map((device) => {
        const { deviceId } = device;
        const isDisabled = deviceId !== '' && takenIds.includes(deviceId);
        return (
          <BottomSheetItemComponent
            key={deviceId}
            title={
              deviceId ? getSensorName(device) : translate('mobile.common.equipment.sensor.noId')
            }
            selected={deviceId === selectedId}
            disabled={isDisabled}
            onPress={isDisabled ? undefined : () => onSelect(device)}
          />
        );
      })}
    </View>
  );
}
