/*
 * Hands a post's file to openDocument and turns a failure into a modal with a fitting text. The id
 * of the file being opened is the only state: it blocks further calls and is returned, so that a
 * screen can mark that file.
 */
import { useState } from 'react';
import { useStore } from 'react-redux';
import { openModal } from '@/components/modals/actions';
import { EModals } from '@/components/modals/constants';
import { translate } from '@/i18n/translate';
import { selectIsNetworkConnected } from '@/network/connectivity/selectors';
import { NoViewerError, openDocument, type TDocument } from '@/platform/documents';

type TFile = TDocument & { id: number | string };

function describe(error: unknown, isOnline: boolean, fileName: string) {
  // This comes before the question of the network, because a missing viewer is the reason whether
  // the device is online or not.
  if (error instanceof NoViewerError) {
    return translate('mobile.feed.post.details.attachment.open.error');
  }
  return isOnline
    ? translate('mobile.feed.file.notFound', { fileName })
    : translate('mobile.feed.file.needsNetwork');
}

/** Opens a post's files in the system's viewer, one at a time, and says why one can't be seen. */
export function useOpenFile() {
  // The store itself is taken instead of a selected value, so the connection is read when opening
  // fails, not when the component last rendered.
  const { dispatch, getState } = useStore<Parameters<typeof selectIsNetworkConnected>[0]>();
  const [openingId, setOpeningId] = useState<TFile['id']>();
  const openFile = ({ id, url, fileName }: TFile) => {
    // Compared with undefined, so that an id of 0 or an empty one blocks as well.
    if (openingId !== undefined) return;
    setOpeningId(id);
    openDocument({ url, fileName })
      .catch((error: unknown) => {
        const subtitle = describe(error, selectIsNetworkConnected(getState()), fileName);
        dispatch(openModal({ name: EModals.HANDLE_ERROR, params: { subtitle } }));
      })
      .finally(() => setOpeningId(undefined));
  };
  return { openFile, openingId };
}
