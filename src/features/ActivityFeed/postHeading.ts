import { date, type TDateInput } from '@/i18n/dates';
import { translate } from '@/i18n/translate';
import { now } from '@/utils/clock';
import { DATE_SEPARATED_BY_COMMA_FORMAT, DAY_IN_MS, HOUR_IN_MS, MIN_IN_MS } from '@/utils/time';

/** When a post was made, in as little room as that takes. */
export function getPostCreationTime(createdAt: TDateInput) {
  const moment = date(createdAt);
  const age = now() - moment.valueOf();
  if (age < MIN_IN_MS) return translate('mobile.feed.post.creation.time.now');
  if (age < HOUR_IN_MS) return `${Math.floor(age / MIN_IN_MS)}m ago`;
  if (age < DAY_IN_MS) return `${Math.floor(age / HOUR_IN_MS)}h ago`;
  return moment.format(DATE_SEPARATED_BY_COMMA_FORMAT);
}

/** A name that is too long ends at its last whole word that fits. */
export function sliceAuthorName(name: string, maxLength: number) {
  if (name.length <= maxLength || maxLength <= 0) return maxLength > 0 ? name : '';
  const start = name.slice(0, maxLength).trimEnd();
  const lastBlank = start.lastIndexOf(' ');
  return `${lastBlank < 0 ? start : start.slice(0, lastBlank)}...`;
}
