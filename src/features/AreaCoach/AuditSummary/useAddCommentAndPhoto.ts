import { useDispatch } from 'react-redux';
import { useSelected } from '@/components/hooks/useSelected';
import { EOXAScoreMatrixRating } from '../Visits/ratings';
import { setRecognitionMessage, setRecognitionPhoto, type TRecognitionPhoto } from './actions';
import {
  selectDeviationsWithScoresForOXAGroupByParentAndScoringId,
  selectRecognitionDataByVisitId,
} from './selectors';

type TOptions = {
  visitId: number;
  /** Something else holds the report back. */
  isSubmitButtonDisabled: boolean;
  /** The visit is one of an outside auditor. */
  isThirdParty?: boolean;
};

/**
 * What a coach says about a finished visit, and whether its report can go out: with some words, and
 * from an outside auditor who found the restaurant at standard with a photo, too.
 */
export function useAddCommentAndPhoto({
  visitId,
  isSubmitButtonDisabled,
  isThirdParty = false,
}: TOptions) {
  const dispatch = useDispatch();
  const { message, photo } = useSelected(selectRecognitionDataByVisitId, visitId) ?? {};
  const rating = useSelected(
    selectDeviationsWithScoresForOXAGroupByParentAndScoringId,
  )?.restaurantScore;
  const isPhotoRequired = isThirdParty && rating === EOXAScoreMatrixRating.AtStandard;
  return {
    recognitionMessage: message,
    recognitionPhoto: photo,
    doesRestaurantHavePositiveScore: isPhotoRequired,
    enableUploadReport:
      !isSubmitButtonDisabled && Boolean(message) && (!isPhotoRequired || photo !== undefined),
    onChangePhoto: (paths: readonly string[], photos: readonly TRecognitionPhoto[]) =>
      dispatch(setRecognitionPhoto({ visitId, photo: paths.length > 0 ? photos[0] : undefined })),
    onSubmitMessage: (text: string) => dispatch(setRecognitionMessage({ visitId, message: text })),
  };
}
