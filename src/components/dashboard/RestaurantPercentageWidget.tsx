import { AppIcons } from '@/components/icons/AssetsManager';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { DEFAULT_BLANK } from '@/utils/constants';
import type { TBreakdownTableItem } from './BreakdownTable';
import { PercentageWidget, type TPercentageStatsGridItem } from './PercentageWidget';
import {
  calculatePercentage,
  countShown,
  isOpportunityInfo,
  isRoutineInfo,
  type TStatusCounts,
} from './shares';

type TWidgetProps = Parameters<typeof PercentageWidget>[0];
type TLook = Pick<TPercentageStatsGridItem, 'iconName' | 'title' | 'color'>;

/** The statuses of routines, as far as a widget shows them. */
export const PERCENTAGE_LIST_ROUTINE: readonly string[] = ['COMPLETED', 'OVERDUE', 'NOT_SUBMITTED'];

const looks: Partial<Record<string, () => TLook>> = {
  COMPLETED: () => ({
    iconName: AppIcons.ChecklistStatusOnTime,
    title: translate('mobile.dashboard.status.completed'),
    color: colors.green500,
  }),
  OVERDUE: () => ({
    iconName: AppIcons.ChecklistStatusLate,
    title: translate('mobile.checklists.status.overdue'),
    color: colors.secondary500,
  }),
  NOT_SUBMITTED: () => ({
    iconName: AppIcons.ChecklistStatusNotSubmitted,
    title: translate('mobile.checklists.status.notSubmitted'),
    color: colors.primary500,
  }),
  PARTIAL: () => ({
    iconName: AppIcons.OpportunityStatusPartial,
    title: translate('mobile.opportunities.status.partial'),
    color: colors.secondary500,
  }),
  MISSED: () => ({
    iconName: AppIcons.OpportunityStatusMissed,
    title: translate('mobile.opportunities.status.missed'),
    color: colors.primary500,
  }),
};

/** How the routines or the opportunities of one restaurant ended. */
export type TStoreStatuses = {
  storeId?: number;
  storeName: string;
  statuses?: readonly { status: string; totalRoutine?: number; totalOpportunity?: number }[];
};

function toRow(
  store: TStoreStatuses,
  onPress?: (store: TStoreStatuses) => void,
): TBreakdownTableItem {
  const { storeId, storeName, statuses = [] } = store;
  const counts = new Map<string, number>();
  for (const info of statuses) {
    if (isRoutineInfo(info)) counts.set(info.status, info.totalRoutine);
    if (isOpportunityInfo(info)) counts.set(info.status, info.totalOpportunity);
  }
  const countOf = (...names: string[]) => names.map((name) => counts.get(name)).find(Boolean) ?? 0;
  const percentages = calculatePercentage([
    countOf('COMPLETED'),
    countOf('OVERDUE', 'PARTIAL'),
    countOf('NOT_SUBMITTED', 'MISSED'),
  ]);
  return { id: storeId, title: storeName, percentages, onPress: onPress && (() => onPress(store)) };
}

type TProps = Pick<
  TWidgetProps,
  'isWidgetDisabled' | 'isLoading' | 'onPressHeader' | 'onSubmitFilter' | 'dateRangeFilter'
> &
  Pick<TWidgetProps, 'isResponsive' | 'subtitle' | 'notice' | 'children'> & {
    title: string;
    /** How often each status came up. Absent as long as there is no answer. */
    restaurantInfo?: TStatusCounts;
    onPressStatus: (status: string) => void;
    /** The statuses that have a cell. */
    percentageList: readonly string[];
    /** What a status is called here, in place of its usual look. */
    customPercentageList?: Partial<Record<string, Partial<TLook>>>;
    breakdownPercentages?: readonly TStoreStatuses[];
    /** Leads to one of these restaurants. */
    onPressStore?: (store: TStoreStatuses) => void;
  };

/** How routines or opportunities ended, as shares and counts, also for each of several restaurants. */
export function RestaurantPercentageWidget({
  title,
  restaurantInfo,
  onPressStatus,
  percentageList,
  customPercentageList = {},
  breakdownPercentages = [],
  onPressStore,
  ...rest
}: TProps) {
  // Of what is shown, as in the title and in the table: what still runs hasn't ended in any way.
  const shares =
    countShown(restaurantInfo, percentageList) &&
    calculatePercentage(
      percentageList.map((status) => restaurantInfo?.[status] ?? 0),
      1,
    );
  const writeCount = (count: number | null = 0) => (count === null ? DEFAULT_BLANK : `${count}`);
  const cells = restaurantInfo
    ? percentageList.map((status, index) => ({
        iconName: '',
        title: '',
        color: colors.black,
        ...looks[status]?.(),
        ...customPercentageList[status],
        value: status,
        valuePercent: shares ? `${shares[index]}%` : DEFAULT_BLANK,
        valueNumber: writeCount(restaurantInfo[status]),
      }))
    : [];
  return (
    <PercentageWidget
      {...rest}
      widgetTitle={title}
      breakdownTableTitle={onPressStore && translate('mobile.common.showByRestaurant')}
      statsGridData={cells}
      breakDownTableData={breakdownPercentages
        .filter(({ statuses }) => statuses)
        .map((store) => toRow(store, onPressStore))}
      onPressStatsGrid={onPressStatus}
    />
  );
}
