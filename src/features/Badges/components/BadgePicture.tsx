/*
 * Shows a badge as its SVG once that has been loaded, and otherwise as a letter on a disc, covered
 * by a skeleton while loading goes on. A count above one adds a ball in the corner and a phrase to
 * the spoken label.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { SvgXml } from 'react-native-svg';
import { useIconLoaded } from '@/components/hooks/useIconLoaded';
import { Skeleton } from '@/components/skeleton/Skeleton';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { BadgeMiniBall, badgeComponentTestIDs } from './BadgeMiniBall';

const BADGE_SIZE = 96;
/**
 * Also the shape of a badge in the loading skeletons of the carousel and the widget, so a change
 * of size here reaches them too.
 */
export const BADGE_BONE = { width: BADGE_SIZE, height: BADGE_SIZE, borderRadius: BADGE_SIZE / 2 };

type TProps = { iconUrl?: string; title: string; totalAchievement?: number };

/** A badge's round picture, or its first letter. A ball says how many times it was earned. */
export const BadgePicture = memo(function BadgePicture({
  iconUrl,
  title,
  totalAchievement = 0,
}: TProps) {
  const { xml, imageLoaded } = useIconLoaded(iconUrl);
  // False for a count of 0 or 1, and the label's filter then drops it, leaving the title without a
  // trailing comma.
  const times =
    totalAchievement > 1 && translate('mobile.badges.earned', { count: totalAchievement });
  // The whole picture is one accessible element, so its label has to carry the count that the ball
  // shows. Spreading the title splits it by code points, so a leading emoji isn't cut in half; an
  // empty title gives no letter.
  return (
    <View
      {...badgeComponentTestIDs.Container}
      accessible
      role="img"
      aria-label={[title, times].filter(Boolean).join(', ')}
    >
      {xml ? (
        <SvgXml
          {...badgeComponentTestIDs.SvgBadge}
          xml={xml}
          width={BADGE_SIZE}
          height={BADGE_SIZE}
        />
      ) : (
        <Skeleton
          {...badgeComponentTestIDs.BadgeSkeleton}
          isLoading={!imageLoaded}
          layout={[BADGE_BONE]}
        >
          <View {...badgeComponentTestIDs.UnknownBadge} style={[BADGE_BONE, styles.unknown]}>
            <BaseText style={styles.letter}>{[...title][0]}</BaseText>
          </View>
        </Skeleton>
      )}
      {totalAchievement > 1 && (
        <BadgeMiniBall number={totalAchievement} containerStyle={styles.ball} />
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  unknown: {
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: colors.gray200,
    backgroundColor: colors.primary100,
  },
  letter: { ...fonts.BOLD_24_32, textTransform: 'uppercase' },
  ball: { position: 'absolute', end: 0, bottom: 0 },
});
