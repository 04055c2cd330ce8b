import { type TLoadFamily, useRequest } from '@/components/hooks/useRequest';
import type { TScope } from '../types';

const wait = () => {};

/** Asks for figures as soon as it is settled which restaurants they are about. */
export function useScopeRequest<Meta extends TScope>(
  family: TLoadFamily<Meta>,
  about: Meta,
  /** Some are counted for franchisees alone. */
  { byFranchisee = false } = {},
) {
  const request = useRequest(family, about);
  const isSettled = Boolean(about.countryIsoCode && about.regionId && about.areaId);
  return isSettled && (about.franchiseeId || !byFranchisee)
    ? request
    : { isLoading: !isSettled, hasFailed: false, load: wait };
}
