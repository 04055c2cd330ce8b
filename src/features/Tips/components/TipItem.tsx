/*
 * Draws a tip in a list by filling `TipRow` with two things: the average rating as its content and
 * a completed mark as its footer. The tip itself carries both facts, so nothing is read from the
 * store here.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { BaseText } from '@/components/text/BaseText';
import { POINT_NUMBER_FALLBACK, Point } from '@/components/text/Point';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { ETipEventLogger } from '../constants';
import { isCompleted } from '../selectors';
import type { TTip } from '../types';
import { TipRow } from './TipRow';

/**
 * A rating of 0 means that there is none yet: the fallback text, the small variant and a label of
 * its own take the number's place. A 4.5 shows as active, at medium size.
 */
const Rating = ({ rating }: { rating: number }) => (
  <Point
    point={rating}
    active={rating > 0}
    inActivePointText={POINT_NUMBER_FALLBACK}
    variant={rating > 0 ? 'md' : 'sm'}
    iconPosition="end"
    textStyle={fonts.SEMIBOLD_16_24}
    aria-label={
      rating > 0
        ? translate('mobile.tips.rating', { rating })
        : translate('mobile.tips.rating.none')
    }
  />
);

const Completed = () => (
  <View style={styles.completed}>
    <SvgIcon name={AppIcons.CheckMarkYes} width={20} height={20} />
    <BaseText style={styles.text}>{translate('mobile.opportunities.status.completed')}</BaseText>
  </View>
);

/** A tip with what people think of it, and whether the user has read it. */
export const TipItem = memo(function TipItem({ tip, isSaved }: { tip: TTip; isSaved?: boolean }) {
  // Under `memo` this runs again only when `tip` or `isSaved` is a different value, so a new
  // rating or status has to arrive in a new tip object.
  return (
    <TipRow
      tip={tip}
      where={ETipEventLogger.TipAccessATipFromCategory}
      pictureWidth={100}
      isSaved={isSaved}
      footer={isCompleted(tip) && <Completed />}
    >
      <Rating rating={tip.averageRating} />
    </TipRow>
  );
});

const styles = StyleSheet.create({
  completed: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  text: { ...fonts.REGULAR_14_20, color: colors.gray500 },
});
