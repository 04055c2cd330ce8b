/*
 * Sets up two stacks of screens around a visit, together with the headers above them. One stack
 * holds the visit's home, its search, information, photos and failed attempt; the other holds the
 * list of unfinished standards and reaches the same photos screen. Each header is built from the
 * route's params, above all the visit's id, and those that need more read it from the state
 * through hooks. Both stacks sit inside a bottom sheet provider, so that screens and headers alike
 * are below it.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { memo } from 'react';
import { BottomSheetProvider } from '@/components/bottomSheet/BottomSheetProvider';
import { useSelected } from '@/components/hooks/useSelected';
import { AppIcons } from '@/components/icons/AssetsManager';
import { translate } from '@/i18n/translate';
import { coveredScreens } from '@/navigation/screenLayout';
import { goBack } from '@/navigation/service';
import { defaultStackScreenOptions } from '@/navigation/stackHeaderOptions';
import { colors } from '@/theme/colors';
import { logClick } from '@/utils/analytics';
import { AuditVisitHeader } from '../components/AuditVisitHeader';
import { useFailedAttemptConfirmModal } from '../components/failedAttempt';
import { EVisitsLogger } from '../Visits/analytics';
import { EOtherVisitTypes } from '../Visits/constants';
import { EAuditRoutes } from './constants';
import type { TAuditHomeParams, TAuditParams, TPhotosPlace, TUnfinishedParams } from './navigation';
import { useItem } from './photos/useItem';
import { getPhotoHeaderTitle } from './photoTitle';
import { AuditHome } from './screens/AuditHome';
import { AuditStandardSearch } from './screens/AuditStandardSearch';
import { FailedVisitAttempt } from './screens/FailedVisitAttempt';
import { StandardPhotos } from './screens/StandardPhotos';
import { UnfinishedStandards } from './screens/UnfinishedStandards';
import { VisitInformation } from './screens/VisitInformation';
import {
  selectIsVisitEnding,
  selectShownCategory,
  selectStoreInformationByVisitId,
} from './selectors';

/**
 * The defaults are spread first, so the card style here replaces theirs as a whole instead of
 * being merged with it.
 */
const screenOptions = {
  ...defaultStackScreenOptions,
  cardStyle: { flex: 1, backgroundColor: colors.gray100 },
};

/**
 * Created once, outside of any component: a stack made during rendering would be a new component
 * type each time, and its screens would lose their state.
 */
const Stack = createStackNavigator<TAuditParams>();

/** Its stack asks for it anew with every change of its own. */
const HomeHeader = memo(function HomeHeader({ visitId, visitTypeName }: TAuditHomeParams) {
  // Title and store are undefined as long as the state has no shown category or no store
  // information for this visit. The header is drawn all the same.
  const title = useSelected(selectShownCategory, visitId)?.name;
  const storeId = useSelected(selectStoreInformationByVisitId, visitId)?.id;
  const isEnding = useSelected(selectIsVisitEnding, visitId);
  const leave = () => {
    goBack();
    // Leaving comes first and happens for each type of visit; only the exit from a smart visit is
    // logged. The store's id was read while rendering, so going back doesn't affect what the log
    // gets.
    if (visitTypeName !== EOtherVisitTypes.SmartVisit) return;
    logClick({
      where: EVisitsLogger.EXIT_ICON,
      screen_class: EAuditRoutes.AuditHome,
      store_id: storeId,
      visit_id: visitId,
    });
  };
  return (
    <AuditVisitHeader
      visitId={visitId}
      title={title}
      onLeftButtonPress={leave}
      // Nobody goes on with a visit that may just be ending.
      hideProgress={isEnding}
      hideOptions={isEnding}
    />
  );
});

function PhotosHeader({ place }: { place: TPhotosPlace }) {
  // The title depends on the kind of comment that the item takes, which a hook reads. That is why
  // this is a component of its own and not just a function in the screen's options.
  const title = getPhotoHeaderTitle(useItem(place).photoCommentType);
  return <AuditVisitHeader visitId={place.visitId} title={title} hideProgress hideOptions />;
}

/**
 * Shared by both stacks. It asks only for a route with the params of the photos place, so it fits
 * either one.
 */
