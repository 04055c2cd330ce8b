import { type RouteProp, useRoute } from '@react-navigation/native';
import { useMemo } from 'react';
import type { TRestaurant } from '../../restaurants';
import { VisitCreationPageContainer } from '../forms/VisitCreationPageContainer';
import type { TVisitFormRestaurant } from '../forms/VisitForm';
import type { TVisitCreationParams } from '../navigation';

const toFormRestaurant = ({
  restaurantCorvelNumber,
  restaurantId,
  ...rest
}: TRestaurant): TVisitFormRestaurant => ({
  ...rest,
  corvelNumberProp: restaurantCorvelNumber,
  storeIdProp: restaurantId,
});

/** The details of a new visit to a restaurant. */
export function VisitCreationPage() {
  const { params } = useRoute<RouteProp<TVisitCreationParams, 'AreaCoachVisitCreationPage'>>();
  const restaurant = useMemo(() => toFormRestaurant(params.restaurant), [params.restaurant]);
  return (
    <VisitCreationPageContainer
      visitTypeId={params.visitTypeId}
      restaurant={restaurant}
      dataFromCalendar={params.dataFromCalendar}
    />
  );
}
