import { memo } from 'react';
import type { TDescriptionProps } from '@/components/description/DescriptionDetailsWithRight';
import { DescriptionWithDetails } from '@/components/description/DescriptionWithDetails';

type TProps = TDescriptionProps & { onPressSnooze?: () => void; onPressRestore?: () => void };

export const DescriptionDetailWithMoreAction = memo(function DescriptionDetailWithMoreAction(
  props: TProps,
) {
  return <DescriptionWithDetails {...props} />;
});
