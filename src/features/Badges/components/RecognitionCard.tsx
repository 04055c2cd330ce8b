/*
 * Shows one recognition as a card: award picture, category, date, title and giver, with the note
 * below. A press hands the feed id to the caller, which decides where it leads. The note arrives
 * as markup and is reduced to its plain text before it is cut to two lines.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { AwardBadgeImage } from '@/components/images/AwardBadgeImage';
import { ListItemSeparator } from '@/components/ListItemSeparator';
import { BaseText } from '@/components/text/BaseText';
import { readMarkup } from '@/features/ActivityFeed/text/markup';
import type { TUserRecognition } from '@/features/ActivityFeed/types';
import { date } from '@/i18n/dates';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { BORDER_VERTICAL, GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { DATE_FORMAT } from '@/utils/time';

/**
 * The handler gets the feedId as its argument, so one function can serve all cards. It has to stay
 * the same between renders for memo to have an effect.
 */
type TProps = { recognition: TUserRecognition; onPress: (feedId: string) => void };

/** What a colleague gave an award for. */
export const RecognitionCard = memo(function RecognitionCard({ recognition, onPress }: TProps) {
  const { feedId, badgeName, badgeCategoryName, recognizedAt, recognizedBy, content } = recognition;
  // Without recognizedAt the place of the date stays empty, and nothing is formatted. The giver's
  // name is nested in the text before it, so both wrap as one sentence; JSX drops the line break
  // between them, so a space before the name has to come from the translation.
  return (
    <PressableOpacity onPress={() => onPress(feedId)} style={styles.card}>
      <View style={styles.row}>
        <AwardBadgeImage iconUrl={recognition.imageUrl} />
        <View style={styles.texts}>
          <View style={styles.heading}>
            <BaseText style={styles.category}>{badgeCategoryName}</BaseText>
            <BaseText style={fonts.REGULAR_12_16}>
              {recognizedAt && date(recognizedAt).format(DATE_FORMAT)}
            </BaseText>
          </View>
          <BaseText style={styles.title}>{badgeName}</BaseText>
          <BaseText style={styles.giver}>
            {translate('mobile.badges.badge.givenBy')}
            <BaseText style={styles.name}>{recognizedBy}</BaseText>
          </BaseText>
        </View>
      </View>
      <ListItemSeparator hasPaddingHorizontal={false} />
      <BaseText numberOfLines={2} style={styles.note}>
        {readMarkup(content).text}
      </BaseText>
    </PressableOpacity>
  );
});

/**
 * Only the category may shrink in its row, so a long one wraps and the date keeps its width.
 */
const styles = StyleSheet.create({
  card: {
    ...BORDER_VERTICAL,
    gap: 12,
    paddingVertical: 16,
    paddingHorizontal: GRID_OFFSET_HORIZONTAL,
    backgroundColor: colors.white,
  },
  row: { flexDirection: 'row', gap: 16 },
  texts: { flex: 1, gap: 4 },
  heading: { flexDirection: 'row', justifyContent: 'space-between', gap: 8 },
  category: { ...fonts.REGULAR_12_16, flexShrink: 1, textTransform: 'uppercase' },
  title: { ...fonts.BOLD_16_24, color: colors.black, textTransform: 'uppercase' },
  giver: fonts.REGULAR_14_20,
  name: { color: colors.black },
  // As its own script runs, whatever the reader's.
  note: { ...fonts.REGULAR_14_20, textAlign: 'auto' },
});
