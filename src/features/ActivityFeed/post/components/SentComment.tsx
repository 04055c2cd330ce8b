/*
 * Shows the draft as a bubble with a spinner as long as its request is under way. Both facts come
 * from the store, so it appears and goes without the parent doing anything.
 */
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { selectUserName } from '@/auth/profile/selectors';
import { useSelected } from '@/components/hooks/useSelected';
import { colors } from '@/theme/colors';
import { selectCommentAs, selectUnsentComment } from '../../draft/selectors';
import { selectIsCommentAwaited } from '../../selectors';
import { CommentBubble } from './CommentBubble';

/** The user's comment while it is on its way. */
export function SentComment({ postId }: { postId: string }) {
  const comment = useSelected(selectUnsentComment, postId);
  const isSending = useSelected(selectIsCommentAwaited, postId);
  const userName = useSelector(selectUserName);
  const author = useSelector(selectCommentAs);
  // A draft alone isn't enough: it may still be being written, or may have failed to go out.
  if (!comment || !isSending) return null;
  return (
    <View aria-busy>
      <CommentBubble name={author?.name ?? userName} text={comment} />
      <ActivityIndicator color={colors.gray400} style={styles.mark} />
    </View>
  );
}

/**
 * Lies over the row, so the spinner doesn't push the bubble aside.
 */
const styles = StyleSheet.create({ mark: { position: 'absolute', top: 8, right: 16 } });
