import { useSelector } from 'react-redux';
import { ECountryIsoCode } from '@/auth/profile/constants';
import { selectPrimaryBrand, selectSelectedStoreCountryIsoCode } from '@/auth/profile/selectors';
import { EPrimaryBrand } from '@/config/brands';
import { useFeatureDecisions } from '@/config/featureToggles/hooks';
import {
  b2bOsatScoreCardFetch,
  osatScoreCardFetch,
  oxaScoreCardFetch,
  plekScoreCardFetch,
  salesScoreCardFetch,
} from './actions';
import { currencyMapping, salesValidCountryISOCodes } from './constants';

/** Which cards the assigned restaurant's dashboard has, and the requests behind them. */
export function useMetricCards() {
  const brand = useSelector(selectPrimaryBrand);
  const country = useSelector(selectSelectedStoreCountryIsoCode) ?? '';
  const hasForecast = useFeatureDecisions().includeQVRSalesForecast();

  const hasOXA = brand === EPrimaryBrand.DV;
  const hasSales = hasForecast && salesValidCountryISOCodes.includes(country);
  const hasSatisfaction = brand === EPrimaryBrand.QVR && country !== ECountryIsoCode.USA;
  return {
    hasOXA,
    hasSales,
    /** With the audits of the same brand. */
    hasSatisfaction,
    families: [
      ...(hasOXA ? [oxaScoreCardFetch] : []),
      ...(hasSales ? [salesScoreCardFetch] : []),
      ...(hasSatisfaction ? [osatScoreCardFetch, plekScoreCardFetch, b2bOsatScoreCardFetch] : []),
    ],
  };
}

/** What the assigned restaurant's country pays with, where that is known. */
export const useSalesCurrency = () =>
  currencyMapping[useSelector(selectSelectedStoreCountryIsoCode) ?? ''];
