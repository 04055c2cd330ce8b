import { type ComponentProps, memo, type ReactNode, use } from 'react';
import { RadioButton } from '@/components/choices/RadioButton';
import { RadioGroupContext } from '@/components/choices/RadioGroup';

type TProps = ComponentProps<typeof RadioButton> & {
  commentSupported?: boolean;
  /** What stands under the button as long as it is chosen. */
  renderCommentItem: () => ReactNode;
};

/** A radio button whose choice can be commented on. */
export const ExtendedRadioButton = memo(function ExtendedRadioButton({
  commentSupported = false,
  renderCommentItem,
  ...button
}: TProps) {
  const group = use(RadioGroupContext);
  const isChosen = button.isActive ?? button.value === group.value;
  return (
    <>
      <RadioButton {...button} />
      {isChosen && commentSupported && renderCommentItem()}
    </>
  );
});
