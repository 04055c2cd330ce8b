/*
 * Shows a heart with its count, and turns a press into a chosen like, or into the caller's own
 * action where one is given. The choice kept in the store goes before the reaction that came with
 * the post, so heart and count can change while the post stays as it is.
 */
import { StyleSheet } from 'react-native';
import { useDispatch } from 'react-redux';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { useSelected } from '@/components/hooks/useSelected';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { createHitSlop } from '@/utils/sizes';
import { chooseLike } from '../likes/actions';
import { selectChosenLike } from '../likes/selectors';
import type { TFeedPost } from '../types';

type TProps = {
  post: Pick<TFeedPost, 'id' | 'reactionsCount' | 'userReaction'>;
  /** Shows who likes the post. */
  onLongPress: () => void;
  /** In the place of liking, for those who only read. */
  onPress?: () => void;
};

/** The heart of a post, as its reader wants it to be. */
export function LikeButton({ post, onLongPress, onPress }: TProps) {
  const dispatch = useDispatch();
  const { id, reactionsCount, userReaction } = post;
  const wasLiked = Boolean(userReaction);
  // Only a missing choice falls back to the post: a chosen false has to win over a reaction the
  // post still carries.
  const isLiked = useSelected(selectChosenLike, id) ?? wasLiked;
  // The post's count is taken to include the reader's own reaction, so only the difference is
  // added. With 5 likes, one of them the reader's, taking it back gives 5 + 0 - 1 = 4.
  const count = reactionsCount + Number(isLiked) - Number(wasLiked);
  const label = onPress
    ? `${translate('mobile.feed.feeds.sheet.reactions.title')}: ${count}`
    : translate('mobile.feed.post.likes.label', { count });
  return (
    <PressableOpacity
      accessibilityLabel={label}
      aria-pressed={onPress ? undefined : isLiked}
      hitSlop={HIT_SLOP}
      onPress={onPress ?? (() => dispatch(chooseLike(!isLiked, { postId: id })))}
      onLongPress={onLongPress}
      style={styles.button}
    >
      <SvgIcon name={isLiked ? AppIcons.HeartFilled : AppIcons.Heart} width={24} height={24} />
      {count > 0 && <BaseText style={styles.count}>{count}</BaseText>}
    </PressableOpacity>
  );
}

const HIT_SLOP = createHitSlop({ right: 5 });

const styles = StyleSheet.create({
  button: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  count: { ...fonts.REGULAR_14_20, color: colors.gray600 },
});
