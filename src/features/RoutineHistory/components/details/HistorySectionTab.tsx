/*
 * Draws a section's tab as a small tick or cross before its label, with the same state given in
 * words to screen readers.
 */
import { StyleSheet, View } from 'react-native';
import { useSelected } from '@/components/hooks/useSelected';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import type { TSectionTabProps } from '@/components/tabs/SectionsTabNavigator';
import { CollapsedTabBarLabel } from '@/components/tabs/TabBar';
import { translate } from '@/i18n/translate';
import { selectRateOfCompletedHistoryItemsV2 } from '../../selectors';

/** A section's name, and whether nothing in it was left out. */
export function HistorySectionTab({ label, tabLabelProps, ...section }: TSectionTabProps) {
  // Label and label props are taken out first, and the rest of the tab's props tells the selector
  // which section is meant. Only a rate of exactly 1 earns the tick: with 9 of 10 done, a rate of
  // 0.9 still shows the cross.
  const isComplete = useSelected(selectRateOfCompletedHistoryItemsV2, section) === 1;
  return (
    <View style={styles.tab}>
      <SvgIcon
        name={isComplete ? AppIcons.Tick : AppIcons.SmallCross}
        width={10}
        height={10}
        role="img"
        aria-label={translate(
          isComplete
            ? 'mobile.checklists.status.completed'
            : 'mobile.checklists.historyDetails.incomplete',
        )}
      />
      <CollapsedTabBarLabel label={label} tabLabelProps={tabLabelProps} />
    </View>
  );
}

const styles = StyleSheet.create({
  tab: { flexDirection: 'row', alignItems: 'center', gap: 5 },
});
