/*
 * Turns a stored comment into a bubble. Its content is markup, which is read into text and links;
 * the text goes to the bubble, and the links whose domains are allowed get previews below it.
 * Being memoized, it is drawn again only when its props or the domains change, so a list should
 * pass the same `onManage` each time.
 */
import { memo } from 'react';
import { useSelector } from 'react-redux';
import { IconButton } from '@/components/buttons/IconButton';
import { AppIcons } from '@/components/icons/AssetsManager';
import { translate } from '@/i18n/translate';
import { emptyArray } from '@/state/slices';
import { colors } from '@/theme/colors';
import { createParentTestIDObject } from '@/utils/testIds';
import { getFullName } from '@/utils/texts';
import { LinkPreviews } from '../../cards/LinkPreviews';
import { getAuthorName } from '../../postHeading';
import { selectWhitelistedDomains } from '../../selectors';
import { isLinkAllowed } from '../../text/links';
import { readMarkup } from '../../text/markup';
import type { TFeedComment } from '../../types';
import { CommentBubble } from './CommentBubble';

/**
 * Exported for tests, which find the button by it.
 */
export const commentItemTestID = createParentTestIDObject('CommentItem', ['ActionButton']);

type TProps = {
  comment: TFeedComment;
  /** Opens what can be done with it. Whoever may do nothing gets none. */
  onManage?: (commentId: string) => void;
};

/** What somebody has answered to a post. */
export const CommentItem = memo(function CommentItem({ comment, onManage }: TProps) {
  const { id, content, createdBy, createdByCG } = comment;
  const domains = useSelector(selectWhitelistedDomains) ?? emptyArray;
  // The person behind the comment, who may differ from the name it appears under. It is shown as
  // the writer only when `createdByCG` is set; otherwise one name is enough.
  const person = getFullName(createdBy);
  const name = getAuthorName(comment);
  const written = readMarkup(content);
  // What is left also sets the width: without an allowed link the bubble stays as narrow as its
  // text.
  const links = written.links.filter((url) => isLinkAllowed(url, domains));
  return (
    <CommentBubble
      name={name}
      writer={createdByCG && person}
      text={written}
      isWide={links.length > 0}
      action={
        onManage && (
          <IconButton
            {...commentItemTestID.ActionButton}
            accessibilityLabel={`${translate('mobile.feed.post.comment.sheet.title')}: ${name}`}
            iconName={AppIcons.VerticalThreeDots}
            iconColor={colors.gray600}
            debounceTime={500}
            onPress={() => onManage(id)}
          />
        )
      }
    >
      <LinkPreviews links={links} shouldPlayVideos={false} />
    </CommentBubble>
  );
});
