/*
 * Passes a new post's text between its owner and the field. What is typed goes through takeTips
 * first: the text without references goes up through onChange, and the ids found are dispatched as
 * a request. While that request is loading, the field can't be edited and an overlay is shown.
 */
import type { Ref } from 'react';
import { useDispatch } from 'react-redux';
import { useIsLoading } from '@/components/hooks/useIsLoading';
import { LoadingOverlay } from '@/components/status/LoadingOverlay';
import { translate } from '@/i18n/translate';
import { POST_TEXT_MAX_LENGTH } from '../constants';
import { tipsAttachment } from '../draft/actions';
import { takeTips } from './editing';
import { MarkedTextInput } from './MarkedTextInput';
import type { TMarkedText } from './types';

type TProps = {
  ref?: Ref<{ focus: () => void }>;
  written: TMarkedText;
  onChange: (written: TMarkedText) => void;
  isDisabled?: boolean;
};

/** The text of a new post. Tips that are referred to in it are attached to the post instead. */
export function PostTextInput({ onChange, isDisabled = false, ...rest }: TProps) {
  const dispatch = useDispatch();
  const isLoading = useIsLoading(tipsAttachment);
  return (
    <>
      <MarkedTextInput
        {...rest}
        limit={POST_TEXT_MAX_LENGTH}
        placeholder={translate('mobile.feed.createPost.input.placeholder')}
        editable={!isLoading && !isDisabled}
        onChange={(typed) => {
          // Each reference is already a blank in what goes up, so the next change doesn't find and
          // request it again.
          const { written, tipIds } = takeTips(typed);
          onChange(written);
          if (tipIds.length > 0) dispatch(tipsAttachment.request(tipIds));
        }}
      />
      {isLoading && <LoadingOverlay />}
    </>
  );
}
