/*
 * Draws the picture, title and recipients of a post's recognition, and nothing at all when the
 * post has no award. The names of people and of groups are each joined into one text with commas,
 * and a text that ends up empty gets no line of its own.
 */
import { StyleSheet, View } from 'react-native';
import { ImageWithPlaceholder } from '@/components/photos/ImageWithPlaceholder';
import { BaseText } from '@/components/text/BaseText';
import { fonts } from '@/theme/fonts';
import { getFullName } from '@/utils/texts';
import type { TFeedPost } from '../types';
import { WIDE_PICTURE } from './PhotoGrid';

type TProps = { post: Pick<TFeedPost, 'awardBadge' | 'taggedUsers' | 'taggedGroups'> };

/** What a recognition awards, and to whom. */
export function AwardBadge({ post: { awardBadge, taggedUsers, taggedGroups } }: TProps) {
  if (!awardBadge) return null;
  const people = taggedUsers.map(getFullName).join(', ');
  // With `||` rather than `??`, an empty level name falls back to the id as well as a missing one.
  const groups = taggedGroups.map(({ levelName, levelId }) => levelName || levelId).join(', ');
  return (
    <>
      <ImageWithPlaceholder source={{ uri: awardBadge.backgroundIconUrl }} style={styles.picture} />
      <View style={styles.words}>
        <BaseText style={styles.title}>{awardBadge.title}</BaseText>
        {people !== '' && <BaseText style={fonts.BOLD_14_18}>{people}</BaseText>}
        {groups !== '' && <BaseText style={fonts.BOLD_14_18}>{groups}</BaseText>}
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  picture: { aspectRatio: WIDE_PICTURE },
  words: { marginTop: 8, marginBottom: 16 },
  title: { ...fonts.REGULAR_14_20, textTransform: 'uppercase', marginBottom: 6 },
});
