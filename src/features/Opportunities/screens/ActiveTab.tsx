/*
 * Shows the store's active opportunities and, while none is in focus yet, lets the user choose
 * some and confirm them. The exported component settles that there is a store and a connection
 * before the list mounts, so everything below it can count on a store id. Choices live in the
 * Redux store and not in component state: a row dispatches its id, and the list and the confirm
 * bar both read the chosen ids back through one selector. Once the store has focus opportunities,
 * the title changes and the confirm bar goes away.
 */
import { useCallback } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { selectAssignedStoreId } from '@/auth/profile/selectors';
import { PrimaryButton } from '@/components/buttons/PrimaryButton';
import { useIsLoading } from '@/components/hooks/useIsLoading';
import { useIsOnline } from '@/components/hooks/useIsOnline';
import { useRenewal } from '@/components/hooks/useRenewal';
import { useRequest } from '@/components/hooks/useRequest';
import { useSelected } from '@/components/hooks/useSelected';
import { NoDataComponent } from '@/components/inputs/NoDataComponent';
import { ListItemSeparator } from '@/components/ListItemSeparator';
import { BottomBar } from '@/components/snackbar/BottomBar';
import { EmptyScreenList } from '@/components/status/EmptyScreenList';
import { Loaded } from '@/components/status/Loaded';
import { OfflineScreen } from '@/components/status/OfflineScreen';
import { SectionHeader } from '@/components/status/SectionHeader';
import { translate } from '@/i18n/translate';
import { EAppNavigatorRoutes } from '@/navigation/routes';
import { navigateWithinAppNavigator } from '@/navigation/service';
import { useScrollProps } from '@/platform/RefreshableScroll';
import { colors } from '@/theme/colors';
import { FORM_COLUMN } from '@/theme/metrics';
import { focusSubmission, opportunitiesFetch, selectFocusOpportunity } from '../actions';
import { OpportunityRow } from '../components/OpportunityRow';
import { MAX_SELECTED_FOCUS_OPPORTUNITIES } from '../constants';
import {
  selectActiveOpportunities,
  selectChosenOpportunities,
  selectHasFocusOpportunities,
  selectOpportunities,
} from '../selectors';
import type { TOpportunityDetailsParams } from '../types';

type TProps = { storeId: number };

/** Confirms what the restaurant will work on: two opportunities or, where there is but one, that one. */
function ConfirmBar({ storeId }: TProps) {
  const dispatch = useDispatch();
  const chosen = useSelected(selectChosenOpportunities, storeId);
  // This counts what selectOpportunities gives, not the active list on the screen. While it is
  // undefined, `total === 1` is false, so a single choice isn't accepted on an unknown total.
  const total = useSelected(selectOpportunities, storeId)?.length;
  // The flag both disables the button and shows it as loading, so a second press can't send the
  // same choice again while the first is under way.
  const isSubmitting = useIsLoading(focusSubmission);
  // The match is exact, not "at least". With a maximum of two, 2 chosen pass, 1 chosen of 1
  // passes, and 1 chosen of 3 or none at all keeps the button disabled.
  const isEnough =
    chosen.length === MAX_SELECTED_FOCUS_OPPORTUNITIES || (chosen.length === 1 && total === 1);
  return (
    <BottomBar style={styles.bar}>
      <PrimaryButton
        text={translate('mobile.opportunities.activeTab.confirmBtn')}
        isDisabled={!isEnough || isSubmitting}
        isLoading={isSubmitting}
        onPress={() => dispatch(focusSubmission.request(chosen, { storeId }))}
      />
    </BottomBar>
  );
}

/**
 * Declared outside the component so that the list gets the same component type on each render and
 * doesn't mount it anew.
 */
const Empty = () => (
  <EmptyScreenList
    title={translate('mobile.opportunities.activeTab.emptyScreenTitle')}
    subtitle={translate('mobile.opportunities.activeTab.emptyScreenSubtitle')}
  />
);

function Opportunities({ storeId }: TProps) {
  const dispatch = useDispatch();
  const active = useSelected(selectActiveOpportunities, storeId);
  const hasFocus = useSelected(selectHasFocusOpportunities, storeId);
  const chosen = useSelected(selectChosenOpportunities, storeId);
  // One `load` serves the renewal and the pull to refresh, and the whole request is handed to
  // Loaded as well, so they share one loading state.
  const request = useRequest(opportunitiesFetch, { storeId });
  // Another device may have chosen, or observed something.
  useRenewal(request.load);
  const scrollProps = useScrollProps({ onRefresh: request.load, isRefreshing: request.isLoading });
  // Choosing ends as soon as the store has focus opportunities; the rows, the details screen and
  // the confirm bar all follow this one flag.
  const showSelection = !hasFocus;
  // `void` drops what dispatch returns, so the callback gives its caller nothing to wait for.
  const select = useCallback(
    (id: number) => void dispatch(selectFocusOpportunity(id, { storeId })),
    [dispatch, storeId],
  );
  const open = useCallback(
    (id: number) => {
      // The details screen gets the flag as it stands at the press, which is why `showSelection`
      // is among the dependencies; a stale callback would offer a choice that is already closed.
      const params: TOpportunityDetailsParams = { id, storeId, showSelection };
      navigateWithinAppNavigator(EAppNavigatorRoutes.OPPORTUNITY_DETAILS, params);
    },
    [storeId, showSelection],
  );
  const title = hasFocus
    ? translate('mobile.opportunities.activeTab.yourFocusOpportunities')
    : translate('mobile.opportunities.activeTab.selectTopFocus', {
        numberOfOpportunities: MAX_SELECTED_FOCUS_OPPORTUNITIES,
      });
  // `data` stands after the spread so that the active list wins over any `data` in the request.
  // With an empty list the header and the bar are both left out, and only the empty message shows.
  return (
    <Loaded {...request} data={active}>
      {(opportunities) => (
        <View style={styles.screen}>
          <FlatList
            {...scrollProps}
            data={opportunities}
            keyExtractor={({ id }) => String(id)}
            renderItem={({ item }) => (
              <OpportunityRow
                opportunity={item}
                showSelection={showSelection}
                isChosen={chosen.includes(item.id)}
                onSelect={select}
                onPress={open}
              />
            )}
            ListHeaderComponent={
              opportunities.length > 0 ? <SectionHeader title={title} /> : undefined
            }
            ItemSeparatorComponent={ListItemSeparator}
            ListEmptyComponent={Empty}
            contentContainerStyle={FORM_COLUMN}
          />
          {showSelection && opportunities.length > 0 && <ConfirmBar storeId={storeId} />}
        </View>
      )}
    </Loaded>
  );
}

/** What the restaurant works on this week, or could. */
export function ActiveTab() {
  // The store is checked before the connection, so without one NoDataComponent shows even when
  // offline. An id of 0 counts as no store too. Losing the connection unmounts the list, but the
  // choices outlast that because they are kept in Redux.
  const storeId = useSelector(selectAssignedStoreId);
  const isOnline = useIsOnline();
  if (!storeId) return <NoDataComponent />;
  return isOnline ? <Opportunities storeId={storeId} /> : <OfflineScreen />;
}

/**
 * `padding` comes after the spread, so 16 holds whatever FORM_COLUMN sets for it.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.gray100 },
  bar: { ...FORM_COLUMN, padding: 16 },
});
