/*
 * Chooses the form for a visit that is already open and fills it from the audit state. The visit
 * id comes from the route and selects the visit's information; its level decides between the
 * country form, which needs only the id, and the restaurant form, which gets the store under other
 * property names.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { useMemo } from 'react';
import { useSelected } from '@/components/hooks/useSelected';
import { CountryVisitCreationContainer } from '../../VisitCreation/forms/CountryVisitCreationContainer';
import { VisitCreationPageContainer } from '../../VisitCreation/forms/VisitCreationPageContainer';
import { isCountryVisit } from '../../Visits/places';
import type { EAuditRoutes } from '../constants';
import type { TAuditParams } from '../navigation';
import { selectAuditInformationByVisitId } from '../selectors';

/** What the form of an open visit says, to put it right. */
export function VisitInformation() {
  const { visitId } =
    useRoute<RouteProp<TAuditParams, typeof EAuditRoutes.VisitInformation>>().params;
  const info = useSelected(selectAuditInformationByVisitId, visitId);
  const store = info?.store;
  // Rebuilt only when `store` changes, so the form gets the same object across other renders.
  const restaurant = useMemo(() => {
    if (store?.id === undefined) return undefined;
    const { id, corvelNumber = '', storeName, corvelConcept, ...rest } = store;
    return {
      ...rest,
      corvelNumberProp: corvelNumber,
      storeIdProp: id,
      restaurantName: storeName,
      restaurantConcept: corvelConcept,
    };
  }, [store]);

  // Has to precede the check for a restaurant: a country's visit without a store would otherwise
  // draw nothing.
  if (isCountryVisit(info?.visitLevel)) return <CountryVisitCreationContainer visitId={visitId} />;
  if (!restaurant) return null;
  return (
    <VisitCreationPageContainer
      visitId={visitId}
      visitTypeId={info?.visitTypeId ?? 0}
      restaurant={restaurant}
    />
  );
}
