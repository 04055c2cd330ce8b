import { answersLoadingFamilies } from './answers/actions';
import { listsLoadingFamilies } from './lists/actions';
import { photosLoadingFamilies } from './photos/actions';
import { sensorsLoadingFamilies } from './sensors/actions';
import { snoozesLoadingFamilies } from './snoozes/actions';
import { submissionsLoadingFamilies } from './submissions/actions';

/** The requests whose running sets a loading flag. */
export const routinesLoadingFamilies = [
  ...listsLoadingFamilies,
  ...answersLoadingFamilies,
  ...photosLoadingFamilies,
  ...submissionsLoadingFamilies,
  ...snoozesLoadingFamilies,
  ...sensorsLoadingFamilies,
];
