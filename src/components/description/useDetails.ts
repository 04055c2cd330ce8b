/*
 * Returns a function that picks between navigation and the modal by the form of the text alone. It
 * needs a Redux Provider above the component that uses it.
 */
import { useDispatch } from 'react-redux';
import { openModal } from '@/components/modals/actions';
import { EModals } from '@/components/modals/constants';
import { CONTENT_WEB_VIEW_ROUTE_NAME } from '@/navigation/routes';
import { navigate } from '@/navigation/service';
import { isWebViewUrlString } from '@/utils/texts';

/** Opens more about something: a web page for an address, else the text in a modal. */
export function useDetails(detailsText: string, detailsTitle?: string) {
  const dispatch = useDispatch();
  return () => {
    if (isWebViewUrlString(detailsText)) {
      navigate(CONTENT_WEB_VIEW_ROUTE_NAME, {
        headerLeftTitle: detailsTitle,
        url: detailsText,
        showBackButton: true,
      });
    } else {
      // An empty text would open the modal too, so callers leave out the button when there are no
      // details.
      const params = { title: detailsTitle, detailsText, showBackButton: true };
      dispatch(openModal({ name: EModals.DESCRIPTION_DETAILS, params }));
    }
  };
}
