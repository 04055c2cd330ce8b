export const RESPONSE_ERROR_NAME = 'ResponseError';

/** Why a request failed. */
export const EProblem = {
  CLIENT_ERROR: 'CLIENT_ERROR',
  SERVER_ERROR: 'SERVER_ERROR',
  TIMEOUT_ERROR: 'TIMEOUT_ERROR',
  NETWORK_ERROR: 'NETWORK_ERROR',
  CONNECTION_ERROR: 'CONNECTION_ERROR',
  CANCEL_ERROR: 'CANCEL_ERROR',
  /** What came isn't what the call promises, or isn't from the back end. */
  UNEXPECTED_ANSWER: 'UNEXPECTED_ANSWER',
  /** Whoever asked has logged out since, or somebody else has signed in. Nobody is told. */
  SESSION_OVER: 'SESSION_OVER',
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

/** The same failure, with what the user can do about it below its reason. */
export function withAdvice(error: unknown, advice: string): ResponseError {
  const reason = error instanceof ResponseError ? error.message : '';
  return withMessage(error, [reason, advice].filter(Boolean).join('\n'));
}

/** The failure of a request that was made for a session which is over. */
export function ofEndedSession(error?: unknown): ResponseError {
  const { message, status, description, data } =
    error instanceof ResponseError ? error : new ResponseError();
  return new ResponseError(message, status, EProblem.SESSION_OVER, description, data);
}

export const isOfEndedSession = (error: unknown) =>
  error instanceof ResponseError && error.problem === EProblem.SESSION_OVER;
