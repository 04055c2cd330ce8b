/*
 * Draws the head of a post: a letter avatar, the author's name, a wrapping row of small facts, and
 * a button to manage the post. The name and the age come from the helpers in postHeading, the age
 * by way of useTimely. The buttons change nothing themselves but open sheets from usePostSheets,
 * and those for groups and management are told the post's id.
 */
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { selectUserVelmoraId } from '@/auth/profile/selectors';
import { IconButton } from '@/components/buttons/IconButton';
import { useTimely } from '@/components/hooks/useTimely';
import { AppIcons } from '@/components/icons/AssetsManager';
import { AvatarByLetter } from '@/components/images/AvatarByLetter';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { IS_RTL } from '@/platform/facts';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { createParentTestIDObject } from '@/utils/testIds';
import { getFullName } from '@/utils/texts';
import { MAX_ORIGINAL_AUTHOR_NAME_LENGTH } from '../constants';
import { getAuthorName, getPostCreationTime, sliceAuthorName } from '../postHeading';
import { usePostSheets } from '../sheets/usePostSheets';
import type { TFeedPost } from '../types';
import { GuestLabel } from './GuestLabel';

export const postActionButtonTestID = createParentTestIDObject('PostActionButton', ['Pressable']);

/**
 * It follows a fact instead of preceding one. The groups button closes the row without a
 * condition, so a dot never stands last, and a row without facts has none.
 */
const Dot = () => <View style={styles.dot} />;

type TProps = {
  post: TFeedPost;
  /** Whoever may delete the post finds that behind three dots. */
  canManage?: boolean;
};

/** Whose post it is, when it was made, and who sees it. */
export function PostTitle({ post, canManage = false }: TProps) {
  const { id, createdBy, createdByCG, createdAt, groups, contentPermission } = post;
  const { openGroups, openGuest, openManagement } = usePostSheets();
  const userId = useSelector(selectUserVelmoraId);
  // The full name of createdBy, which may differ from the heading's name. It is shown as a fact
  // beside createdByCG, cut to its own maximum length, and left out when empty so that no lone dot
  // remains.
  const person = getFullName(createdBy);
  const name = getAuthorName(post);
  // Without a creation time the age is an empty text, which drops both the fact and its dot.
  const age = useTimely(() => (createdAt ? getPostCreationTime(createdAt) : ''));
  // With no known user no post counts as own, not even one that lacks an author; comparing two
  // undefined ids would say otherwise.
  const isOwn = userId !== undefined && createdBy?.velmoraId === userId;
  // One guest group among the groups is enough for the label. The groups icon is 16 wide, and 14
  // more on either side make 44 to press. The three dots need canManage first, and then either an
  // own post or the permission to delete it.
  return (
    <View style={styles.title}>
      <AvatarByLetter name={name} />
      <View style={styles.texts}>
        <BaseText style={fonts.MEDIUM_16_24}>{name}</BaseText>
        <View style={styles.facts}>
          {groups.some(({ guest }) => guest) && <GuestLabel onPress={openGuest} />}
          {createdByCG && person !== '' && (
            <>
              <BaseText style={styles.fact}>
                {sliceAuthorName(person, MAX_ORIGINAL_AUTHOR_NAME_LENGTH)}
              </BaseText>
              <Dot />
            </>
          )}
          {age !== '' && (
            <>
              <BaseText style={styles.fact}>{age}</BaseText>
              <Dot />
            </>
          )}
          <IconButton
            accessibilityLabel={`${translate('mobile.feed.feeds.sheet.shared.title')} ${name}`}
            iconName={AppIcons.Group}
            iconWidth={16}
            iconHeight={16}
            hitSlop={{ top: 14, bottom: 14, left: 14, right: 14 }}
            iconColor={colors.gray600}
            isRTL={IS_RTL}
            onPress={() => openGroups(id)}
          />
        </View>
      </View>
      {canManage && (isOwn || contentPermission?.deletable) && (
        <IconButton
          {...postActionButtonTestID.Pressable}
          accessibilityLabel={`${translate('mobile.feed.post.details.sheet.title')}: ${name}`}
          iconName={AppIcons.VerticalThreeDots}
          iconColor={colors.gray600}
          debounceTime={1000}
          onPress={() => openManagement(id)}
        />
      )}
    </View>
  );
}

/**
 * The texts take the width that is left between the avatar and the three dots. Facts that don't
 * fit in one line wrap to the next.
 */
const styles = StyleSheet.create({
  title: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  texts: { flex: 1 },
  facts: { flexDirection: 'row', alignItems: 'center', flexWrap: 'wrap', columnGap: 6 },
  fact: { ...fonts.REGULAR_12_16, color: colors.gray600 },
  dot: { width: 3, height: 3, borderRadius: 2, backgroundColor: colors.gray500 },
});
