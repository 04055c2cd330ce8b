/*
 * Draws the table that rankings and other lists of scores are made of: a header with three column
 * titles, and a row for one restaurant or person. The row gets plain values and decides from what
 * is absent which parts to leave out, so one component serves ranked and unranked lists, with or
 * without a page behind them. Header and row are separate components that line up only through the
 * shared styles and the width of the place column.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { getIconForWinners } from '@/components/dashboard/places';
import { ForwardArrow } from '@/components/icons/ForwardArrow';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { AvatarByLetter } from '@/components/images/AvatarByLetter';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { decimalFormatter } from '@/utils/numbers';

/** What the columns are. */
export const LeaderboardHeader = () => (
  <View style={styles.header}>
    <BaseText numberOfLines={2} style={[styles.column, styles.placeTitle]}>
      {translate('mobile.coachDashboard.restaurantLeaderboard.detail.list.placeText')}
    </BaseText>
    <BaseText numberOfLines={2} style={[styles.column, styles.texts]}>
      {translate('mobile.coachDashboard.restaurantLeaderboard.detail.list.nameText')}
    </BaseText>
    <BaseText numberOfLines={2} style={[styles.column, styles.scoreTitle]}>
      {translate('mobile.coachDashboard.restaurantLeaderboard.detail.list.scoreText')}
    </BaseText>
  </View>
);

/**
 * Title is the one thing a row must have. The optional texts are left out when they are undefined
 * or empty, and take no room then.
 */
type TProps = {
  title: string;
  subtitle?: string;
  description?: string;
  /**
   * Zero is a score and is written; only undefined leaves the end of the row blank.
   */
  score?: number;
  /**
   * Shown as a cup where there is an icon for it, otherwise as the number. It is ignored when
   * hasPlace is false.
   */
  place?: number;
  /** For lists that aren't ranked. */
  hasPlace?: boolean;
  /** Of a person: their first letter stands beside the name. */
  firstName?: string;
  /** Absent where nothing is behind the row. */
  onPress?: () => void;
};

/** A restaurant or a person, with how good they are. */
export const LeaderboardItem = memo(function LeaderboardItem({
  title,
  subtitle,
  description,
  score,
  place,
  hasPlace = true,
  firstName,
  onPress,
}: TProps) {
  // The cup takes the number's spot on screen, but the accessibility label below still says the
  // number, since the icon alone wouldn't tell it.
  const cup = getIconForWinners(place);
  // Compared with undefined, not tested for truth, so that 0 gets formatted. The label then drops
  // whatever is empty: place 2, title "North", no subtitle and a written score of "87" are read as
  // "2, North, 87".
  const written = score === undefined ? undefined : decimalFormatter(score);
  return (
    <PressableOpacity
      disabled={!onPress}
      role={onPress ? 'button' : 'img'}
      accessibilityLabel={[hasPlace && place, title, subtitle, written].filter(Boolean).join(', ')}
      onPress={onPress}
      style={[styles.row, !hasPlace && styles.inset]}
    >
      {hasPlace && (
        <View style={styles.place}>
          {cup ? (
            <SvgIcon name={cup} width={24} height={24} />
          ) : (
            <BaseText style={fonts.MEDIUM_14_20}>{place}</BaseText>
          )}
        </View>
      )}
      {!!firstName && <AvatarByLetter name={firstName} />}
      <View style={[styles.texts, !!firstName && styles.besideAvatar]}>
        <BaseText numberOfLines={2} style={fonts.MEDIUM_16_24}>
          {title}
        </BaseText>
        {!!subtitle && <BaseText style={styles.hint}>{subtitle}</BaseText>}
        {!!description && (
          <BaseText numberOfLines={2} style={styles.hint}>
            {description}
          </BaseText>
        )}
      </View>
      <BaseText style={fonts.BOLD_16_24}>{written}</BaseText>
      {onPress && <ForwardArrow />}
    </PressableOpacity>
  );
});

/**
 * Measured from the edge of the row. Rows with a place have no padding at the start, while the
 * header has GRID_OFFSET_HORIZONTAL, so its title is narrower by just that much. Both columns end
 * 60 from the edge, and the names below start under their title.
 */
const PLACE_WIDTH = 60;

/**
 * A row pads only its end, because the place column brings its own room at the start. Without that
 * column, inset puts the padding back.
 */
const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingVertical: 8,
    paddingHorizontal: GRID_OFFSET_HORIZONTAL,
    borderBottomWidth: 1,
    borderColor: colors.gray200,
    backgroundColor: colors.white,
  },
  column: { ...fonts.REGULAR_12_16, color: colors.gray600 },
  placeTitle: { width: PLACE_WIDTH - GRID_OFFSET_HORIZONTAL },
  scoreTitle: { width: 86, textAlign: 'right' },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 64,
    paddingVertical: 12,
    paddingEnd: GRID_OFFSET_HORIZONTAL,
    backgroundColor: colors.white,
  },
  inset: { paddingStart: GRID_OFFSET_HORIZONTAL },
  place: { alignItems: 'center', width: PLACE_WIDTH },
  texts: { flex: 1 },
  besideAvatar: { marginStart: 4 },
  hint: { ...fonts.REGULAR_14_20, color: colors.gray600 },
});
