import { date, dateNow, type TDateInput } from '@/i18n/dates';
import { translate } from '@/i18n/translate';

const units = ['year', 'month', 'day', 'hour', 'minute'] as const;

/** How long ago a form was last submitted, in the biggest unit that is full. */
export function convertOtherFormDate(submitted: TDateInput): string {
  for (const unit of units) {
    const count = dateNow().diff(date(submitted), unit);
    if (count < 1) continue;
    const name = count === 1 ? unit : `${unit}s`;
    return translate(`mobile.checklists.otherForm.lastSubmitted.${name}`, { [name]: count });
  }
  const words: TTextKey[] = [
    'mobile.common.lastSubmitted',
    'common.relativeTime.second',
    'common.relativeTime.ago',
  ];
  return words.map((key) => translate(key)).join(' ');
}
