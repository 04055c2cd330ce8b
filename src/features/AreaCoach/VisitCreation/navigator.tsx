import { createStackNavigator } from '@react-navigation/stack';
import { BottomSheetProvider } from '@/components/bottomSheet/BottomSheetProvider';
import { createAreaCoachStackScreenOption } from '@/components/headers/options';
import { translate } from '@/i18n/translate';
import { EAreaCoachHeaderVariant, EVisitCreationRoutes } from '@/navigation/routes';
import { coveredScreens } from '@/navigation/screenLayout';
import { goBack } from '@/navigation/service';
import { areaCoachDefaultStackScreenOptions } from '@/navigation/stackHeaderOptions';
import { logClick } from '@/utils/analytics';
import { VisitCreationHeader } from '../components/VisitCreationHeader';
import { EVisitsLogger } from '../Visits/constants';
import { CountryVisitCreationHeader } from './components/CountryVisitCreationHeader';
import type { TVisitCreationParams } from './navigation';
import { AllVisitType } from './screens/AllVisitType';
import { CountySelection } from './screens/CountySelection';
import { FranchiseeSelection } from './screens/FranchiseeSelection';
import { VisitCreation } from './screens/VisitCreation';
import { VisitCreationLoading } from './screens/VisitCreationLoading';

const Stack = createStackNavigator<TVisitCreationParams>();

const { CROSS, CHEVRON } = EAreaCoachHeaderVariant;

const logExit = (screen: string, about?: Record<string, number | undefined>) =>
  logClick({ where: EVisitsLogger.EXIT_ICON, screen_class: screen, ...about });

function leaveRestaurants() {
  goBack();
  logExit(EVisitCreationRoutes.AreaCoachVisitCreation);
}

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
        name={EVisitCreationRoutes.AreaCoachVisitCreationLoading}
        component={VisitCreationLoading}
        options={(screen) => createAreaCoachStackScreenOption({ variant: CROSS })(screen)}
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
