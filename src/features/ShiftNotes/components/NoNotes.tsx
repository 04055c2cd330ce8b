import { AppIcons } from '@/components/icons/AssetsManager';
import { EmptyScreenList } from '@/components/status/EmptyScreenList';
import { translate } from '@/i18n/translate';

/** Stands where no shift has left anything. */
export const NoNotes = () => (
  <EmptyScreenList
    icon={AppIcons.EmptyHistoryShiftNotes}
    title={translate('mobile.shiftnotes.doNotHaveAnyShiftNotesTitle')}
    subtitle={translate('mobile.shiftnotes.doNotHaveAnyShiftNotesSubtitle')}
  />
);
