import { useSelector } from 'react-redux';
import { unitsOf } from '@/features/StoreProfile/equipment';
import { selectEquipment } from '@/features/StoreProfile/selectors';
import { useConnectedThermometer } from './useThermometer';

/** The store profile's name for the restaurant's Bluetooth thermometers. */
const MULTI_FUNCTION_THERMOMETER = 'MULTI_FUNCTION_THERMOMETER';

/** Whether the user's restaurant owns a Bluetooth thermometer. Looks only when that matters. */
export const useHasThermometer = (isWanted = true) =>
  useSelector((state: Parameters<typeof selectEquipment>[0]) => {
    const owned = isWanted && selectEquipment(state)(MULTI_FUNCTION_THERMOMETER);
    return Boolean(owned && unitsOf(owned) > 0);
  });

/** Whether the thermometer in use now fills a field that takes its readings. */
export function useIsMeasured(isAccepted: boolean, isOilChecking: boolean) {
  const device = useConnectedThermometer();
  const canMeasure = device && (device.isHandle || !isOilChecking);
  return useHasThermometer(isAccepted && Boolean(canMeasure));
}
