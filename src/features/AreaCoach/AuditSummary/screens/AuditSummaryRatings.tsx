/*
 * Shows the scores, feedback and photo of a visit that is over, either as a screen of its own or
 * as a part of the calendar. AuditSummaryRatings takes the visit from the route and has its
 * ratings fetched into the store; Loaded passes them on to Ratings once they are there. Ratings
 * picks the way to draw the scores by the score matrix of the visit's type. Whether the visit has
 * failed runs through all of it: it changes the texts, the photo, the scores of an audit and what
 * a press does.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { type ReactNode, useCallback, useEffect } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { selectSelectedBrand, selectUserRoleGroups } from '@/auth/profile/selectors';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { useProgress } from '@/components/hooks/useRequest';
import { useSelected } from '@/components/hooks/useSelected';
import { AppIcons } from '@/components/icons/AssetsManager';
import { ImagePreviewModal } from '@/components/photos/ImagePreviewModal';
import { PhotoPostItem } from '@/components/photos/PhotoPostItem';
import { useImagePreview } from '@/components/photos/useImagePreview';
import { Loaded } from '@/components/status/Loaded';
import { LoadingOverlay } from '@/components/status/LoadingOverlay';
import { Note } from '@/components/status/Note';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { FORM_COLUMN } from '@/theme/metrics';
import { round, toInputNumberOrNull } from '@/utils/numbers';
import { createParentTestIDObject } from '@/utils/testIds';
import { SEC_IN_MS } from '@/utils/time';
import { clearVisitInfoFromStore } from '../../Audit/actions';
import { fetchVisitRatings, visitRatingsFetch } from '../../Visits/actions';
import { EScoreMatrix, EVisitRatingsStatus } from '../../Visits/constants';
import { useRefusal } from '../../Visits/hooks';
import { selectVisitRatings, selectVisitTypeByName } from '../../Visits/selectors';
import type { TVisitRatings } from '../../Visits/types';
import { findOneOverallRatingByBrandAndCategories } from '../brandRatings';
import { AuditSummaryRatingsButtons } from '../components/RatingsButtons';
import { RestaurantScoreBar, ThirdPartyVisitTypeScoringMatrix } from '../components/ScoringMatrix';
import { OtherTypesScore, QATypesScore } from '../components/TypesScore';
import { createThirdPartyScoringMatrixDataFromRating } from '../matrices';
import type { TRatingsParams } from '../navigation';
import { isViewAndDownloadVisitReport } from '../reportAccess';

export const oxaContentTestIds = createParentTestIDObject('AuditSummaryRatingsOXAContent', [
  'FailedNote',
]);

type TContentProps = { ratings: TVisitRatings; isFailed: boolean };

function AuditRatings({ ratings, isFailed }: TContentProps) {
  const { rating, summaryCategoryRatings = [] } = ratings;
  // The label depends on the brand and on the names of the rated categories as well as on the
  // rating, so a change to those names can change it.
  const label = findOneOverallRatingByBrandAndCategories(
    useSelected(selectSelectedBrand),
    summaryCategoryRatings.map(({ categoryName }) => categoryName),
    rating,
  );
  // The double negation turns a rating of 0 or '' into false; React Native would otherwise try to
  // draw the bare value outside a text. So unlike the summary before the upload, no bar appears
  // for 0. A failed audit keeps its bar, if it has a rating, but gets a note in place of the
  // categories.
  return (
    <>
      {!!rating && <RestaurantScoreBar rating={rating} label={label} />}
      {isFailed ? (
        <View {...oxaContentTestIds.FailedNote}>
          <Note
            noteIconName={AppIcons.InfoIcon}
            noteText={translate('mobile.coach.audit.ratings.failed.note')}
          />
        </View>
      ) : (
        <ThirdPartyVisitTypeScoringMatrix
          visitId={ratings.id}
          categories={createThirdPartyScoringMatrixDataFromRating(summaryCategoryRatings)}
        />
      )}
    </>
  );
}

/**
 * Both text and photoUrl may be missing; each part brings its own title, so either can stand
 * alone.
 */
type TReportProps = { title: string; text?: string; photoTitle: string; photoUrl?: string };

