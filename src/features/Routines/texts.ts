/**
 * Maps flat, dotted keys to the English wording of the routines. Some keys are put together at run
 * time: the submission saga appends `unanswered` when the device is online and `subtitle` when it
 * isn't to `mobile.checklists.currentTab.offlineSubmitModal.`, so a search for either full key
 * misses that use, and renaming one breaks it. Names in double braces are filled in by the caller
 * and must match its parameters: singular and plural are separate keys with separate names,
 * `{{day}}` in `lastSubmitted.day` but `{{days}}` in `lastSubmitted.days`.
 * `successSubmitModal.title` has to read well both as a modal's title and alone in a snackbar.
 */
export const routinesTexts = {
  'mobile.checklists.currentItem.questionUploadPhotoFailed':
    'Unable to upload a photo for the question',
  'mobile.checklists.currentTab.checklistDetailTitle': 'Routine Detail',
  'mobile.checklists.currentTab.offlineSubmitModal.subtitle':
    'Your routine was saved but you’re currently offline. You must connect to the internet to sync this routine.',
  'mobile.checklists.currentTab.offlineSubmitModal.unanswered':
    'Your routine was saved, but it isn’t submitted yet. It’s sent again by itself.',
  'mobile.checklists.currentTab.pendingSectionTitle': 'Pending Sync (connect to internet)',
  'mobile.checklists.currentTab.statusLabels.inProgress': 'IN PROGRESS',
  'mobile.checklists.currentTab.statusLabels.overdue': 'Overdue',
  'mobile.checklists.currentTab.statusLabels.pendingSync': 'Pending sync',
  'mobile.checklists.currentTab.statusLabels.submit': 'Submit by',
  'mobile.checklists.currentTab.successSubmitModal.title': 'Your routine was submitted',
  'mobile.checklists.currentTab.title': 'CURRENT',
  'mobile.checklists.details.isPartial':
    'Something of this routine couldn’t be read. Until it can, the routine can’t be submitted.',
  'mobile.checklists.details.item.errorMessage.commentRequired': 'Comment required *',
  'mobile.checklists.details.item.errorMessage.photoCommentRequired': 'Photo & comment required *',
  'mobile.checklists.details.item.errorMessage.photoRequired': 'Photo required *',
  'mobile.checklists.details.nextSection': 'Next: {{section}}',
  'mobile.checklists.empty.description': 'You completed all your routines for this shift.',
  'mobile.checklists.empty.title': 'Way to go!',
  'mobile.checklists.emptySuccessRoutine.subtitle':
    'You completed all {{routineGroupName}} routines.',
  'mobile.checklists.gone.subtitle':
    'Somebody else may have submitted it. You’ll find it in the history.',
  'mobile.checklists.gone.title': 'This routine isn’t open any more',
  'mobile.checklists.groups.as_required.name': 'As Required',
  'mobile.checklists.groups.feedback.name': 'Feedback',
  'mobile.checklists.headerTitle': 'My Routines',
  'mobile.checklists.isPartial': 'One of your routines couldn’t be read, and is missing here.',
  'mobile.checklists.itemsComplete': 'Items Complete',
  'mobile.checklists.loadFailed.title': 'Your routines couldn’t be loaded',
  'mobile.checklists.otherForm.lastSubmitted.day': 'Last Submitted {{day}} day ago',
  'mobile.checklists.otherForm.lastSubmitted.days': 'Last Submitted {{days}} days ago',
  'mobile.checklists.otherForm.lastSubmitted.hour': 'Last Submitted {{hour}} hour ago',
  'mobile.checklists.otherForm.lastSubmitted.hours': 'Last Submitted {{hours}} hours ago',
  'mobile.checklists.otherForm.lastSubmitted.minute': 'Last Submitted {{minute}} minute ago',
  'mobile.checklists.otherForm.lastSubmitted.minutes': 'Last Submitted {{minutes}} minutes ago',
  'mobile.checklists.otherForm.lastSubmitted.month': 'Last Submitted {{month}} month ago',
  'mobile.checklists.otherForm.lastSubmitted.months': 'Last Submitted {{months}} months ago',
  'mobile.checklists.otherForm.lastSubmitted.year': 'Last Submitted {{year}} year ago',
  'mobile.checklists.otherForm.lastSubmitted.years': 'Last Submitted {{years}} years ago',
  'mobile.checklists.photos.notSaved.again':
    'The connection broke off. Please add the photo again.',
  'mobile.checklists.photos.notSaved.offline':
    'You’re offline. Connect to the internet and add the photo again.',
  'mobile.checklists.photos.notSaved.refused': 'Please take the photo again.',
  'mobile.checklists.photos.notSaved.title': 'A photo for “{{name}}” wasn’t saved',
  'mobile.checklists.photos.unsure.later':
    'A photo for “{{name}}” was on its way when the app ended. If it has arrived, the question shows it.',
  'mobile.checklists.photos.unsure.subtitle':
    'The connection broke off while a photo for “{{name}}” was on its way. If it has arrived, the question shows it.',
  'mobile.checklists.photos.unsure.title': 'Please check the photos',
  'mobile.checklists.refused.again': 'Please enter this again: {{questions}}',
  'mobile.checklists.refused.answers': '“{{name}}”: not all answers were saved',
  'mobile.checklists.refused.incomplete':
    'Something is missing by now. Please look through it, and submit it again.',
  'mobile.checklists.refused.lost': 'Not saved: {{questions}}',
  'mobile.checklists.refused.one': 'An answer wasn’t saved',
  'mobile.checklists.refused.row': 'Not saved: please enter this again',
  'mobile.checklists.refused.submission': '“{{name}}” wasn’t submitted',
  'mobile.checklists.refused.workedOn':
    'Somebody has given other answers since. Please look through them, and submit it again.',
  'mobile.checklists.replaced.line': '“{{question}}”: {{now}} by now. You had entered {{own}}.',
  'mobile.checklists.replaced.none': 'no answer',
  'mobile.checklists.replaced.reason': 'This has been answered otherwise since: {{questions}}',
  'mobile.common.lastSubmitted': 'Last Submitted',
};
