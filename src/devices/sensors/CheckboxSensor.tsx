import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { ETemperatureTypeMetric } from '@/auth/profile/constants';
import { selectTemperatureUnit } from '@/auth/profile/selectors';
import { CheckBox } from '@/components/choices/CheckBox';
import { useTimely } from '@/components/hooks/useTimely';
import { BaseText } from '@/components/text/BaseText';
import type { TSensorReading } from '@/features/Routines/sensors/types';
import { selectEquipmentsMapByItem } from '@/features/StoreProfile/selectors';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { celsiusToFahrenheit } from '@/utils/temperature';
import { formatSensorTimestamp, isOutdated, readCelsius } from './readings';

type TProps = { reading: TSensorReading; isActive: boolean; toggleCheckbox: () => void };

function showDegrees(reading: TSensorReading, isCelsius: boolean) {
  const celsius = readCelsius(reading);
  if (celsius === undefined) return '';
  return isCelsius
    ? `${celsius.toFixed(2)} °C`
    : `${Number(celsiusToFahrenheit(celsius)).toFixed(2)} °F`;
}

/** One sensor's reading, to be taken over or not. */
export function CheckboxSensor({ reading, isActive, toggleCheckbox }: TProps) {
  const { equipmentItem, order } = reading;
  const name = useSelector(
    (state: Parameters<typeof selectEquipmentsMapByItem>[0]) =>
      selectEquipmentsMapByItem(state)[equipmentItem]?.name,
  );
  const isCelsius = useSelector(selectTemperatureUnit) !== ETemperatureTypeMetric.FAHRENHEIT;
  // The sheet may lie open for hours.
  const isOld = useTimely(() => isOutdated(reading));
  const age = useTimely(() => formatSensorTimestamp(reading));
  const title = `${name || equipmentItem} ${order}`;
  return (
    <View style={styles.row}>
      <CheckBox
        isSquare
        width={18}
        height={18}
        accessibilityLabel={title}
        isActive={isActive}
        isDisabled={isOld}
        onPress={toggleCheckbox}
      />
      <View style={styles.texts}>
        <BaseText style={[fonts.MEDIUM_14_20, isOld && styles.old]}>{title}</BaseText>
        <BaseText style={styles.detail}>
          {isOld
            ? translate('mobile.iotSync.missingData')
            : `${translate('mobile.coach.audit.temperature')}: ${showDegrees(reading, isCelsius)}`}
        </BaseText>
      </View>
      {!isOld && (
        <View>
          <BaseText style={styles.detail}>{`${translate('mobile.iotSync.lastUpdated')}:`}</BaseText>
          <BaseText style={styles.detail}>{age}</BaseText>
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 12 },
  texts: { flex: 1 },
  old: { color: colors.gray400 },
  detail: { ...fonts.REGULAR_12_16, color: colors.gray500 },
});
