/*
 * Shows how far the upload of one visit has come and lets the coach start it again. The store
 * tells only how many items are still pending, so the component remembers the count it started
 * from and takes the difference as done. The card goes by the synchronization status, not by a
 * pending count of zero.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { SecondaryButton } from '@/components/buttons/SecondaryButton';
import { useSelected } from '@/components/hooks/useSelected';
import { ProgressBar } from '@/components/progress/ProgressBar';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { selectIsNetworkConnected } from '@/network/connectivity/selectors';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { syncVisitsData } from '../../Audit/actions';
import { EPendingStatus } from '../../Audit/constants';
import {
  selectTotalPendingVisits,
  selectVisitSynchronizationPrimaryStatus,
} from '../../Audit/selectors';

/** How much of the visit has reached the back end since the summary opened; nothing once it all has. */
export function UploadingUnsavedItems({ visitId }: { visitId: number }) {
  const dispatch = useDispatch();
  const isOnline = useSelector(selectIsNetworkConnected);
  const pending = useSelected(selectTotalPendingVisits, visitId);
  const status = useSelected(selectVisitSynchronizationPrimaryStatus, visitId);
  // useState takes its argument on the first render only, so this stays while pending falls. From
  // 10 with 4 left, the text says 6 of 10 and the bar stands at 0.6; should pending grow to 12,
  // the total becomes 12 with 0 done.
  const [first, setFirst] = useState(pending);
  // What is added meanwhile counts, too.
  const total = Math.max(first, pending);
  if (status === EPendingStatus.Finished) return null;
  return (
    <View style={styles.card}>
      <BaseText style={styles.text}>
        {translate('mobile.coach.audit.summary.unsavedLoaded', {
          completed: total - pending,
          total,
        })}
      </BaseText>
      <ProgressBar progress={total > 0 ? (total - pending) / total : 0} />
      <SecondaryButton
        text={translate('mobile.coach.audit.summary.refreshUploading')}
        isDisabled={!isOnline || status === EPendingStatus.InProgress}
        onPress={() => {
          dispatch(syncVisitsData(visitId));
          // A new attempt counts from what is left now: after 6 of 10, it starts at 0 of 4.
          setFirst(pending);
        }}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: 12, padding: 16, backgroundColor: colors.white },
  text: fonts.REGULAR_14_20,
});
