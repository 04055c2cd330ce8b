import { translate } from '@/i18n/translate';
import { files } from '@/platform/files';
import type { TPhoto } from '@/platform/photos';
import { getAuditImageFolderPath } from '../../Audit/keys';
import { FormWithPhotoPicker } from '../../Audit/photos/FormWithPhotoPicker';
import type { useAddCommentAndPhoto } from '../useAddCommentAndPhoto';

type TProps = { visitId: number; recognition: ReturnType<typeof useAddCommentAndPhoto> };

/** What the coach tells the restaurant, and a photo of somebody's good work. */
export function FeedbackAndRecognitionForm({ visitId, recognition }: TProps) {
  const { recognitionMessage = '', recognitionPhoto, onSubmitMessage, onChangePhoto } = recognition;
  // Kept among the visit's files: the camera's own folder is cleared.
  const keep = async (paths: string[], photos: TPhoto[]) => {
    const kept = await Promise.all(
      photos.map(async (photo, index) => ({
        ...photo,
        uri: await files.keep(paths[index] ?? photo.uri, getAuditImageFolderPath(String(visitId))),
      })),
    );
    onChangePhoto(
      kept.map(({ uri }) => uri),
      kept,
    );
  };
  return (
    <FormWithPhotoPicker
      label={translate('mobile.coach.audit.summary.recognitionFormLabel')}
      placeholder={translate('mobile.coach.audit.summary.recognitionFormPlaceholder')}
      text={recognitionMessage}
      onSubmitFeedback={onSubmitMessage}
      photo={recognitionPhoto}
      onChangePhoto={(paths, photos) => void keep(paths, photos)}
      isPhotoRequired={recognition.doesRestaurantHavePositiveScore}
    />
  );
}
