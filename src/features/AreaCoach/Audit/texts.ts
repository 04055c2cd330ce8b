/**
 * Maps translation keys to their English texts, with no logic of its own. Code elsewhere names the
 * keys as plain strings, as keepAndSendSaga does with the unableToStore one, so a renamed key must
 * be changed there too. Names in double braces are filled in at lookup and have to match what the
 * caller passes. Quotation marks and spacing belong to the text: a standard's name is passed
 * without quotes, and a temperature unit follows the maximum directly, so 1, 5 and °C read
 * “Temperature should be from 1 to 5°C”.
 */
export const auditTexts = {
  'mobile.coach.standard.comment': 'General Comment',
  'mobile.coach.standard.edit.deviation': 'Edit Deviation',
  'mobile.coach.standard.photos': 'General Photos',
  'mobile.coach.audit.beltTime': 'Belt Time',
  'mobile.coach.audit.closed.ended':
    'It has ended already. What you have entered here since isn’t part of it.',
  'mobile.coach.audit.closed.failed':
    'It was submitted as a failed visit attempt, which ended it. What you have entered here since isn’t part of it.',
  'mobile.coach.audit.closed.reported':
    'Its report is in already, and stands. What you have entered here since isn’t part of it.',
  'mobile.coach.audit.closed.subtitle':
    'It was removed on another device, with all that was entered.',
  'mobile.coach.audit.closed.title': '{{type}}, {{place}}: this visit is closed',
  'mobile.coach.audit.closed.unnamed': 'This visit is closed',
  'mobile.coach.audit.errors.answerHasChanged': 'Please check this answer',
  'mobile.coach.audit.errors.answeredTwice':
    '“{{standard}}” is saved with “{{other}}”. Please check it: this device had “{{own}}”.',
  'mobile.coach.audit.errors.changedElsewhere': 'Changed on another device',
  'mobile.coach.audit.errors.commentedElsewhere':
    '“{{standard}}” has a comment that you have written on another device: “{{other}}”. What you wrote here isn’t saved: “{{own}}”.',
  'mobile.coach.audit.errors.enteredElsewhere':
    '“{{standard}}” has a value that you have entered on another device: “{{other}}”. What you entered here isn’t saved: “{{own}}”.',
  'mobile.coach.audit.errors.formIsPartial':
    'Something of this visit’s form couldn’t be read. Until it can, the visit can’t be finished.',
  'mobile.coach.audit.errors.keptWithAnswer':
    '“{{standard}}” has another answer by now: “{{other}}”. What you have added to “{{own}}” stays with that answer, and counts only if you choose it again.',
  'mobile.coach.audit.errors.keptWithoutAnswer':
    '“{{standard}}” has no answer any more. What you have added to “{{own}}” stays with that answer, and counts only if you choose it again.',
  'mobile.coach.audit.errors.needsNetwork': 'This needs a network. Try again once there is one.',
  'mobile.coach.audit.errors.photoIsGone':
    '“{{standard}}”: a photo that you have labelled was removed on another device.',
  'mobile.coach.audit.errors.photoIsLost':
    '“{{standard}}”: a photo is no longer on this device. Please take it again.',
  'mobile.coach.audit.errors.photoIsRefused': '“{{standard}}”: a photo couldn’t be saved',
  'mobile.coach.audit.errors.unableToStore':
    'This device can’t keep what you enter: its storage may be full. Stay online until it is sent.',
  'mobile.coach.audit.failedVisitAttempt.awaited':
    'You have submitted a failed visit attempt, which ends this visit. Only if it hasn’t arrived can you go on here.',
  'mobile.coach.audit.failedVisitAttempt.explain': 'What a failed visit attempt is',
  'mobile.coach.audit.failedVisitAttempt.label':
    'Provide a reason and if appropriate a photo as supporting evidence (e.g. closed sign) of the failed visit attempt.',
  'mobile.coach.audit.failedVisitAttempt.leave': 'Leave the visit',
  'mobile.coach.audit.failedVisitAttempt.missed':
    'Your failed visit attempt, “{{reason}}”, hasn’t arrived: the visit is still open. Submit it again?',
  'mobile.coach.audit.failedVisitAttempt.placeHolder': 'Provide reason (mandatory)',
  'mobile.coach.audit.failedVisitAttempt.submit.failed': "Can't submit failed visit attempt",
  'mobile.coach.audit.failedVisitAttempt.submit.success':
    'Failed Visit Attempt has been submitted.',
  'mobile.coach.audit.failedVisitAttempt.waitsForNetwork':
    'It is kept on this device. Come back and submit it once there is a network.',
  'mobile.coach.audit.failedVisitAttempt.uploadReport': 'Submit Failed Visit Attempt',
  'mobile.coach.audit.humidity': 'Humidity',
  'mobile.coach.audit.lacksReport':
    'This visit’s report isn’t in yet. Finish the visit once more to upload it.',
  'mobile.coach.audit.number': 'Number',
  'mobile.coach.audit.percentage': 'Percentage',
  'mobile.coach.audit.photos.deleteQuestion': 'Delete this photo? It can’t be brought back.',
  'mobile.coach.audit.photos.header.beltTime.title': 'Add Belt Time',
  'mobile.coach.audit.photos.header.date.title': 'Add Date',
  'mobile.coach.audit.photos.header.humidity.title': 'Add Humidity',
  'mobile.coach.audit.photos.header.note.title': 'Add Note',
  'mobile.coach.audit.photos.header.number.title': 'Add Number',
  'mobile.coach.audit.photos.header.percentage.title': 'Add Percentage',
  'mobile.coach.audit.photos.header.temperature.title': 'Add Temperature',
  'mobile.coach.audit.photos.info':
    'Providing a photo label is very important so reviewer can understand details.',
  'mobile.coach.audit.smartVisit.ratingVisit.overall': 'Tell us what you think (optional)',
  'mobile.coach.audit.smartVisit.ratingVisit.rate': 'Rate',
  'mobile.coach.audit.smartVisit.ratingVisit.rate.fiveStars': 'Highly useful',
  'mobile.coach.audit.smartVisit.ratingVisit.rate.fourStars': 'Good',
  'mobile.coach.audit.smartVisit.ratingVisit.rate.oneStar': 'Bad',
  'mobile.coach.audit.smartVisit.ratingVisit.rate.subtitle': 'Your answers are anonymous',
  'mobile.coach.audit.smartVisit.ratingVisit.rate.threeStars': 'Just okay',
  'mobile.coach.audit.smartVisit.ratingVisit.rate.title':
    'How useful was your visit for each area?',
  'mobile.coach.audit.smartVisit.ratingVisit.rate.twoStars': 'Could be better',
  'mobile.coach.audit.smartVisit.ratingVisit.tapToRate': 'Tap a star to rate',
  'mobile.coach.audit.smartVisit.ratingVisit.title': 'One more step',
  'mobile.coach.audit.visitFailedAttempt.leaveConfirm':
    'If you press Back without submitting the failed visit attempt, you lose what you have entered.',
  'mobile.coach.audit.visitInformation.leaveTitle': 'Your changes will not be saved',
  'mobile.coach.audits.errors.unableToFetchStandards': 'Unable to fetch standards',
  'mobile.coach.visit.modal.warning.humidityOutOfRange': 'Humidity % is out of range',
  'mobile.coach.visit.modal.warning.numberOutOfRange': 'Number is out of range, please change.',
  'mobile.coach.visit.modal.warning.percentageOutOfRange':
    'Percentage is out of range, please change.',
  'mobile.coach.visit.modal.warning.temperatureByCelsiusOutOfRange':
    'Temperature is out of range, please change.',
  'mobile.coach.visit.picklist.addPhotoLabel': 'Add photo label',
  'mobile.coach.visit.picklist.beltInstruction':
    'Please provide screenshot of your stopwatch as photo evidence if the belt time over, under or at standard.',
  'mobile.coach.visit.picklist.beltTimeFooterText': 'Should be more than 0 minutes 0 seconds.',
  'mobile.coach.visit.picklist.humidityInstruction':
    'Please provide photo evidence if the humidity persentage over, under or at range.',
  'mobile.coach.visit.picklist.minutes': 'Minutes',
  'mobile.coach.visit.picklist.notADate': 'Not saved: this day can’t be chosen here.',
  'mobile.coach.visit.picklist.notePlaceHolder': 'Note',
  'mobile.coach.visit.picklist.seconds': 'Seconds',
  'mobile.coach.visit.picklist.subtitlePlaceHolder': 'Please specify “Other”',
  'mobile.coach.visit.picklist.temperatureInstruction':
    'Please provide photo evidence if the temperature time over, under or at range.',
  'mobile.coach.visit.picklist.useDate': 'Use {{date}}',
  'mobile.common.humidity.outOfRange': 'Humidity should be from {{min}} to {{max}}',
  'mobile.common.number.isNotNumber': 'Not saved: enter a number.',
  'mobile.common.number.outOfRange': 'Number should be from {{min}} to {{max}}',
  'mobile.common.percentage.outOfRange': 'Percentage should be from {{min}} to {{max}}',
  'mobile.common.temperature.outOfRange':
    'Temperature should be from {{min}} to {{max}}{{temperatureUnit}}',
  'mobile.visit.summary.smartVisit.thanksForFeedback': 'Thanks for your feedback!',
};
