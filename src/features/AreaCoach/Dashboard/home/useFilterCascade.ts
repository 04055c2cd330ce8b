/*
 * Keeps the coach's filter filled in by a loop through the store. The chosen scope decides which
 * lists are requested, the lists decide the next default, and dispatching that default changes the
 * scope again. It comes to rest when `getDefaults` finds nothing more to choose.
 */
import { useEffect, useLayoutEffect } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { useRequest } from '@/components/hooks/useRequest';
import { useSelected } from '@/components/hooks/useSelected';
import { useNetworkReturn } from '@/network/connectivity/useNetworkReturn';
import { franchiseesFetch, mergeARLDashboardFilterValues, regionsFetch } from '../actions';
import {
  selectARLDashboardFilterValues,
  selectCountries,
  selectFranchisees,
  selectRegions,
  selectScope,
} from '../selectors';
import { getDefaults, withPresentNames } from './cascade';

/** Asks for what there is to choose from, level by level, and chooses what needs no choice. */
export function useFilterCascade() {
  const dispatch = useDispatch();
  const filters = useSelector(selectARLDashboardFilterValues);
  const { countryIsoCode = '', franchiseeId } = useSelector(selectScope);
  const countries = useSelector(selectCountries);

  const franchisees = useSelected(selectFranchisees, { countryIsoCode });
  const { load: loadFranchisees, ...franchiseesRequest } = useRequest(franchiseesFetch, {
    countryIsoCode,
  });
  // The code is '' until a country is chosen, and then there is nothing to ask for.
  useEffect(() => {
    if (countryIsoCode) loadFranchisees();
  }, [countryIsoCode, loadFranchisees]);

  const regions = useSelected(selectRegions, { countryIsoCode, franchiseeId });
  const { load: loadRegions, ...regionsRequest } = useRequest(regionsFetch, {
    countryIsoCode,
    franchiseeId,
  });
  // Other franchisees have other regions.
  const isFranchiseeSettled = Boolean(franchiseeId) || franchisees?.length === 0;
  // An unknown franchisee list is undefined, not empty, so regions wait for it. Only a country
  // known to have no franchisees goes on without one.
  useEffect(() => {
    if (countryIsoCode && isFranchiseeSettled) loadRegions();
  }, [countryIsoCode, isFranchiseeSettled, loadRegions]);

  // Regions are held back until then because those filed without a franchisee are the country's,
  // and a default could be taken from them too early.
  const lists = {
    countries,
    franchisees,
    regions: isFranchiseeSettled ? regions : undefined,
  };
  const defaults = getDefaults(filters, lists);
  // A layout effect: later, it could replace what the coach has chosen meanwhile.
  useLayoutEffect(() => {
    // There is no dependency list on purpose: each render may bring the default of the next level,
    // and undefined ends the chain.
    if (defaults) dispatch(mergeARLDashboardFilterValues(defaults));
  });

  const hasFailed = franchiseesRequest.hasFailed || regionsRequest.hasFailed;
  const retry = () => {
    // Only the request that failed is sent again.
    if (franchiseesRequest.hasFailed) loadFranchisees();
    if (regionsRequest.hasFailed) loadRegions();
  };
  useNetworkReturn(retry);
  const isLoading = franchiseesRequest.isLoading || regionsRequest.isLoading;
  return {
    filters: withPresentNames(filters, lists),
    lists,
    isLoading,
    /** What is chosen without the coach may still change. */
    isSettling: isLoading || !!defaults || (!hasFailed && !lists.regions),
    hasFailed,
    retry,
  };
}
