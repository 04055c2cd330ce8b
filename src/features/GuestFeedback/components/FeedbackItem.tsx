/*
 * Draws one guest comment as a card, with the provider's logo, the stars and the date at its head.
 * What follows depends on how many questions have an answer: none leaves just the head, one shows
 * its text, and several are replaced by a link to the details screen. The skeleton shares the
 * card's style, so that the loading state has the same frame.
 */
import { memo } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { ImageWithPlaceholder } from '@/components/photos/ImageWithPlaceholder';
import { Skeleton, type TBone } from '@/components/skeleton/Skeleton';
import { BaseText } from '@/components/text/BaseText';
import { EDashboardNavigatorRoutes } from '@/features/Dashboard/constants';
import { date } from '@/i18n/dates';
import { translate } from '@/i18n/translate';
import { navigate } from '@/navigation/service';
import { IS_RTL } from '@/platform/facts';
import { colors, temporaryColors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { DATE_FORMAT } from '../constants';
import type { TStoreFeedback } from '../types';
import { RatingBar } from './RatingBar';

/**
 * Half the size serves as the corner radius, so a logo of 24 gets a radius of 12 and is round.
 */
const LOGO_SIZE = 24;

/** Where a comment came from. */
export const ProviderLogo = ({ uri, size = LOGO_SIZE }: { uri?: string; size?: number }) => (
  <ImageWithPlaceholder
    source={{ uri }}
    resizeMode="contain"
    isShowActivity={false}
    placeholderSize={size}
    borderRadius={size / 2}
    style={{ width: size, height: size }}
  />
);

/**
 * The style is applied after the card's own, so a caller can override width or height. Since the
 * component is memoized, an object created anew on each render would defeat that; pass one from a
 * StyleSheet.
 */
type TProps = {
  feedback: TStoreFeedback;
  /** Cuts a long comment off. */
  numberOfLines?: number;
  style?: StyleProp<ViewStyle>;
};

/** A guest's comment. One with several answers leads to all of them. */
export const FeedbackItem = memo(function FeedbackItem({
  feedback: { responseId, providerIconUrl, overallSatisfaction, responseDateTime, questions },
  numberOfLines,
  style,
}: TProps) {
  // Unanswered questions drop out, because flatMap flattens the empty array to nothing. Answers of
  // "Good", undefined and "" leave answer as "Good" and others empty, so the text is shown; "Good"
  // and "Slow" leave one in others, and the card becomes a link.
  const [answer, ...others] = questions.flatMap(({ answerValue }) => answerValue || []);
  const hasMore = others.length > 0;
  // Built once and put into either wrapper below. The double negation on the date keeps an empty
  // string from being rendered outside a text element.
  const content = (
    <>
      <View style={styles.head}>
        <ProviderLogo uri={providerIconUrl} />
        <RatingBar rating={overallSatisfaction} />
        <View style={styles.divider} />
        {!!responseDateTime && (
          <BaseText style={styles.date}>{date(responseDateTime).format(DATE_FORMAT)}</BaseText>
        )}
      </View>
      {hasMore ? (
        <View style={styles.more}>
          <BaseText style={fonts.REGULAR_14_20}>
            {translate('mobile.storeFeedback.item.viewFullResponses')}
          </BaseText>
          <SvgIcon name={AppIcons.ChevronForward} width={16} height={16} isRTL={IS_RTL} />
        </View>
      ) : (
        !!answer && (
          <BaseText numberOfLines={numberOfLines} style={fonts.REGULAR_14_20}>
            {answer}
          </BaseText>
        )
      )}
    </>
  );
  // With nothing more to read, the card is a plain view and takes no presses. The details screen
  // gets just the responseId and looks the comment up in the store.
  if (!hasMore) return <View style={[styles.card, style]}>{content}</View>;
  return (
    <PressableOpacity
      activeOpacity={1}
      onPress={() => navigate(EDashboardNavigatorRoutes.FEEDBACK_DETAILS, { responseId })}
      style={[styles.card, style]}
    >
      {content}
    </PressableOpacity>
  );
});

/**
 * In the bones below, keys after the spread win: the first line gets a marginTop of 12 instead of
 * 4, and the last a width of 30%.
 */
const line = { height: 16, marginTop: 4 };
const bones: readonly TBone[] = [
  { width: 220, height: 20 },
  { ...line, marginTop: 12 },
  line,
  line,
  { ...line, width: '30%' },
];

export const FeedbackItemSkeleton = ({ style }: Pick<TProps, 'style'>) => (
  <Skeleton isLoading layout={bones} containerStyle={[styles.card, style]} />
);

const styles = StyleSheet.create({
  card: { gap: 12, padding: 12, borderRadius: 8, backgroundColor: temporaryColors.gray50 },
  head: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
  divider: { width: 1, height: 12, backgroundColor: colors.gray300 },
  date: { ...fonts.REGULAR_12_16, color: colors.gray600 },
  more: { flexDirection: 'row', alignItems: 'center', gap: 4 },
});
