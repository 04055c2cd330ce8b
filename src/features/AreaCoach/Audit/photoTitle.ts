/*
 * Gives the translated heading of the photo screen, chosen by the kind of value that an answer
 * asks for.
 */
import { translate } from '@/i18n/translate';
import { EPhotoCommentType } from '../Visits/standards';

/**
 * A type without an entry here gets the title of a plain photo.
 */
const titles: Record<string, string> = {
  [EPhotoCommentType.TIME]: 'beltTime',
  [EPhotoCommentType.TEMPERATURE]: 'temperature',
  [EPhotoCommentType.HUMIDITY]: 'humidity',
  [EPhotoCommentType.NOTE]: 'note',
  [EPhotoCommentType.NUMBER]: 'number',
  [EPhotoCommentType.PERCENTAGE]: 'percentage',
  [EPhotoCommentType.DATE]: 'date',
};

/** What the photo screen of an answer asks for first. */
export const getPhotoHeaderTitle = (commentType?: string) =>
  translate(`mobile.coach.audit.photos.header.${titles[commentType ?? ''] ?? 'photo'}.title`);
