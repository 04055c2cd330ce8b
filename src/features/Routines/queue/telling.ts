import { call, delay, put, select } from 'typed-redux-saga';
import { ETemperatureTypeMetric as EUnit } from '@/auth/profile/constants';
import { selectTemperatureUnit, selectUserId } from '@/auth/profile/selectors';
import { MODAL_ANIMATION_IN_TIMING } from '@/components/modals/constants';
import { translate } from '@/i18n/translate';
import { describeError, untilRead } from '@/network/handleError';
import { isOfEndedSession, ResponseError } from '@/network/responseError';
import { toStringNumber } from '@/utils/numbers';
import { getFormatedFahrenheitTemperature } from '@/utils/temperature';
import { CHECKLIST_ITEM_TYPE_TEMPERATURE, DPS_MARK } from '../questions/constants';
import type { TAnswer, TChecklistItem } from '../questions/types';
import { keepNotice, settlePendingChecklist } from './actions';
import { selectNotices } from './selectors';
import type { TPendingAddress } from './types';

/**
 * Tells somebody what has become of their work. Once their shift has ended, the login screen shows, where
 * nobody can put anything right: then it waits until they are back.
 */
export function* tellAuthorSaga(address: TPendingAddress, error: unknown, title: string) {
  const content = isOfEndedSession(error) ? undefined : describeError(error);
  if (!content) return;
  yield* put(keepNotice({ ...address, notice: { ...content, title } }));
  const isHere = String(yield* select(selectUserId)) === String(address.userId);
  if (isHere) yield* delay(MODAL_ANIMATION_IN_TIMING);
}

/** Tells the user what they haven't read yet, one after the other. Until then it is kept: the app may be ended first. */
export function* tellKeptSaga() {
  for (;;) {
    const next = (yield* select(selectNotices))[0];
    if (!next) return;
    const { address, notice } = next;
    if (yield* call(untilRead, notice)) {
      yield* put(settlePendingChecklist({ ...address, notices: [notice] }));
    }
  }
}

/** An answer as its question shows it. */
function describeAnswer({ type }: TChecklistItem, { value, notAvailable }: TAnswer, unit?: EUnit) {
  if (notAvailable) return translate('checklists.enum.n_a.label');
  const choice = type?.values?.find(({ key }) => key === value);
  if (choice) return choice.description;
  const text = String(value ?? '').replace(DPS_MARK, '');
  if (!text) return translate('mobile.checklists.replaced.none');
  if (type?.name !== CHECKLIST_ITEM_TYPE_TEMPERATURE) return text;
  return unit === EUnit.FAHRENHEIT
    ? `${getFormatedFahrenheitTemperature(value) ?? '-'} °F`
    : `${toStringNumber(value) || '-'} °C`;
}

/** What a notice has room for. */
const MOST_QUESTIONS = 4;

type TReplacedEntry = { item: TChecklistItem; own: TAnswer; isComment?: boolean };

/** Tells what stands there by now in place of what somebody has entered, question by question. */
export function* tellReplacedSaga(
  address: TPendingAddress,
  title: string,
  replaced: readonly TReplacedEntry[],
  introduction?: string,
) {
  const unit = (yield* select(selectTemperatureUnit)) ?? undefined;
  const lines = replaced.map(({ item, own, isComment }) => {
    const words = (answer: TAnswer) =>
      isComment ? `“${answer.comment ?? ''}”` : describeAnswer(item, answer, unit);
    const values = { question: item.name, now: words(item), own: words(own) };
    return translate('mobile.checklists.replaced.line', values);
  });
  for (let start = 0; start < lines.length; start += MOST_QUESTIONS) {
    const told = [introduction, ...lines.slice(start, start + MOST_QUESTIONS)];
    yield* call(tellAuthorSaga, address, new ResponseError(told.filter(Boolean).join('\n')), title);
  }
}
