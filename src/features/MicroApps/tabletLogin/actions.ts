import { makeApiActions } from '@/state/actions';
import { EReducerBasename } from '@/state/slices';

const DOMAIN = EReducerBasename.RestaurantMicroApp.toUpperCase();

/** Asks whether a tablet is showing this code just now. */
export const tabletCodeCheck = makeApiActions<
  undefined,
  { valid: boolean },
  unknown,
  { code: string; onAnswer: (isValid: boolean) => void }
>('VALIDATE_QR_CODE', DOMAIN);

/** The user is let in on that tablet. */
export const tabletLogin = makeApiActions<
  undefined,
  unknown,
  unknown,
  { code: string; onSuccess: () => void }
>('CONFIRM_QR_CODE', DOMAIN);

/** They don't want to after all. */
export const tabletLoginRefusal = makeApiActions<undefined, unknown>('REFUSE_QR_CODE', DOMAIN);
