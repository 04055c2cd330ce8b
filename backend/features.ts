/*
 * Gathers the parts of the back end in two lists. The first holds functions that take the app and
 * add their routes to it; importing them registers nothing, so a feature answers only once its
 * function has been called with an app. The second names the state that features keep, and the
 * types at the end are derived from it, so that the names and shapes need no upkeep by hand. A new
 * feature with routes needs an entry in the first list, and one in the second only if its state is
 * to be seen from outside.
 */
import { calendar } from './calendar/held.ts';
import { calendarRoutes } from './calendar/routes.ts';
import { careersRoutes } from './careers/routes.ts';
import { chats } from './chat/held.ts';
import { chatRoutes } from './chat/routes.ts';
import { content, contentRoutes } from './content/routes.ts';
import { areaRoutes } from './dashboard/areaRoutes.ts';
import { dashboardRoutes } from './dashboard/routes.ts';
import { feedAudienceRoutes } from './feed/audienceRoutes.ts';
import { documentRoutes } from './feed/documents.ts';
import { feed } from './feed/held.ts';
import { pageRoutes } from './feed/pages.ts';
import { pictureRoutes } from './feed/pictures.ts';
import { publishingRoutes } from './feed/publishing.ts';
import { feedRoutes } from './feed/routes.ts';
import type { Backend } from './http.ts';
import { microApps } from './microApps/held.ts';
import { microAppRoutes } from './microApps/routes.ts';
import { notes } from './notes/held.ts';
import { noteRoutes } from './notes/routes.ts';
import { notifications } from './notifications/held.ts';
import { notificationRoutes } from './notifications/routes.ts';
import { opportunities } from './opportunities/held.ts';
import { opportunityRoutes } from './opportunities/routes.ts';
import { people } from './people/held.ts';
import { peopleRoutes } from './people/routes.ts';
import { photoRoutes } from './photos/routes.ts';
import { badgeRoutes } from './points/badgeRoutes.ts';
import { pointRoutes } from './points/routes.ts';
import { restaurants } from './restaurants/held.ts';
import { restaurantProfileRoutes } from './restaurants/profileRoutes.ts';
import { shiftRoutes } from './restaurants/shiftRoutes.ts';
import { routines } from './routines/held.ts';
import { historyRoutes } from './routines/historyRoutes.ts';
import { routineRoutes } from './routines/routes.ts';
import { sensorRoutes } from './routines/sensorRoutes.ts';
import { snoozeRoutes } from './routines/snoozeRoutes.ts';
import { signIn } from './signIn/held.ts';
import { signInRoutes } from './signIn/routes.ts';
import { tipsOfPeople } from './tips/held.ts';
import { tipRoutes } from './tips/routes.ts';
import { actionPlanRoutes } from './visits/actionPlanRoutes.ts';
import { auditRoutes } from './visits/auditRoutes.ts';
import { creationRoutes } from './visits/creationRoutes.ts';
import { visits } from './visits/held.ts';
import { iconRoutes } from './visits/icons.ts';
import { visitRecordRoutes } from './visits/recordRoutes.ts';
import { reportRoutes } from './visits/reportRoutes.ts';
import { visitRoutes } from './visits/routes.ts';

/** Every feature joins here: with its routes, and with what it holds if tests may see it. */
export const features: readonly ((app: Backend) => void)[] = [
  signInRoutes,
  peopleRoutes,
  contentRoutes,
  chatRoutes,
  careersRoutes,
  shiftRoutes,
  restaurantProfileRoutes,
  photoRoutes,
  routineRoutes,
  snoozeRoutes,
  sensorRoutes,
  historyRoutes,
  noteRoutes,
  visitRoutes,
  visitRecordRoutes,
  creationRoutes,
  auditRoutes,
  actionPlanRoutes,
  reportRoutes,
  iconRoutes,
  calendarRoutes,
  dashboardRoutes,
  areaRoutes,
  opportunityRoutes,
  feedRoutes,
  publishingRoutes,
  feedAudienceRoutes,
  pageRoutes,
  pictureRoutes,
  documentRoutes,
  notificationRoutes,
  pointRoutes,
  badgeRoutes,
  tipRoutes,
  microAppRoutes,
];

/**
 * The values are functions, not the state itself: feed, for one, is called with a world and gives
 * what that world holds. The keys are the public names and may differ from the imports, as tips
 * does. State that is not listed, such as the uploaded documents, cannot be reached through here.
 */
export const held = {
  signIn,
  people,
  content,
  chats,
  restaurants,
  routines,
  notes,
  visits,
  calendar,
  opportunities,
  feed,
  notifications,
  tips: tipsOfPeople,
  microApps,
};

/**
 * Follows the keys above, so adding or renaming one there changes this type too, and the compiler
 * points out uses of a name that is gone.
 */
export type HeldPart = keyof typeof held;
/**
 * Maps each name to what its function returns, that is, the state once a world has been chosen.
 */
export type Held = { [Part in HeldPart]: ReturnType<(typeof held)[Part]> };
