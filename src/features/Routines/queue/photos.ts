import { call, put, select } from 'typed-redux-saga';
import { translate } from '@/i18n/translate';
import { isAtFault } from '@/network/failures';
import { inNameOf } from '@/network/inNameOf';
import { ResponseError, withAdvice } from '@/network/responseError';
import { now } from '@/utils/clock';
import { refreshRoutine } from '../lists/actions';
import { findHeldSaga, itemsOf, LATE } from '../lists/refresh';
import { postCheckListAttachments } from '../photos/api';
import { readPhoto } from '../photos/photoFile';
import { settlePendingChecklist } from './actions';
import { goOnSaga, isHopelessSaga } from './faults';
import { selectPendingChecklist } from './selectors';
import { tellAuthorSaga } from './telling';
import type { TPendingAddress, TWaitingPhoto } from './types';

const text = (key: string, name = '') => translate(`mobile.checklists.photos.${key}`, { name });

const unreadable = () =>
  new ResponseError(translate('mobile.checklists.currentItem.questionUploadPhotoFailed'));

/** What belongs to a photo has gone out without it: its file can't be read any more. */
export const tellUnreadableSaga = (address: TPendingAddress, name?: string) =>
  call(tellAuthorSaga, address, unreadable(), text('notSaved.title', name));

/** Sends a photo. Gives why the back end won't have it, if it won't. */
function* sendPhotoSaga(address: TPendingAddress, waiting: TWaitingPhoto) {
  const { userId, checklistId } = address;
  const imageBase64 = yield* call(readPhoto, waiting.photo.imageUrl);
  if (!imageBase64) return unreadable();
  try {
    yield* inNameOf(userId, () =>
      postCheckListAttachments([{ imageBase64 }], checklistId, waiting.itemId),
    );
    return undefined;
  } catch (error) {
    // A routine isn't kept from being submitted for ever by a photo that the back end fails at.
    const isHopeless = yield* call(isHopelessSaga, address, error, waiting.at);
    if (!isAtFault(error) && !isHopeless) throw error;
    return withAdvice(error, text('notSaved.refused'));
  }
}

/**
 * Sends the photos that were on their way when the app, the session or the connection ended. One that may have arrived
 * isn't sent again, as nobody wants it twice: the user has to look.
 */
export function* sendPhotosSaga(address: TPendingAddress, faults: unknown[]) {
  const { photos = [], name: routineName } = (yield* select(selectPendingChecklist, address)) ?? {};
  if (photos.length === 0) return;
  const held = yield* call(findHeldSaga, address);
  const questions = held ? itemsOf(held) : [];
  for (const waiting of photos) {
    const question = questions.find(({ id }) => id === waiting.itemId);
    const { name = waiting.name ?? routineName, attachments = [] } = question ?? {};
    const mayBeThere = held === null || attachments.some(({ id }) => !waiting.known.includes(id));
    // The back end may still be at work on it.
    if (!mayBeThere && waiting.isCutOff && now() - (waiting.at ?? 0) < LATE) continue;
    let error: unknown;
    try {
      error = mayBeThere
        ? new ResponseError(text(waiting.isCutOff ? 'unsure.later' : 'unsure.subtitle', name))
        : yield* sendPhotoSaga(address, waiting);
    } catch (fault) {
      yield* call(goOnSaga, address, faults, fault);
      continue;
    }
    yield* put(settlePendingChecklist({ ...address, photos: [waiting] }));
    if (!error) continue;
    const title = mayBeThere ? text('unsure.title') : text('notSaved.title', name);
    yield* call(tellAuthorSaga, address, error, title);
  }
  const left = (yield* select(selectPendingChecklist, address))?.photos ?? [];
  if (left.length < photos.length) yield* put(refreshRoutine(address));
}
