/*
 * Shows how a visit has gone and lets it be uploaded from there. AuditSummary takes the visit from
 * the route, starts the hooks that refresh it, see to an unfinished rating and log the view, and
 * then picks the content by the visit's score matrix. The contents read their scores from the
 * store; the deviation selectors get no visit id, so their result depends on the state alone and
 * not on the route's visitId. With isReview, the rating of an audit is always visible and
 * deviations can be opened for editing.
 */
import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import type { StackNavigationProp } from '@react-navigation/stack';
import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useDispatch, useSelector } from 'react-redux';
import { selectSelectedBrand } from '@/auth/profile/selectors';
import { useProgress } from '@/components/hooks/useRequest';
import { useSelected } from '@/components/hooks/useSelected';
import { selectIsNetworkConnected } from '@/network/connectivity/selectors';
import { renderKeyboardScroll } from '@/platform/KeyboardScroll';
import { colors } from '@/theme/colors';
import { FORM_COLUMN } from '@/theme/metrics';
import { ECustomEvents, logEvent } from '@/utils/analytics';
import { createParentTestIDObject } from '@/utils/testIds';
import { activeVisitFetch, fetchActiveVisit } from '../../Audit/actions';
import { EPendingStatus } from '../../Audit/constants';
import { openStandard } from '../../Audit/openStandard';
import { useUnfinishedRating } from '../../Audit/rating/useRatingSheet';
import {
  selectCategoriesWithIconByVisit,
  selectStoreInformationByVisitId,
  selectVisitInfoById,
  selectVisitProgress,
  selectVisitSynchronizationPrimaryStatus,
} from '../../Audit/selectors';
import { EOtherVisitTypes, EScoreMatrix } from '../../Visits/constants';
import { selectVisitTypeByName } from '../../Visits/selectors';
import { findOneOverallRatingByBrandAndCategories } from '../brandRatings';
import { Deviations } from '../components/Deviations';
import { RestaurantScoreBar, ThirdPartyVisitTypeScoringMatrix } from '../components/ScoringMatrix';
import { SmartVisitMetrics } from '../components/SmartVisitMetrics';
import { SummaryBottom } from '../components/SummaryBottom';
import { OtherTypesScore, QATypesScore } from '../components/TypesScore';
import { UploadingUnsavedItems } from '../components/UnsavedItems';
import { EAuditSummaryRoutes, type TAuditSummaryParams } from '../navigation';
import { calculateSummaryPercentage } from '../scoring';
import {
  selectDeviationsCountForOther,
  selectDeviationsCountForOtherGroupByCategoryId,
  selectDeviationsCountForQA,
  selectDeviationsForOther,
  selectDeviationsWithScoresForOXAGroupByParentAndScoringId,
} from '../selectors';

const { INDEX, OPPORTUNITIES } = EAuditSummaryRoutes;

export const auditSummaryTestIds = createParentTestIDObject('AuditSummary', [
  'OXAContent',
  'QAContent',
  'OtherContent',
]);

type TContentProps = { visitId: number; isReview: boolean };

/** Rated by categories. The rating can be kept from the people of the restaurant until it is told. */
function AuditContent({ visitId, isReview }: TContentProps) {
  const navigation = useNavigation<StackNavigationProp<TAuditSummaryParams>>();
  // Starts hidden on each mount, and in review it has no effect, as isReview alone makes the
  // rating visible and no toggle is passed on.
  const [isShown, setIsShown] = useState(false);
  // Without a result there are no categories and no score bar. The bar is left out only for
  // undefined, so a score of 0 is still drawn.
  const { categoriesWithScores = [], restaurantScore } =
    useSelected(selectDeviationsWithScoresForOXAGroupByParentAndScoringId) ?? {};
  const brand = useSelected(selectSelectedBrand);
  const names = categoriesWithScores.map(({ category }) => category);
  const isVisible = isShown || isReview;
  return (
    <View {...auditSummaryTestIds.OXAContent}>
      {restaurantScore !== undefined && (
        <RestaurantScoreBar
          rating={restaurantScore}
          label={findOneOverallRatingByBrandAndCategories(brand, names, restaurantScore)}
          isVisible={isVisible}
          onToggle={isReview ? undefined : () => setIsShown(!isShown)}
        />
      )}
      <ThirdPartyVisitTypeScoringMatrix
        visitId={visitId}
        categories={categoriesWithScores}
        isSecret={!isVisible}
        onOpen={(category) => navigation.navigate(OPPORTUNITIES, { category, visitId, isReview })}
      />
    </View>
  );
}

/**
 * Goes from the id to the name and from the name to the type. Until the visit and its type are in
 * the store, the missing parts are undefined, so whoever draws them must cope with that.
 */
const useVisitTypeLook = (visitId: number) => {
  const name = useSelected(selectVisitInfoById, visitId)?.visitTypeName;
  const type = useSelected(selectVisitTypeByName, name);
  return { visitTypeName: name, iconUrl: type?.miniIconUrl, iconColor: type?.backgroundColor };
};

/**
 * Outside a review this gives undefined rather than a function that does nothing, so Deviations
 * can tell that there is no editing. It calls no hook itself.
 */
const useEdit = ({ visitId, isReview }: TContentProps) =>
  isReview
    ? (standard: Parameters<typeof openStandard>[1]) => openStandard(visitId, standard)
    : undefined;

