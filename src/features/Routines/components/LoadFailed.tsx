import { UnderlinedButton } from '@/components/buttons/UnderlinedButton';
import { AppIcons } from '@/components/icons/AssetsManager';
import { translate } from '@/i18n/translate';
import { EmptyChecklistsSection } from './EmptyChecklistsSection';

/** Stands where routines would be that couldn't be loaded. */
export const LoadFailed = ({ onRetry }: { onRetry: () => void }) => (
  <EmptyChecklistsSection
    iconName={AppIcons.ErrorTriangle}
    title={translate('mobile.checklists.loadFailed.title')}
  >
    <UnderlinedButton text={translate('mobile.checklists.loadFailed.retry')} onPress={onRetry} />
  </EmptyChecklistsSection>
);
