import type { ReactNode } from 'react';

type TProps = {
  isActive: boolean;
  children: ReactNode;
  /** Shown while the feature is off. */
  inActiveComponent?: ReactNode;
};

export const FeatureToggle = ({ isActive, children, inActiveComponent = null }: TProps) =>
  isActive ? children : inActiveComponent;
