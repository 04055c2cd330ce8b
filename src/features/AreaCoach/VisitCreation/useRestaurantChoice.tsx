import { type NavigationProp, type ParamListBase, useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet } from 'react-native';
import { useDispatch } from 'react-redux';
import { useSelected } from '@/components/hooks/useSelected';
import { openModal } from '@/components/modals/actions';
import { EModals } from '@/components/modals/constants';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { EVisitCreationRoutes } from '@/navigation/routes';
import { fonts } from '@/theme/fonts';
import { logClick } from '@/utils/analytics';
import { ECalendarNavigatorRoutes } from '../Calendar/constants';
import type { TRestaurant } from '../restaurants';
import { EVisitsLogger } from '../Visits/analytics';
import { EOtherVisitTypes } from '../Visits/constants';
import { useRefusal } from '../Visits/hooks';
import { selectVisitTypeById } from '../Visits/selectors';
import { getFocusAreas } from './actions';
import { selectFocusAreasByRestaurant } from './selectors';

type TVisitType = { visitTypeId: number; visitTypeName?: string };

/** The restaurant's number decides who gets to know what the visit finds. */
const Warning = ({ restaurantCorvelNumber, restaurantAddress }: TRestaurant) => (
  <>
    <BaseText style={styles.warning}>
      {translate('mobile.coach.restaurant.modal.warning.selectingTheCorrectRestaurant')}
    </BaseText>
    <BaseText style={styles.warning}>
      {translate('mobile.coach.restaurant.modal.warning.confirmRestaurantNumber', {
        restaurantId: restaurantCorvelNumber,
        restaurantAddress,
      })}
    </BaseText>
  </>
);

/** Leads on to the form that is to know the restaurant: of a new visit, or of a planned one. */
function useNextStep() {
  const navigation = useNavigation<NavigationProp<ParamListBase>>();
  return (params: TVisitType & { restaurant: TRestaurant }) => {
    const { CALENDAR, SCHEDULE_EDIT_VISIT, SCHEDULE_NEW_VISIT } = ECalendarNavigatorRoutes;
    const { routes, routeNames } = navigation.getState();
    const edited = routes.find(({ name }) => name === SCHEDULE_EDIT_VISIT);
    if (edited) {
      // Who is on duty there is somebody of the restaurant before.
      const others = { ...edited.params, mod: undefined, modMissedReason: undefined };
      navigation.navigate(SCHEDULE_EDIT_VISIT, { ...others, ...params }, { pop: true });
    } else {
      const isPlanned = routeNames.includes(CALENDAR);
      navigation.navigate(
        isPlanned ? SCHEDULE_NEW_VISIT : EVisitCreationRoutes.AreaCoachVisitCreationPage,
        params,
      );
    }
  };
}

/**
 * Takes the restaurant once the coach has confirmed its number. A Smart Visit needs one about which
 * enough is known: that is looked up first.
 */
export function useRestaurantChoice({ visitTypeId, visitTypeName }: TVisitType) {
  const dispatch = useDispatch();
  const refuse = useRefusal();
  const goOn = useNextStep();
  const type = useSelected(selectVisitTypeById, visitTypeId);
  const isSmartVisit = visitTypeName === EOtherVisitTypes.SmartVisit;

  const confirm = (restaurant: TRestaurant) => {
    const visitType = type?.name ?? visitTypeName;
    const params = {
      title: translate('mobile.coach.restaurant.modal.title.warning', { visitType }),
      children: <Warning {...restaurant} />,
      confirmButtonText: 'mobile.coach.restaurant.modal.confirm',
      cancelButtonText: 'mobile.coach.restaurant.modal.cancel',
      onConfirm: (close: () => void) => {
        if (isSmartVisit) {
          logClick({
            where: EVisitsLogger.STORE,
            screen_class: EVisitsLogger.AREA_COACH_VISIT_CREATION,
            store_id: restaurant.restaurantId,
          });
        }
        goOn({ restaurant, visitTypeId, visitTypeName });
        close();
      },
    };
    dispatch(openModal({ name: EModals.CONFIRM_V2, params }));
  };

  const known = useSelected(selectFocusAreasByRestaurant);
  const [pending, setPending] = useState<TRestaurant>();
  const focusAreas = pending && known[pending.restaurantCorvelNumber];
  const decide = useEffectEvent((restaurant: TRestaurant, hasFocusAreas: boolean) => {
    if (hasFocusAreas) confirm(restaurant);
    else refuse(translate('mobile.coach.visits.SmartVisit.empty'));
  });
  useEffect(() => {
    if (!pending || !focusAreas) return;
    setPending(undefined);
    decide(pending, focusAreas.length > 0);
  }, [pending, focusAreas]);

  const choose = (restaurant: TRestaurant) => {
    if (!isSmartVisit) {
      confirm(restaurant);
      return;
    }
    setPending(restaurant);
    const { restaurantCorvelNumber } = restaurant;
    if (!known[restaurantCorvelNumber]) dispatch(getFocusAreas(restaurantCorvelNumber));
  };
  return { choose, isLookingUp: pending !== undefined };
}

const styles = StyleSheet.create({ warning: { ...fonts.REGULAR_14_24, alignSelf: 'stretch' } });
