export const RESPONSE_ERROR_NAME = 'ResponseError';

/** Why a request failed. */
export const EProblem = {
  CLIENT_ERROR: 'CLIENT_ERROR',
  SERVER_ERROR: 'SERVER_ERROR',
  TIMEOUT_ERROR: 'TIMEOUT_ERROR',
  NETWORK_ERROR: 'NETWORK_ERROR',
  CONNECTION_ERROR: 'CONNECTION_ERROR',
  CANCEL_ERROR: 'CANCEL_ERROR',
  UNKNOWN_ERROR: 'UNKNOWN_ERROR',
} as const;
export type EProblem = (typeof EProblem)[keyof typeof EProblem];

/** A failed request. The app's own code also makes some, with a message alone. */
export class ResponseError extends Error {
  override name = RESPONSE_ERROR_NAME;

  constructor(
    message?: string,
    /** The HTTP status; 0 when no answer came. */
    readonly status?: number,
    readonly problem?: EProblem,
    readonly description?: string,
    /** The answer's body. */
    readonly data?: Record<string, unknown>,
  ) {
    super(message);
  }
}

/** The same failure with a message that tells the user what could not be done. */
export function withMessage(error: unknown, message: string): ResponseError {
  const { status, problem, description, data } =
    error instanceof ResponseError ? error : new ResponseError();
  return new ResponseError(message, status, problem, description, data);
}
