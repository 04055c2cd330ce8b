import {
  EAppNavigatorRoutes,
  EAreaCoachHomeRoutes,
  EAreaCoachVisitsHomeRoutes,
} from '@/navigation/routes';
import { resetAppStack } from '@/navigation/service';
import type { EVisitLevel } from './Visits/constants';

type TRatedVisit = {
  visitId: number;
  corvelNumber?: string;
  visitTypeName?: string;
  visitLevel?: EVisitLevel;
  /** What the device has of the visit goes. */
  isToClearVisitInfo?: boolean;
};

/** Shows how a visit that has just ended was rated, with all visits and the visits' home behind it. */
export function resetNavigatorFromRatingScreen({ visitLevel, ...params }: TRatedVisit) {
  const home = {
    screen: EAreaCoachHomeRoutes.AreaCoachHome,
    params: { screen: EAreaCoachVisitsHomeRoutes.AreaCoachVisitsHome },
  };
  resetAppStack([
    { name: EAppNavigatorRoutes.AREA_COACH_HOME, params: home },
    { name: EAppNavigatorRoutes.AREA_COACH_ALL_VISITS, params: { visitLevel } },
    { name: EAppNavigatorRoutes.AUDIT_RATINGS, params },
  ]);
}
