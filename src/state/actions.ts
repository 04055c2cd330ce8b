import { createAction } from '@reduxjs/toolkit';

/** For the content of an action that is about something: its creator takes (payload, meta). */
export const prepare = <Payload, Meta>(payload?: Payload, meta?: Meta) => ({
  payload: payload as Payload,
  meta: meta as Meta,
});

/** The three actions of one request to the back end. Each creator takes (payload, meta). */
export function makeApiActions<
  Request = undefined,
  Success = undefined,
  Fail = unknown,
  Meta = undefined,
>(actionBaseName: string, domain: string) {
  const typeOf = (phase: string): string => `${actionBaseName}_${phase}@${domain}`;
  return {
    request: createAction(typeOf('REQUEST'), prepare<Request, Meta>),
    success: createAction(typeOf('SUCCESS'), prepare<Success, Meta>),
    fail: createAction(typeOf('FAIL'), prepare<Fail, Meta>),
    actionBaseName,
  };
}

/** Where a page begins: all pages of a list are about the same. */
const PLACES_IN_LIST = ['offset', 'lastKey'];

/** What goes along with a request or its end, and isn't what they are about. */
const ASIDES = ['isPhoto', 'isWaiting', 'isUnkept', 'since', 'seen'];

const isAboutIt = ([name, value]: [string, unknown]) =>
  value !== undefined &&
  typeof value !== 'function' &&
  !PLACES_IN_LIST.includes(name) &&
  !ASIDES.includes(name);

/** What a request is about, by its meta. Its end has to say the same, or it counts as running for ever. */
export const subjectOf = (meta: unknown) =>
  JSON.stringify(
    Object.entries(meta ?? {})
      .filter(isAboutIt)
      .sort(([one], [other]) => Number(one > other) - Number(one < other)),
  );

export const APP_STATE_CHANGED = 'APP_STATE_CHANGED@App';

/** The app came to the foreground ("active") or left it. */
export const appStateChanged = createAction<string>(APP_STATE_CHANGED);

/** Go back one screen. */
export const navigateBack = createAction('NAVIGATE_BACK@App');
