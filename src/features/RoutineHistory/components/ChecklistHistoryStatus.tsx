/*
 * Shows how a routine ended as an upper-case label followed by an icon, both looked up from the
 * same status, so the mappings in '../status' also decide what a missing status looks like.
 */
import { StyleSheet, View } from 'react-native';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { BaseText } from '@/components/text/BaseText';
import { fonts } from '@/theme/fonts';
import { statusToIconMapping, statusToLabelMapping } from '../status';

/** How a past routine ended. */
export const ChecklistHistoryStatus = ({ status }: { status?: string }) => (
  <View style={styles.status}>
    <BaseText style={styles.text}>{statusToLabelMapping(status)}</BaseText>
    <SvgIcon name={statusToIconMapping(status)} width={20} height={25} />
  </View>
);

const styles = StyleSheet.create({
  status: { flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-start', gap: 4 },
  text: { ...fonts.BOLD_10_20, textTransform: 'uppercase' },
});
