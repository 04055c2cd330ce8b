/*
 * Lists the comments on the assigned store page by page, below a bar for the filters. The first
 * page is requested at offset 0, the comments are read back from the Redux store, and each further
 * page is requested at the offset that the selector derives from the last answer. The filters and
 * the loaded comments are both handed over for clearing, as they belong together.
 */
import { useEffect } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { selectAssignedStoreId } from '@/auth/profile/selectors';
import { useClearedAfter } from '@/components/hooks/useClearedAfter';
import { usePaging } from '@/components/hooks/usePaging';
import { useRequest } from '@/components/hooks/useRequest';
import { NoDataComponent } from '@/components/inputs/NoDataComponent';
import { Loaded } from '@/components/status/Loaded';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { FORM_COLUMN, GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import {
  cleanupStoreFeedbackItems,
  clearFilters,
  feedbackFetch,
  fetchFeedbackProvidersRequest,
  fetchFeedbackRequest,
} from '../actions';
import { FeedbackFilterBar } from '../components/FeedbackFilterBar';
import { FeedbackItem, FeedbackItemSkeleton } from '../components/FeedbackItem';
import { selectFeedbacks, selectNextFeedbacks } from '../selectors';

const Placeholders = () => (
  <View style={styles.content}>
    {[1, 2, 3, 4, 5].map((key) => (
      <FeedbackItemSkeleton key={key} />
    ))}
  </View>
);

/**
 * Its parent keys it by store, so another store mounts it afresh instead of carrying over paging
 * state.
 */
function Feedbacks({ storeId }: { storeId: number }) {
  const dispatch = useDispatch();
  const feedbacks = useSelector(selectFeedbacks);
  // With a next offset of 10 and 20 comments in total this is 10; at 20 of 20 it is undefined, and
  // so is the function that loads more.
  const offset = useSelector(selectNextFeedbacks);
  const { request, listProps } = usePaging({
    ...useRequest(feedbackFetch, { storeId, offset: 0 }),
    loadNext:
      offset === undefined
        ? undefined
        : () => dispatch(fetchFeedbackRequest(undefined, { storeId, offset })),
  });

  // The dispatch function is stable, so this runs once per mount.
  useEffect(() => {
    // The filters offer them.
    dispatch(fetchFeedbackProvidersRequest());
  }, [dispatch]);
  useClearedAfter(clearFilters);
  useClearedAfter(cleanupStoreFeedbackItems);

  // Undefined comments mean that no answer has come; an empty array is an answer, for which the
  // list shows its empty text.
  return (
    <Loaded {...request} data={feedbacks} skeleton={<Placeholders />}>
      {(items) => (
        <FlatList
          {...listProps}
          data={items}
          keyExtractor={({ responseId }) => responseId}
          renderItem={({ item }) => <FeedbackItem feedback={item} />}
          ListEmptyComponent={
            <BaseText style={styles.empty}>{translate('mobile.storeFeedback.empty')}</BaseText>
          }
          style={styles.list}
          contentContainerStyle={styles.content}
        />
      )}
    </Loaded>
  );
}

/** What guests said about the assigned restaurant, as far as the filters let it through. */
export function StoreFeedbackList() {
  const storeId = useSelector(selectAssignedStoreId);
  // Guards the part below, which needs a number for its requests.
  if (!storeId) return <NoDataComponent />;
  return (
    <View style={styles.page}>
      <FeedbackFilterBar />
      <Feedbacks key={storeId} storeId={storeId} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  list: { flex: 1 },
  content: { ...FORM_COLUMN, gap: 12, padding: GRID_OFFSET_HORIZONTAL },
  empty: { ...fonts.REGULAR_14_24, marginTop: 60, textAlign: 'center' },
});
