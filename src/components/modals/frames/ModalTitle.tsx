import { BaseText, type TBaseTextProps } from '@/components/text/BaseText';
import { MODAL_TITLE_ID } from '../constants';

/** The title of the modal that shows; assistive technology calls the modal by it. */
export function ModalTitle(props: TBaseTextProps) {
  return <BaseText role="heading" id={MODAL_TITLE_ID} {...props} />;
}
