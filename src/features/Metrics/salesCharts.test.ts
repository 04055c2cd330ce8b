/*
 * Checks the chart helpers against a clock set by hand: where the two charts open at various times
 * of day, and how sales by hour or weekday are prepared.
 */
import { setClock } from '@/utils/clock';
import {
  getChartZoomXDomains,
  getPreparedSalesByChannelData,
  getSalesByChannelGraphZoomXDomains,
} from './salesCharts';

afterEach(() => setClock());

// At 14:30 the tracker starts at 14.5 - 2 = 12.5, and the channels at 11.5, cut down to 11. Before
// 2 both start at 0. At 17:30 only the longer window of 7 hours would pass midnight, so it is held
// at 17 to 24.
it.each([
  ['01:59', [0, 5], [0, 7]],
  ['14:30', [12.5, 17.5], [11, 18]],
  ['17:30', [15.5, 20.5], [17, 24]],
  ['19:01', [19, 24], [17, 24]],
])('opens the charts around the present: at %s', (time, tracker, channels) => {
  // Without an offset the time is read as local, which matches the local hours the helpers work
  // with.
  setClock(() => Date.parse(`2026-03-04T${time}:00`));
  expect(Object.values(getChartZoomXDomains())).toEqual(tracker);
  expect(Object.values(getSalesByChannelGraphZoomXDomains())).toEqual(channels);
});

const channel = (name: string, ...sales: [value: string, total: number][]) => ({
  name,
  total: 0,
  share: 0,
  sales: sales.map(([value, total]) => ({ total, share: 0, timeUnit: { value } })),
});
const prepare = (to: string, ...channels: ReturnType<typeof channel>[]) =>
  getPreparedSalesByChannelData({ channels, period: { from: '2026-03-02', to } });

it('puts a day’s sales in the order of its hours, and adds up the weekdays of longer periods', () => {
  const today = prepare('2026-03-02', channel('Delivery', ['13', 5], ['9', 4], ['soon', 3]));
  expect(today.channelsGraphData.Delivery?.map(({ timeUnitValue }) => timeUnitValue)).toEqual([
    '9',
    '13',
  ]);
  expect(today.generalChannelsData).toEqual([]);

  const week = prepare(
    '2026-03-08',
    channel('Delivery', ['Tue', 10.6], ['Mon', 1]),
    channel('Kiosk', ['Tue', 2.4]),
  );
  // Tuesday is 11 + 2 = 13, as 10.6 and 2.4 are rounded before they are added.
  expect(week.generalChannelsData.map(({ sales }) => sales)).toEqual([1, 13, 0, 0, 0, 0, 0]);
  expect(week.channelsGraphData.Delivery?.map(({ date }) => new Date(date).getDate())).toEqual([
    2, 3,
  ]);
});
