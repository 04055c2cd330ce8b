import { restaurantTexts } from './restaurants';

/** Brand C: restaurants, its own app, and a "Manager in Charge". */
export const frcTexts = {
  ...restaurantTexts,
  'mobile.assets.channels.ownDrivers': 'Have Restaurant Drivers',
  'mobile.coach.visit.creation.form.mod': 'MIC',
  'mobile.coach.visit.creation.form.modTitle': 'Manager in Charge',
  'mobile.shiftSelection.firstTime.subtitle':
    "To use FyrHub's features, first you need to create a profile for this Restaurant.\n\nThe hours, assets and equipment in the profile decide which routines you see.",
  'mobile.shiftSelection.noShiftErrorModal.subtitle':
    'You can only use FyrHub during active shifts. Based on the hours in your profile, there are no active shifts at this time.',
};
