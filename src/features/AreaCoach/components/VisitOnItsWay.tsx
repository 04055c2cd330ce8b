/*
 * Fills the screen with a title, a percentage as text and as a bar, and the type and place of the
 * visit below. It keeps no state and asks for nothing: the bar moves when the caller passes
 * another percentage.
 */
import { StyleSheet, View } from 'react-native';
import { BaseText } from '@/components/text/BaseText';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { getSubTitleForVisit } from '../Visits/places';
import type { TVisitType } from '../Visits/types';
import { VisitTypeNameTag } from './VisitTypeNameTag';

type TProps = {
  title: string;
  /**
   * Goes as it is into the text, the bar's width and what a screen reader is told, so it should be
   * a whole number from 0 to 100. With 40 the text is "40%" and the bar covers two fifths of the
   * track.
   */
  percentage: number;
  /**
   * Without a type the tag shows the visit's own `visitTypeName`, with no icon or colour passed
   * on.
   */
  type?: Pick<TVisitType, 'name' | 'miniIconUrl' | 'backgroundColor'> | null;
  visit: Parameters<typeof getSubTitleForVisit>[0] & { visitTypeName: string };
};

/** Shows how far the back end is with a visit as a whole. */
export const VisitOnItsWay = ({ title, percentage, type, visit }: TProps) => (
  <View style={styles.screen}>
    <BaseText style={styles.title}>{title}</BaseText>
    <BaseText style={styles.percentage}>{`${percentage}%`}</BaseText>
    <View
      style={styles.track}
      role="progressbar"
      aria-label={title}
      aria-valuemin={0}
      aria-valuemax={100}
      aria-valuenow={percentage}
    >
      <View style={[styles.bar, { width: `${percentage}%` }]} />
    </View>
    <View style={styles.visit}>
      <VisitTypeNameTag
        label={type?.name ?? visit.visitTypeName}
        iconUrl={type?.miniIconUrl}
        color={type?.backgroundColor}
      />
      <BaseText style={styles.place}>{getSubTitleForVisit(visit)}</BaseText>
    </View>
  </View>
);

const styles = StyleSheet.create({
  screen: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 16,
    padding: 16,
    backgroundColor: colors.white,
  },
  title: { ...fonts.BOLD_20_30, textAlign: 'center' },
  percentage: fonts.MEDIUM_16_24,
  track: { width: '80%', height: 4, backgroundColor: colors.gray200 },
  bar: { height: 4, backgroundColor: colors.green500 },
  visit: { flexDirection: 'row', alignItems: 'center', gap: 8, maxWidth: '100%' },
  place: fonts.REGULAR_14_20,
});
