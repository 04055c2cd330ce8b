const KEPT_CALLS = 2000;
const LONGEST_TEXT = 300;
const SECRETS = new Set([
  'authorization',
  'code',
  'code_verifier',
  'id_token',
  'password',
  'refresh_token',
]);

export type LoggedCall = {
  at: string;
  method: string;
  path: string;
  query: unknown;
  headers: Record<string, unknown>;
  /** The user name of who was signed in. */
  person?: string;
  body?: unknown;
  /** Absent while the call is being answered, and when its answer was lost. */
  status?: number;
};

/** The same value without secrets, and with photos cut short. */
export function masked(value: unknown): unknown {
  if (typeof value === 'string' && value.length > LONGEST_TEXT) {
    return `${value.slice(0, LONGEST_TEXT)}… (${value.length} characters)`;
  }
  if (Array.isArray(value)) return value.map(masked);
  if (typeof value !== 'object' || value === null) return value;
  return Object.fromEntries(
    Object.entries(value).map(([key, inner]) => [
      key,
      SECRETS.has(key) && inner ? '(hidden)' : masked(inner),
    ]),
  );
}

export function createCallLog() {
  const calls: LoggedCall[] = [];
  return {
    all: (): readonly LoggedCall[] => calls,
    add(call: LoggedCall) {
      calls.push(call);
      if (calls.length > KEPT_CALLS) calls.shift();
    },
  };
}
export type CallLog = ReturnType<typeof createCallLog>;