/** What the coach has said, and the photo that goes with it. */
function FeedbackAndRecognitionReport({ title, text, photoTitle, photoUrl }: TReportProps) {
  // The hook has to stay above the early return, or the number of hooks would change once a text
  // or photo arrives.
  const { previewIndex, showPreviewModalWithIndex, closePreviewModal } = useImagePreview();
  // Without either part there is no card at all, as its padding and white background would show
  // even when empty. An empty text counts as none.
  if (!text && !photoUrl) return null;
  return (
    <View style={styles.card}>
      {!!text && (
        <View>
          <BaseText style={styles.title}>{title}</BaseText>
          <BaseText style={styles.text}>{text}</BaseText>
        </View>
      )}
      {!!photoUrl && (
        <View style={styles.photo}>
          <BaseText style={styles.title}>{photoTitle}</BaseText>
          <PhotoPostItem
            uri={photoUrl}
            isDetailedMode
            onPress={() => showPreviewModalWithIndex(0)}
          />
          <ImagePreviewModal
            imageUrls={[{ url: photoUrl }]}
            initialIndex={previewIndex}
            onRequestClose={closePreviewModal}
          />
        </View>
      )}
    </View>
  );
}

type TRatingsProps = { ratings: TVisitRatings; params: TRatingsParams; isCalendar: boolean };

function Ratings({ ratings, params, isCalendar }: TRatingsProps) {
  const { visitTypeName, isTestVisit = false } = params;
  const type = useSelected(selectVisitTypeByName, visitTypeName);
  const roleGroups = useSelected(selectUserRoleGroups);
  const refuse = useRefusal();
  const isFailed = ratings.status === EVisitRatingsStatus.FAILED;
  // What the route brings comes first, and the type from the store fills in only what is null or
  // undefined. The look is therefore complete even before the type is known, if the route carries
  // both values.
  const look = {
    visitTypeName,
    iconUrl: params.visitTypeIcon ?? type?.miniIconUrl,
    iconColor: params.backgroundColor ?? type?.backgroundColor,
  };
  /** What is behind the scores can't be seen here; a failed visit has nothing there. */
  const explain = isFailed
    ? undefined
    : () =>
        refuse(
          translate(`mobile.coach.audit.ratings.resultsUploadReport${isTestVisit ? 'Test' : ''}`),
        );
  // Makes the whole of the scores one press target that opens the explanation. For a failed visit
  // explain is undefined, and the children are returned without a wrapper.
  const explained = (children: ReactNode) =>
    explain ? (
      <PressableOpacity activeOpacity={1} debounceTime={SEC_IN_MS} onPress={explain}>
        {children}
      </PressableOpacity>
    ) : (
      children
    );
  // Functions rather than elements, so that only the chosen way is built. They are called directly
  // and not rendered as components, so no hook may be used inside them.
  const scores = {
    [EScoreMatrix.Audit]: () => explained(<AuditRatings ratings={ratings} isFailed={isFailed} />),
    // The average is rounded only if there is one: a missing value, or 0, passes through the && as
    // it is and never reaches round.
    [EScoreMatrix.QA]: () =>
      explained(
        <QATypesScore
          {...look}
          scoringSummary={{
            score0: ratings.score0Count,
            score1: ratings.score1Count,
            score3: ratings.score3Count,
            average: ratings.averageScore && round(ratings.averageScore, 1),
            rating: ratings.rating,
          }}
        />,
      ),
    // Needs no wrapper, since OtherTypesScore takes the press itself. Here the rating is read as
    // the percentage; what can't be read as a number gives null, which is turned into undefined
    // for the prop. A missing list of categories becomes an empty one.
    other: () => (
      <OtherTypesScore
        {...look}
        scoringSummary={{ G: ratings.greenCount, Y: ratings.yellowCount, R: ratings.redCount }}
        nonDeviatedPercentage={toInputNumberOrNull(ratings.rating) ?? undefined}
        categories={(ratings.summaryCategoryRatings ?? []).map((category) => ({
          name: category.categoryName,
          counts: { G: category.greenCount, Y: category.yellowCount, R: category.redCount },
        }))}
        onPress={explain}
      />
    ),
  };
  const matrix = type?.scoreMatrix;
  // Only the two matrices with an entry of their own are used as keys. Another matrix, or a type
  // not yet in the store, leads to 'other', so there is always a function to call.
  const drawScores =
    scores[matrix === EScoreMatrix.Audit || matrix === EScoreMatrix.QA ? matrix : 'other'];
  // The name is taken from the stored type and not from the route, so both name and matrix are
  // undefined here until the type is known.
  const canView = isViewAndDownloadVisitReport({
    visitTypeName: type?.name,
    scoreMatrix: matrix,
    roleGroups,
    isFailed,
    isTest: isTestVisit,
  });
  // A failed visit shows the reason and photo of its failure, any other the recognition, and the
  // titles switch along with them. The buttons need both the right to view the report and a place
  // outside the calendar.
  const content = (
    <>
      {isTestVisit && (
        <Note
          noteIconName={AppIcons.InfoIcon}
          noteText={translate('mobile.coach.audit.ratings.alertUploadReportTest')}
        />
      )}
      {drawScores()}
      <FeedbackAndRecognitionReport
        title={translate(
          `mobile.coach.audit.${isFailed ? 'ratings.failed.feedback' : 'summary.feedback'}`,
        )}
        text={isFailed ? ratings.visitFailedReasonComment : ratings.recognitionComment}
        photoTitle={translate(
          `mobile.coach.audit.${isFailed ? 'ratings.failed.photo' : 'summary.recognitionPhoto'}`,
        )}
        photoUrl={isFailed ? ratings.visitFailedPhotoUrl : ratings.recognitionPhotoPresignedUrl}
      />
      {canView && !isCalendar && (
        <AuditSummaryRatingsButtons
          visitId={ratings.id}
          visitTypeName={visitTypeName}
          corvelNumber={params.corvelNumber}
          storeId={params.storeId}
          displayActionPlanCreateButton={params.displayActionPlanCreateButton}
        />
      )}
    </>
  );
  // In the calendar the content goes bare into the layout around it; a scroll view of its own is
  // added only where it fills the screen.
  if (isCalendar) return content;
  return (
    <ScrollView style={styles.screen} contentContainerStyle={FORM_COLUMN}>
      {content}
    </ScrollView>
  );
}

