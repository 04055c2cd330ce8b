/*
 * Draws the body of a feed post, from award and text down to the row with likes, comments and
 * views. PostContent reads the post and a few values from the store, decides which blocks appear
 * and puts separators between them, while imported components draw most of the blocks themselves.
 * The caller's onOpen is handed on to the text, the photo grid and the comment count, so these
 * lead to the same place. Counts opens the sheets with likers and viewers by the post's id.
 * Nothing here changes the post.
 */
import { type NavigationProp, useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { selectIsShifManagerVendorTool, selectSelectedVendorTool } from '@/auth/launch/selectors';
import { EVendorToolApplication } from '@/auth/profile/constants';
import { selectUserVelmoraId } from '@/auth/profile/selectors';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { ListItemSeparator } from '@/components/ListItemSeparator';
import { BaseText } from '@/components/text/BaseText';
import { ShiftNoteItem } from '@/features/ShiftNotes/components/ShiftNoteItem';
import type { TShiftNoteSummary } from '@/features/ShiftNotes/types';
import { ETipsNavigatorRoutes } from '@/features/Tips/constants';
import { openTips } from '@/features/Tips/links';
import { translate } from '@/i18n/translate';
import { emptyArray } from '@/state/slices';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { DEFAULT_HIT_SLOP, GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { createParentTestIDObject } from '@/utils/testIds';
import { EActivityFeedNavigatorRoutes, EFeedMetadataType, EFeedPostEntityType } from '../constants';
import type { TActivityFeedParams } from '../routes';
import { selectWhitelistedDomains } from '../selectors';
import { usePostSheets } from '../sheets/usePostSheets';
import { isLinkAllowed } from '../text/links';
import { readMarkup } from '../text/markup';
import type { TFeedPost } from '../types';
import { AwardBadge } from './AwardBadge';
import { FilesList } from './FilesList';
import { LikeButton } from './LikeButton';
import { LinkPreviews } from './LinkPreviews';
import { PhotoGrid } from './PhotoGrid';
import { PollView } from './PollView';
import { TextContent } from './TextContent';
import { TipCards } from './TipCards';

export const postContentTestID = createParentTestIDObject('PostContent', ['PostViewersButton']);

/** The summary of a shift's notes. Only who leads a restaurant can read on. */
function SharedNotes({ item }: { item: TShiftNoteSummary }) {
  // The hooks stand above the early return for those who don't manage: a role that changes while
  // the card is mounted must not change how many hooks run.
  const { navigate } = useNavigation<NavigationProp<TActivityFeedParams>>();
  const isManager = useSelector(selectIsShifManagerVendorTool);
  const { SHIFT_NOTE_DETAILS, SHIFT_NOTE_LIST } = EActivityFeedNavigatorRoutes;
  if (!isManager) return <ShiftNoteItem item={item} isFeedPost />;
  // The id for the details route comes from the item's own callback, not from the item prop. The
  // list is told that it is opened from within the feed.
  return (
    <ShiftNoteItem
      item={item}
      isFeedPost
      onPress={(checklistInstanceId) => navigate(SHIFT_NOTE_DETAILS, { checklistInstanceId })}
      onOpenList={() => navigate(SHIFT_NOTE_LIST, { isNestedInFeed: true })}
    />
  );
}

/**
 * Tip ids may be numbers or strings, but the route gets a string: 12 becomes '12'. It needs
 * nothing from a render, so it stands outside the component and stays the same function between
 * renders.
 */
const openTip = (tipId: number | string) =>
  openTips(ETipsNavigatorRoutes.TIP_STEPPER, { id: String(tipId) });

/**
 * Also the props of Counts, less isDetailed, which matters to the text alone.
 */
type TProps = {
  post: TFeedPost;
  /** On the post's own page nothing is cut short. */
  isDetailed?: boolean;
  /** For those who only read: the heart shows who likes it. */
  isReadOnly?: boolean;
  /** Leads to the post's own page. */
  onOpen?: () => void;
};

/**
 * It has no padding of its own, because the body around it is already padded by
 * GRID_OFFSET_HORIZONTAL.
 */
const Line = () => <ListItemSeparator hasPaddingHorizontal={false} />;

/** What a post says, in the same order on every card, and how it is received. */
export function PostContent({ post, isDetailed = false, isReadOnly = false, onOpen }: TProps) {
  // The last four are mapped or measured without a check, so a post must carry them as arrays,
  // even if empty.
  const { content, feedMetadata, tips, medias, attachments } = post;
  // Tips are about the apps of shift managers and area coaches.
  const canOpenTips =
    useSelector(selectSelectedVendorTool) !== EVendorToolApplication.TeamMemberApp;
  // The filter further down gets an array also while the store has no domains. The shared constant
  // saves making a new one at each render.
  const domains = useSelector(selectWhitelistedDomains) ?? emptyArray;
  // The content is read here to learn whether there are words at all and which links it holds.
  // TextContent reads it again for display, and may show a translation instead; the links still
  // come from the original.
  const { text, links } = readMarkup(content);
  // Nobody has tips to open without a role that works with them.
  const hasTips = tips.length > 0 && !isReadOnly;
  // These flags also place the separators, so that none opens the card. Text with tips and photos
  // gives text, line, tips, line, photos; a document alone gets no line above it. An award, a poll
  // or shift notes don't count here.
  const hasPhotos = medias.length > 0;
  const hasFiles = attachments.length > 0;
  // Link previews appear where a post has neither photos nor documents: one photo is enough to
  // leave them out. The line before the counts has no condition.
  return (
    <View style={styles.body}>
      {post.type === EFeedPostEntityType.RECOGNITION && <AwardBadge post={post} />}
      {text !== '' && <TextContent post={post} isDetailed={isDetailed} onPress={onOpen} />}
      <PollView post={post} />
      {feedMetadata.map(
        (entry, index) =>
          entry.type === EFeedMetadataType.SHIFT_NOTE && (
            // biome-ignore lint/suspicious/noArrayIndexKey: they have no ids, and keep their places.
            <SharedNotes key={index} item={entry.feedInfo} />
          ),
      )}
      {hasTips && (
        <>
          {text !== '' && <Line />}
          <TipCards tips={tips} onPress={canOpenTips ? openTip : undefined} />
          {hasPhotos && <Line />}
        </>
      )}
      {hasPhotos && <PhotoGrid photos={medias} onShowMore={onOpen} />}
      {hasFiles && (
        <>
          {(hasPhotos || hasTips || text !== '') && <Line />}
          <FilesList files={attachments} />
        </>
      )}
      {!hasPhotos && !hasFiles && (
        <LinkPreviews links={links.filter((url) => isLinkAllowed(url, domains))} />
      )}
      <Line />
      <Counts post={post} isReadOnly={isReadOnly} onOpen={onOpen} />
    </View>
  );
}

/** How many people like it, answer it and have seen it. */
function Counts({ post, isReadOnly, onOpen }: Omit<TProps, 'isDetailed'>) {
  const { id, commentsCount, viewCount, createdBy } = post;
  const { openReactions, openViews } = usePostSheets();
  // A long press on the heart opens this sheet for everyone. For those who only read, a plain
  // press does so too; otherwise onPress stays undefined and LikeButton handles the press itself.
  const showLikers = () => openReactions(id);
  const userId = useSelector(selectUserVelmoraId);
  // The check for undefined matters: without it, an unknown user and a post without an author
  // would compare as equal, and the post would pass for the user's own.
  const isOwn = userId !== undefined && createdBy?.velmoraId === userId;
  // No comments are drawn as an empty text instead of 0, while the label for screen readers still
  // gets the count. The views can be read by everyone but open for the author alone, and not in
  // read-only mode. A count of 1 has a text of its own; 0 and 2 share the other.
  return (
    <View style={styles.counts}>
      <LikeButton
        post={post}
        onLongPress={showLikers}
        onPress={isReadOnly ? showLikers : undefined}
      />
      <PressableOpacity
        accessibilityLabel={translate('mobile.feed.post.comments.count', { count: commentsCount })}
        disabled={!onOpen}
        onPress={onOpen}
        style={styles.count}
      >
        <SvgIcon name={AppIcons.Chat} width={24} height={24} color={colors.gray600} />
        <BaseText style={styles.number}>{commentsCount || ''}</BaseText>
      </PressableOpacity>
      <PressableOpacity
        {...postContentTestID.PostViewersButton}
        hitSlop={DEFAULT_HIT_SLOP}
        disabled={!isOwn || isReadOnly}
        onPress={() => openViews(id)}
        style={styles.views}
      >
        <BaseText style={styles.number}>
          {viewCount === 1
            ? translate('mobile.feed.post.views.one')
            : translate('mobile.feed.post.views.count', { count: viewCount })}
        </BaseText>
      </PressableOpacity>
    </View>
  );
}

/**
 * The automatic start margin pushes the views to the far end of the row, in either writing
 * direction. The minimum height of 44 keeps the comment count easy to press, though its icon is
 * only 24 high.
 */
const styles = StyleSheet.create({
  body: { gap: 12, paddingHorizontal: GRID_OFFSET_HORIZONTAL },
  counts: { flexDirection: 'row', alignItems: 'center', gap: 16 },
  count: { flexDirection: 'row', alignItems: 'center', gap: 6, minHeight: 44 },
  views: { marginStart: 'auto' },
  number: { ...fonts.REGULAR_14_20, color: colors.gray600 },
});
