/*
 * Shows a status as a coloured icon beside its translated name, both looked up in the shared table
 * of looks. It has no state and draws nothing when there is no status, so callers can pass an
 * optional one unchecked.
 */
import { StyleSheet, View } from 'react-native';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { BaseText } from '@/components/text/BaseText';
import { IS_RTL } from '@/platform/facts';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { EOpportunitiesStatus } from '../constants';
import { getStatusLabel, getStatusLook } from '../looks';

const { NOT_STARTED } = EOpportunitiesStatus;

/** How far an opportunity has come. One that the app doesn't know is left out. */
export function OpportunityStatus({ status }: { status?: EOpportunitiesStatus }) {
  // Has to come before the lookup, because the look is destructured at once and the label reads
  // the same table.
  if (!status) return null;
  const { icon, color } = getStatusLook(status);
  return (
    <View style={styles.row}>
      <SvgIcon name={icon} width={24} height={20} color={color} isRTL={IS_RTL} />
      <BaseText style={[styles.label, status === NOT_STARTED && styles.quietLabel]}>
        {getStatusLabel(status)}
      </BaseText>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  label: { ...fonts.MEDIUM_12_16, color: colors.black, textTransform: 'uppercase' },
  quietLabel: { color: colors.gray500 },
});
