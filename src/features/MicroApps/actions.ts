import { makeApiActions } from '@/state/actions';
import { EReducerBasename } from '@/state/slices';
import type { TMicroApp } from './types';

const DOMAIN = EReducerBasename.MicroApps.toUpperCase();

export const microAppsFetch = makeApiActions<undefined, TMicroApp[]>(
  'FETCH_MICRO_APP_RECORDS',
  DOMAIN,
);

type TAuthorizationMeta = {
  mappId: string;
  /** Takes the token, for the page that has asked for it. */
  onToken: (mappToken: string) => void;
  onFail?: () => void;
};
type TToken = { mappToken: string };

/** A page wants to know who the user is. */
export const microAppAuthorization = makeApiActions<undefined, TToken, unknown, TAuthorizationMeta>(
  'AUTHORIZE_MICRO_APP',
  DOMAIN,
);

/** The user agrees; only this token is worth something then. */
export const microAppConfirmation = makeApiActions<TToken, TToken, unknown, TAuthorizationMeta>(
  'CONFIRM_AUTHORIZE_MICRO_APP',
  DOMAIN,
);
