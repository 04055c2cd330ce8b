export const routinesTexts = {
  'mobile.checklists.currentItem.questionUploadPhotoFailed':
    'Unable to upload a photo for the question',
  'mobile.checklists.currentTab.offlineSubmitModal.subtitle':
    'Your routine was saved but you’re currently offline. You must connect to the internet to sync this routine.',
  'mobile.checklists.currentTab.successSubmitModal.title': 'Your routine was submitted',
  'mobile.checklists.details.item.errorMessage.commentRequired': 'Comment required *',
  'mobile.checklists.details.item.errorMessage.photoCommentRequired': 'Photo & comment required *',
  'mobile.checklists.details.item.errorMessage.photoRequired': 'Photo required *',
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
  'mobile.common.lastSubmitted': 'Last Submitted',
};
