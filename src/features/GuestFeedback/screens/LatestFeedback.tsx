/*
 * Wraps the dashboard's comment section in a page of its own. It supplies the assigned store and
 * that store's comments, and the section itself requests them.
 */
import { ScrollView, StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import { selectAssignedStoreId } from '@/auth/profile/selectors';
import { NoDataComponent } from '@/components/inputs/NoDataComponent';
import { MAX_GUEST_COMMENT_WIDGET_ITEMS } from '@/features/Dashboard/constants';
import { colors } from '@/theme/colors';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { FeedbackList } from '../components/FeedbackList';
import { selectWidgetFeedbacks } from '../selectors';

/** The dashboard's guest comments alone. Only the developer settings lead here. */
export function LatestFeedback() {
  const storeId = useSelector(selectAssignedStoreId);
  const feedbacks = useSelector(selectWidgetFeedbacks);
  // Comes after the hooks, which must run on every render.
  if (!storeId) return <NoDataComponent />;
  // The reducer merges each load into what it holds, so there may be more comments than the widget
  // shows. While they are undefined, they stay so, and the section can tell loading from empty.
  return (
    <ScrollView style={styles.page} contentContainerStyle={styles.content}>
      <FeedbackList
        storeId={storeId}
        feedbacks={feedbacks?.slice(0, MAX_GUEST_COMMENT_WIDGET_ITEMS)}
      />
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.gray100 },
  content: { padding: GRID_OFFSET_HORIZONTAL },
});
