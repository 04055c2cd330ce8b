import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { StatusIcon } from '@/features/RoutineInputs/components/StatusIcon';
import { translate } from '@/i18n/translate';

/** Whether a past question was answered. */
export const AnsweredMark = ({ isAnswered }: { isAnswered: boolean }) =>
  isAnswered ? (
    <StatusIcon isItemCompleted />
  ) : (
    <SvgIcon
      name={AppIcons.CheckMarkNo}
      width={24}
      height={24}
      role="img"
      aria-label={translate('mobile.checklists.historyDetails.incomplete')}
    />
  );
