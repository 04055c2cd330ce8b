/** Brand C: restaurants, its own app, and a "Manager in Charge". */
export const frcTexts = {
  'mobile.assets.channels.ownDrivers': 'Have Restaurant Drivers',
  'mobile.assets.header':
    "This tab shows aspects of your Restaurant's assets. Click the box next to a channel to ensure your routine questions are accurate.",
  'mobile.assets.locations.drovHasExteriorToMaintain': 'Restaurant has exterior to maintain',
  'mobile.coach.audit.ratings.resultsUploadReport':
    'Visit details for finished visits is unavailable from FyrHub app. You can view PDF report only.',
  'mobile.coach.audit.ratings.resultsUploadReportTest':
    'Visit details and PDF reports for test finished visits is unavailable from FyrHub app.',
  'mobile.coach.visit.creation.form.mod': 'MIC',
  'mobile.coach.visit.creation.form.modTitle': 'Manager in Charge',
  'mobile.common.network.uploadInfo': 'Offline data will be uploaded to FyrHub when you go online.',
  'mobile.dashboard.scoreCard.description':
    'Scores are based on a 0-5 point scale and are updated at the close of business every Sunday. They indicate how your restaurant is doing in the current period to date.',
  'mobile.dashboard.scoreCard.drovScore': 'Restaurant Scorecard',
  'mobile.keyMetric.best_operations_on_time': 'Routines On-time',
  'mobile.leaderboard.header': 'Restaurant Leaderboard',
  'mobile.leaderboard.store': 'RESTAURANT',
  'mobile.leaderboardCard.description2': 'Check back to see where your restaurant lands!',
  'mobile.leaderboardCard.positionStats': '{{position}} of {{total}} restaurants',
  'mobile.mrd.modal.subtitle': 'Connect to FyrHub Label Printer',
  'mobile.mrd.modal.title': 'FyrHub Label Printer',
  'mobile.offline.screen.subtitle': 'Reconnect to use FyrHub’s features.',
  'mobile.profile.awards.pointsDescription': 'Earn points as you achieve success!',
  'mobile.shiftSelection.firstTime.subtitle':
    "To use FyrHub's features, first you need to create a profile for this Restaurant.\n\nThe hours, assets and equipment in the profile decide which routines you see.",
  'mobile.shiftSelection.firstTime.title':
    'Looks like it’s your first time logging into into this Restaurant!',
  'mobile.shiftSelection.noShiftErrorModal.contactRGM':
    'Talk to your RGM about updating your restaurant hours.',
  'mobile.shiftSelection.noShiftErrorModal.subtitle':
    'You can only use FyrHub during active shifts. Based on the hours in your profile, there are no active shifts at this time.',
  'mobile.storeProfile.equipmentTab.description':
    'Select the equipment you currently have in your Restaurant from the list below. Routine questions will display for your Shift Leaders to complete based on your selections. Walk around the store to ensure you capture all equipment. Use the + or - to adjust the number of units for each piece of equipment.',
  'mobile.storeProfile.headerTitle': 'Restaurant Profile',
  'mobile.storeProfile.selectDrovTimezone': 'Select Restaurant Timezone',
  'mobile.storeProfile.updateTimezoneFailed': 'Unable to update the Restaurant timezone',
};
