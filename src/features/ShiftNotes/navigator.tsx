/*
 * Builds the stack of shift-note screens, which can begin in two ways: with a pair of top tabs for
 * current and past notes, or with one list whose header has a button for a new note. A feature
 * decision, taken when the stack first mounts, picks the beginning. Both beginnings are registered
 * in the same stack as the form and the detail screens, so these can be reached by name from
 * either.
 */
import { createMaterialTopTabNavigator } from '@react-navigation/material-top-tabs';
import { createStackNavigator } from '@react-navigation/stack';
import { useState } from 'react';
import { useSelector } from 'react-redux';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { GeneralHeader } from '@/components/headers/GeneralHeader';
import { titled } from '@/components/headers/options';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { withTabLabel } from '@/components/tabs/withTabLabel';
import { useFeatureDecisions } from '@/config/featureToggles/hooks';
import { translate } from '@/i18n/translate';
import { defaultTabBarOptions } from '@/navigation/options';
import { coveredScreens, topTabs } from '@/navigation/screenLayout';
import { navigate } from '@/navigation/service';
import { defaultStackScreenOptions } from '@/navigation/stackHeaderOptions';
import { colors } from '@/theme/colors';
import { hitSlop } from '@/theme/metrics';
import { EShiftNotesRoutes } from './constants';
import { CurrentShiftNotes } from './screens/CurrentShiftNotes';
import { HistoryShiftNotes } from './screens/HistoryShiftNotes';
import { HistoryShiftNotesDetails } from './screens/HistoryShiftNotesDetails';
import { NoteForm } from './screens/NoteForm';
import { ShiftNoteDetail } from './screens/ShiftNoteDetail';
import { ShiftNotes } from './screens/ShiftNotes';
import { selectNotesRoutine } from './selectors';
import type { TShiftNotesParams } from './types';

/**
 * Created once at module level: made inside a component, it would be a new component type on each
 * render, and the tabs would remount and lose their state.
 */
const Tabs = createMaterialTopTabNavigator();

/** The notes as lines of a routine: this shift's, and those of the past. */
const TabNavigator = () => (
  <Tabs.Navigator {...topTabs} screenOptions={{ ...defaultTabBarOptions, lazy: true }}>
    <Tabs.Screen
      name={EShiftNotesRoutes.CURRENT_SHIFT_NOTES}
      component={CurrentShiftNotes}
      options={withTabLabel('mobile.checklists.currentTab.title')}
    />
    <Tabs.Screen
      name={EShiftNotesRoutes.HISTORY_SHIFT_NOTES}
      component={HistoryShiftNotes}
      options={withTabLabel('mobile.checklists.historyTab.title')}
    />
  </Tabs.Navigator>
);

/**
 * A component of its own because useSelector is a hook, which doesn't belong in the plain callback
 * of a header option. As long as the selector finds no routine, the title is undefined and nothing
 * throws.
 */
const RoutineHeader = () => <GeneralHeader title={useSelector(selectNotesRoutine)?.name} />;

/**
 * Navigates through the shared service and not through a navigation prop, so it can be rendered
 * from a header without screen props. The icon is 24 by 24; hitSlop lets touches beside it count
 * too.
 */
const AddNote = () => (
  <PressableOpacity
    accessibilityLabel={translate('mobile.checklists.shiftNotes.create.title')}
    hitSlop={hitSlop}
    onPress={() => navigate(EShiftNotesRoutes.SHIFT_NOTE_CREATE, { allowSkipShiftNote: false })}
  >
    <SvgIcon name={AppIcons.Plus} width={24} height={24} color={colors.black} />
  </PressableOpacity>
);

const Stack = createStackNavigator<TShiftNotesParams>();

/** What one shift leaves for the next, in the form that the restaurant's routines have. */
export function ShiftNotesNavigator() {
  // Read on each render, but only the first value counts, as useState ignores its argument later.
  // If the decision turns from false to true while the tabs show, they stay, and the next mount
  // starts with SHIFT_NOTES_V2.
  const isDynamic = useFeatureDecisions().includeDynamicRoutine();
  // A stack that shows doesn't change its kind.
  const [initialRouteName] = useState(
    isDynamic ? EShiftNotesRoutes.SHIFT_NOTES_V2 : EShiftNotesRoutes.SHIFT_NOTES_TAB_NAVIGATOR,
  );
  return (
    <Stack.Navigator
      {...coveredScreens}
      initialRouteName={initialRouteName}
      screenOptions={defaultStackScreenOptions}
    >
      <Stack.Screen
        name={EShiftNotesRoutes.SHIFT_NOTES_TAB_NAVIGATOR}
        component={TabNavigator}
        options={{ header: () => <RoutineHeader /> }}
      />
      <Stack.Screen
        name={EShiftNotesRoutes.SHIFT_NOTES_V2}
        component={ShiftNotes}
        options={{
          // Written out where other screens use titled, since this header also takes an element on
          // its right.
          header: () => (
            <GeneralHeader
              title={translate('mobile.checklists.shiftNotes.title')}
              rightElement={<AddNote />}
            />
          ),
        }}
      />
      <Stack.Screen
        name={EShiftNotesRoutes.SHIFT_NOTE_CREATE}
        component={NoteForm}
        options={titled('mobile.checklists.shiftNotes.create.title')}
      />
      <Stack.Screen
        name={EShiftNotesRoutes.SHIFT_NOTE_DETAIL}
        component={ShiftNoteDetail}
        options={titled('mobile.checklists.shiftNotes.detail.title')}
      />
      <Stack.Screen
        name={EShiftNotesRoutes.HISTORY_SHIFT_NOTES_DETAILS}
        component={HistoryShiftNotesDetails}
        options={{ header: () => <GeneralHeader /> }}
      />
    </Stack.Navigator>
  );
}
