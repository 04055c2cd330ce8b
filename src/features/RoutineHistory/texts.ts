/**
 * Holds the English wording of the routine history by translation key; the short units and "late"
 * or "early" are looked up with keys put together at run time, so renaming one here breaks them
 * without a search finding it.
 */
export const routineHistoryTexts = {
  'mobile.checklists.historyItem.submitStatus.early': 'early',
  'mobile.checklists.historyItem.submitStatus.late': 'late',
  'mobile.checklists.historyTab.cardLabels.due': 'DUE',
  'mobile.checklists.historyTab.cardLabels.lead': 'LEAD',
  'mobile.checklists.historyTab.cardLabels.shortHour': 'hr',
  'mobile.checklists.historyTab.cardLabels.shortMinute': 'm',
  'mobile.checklists.historyTab.cardLabels.submitted': 'SUBMITTED',
  'mobile.checklists.historyTab.cardLabels.submittedBy': 'SUBMITTED BY',
  'mobile.checklists.historyTab.statusLabels.completed': 'ON TIME',
  'mobile.checklists.historyTab.statusLabels.notSubmitted': 'MISSED',
  'mobile.checklists.historyTab.statusLabels.overdue': 'LATE',
  'mobile.common.filter.routineDetail': 'Please choose a category',
};
