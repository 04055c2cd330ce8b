/*
 * Shows the icon of a deviation's summary category beside the names of its category and
 * subcategory. Empty names are filtered out before joining, so a deviation with the category
 * Kitchen and no subcategory reads "Kitchen", without a slash at the end.
 */
import { StyleSheet, View } from 'react-native';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { BaseText } from '@/components/text/BaseText';
import { fonts } from '@/theme/fonts';
import { getCategoryIconName } from '../../AuditSummary/constants';
import type { TActionPlanDeviation } from '../types';

type TProps = Pick<TActionPlanDeviation, 'summaryCategory' | 'categoryName' | 'subcategoryName'>;

/** Where in the visit's form a deviation stands. */
export function DeviationName({ summaryCategory = '', categoryName, subcategoryName }: TProps) {
  // Where the lookup finds no icon, the names stand alone.
  const icon = getCategoryIconName(summaryCategory);
  return (
    <View style={styles.row}>
      {icon && <SvgIcon name={icon} width={32} height={32} />}
      <BaseText style={styles.text}>
        {[categoryName, subcategoryName].filter(Boolean).join(' / ')}
      </BaseText>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 8 },
  text: { ...fonts.MEDIUM_16_24, flexShrink: 1 },
});
