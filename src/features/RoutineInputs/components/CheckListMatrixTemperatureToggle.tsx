/*
 * Draws a switch between °C and °F that keeps no state of its own. Its position comes from the
 * unit in the store, and a press dispatches the new unit, which comes back through the selector.
 * It draws nothing where there is no choice.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { updateTemperatureMetric } from '@/auth/profile/actions';
import { ETemperatureTypeMetric } from '@/auth/profile/constants';
import { selectShouldShowTemperatureToggle, selectTemperatureUnit } from '@/auth/profile/selectors';
import { BaseSwitchHandler } from '@/components/choices/BaseSwitchHandler';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { fonts } from '@/theme/fonts';

const { CELSIUS, FAHRENHEIT } = ETemperatureTypeMetric;

/** Chooses the unit of all temperatures, where the restaurant's country leaves a choice. */
export const CheckListMatrixTemperatureToggle = memo(function CheckListMatrixTemperatureToggle() {
  const dispatch = useDispatch();
  // Any unit other than Fahrenheit leaves the switch off, on the °C side.
  const isFahrenheit = useSelector(selectTemperatureUnit) === FAHRENHEIT;
  const hasChoice = useSelector(selectShouldShowTemperatureToggle);
  if (!hasChoice) return null;
  const title = translate('mobile.checklists.details.selectUnit');
  return (
    <View style={styles.row}>
      <BaseText style={styles.title}>{title}</BaseText>
      <BaseText style={fonts.REGULAR_14_24}>°C</BaseText>
      <BaseSwitchHandler
        label={`${title}: °F`}
        value={isFahrenheit}
        onValueChange={(isOn) => {
          // "On" has to mean Fahrenheit, because °F stands to the right of the switch and is the
          // unit named in its label.
          dispatch(updateTemperatureMetric(isOn ? FAHRENHEIT : CELSIUS));
        }}
        hasEqualSides
      />
      <BaseText style={fonts.REGULAR_14_24}>°F</BaseText>
    </View>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  title: { ...fonts.BOLD_14_24, marginRight: 8 },
});
