import { createAction } from '@reduxjs/toolkit';

/** An action as this app dispatches it; meta says what it is about (a store, a routine). */
export type TAction<Payload = undefined, Meta = undefined> = {
  type: string;
  payload: Payload;
  meta: Meta;
};

export function apiActionsCreator(baseName: string, domain: string) {
  return {
    BASE: baseName,
    REQUEST: `${baseName}_REQUEST@${domain}`,
    SUCCESS: `${baseName}_SUCCESS@${domain}`,
    FAIL: `${baseName}_FAIL@${domain}`,
  };
}

export function simpleActionsCreator(baseName: string, domain: string) {
  return { BASE: baseName, REQUEST: `${baseName}_REQUEST@${domain}` };
}

function payloadAndMeta<Payload, Meta>(payload?: Payload, meta?: Meta) {
  return { payload: payload as Payload, meta: meta as Meta };
}

/** Shapes an action's content: a meta that is empty, zero or false is left out. */
export function prepare<Payload, Meta>(payload?: Payload, meta?: Meta) {
  return (meta ? { payload, meta } : { payload }) as { payload: Payload; meta: Meta };
}

type TPrepare = typeof prepare;

function makeFamily<Request, Success, Fail, Meta>(
  baseName: string,
  domain: string,
  shape: TPrepare,
) {
  const types = apiActionsCreator(baseName, domain);
  return {
    request: createAction(types.REQUEST, (payload?: Request, meta?: Meta) =>
      shape<Request, Meta>(payload, meta),
    ),
    success: createAction(types.SUCCESS, (payload?: Success, meta?: Meta) =>
      shape<Success, Meta>(payload, meta),
    ),
    fail: createAction(types.FAIL, (payload?: Fail, meta?: Meta) =>
      shape<Fail, Meta>(payload, meta),
    ),
    actionBaseName: baseName,
  };
}

/**
 * The three actions of one request to the back end. Each creator takes (payload, meta), and its
 * actions always have both fields.
 */
export function makeApiActions<
  Request = undefined,
  Success = undefined,
  Fail = unknown,
  Meta = undefined,
>(baseName: string, domain: string) {
  return makeFamily<Request, Success, Fail, Meta>(baseName, domain, payloadAndMeta);
}

/** As `makeApiActions`, but an action without a meta has no such field. */
export function makeApiActionsWithToolkit<
  Request = undefined,
  Success = undefined,
  Fail = unknown,
  Meta = undefined,
>(baseName: string, domain: string) {
  return makeFamily<Request, Success, Fail, Meta>(baseName, domain, prepare);
}

/** Where a page begins: all pages of a list are about the same. */
const PLACES_IN_LIST = ['offset', 'lastKey'];

/** What a request is about, by its meta. */
export const subjectOf = (meta: unknown) =>
  JSON.stringify(
    Object.entries(meta ?? {})
      .filter(([name, value]) => value !== undefined && !PLACES_IN_LIST.includes(name))
      .sort(([one], [other]) => Number(one > other) - Number(one < other)),
  );

/** What the loading flags need to know of a family: its three creators. */
export type TApiActionFamily = {
  request: { type: string };
  success: { type: string };
  fail: { type: string };
};

export const APP_STATE_CHANGED = 'APP_STATE_CHANGED@App';

/** The app came to the foreground ("active") or left it. */
export const appStateChanged = createAction<string>(APP_STATE_CHANGED);

/** Go back one screen. */
export const navigateBack = createAction('NAVIGATE_BACK@App');
