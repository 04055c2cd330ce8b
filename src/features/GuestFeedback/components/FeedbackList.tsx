/*
 * Shows the latest guest comments as a section of the dashboard. The request for the given store
 * is made here, but its result arrives another way: the saga loads it, the reducer files it under
 * the store's id, and the parent selects it and passes it in as feedbacks. From there the section
 * shows placeholders, the empty message or a row of cards with a link to the full list. Both the
 * placeholders and the real cards use the same item style, so the layout holds still when the data
 * arrives.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { useRequest } from '@/components/hooks/useRequest';
import { ForwardArrow } from '@/components/icons/ForwardArrow';
import { Loaded } from '@/components/status/Loaded';
import { BaseText } from '@/components/text/BaseText';
import { EDashboardNavigatorRoutes } from '@/features/Dashboard/constants';
import { translate } from '@/i18n/translate';
import { navigate } from '@/navigation/service';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { DEFAULT_HIT_SLOP, GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { widgetFeedbackFetch } from '../actions';
import type { TStoreFeedback } from '../types';
import { FeedbackItem, FeedbackItemSkeleton } from './FeedbackItem';
import { RatingBar } from './RatingBar';

/**
 * Two cards of 284 with a gap of 4 take 572 points, more than most phones are wide. The row cuts
 * off what sticks out, which looks like the scrolling row that replaces it.
 */
const Placeholders = () => (
  <View style={styles.placeholders}>
    <FeedbackItemSkeleton style={styles.item} />
    <FeedbackItemSkeleton style={styles.item} />
  </View>
);

/**
 * The grey sample card is decoration that imitates a comment, so it is hidden from screen readers
 * and the two texts below carry the message. Its rating has to be 0 and not left out: RatingBar
 * draws empty stars for 0 but nothing at all for undefined.
 */
const NoFeedback = () => (
  <View style={styles.empty}>
    <View aria-hidden style={styles.sample}>
      <View style={styles.sampleHead}>
        <View style={styles.avatar} />
        <RatingBar rating={0} />
      </View>
      <View style={styles.line} />
      <View style={[styles.line, styles.shortLine]} />
    </View>
    <BaseText style={styles.emptyTitle}>
      {translate('mobile.dashboard.guest.comments.empty')}
    </BaseText>
    <BaseText style={styles.emptyText}>
      {translate('mobile.dashboard.guest.comment.will.appear.here')}
    </BaseText>
  </View>
);

/**
 * Expects at least one comment, as FeedbackList handles the empty case. It shows all it is given,
 * so the caller sets the limit. Four lines of text at most keep the cards of similar height; the
 * whole text is for the full list.
 */
const Latest = ({ feedbacks }: { feedbacks: readonly TStoreFeedback[] }) => (
  <>
    <BaseText style={styles.subtitle}>
      {translate('mobile.dashboard.recent.guest.comments.overview')}
    </BaseText>
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      contentContainerStyle={styles.items}
    >
      {feedbacks.map((feedback) => (
        <FeedbackItem
          key={feedback.responseId}
          feedback={feedback}
          numberOfLines={4}
          style={styles.item}
        />
      ))}
    </ScrollView>
    <PressableOpacity
      hitSlop={DEFAULT_HIT_SLOP}
      onPress={() => navigate(EDashboardNavigatorRoutes.FEEDBACK_LIST)}
      style={styles.all}
    >
      <BaseText style={styles.allText}>
        {translate('mobile.dashboard.see.all.guest.comments')}
      </BaseText>
      <ForwardArrow width={10} height={10} color={colors.primary500} />
    </PressableOpacity>
  </>
);

/**
 * An undefined feedbacks means that nothing has been loaded for the store yet, whereas an empty
 * array means that there are no comments. Don't default it to [], or the empty message could take
 * the place of the placeholders.
 */
type TProps = { storeId: number; feedbacks?: readonly TStoreFeedback[] };

/** What guests said last about the restaurant. */
export const FeedbackList = ({ storeId, feedbacks }: TProps) => (
  <View style={styles.card}>
    <BaseText role="heading" style={styles.title}>
      {translate('mobile.dashboard.guest.comments')}
    </BaseText>
    <Loaded
      {...useRequest(widgetFeedbackFetch, { storeId })}
      data={feedbacks}
      skeleton={<Placeholders />}
    >
      {(latest) => (latest.length > 0 ? <Latest feedbacks={latest} /> : <NoFeedback />)}
    </Loaded>
  </View>
);

/**
 * Shared by the shapes of the sample card, to set them off from its lighter gray100 background.
 */
const GREY = colors.gray200;

/**
 * The cards have a fixed width and may not shrink, so the row overflows and scrolls instead of
 * squeezing them. The minHeight lets a card with a short comment, or none, keep the size of its
 * neighbours.
 */
const styles = StyleSheet.create({
  card: {
    marginTop: 8,
    borderTopWidth: 1,
    borderBottomWidth: 1,
    borderColor: colors.gray200,
    backgroundColor: colors.white,
  },
  title: { ...fonts.SEMIBOLD_16_24, padding: GRID_OFFSET_HORIZONTAL, letterSpacing: 0.5 },
  subtitle: { ...fonts.REGULAR_14_20, paddingHorizontal: GRID_OFFSET_HORIZONTAL },
  placeholders: {
    flexDirection: 'row',
    gap: 4,
    // With the lines above and below the comments.
    marginBottom: 40,
    padding: GRID_OFFSET_HORIZONTAL,
    overflow: 'hidden',
  },
  items: { gap: 4, padding: GRID_OFFSET_HORIZONTAL },
  item: { flexShrink: 0, width: 284, minHeight: 156 },
  all: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 44,
    marginHorizontal: GRID_OFFSET_HORIZONTAL,
    borderTopWidth: 1,
    borderColor: colors.gray200,
  },
  allText: { ...fonts.SEMIBOLD_14_20, color: colors.primary500 },
  empty: { alignItems: 'center', gap: 4, padding: GRID_OFFSET_HORIZONTAL },
  sample: {
    gap: 12,
    width: 220,
    marginBottom: 12,
    padding: 12,
    borderRadius: 8,
    backgroundColor: colors.gray100,
  },
  sampleHead: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  avatar: { width: 24, height: 24, borderRadius: 12, backgroundColor: GREY },
  line: { height: 8, borderRadius: 4, backgroundColor: GREY },
  shortLine: { width: '60%' },
  emptyTitle: { ...fonts.SEMIBOLD_16_24, textAlign: 'center' },
  emptyText: { ...fonts.REGULAR_14_20, textAlign: 'center' },
});
