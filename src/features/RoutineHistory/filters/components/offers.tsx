/*
 * Supplies the options a filter can offer, in the value and label form that both the panel tabs
 * and the sheets take. Status and duration options are fixed lists built on demand. Types and
 * stores come from Redux: TypeOffer and StoreOffer map them to options, and Offer decides between
 * a loading screen, the children and an empty notice. Neither requests its list on mount; they
 * only show what the store holds.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { UnderlinedButton } from '@/components/buttons/UnderlinedButton';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { LoadingScreen } from '@/components/status/LoadingScreen';
import { BaseText } from '@/components/text/BaseText';
import {
  CHECKLIST_STATUS_COMPLETED,
  CHECKLIST_STATUS_NOT_SUBMITTED,
  CHECKLIST_STATUS_OVERDUE,
} from '@/features/Routines/questions/constants';
import { translate } from '@/i18n/translate';
import { fonts } from '@/theme/fonts';
import { fetchHistoryFilters } from '../actions';
import {
  selectAvailableAllStoresFilter,
  selectAvailableTypeFiltersNames,
  selectIsAllStoresFetching,
  selectIsTypeFiltersFetching,
} from '../selectors';
import type { TFilterDuration, TFilterOption } from '../types';

/**
 * A function and not a constant, so the labels are translated at each call and not once when the
 * module loads.
 */
export const getStatusOptions = (): TFilterOption<string>[] => [
  {
    value: CHECKLIST_STATUS_COMPLETED,
    label: translate('mobile.checklists.status.completed'),
  },
  { value: CHECKLIST_STATUS_OVERDUE, label: translate('mobile.checklists.status.overdue') },
  {
    value: CHECKLIST_STATUS_NOT_SUBMITTED,
    label: translate('mobile.checklists.status.notSubmitted'),
  },
];

/**
 * The value '' is a real option, equal to the reducer's initial duration, so the list has an entry
 * to mark when no order was chosen.
 */
export const getDurationOptions = (): TFilterOption<TFilterDuration>[] => [
  { value: '', label: translate('mobile.filter.duration.noSorting') },
  { value: 'asc', label: translate('mobile.filter.duration.fromShortestToLongest') },
  { value: 'desc', label: translate('mobile.filter.duration.fromLongestToShortest') },
];

type TOfferProps<Value> = {
  options: readonly TFilterOption<Value>[];
  isLoading: boolean;
  /** Asks again: that nothing is there may be the network's doing. */
  onRetry?: () => void;
  /**
   * Called only with at least one option, so the children need no empty case of their own.
   */
  children: (options: readonly TFilterOption<Value>[]) => ReactNode;
};

/** What the back end offers to choose from, once it is there. */
function Offer<Value>({ options, isLoading, onRetry, children }: TOfferProps<Value>) {
  // Loading comes first: during a repeated request even options that are already there give way to
  // the loading screen.
  if (isLoading) return <LoadingScreen />;
  if (options.length > 0) return children(options);
  // Reached when loading is over and the list is empty, whether the request failed or brought
  // nothing back. The two cases look the same here.
  return (
    <View style={styles.nothing}>
      <SvgIcon name={AppIcons.ErrorTriangle} width={40} height={40} />
      <BaseText style={fonts.REGULAR_14_20}>
        {translate('mobile.historyFilters.noFilters')}
      </BaseText>
      {onRetry && (
        <UnderlinedButton text={translate('mobile.common.loadFailed.retry')} onPress={onRetry} />
      )}
    </View>
  );
}

/** The types of routine in one restaurant's history, or in that of several. */
export function TypeOffer({
  storeId,
  children,
}: Pick<TOfferProps<string>, 'children'> & { storeId?: number }) {
  const dispatch = useDispatch();
  // The selector has removed repeated names, which matters because a name serves as value and
  // label, and the lists use the value as React key.
  const names = useSelector(selectAvailableTypeFiltersNames);
  const isLoading = useSelector(selectIsTypeFiltersFetching);
  // A retry passes the storeId, since fetchTypes reads it from the action's meta to ask for that
  // store's types.
  return (
    <Offer
      options={names.map((name) => ({ value: name, label: name }))}
      isLoading={isLoading}
      onRetry={() => dispatch(fetchHistoryFilters(undefined, { storeId }))}
    >
      {children}
    </Offer>
  );
}

/** The restaurants of a history over several. */
export function StoreOffer({ children }: Pick<TOfferProps<number>, 'children'>) {
  // The id is the value, so two restaurants with the same name remain separate choices. No onRetry
  // is given, so the empty notice comes without a button.
  const stores = useSelector(selectAvailableAllStoresFilter);
  const isLoading = useSelector(selectIsAllStoresFetching);
  return (
    <Offer
      options={stores.map(({ id, storeName }) => ({ value: id, label: storeName }))}
      isLoading={isLoading}
    >
      {children}
    </Offer>
  );
}

const styles = StyleSheet.create({
  nothing: { alignItems: 'center', justifyContent: 'center', gap: 8, minHeight: 116 },
});
