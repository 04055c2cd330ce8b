/*
 * Turns whatever a request threw into a `ResponseError`, so that callers read one shape. An axios
 * failure is classed by its status first, and by its code only when the status is neither 4xx nor
 * 5xx, as with the 0 of a missing answer; its texts come from the answer's body, if that is a
 * record. `unexpectedAnswer` makes the error for an answer of the wrong shape.
 */
import axios, { AxiosError } from 'axios';
import { translate } from '@/i18n/translate';
import { isRecord } from '@/utils/records';
import { EProblem, ResponseError } from './responseError';

const PROBLEM_OF_CODE: Record<string, EProblem> = {
  [AxiosError.ETIMEDOUT]: EProblem.TIMEOUT_ERROR,
  [AxiosError.ERR_NETWORK]: EProblem.NETWORK_ERROR,
  [AxiosError.ERR_CANCELED]: EProblem.CANCEL_ERROR,
  [AxiosError.ECONNABORTED]: EProblem.CONNECTION_ERROR,
};

function problemOf(status: number, code = ''): EProblem {
  if (status >= 400 && status < 500) return EProblem.CLIENT_ERROR;
  if (status >= 500 && status < 600) return EProblem.SERVER_ERROR;
  return PROBLEM_OF_CODE[code] ?? EProblem.UNKNOWN_ERROR;
}

const textOf = (value: unknown) => (typeof value === 'string' ? value : undefined);

/** The failure of a request that was answered with something else than the call promises. */
export const unexpectedAnswer = (status?: number) =>
  new ResponseError(translate('mobile.common.error.subtitle'), status, EProblem.UNEXPECTED_ANSWER);

/** What a failed request tells the rest of the app, whatever its answer looks like. */
export function toResponseError(error: unknown): ResponseError {
  if (error instanceof ResponseError) return error;
  if (!axios.isAxiosError(error)) {
    return new ResponseError(error instanceof Error ? error.message : undefined);
  }
  const status = error.response?.status ?? 0;
  const body = isRecord(error.response?.data) ? error.response.data : {};
  const ownMessage = textOf(body.message);
  const errorMessage = textOf(body.errorMessage);
  // `??` lets an empty text through: `{ message: '', errorMessage: 'Closed' }` leaves `message`
  // empty, and the `||` below then picks 'Closed'.
  const message = ownMessage ?? errorMessage ?? translate('mobile.common.error.subtitle');
  return new ResponseError(
    message || errorMessage || error.message,
    status,
    problemOf(status, error.code),
    textOf(body.description),
    { ...body, message },
  );
}
