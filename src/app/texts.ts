import { authTexts } from '@/auth/texts';
import { cadenceTexts } from '@/components/cadence/texts';
import { photosTexts } from '@/components/photos/texts';
import { componentTexts } from '@/components/texts';
import { devicesTexts } from '@/devices/texts';
import { appUpdateTexts } from '@/features/AppUpdate/texts';
import { moreMenuTexts } from '@/features/MoreMenu/texts';
import { profileTexts } from '@/features/Profile/texts';
import { routineHistoryTexts } from '@/features/RoutineHistory/texts';
import { routineInputsTexts } from '@/features/RoutineInputs/texts';
import { dynamicRoutinesTexts } from '@/features/Routines/dynamic/texts';
import { routinesTexts } from '@/features/Routines/texts';
import { shiftSelectionTexts } from '@/features/ShiftSelection/texts';
import { storeProfileTexts } from '@/features/StoreProfile/texts';
import { commonTexts } from '@/i18n/commonTexts';
import { setBuiltInTexts } from '@/i18n/translate';
import { connectivityTexts } from '@/network/connectivity/texts';

/** One line for each part of the app; a key stands in one file only. */
export const allTexts = [
  commonTexts,
  authTexts,
  appUpdateTexts,
  cadenceTexts,
  photosTexts,
  componentTexts,
  connectivityTexts,
  devicesTexts,
  dynamicRoutinesTexts,
  moreMenuTexts,
  profileTexts,
  routineHistoryTexts,
  routineInputsTexts,
  routinesTexts,
  shiftSelectionTexts,
  storeProfileTexts,
];

/** The built-in English dictionary. Loading this module gives it to `translate`. */
export const englishTexts: Readonly<Record<string, string>> = Object.assign({}, ...allTexts);
setBuiltInTexts(englishTexts);
