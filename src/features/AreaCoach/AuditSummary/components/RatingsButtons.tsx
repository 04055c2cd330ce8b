import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { SecondaryButton } from '@/components/buttons/SecondaryButton';
import { openModal } from '@/components/modals/actions';
import { EModals } from '@/components/modals/constants';
import { translate } from '@/i18n/translate';
import { EAppNavigatorRoutes } from '@/navigation/routes';
import { navigateWithinAppNavigator } from '@/navigation/service';
import { DownloadError } from '@/platform/documents';
import { createParentTestIDObject } from '@/utils/testIds';
import { getVisitPdfReport } from '../api';
import { EAuditSummaryRoutes, type TReportParams } from '../navigation';
import { downloadPdf } from '../report';

export const summaryRatingsButtonsTestIds = createParentTestIDObject('AuditSummaryRatingsButtons', [
  'Buttons',
]);

const NOT_FOUND = 404;

/** What can be done with the report of a finished visit. */
export function AuditSummaryRatingsButtons(place: TReportParams) {
  const { visitId } = place;
  const dispatch = useDispatch();
  const [isDownloading, setIsDownloading] = useState(false);
  const view = () => {
    if (isDownloading) return;
    setIsDownloading(true);
    downloadPdf(getVisitPdfReport(visitId).catch(() => undefined))
      .catch((error: unknown) => {
        const isNotReady = error instanceof DownloadError && error.status === NOT_FOUND;
        const params = isNotReady
          ? {
              title: translate('mobile.common.error.title.download'),
              subtitle: translate('mobile.common.error.subtitle.tryAgainAfterOneMinute'),
            }
          : {};
        dispatch(openModal({ name: EModals.HANDLE_ERROR, params }));
      })
      .finally(() => setIsDownloading(false));
  };
  return (
    <View {...summaryRatingsButtonsTestIds.Buttons} style={styles.buttons}>
      <SecondaryButton
        text={translate('mobile.coach.audit.ratings.button.viewPDFReport')}
        isLoading={isDownloading}
        onPress={view}
      />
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
  );
}

const styles = StyleSheet.create({ buttons: { gap: 8, padding: 16 } });
