/** What the screens of an open visit say. */
export const openVisitTexts = {
  'guidance.visit.type.Classic Crust':
    'Ask for a Classic Crust as a guest would get it, with cheese only. Have a scale, a ruler and a thermometer at hand.\nStart within three minutes after it has left the oven: first the top, then the edge and the base, at last the cut.',
  'guidance.visit.type.Classic Crust Cuttings':
    'Ask for a Classic Crust, baked and cut as for a guest. Let it rest for one minute.\nLook at the cut slices side by side, and measure the widest and the narrowest of them.',
  'guidance.visit.type.Cookies':
    'Ask for one portion of Cookies, baked for this visit. Have a ruler at hand.\nLet them rest for five minutes, and break one in two to look at its middle.',
  'guidance.visit.type.Garlic Bread':
    'Ask for one portion of Garlic Bread as a guest would get it. Have a thermometer at hand.\nStart with its colour, and break a piece from the middle while it is hot.',
  'guidance.visit.type.Pasta':
    'Ask for one portion of Pasta as a guest would get it. Have a thermometer and a spoon at hand.\nTake the temperature in the middle first. Then look at the top before you stir it.',
  'guidance.visit.type.Thin Crust':
    'Ask for a Thin Crust as a guest would get it, with cheese only. Have a ruler and a thermometer at hand.\nStart within two minutes after it has left the oven: it loses its crispness first.',
  'guidance.visit.type.Thin Crust Cuttings':
    'Ask for a Thin Crust, baked and cut as for a guest.\nLook at the cut slices side by side at once, and lift one of them by its edge.',
  'guidance.visit.type.Wedges':
    'Ask for one portion of Wedges, without salt or dip. Have a thermometer at hand.\nStart within two minutes after they were cooked, and break the largest one in two.',
  'guidance.visit.type.Wings':
    'Ask for the smallest portion of Wings, without sauce. Have a thermometer at hand.\nTake the temperature of the thickest piece first, close to the bone. Then count and weigh them.',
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
  'mobile.coach.audit.failedVisitAttempt.modal.subtitle0':
    "If you can’t start or finish a visit because the restaurant was unexpectedly closed on arrival and/or you cannot gain access; the person in charge is preventing you from starting the visit or has asked you to stop then a 'Failed Visit Attempt' should be processed.",
  'mobile.coach.audit.failedVisitAttempt.modal.subtitle1':
    'Where a visit could not be started or finished due to extenuating circumstances please escalate to your line manager in the first instance as this circumstances may not require a failed visit attempt being processed; for example the site closed due to a blackout, emergency evacuation, oven failure etc.',
  'mobile.coach.audit.failedVisitAttempt.modal.subtitle2':
    'Where possible please ensure that the person in charge is aware of the following:',
  'mobile.coach.audit.failedVisitAttempt.modal.subtitle3':
    "– 'Failed Visit Attempt' will record an Underperforming result against the restaurant;",
  'mobile.coach.audit.failedVisitAttempt.modal.subtitle4':
    "– 'Failed Visit Attempt' may be invoiced and charged at full visit cost;",
  'mobile.coach.audit.failedVisitAttempt.modal.subtitle5':
    '– Another visit will be scheduled and can occur at any time.',
  'mobile.coach.audit.failedVisitAttempt.title': 'Failed Visit Attempt',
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
  'mobile.coach.visit.header.more.bottomSheet.failedVisit': 'Failed Visit Attempt',
  'mobile.coach.visit.header.more.bottomSheet.search': 'Search',
  'mobile.coach.visit.header.more.bottomSheet.visitGuideTitle': 'How to conduct this visit?',
  'mobile.coach.visit.header.more.bottomSheet.visitGuideTooltipTitle':
    'You can find the Guide in here',
  'mobile.coach.visit.header.more.bottomSheet.visitInfo': 'Visit Information',
  'mobile.coach.visit.picklist.beltTimeRequiredError': 'Time is required',
  'mobile.coach.visit.picklist.dateRequiredError': 'Date is required',
  'mobile.coach.visit.picklist.humidityRequiredError': 'Humidity % is required',
  'mobile.coach.visit.picklist.noteRequiredError': 'Picklist note is required',
  'mobile.coach.visit.picklist.numberRequiredError': 'Number is required',
  'mobile.coach.visit.picklist.percentageRequiredError': 'Percentage is required',
  'mobile.coach.visit.picklist.photoRequiredError': 'Photo is required',
  'mobile.coach.visit.picklist.subPicklistRequiredError': 'Subpicklist is required',
  'mobile.coach.visit.picklist.temperatureRequiredError': 'Temperature is required',
};
