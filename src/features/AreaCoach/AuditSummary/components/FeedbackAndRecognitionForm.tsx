/*
 * Binds the shared photo and text form to the recognition state of one visit. Text, photo and
 * their change handlers come from the recognition object that the parent holds, while a new
 * photo's path is turned into a setRecognitionPhoto action here.
 */
import { translate } from '@/i18n/translate';
import { getAuditImageFolderPath } from '../../Audit/keys';
import { FormWithPhotoPicker } from '../../Audit/photos/FormWithPhotoPicker';
import { setRecognitionPhoto } from '../actions';
import type { useAddCommentAndPhoto } from '../useAddCommentAndPhoto';

type TProps = { visitId: number; recognition: ReturnType<typeof useAddCommentAndPhoto> };

/** What the coach tells the restaurant, and a photo of somebody's good work. */
export function FeedbackAndRecognitionForm({ visitId, recognition }: TProps) {
  const { recognitionMessage = '', recognitionPhoto, onSubmitMessage, onChangePhoto } = recognition;
  // The file name is what follows this folder and one slash, so a path has to begin with exactly
  // this value. With the folder “a/b”, the path “a/b/c.jpg” is cut at 4 and leaves “c.jpg”.
  const folderPath = getAuditImageFolderPath(String(visitId));
  return (
    <FormWithPhotoPicker
      label={translate('mobile.coach.audit.summary.recognitionFormLabel')}
      placeholder={translate('mobile.coach.audit.summary.recognitionFormPlaceholder')}
      text={recognitionMessage}
      onSubmitFeedback={onSubmitMessage}
      photo={recognitionPhoto}
      onChangePhoto={onChangePhoto}
      isPhotoRequired={recognition.doesRestaurantHavePositiveScore}
      // Among the visit's files: the camera's own folder is cleared.
      folderPath={folderPath}
      filePhoto={(path) =>
        setRecognitionPhoto({
          visitId,
          photo: { uri: path, fileName: path.slice(folderPath.length + 1) },
        })
      }
    />
  );
}
