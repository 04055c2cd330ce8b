/**
 * Holds the wording of the training screens by key. The keys with teamStatus and the plural are
 * put together at run time, so searching for the full key doesn't find where they are used.
 */
export const trainingTexts = {
  'mobile.dashboard.tabs.teamMemberProfile': 'Team Member Profile',
  'mobile.dashboard.tabs.teamStatusCompleted': 'Completed',
  'mobile.dashboard.tabs.teamStatusInProgress': 'In Progress',
  'mobile.dashboard.tabs.totalMember': 'member',
  'mobile.dashboard.tabs.totalMember.plural': 'members',
  'mobile.dashboard.training.emptyPageDescription': 'Please go to Learning pool for more details.',
  'mobile.dashboard.training.emptyPageTitle': 'Looks like there is no data here',
  'mobile.dashboard.trainingDetail.Training': 'Training',
};