/** How a visit was rated, once it is over. The calendar shows it within the plan's details. */
export function AuditSummaryRatings({ isCalendar = false }) {
  // useRoute gives the route around the component, so in the calendar, too, that route must carry
  // the visitId and the other params.
  const { params } = useRoute<RouteProp<{ AUDIT_RATINGS: TRatingsParams }>>();
  const { visitId, isToClearVisitInfo = false } = params;
  const dispatch = useDispatch();
  // Stays the same function until the visit or the calendar flag changes, so a mere render gives
  // Loaded no new load.
  const load = useCallback(
    () => dispatch(fetchVisitRatings({ visitId, isCalendar })),
    [dispatch, visitId, isCalendar],
  );
  // Happens only when the route asks for it. It runs after the first render and not again on later
  // ones, unless the visit or the flag changes.
  useEffect(() => {
    if (isToClearVisitInfo) dispatch(clearVisitInfoFromStore(visitId));
  }, [dispatch, isToClearVisitInfo, visitId]);
  return (
    <View style={isCalendar ? styles.part : styles.screen}>
      <Loaded
        data={useSelected(selectVisitRatings, visitId)}
        {...useProgress(visitRatingsFetch)}
        load={load}
        skeleton={<LoadingOverlay />}
        failedTitle={translate('mobile.coach.home.errors.unableToFetchVisitRatings')}
      >
        {(ratings) => <Ratings ratings={ratings} params={params} isCalendar={isCalendar} />}
      </Loaded>
    </View>
  );
}

/**
 * In the calendar, part replaces screen: a least height instead of flex, which leaves room for the
 * loading overlay while there is no content to give the view a size.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.gray100 },
  part: { minHeight: 200 },
  card: { gap: 16, padding: 16, backgroundColor: colors.white },
  title: { ...fonts.MEDIUM_14_24, marginBottom: 4 },
  text: fonts.REGULAR_14_20,
  photo: { maxWidth: 400 },
});
