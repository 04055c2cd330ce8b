/*
 * Sets up the stack for the action plan: the plan itself, and one form component under two routes,
 * for a new action and for an existing one. The form tells the two apart by the actionPlanId in
 * its params and uses the route's name just for its logs. The headers of the plan and of a new
 * action read the store, while the one for editing has a fixed title.
 */
import { createStackNavigator } from '@react-navigation/stack';
import { useSelector } from 'react-redux';
import { BottomSheetProvider } from '@/components/bottomSheet/BottomSheetProvider';
import { GeneralHeader } from '@/components/headers/GeneralHeader';
import { translate } from '@/i18n/translate';
import { coveredScreens } from '@/navigation/screenLayout';
import { goBack } from '@/navigation/service';
import { defaultStackScreenOptions } from '@/navigation/stackHeaderOptions';
import { logClick } from '@/utils/analytics';
import { VisitCreationHeader } from '../components/VisitCreationHeader';
import { EVisitsLogger } from '../Visits/analytics';
import { ActionPlanCreateGuide } from './components/ActionPlanCreateGuide';
import { EActionPlanRoutes } from './constants';
import { ActionPlan } from './screens/ActionPlan';
import { ActionPlanForm } from './screens/ActionPlanForm';
import {
  selectActionPlanStoreId,
  selectActiveActionPlanVisitId,
  selectDeviations,
} from './selectors';
import type { TActionPlanParams } from './types';

const Stack = createStackNavigator<TActionPlanParams>();

/** A plan ends with "Done"; as long as there is none, the way back is open. */
function PlanHeader() {
  // Serves twice: it closes the way back, and as the key it has the title mounted anew when that
  // happens.
  const hasPlan = useSelector(selectDeviations) !== undefined;
  return (
    <GeneralHeader
      leftElement={
        <VisitCreationHeader
          // With the way back goes the focus: the title takes it then.
          key={String(hasPlan)}
          title={translate('mobile.visit.creation.smartVisit.actionPlan.title')}
          disableNavigation={hasPlan}
        />
      }
      rightElement={<ActionPlanCreateGuide />}
    />
  );
}

function CreateHeader() {
  const store_id = useSelector(selectActionPlanStoreId);
  const visit_id = useSelector(selectActiveActionPlanVisitId);
  // The click is logged after goBack whether or not the form's leave guard holds the coach back,
  // so it counts presses and not exits.
  const leave = () => {
    goBack();
    logClick({
      where: EVisitsLogger.BACK_BUTTON,
      screen_class: EVisitsLogger.ADD_OR_EDIT,
      store_id,
      visit_id,
    });
  };
  return (
    <GeneralHeader
      title={translate('mobile.visit.actionPlan.create.title')}
      onPress={leave}
      rightElement={<ActionPlanCreateGuide />}
    />
  );
}

export const ActionPlanNavigator = () => (
  <BottomSheetProvider>
    <Stack.Navigator {...coveredScreens} screenOptions={defaultStackScreenOptions}>
      <Stack.Screen
        name={EActionPlanRoutes.ActionPlan}
        component={ActionPlan}
        options={{ header: () => <PlanHeader /> }}
      />
      <Stack.Screen
        name={EActionPlanRoutes.CreateAction}
        component={ActionPlanForm}
        options={{ header: () => <CreateHeader /> }}
      />
      <Stack.Screen
        name={EActionPlanRoutes.EditAction}
        component={ActionPlanForm}
        options={{
          // Unlike the header of a new action, this one passes no onPress, so BACK_BUTTON isn't
          // logged from here.
          header: () => (
            <GeneralHeader
              title={translate('mobile.common.actionPlan.edit.action')}
              rightElement={<ActionPlanCreateGuide />}
            />
          ),
        }}
      />
    </Stack.Navigator>
  </BottomSheetProvider>
);
