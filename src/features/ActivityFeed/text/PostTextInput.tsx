import type { Ref } from 'react';
import { LoadingOverlay } from '@/components/status/LoadingOverlay';
import { translate } from '@/i18n/translate';
import { POST_TEXT_MAX_LENGTH } from '../constants';
import { takeTips } from './editing';
import { MarkedTextInput } from './MarkedTextInput';
import type { TMarkedText } from './types';
import { useTips } from './useTips';

type TProps = {
  ref?: Ref<{ focus: () => void }>;
  written: TMarkedText;
  onChange: (written: TMarkedText) => void;
  isDisabled?: boolean;
};

/** The text of a new post. Tips that are referred to in it are attached to the post instead. */
export function PostTextInput({ onChange, isDisabled = false, ...rest }: TProps) {
  const { isLoading, attach } = useTips();
  return (
    <>
      <MarkedTextInput
        {...rest}
        limit={POST_TEXT_MAX_LENGTH}
        placeholder={translate('mobile.feed.createPost.input.placeholder')}
        editable={!isLoading && !isDisabled}
        onChange={(typed) => {
          const { written, tipIds } = takeTips(typed);
          onChange(written);
          void attach(tipIds);
        }}
      />
      {isLoading && <LoadingOverlay />}
    </>
  );
}
