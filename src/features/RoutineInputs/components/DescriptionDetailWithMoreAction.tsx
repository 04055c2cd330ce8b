/*
 * Draws a question's description and, while the dynamic-routine feature is on, puts a control on
 * its right that opens the details, snoozes or restores. With the feature off the plain
 * description is drawn instead.
 */
import { memo } from 'react';
import {
  DescriptionDetailsWithRight,
  type TDescriptionProps,
} from '@/components/description/DescriptionDetailsWithRight';
import { DescriptionWithDetails } from '@/components/description/DescriptionWithDetails';
import { useFeatureDecisions } from '@/config/featureToggles/hooks';
import { RightDetailItem } from '@/features/Routines/dynamic/components/RightDetailItem';

type TProps = TDescriptionProps & { onPressSnooze?: () => void; onPressRestore?: () => void };

/** What a question asks, and what else can be done with it: dynamic routines let it be put off. */
export const DescriptionDetailWithMoreAction = memo(function DescriptionDetailWithMoreAction({
  onPressSnooze,
  onPressRestore,
  ...description
}: TProps) {
  // The two press handlers are split from the rest of the props, so with the feature off they go
  // unused and never reach DescriptionWithDetails.
  const isDynamic = useFeatureDecisions().includeDynamicRoutine();
  if (!isDynamic) return <DescriptionWithDetails {...description} />;
  return (
    <DescriptionDetailsWithRight
      {...description}
      renderContentRight={(openDetails) => (
        <RightDetailItem
          subject={description.detailsTitle}
          onPressInfo={openDetails}
          onPressSnooze={onPressSnooze}
          onPressRestore={onPressRestore}
        />
      )}
    />
  );
});
