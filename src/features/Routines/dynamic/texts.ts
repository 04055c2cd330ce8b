export const dynamicRoutinesTexts = {
  'mobile.coach.visit.header.more.bottomSheet.info': 'Info',
  'mobile.routine.snooze.Restore': 'Restore',
  'mobile.shiftNote.header.more.bottomSheet.snooze': 'Snooze',
};
