import { type RouteProp, useRoute } from '@react-navigation/native';
import { useMemo } from 'react';
import type { TCalendarVisit } from '../../Calendar/types';
import type { TRestaurant } from '../../restaurants';
import {
  type TVisitFormRestaurant,
  VisitCreationPageContainer,
} from '../forms/VisitCreationPageContainer';

export type TVisitCreationPageParams = {
  visitTypeId: number;
  visitTypeName: string;
  restaurant: TRestaurant;
  /** The planned visit that is started. */
  dataFromCalendar?: TCalendarVisit;
};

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
  const { params } = useRoute<RouteProp<{ PAGE: TVisitCreationPageParams }>>();
  const restaurant = useMemo(() => toFormRestaurant(params.restaurant), [params.restaurant]);
  return (
    <VisitCreationPageContainer
      visitTypeId={params.visitTypeId}
      restaurant={restaurant}
      dataFromCalendar={params.dataFromCalendar}
    />
  );
}
