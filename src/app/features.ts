import { followLocale } from '@/i18n/relativeTime';
import './texts';

/** All that the features bring along when the first user comes: texts, slices, tasks and screens. */
export { AppNavigator } from './AppNavigator';
export { createFeatureSlices } from './rootReducer';
export { rootSaga } from './rootSaga';

followLocale();
