/** What points are given for, by the back end's names. */
export const EPointReferenceNames = {
  ChecklistSubmittedOnTime: 'CHECKLIST_SUBMITTED_ON_TIME',
  OpportunityCompletion: 'OPPORTUNITY_COMPLETION',
  OpportunityTaskCompletion: 'OPPORTUNITY_TASK_COMPLETION',
  LeaderboardPositionOne: 'LEADERBOARD_POSITION_ONE',
  LeaderboardPositionTwo: 'LEADERBOARD_POSITION_TWO',
  LeaderboardPositionThree: 'LEADERBOARD_POSITION_THREE',
} as const;

const { LeaderboardPositionOne, LeaderboardPositionTwo, LeaderboardPositionThree } =
  EPointReferenceNames;

/** What the first places of the leaderboard earn, in their order. */
export const LEADERBOARD_REASONS: readonly string[] = [
  LeaderboardPositionOne,
  LeaderboardPositionTwo,
  LeaderboardPositionThree,
];
