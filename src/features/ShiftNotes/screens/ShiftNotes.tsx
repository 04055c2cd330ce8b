/*
 * Lists the shifts of the assigned store that have notes, under a heading for each day, and opens
 * the detail of the one pressed. The outer component settles which store it is, and the inner one
 * does the rest: it requests the first page, reads what is stored for that store and asks for
 * further pages by offset. The same list also serves inside the feed, where the route's params
 * change which detail screen opens and leave out the unsent notes.
 */
import {
  type NavigationProp,
  type RouteProp,
  useNavigation,
  useRoute,
} from '@react-navigation/native';
import { useCallback } from 'react';
import { SectionList, StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { selectAssignedStoreId } from '@/auth/profile/selectors';
import { useIsLoading } from '@/components/hooks/useIsLoading';
import { usePaging } from '@/components/hooks/usePaging';
import { useRequest } from '@/components/hooks/useRequest';
import { useSelected } from '@/components/hooks/useSelected';
import { NoDataComponent } from '@/components/inputs/NoDataComponent';
import { Loaded } from '@/components/status/Loaded';
import { LoadingOverlay } from '@/components/status/LoadingOverlay';
import { BaseText } from '@/components/text/BaseText';
import { useToggleTabBottomNavigation } from '@/navigation/tabBarVisibility';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { FORM_COLUMN, GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { formatLocaleLongDate } from '@/utils/dates';
import { groupBy } from '@/utils/lists';
import { fetchShiftNotes, noteSubmission, summariesFetch } from '../actions';
import { NoNotes } from '../components/NoNotes';
import { ShiftNoteItem } from '../components/ShiftNoteItem';
import { UnsentNotes } from '../components/UnsentNotes';
import { EFeedShiftNotesRoutes, EShiftNotesRoutes } from '../constants';
import { selectShiftNotes } from '../selectors';
import type { TShiftNoteSummary, TShiftNotesParams } from '../types';

const { SHIFT_NOTE_CREATE, SHIFT_NOTE_DETAIL } = EShiftNotesRoutes;

/**
 * The formatted date is the key of a group, so two shifts that start on the same day share a
 * section whatever their hours. Nothing is sorted here: the items have to arrive in the order they
 * are shown in. No items give no sections, and the list then shows NoNotes.
 */
const byDay = (items: readonly TShiftNoteSummary[]) =>
  [...groupBy(items, (item) => formatLocaleLongDate(item.shiftStartTimestamp))].map(
    ([title, data]) => ({ title, data }),
  );

/**
 * Apart from ShiftNotes so that its hooks run only with a store id to work with.
 */
function Shifts({ storeId }: { storeId: number }) {
  const dispatch = useDispatch();
  const { params } = useRoute<RouteProp<TShiftNotesParams, 'SHIFT_NOTES_V2'>>();
  const { navigate } = useNavigation<NavigationProp<TShiftNotesParams>>();
  // The params are optional, and a screen opened without them counts as not nested.
  const isNestedInFeed = params?.isNestedInFeed ?? false;
  const list = useSelected(selectShiftNotes, storeId);
  // Follows notes that are left with the shift itself; those written into a routine's lines have a
  // submission of their own.
  const isSubmitting = useIsLoading(noteSubmission);
  // Before the first answer both are 0, and 0 < 0 offers no next page. With 45 shifts and a next
  // offset of 20, the next page starts at 20; once the offset is 45, loading ends.
  const { nextOffset = 0, totalElements = 0 } = list ?? {};
  const { request, listProps } = usePaging({
    ...useRequest(summariesFetch, { storeId, offset: 0 }),
    loadNext:
      nextOffset < totalElements
        ? () => dispatch(fetchShiftNotes(undefined, { storeId, offset: nextOffset }))
        : undefined,
  });

  // Takes the id as an argument, so one function serves all rows and stays the same between
  // renders until navigate or the nesting changes.
  const open = useCallback(
    (checklistInstanceId: number) =>
      navigate(isNestedInFeed ? EFeedShiftNotesRoutes.SHIFT_NOTE_DETAILS : SHIFT_NOTE_DETAIL, {
        checklistInstanceId,
      }),
    [navigate, isNestedInFeed],
  );

  // Unsent notes stand outside Loaded, so they don't depend on the list's request. The overlay
  // comes last to lie on top.
  return (
    <View style={styles.screen}>
      {!isNestedInFeed && (
        <UnsentNotes
          onOpen={() => navigate(SHIFT_NOTE_CREATE, { allowSkipShiftNote: false, isWaiting: true })}
        />
      )}
      <Loaded {...request} data={list}>
        {({ items }) => (
          <SectionList
            {...listProps}
            testID="ShiftNotes"
            sections={byDay(items)}
            keyExtractor={({ checklistInstanceId }) => String(checklistInstanceId)}
            renderSectionHeader={({ section }) => (
              <BaseText role="heading" style={styles.day}>
                {section.title}
              </BaseText>
            )}
            renderItem={({ item }) => <ShiftNoteItem item={item} onPress={open} />}
            ListEmptyComponent={NoNotes}
            stickySectionHeadersEnabled={false}
            style={styles.screen}
            contentContainerStyle={FORM_COLUMN}
          />
        )}
      </Loaded>
      {isSubmitting && <LoadingOverlay />}
    </View>
  );
}

/** What each shift has left for the next, newest first. */
export function ShiftNotes() {
  useToggleTabBottomNavigation(false);
  const storeId = useSelector(selectAssignedStoreId);
  // No store id, or 0, ends here without a request.
  return storeId ? <Shifts storeId={storeId} /> : <NoDataComponent />;
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.gray100 },
  day: {
    ...fonts.MEDIUM_14_20,
    paddingVertical: 8,
    paddingHorizontal: GRID_OFFSET_HORIZONTAL,
    color: colors.gray600,
    backgroundColor: colors.gray100,
  },
});
