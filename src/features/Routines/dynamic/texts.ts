/**
 * Maps text keys to English wording for routines: status labels, snooze titles, menu entries and
 * the texts around snoozed tasks. Names in double braces are slots to be filled before display,
 * and their spelling matters to whoever fills them: a number of tasks goes into {{count}} under
 * one key and into {{number}} under another. One day and several days have separate keys, with
 * {{day}} and {{days}}, so the choice between them falls to the code that looks the text up. The
 * wording can differ from its key, as the completed status reads 'ON TIME'. Keys ending in
 * .history also name who snoozed.
 */
export const dynamicRoutinesTexts = {
  'common.statusLabels.completed': 'ON TIME',
  'common.statusLabels.notStarted': 'NOT STARTED',
  'mobile.checklist.checklistItem.snoozed.title.nextRoutine': 'Snoozed until next routine',
  'mobile.checklist.checklistItem.snoozed.title.nextRoutine.history':
    'Snoozed until next routine by {{snoozedBy}}',
  'mobile.checklist.checklistItem.snoozed.title.nextShift': 'Snoozed until next shift',
  'mobile.checklist.checklistItem.snoozed.title.nextShift.history':
    'Snoozed until next shift by {{snoozedBy}}',
  'mobile.checklist.checklistItem.snoozed.title.nextWeek': 'Next week',
  'mobile.checklist.checklistItem.snoozed.title.pickADate': 'Snoozed until {{date}}',
  'mobile.checklist.checklistItem.snoozed.title.pickADate.history':
    'Snoozed until {{date}} by {{snoozedBy}}',
  'mobile.checklist.checklistItem.snoozed.title.thisWeek': 'This week',
  'mobile.checklists.historyTab.cardLabels.submittedAt': 'Submitted at',
  'mobile.checklists.page.description.inProgress':
    "You've completed all the questions. You can now submit your routine, or go back to the previous screen to review the questions once more.",
  'mobile.checklists.page.title.inProgress': 'In Progress',
  'mobile.coach.header.more.bottomSheet.unanswered': 'Show unanswered questions',
  'mobile.coach.snooze.creation.pickDate': 'Pick a date',
  'mobile.coach.snooze.creation.routine': 'Until next routine',
  'mobile.coach.snooze.creation.shift': 'Until next shift',
  'mobile.coach.snooze.list.des':
    'All your postponed tasks are here. Ending snooze will add the task back to your checklist tomorrow.',
  'mobile.coach.visit.header.more.bottomSheet.info': 'Info',
  'mobile.common.customizedForYou': 'Customized For You',
  'mobile.common.progress': 'Progress',
  'mobile.routine.createSnooze': 'Snooze',
  'mobile.routine.createSnooze.btn': 'Snooze',
  'mobile.routine.otherForms': 'On Demand',
  'mobile.routine.snooze.Restore': 'Restore',
  'mobile.routine.snooze.all': 'All',
  'mobile.routine.snooze.count.task': '{{count}} Tasks',
  'mobile.routine.snooze.item.sub.day': '{{day}} day left snoozed by {{author}}',
  'mobile.routine.snooze.item.sub.days': '{{days}} days left snoozed by {{author}}',
  'mobile.routine.snooze.tasks': 'Snoozed Tasks',
  'mobile.routine.snooze.tasks.empty.des':
    'All your postponed tasks are here. Ending snooze will add the task back to your checklist tomorrow',
  'mobile.routine.snooze.tasks.empty.title': 'There are no snoozed tasks.',
  'mobile.routine.snoozedTasks': 'Snoozed Tasks',
  'mobile.routine.snoozedTasks.count': '{{number}} Tasks',
  'mobile.shiftNote.header.more.bottomSheet.snooze': 'Snooze',
};
