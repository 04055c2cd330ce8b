/*
 * Draws the top of a post's screen: an arrow that goes back and, once there is a post, its title,
 * which goes back too when pressed. The title is hidden from assistive technology as a button, so
 * the arrow carries the author's name as its spoken title.
 */
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { GeneralHeaderLeft } from '@/components/headers/GeneralHeaderLeft';
import { goBack } from '@/navigation/service';
import { colors } from '@/theme/colors';
import { ACTUAL_HEADER_HEIGHT, FORM_COLUMN, GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { PostTitle } from '../../cards/PostTitle';
import { getAuthorName } from '../../postHeading';
import type { TFeedPost } from '../../types';

/**
 * Without `post` there is only the arrow, so one can leave before the post is there.
 */
type TProps = { post?: TFeedPost; isReadOnly: boolean };

/** The way back, with whose post it is. */
export function PostHeader({ post, isReadOnly }: TProps) {
  // The inset pads the outer band, whose background thus reaches up behind the status bar, while
  // the content starts below it.
  const { top } = useSafeAreaInsets();
  return (
    <View style={[styles.band, { paddingTop: top }]}>
      <View style={styles.header}>
        <GeneralHeaderLeft spokenTitle={post && getAuthorName(post)} onPress={goBack} />
        {post && (
          // For a quick finger; everybody else takes the arrow.
          <PressableOpacity
            activeOpacity={1}
            accessible={false}
            tabIndex={-1}
            onPress={goBack}
            style={styles.title}
          >
            <PostTitle post={post} canManage={!isReadOnly} />
          </PressableOpacity>
        )}
      </View>
    </View>
  );
}

/**
 * The band spans the whole width, and the header within keeps to the column. Its height is a
 * minimum, so a taller title makes it grow.
 */
const styles = StyleSheet.create({
  band: { borderBottomWidth: 1, borderColor: colors.gray200, backgroundColor: colors.white },
  header: {
    ...FORM_COLUMN,
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: ACTUAL_HEADER_HEIGHT,
    paddingVertical: 8,
  },
  title: { flex: 1, paddingHorizontal: GRID_OFFSET_HORIZONTAL },
});
