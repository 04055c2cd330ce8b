import { useIsFocused } from '@react-navigation/native';
import { useSelector } from 'react-redux';
import { selectIsSubmitting } from './selectors';

/**
 * Whether a routine has been closed under the eyes of its user. Who has just submitted it sees it until they
 * are led on, and on the way out the screen stays as it was.
 */
export function useIsGone(isOpen: boolean) {
  const isSubmitting = useSelector(selectIsSubmitting);
  return useIsFocused() && !isOpen && !isSubmitting;
}
