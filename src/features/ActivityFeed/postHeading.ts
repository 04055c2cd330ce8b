import { date, type TDateInput, timeFromNow } from '@/i18n/dates';
import { getMomentLocale } from '@/i18n/relativeTime';
import { ENGLISH_LANGUAGE, translate } from '@/i18n/translate';
import { now } from '@/utils/clock';
import { getFullName } from '@/utils/texts';
import { DATE_SEPARATED_BY_COMMA_FORMAT, DAY_IN_MS, HOUR_IN_MS, MIN_IN_MS } from '@/utils/time';
import type { TFeedPost } from './types';

/** When a post was made, in as little room as that takes. */
export function getPostCreationTime(createdAt: TDateInput) {
  const moment = date(createdAt);
  const age = now() - moment.valueOf();
  if (age < MIN_IN_MS) return translate('mobile.feed.post.creation.time.now');
  const isEnglish = getMomentLocale().startsWith(ENGLISH_LANGUAGE);
  if (age < DAY_IN_MS && !isEnglish) return timeFromNow(moment);
  if (age < HOUR_IN_MS) return `${Math.floor(age / MIN_IN_MS)}m ago`;
  if (age < DAY_IN_MS) return `${Math.floor(age / HOUR_IN_MS)}h ago`;
  return moment.format(DATE_SEPARATED_BY_COMMA_FORMAT);
}

/** Who wrote it; the group, where it was written for one. Some authors have no name any more. */
export const getAuthorName = ({
  createdBy,
  createdByCG,
}: Pick<TFeedPost, 'createdBy' | 'createdByCG'>) =>
  createdByCG?.name || getFullName(createdBy) || translate('mobile.feed.post.author.unknown');

/** A name that is too long ends at its last whole word that fits. */
export function sliceAuthorName(name: string, maxLength: number) {
  if (name.length <= maxLength || maxLength <= 0) return maxLength > 0 ? name : '';
  const start = name.slice(0, maxLength).trimEnd();
  const lastBlank = start.lastIndexOf(' ');
  return `${lastBlank < 0 ? start : start.slice(0, lastBlank)}...`;
}
