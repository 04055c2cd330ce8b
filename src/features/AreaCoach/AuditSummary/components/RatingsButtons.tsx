/*
 * Offers the buttons for a visit's report: view the PDF, send it again and, where asked for,
 * create an action plan. Viewing downloads the file and turns a failure into an error modal; the
 * other two navigate with the same route params. The only local state is the flag for a running
 * download, which drives the spinner and blocks a second one.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useStore } from 'react-redux';
import { PrimaryButtonLarge } from '@/components/buttons/PrimaryButtonLarge';
import { SecondaryButton } from '@/components/buttons/SecondaryButton';
import { openModal } from '@/components/modals/actions';
import { EModals } from '@/components/modals/constants';
import { translate } from '@/i18n/translate';
import { EAppNavigatorRoutes } from '@/navigation/routes';
import { navigateWithinAppNavigator } from '@/navigation/service';
import { selectIsNetworkConnected } from '@/network/connectivity/selectors';
import { DownloadError } from '@/platform/documents';
import { logClick } from '@/utils/analytics';
import { createParentTestIDObject } from '@/utils/testIds';
import { setActionPlanStoreId } from '../../ActionPlan/actions';
import { EActionPlanRoutes } from '../../ActionPlan/constants';
import { EVisitsLogger } from '../../Visits/analytics';
import { getVisitPdfReport } from '../api';
import { EAuditSummaryRoutes, type TRatingsButtonsParams } from '../navigation';
import { downloadPdf } from '../report';

export const summaryRatingsButtonsTestIds = createParentTestIDObject('AuditSummaryRatingsButtons', [
  'Buttons',
]);

const NOT_FOUND = 404;

/**
 * Picks the texts for the error modal. A 404 from the download is checked first, so it asks for
 * another try in a minute even if the connection has dropped since.
 */
function describe(error: unknown, isOnline: boolean) {
  if (error instanceof DownloadError && error.status === NOT_FOUND) {
    return {
      title: translate('mobile.common.error.title.download'),
      subtitle: translate('mobile.common.error.subtitle.tryAgainAfterOneMinute'),
    };
  }
  // Online, the empty object sets no texts of its own; offline, only the subtitle is replaced.
  return isOnline ? {} : { subtitle: translate('mobile.coach.audit.errors.needsNetwork') };
}

/** What can be done with the report of a finished visit. */
export function AuditSummaryRatingsButtons({
  storeId,
  displayActionPlanCreateButton = false,
  ...place
}: TRatingsButtonsParams) {
  // The rest object holds all params except storeId and displayActionPlanCreateButton, and goes on
  // unchanged to both target screens.
  const { visitId } = place;
  // The store itself is taken, not a selected value: the connection matters at the moment a
  // download fails, and the component need not render again when it changes.
  const { dispatch, getState } = useStore<Parameters<typeof selectIsNetworkConnected>[0]>();
  const [isDownloading, setIsDownloading] = useState(false);
  const view = () => {
    // A press during a download is dropped. The flag is cleared in finally, so the button works
    // again after a failure as well as after success.
    if (isDownloading) return;
    setIsDownloading(true);
    // A failed report request becomes undefined instead of a rejection, so downloadPdf decides
    // what happens without a report. What it rejects with is what reaches the catch below.
    downloadPdf(getVisitPdfReport(visitId).catch(() => undefined))
      .catch((error: unknown) => {
        const params = describe(error, selectIsNetworkConnected(getState()));
        dispatch(openModal({ name: EModals.HANDLE_ERROR, params }));
      })
      .finally(() => setIsDownloading(false));
  };
  // Logs the press, stores the restaurant's id and then navigates. The id has to be set before the
  // navigation; without a storeId the dispatch is skipped and the stored value stays as it was.
  const plan = () => {
    logClick({
      where: EVisitsLogger.CREATE_ACTION_PLAN_BUTTON,
      screen_class: EVisitsLogger.METRIC_DESCRIPTION,
      store_id: storeId,
      visit_id: visitId,
    });
    // The plan reads it as it opens.
    if (storeId) dispatch(setActionPlanStoreId(storeId));
    navigateWithinAppNavigator(EAppNavigatorRoutes.ACTION_PLAN, {
      screen: EActionPlanRoutes.ActionPlan,
      params: place,
    });
  };
  return (
    <View {...summaryRatingsButtonsTestIds.Buttons} style={styles.buttons}>
      <View style={styles.half}>
        <SecondaryButton
          text={translate('mobile.coach.audit.ratings.button.viewPDFReport')}
          isLoading={isDownloading}
          onPress={view}
        />
      </View>
      <View style={styles.half}>
        <SecondaryButton
          text={translate('mobile.coach.audit.ratings.button.resendPDFReport')}
          onPress={() =>
            navigateWithinAppNavigator(EAppNavigatorRoutes.AREA_COACH_AUDIT_SUMMARY, {
              screen: EAuditSummaryRoutes.RESEND_REPORT,
              params: place,
            })
          }
        />
      </View>
      {displayActionPlanCreateButton && (
        <PrimaryButtonLarge
          text={translate('mobile.visit.creation.smartVisit.actionPlan.modal.submit')}
          onPress={plan}
        />
      )}
    </View>
  );
}

/**
 * Both halves fit side by side from a width of 340: twice 150, the gap of 8 and 32 of padding. On
 * anything narrower the second one wraps, and flexGrow lets each fill its row.
 */
const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, padding: 16 },
  half: { flexGrow: 1, flexBasis: 150 },
});
