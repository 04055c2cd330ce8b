/*
 * Turns the names and timestamps of a past routine into rows of label and text. The country picks
 * the format of the times, and successRoutine picks how the day and the submission are worked out.
 * The rows for lead and due are always drawn, while those for the submitter and the submission are
 * left out when they would be blank.
 */
import { ECountryIsoCode } from '@/auth/profile/constants';
import { translate } from '@/i18n/translate';
import { DEFAULT_BLANK } from '@/utils/constants';
import { parseZoneDate } from '@/utils/dates';
import { DATE_FORMAT, TIME_FORMAT } from '@/utils/time';
import { getFormattedSubmitted } from '../submitted';
import { Row } from './Row';

const TWELVE_HOUR_FORMAT = 'hh:mm A';

export type TRoutineFacts = {
  /** Who led the shift. */
  lead?: string | null;
  submittedBy?: string | null;
  dueDate?: string | null;
  submitTimestamp?: string | null;
  /** A form done when needed: it has no due time to be early or late for. */
  successRoutine?: boolean;
  countryIsoCode?: string;
};

/** Who did a past routine, and when. All times are the restaurant's. */
export function RoutineFacts({
  lead,
  submittedBy,
  dueDate,
  submitTimestamp,
  successRoutine = false,
  countryIsoCode,
}: TRoutineFacts) {
  // A quarter past three in the afternoon reads "03:15 PM" for the USA; any other country, or
  // none, takes TIME_FORMAT.
  const timeFormat = countryIsoCode === ECountryIsoCode.USA ? TWELVE_HOUR_FORMAT : TIME_FORMAT;
  const dueDay = parseZoneDate(successRoutine ? submitTimestamp : dueDate, DATE_FORMAT);
  // The due date goes in only for routines that can be early or late; for the others the plain
  // time of submission is enough.
  const submitted = successRoutine
    ? parseZoneDate(submitTimestamp, timeFormat)
    : getFormattedSubmitted(submitTimestamp, dueDate, timeFormat);
  const label = (key: string) => translate(`mobile.checklists.historyTab.cardLabels.${key}`);
  return (
    <>
      <Row labelText={label('lead')} valueText={lead || DEFAULT_BLANK} numberOfLines={2} />
      {submittedBy && submittedBy !== DEFAULT_BLANK && (
        <Row labelText={label('submittedBy')} valueText={submittedBy} numberOfLines={2} />
      )}
      <Row labelText={label('due')} valueText={`${dueDay} ${parseZoneDate(dueDate, timeFormat)}`} />
      {submitted !== DEFAULT_BLANK && <Row labelText={label('submitted')} valueText={submitted} />}
    </>
  );
}
