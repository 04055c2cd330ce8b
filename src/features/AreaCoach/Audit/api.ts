import { answerOf, done, listOf } from '@/network/answers';
import { networkManager } from '@/network/networkManager';
import { pathOf } from '@/network/path';
import type { TStandardSelection } from './actions';
import {
  auditGuide,
  categoryIcon,
  serverPhoto,
  serverVisit,
  type TAuditComment,
  type TVisitInformation,
  visitInformation,
} from './types';

// The back end knows standards, answers and second choices alike as items, each by its own id.

/** A visit with all that was entered. */
export const getActiveVisit = (visitId: number) =>
  answerOf(serverVisit, networkManager.get(pathOf`/v1/visits/${visitId}`));

export const getCategoryIcons = () =>
  answerOf(listOf(categoryIcon), networkManager.get('/v1/visits/categories'));

/** The guides for these types of visits, whose names are joined by commas. */
export const getAuditGuides = (visitTypeNames: string) =>
  answerOf(listOf(auditGuide), networkManager.get('/v1/visits/guidances', { visitTypeNames }));

/** All that is now chosen for each of these standards. */
export const postPicklistMultiSelect = (
  visitId: number,
  standards: readonly TStandardSelection[],
) =>
  answerOf(
    done,
    networkManager.post(pathOf`/v1/visits/${visitId}/standards/select`, { standards }),
  );

/** The whole comment of an item; an empty one removes it. */
export const postStandardOrPickListComment = (
  visitId: number,
  itemId: number,
  comment: TAuditComment,
) =>
  answerOf(
    done,
    networkManager.post(pathOf`/v1/visits/${visitId}/standards/${itemId}/comments`, comment),
  );

export type TPhotoUpload = { base64data: string; fileName: string; photoLabel: string };

/** Answers with the photos as they are kept there, each with the name of its file. */
export const postAuditPhoto = (visitId: number, itemId: number, photos: readonly TPhotoUpload[]) =>
  answerOf(
    listOf(serverPhoto),
    networkManager.post(pathOf`/v1/visits/${visitId}/standards/${itemId}/photos`, photos),
  );

export const postAuditPhotoLabel = (
  visitId: number,
  itemId: number,
  photoId: number,
  photoLabel: string,
) =>
  answerOf(
    done,
    networkManager.patch(
      pathOf`/v1/visits/${visitId}/standards/${itemId}/photos/${photoId}/label`,
      { photoLabel },
    ),
  );

export const deleteAuditPhoto = (visitId: number, itemId: number, photoId: number | string) =>
  answerOf(
    done,
    networkManager.delete(pathOf`/v1/visits/${visitId}/standards/${itemId}/photos/${photoId}`),
  );

/** Only the fields that have changed; of a country's visit the test mark alone. */
export const patchVisitForm = (visitId: number, data: TVisitInformation) =>
  answerOf(visitInformation, networkManager.patch(pathOf`/v1/visits/${visitId}`, data));

export type TFailedVisit = {
  /** Empty without a photo. */
  visitFailedPhotoName: string;
  visitFailedPhotoBase64Data?: string;
  visitFailedReasonComment: string;
};

export const putFailedVisit = (visitId: number, report: TFailedVisit) =>
  answerOf(done, networkManager.put(pathOf`/v1/visits/${visitId}/fail`, report));
