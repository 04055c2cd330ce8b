/*
 * Shows the points that the state holds for a reason. Callers may move the icon, but `point` comes
 * last and can't be overridden.
 */
import type { ComponentProps } from 'react';
import { useSelected } from '@/components/hooks/useSelected';
import { Point } from '@/components/text/Point';
import { selectPoints } from '../selectors';

type TProps = Omit<ComponentProps<typeof Point>, 'point'> & { reason?: string };

/** How many points something earns. */
export const PointsFor = ({ reason, ...looks }: TProps) => (
  <Point iconPosition="end" {...looks} point={useSelected(selectPoints, reason)} />
);
