import { createStackNavigator } from '@react-navigation/stack';
import { BottomSheetProvider } from '@/components/bottomSheet/BottomSheetProvider';
import { createAreaCoachStackScreenOption } from '@/components/headers/options';
import { translate } from '@/i18n/translate';
import {
  EAppNavigatorRoutes,
  EAreaCoachHeaderVariant,
  EVisitCreationRoutes,
} from '@/navigation/routes';
import { coveredScreens } from '@/navigation/screenLayout';
import { goBack, navigateWithinAppNavigator } from '@/navigation/service';
import { areaCoachDefaultStackScreenOptions } from '@/navigation/stackHeaderOptions';
import { logClick } from '@/utils/analytics';
import { VisitCreationHeader } from '../components/VisitCreationHeader';
import { EVisitsLogger } from '../Visits/analytics';
import { CountryVisitCreationHeader } from './components/CountryVisitCreationHeader';
import type { TVisitCreationParams } from './navigation';
import { AllVisitType } from './screens/AllVisitType';
import { CountryVisitCreationPage } from './screens/CountryVisitCreationPage';
import { CountySelection } from './screens/CountySelection';
import { FranchiseeSelection } from './screens/FranchiseeSelection';
import { SmartVisitCreation } from './screens/SmartVisitCreation';
import { VisitCreation } from './screens/VisitCreation';
import { VisitCreationLoading } from './screens/VisitCreationLoading';
import { VisitCreationPage } from './screens/VisitCreationPage';

const Stack = createStackNavigator<TVisitCreationParams>();

const { CROSS, CHEVRON } = EAreaCoachHeaderVariant;

const logExit = (screen: string, about?: Record<string, number | undefined>) =>
  logClick({ where: EVisitsLogger.EXIT_ICON, screen_class: screen, ...about });

function leaveRestaurants() {
  goBack();
  logExit(EVisitCreationRoutes.AreaCoachVisitCreation);
}

const openHome = () => navigateWithinAppNavigator(EAppNavigatorRoutes.AREA_COACH_HOME);

/** The way from a type of visit to a visit that can be conducted. */
export const VisitCreationNavigator = () => (
  <BottomSheetProvider>
    <Stack.Navigator
      {...coveredScreens}
      initialRouteName={EVisitCreationRoutes.AreaCoachVisitCreation}
      screenOptions={areaCoachDefaultStackScreenOptions}
    >
      <Stack.Screen
        name={EVisitCreationRoutes.AreaCoachVisitCreation}
        component={VisitCreation}
        options={{
          header: () => (
            <VisitCreationHeader
              title={translate('mobile.coach.visit.creation.title')}
              onPress={leaveRestaurants}
            />
          ),
        }}
      />
      <Stack.Screen
        name={EVisitCreationRoutes.CountryListSelection}
        component={CountySelection}
        options={{
          header: () => (
            <CountryVisitCreationHeader
              title={translate('mobile.coach.visit.creation.form.country')}
              variant={CHEVRON}
            />
          ),
        }}
      />
      <Stack.Screen
        name={EVisitCreationRoutes.FranchiseeSelection}
        component={FranchiseeSelection}
        options={{
          header: () => (
            <CountryVisitCreationHeader
              title={translate('mobile.coach.visit.creation.form.franchisee')}
            />
          ),
        }}
      />
      <Stack.Screen
        name={EVisitCreationRoutes.AreaCoachVisitCreationPage}
        component={VisitCreationPage}
        options={({ route: { name, params } }) => ({
          header: () => (
            <VisitCreationHeader
              title={translate('mobile.coach.visit.creation.form.title')}
              variant={CROSS}
              onPress={() => {
                goBack();
                logExit(name, { store_id: params.restaurant.restaurantId });
              }}
            />
          ),
        })}
      />
      <Stack.Screen
        name={EVisitCreationRoutes.CountryVisitCreation}
        component={CountryVisitCreationPage}
        options={{
          header: () => (
            <CountryVisitCreationHeader
              title={translate('mobile.coach.visit.creation.form.title')}
              variant={CROSS}
            />
          ),
        }}
      />
      <Stack.Screen
        name={EVisitCreationRoutes.AreaCoachVisitCreationLoading}
        component={VisitCreationLoading}
        options={(screen) => createAreaCoachStackScreenOption({ variant: CROSS })(screen)}
      />
      <Stack.Screen
        name={EVisitCreationRoutes.SmartVisitCreation}
        component={SmartVisitCreation}
        options={({ route: { name, params } }) => ({
          header: () => (
            <VisitCreationHeader
              title={translate('mobile.coach.visit.creation.smartVisit.title')}
              variant={CROSS}
              onPress={() => {
                logExit(name, { store_id: params.storeId, visit_id: params.visitId });
                openHome();
              }}
            />
          ),
        })}
      />
      <Stack.Screen
        name={EVisitCreationRoutes.AllVisitType}
        component={AllVisitType}
        options={(screen) =>
          createAreaCoachStackScreenOption({
            title: translate('mobile.coach.smartVisit.allVisitsType'),
          })(screen)
        }
      />
    </Stack.Navigator>
  </BottomSheetProvider>
);
