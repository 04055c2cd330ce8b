/*
 * Lists the sensors that one unit can get: `useRequest` runs `sensorsFetch` for the restaurant,
 * `selectStoreSensors` reads the result, and `Loaded` decides when the list shows. An entry for no
 * sensor leads the list, and a press hands the whole device to `onSelect`.
 */
import { View } from 'react-native';
import { BottomSheetItemComponent } from '@/components/bottomSheet/BottomSheetItemComponent';
import { useRequest } from '@/components/hooks/useRequest';
import { useSelected } from '@/components/hooks/useSelected';
import { Loaded } from '@/components/status/Loaded';
import { translate } from '@/i18n/translate';
import { sensorsFetch } from '../actions';
import { getSensorName } from '../equipment';
import { selectStoreSensors } from '../selectors';
import type { TStoreIotDevice } from '../types';

type TProps = {
  storeId: number;
  takenSensorIds: string;
  selectedId?: string;
  onSelect: (device: TStoreIotDevice) => void;
};

/**
 * Whoever builds `takenSensorIds` has to join the ids with this same separator, or no taken sensor
 * is recognised.
 */
export const SENSOR_ID_SEPARATOR = '\n';

/**
 * Its id equals the default of `selectedId`, so a unit without a sensor shows this entry as
 * selected.
 */
const noDevice: TStoreIotDevice = { deviceId: '', iotType: '' };

/** The sensors to choose from for one unit; each serves one unit only. */
export function EquipmentItemSensors({
  storeId,
  takenSensorIds,
  selectedId = '',
  onSelect,
}: TProps) {
  const takenIds = takenSensorIds.split(SENSOR_ID_SEPARATOR);
  return (
    <Loaded
      data={useSelected(selectStoreSensors, storeId)}
      {...useRequest(sensorsFetch, { storeId })}
    >
      {(sensors) => (
        <View>
          {[noDevice, ...sensors].map((device) => {
            const { deviceId } = device;
            // The entry for no sensor is exempt, as many units may go without one. A unit's own
            // sensor, if among the taken ids, shows as selected but can't be pressed.
            const isDisabled = deviceId !== '' && takenIds.includes(deviceId);
            return (
              <BottomSheetItemComponent
                key={deviceId}
                title={
                  deviceId
                    ? getSensorName(device)
                    : translate('mobile.common.equipment.sensor.noId')
                }
                selected={deviceId === selectedId}
                disabled={isDisabled}
                onPress={isDisabled ? undefined : () => onSelect(device)}
              />
            );
          })}
        </View>
      )}
    </Loaded>
  );
}
