/*
 * Reads the routine's id from the route, looks up its counters in the store and shows them as a
 * percentage. Beside that stands a menu with a single entry, which leads to the unanswered
 * questions of the same routine.
 */
import {
  type NavigationProp,
  type RouteProp,
  useNavigation,
  useRoute,
} from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { MoreActionHeader } from '@/components/headers/MoreActionHeader';
import { useSelected } from '@/components/hooks/useSelected';
import { AppIcons } from '@/components/icons/AssetsManager';
import { PercentageProgress } from '@/components/progress/PercentageProgress';
import { translate } from '@/i18n/translate';
import { EChecklistRoutes } from '../../constants';
import type { TRoutinesParams } from '../../types';
import { selectCountCompletedChecklistItem } from '../selectors';
import { getPercentage } from '../standing';

/** In the header of a routine: how much is done, and the way to what is still open. */
export function RightNavigationDetail() {
  const { navigate } = useNavigation<NavigationProp<TRoutinesParams>>();
  // The type is a promise to the compiler, not a check: this has to be rendered within a route
  // whose params carry the routine's id.
  const { params } = useRoute<RouteProp<TRoutinesParams, 'CHECKLIST_DETAILS'>>();
  const progress = useSelected(selectCountCompletedChecklistItem, params.id);
  return (
    <View style={styles.row}>
      <PercentageProgress percentage={getPercentage(progress)} />
      <MoreActionHeader
        moreSheetData={[
          {
            label: translate('mobile.coach.header.more.bottomSheet.unanswered'),
            iconName: AppIcons.ListAlt,
            // The params are passed on whole, so the next screen works with the same routine,
            // store and overdue flag.
            onItemPress: () => navigate(EChecklistRoutes.IN_PROGRESS, params),
          },
        ]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
});
