import { translate } from '@/i18n/translate';

/** What stands before a routine's due time. */
export const getDueLabel = (isOverdue: boolean) =>
  translate(`mobile.checklists.currentTab.statusLabels.${isOverdue ? 'overdue' : 'submit'}`);
