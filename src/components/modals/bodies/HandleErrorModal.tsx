import { useSelector } from 'react-redux';
import { AppIcons } from '@/components/icons/AssetsManager';
import { translate } from '@/i18n/translate';
import { NotificationModal } from '../frames/NotificationModal';
import { BUTTON_TYPE_PRIMARY_LARGE, NotificationScreen } from '../frames/NotificationScreen';
import { useCloseModal } from '../hooks';
import { selectModalParams } from '../selectors';
import type { TErrorParams } from '../types';

/** Something failed. */
export function HandleErrorModal() {
  const {
    title = translate('mobile.common.error.title'),
    subtitle = translate('mobile.common.error.subtitle'),
    pressedText = translate('mobile.common.gotIt'),
    traceId,
    isWhole,
  } = useSelector(selectModalParams<TErrorParams>);
  return (
    <NotificationModal>
      <NotificationScreen
        icon={AppIcons.ErrorTriangle}
        title={title}
        subtitle={subtitle}
        traceId={traceId}
        isWhole={isWhole}
        buttonText={pressedText}
        buttonType={BUTTON_TYPE_PRIMARY_LARGE}
        buttonHandler={useCloseModal()}
      />
    </NotificationModal>
  );
}
