import { createSelector } from '@reduxjs/toolkit';
import { EVendorTool, EVendorToolApplication } from '@/auth/profile/constants';
import {
  selectAllowedVendorTools,
  selectTeamMemberAppAccessBrands,
  selectUserVendorTools,
} from '@/auth/profile/selectors';
import { selectFeatureDecisions } from '@/config/featureToggles/selectors';

/** Whether the back end grants the team member's tool; a toggle decides whether it is offered. */
export const selectIsTeamMember = createSelector(
  [selectUserVendorTools, selectTeamMemberAppAccessBrands],
  (vendorTools, brands) =>
    Boolean(vendorTools?.includes(EVendorTool.DROVBOT_TEAM_APP)) && brands?.length !== 0,
);

/** The roles among which the user may choose. */
export const selectOfferedVendorTools = createSelector(
  [selectAllowedVendorTools, selectIsTeamMember, selectFeatureDecisions],
  (allowed, isTeamMember, { includeTeamMemberAppVendorTool }) =>
    isTeamMember && includeTeamMemberAppVendorTool()
      ? [...allowed, EVendorToolApplication.TeamMemberApp]
      : allowed,
);
