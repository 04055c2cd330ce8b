import type { TAuditHomeParams } from '../Audit/navigation';

export const EAuditSummaryRoutes = {
  INDEX: 'AuditSummaryIndex',
  UPLOADING: 'AuditUploading',
  OPPORTUNITIES: 'SummaryOpportunities',
  RESEND_REPORT: 'ResendReport',
} as const;
type TRoutes = typeof EAuditSummaryRoutes;

type TSummaryParams = TAuditHomeParams & {
  /** The visit isn't finished yet: the coach looks through it first. */
  isReview?: boolean;
};

export type TAuditSummaryParams = {
  [Route in TRoutes['INDEX']]: TSummaryParams;
} & {
  [Route in TRoutes['UPLOADING']]: TSummaryParams & { aisOrganizationId?: number | string };
} & {
  [Route in TRoutes['OPPORTUNITIES']]: { category: string; visitId: number; isReview?: boolean };
} & {
  [Route in TRoutes['RESEND_REPORT']]: TReportParams;
};

type TReportParams = { visitId: number; visitTypeName?: string; corvelNumber?: string };

export type TRatingsButtonsParams = TReportParams &
  Pick<TRatingsParams, 'storeId' | 'displayActionPlanCreateButton'>;

export type TRatingsParams = {
  visitId: number;
  visitTypeName?: string;
  backgroundColor?: string;
  visitTypeIcon?: string;
  /** The visit has just ended: what the device has of it goes. */
  isToClearVisitInfo?: boolean;
  isTestVisit?: boolean;
  corvelNumber?: string;
  storeId?: number;
  /** The visit has deviations, and the coach may plan what is done about them. */
  displayActionPlanCreateButton?: boolean;
};
