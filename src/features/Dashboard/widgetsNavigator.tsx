/*
 * Sets up the stack behind the routine figures: a list of routines, the details of one, and the
 * photos and web content that those lead on to. The route params carry the title, the routine's id
 * and, for a single restaurant, its id. The details screen and its header each read the same
 * params and fall back to the same key when no restaurant is given, so both speak of the same
 * routine.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { GeneralHeader } from '@/components/headers/GeneralHeader';
import { headerNoneOptions, titled } from '@/components/headers/options';
import { useSelected } from '@/components/hooks/useSelected';
import { MULTIPLE_STORES_KEY } from '@/features/RoutineHistory/constants';
import { PastRoutineDetails } from '@/features/RoutineHistory/screens/ChecklistHistoryDetailsRoute';
import { selectHistoryChecklistsItemById } from '@/features/RoutineHistory/selectors';
import { EChecklistRoutes } from '@/features/Routines/constants';
import type { TRoutinesParams } from '@/features/Routines/types';
import { shiftToTranslateMapping } from '@/features/ShiftSelection/shiftTypes';
import { lazyScreen } from '@/navigation/lazyScreen';
import { CONTENT_WEB_VIEW_ROUTE_NAME } from '@/navigation/routes';
import { coveredScreens } from '@/navigation/screenLayout';
import { defaultStackScreenOptions } from '@/navigation/stackHeaderOptions';
import { colors } from '@/theme/colors';
import { EWidgetsRoutes } from './constants';
import { AllRestaurantRoutines } from './screens/RestaurantRoutines';
import type { TWidgetsParams } from './types';

/**
 * The dynamic import stands inside a function, so the module isn't loaded along with this
 * navigator. The component is a named export and has to be picked out of the module.
 */
const ChecklistPhotos = lazyScreen(
  async () => (await import('@/features/RoutineInputs/screens/ChecklistPhotos')).ChecklistPhotos,
);
const ContentWebView = lazyScreen(
  async () => (await import('@/features/MicroApps/screens/ContentWebView')).ContentWebView,
);

type TDetailParams = TWidgetsParams['RESTAURANT_ROUTINES_DETAIL'];

function RestaurantRoutinesDetail() {
  const { params } = useRoute<RouteProp<TWidgetsParams, 'RESTAURANT_ROUTINES_DETAIL'>>();
  // `storeId` comes after the spread, or an undefined one from the params would override the
  // fallback.
  return <PastRoutineDetails {...params} storeId={params.storeId ?? MULTIPLE_STORES_KEY} />;
}

/** Names the shift that the routine belonged to and, for one of several restaurants, which. */
function DetailHeader({ checklistId, storeId }: TDetailParams) {
  // Has to look under the same key as the details screen, or the header would miss the item of a
  // routine opened from the list of several restaurants.
  const { shiftType, storeName } = useSelected(selectHistoryChecklistsItemById, {
    checklistId,
    storeId: storeId ?? MULTIPLE_STORES_KEY,
  });
  const shift = shiftToTranslateMapping(shiftType);
  // With `storeId` 1101 just the shift is shown. Without one, a shift "Lunch" at "Main Street"
  // gives "Lunch @ Main Street", and a missing name leaves "Lunch" alone.
  return <GeneralHeader title={storeId || !storeName ? shift : `${shift} @ ${storeName}`} />;
}

/** What a past routine leads on to. */
type TMoreParams = Pick<TRoutinesParams, 'ADD_PHOTOS' | 'CONTENT_WEB_VIEW'>;
/**
 * Joins both param lists, so that the shared photo and web screens are typed in this stack too.
 */
const Stack = createStackNavigator<TWidgetsParams & TMoreParams>();

/**
 * The inner spread keeps the other default card styles; `cardStyle` with just a colour would
 * replace them all.
 */
const screenOptions = {
  ...defaultStackScreenOptions,
  cardStyle: { ...defaultStackScreenOptions.cardStyle, backgroundColor: colors.gray100 },
};

/** What stands behind the figures about routines. */
export const WidgetsNavigator = () => (
  <Stack.Navigator {...coveredScreens} screenOptions={screenOptions}>
    <Stack.Screen
      name={EWidgetsRoutes.RESTAURANT_ROUTINES}
      component={AllRestaurantRoutines}
      options={({ route }) => ({ header: () => <GeneralHeader title={route.params.title} /> })}
    />
    <Stack.Screen
      name={EWidgetsRoutes.RESTAURANT_ROUTINES_DETAIL}
      component={RestaurantRoutinesDetail}
      options={({ route }) => ({ header: () => <DetailHeader {...route.params} /> })}
    />
    <Stack.Screen
      name={EChecklistRoutes.ADD_PHOTOS}
      component={ChecklistPhotos}
      options={titled('mobile.coach.audit.photos.header.photo.title')}
    />
    <Stack.Screen
      name={CONTENT_WEB_VIEW_ROUTE_NAME}
      component={ContentWebView}
      options={headerNoneOptions}
    />
  </Stack.Navigator>
);
