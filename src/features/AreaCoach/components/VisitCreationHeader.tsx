import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import type { TRestaurant } from '../restaurants';
import { CustomNavigationHeader, type TFlowHeaderProps } from './CustomNavigationHeader';

/** What the routes have in common whose header this is. */
type TVisitParams = {
  visitTypeId?: number;
  visitTypeName?: string;
  restaurant?: Pick<TRestaurant, 'restaurantCorvelNumber'>;
  corvelNumber?: string;
};

/** Names the visit and the restaurant that the screen is about. Goes back, unless told otherwise. */
export function VisitCreationHeader(props: TFlowHeaderProps) {
  const { goBack } = useNavigation();
  const { params } = useRoute<RouteProp<Record<string, TVisitParams | undefined>>>();
  const { visitTypeId, visitTypeName, restaurant, corvelNumber } = params ?? {};
  return (
    <CustomNavigationHeader
      {...props}
      onPress={props.onPress ?? goBack}
      visitTypeId={visitTypeId}
      visitTypeName={visitTypeName}
      subtitle={restaurant?.restaurantCorvelNumber || corvelNumber}
    />
  );
}
