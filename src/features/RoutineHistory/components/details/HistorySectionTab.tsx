import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import type { TSectionTabProps } from '@/components/tabs/SectionsTabNavigator';
import { CollapsedTabBarLabel } from '@/components/tabs/TabBar';
import { selectIsHistorySectionCompleted } from '../../selectors';

/** A section's name, and whether nothing in it was left out. */
export function HistorySectionTab({ sectionId, label, tabLabelProps }: TSectionTabProps) {
  const isComplete = useSelector((state: Parameters<typeof selectIsHistorySectionCompleted>[0]) =>
    selectIsHistorySectionCompleted(state, sectionId),
  );
  return (
    <View style={styles.tab}>
      <SvgIcon name={isComplete ? AppIcons.Tick : AppIcons.SmallCross} width={10} height={10} />
      <CollapsedTabBarLabel label={label} tabLabelProps={tabLabelProps} />
    </View>
  );
}

const styles = StyleSheet.create({
  tab: { flexDirection: 'row', alignItems: 'center', gap: 5 },
});
