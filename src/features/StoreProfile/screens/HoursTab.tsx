import { type RouteProp, useRoute } from '@react-navigation/native';
import { useCallback, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useDispatch, useSelector } from 'react-redux';
import { useIsTransitionOver } from '@/components/hooks/useIsTransitionOver';
import { LoadingOverlay } from '@/components/status/LoadingOverlay';
import { CollapsibleTabs } from '@/components/tabs/CollapsibleTabs';
import { CollapsedTabBarLabel } from '@/components/tabs/TabBar';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fetchStoreSchedule, fetchStoreTimezones } from '../actions';
import { DayShifts } from '../components/hours/DayShifts';
import { HoursTabHeader } from '../components/hours/HoursTabHeader';
import { NotFetched } from '../components/NotFetched';
import { EWeekDays } from '../constants';
import {
  selectIsStoreScheduleFetching,
  selectIsStoreScheduleUpdating,
  selectIsStoreTimezoneFetching,
  selectStoreSchedule,
} from '../selectors';
import type { TStoreProfileParams } from '../types';

/** When the restaurant's shifts start and end. */
export function HoursTab() {
  const { storeId } = useRoute<RouteProp<TStoreProfileParams, 'STORE_HOURS'>>().params;
  const dispatch = useDispatch();
  const { bottom } = useSafeAreaInsets();
  const hasSchedule = useSelector((state: Parameters<typeof selectStoreSchedule>[0]) =>
    Boolean(selectStoreSchedule(state, { storeId })),
  );
  const isScheduleFetching = useSelector(selectIsStoreScheduleFetching);
  const isTimezoneFetching = useSelector(selectIsStoreTimezoneFetching);
  const isUpdating = useSelector(selectIsStoreScheduleUpdating);
  const isTransitionOver = useIsTransitionOver();

  const fetch = useCallback(() => {
    dispatch(fetchStoreSchedule(undefined, { storeId }));
    dispatch(fetchStoreTimezones(undefined, { storeId }));
  }, [dispatch, storeId]);
  useEffect(fetch, [fetch]);

  if (isScheduleFetching || isTimezoneFetching || !isTransitionOver) return <LoadingOverlay />;
  if (!hasSchedule) return <NotFetched onRefresh={fetch} />;

  return (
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
          renderContent: () => <DayShifts storeId={storeId} weekDay={weekDay} />,
        }))}
        onRefresh={fetch}
      />
      {isUpdating && <LoadingOverlay />}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.white },
});
