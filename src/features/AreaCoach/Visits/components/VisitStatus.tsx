import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { FULL_PERCENTAGE, PercentageProgress } from '@/components/progress/PercentageProgress';
import { translate } from '@/i18n/translate';
import { createParentTestIDObject } from '@/utils/testIds';
import { getOverallScoreIconAndColor } from '../ratings';

export const visitStatusIds = createParentTestIDObject('VisitStatus', [
  'LoadingIcon',
  'IconStatus',
  'PercentageProgress',
  'ProgressDone',
]);

const size = { width: 32, height: 32 };

type TProps = {
  isCompleted: boolean;
  isCurrentUserVisit?: boolean;
  /**
   * Of an open visit how much is done, of a completed one how good it was: a percentage or a word. None
   * when that isn't known.
   */
  rating?: number | string;
};

/** How far a visit is, or how it was rated. */
export function VisitStatus({ isCompleted, isCurrentUserVisit, rating }: TProps) {
  if (!isCompleted && (!isCurrentUserVisit || rating === undefined)) {
    return (
      <SvgIcon
        {...visitStatusIds.LoadingIcon}
        {...size}
        name={AppIcons.InProgress}
        role="img"
        aria-label={translate('mobile.coach.visits.filter.status.inProgress')}
      />
    );
  }
  // One that was never rated isn't a bad one.
  if (rating === undefined) return null;
  const percentage = Number(rating);
  if (!isCompleted && percentage === FULL_PERCENTAGE) {
    return (
      <PercentageProgress
        {...visitStatusIds.ProgressDone}
        percentage={percentage}
        isCompletedIcon
      />
    );
  }
  if (!Number.isNaN(percentage)) {
    return (
      <PercentageProgress
        {...visitStatusIds.PercentageProgress}
        percentage={percentage}
        isCompleted={isCompleted}
      />
    );
  }
  const icon = getOverallScoreIconAndColor(`${rating}`);
  return icon ? (
    <SvgIcon
      {...visitStatusIds.IconStatus}
      {...size}
      name={icon.iconName}
      color={icon.color}
      role="img"
      aria-label={`${rating}`}
    />
  ) : null;
}
