/*
 * Draws one post of a list from its id, reading the post from the store, and draws nothing while
 * it isn't there. The title and the content share one function that leads to the post's details.
 */
import { type NavigationProp, useNavigation } from '@react-navigation/native';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { useSelected } from '@/components/hooks/useSelected';
import { colors } from '@/theme/colors';
import { FORM_COLUMN, GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { getFullName } from '@/utils/texts';
import { EActivityFeedNavigatorRoutes } from '../constants';
import type { TActivityFeedParams } from '../routes';
import { selectPost } from '../selectors';
import { PostContent } from './PostContent';
import { PostTitle } from './PostTitle';

type TProps = {
  /**
   * An id rather than the post keeps `memo` useful: the list needn't render a card anew when its
   * post changes, as the card's own selector sees to that.
   */
  postId: string;
  /** For those who only read. */
  isReadOnly?: boolean;
};

/** A post in a list. */
export const PostCard = memo(function PostCard({ postId, isReadOnly = false }: TProps) {
  const { navigate } = useNavigation<NavigationProp<TActivityFeedParams>>();
  const post = useSelected(selectPost, postId);
  if (!post) return null;
  const open = () => navigate(EActivityFeedNavigatorRoutes.POST_DETAILS, { postId });
  // The key on the content ties its state to the post: if a list reuses this card for another id,
  // the content is mounted afresh instead of keeping what belonged to the former post.
  return (
    <View
      role="article"
      aria-label={post.createdByCG?.name ?? getFullName(post.createdBy)}
      style={styles.band}
    >
      <View style={styles.card}>
        {/* For a quick finger; everybody else takes the button with the comments. */}
        <PressableOpacity
          activeOpacity={1}
          accessible={false}
          tabIndex={-1}
          onPress={open}
          style={styles.title}
        >
          <PostTitle post={post} canManage={!isReadOnly} />
        </PressableOpacity>
        <PostContent key={postId} post={post} isReadOnly={isReadOnly} onOpen={open} />
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  band: { marginBottom: 8, backgroundColor: colors.white },
  card: { ...FORM_COLUMN, gap: 12, paddingTop: 16 },
  title: { paddingHorizontal: GRID_OFFSET_HORIZONTAL },
});
