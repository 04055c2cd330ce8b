/*
 * Draws a section's tab label and puts a pencil or a tick before it, depending on the rate of its
 * completed questions.
 */
import { StyleSheet, View } from 'react-native';
import { useSelected } from '@/components/hooks/useSelected';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import type { TSectionTabProps } from '@/components/tabs/SectionsTabNavigator';
import { CollapsedTabBarLabel } from '@/components/tabs/TabBar';
import { translate } from '@/i18n/translate';
import { selectRateOfCompletedItemsV2 } from '../../lists/selectors';

/** A section's name, with a mark once it is begun and another when it is done. */
export function SectionTab({ checklistId, sectionId, label, tabLabelProps }: TSectionTabProps) {
  // A rate of 0 shows no mark, 0.5 the pencil, and exactly 1 the tick.
  const rate = useSelected(selectRateOfCompletedItemsV2, checklistId, sectionId);
  // Only the tick gets a role and a label for screen readers. For the pencil `false` is spread,
  // which adds no props.
  return (
    <View style={styles.tab}>
      {rate > 0 && (
        <SvgIcon
          name={rate === 1 ? AppIcons.Tick : AppIcons.Pencil}
          width={12}
          height={12}
          {...(rate === 1 && {
            role: 'img',
            'aria-label': translate('mobile.checklists.details.item.status.completed'),
          })}
        />
      )}
      <CollapsedTabBarLabel label={label} tabLabelProps={tabLabelProps} />
    </View>
  );
}

const styles = StyleSheet.create({
  tab: { flexDirection: 'row', alignItems: 'center', gap: 6 },
});
