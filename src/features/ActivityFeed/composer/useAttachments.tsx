/*
 * Gets photos and documents from the device and puts them, or a new poll, into the draft. Photos
 * are chosen in a bottom sheet that calls back with the result, while a document is awaited from
 * the picker. Files are put under DRAFT_FILES, and each result is checked against isOpen when it
 * arrives: it is either added to the draft or its file is deleted. Failures are dispatched as
 * additionFailed.
 */
import { useDispatch, useSelector } from 'react-redux';
import { useBottomSheet } from '@/components/bottomSheet/BottomSheetProvider';
import { useLatestState } from '@/components/hooks/useLatestState';
import { openModal } from '@/components/modals/actions';
import { EModals } from '@/components/modals/constants';
import { unlinkAttachment } from '@/components/photos/PhotoPostItem';
import { SelectPhotoSheet } from '@/components/photos/SelectPhotoSheet';
import { translate } from '@/i18n/translate';
import { useIsOpen } from '@/navigation/useIsOpen';
import { crashReporter } from '@/platform/crashReporter';
import { pickDocument } from '@/platform/documentPicker';
import type { TPhoto } from '@/platform/photos';
import { randomUUID } from '@/platform/random';
import {
  FILE_SIZE_LIMIT_IN_BYTES,
  FILE_SIZE_LIMIT_IN_MEGABYTES,
  IMAGE_SELECTION_LIMIT,
  IMAGE_SIZE_LIMIT_IN_MEGABYTES,
} from '../constants';
import { addAttachment, additionFailed, addMedias, addPoll } from '../draft/actions';
import { beginAddition, DRAFT_FILES } from '../draft/files';
import { selectNewPostMedias } from '../draft/selectors';

/** PDF, and the two formats each of text documents and tables. */
const DOCUMENT_TYPES = [
  'application/pdf',
  'application/msword',
  'application/vnd.openxmlformats-officedocument.wordprocessingml.document',
  'application/vnd.ms-excel',
  'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet',
];

/**
 * Makes the action for a photo of which just the path is known, so it has no width or height. The
 * file name is the last piece of the path: 'drafts/cat.jpg' gives 'cat.jpg'.
 */
const filePhoto = (path: string) =>
  addMedias([{ id: randomUUID(), label: '', path, fileName: path.split('/').at(-1) ?? '' }]);

/** Puts photos, documents and a poll into the draft. */
export function useAttachments() {
  const dispatch = useDispatch();
  const { setBottomSheetOptions, handleOpen, handleClose } = useBottomSheet();
  const photoCount = useSelector(selectNewPostMedias).length;
  // The state disables the buttons through a render; the getter gives the value of this moment to
  // a handler made in an earlier render.
  const [isPicking, setIsPicking, getIsPicking] = useLatestState(false);

  /** What comes after the composer has gone belongs to no draft: the next one may be another user's. */
  const isOpen = useIsOpen();
  // Deleting isn't waited for, as nothing after it depends on the files being gone.
  const drop = (paths: readonly string[]) => {
    for (const path of paths) void unlinkAttachment(path);
  };

  // The same photos come in two forms: paths to delete if the composer has closed, and details to
  // add if it is open.
  const keepPhotos = (paths: string[], photos: TPhoto[]) => {
    if (!isOpen()) return drop(paths);
    dispatch(
      addMedias(
        photos.map(({ uri, fileName, width, height }) => ({
          id: randomUUID(),
          label: '',
          path: uri,
          fileName,
          width,
          height,
        })),
      ),
    );
  };
  // The limit for the sheet is what the draft has left. It is worked out when the sheet is opened:
  // with 3 photos in the draft, it is IMAGE_SELECTION_LIMIT minus 3.
  const addPhotos = () => {
    setBottomSheetOptions({
      title: translate('mobile.coach.audit.photos.addPhoto'),
      body: (
        <SelectPhotoSheet
          handleClose={handleClose}
          selectionLimit={IMAGE_SELECTION_LIMIT - photoCount}
          sizeLimitMegabytes={IMAGE_SIZE_LIMIT_IN_MEGABYTES}
          folderPath={DRAFT_FILES}
          filePhoto={filePhoto}
          onConfirmPhoto={keepPhotos}
          onFailure={() => dispatch(additionFailed())}
        />
      ),
    });
    handleOpen();
  };

  const refuse = (subtitle: string) => {
    dispatch(openModal({ name: EModals.BASE_MODAL, params: { subtitle } }));
    dispatch(additionFailed());
  };
  const addDocument = async () => {
    // A second tap can come before the disabled button is drawn, so the current value is asked for
    // here and set before the first await.
    if (getIsPicking()) return;
    setIsPicking(true);
    // Marks an addition as under way until end is called in the finally block, whichever way the
    // picking ends.
    const end = beginAddition();
    try {
      const document = await pickDocument({
        types: DOCUMENT_TYPES,
        sizeLimit: FILE_SIZE_LIMIT_IN_BYTES,
        folderPath: DRAFT_FILES,
      });
      // Nothing was picked, which is no failure: no message appears, and the finally block still
      // runs.
      if (!document) return;
      // This check comes first, so that somebody who has left the composer sees no message about a
      // file. A result of 'tooLarge' is a plain string without a path, so there is nothing to
      // delete for it.
      if (!isOpen()) {
        if (document !== 'tooLarge') drop([document.path]);
      } else if (document === 'tooLarge') {
        const limit = FILE_SIZE_LIMIT_IN_MEGABYTES;
        refuse(translate('mobile.feed.createPost.errors.fileSizeLimit', { limit }));
      } else if (document.size === 0) {
        // Unlike one that is too large, an empty document comes with a path, so its file is
        // deleted before it is refused.
        drop([document.path]);
        const { fileName } = document;
        refuse(translate('mobile.feed.createPost.errors.emptyFile', { fileName }));
      } else dispatch(addAttachment({ id: randomUUID(), ...document }));
    } catch (error) {
      crashReporter.captureException(error, { message: 'Unable to add a document' });
      dispatch(openModal({ name: EModals.HANDLE_ERROR, params: {} }));
      dispatch(additionFailed());
    } finally {
      end();
      setIsPicking(false);
    }
  };

  return {
    addPhotos,
    // Returns nothing to the button. The promise can be let go because addDocument catches the
    // errors of picking itself.
    addDocument: () => void addDocument(),
    isPicking,
    addPoll: () => dispatch(addPoll()),
  };
}
