/*
 * Puts a bar below a post that opens a sheet for writing a comment, and from there a second sheet
 * for choosing in whose name it is written. Draft and author live in the store: the button shows
 * the draft, the form edits it, and the list of authors writes the choice there, where the form
 * reads it. The refs join the two sheets, so that the input gets its focus back when the list
 * goes.
 */
import { useRef } from 'react';
import { StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useDispatch, useSelector } from 'react-redux';
import { BottomSheet } from '@/components/bottomSheet/BottomSheet';
import { useAppBottomSheet } from '@/components/bottomSheet/useAppBottomSheet';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { useSelected } from '@/components/hooks/useSelected';
import { BottomBar } from '@/components/snackbar/BottomBar';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { useIsUnclear } from '@/network/once/useIsUnclear';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { FORM_COLUMN, GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { DEFAULT_DEBOUNCE_WAIT } from '@/utils/time';
import { CustomGroupList } from '../../audience/components/CustomGroupList';
import { FEED_SELECT_GROUP_AS_PERSONAL_ID, FEED_STEPS } from '../../constants';
import { setFeedFormInfoCommentAs } from '../../draft/actions';
import { selectCommentAs, selectCommentGroupId, selectUnsentComment } from '../../draft/selectors';
import { selectGroupsTotal, selectIsCommentAwaited } from '../../selectors';
import { CommentForm, type TCommentForm } from './CommentForm';

/**
 * Room for the form without the row for the author and without the inset at the bottom, which are
 * added when the bar is drawn.
 */
const FORM_HEIGHT = 324;
/**
 * Has to match the `minHeight` of the author's row in CommentForm, or the sheet becomes too low or
 * too high for it.
 */
const AUTHOR_ROW_HEIGHT = 44;
/**
 * Stands outside the component so that the sheet gets the same array each time it is drawn.
 */
const AUTHORS_HEIGHT = ['80%'];
/** The list of authors knows the name. */
const MYSELF = { id: FEED_SELECT_GROUP_AS_PERSONAL_ID, name: '' };

/** Apart from the sheet: that would be drawn anew with each letter, and a busy device loses some. */
function CommentButton({ postId, onPress }: { postId: string; onPress: () => void }) {
  const isSending = useSelected(selectIsCommentAwaited, postId);
  // A draft of spaces becomes an empty text, which counts as none: the bar then shows its title in
  // the placeholder's colour, and the spoken label has no colon after it.
  const unsent = useSelected(selectUnsentComment, postId)?.text.trim();
  // The draft is still in the store while it is being sent. Leaving it out here keeps the bar from
  // offering it as something to go on with; if sending fails, it shows again.
  const begun = isSending ? undefined : unsent;
  const isUnclear = useIsUnclear(FEED_STEPS.COMMENT, postId);
  const title = translate('mobile.feed.createComment.title');
  return (
    <PressableOpacity
      accessibilityLabel={[title, begun].filter(Boolean).join(': ')}
      disabled={isSending}
      debounceTime={DEFAULT_DEBOUNCE_WAIT}
      onPress={onPress}
      style={styles.column}
    >
      <BaseText numberOfLines={1} style={[styles.box, !begun && styles.placeholder]}>
        {begun || title}
      </BaseText>
      {isUnclear && (
        <BaseText aria-live="polite" style={styles.unclear}>
          {translate('mobile.common.unclear.title')}
        </BaseText>
      )}
    </PressableOpacity>
  );
}

type TProps = { postId: string; onSend: () => void };

/** Leads to writing a comment, or on with one that was begun. */
export function CommentBar({ postId, onSend }: TProps) {
  const dispatch = useDispatch();
  const { bottom } = useSafeAreaInsets();
  const form = useAppBottomSheet();
  const authors = useAppBottomSheet();
  // Reaches into the form from outside, as only this component knows when the list of authors has
  // been dismissed.
  const field = useRef<TCommentForm>(null);
  const commentAs = useSelector(selectCommentAs);
  const groupId = useSelector(selectCommentGroupId);
  // Nobody writes for a group without seeing it, also as long as nobody knows which groups there are.
  const hasGroups = (useSelector(selectGroupsTotal) ?? 0) > 0 || groupId !== undefined;
  // With an inset of 34 this is 324 + 34 = 358, and 402 when the row for the author is there. The
  // condition is the same that gives the form its `onChooseAuthor`, so row and room come together.
  const height = FORM_HEIGHT + bottom + (hasGroups ? AUTHOR_ROW_HEIGHT : 0);
  return (
    <>
      <BottomBar style={[styles.bar, { paddingBottom: bottom + 10 }]}>
        <CommentButton postId={postId} onPress={form.handleOpen} />
      </BottomBar>
      <BottomSheet
        ref={form.ref}
        headerTitle={translate('mobile.feed.createComment.title')}
        forceSnapPoints
        snapPoints={[height]}
        scrolls={false}
      >
        <CommentForm
          ref={field}
          postId={postId}
          onClose={form.handleClose}
          onSend={() => {
            // Closing is left to the bar: the form itself only reports that it has sent.
            form.handleClose();
            onSend();
          }}
          onChooseAuthor={hasGroups ? authors.handleOpen : undefined}
        />
      </BottomSheet>
      <BottomSheet
        ref={authors.ref}
        headerTitle={translate('mobile.feed.commentAs.title')}
        forceSnapPoints
        snapPoints={AUTHORS_HEIGHT}
        scrolls={false}
        onDismiss={() => field.current?.focus()}
      >
        <CustomGroupList
          title={translate('mobile.feed.commentAs.title')}
          initSelected={commentAs ?? MYSELF}
          onSubmit={(author) => {
            // Nothing is passed to the form, which selects the author from the store itself.
            dispatch(setFeedFormInfoCommentAs(author));
            authors.handleClose();
          }}
        />
      </BottomSheet>
    </>
  );
}

/**
 * In `box`, the height of 44 less 18 for padding and 2 for borders leaves 24, enough for the one
 * line that the text may have.
 */
const styles = StyleSheet.create({
  bar: {
    paddingTop: 10,
    borderTopWidth: 1,
    borderColor: colors.gray200,
    backgroundColor: colors.white,
  },
  column: { ...FORM_COLUMN, paddingHorizontal: GRID_OFFSET_HORIZONTAL },
  box: {
    ...fonts.REGULAR_14_24,
    height: 44,
    paddingVertical: 9,
    paddingHorizontal: 16,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: colors.gray400,
  },
  unclear: { ...fonts.REGULAR_12_16, marginTop: 4, color: colors.gray700 },
  placeholder: { color: colors.gray600 },
});
