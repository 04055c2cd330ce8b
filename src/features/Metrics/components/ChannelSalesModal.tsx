/*
 * Opens a modal listing the sales of each channel at one point of a chart. The hook gives its
 * caller a function that takes a test for points, picks the first match in each channel, and makes
 * the title and table rows from what it found. Both are finished before the modal is dispatched,
 * so an open modal goes on showing the figures from the moment of the press, even if the store
 * changes meanwhile.
 */
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useDispatch } from 'react-redux';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { openModal } from '@/components/modals/actions';
import { EModals } from '@/components/modals/constants';
import { ModalTitle } from '@/components/modals/frames/ModalTitle';
import { useCloseModal } from '@/components/modals/hooks';
import { date, dateNow } from '@/i18n/dates';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import {
  DATE_SEPARATED_BY_COMMA_FORMAT,
  SHORT_TIME_FORMAT,
  WEEK_DAY_NAME_FORMAT,
} from '@/utils/time';
import { ESalesByChannelPeriod } from '../constants';
import type { TChannelSalesPoint, TPreparedSales } from '../salesCharts';
import { SalesByChannelTable } from './SalesByChannelTable';

const { Today, LastWeek, LastSixWeeks } = ESalesByChannelPeriod;

/**
 * Without a moment the title falls back on the present, so there is a heading even when no channel
 * has a matching point.
 */
function getTitle(period: ESalesByChannelPeriod, moment: string | undefined) {
  const start = moment ? date(moment) : dateNow();
  const day = start.format(DATE_SEPARATED_BY_COMMA_FORMAT);
  const weekDay = start.format(WEEK_DAY_NAME_FORMAT);
  const name = (key: string, text: string) =>
    translate(`mobile.metrics.forecast.chart.channel.history.table.modal.title.${key}`, {
      weekDay: text,
    });
  switch (period) {
    // The day is written once, that of the start. A point at 23:00 gives that day, 23:00 and
    // midnight, joined by dashes.
    case Today: {
      const hours = [start, start.add(1, 'hour')].map((hour) => hour.format(SHORT_TIME_FORMAT));
      return [day, ...hours].join(' - ');
    }
    case LastSixWeeks:
      return name('sixWeeks', weekDay);
    case LastWeek:
      return name('week', `${weekDay} ${day}`);
    // One week of last year, no average of all.
    default:
      return `${weekDay}, ${day}`;
  }
}

/**
 * The table's own title is replaced by a plain string, which ChannelSales wraps in a ModalTitle
 * itself.
 */
type TProps = Omit<Parameters<typeof SalesByChannelTable>[0], 'title'> & { title: string };

/**
 * The backdrop takes the height that the panel leaves, so a press above the panel closes the
 * modal. An inset of 34 at the bottom gives the panel a padding of 50.
 */
function ChannelSales({ title, ...table }: TProps) {
  const close = useCloseModal();
  const { bottom } = useSafeAreaInsets();
  return (
    <>
      <PressableOpacity
        accessibilityLabel={translate('common.close')}
        activeOpacity={1}
        onPress={close}
        style={styles.backdrop}
      />
      <View style={[styles.panel, { paddingBottom: bottom + 16 }]}>
        <SalesByChannelTable
          {...table}
          title={<ModalTitle style={styles.title}>{title}</ModalTitle>}
        />
      </View>
    </>
  );
}

/** Shows what each channel sold in an hour, or on a weekday. */
export function useChannelSales(
  { channelsGraphData }: TPreparedSales,
  period: ESalesByChannelPeriod,
  currency?: string,
) {
  const dispatch = useDispatch();
  return (isMeant: (point: TChannelSalesPoint) => boolean) => {
    // A channel without a match stays in the list with an undefined point, so the table has a row
    // for it too.
    const found = Object.entries(channelsGraphData).map(([channel, points]) => ({
      channel,
      point: points.find(isMeant),
    }));
    // Takes the date from the first channel that has a point, since the first channel in the list
    // may have none.
    const title = getTitle(period, found.find(({ point }) => point)?.point?.date);
    // No point gives 0 for both figures. A point without an amount also gives 0 sales, but its
    // percentage is passed on as it is, so an unknown share isn't turned into 0.
    const rows = found.map(({ channel, point }) => ({
      channel,
      sales: point?.sales ?? 0,
      percentage: point ? point.percentage : 0,
    }));
    dispatch(
      openModal({
        name: EModals.FULLSCREEN,
        params: {
          needWrapper: false,
          containerStyle: styles.page,
          renderComponent: () => (
            <ChannelSales title={title} salesByChannel={rows} currency={currency} />
          ),
        },
      }),
    );
  };
}

const styles = StyleSheet.create({
  page: { backgroundColor: colors.transparent },
  backdrop: { flex: 1, backgroundColor: colors.black87, opacity: 0.9 },
  panel: { alignItems: 'center', backgroundColor: colors.white },
  title: { ...fonts.SEMIBOLD_16_24, marginBottom: 12, color: colors.grey70, textAlign: 'center' },
});
