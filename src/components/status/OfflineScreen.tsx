import { AppIcons } from '@/components/icons/AssetsManager';
import { translate } from '@/i18n/translate';
import { EmptyScreenList } from './EmptyScreenList';

/** Stands in for a screen that needs the network. */
export function OfflineScreen() {
  return (
    <EmptyScreenList
      icon={AppIcons.OfflineCloud}
      title={translate('mobile.offline.screen.title')}
      subtitle={translate('mobile.offline.screen.subtitle')}
    />
  );
}
