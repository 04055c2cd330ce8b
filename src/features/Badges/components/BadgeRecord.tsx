/*
 * Lays out one badge as a card: period, picture, category, title with points, description, and
 * progress under a separator. The same content goes into a pressable or a plain view, depending on
 * whether the caller passes onPress. Picture and progress are left to their own components, which
 * get their values from the same record.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { ListItemSeparator } from '@/components/ListItemSeparator';
import { BaseText } from '@/components/text/BaseText';
import { PointsFor } from '@/features/Points/components/PointsFor';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { BORDER_VERTICAL, GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { DEFAULT_BLANK } from '@/utils/constants';
import { createParentTestIDObject } from '@/utils/testIds';
import type { TBadgeId, TBadgeRecord } from '../types';
import { BadgePicture } from './BadgePicture';
import { BadgeProgress } from './BadgeProgress';

const testIDs = createParentTestIDObject('BadgeRecord', [
  'BadgeCategory',
  'BadgeTitle',
  'BadgeSubtitle',
]);

/**
 * Without onPress the card is not pressable. With it, the handler receives the badge's id, so one
 * function can serve a whole list; it should keep its identity between renders, or memo can't
 * spare the cards a new render.
 */
type TProps = { badge: TBadgeRecord; onPress?: (id: TBadgeId) => void };

/** What a badge asks for, what it earns, and how far somebody is with it. */
export const BadgeRecord = memo(function BadgeRecord({ badge, onPress }: TProps) {
  // Empty texts count as missing: the blanks below are chosen with ||, so '' gives DEFAULT_BLANK
  // as undefined would. The picture gets the title as it came, so the blank never turns into its
  // letter.
  const { id, title, category, description, calculationPeriod, totalAchievement } = badge;
  // Built once for both wrappers below, so the card looks the same whether or not it can be
  // pressed. The points are shown as disabled as long as the badge has been earned zero times.
  const content = (
    <>
      <BaseText style={styles.tag}>{calculationPeriod || DEFAULT_BLANK}</BaseText>
      <View style={styles.row}>
        <BadgePicture title={title} iconUrl={badge.iconUrl} totalAchievement={totalAchievement} />
        <View style={styles.texts}>
          <BaseText nativeComponentTestProps={testIDs.BadgeCategory} style={styles.category}>
            {category || DEFAULT_BLANK}
          </BaseText>
          <View style={styles.heading}>
            <BaseText nativeComponentTestProps={testIDs.BadgeTitle} style={styles.title}>
              {title || DEFAULT_BLANK}
            </BaseText>
            <PointsFor
              reason={badge.pointRef}
              variant="md"
              spaceBetween={4}
              disabled={totalAchievement === 0}
            />
          </View>
          <BaseText nativeComponentTestProps={testIDs.BadgeSubtitle} style={fonts.REGULAR_14_20}>
            {description || DEFAULT_BLANK}
          </BaseText>
        </View>
      </View>
      <ListItemSeparator hasPaddingHorizontal={false} />
      <BadgeProgress {...badge} />
    </>
  );
  return onPress ? (
    <PressableOpacity onPress={() => onPress(id)} style={styles.card}>
      {content}
    </PressableOpacity>
  ) : (
    <View style={styles.card}>{content}</View>
  );
});

/**
 * The tag's negative end margin cancels the card's horizontal padding, so that it touches the
 * card's edge; the two must change together. The card has no top padding of its own, which lets
 * the tag sit right at the top.
 */
const styles = StyleSheet.create({
  card: {
    ...BORDER_VERTICAL,
    gap: 12,
    paddingHorizontal: GRID_OFFSET_HORIZONTAL,
    paddingBottom: 16,
    backgroundColor: colors.white,
  },
  tag: {
    ...fonts.REGULAR_12_16,
    alignSelf: 'flex-end',
    marginEnd: -GRID_OFFSET_HORIZONTAL,
    paddingVertical: 4,
    paddingHorizontal: 12,
    color: colors.black,
    backgroundColor: colors.gray200,
  },
  row: { flexDirection: 'row', gap: 16 },
  texts: { flex: 1, gap: 2 },
  category: { ...fonts.REGULAR_12_16, textTransform: 'uppercase' },
  heading: { flexDirection: 'row', alignItems: 'flex-start', gap: 8 },
  title: { ...fonts.BOLD_16_24, flex: 1, color: colors.black, textTransform: 'uppercase' },
});
