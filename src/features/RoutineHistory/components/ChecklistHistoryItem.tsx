import { memo } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { ECountryIsoCode } from '@/auth/profile/constants';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { ListItemSeparator } from '@/components/ListItemSeparator';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { BORDER_VERTICAL, GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { DEFAULT_BLANK } from '@/utils/constants';
import { parseZoneDate } from '@/utils/dates';
import { DATE_FORMAT, TIME_FORMAT } from '@/utils/time';
import { statusToIconMapping, statusToLabelMapping } from '../status';
import { getFormattedSubmitted } from '../submitted';
import { Row } from './Row';

const TWELVE_HOUR_FORMAT = 'hh:mm A';

type TProps = {
  category?: string | null;
  qualifier?: string | null;
  name?: string;
  /** Who led the shift. */
  lead?: string;
  submittedBy?: string;
  status?: string;
  dueDate?: string | null;
  submitTimestamp?: string | null;
  /** A form done when needed: it has no due time to be early or late for. */
  successRoutine?: boolean;
  /** In a list over several restaurants. */
  storeName?: string;
  countryIsoCode?: string;
  containerStyle?: StyleProp<ViewStyle>;
};

/** What a past routine was, how it ended, and who did it. All times are the restaurant's. */
export const ChecklistHistoryItem = memo(function ChecklistHistoryItem({
  category,
  qualifier,
  name = '',
  lead = DEFAULT_BLANK,
  submittedBy = DEFAULT_BLANK,
  status,
  dueDate,
  submitTimestamp,
  successRoutine = false,
  storeName,
  countryIsoCode,
  containerStyle,
}: TProps) {
  const timeFormat = countryIsoCode === ECountryIsoCode.USA ? TWELVE_HOUR_FORMAT : TIME_FORMAT;
  const dueDay = parseZoneDate(successRoutine ? submitTimestamp : dueDate, DATE_FORMAT);
  const submitted = successRoutine
    ? parseZoneDate(submitTimestamp, timeFormat)
    : getFormattedSubmitted(submitTimestamp, dueDate);
  const label = (key: string) => translate(`mobile.checklists.historyTab.cardLabels.${key}`);

  return (
    <View style={[styles.card, containerStyle]}>
      <View style={styles.head}>
        <View style={styles.titles}>
          {category && (
            <BaseText style={styles.category}>
              {[category, qualifier].filter(Boolean).join(' - ')}
            </BaseText>
          )}
          <BaseText style={styles.name}>{storeName ? `${name} @ ${storeName}` : name}</BaseText>
        </View>
        <View style={styles.status}>
          <BaseText style={styles.statusText}>{statusToLabelMapping(status)}</BaseText>
          <SvgIcon name={statusToIconMapping(status)} width={20} height={25} />
        </View>
      </View>
      <ListItemSeparator hasPaddingHorizontal={false} containerStyle={styles.line} />
      <Row labelText={label('lead')} valueText={lead} numberOfLines={2} />
      {submittedBy !== DEFAULT_BLANK && (
        <Row labelText={label('submittedBy')} valueText={submittedBy} numberOfLines={2} />
      )}
      <Row labelText={label('due')} valueText={`${dueDay} ${parseZoneDate(dueDate, timeFormat)}`} />
      {submitted !== DEFAULT_BLANK && <Row labelText={label('submitted')} valueText={submitted} />}
    </View>
  );
});

const styles = StyleSheet.create({
  card: { ...BORDER_VERTICAL, padding: GRID_OFFSET_HORIZONTAL, backgroundColor: colors.white },
  head: { flexDirection: 'row', gap: 8 },
  titles: { flex: 1 },
  category: { ...fonts.MEDIUM_10_20, color: colors.gray500 },
  name: fonts.BOLD_16_24,
  status: { flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-start', gap: 4 },
  statusText: { ...fonts.BOLD_10_20, textTransform: 'uppercase' },
  line: { marginVertical: 8 },
});
