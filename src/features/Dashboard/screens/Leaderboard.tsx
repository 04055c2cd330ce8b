/*
 * Shows last week's ranking of the restaurants as a list that loads page by page. Leaderboard
 * finds the assigned restaurant, and Ranking joins its rows in the store with the requests for the
 * first and the following pages. usePaging turns these into the list's props and the request state
 * that Loaded shows. The user's own restaurant stands out in the list, both to the eye and to
 * screen readers.
 */
import { memo } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { selectAssignedStoreId } from '@/auth/profile/selectors';
import { getIconForWinners } from '@/components/dashboard/places';
import { usePaging } from '@/components/hooks/usePaging';
import { useRequest } from '@/components/hooks/useRequest';
import { useSelected } from '@/components/hooks/useSelected';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { NoDataComponent } from '@/components/inputs/NoDataComponent';
import { Loaded } from '@/components/status/Loaded';
import { BaseText } from '@/components/text/BaseText';
import { Point } from '@/components/text/Point';
import { LEADERBOARD_REASONS } from '@/features/Points/constants';
import { selectPoints } from '@/features/Points/selectors';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { FORM_COLUMN, GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { decimalFormatter } from '@/utils/numbers';
import { fetchLeaderboard, leaderboardFetch } from '../actions';
import {
  selectIsLeaderboardLoaded,
  selectLeaderboardItems,
  selectLeaderboardNextOffset,
} from '../selectors';
import type { TLeaderboardRow } from '../types';

/**
 * Taken from the first row of the ranking, and partial in the header because an empty ranking has
 * no first row.
 */
type THeaderProps = Pick<TLeaderboardRow, 'regionName' | 'regionCoachName'>;

/**
 * The region line needs both names. With one missing it is left out, so that no "undefined" ends
 * up in the text. The column headings use the same width styles as the cells of the rows, which
 * keeps them aligned.
 */
const LeaderboardHeader = ({ regionName, regionCoachName }: Partial<THeaderProps>) => (
  <View style={styles.header}>
    {!!regionName && !!regionCoachName && (
      <BaseText style={styles.region}>{`${regionName} - ${regionCoachName}`}</BaseText>
    )}
    <BaseText style={styles.description}>{translate('mobile.leaderboard.description')}</BaseText>
    <BaseText role="heading" style={styles.title}>
      {translate('mobile.leaderboard.lastWeekResults')}
    </BaseText>
    <View style={styles.columns}>
      <BaseText style={[styles.place, styles.column]}>
        {translate('mobile.leaderboard.position')}
      </BaseText>
      <BaseText style={[styles.store, styles.column]}>
        {translate('mobile.leaderboard.store')}
      </BaseText>
      <BaseText style={[styles.score, styles.column]}>
        {translate('mobile.leaderboard.score')}
      </BaseText>
    </View>
  </View>
);

type TItemProps = Pick<TLeaderboardRow, 'place' | 'storeName' | 'score'> & {
  /**
   * Worked out by the list, so a row needn't know the user's restaurant and compares just a flag.
   */
  isSelectedStore: boolean;
};

/**
 * All four props are plain values, so memo can tell by simple comparison that a row is unchanged.
 * When another page arrives, the rows already shown needn't render again.
 */
const LeaderboardItem = memo(function LeaderboardItem({
  place,
  storeName,
  score,
  isSelectedStore,
}: TItemProps) {
  const cup = getIconForWinners(place);
  // Places count from 1 and the reasons from 0: place 1 takes the reason at index 0, place 3 the
  // one at index 2. A missing place gives index -1, which holds nothing, so the selector gets
  // undefined.
  const points = useSelected(selectPoints, LEADERBOARD_REASONS[(place ?? 0) - 1]);
  // For other restaurants this is false, which React Native skips in a list of styles.
  const bold = isSelectedStore && styles.ownText;
  // The row is a single element to a screen reader, with one label made of its parts. Only
  // undefined parts are dropped, so a score of 0 is still read out: place 4 with a score of 0 and
  // no points gives "4, name, 0". The points drawn beside a cup are hidden from it, as the label
  // already has them.
  return (
    <View
      accessible
      role="img"
      accessibilityLabel={[
        place,
        storeName,
        score,
        points && translate('mobile.common.points', { point: points }),
      ]
        .filter((part) => part !== undefined)
        .join(', ')}
      aria-selected={isSelectedStore}
      // Browsers tell of a selection only in lists to choose from.
      aria-current={isSelectedStore}
      style={[styles.row, isSelectedStore && styles.ownRow]}
    >
      <View style={styles.place}>
        {cup ? (
          <>
            <SvgIcon name={cup} width={40} height={40} />
            <Point aria-hidden point={points} iconPosition="end" textStyle={fonts.REGULAR_12_16} />
          </>
        ) : (
          <BaseText style={[styles.placeText, bold]}>{place}</BaseText>
        )}
      </View>
      <View style={[styles.store, styles.storeCell]}>
        <SvgIcon name={AppIcons.DefaultAvatar} width={48} height={48} />
        <BaseText numberOfLines={2} style={[styles.storeName, bold]}>
          {storeName}
        </BaseText>
      </View>
      <BaseText style={[styles.score, bold]}>
        {score === undefined ? '' : decimalFormatter(score)}
      </BaseText>
    </View>
  );
});

/**
 * Kept apart from Leaderboard so that its hooks get a real store id and needn't deal with a
 * missing one.
 */
function Ranking({ storeId }: { storeId: number }) {
  const dispatch = useDispatch();
  const items = useSelector(selectLeaderboardItems);
  // Where the next page starts: 20 after a first page of 20 rows.
  const nextOffset = useSelector(selectLeaderboardNextOffset);
  const isComplete = useSelector(selectIsLeaderboardLoaded);
  // The first page goes through useRequest, so loading and failure are known for it. Following
  // pages are dispatched with the next offset under the same action. Once the ranking is complete,
  // loadNext is undefined, and there is nothing more to ask for at the end.
  const { request, listProps } = usePaging({
    ...useRequest(leaderboardFetch, { storeId, offset: 0 }),
    loadNext: isComplete
      ? undefined
      : () => dispatch(fetchLeaderboard(undefined, { storeId, offset: nextOffset })),
  });
  // Rows are keyed by restaurant, which relies on each one appearing once: the reducer matches
  // rows by the same id when it adds a page. An empty ranking still shows the header, with the
  // no-data component below it.
  return (
    <Loaded {...request} data={items}>
      {(rows) => (
        <FlatList
          {...listProps}
          data={rows}
          keyExtractor={(row) => String(row.storeId)}
          renderItem={({ item: { storeId: id, place, storeName, score } }) => (
            <LeaderboardItem
              place={place}
              storeName={storeName}
              score={score}
              isSelectedStore={id === storeId}
            />
          )}
          ListHeaderComponent={<LeaderboardHeader {...rows[0]} />}
          ListEmptyComponent={NoDataComponent}
          showsVerticalScrollIndicator={false}
          style={styles.list}
          contentContainerStyle={FORM_COLUMN}
        />
      )}
    </Loaded>
  );
}

/** How the restaurants of a region did last week. */
export function Leaderboard() {
  // Without an assigned restaurant nothing is requested, as Ranking never mounts.
  const storeId = useSelector(selectAssignedStoreId);
  return storeId ? <Ranking storeId={storeId} /> : <NoDataComponent />;
}

/**
 * Spread into several styles below. A row's own highlight comes later in the style list, so its
 * width of 2 wins over the 1 set here.
 */
const line = { borderBottomWidth: 1, borderColor: colors.gray200 };

/**
 * The three columns take 20%, 62% and 18% of the width, 100% together: a change to one has to be
 * made up for by another. The bold text of the own row sets the font family and colour but no
 * size, so it suits the large place as well as the smaller name and score.
 */
const styles = StyleSheet.create({
  list: { flex: 1, backgroundColor: colors.gray100 },
  header: { backgroundColor: colors.white },
  region: { ...fonts.SEMIBOLD_14_20, ...line, padding: GRID_OFFSET_HORIZONTAL },
  description: { ...fonts.REGULAR_14_20, ...line, padding: GRID_OFFSET_HORIZONTAL },
  title: { ...fonts.BOLD_16_24, ...line, padding: GRID_OFFSET_HORIZONTAL },
  columns: { ...line, flexDirection: 'row', paddingVertical: 8, paddingHorizontal: 12 },
  column: { ...fonts.SEMIBOLD_12_18, color: colors.gray600 },
  row: {
    ...line,
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 64,
    paddingVertical: 8,
    paddingHorizontal: 12,
    backgroundColor: colors.white,
  },
  ownRow: {
    borderTopWidth: 2,
    borderBottomWidth: 2,
    borderColor: colors.primary500,
    backgroundColor: colors.primary050,
  },
  place: { width: '20%', alignItems: 'center' },
  placeText: { ...fonts.BOLD_20_24, color: colors.gray600 },
  store: { width: '62%' },
  storeCell: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  storeName: { ...fonts.REGULAR_14_20, flex: 1 },
  score: { ...fonts.REGULAR_14_20, width: '18%', textAlign: 'right' },
  ownText: { fontFamily: fonts.BOLD_14_20.fontFamily, color: colors.black },
});
