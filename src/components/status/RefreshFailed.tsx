import { translate } from '@/i18n/translate';
import { NoticeRow } from './NoticeRow';

type TProps = { onRetry: () => void; text?: string };

/** Stands beside something that couldn't be asked for again, and is known from before. */
export const RefreshFailed = ({
  onRetry,
  text = translate('mobile.common.refreshFailed'),
}: TProps) => (
  <NoticeRow
    text={text}
    buttonText={translate('mobile.common.loadFailed.retry')}
    onPress={onRetry}
  />
);
