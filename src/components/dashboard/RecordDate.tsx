import type { StyleProp, TextStyle } from 'react-native';
import { BaseText } from '@/components/text/BaseText';
import { date } from '@/i18n/dates';
import { translate } from '@/i18n/translate';

/** Metrics whose value holds as of a day. */
export const recordDateMetrics: readonly string[] = ['tm_mat', 'tm_turnover'];

type TProps = { recordDate?: string; technicalName?: string; style?: StyleProp<TextStyle> };

/** "(as of Mar, 05)", where the day matters. */
export function RecordDate({ recordDate, technicalName = '', style }: TProps) {
  if (!recordDate || !recordDateMetrics.includes(technicalName)) return null;
  const day = date(recordDate).format('MMM, DD');
  return (
    <BaseText style={style}>{`(${translate('mobile.dashboard.metricCell.asOf')} ${day})`}</BaseText>
  );
}
