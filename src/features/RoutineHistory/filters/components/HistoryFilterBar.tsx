import { useSelector } from 'react-redux';
import { translate } from '@/i18n/translate';
import { DEFAULT_FILTER_LIST, EFilters } from '../constants';
import { isFilterSet, selectAcceptedFilters } from '../selectors';
import { FilterButtons } from './FilterButtons';

const labels: Readonly<Record<EFilters, string>> = {
  [EFilters.type]: 'routine',
  [EFilters.date]: 'date',
  [EFilters.status]: 'status',
  [EFilters.storeName]: 'restaurantName',
  [EFilters.duration]: 'duration',
};

type TProps = {
  activeFilter?: EFilters;
  onPressFilter: (filter: EFilters) => void;
  filterList?: readonly EFilters[];
  /** Each filter opens a sheet of its own, and not a part of one panel. */
  opensSheets?: boolean;
};

/** The filters of a history; those that narrow it are tinted. */
export function HistoryFilterBar({
  activeFilter,
  onPressFilter,
  filterList = DEFAULT_FILTER_LIST,
  opensSheets = false,
}: TProps) {
  const accepted = useSelector(selectAcceptedFilters);
  return (
    <FilterButtons
      title={opensSheets ? undefined : translate('mobile.filter.bar.title')}
      entries={filterList.map((filter) => ({
        filter,
        label: translate(`mobile.filter.bar.type.${labels[filter]}`),
        isFilled: isFilterSet(filter, accepted),
      }))}
      openFilter={activeFilter}
      onPress={onPressFilter}
    />
  );
}
