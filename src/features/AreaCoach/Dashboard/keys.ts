import type { EScoreCardPeriod } from '@/auth/profile/constants';
import type { TId, TScope, TStoreUsersMeta } from './types';

type TAbout = TScope & {
  period?: EScoreCardPeriod;
  query?: string;
  dateFrom?: string;
  dateTo?: string;
};

const joinGiven = (values: readonly (TId | undefined)[], separator: string) =>
  values.filter(Boolean).join(separator);

/** Where answers about a part of the organisation are filed. What isn't chosen isn't in it. */
export const generateStoreKey = (about: TAbout) => {
  const { countryIsoCode, franchiseeId, regionId, areaId, period, query, dateFrom, dateTo } = about;
  return joinGiven(
    [countryIsoCode, franchiseeId, regionId, areaId, period, query, dateFrom, dateTo],
    '-',
  );
};

/** A franchisee's regions in a country; without one, the country's. */
export const getRegionsKey = ({ countryIsoCode = '', franchiseeId = '' }: TScope) =>
  `${countryIsoCode}-${franchiseeId}`;

export const getStoreUsersKey = ({ internalStoreNumber, period }: TStoreUsersMeta) =>
  `${internalStoreNumber}-${period}`;
