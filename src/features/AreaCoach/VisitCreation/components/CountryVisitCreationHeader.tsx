/*
 * Fills the shared navigation header with the visit type and place found in the route's
 * parameters, so callers pass only the title and, if needed, a press handler or variant.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import type { EAreaCoachHeaderVariant } from '@/navigation/routes';
import { goBack } from '@/navigation/service';
import { CustomNavigationHeader } from '../../components/CustomNavigationHeader';
import { getCountryVisitTitle } from '../../Visits/places';
import type { TVisitCreationParams } from '../navigation';

type TProps = { title: string; onPress?: () => unknown; variant?: EAreaCoachHeaderVariant };

/** Names the country that the visit is about, and the franchisee if there is one. */
export function CountryVisitCreationHeader({ onPress = goBack, ...props }: TProps) {
  // The type argument is not checked at run time: this must be rendered inside the
  // CountryVisitCreation route.
  const { params } = useRoute<RouteProp<TVisitCreationParams, 'CountryVisitCreation'>>();
  const { visitTypeId, country, franchisee } = params;
  return (
    <CustomNavigationHeader
      {...props}
      onPress={onPress}
      visitTypeId={visitTypeId}
      subtitle={getCountryVisitTitle({ ...country, ...franchisee })}
    />
  );
}
