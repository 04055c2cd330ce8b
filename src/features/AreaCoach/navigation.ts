import {
  EAppNavigatorRoutes,
  EAreaCoachHomeRoutes,
  EAreaCoachVisitsHomeRoutes,
  type EVisitCreationRoutes,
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

/** New ones each time: the same object is followed only once. */
const home = () => ({
  name: EAppNavigatorRoutes.AREA_COACH_HOME,
  params: {
    screen: EAreaCoachHomeRoutes.AreaCoachHome,
    params: { screen: EAreaCoachVisitsHomeRoutes.AreaCoachVisitsHome, pop: true },
  },
});

/** Back to where an area coach's day begins; what was open above it closes. */
export function openVisitsHome() {
  const { name, params } = home();
  navigateWithinAppNavigator(name, params);
}

/** Goes on with a new visit. The way back from there leads home, and not through what was chosen before. */
export const goOnWithNewVisit = (screen: keyof typeof EVisitCreationRoutes, params: object) =>
  resetAppStack([
    home(),
    { name: EAppNavigatorRoutes.AREA_COACH_VISIT_CREATION, params: { screen, params } },
  ]);

export const resetNavigatorToVisits = () => resetAppStack([home()]);

/** Shows how a visit that has just ended was rated, with all visits and the visits' home behind it. */
export const resetNavigatorFromRatingScreen = ({ visitLevel, ...params }: TRatedVisit) =>
  resetAppStack([
    home(),
    { name: EAppNavigatorRoutes.AREA_COACH_ALL_VISITS, params: { visitLevel } },
    { name: EAppNavigatorRoutes.AUDIT_RATINGS, params },
  ]);
