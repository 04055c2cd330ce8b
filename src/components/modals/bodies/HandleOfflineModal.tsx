import { useSelector } from 'react-redux';
import { AppIcons } from '@/components/icons/AssetsManager';
import { translate } from '@/i18n/translate';
import { NotificationModal } from '../frames/NotificationModal';
import { NotificationScreen } from '../frames/NotificationScreen';
import { useCloseModal } from '../hooks';
import { selectModalParams } from '../selectors';
import type { TNoticeParams } from '../types';

/** There is no network. */
export function HandleOfflineModal() {
  const {
    title,
    subtitle = translate('mobile.common.error.subtitle'),
    pressedText = translate('mobile.common.gotIt'),
  } = useSelector(selectModalParams<TNoticeParams>);
  return (
    <NotificationModal>
      <NotificationScreen
        icon={AppIcons.OfflineCloud}
        title={title}
        subtitle={subtitle}
        buttonText={pressedText}
        buttonHandler={useCloseModal()}
      />
    </NotificationModal>
  );
}
