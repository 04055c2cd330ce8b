import { makeApiActions } from '@/state/actions';
import { EReducerBasename } from '@/state/slices';
import type { TServerVisit } from '../Audit/types';

const DOMAIN = EReducerBasename.VisitCreation.toUpperCase();

type TCreated<Response> = { request?: unknown; response: Response };

export const visitCreation = makeApiActions<unknown, TCreated<TServerVisit>>(
  'CREATE_VISIT',
  DOMAIN,
);
export const createVisitSuccess = visitCreation.success;

export const countryVisitCreation = makeApiActions<unknown, TCreated<unknown>>(
  'CREATE_COUNTRY_VISIT',
  DOMAIN,
);
export const createCountryVisitSuccess = countryVisitCreation.success;
