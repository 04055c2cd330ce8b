import { useEffect } from 'react';
import { useDispatch, useSelector, useStore } from 'react-redux';
import { AppIcons } from '@/components/icons/AssetsManager';
import { LogoModal, shrunkCard } from '@/components/modals/frames/LogoModal';
import { NotificationModal } from '@/components/modals/frames/NotificationModal';
import { NotificationScreen } from '@/components/modals/frames/NotificationScreen';
import { useCloseModal } from '@/components/modals/hooks';
import { selectModalParams } from '@/components/modals/selectors';
import { PointsFor } from '@/features/Points/components/PointsFor';
import { EPointReferenceNames } from '@/features/Points/constants';
import { translate } from '@/i18n/translate';
import { refreshLists } from '../../lists/actions';
import { isSubmitted } from '../../queue/filing';
import { selectUserPendingData } from '../../queue/selectors';
import { submitChecklistSuccess } from '../actions';
import type { TSubmitNoticeParams } from '../types';

type TState = Parameters<typeof selectUserPendingData>[0];

/**
 * The submitted routine leaves the list once the notice has gone, by its button or the back key. One that waited
 * may be open again by then, since a colleague has answered otherwise: the back end knows.
 */
function useSubmitNotice(isSent: boolean) {
  const dispatch = useDispatch();
  const store = useStore<TState>();
  const params = useSelector(selectModalParams<TSubmitNoticeParams>);
  const { checklistId, storeId } = params;
  useEffect(() => {
    if (!checklistId || !storeId) return;
    return () => {
      const record = selectUserPendingData(store.getState())[storeId]?.[checklistId];
      const isClosed = isSent || isSubmitted(record);
      dispatch(isClosed ? submitChecklistSuccess(checklistId, storeId) : refreshLists());
    };
  }, [dispatch, store, isSent, checklistId, storeId]);
  return { ...params, close: useCloseModal() };
}

/** The back end has the routine. */
export function SuccessSubmitModal() {
  const { title, showPoint, close } = useSubmitNotice(true);
  return (
    <LogoModal title={title} onPress={close} containerStyle={shrunkCard}>
      {showPoint && <PointsFor reason={EPointReferenceNames.ChecklistSubmittedOnTime} />}
    </LogoModal>
  );
}

/** The routine waits for the network. */
export function OfflineSubmitModal() {
  const { title, subtitle, close } = useSubmitNotice(false);
  return (
    <NotificationModal>
      <NotificationScreen
        icon={AppIcons.OfflineCloud}
        title={title}
        subtitle={subtitle}
        buttonText={translate('mobile.common.gotIt')}
        buttonHandler={close}
      />
    </NotificationModal>
  );
}
