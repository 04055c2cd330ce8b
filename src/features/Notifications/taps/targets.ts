import type { EVendorToolApplication } from '@/auth/profile/constants';
import {
  EActivityFeedNavigatorRoutes,
  EActivityFeedTabNavigatorRoutes,
} from '@/features/ActivityFeed/constants';
import type { TFeedTabParams, TFeedTarget } from '@/features/ActivityFeed/routes';
import { EChecklistRoutes } from '@/features/Routines/constants';
import { CHECKLIST_STATUS_NOT_SUBMITTED } from '@/features/Routines/questions/constants';
import {
  EAppNavigatorRoutes,
  EAreaCoachHomeRoutes,
  EStoreNavigatorRoutes,
  ETeamMemberAppRoutes,
} from '@/navigation/routes';
import {
  interruptWithinAppNavigator,
  isOpen,
  isTopOfAppStack,
  navigate,
  navigateWithinAppNavigator,
} from '@/navigation/service';

/** What of the feed a notification is about. */
export type TFeedNotification = {
  feedId?: string;
  commentId?: string;
  customGroupId?: string;
  customGroupName?: string;
};

const feedOf: Record<EVendorToolApplication, { home: string; screen: string }> = {
  ShiftManager: { home: EAppNavigatorRoutes.STORE_NAVIGATOR, screen: EStoreNavigatorRoutes.FEED },
  AreaCoachVisit: {
    home: EAppNavigatorRoutes.AREA_COACH_HOME,
    screen: EAreaCoachHomeRoutes.AreaCoachActivityFeed,
  },
  TeamMemberApp: {
    home: EAppNavigatorRoutes.TEAM_MEMBER_APP,
    screen: ETeamMemberAppRoutes.TeamMemberFeed,
  },
};

function findInFeed(notification?: TFeedNotification): TFeedTarget | undefined {
  const { feedId, commentId, customGroupId, customGroupName } = notification ?? {};
  if (feedId) {
    return {
      name: EActivityFeedNavigatorRoutes.POST_DETAILS,
      params: { postId: feedId, commentId },
    };
  }
  return customGroupId
    ? {
        name: EActivityFeedTabNavigatorRoutes.GROUPS,
        params: { customGroupId, customGroupName },
      }
    : undefined;
}

/** Opens the post, or else the group, in the feed of this role. False when there is nothing to open. */
export function navigateToActivityFeed(
  tool: EVendorToolApplication | null,
  notification?: TFeedNotification,
): boolean {
  const feed = tool && feedOf[tool];
  const navToNested = findInFeed(notification);
  if (!feed || !navToNested) return false;
  const params: TFeedTabParams = { navToNested };
  interruptWithinAppNavigator(feed.home, { screen: feed.screen, params });
  return true;
}

/** Opens a post over whatever the user is looking at, where "back" leads to again. */
export const openPostOverAll = (postId: string, commentId?: string) =>
  navigateWithinAppNavigator(EAppNavigatorRoutes.FEED_POST, { postId, commentId });

const { CHECKLISTS_TAB_NAVIGATOR, SHIFT_NOTES, CURRENT_SHIFT_NOTES_FORM } = EChecklistRoutes;

/** Opens the shift's routines, or the past ones that were missed. */
export function navigateToRoutines(isMissed: boolean) {
  const tab = isMissed
    ? {
        screen: EChecklistRoutes.CHECKLISTS_HISTORY,
        params: { statuses: [CHECKLIST_STATUS_NOT_SUBMITTED] },
      }
    : { screen: EChecklistRoutes.CHECKLISTS_CURRENT };
  const { CHECKLISTS } = EStoreNavigatorRoutes;
  // A home that has only just come has no lists yet, and would drop what they are told.
  if (isTopOfAppStack(EAppNavigatorRoutes.STORE_NAVIGATOR) && isOpen(CHECKLISTS_TAB_NAVIGATOR)) {
    // Told to the routines' own stack, which asks before a half-written note goes.
    navigate(CHECKLISTS);
    navigate(CHECKLISTS_TAB_NAVIGATOR, tab);
    return;
  }
  const isWriting = [SHIFT_NOTES, CURRENT_SHIFT_NOTES_FORM].some(isOpen);
  interruptWithinAppNavigator(EAppNavigatorRoutes.STORE_NAVIGATOR, {
    screen: CHECKLISTS,
    // Where nobody is asked, a note stays below the list.
    params: { screen: CHECKLISTS_TAB_NAVIGATOR, params: tab, pop: !isWriting },
  });
}
