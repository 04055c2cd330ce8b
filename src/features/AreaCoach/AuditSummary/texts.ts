/**
 * Holds the English wording of the visit summary, its ratings and the resend screen, looked up by
 * key through translate. Some keys are put together at run time, so searching for the whole key
 * doesn't find their use: the upload screen adds Test for test visits, and the opportunities
 * screen chooses between deviation.many and deviation.one. Such pairs have to be renamed or
 * removed together. Names in double braces, such as {{completed}} and {{total}}, are places for
 * values and must keep their spelling. The resend test looks for some of these words literally, so
 * rewording them affects it.
 */
export const auditSummaryTexts = {
  'mobile.coach.audit.deviation.many': 'Deviations',
  'mobile.coach.audit.deviation.one': 'Deviation',
  'mobile.coach.audit.errors.unableToUploadReport':
    'Report has not been uploaded. Try again please.',
  'mobile.coach.audit.errors.unableToUploadReportTest':
    'Test visit has not been saved. Please try again later',
  'mobile.coach.audit.qa.summary.averageScore': 'Average Score',
  'mobile.coach.audit.qa.summary.score0Count': 'Score 0 Count',
  'mobile.coach.audit.qa.summary.score1Count': 'Score 1 Count',
  'mobile.coach.audit.qa.summary.score3Count': 'Score 3 Count',
  'mobile.coach.audit.ratings.alertUploadReportTest':
    'Test. This visit will not be counted in any reporting metrics',
  'mobile.coach.audit.ratings.button.resendPDFReport': 'Resend PDF Report',
  'mobile.coach.audit.ratings.button.viewPDFReport': 'View PDF Report',
  'mobile.coach.audit.ratings.failed.feedback': 'Reason',
  'mobile.coach.audit.ratings.failed.note':
    'Failed Visit Attempt. Another visit can be scheduled at any time.',
  'mobile.coach.audit.ratings.failed.photo': 'Photo',
  'mobile.coach.audit.ratings.resultsUploadReport':
    'Visit details for finished visits is unavailable from DrovBot app. You can view PDF report only.',
  'mobile.coach.audit.ratings.resultsUploadReportTest':
    'Visit details and PDF reports for test finished visits is unavailable from DrovBot app.',
  'mobile.coach.audit.resendReport.button.addEmail': 'Add Email',
  'mobile.coach.audit.resendReport.button.resendReport': 'Resend Report',
  'mobile.coach.audit.resendReport.emptyField':
    'One address is missing. Fill it in, or remove its field.',
  'mobile.coach.audit.resendReport.input.error.invalidEmail': 'Please enter a valid email address',
  'mobile.coach.audit.resendReport.input.placeholder': 'Please input email',
  'mobile.coach.audit.resendReport.removeEmail': 'Remove',
  'mobile.coach.audit.resendReport.unanswered':
    'No answer came. The report may have gone out all the same: ask before you send it again.',
  'mobile.coach.audit.resendReport.title': 'Resend Report',
  'mobile.coach.audit.resendReport.whoAreRecipients': 'Who do you want to resend this report to?',
  'mobile.coach.audit.summary.awaited':
    'You have uploaded this visit’s report, which ends the visit. Only if it hasn’t arrived can you go on here.',
  'mobile.coach.audit.summary.changedElsewhere':
    'This visit isn’t as you last saw it here: another device may have changed it. Look through it once more, then upload its report.',
  'mobile.coach.audit.summary.byCategory': 'By category',
  'mobile.coach.audit.summary.count.G': 'Green',
  'mobile.coach.audit.summary.count.R': 'Red',
  'mobile.coach.audit.summary.count.Y': 'Yellow',
  'mobile.coach.audit.summary.feedback': 'Feedback',
  'mobile.coach.audit.summary.form.uploading': 'Uploading Visit Report',
  'mobile.coach.audit.summary.form.uploadingTest': 'Saving Test Visit',
  'mobile.coach.audit.summary.hideScore': 'Hide the score',
  'mobile.coach.audit.summary.leaveOut': 'Upload without them',
  'mobile.coach.audit.summary.opportunities.title': 'Opportunities',
  'mobile.coach.audit.summary.recognitionFormLabel': 'Add feedback and recognition photo',
  'mobile.coach.audit.summary.recognitionFormPlaceholder': 'Feedback (mandatory)',
  'mobile.coach.audit.summary.recognitionPhoto': 'Recognition Photo',
  'mobile.coach.audit.summary.refreshUploading': 'Refresh uploading',
  'mobile.coach.audit.summary.refused':
    'Some answers, comments or photos were refused and can’t be saved: {{standards}}. Upload the report without them?',
  'mobile.coach.audit.summary.resent.successfully': 'Report resent successfully',
  'mobile.coach.audit.summary.retryToSync': 'Synchronize visit data',
  'mobile.coach.audit.summary.review.visit.title': 'Review Visit',
  'mobile.coach.audit.summary.showScore': 'Show the score',
  'mobile.coach.audit.summary.title': 'Visit Summary',
  'mobile.coach.audit.summary.unsavedLoaded': '{{completed}}/{{total}} unsaved items uploaded',
  'mobile.coach.audit.summary.uploadReport': 'Upload Visit Report',
  'mobile.coach.audit.summary.uploadReportTest': 'Save Test Visit',
  'mobile.coach.audit.summary.uploadedReport': 'Report has been uploaded',
  'mobile.coach.audit.summary.uploadedReportReviewReminder':
    'Select upload once you have reviewed the outcomes with the team',
  'mobile.coach.audit.summary.uploadedReportTest': 'Test visit has been saved.',
  'mobile.coach.audit.summary.waitsForFeedback': 'Write some feedback first',
  'mobile.coach.audit.summary.waitsForNetwork':
    'There is no network. Come back and upload the report once there is one.',
  'mobile.coach.audit.summary.waitsForPhoto': 'Write some feedback and add a photo first',
  'mobile.coach.home.errors.unableToFetchVisitRatings': 'Unable to fetch visit ratings.',
  'mobile.common.error.subtitle.tryAgainAfterOneMinute': 'Try again after 1 minute',
  'mobile.common.error.title.download': 'Your download is not ready',
  'mobile.common.no.description': 'No Description',
  'mobile.common.recognition': 'Recognition',
  'mobile.visit.summary.smartVisit.metric': 'Last 30 days best performing metrics',
  'mobile.visit.summary.smartVisit.metric.suggestion': 'Recognition Suggestions',
  'mobile.visit.summary.smartVisit.metric.suggestion.body':
    'Recognise somebody of the team: for a great product, for excellent customer service, or for a positive attitude to improvements.',
};
