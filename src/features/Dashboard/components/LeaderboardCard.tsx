/*
 * Draws a place in the ranking as two halves side by side: the place itself with a line of text
 * below it, and two fixed sentences. It holds no state and loads nothing; what varies comes from
 * its two props.
 */
import { StyleSheet, View } from 'react-native';
import { getIconForWinners } from '@/components/dashboard/places';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { DEFAULT_BLANK } from '@/utils/constants';
import type { TPlace } from '../types';

/** Where the restaurant came last week. */
export function LeaderboardCard({ position, totalElements }: TPlace) {
  // A place without a cup is written out in large digits. They are hidden from screen readers,
  // because the text below is given the position again.
  const cup = getIconForWinners(position);
  return (
    <View style={styles.row}>
      <View style={styles.half}>
        <BaseText style={fonts.SEMIBOLD_14_20}>
          {translate('mobile.leaderboardCard.positionHeader')}
        </BaseText>
        <View style={styles.place}>
          {cup ? (
            <SvgIcon name={cup} width={40} height={40} />
          ) : (
            <BaseText aria-hidden style={styles.position}>
              {position}
            </BaseText>
          )}
          <BaseText style={styles.stats}>
            {translate('mobile.leaderboardCard.positionStats', {
              position,
              total: totalElements ?? DEFAULT_BLANK,
            })}
          </BaseText>
        </View>
      </View>
      <View style={styles.line} />
      <View style={styles.half}>
        <BaseText style={fonts.REGULAR_14_20}>
          {translate('mobile.leaderboardCard.description1')}
        </BaseText>
        <BaseText style={fonts.REGULAR_14_20}>
          {translate('mobile.leaderboardCard.description2')}
        </BaseText>
      </View>
    </View>
  );
}

/**
 * The lineHeight has to come after the spread of BOLD_32_48 to win over it. At 40 it equals the
 * height of the cup, so a number takes as much room as a picture.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 16 },
  half: { flex: 1, gap: 8 },
  line: { width: 1, backgroundColor: colors.gray200 },
  place: { alignItems: 'center', padding: 8, borderRadius: 8, backgroundColor: colors.gray100 },
  position: { ...fonts.BOLD_32_48, lineHeight: 40 },
  stats: { ...fonts.REGULAR_12_16, textTransform: 'uppercase', textAlign: 'center' },
});
