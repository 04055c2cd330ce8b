/*
 * Answers from a visit's type, score matrix, state and the user's role groups whether its report
 * is on offer. The lists are built once, when the module loads.
 */
import { EOperationalRoleGroup } from '@/auth/profile/constants';
import { EOXAAndKDSPVisitTypes, EScoreMatrix } from '../Visits/constants';

const { USA_PLEK, USA_SELF, Perfect3rd } = EOXAAndKDSPVisitTypes;
const withoutTestReport: readonly string[] = [USA_PLEK, USA_SELF, Perfect3rd];
/**
 * Whatever type isn't named above lands here, so a type added to the constants gets test reports
 * unless it is excluded.
 */
const withTestReport: readonly string[] = Object.values(EOXAAndKDSPVisitTypes).filter(
  (type) => !withoutTestReport.includes(type),
);

const testers: readonly string[] = [
  EOperationalRoleGroup.FULL_BRAND_ACCESS,
  EOperationalRoleGroup.FULL_BU_ACCESS,
  EOperationalRoleGroup.COMPLIANCE_COACH,
  EOperationalRoleGroup.COMPLIANCE_SPECIALIST,
  EOperationalRoleGroup.RST,
];

type TVisit = {
  visitTypeName?: string;
  scoreMatrix?: string;
  roleGroups?: readonly string[];
  isFailed?: boolean;
  isTest?: boolean;
};

/** Whether there is a report that this user may see; those of test visits only few may. */
export function isViewAndDownloadVisitReport({
  visitTypeName,
  scoreMatrix,
  roleGroups = [],
  isFailed = false,
  isTest = false,
}: TVisit) {
  // These refusals come first and hold for test visits and testers too.
  if (!visitTypeName || scoreMatrix === EScoreMatrix.NonScoring || isFailed) return false;
  return (
    !isTest ||
    (withTestReport.includes(visitTypeName) && roleGroups.some((group) => testers.includes(group)))
  );
}
