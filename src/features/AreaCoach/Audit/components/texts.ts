/** What the screens of an open visit say. */
export const openVisitTexts = {
  'mobile.coach.audit.emergency-closure.referral-guide.1':
    'Tell the manager on duty what you have seen, and see to it that food at risk is neither prepared nor served.',
  'mobile.coach.audit.emergency-closure.referral-guide.2':
    'Call the designated representative of the group, and tell them:',
  'mobile.coach.audit.emergency-closure.referral-guide.2.items':
    'the number and address of the restaurant\nyour name and phone number\nthe standard that is not met\nwhat you have seen, and since when it has been so\nwhat has been done so far\nthe name of the manager on duty',
  'mobile.coach.audit.emergency-closure.referral-guide.IHH.1.items':
    'the number and address of the restaurant\nwhat you have seen, and where\nwhat has been done so far',
  'mobile.coach.audit.emergency-closure.referral-guide.IHH.2':
    'Tell the manager on duty, too. What is affected stays out of use until the representative has decided.',
  'mobile.coach.audit.emergency-closure.referral-guide.IHH.explanation':
    'You have seen something that may make guests or the team ill. Call the designated representative of the group at once.\nPlease tell them:',
  'mobile.coach.audit.emergency-closure.referral-guide.IHH.title': 'Imminent Health Hazard Guide',
  'mobile.coach.audit.emergency-closure.referral-guide.explanation':
    'You have seen something that may endanger guests or the team. The restaurant may have to close until it is put right, and a representative of the group decides about that.\nPlease follow these steps now:',
  'mobile.coach.audit.emergency-closure.referral-guide.title': 'Emergency Closure Referral Guide',
  'mobile.coach.audit.emergency-closure.warning.IHH.content':
    'This deviation may be an imminent health hazard. Please act at once.',
  'mobile.coach.audit.emergency-closure.warning.IHH.link': 'Check Imminent Health Hazard Guide',
  'mobile.coach.audit.emergency-closure.warning.content':
    'This deviation may call for an emergency closure of the restaurant. Please act at once.',
  'mobile.coach.audit.emergency-closure.warning.link': 'Check FS emergency closure referral guide',
  'mobile.coach.audit.exitVisit.confirm': 'Exit Visit',
  'mobile.coach.audit.exitVisit.description':
    "Do you want to exit your visit? Don't worry, you'll be able to get back to where you left off later. Please come back as soon as possible to finish it.",
  'mobile.coach.audit.finishModal.cancel': 'Back',
  'mobile.coach.audit.finishModal.finishVisit': 'Finish Visit',
  'mobile.coach.audit.finishModal.text':
    'No edits can be made once ‘Finish Visit’ has been submitted',
  'mobile.coach.audit.finishVisit': 'Finish Visit',
  'mobile.coach.audit.page.next': 'Next page',
  'mobile.coach.audit.page.previous': 'Previous page',
  'mobile.coach.audit.picklist.changeSelectionModal.selectNAText':
    'Are you sure you want to select "Not applicable"? All photos and other info added to the standard will be deleted.',
  'mobile.coach.audit.picklist.changeSelectionModal.selectText':
    'Are you sure you want to select another option? Photos/belt time/temperature from previous option will be deleted.',
  'mobile.coach.audit.reviewVisit': 'Review Visit',
  'mobile.coach.audit.standard.searchHintWithSafetyCodeAndSubPicklist':
    'Search by Standard and Picklist and Subpicklist and SafetyCode. Requires a minimum of two characters.',
  'mobile.coach.audit.summary.noStandardsUnfinished':
    'You have completed all the standards for this audit',
  'mobile.coach.audit.unfinished': 'Unfinished standards',
  'mobile.coach.audit.visitIsFinished':
    'You have now assessed all the standards. Review visit before you finish to avoid mistakes, or finish it now',
  'mobile.coach.item.info.auditorNotes': 'Auditor notes:',
  'mobile.coach.item.info.generalInfo': 'General info:',
  'mobile.coach.item.info.title.picklist': 'Information about picklist',
  'mobile.coach.standard.addComment': 'Add General Comment',
  'mobile.coach.standard.info': 'Information about standard',
  'mobile.coach.standard.info.auditorNotes': 'Auditor notes:',
  'mobile.coach.standard.info.generalInfo': 'General info:',
  'mobile.coach.standard.info.readMoreBtn': 'Read More in DV Wiki',
  'mobile.coach.visit.picklist.beltTimeRequiredError': 'Time is required',
  'mobile.coach.visit.picklist.dateRequiredError': 'Date is required',
  'mobile.coach.visit.picklist.humidityRequiredError': 'Humidity % is required',
  'mobile.coach.visit.picklist.noteRequiredError': 'Picklist note is required',
  'mobile.coach.visit.picklist.numberRequiredError': 'Number is required',
  'mobile.coach.visit.picklist.percentageRequiredError': 'Percentage is required',
  'mobile.coach.visit.picklist.photoRequiredError': 'Photo is required',
  'mobile.coach.visit.picklist.subPicklistRequiredError': 'Subpicklist is required',
  'mobile.coach.visit.picklist.temperatureRequiredError': 'Temperature is required',
  'mobile.feed.post.content.see.more': 'See more',
};
