import {
  EAppNavigatorRoutes,
  EAreaCoachHomeRoutes,
  EAreaCoachVisitsHomeRoutes,
} from '@/navigation/routes';
import { navigateWithinAppNavigator, resetAppStack } from '@/navigation/service';
import type { EVisitLevel } from './Visits/constants';

type TRatedVisit = {
  visitId: number;
  corvelNumber?: string;
  visitTypeName?: string;
  visitLevel?: EVisitLevel;
  isTestVisit?: boolean;
  /** What the device has of the visit goes. */
  isToClearVisitInfo?: boolean;
};

const HOME = {
  name: EAppNavigatorRoutes.AREA_COACH_HOME,
  params: {
    screen: EAreaCoachHomeRoutes.AreaCoachHome,
    params: { screen: EAreaCoachVisitsHomeRoutes.AreaCoachVisitsHome },
  },
};

/** Back to where an area coach's day begins; what was open above it closes. */
export const openVisitsHome = () => navigateWithinAppNavigator(HOME.name, HOME.params);

export const resetNavigatorToVisits = () => resetAppStack([HOME]);

/** Shows how a visit that has just ended was rated, with all visits and the visits' home behind it. */
export const resetNavigatorFromRatingScreen = ({ visitLevel, ...params }: TRatedVisit) =>
  resetAppStack([
    HOME,
    { name: EAppNavigatorRoutes.AREA_COACH_ALL_VISITS, params: { visitLevel } },
    { name: EAppNavigatorRoutes.AUDIT_RATINGS, params },
  ]);