const photosOptions = ({ route }: { route: { params: TPhotosPlace } }) => ({
  header: () => <PhotosHeader place={route.params} />,
});

function FailedVisitHeader({ visitId }: { visitId: number }) {
  const title = translate('mobile.coach.audit.failedVisitAttempt.title');
  // The hook among the props below runs with every render, like any other: it must not be moved
  // into a condition or into the press handler. What it returns is the handler for the icon on the
  // right.
  return (
    <AuditVisitHeader
      visitId={visitId}
      title={title}
      hideProgress
      hideOptions
      rightIcon={AppIcons.InfoIcon}
      rightIconColor={colors.primary500}
      rightIconLabel={translate('mobile.coach.audit.failedVisitAttempt.explain')}
      onRightButtonPress={useFailedAttemptConfirmModal()}
    />
  );
}

/** The screens of one open visit. */
export const AuditNavigator = () => (
  <BottomSheetProvider>
    <Stack.Navigator {...coveredScreens} screenOptions={screenOptions}>
      <Stack.Screen
        name={EAuditRoutes.AuditHome}
        component={AuditHome}
        options={({ route }) => ({
          // Spreading the params gives the memoized header separate props, which are compared one
          // by one. A new params object with the same values in it therefore doesn't draw the
          // header again; passed as one object, it would.
          header: () => <HomeHeader {...route.params} />,
        })}
      />
      <Stack.Screen
        name={EAuditRoutes.StandardSearch}
        component={AuditStandardSearch}
        options={({ route }) => ({
          // This header needs no hook of its own, so the shared one is used directly, without a
          // component in between.
          header: () => (
            <AuditVisitHeader
              visitId={route.params.visitId}
              title={translate('mobile.coach.visit.header.more.bottomSheet.search')}
              hideProgress
              hideOptions
            />
          ),
        })}
      />
      <Stack.Screen
        name={EAuditRoutes.VisitInformation}
        component={VisitInformation}
        options={({ route }) => ({
          header: () => (
            <AuditVisitHeader
              visitId={route.params.visitId}
              title={translate('mobile.coach.visit.header.more.bottomSheet.visitInfo')}
              hideProgress
              hideOptions
            />
          ),
        })}
      />
      <Stack.Screen
        name={EAuditRoutes.StandardPhotos}
        component={StandardPhotos}
        options={photosOptions}
      />
      <Stack.Screen
        name={EAuditRoutes.FailedVisitAttempt}
        component={FailedVisitAttempt}
        options={({ route }) => ({
          header: () => <FailedVisitHeader visitId={route.params.visitId} />,
        })}
      />
    </Stack.Navigator>
  </BottomSheetProvider>
);

/**
 * The photos screen keeps the name and params it has in the visit's own stack, so the same
 * component works in both. LIST exists only here.
 */
const UnfinishedStack = createStackNavigator<
  { LIST: TUnfinishedParams } & Pick<TAuditParams, 'StandardPhotos'>
>();

/** What is left of a visit, in a stack of its own: who looks at a photo there comes back to the list. */
export function UnfinishedNavigator() {
  // These are the params of the route that this navigator itself is shown on, so it has to be
  // mounted as a screen that is given the visit's id and type name. They are handed on to the list
  // as its initial params.
  const { params } = useRoute<RouteProp<{ UNFINISHED: TUnfinishedParams }>>();
  return (
    <BottomSheetProvider>
      <UnfinishedStack.Navigator {...coveredScreens} screenOptions={screenOptions}>
        <UnfinishedStack.Screen
          name="LIST"
          component={UnfinishedStandards}
          initialParams={params}
          options={{
            // Takes the visit's id from the outer route, not from the list's own params.
            header: () => (
              <AuditVisitHeader
                visitId={params.visitId}
                title="In progress"
                hideProgress
                hideOptions
              />
            ),
          }}
        />
        <UnfinishedStack.Screen
          name={EAuditRoutes.StandardPhotos}
          component={StandardPhotos}
          options={photosOptions}
        />
      </UnfinishedStack.Navigator>
    </BottomSheetProvider>
  );
}
