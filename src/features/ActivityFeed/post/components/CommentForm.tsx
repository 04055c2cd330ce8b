/*
 * Edits the draft of a comment to one post and hands it over for sending. The text lives in the
 * store: each change goes there through `keep` and comes back as `written`, from which the input,
 * the save button, the previews and the counter are drawn. Sending requests the submission and
 * then tells the parent, which closes the sheet; cancelling drops the draft first. The parent can
 * focus the input through the ref.
 */
import { type Ref, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { useSelector, useStore } from 'react-redux';
import { selectUserName } from '@/auth/profile/selectors';
import { SheetBody } from '@/components/bottomSheet/SheetBody';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { PrimaryButton } from '@/components/buttons/PrimaryButton';
import { SecondaryButton } from '@/components/buttons/SecondaryButton';
import { useSelected } from '@/components/hooks/useSelected';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { IS_RTL } from '@/platform/facts';
import { SheetTextInput } from '@/platform/SheetTextInput';
import { emptyArray } from '@/state/slices';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { commentSubmission, keepComment } from '../../actions';
import { LinkPreviews } from '../../cards/LinkPreviews';
import { POST_COMMENT_MAX_LENGTH } from '../../constants';
import { selectCommentAs, selectUnsentComment } from '../../draft/selectors';
import { selectIsCommentAwaited, selectWhitelistedDomains } from '../../selectors';
import { countCharacters } from '../../text/editing';
import { linksOf } from '../../text/links';
import { MarkedTextInput } from '../../text/MarkedTextInput';
import type { TMarkedText } from '../../text/types';

/**
 * One shared object, so that the input gets the same value each time it is drawn without a draft.
 */
const nothing: TMarkedText = { text: '', mentions: emptyArray };

/**
 * All that the parent may do with the form. The input's own ref is used through the same type.
 */
export type TCommentForm = { focus: () => void };

/**
 * Just the state that the two selectors in `send` need, taken from their first parameters. A
 * change to either selector's state is followed here by itself.
 */
type TState = Parameters<typeof selectUnsentComment>[0] &
  Parameters<typeof selectIsCommentAwaited>[0];

type TProps = {
  ref?: Ref<TCommentForm>;
  postId: string;
  onClose: () => void;
  onSend: () => void;
  /** Whoever belongs to no group writes as themselves. */
  onChooseAuthor?: () => void;
};

/** Takes a comment. What is typed stays until it is sent or cancelled, also when the sheet slips. */
export function CommentForm({ ref, postId, onClose, onSend, onChooseAuthor }: TProps) {
  // The store itself is needed, not only `dispatch`: `send` has to read the state at the moment of
  // the tap, while `written` is as old as the last drawing.
  const { dispatch, getState } = useStore<TState>();
  const written = useSelected(selectUnsentComment, postId) ?? nothing;
  // As long as the domains are unknown, the links are judged against an empty list.
  const domains = useSelector(selectWhitelistedDomains) ?? emptyArray;
  const userName = useSelector(selectUserName);
  // Without a chosen author the row shows the user's own name.
  const author = useSelector(selectCommentAs);
  // Called without a comment, it drops the draft of this post.
  const keep = (comment?: TMarkedText) => dispatch(keepComment(comment, { postId }));
  const send = () => {
    // As it was typed last, drawn or not. The second tap of two finds the comment on its way.
    const comment = selectUnsentComment(getState(), postId);
    // Leaving early skips `onSend` too. Of two quick taps the first dispatches and reports, and
    // the second does neither, so there is one request and the parent acts once.
    if (!comment || selectIsCommentAwaited(getState(), postId)) return;
    dispatch(commentSubmission.request(comment, { postId }));
    onSend();
  };
  // The box around the input uses this ref as well: a tap on its empty part puts the cursor into
  // the text.
  const field = useRef<TCommentForm>(null);
  // Passes the call on instead of handing out the input's own handle. `field.current` is read when
  // `focus` is called, so a call without a mounted input does nothing.
  useImperativeHandle(ref, () => ({ focus: () => field.current?.focus() }));
  // Only colours the border of the box, because the input inside has no say over it.
  const [isFocused, setIsFocused] = useState(false);
  const label = translate('mobile.feed.createComment.placeholder');
  return (
    <SheetBody
      showsAdditions
      buttons={
        <>
          <SecondaryButton
            text={translate('mobile.common.cancel')}
            onPress={() => {
              // Closing alone would keep the draft, as it does when the sheet is swiped away.
              // Clearing it is what makes this button a cancel.
              keep(undefined);
              onClose();
            }}
            style={styles.button}
          />
          <PrimaryButton
            text={translate('mobile.common.save')}
            isDisabled={written.text.trim() === ''}
            onPress={send}
            style={styles.button}
          />
        </>
      }
    >
      {onChooseAuthor && (
        <PressableOpacity onPress={onChooseAuthor} style={styles.author}>
          <BaseText style={styles.label}>{translate('mobile.feed.commentAs.title')}</BaseText>
          <BaseText numberOfLines={1} style={styles.name}>
            {author?.name ?? userName}
          </BaseText>
          <SvgIcon
            name={AppIcons.ChevronForward}
            width={16}
            height={16}
            color={colors.gray600}
            isRTL={IS_RTL}
          />
        </PressableOpacity>
      )}
      <PressableOpacity
        activeOpacity={1}
        accessible={false}
        tabIndex={-1}
        onPress={() => field.current?.focus()}
        style={[styles.box, isFocused && styles.focusedBox]}
      >
        <MarkedTextInput
          ref={field}
          placeholder={label}
          TextInputComponent={SheetTextInput}
          autoFocus
          autoCorrect={false}
          limit={POST_COMMENT_MAX_LENGTH}
          written={written}
          onChange={keep}
          onFocus={() => setIsFocused(true)}
          onBlur={() => setIsFocused(false)}
        />
        <LinkPreviews links={linksOf(written, domains).allowed} shouldPlayVideos={false} />
      </PressableOpacity>
      <BaseText style={styles.counter}>
        {`${countCharacters(written.text)} / ${POST_COMMENT_MAX_LENGTH}`}
      </BaseText>
    </SheetBody>
  );
}

/**
 * The sheet's height is fixed in CommentBar, so whoever changes heights or margins here has to
 * adjust `FORM_HEIGHT` or `AUTHOR_ROW_HEIGHT` there.
 */
const styles = StyleSheet.create({
  author: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 44,
    paddingHorizontal: GRID_OFFSET_HORIZONTAL,
  },
  label: { ...fonts.MEDIUM_14_20, color: colors.gray600 },
  name: { ...fonts.MEDIUM_14_20, flex: 1, textAlign: 'right' },
  box: {
    minHeight: 132,
    marginTop: 8,
    marginHorizontal: GRID_OFFSET_HORIZONTAL,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: colors.gray400,
  },
  focusedBox: { borderColor: colors.black },
  counter: {
    ...fonts.REGULAR_14_20,
    marginTop: 4,
    marginHorizontal: GRID_OFFSET_HORIZONTAL,
    color: colors.gray600,
    textAlign: 'right',
  },
  button: { flex: 1 },
});
