/*
 * Shows the months as full-height pages to leaf through vertically and loads the visits of the one
 * where the user comes to rest. Scrolling reports a new month through onMonth, the parent hands it
 * back as month, and after a pause it becomes the asked month, from which search, request and
 * selection of days follow. A new target object goes the other way and moves the list. Positions
 * are reckoned as page index times measured height, so nothing can be placed before the first
 * layout.
 */
import { type ComponentRef, useCallback, useEffect, useMemo, useRef, useState } from 'react';
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  ScrollView,
  StyleSheet,
  View,
} from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { useDebounce } from 'use-debounce';
import { useProgress } from '@/components/hooks/useRequest';
import { useSelected } from '@/components/hooks/useSelected';
import { LoadFailed } from '@/components/status/LoadFailed';
import { RefreshFailed } from '@/components/status/RefreshFailed';
import { useNetworkReturn } from '@/network/connectivity/useNetworkReturn';
import { getDayDate } from '@/utils/dates';
import { createParentTestIDObject } from '@/utils/testIds';
import { monthlyCalendarVisitsFetch } from '../actions';
import { ETimePeriod } from '../constants';
import { getListDateFromSelectedDay } from '../days';
import { searchAround } from '../search';
import { selectFoundDays, selectStoreFilterCalendar } from '../selectors';
import { MonthPage } from './MonthPage';
import { scrolledTo } from './scrolledTo';
import type { TVisitTypes } from './useCreatableTypes';

const monthlyCalendarTestIds = createParentTestIDObject('MonthlyCalendar', ['List']);

/** So long nothing may move before a month is asked for: whoever leafs on wants another one. */
const REST = 300;

type TProps = {
  /** Where the list stands; a new object moves it there. */
  target: { day: string };
  /** A day of the month that shows now. */
  month: string;
  /**
   * Gets an entry of the list of months, to be given back as the month prop; without that the
   * pages near the new position would stay empty.
   */
  onMonth: (month: string) => void;
  onPressDay: (day: string) => void;
  types: TVisitTypes;
};

/** Five years back and five years on, a page for each month. */
export function MonthlyCalendarEventList({ target, month, onMonth, onPressDay, types }: TProps) {
  const dispatch = useDispatch();
  const filter = useSelector(selectStoreFilterCalendar);
  const { isLoading, hasFailed } = useProgress(monthlyCalendarVisitsFetch);
  // Two values run side by side: month decides at once which pages have content, asked follows
  // after the pause and decides what is requested.
  const [asked] = useDebounce(month, REST);
  // Selection and loading both hang on this object, so it may change only with the asked month or
  // the filter. A new one for each render would send a request each time.
  const search = useMemo(() => searchAround(asked, 0, filter), [asked, filter]);
  const days = useSelected(selectFoundDays, search);
  const load = useCallback(() => {
    const request = { params: search, timePeriod: ETimePeriod.TODAY, isMonthly: true };
    dispatch(monthlyCalendarVisitsFetch.request(request));
  }, [dispatch, search]);
  // Runs at first and then whenever search changes, so a new filter also loads the month again.
  useEffect(load, [load]);
  useNetworkReturn(load, !days);

  // Settled once, when the component mounts. Were the list built anew on a later day, every page
  // could move under the user's position.
  const [months] = useState(() => getListDateFromSelectedDay(getDayDate()));
  // Compares only year and month: 2025-03-31 finds the page of March 2025 whichever day stands for
  // it in the list.
  const indexOf = (wanted: string) =>
    months.findIndex((one) => one.slice(0, 7) === wanted.slice(0, 7));
  const shownIndex = indexOf(month);
  const askedIndex = indexOf(asked);
  // Stays 0 until the first layout, and the list isn't drawn before that.
  const [height, setHeight] = useState(0);
  const list = useRef<ComponentRef<typeof ScrollView>>(null);
  const goTo = (day: string) =>
    list.current?.scrollTo({ y: indexOf(day) * height, animated: false });
  // Holds the target that was last dealt with. Objects are compared, not days, so a new target
  // with the same day still brings the list back after the user has scrolled away.
  const shown = useRef(target);
  // Runs after every render, so that goTo works with the current height; the comparison makes it
  // do nothing unless the target is new. The first target isn't scrolled to here, since
  // onContentSizeChange places the list on month.
  useEffect(() => {
    if (shown.current === target) return;
    shown.current = target;
    goTo(target.day);
  });
  // The nearest page counts: at a height of 600, an offset of 36200 gives page 60 and 36350 gives
  // 61. Events within the page already shown report nothing.
  const followScroll = (event: NativeSyntheticEvent<NativeScrollEvent>) => {
    const y = scrolledTo(event);
    if (y === undefined) return;
    const index = Math.round(y / height);
    const next = months[index];
    if (next && index !== shownIndex) onMonth(next);
  };

  // An empty month would read as one without visits.
  if (hasFailed && !isLoading && !days) return <LoadFailed onRetry={load} />;
  return (
    <>
      {hasFailed && <RefreshFailed onRetry={load} />}
      <View
        style={styles.fill}
        onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
      >
        {height > 0 && (
          <ScrollView
            {...monthlyCalendarTestIds.List}
            // Pages of another height lie elsewhere.
            key={height}
            ref={list}
            onContentSizeChange={() => goTo(month)}
            pagingEnabled
            disableIntervalMomentum
            bounces={false}
            showsVerticalScrollIndicator={false}
            onScroll={followScroll}
            scrollEventThrottle={100}
          >
            {months.map((page, index) => {
              // The days belong to the asked month alone. While the user leafs on, the shown page
              // may be another one, and it gets neither these days nor the loading state.
              const isAsked = index === askedIndex;
              // All pages are there, so that a scroll always ends on one. Those near by have content.
              return (
                <View key={page} style={{ height }}>
                  {Math.abs(shownIndex - index) <= 1 && (
                    <MonthPage
                      month={page}
                      days={isAsked ? days : undefined}
                      isLoading={isAsked && isLoading}
                      types={types}
                      onPress={onPressDay}
                    />
                  )}
                </View>
              );
            })}
          </ScrollView>
        )}
      </View>
    </>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
