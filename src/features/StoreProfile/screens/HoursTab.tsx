/*
 * Shows the shifts of each weekday in collapsible tabs, under a header for the restaurant. The
 * screen needs two records, the schedule and the time zone, and draws nothing of its own until
 * both are in the store. It holds no form state: the header and each day's content get the storeId
 * and work from there. One load fetches both records, for a retry as well as for a pull to
 * refresh.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { useCallback } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useDispatch } from 'react-redux';
import { useIsLoading } from '@/components/hooks/useIsLoading';
import { useProgress } from '@/components/hooks/useRequest';
import { useSelected } from '@/components/hooks/useSelected';
import { Loaded } from '@/components/status/Loaded';
import { LoadingOverlay } from '@/components/status/LoadingOverlay';
import { CollapsibleTabs } from '@/components/tabs/CollapsibleTabs';
import { CollapsedTabBarLabel } from '@/components/tabs/TabBar';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { scheduleFetch, scheduleUpdate, timezonesFetch } from '../actions';
import { DayShifts } from '../components/hours/DayShifts';
import { HoursTabHeader } from '../components/hours/HoursTabHeader';
import { EWeekDays } from '../constants';
import { selectStoreSchedule, selectStoreTimezone } from '../selectors';
import type { TStoreProfileParams } from '../types';

/** When the restaurant's shifts start and end, by the clock of its time zone. */
export function HoursTab() {
  const { storeId } = useRoute<RouteProp<TStoreProfileParams, 'STORE_HOURS'>>().params;
  const dispatch = useDispatch();
  const { bottom } = useSafeAreaInsets();
  // Only whether the records are there matters here, so an answer of null would count as present
  // and undefined would not.
  const hasSchedule = useSelected(selectStoreSchedule, storeId) !== undefined;
  const hasTimezone = useSelected(selectStoreTimezone, storeId) !== undefined;
  // One progress stands for both fetches, so the refresh indicator covers the pair and not just
  // one of them.
  const progress = useProgress(scheduleFetch, timezonesFetch);
  const isUpdating = useIsLoading(scheduleUpdate);
  // Both requests go out together, neither waiting for the other. useCallback gives Loaded and the
  // tabs the same function until the restaurant changes.
  const load = useCallback(() => {
    dispatch(scheduleFetch.request(undefined, { storeId }));
    dispatch(timezonesFetch.request(undefined, { storeId }));
  }, [dispatch, storeId]);

  // The fallback to undefined matters: a plain false would be a value, whereas undefined is how
  // the other screens' selectors say that nothing is there yet.
  return (
    <Loaded data={(hasSchedule && hasTimezone) || undefined} {...progress} load={load}>
      {() => (
        <View style={[styles.screen, { paddingBottom: bottom }]}>
          <CollapsibleTabs
            renderHeader={() => <HoursTabHeader storeId={storeId} />}
            tabs={Object.values(EWeekDays).map((weekDay) => ({
              name: weekDay,
              renderLabel: (tabLabelProps) => (
                // Two days share a letter: those who listen hear the names.
                <View aria-label={translate(`common.calendar.${weekDay.toLowerCase()}`)}>
                  <CollapsedTabBarLabel
                    label={translate(`mobile.storeProfile.weekDays.${weekDay.toLowerCase()}`)}
                    tabLabelProps={tabLabelProps}
                  />
                </View>
              ),
              // The weekDay from EWeekDays is passed as it stands, while the labels above need it
              // in lower case for their translation keys.
              renderContent: () => <DayShifts storeId={storeId} weekDay={weekDay} />,
            }))}
            onRefresh={load}
            isRefreshing={progress.isLoading}
          />
          {isUpdating && <LoadingOverlay />}
        </View>
      )}
    </Loaded>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.white },
});