function QAContent(props: TContentProps) {
  // The hooks are called within the JSX, which works because no condition stands before them and
  // their order stays the same. The list of deviations comes from the same selector as in
  // OtherContent; only the scores above it differ.
  return (
    <View {...auditSummaryTestIds.QAContent}>
      <QATypesScore
        {...useVisitTypeLook(props.visitId)}
        scoringSummary={useSelected(selectDeviationsCountForQA)}
      />
      <Deviations
        visitId={props.visitId}
        deviations={useSelected(selectDeviationsForOther)}
        onEdit={useEdit(props)}
      />
    </View>
  );
}

function OtherContent(props: TContentProps) {
  const { visitId, isReview } = props;
  const look = useVisitTypeLook(visitId);
  const counts = useSelected(selectDeviationsCountForOther);
  const byCategory = useSelected(selectDeviationsCountForOtherGroupByCategoryId);
  const categories = useSelected(selectCategoriesWithIconByVisit);
  const progress = useSelected(selectVisitProgress, visitId) ?? {};
  // Adds up the applicable standards of the categories, with 0 for one that has no progress yet:
  // 10, 6 and none give 16. The W count is then taken off the total, so with G at 12 and W at 2
  // the percentage is worked out from 12 and 14.
  const applicable = categories.reduce(
    (sum, { id }) => sum + (progress[id]?.totalApplicable ?? 0),
    0,
  );
  return (
    <View {...auditSummaryTestIds.OtherContent}>
      <OtherTypesScore
        {...look}
        scoringSummary={counts}
        nonDeviatedPercentage={calculateSummaryPercentage(counts.G, applicable - counts.W)}
        categories={categories.map(({ id, name = '' }) => ({ name, counts: byCategory[id] ?? {} }))}
      />
      <Deviations
        visitId={visitId}
        deviations={useSelected(selectDeviationsForOther)}
        onEdit={useEdit(props)}
      />
      {look.visitTypeName === EOtherVisitTypes.SmartVisit && !isReview && (
        <SmartVisitMetrics visitId={visitId} />
      )}
    </View>
  );
}

/**
 * Partial, so that the type admits a matrix without an entry and the lookup has to name a
 * fallback. Contents must accept the same two props, as the screen passes nothing else.
 */
const contents: Partial<Record<string, typeof AuditContent>> = {
  [EScoreMatrix.Audit]: AuditContent,
  [EScoreMatrix.QA]: QAContent,
};

/** What another device has entered belongs to the summary, too, once all of this one has been sent. */
function useFreshVisit(visitId: number) {
  const dispatch = useDispatch();
  const { isLoading } = useProgress(activeVisitFetch);
  const isOnline = useSelector(selectIsNetworkConnected);
  const status = useSelected(selectVisitSynchronizationPrimaryStatus, visitId);
  // Both are required: a connection to load with, and nothing of this device still waiting. When
  // it turns false and true again, as after a lost connection, the visit is loaded once more.
  const isReady = isOnline && status === EPendingStatus.Finished;
  // An effect event sees the current isLoading and visitId without making them dependencies. Were
  // isLoading one, the end of each load would start the next.
  const load = useEffectEvent(() => {
    if (!isLoading) dispatch(fetchActiveVisit(undefined, { visitId }));
  });
  useEffect(() => {
    if (isReady) load();
  }, [isReady]);
}

function useScreenViewLog(visitId: number, isSmart: boolean) {
  const storeId = useSelected(selectStoreInformationByVisitId, visitId)?.id;
  // The store id is a dependency, so if the store comes in after the first render, another event
  // goes out that carries it. Visits of other types log nothing here.
  useEffect(() => {
    if (!isSmart) return;
    const place = { screen_class: INDEX, store_id: storeId, visit_id: visitId };
    logEvent(ECustomEvents.ScreenView, place);
  }, [isSmart, storeId, visitId]);
}

/** How a visit has gone, before it is finished or before its report goes out. */
export function AuditSummary() {
  const {
    visitId,
    visitTypeName,
    isReview = false,
  } = useRoute<RouteProp<TAuditSummaryParams, typeof INDEX>>().params;
  // The three hooks draw nothing and run whichever content is chosen. The log takes the type name
  // from the route, so it needn't wait for the visit to be in the store.
  useFreshVisit(visitId);
  useUnfinishedRating(visitId);
  useScreenViewLog(visitId, visitTypeName === EOtherVisitTypes.SmartVisit);
  const { bottom } = useSafeAreaInsets();
  const matrix = useSelected(selectVisitInfoById, visitId)?.scoreMatrix;
  // Any matrix without an entry falls to OtherContent, and so does a visit that isn't in the store
  // yet, whose matrix is undefined and looked up as ''.
  const Content = contents[matrix ?? ''] ?? OtherContent;
  // Called as a function with its children among the props. The bottom inset becomes padding of
  // the content, so the last items can be scrolled clear of the system's bar.
  return renderKeyboardScroll({
    style: styles.screen,
    contentContainerStyle: [FORM_COLUMN, { paddingBottom: bottom }],
    children: (
      <>
        <Content visitId={visitId} isReview={isReview} />
        <SummaryBottom visitId={visitId} />
        <UploadingUnsavedItems visitId={visitId} />
      </>
    ),
  });
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: colors.gray100 } });
