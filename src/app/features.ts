import { followLocale } from '@/i18n/relativeTime';
import './texts';

/** All that the features bring along when the first user comes: their texts, slices and tasks. */
export { createFeatureSlices } from './rootReducer';
export { rootSaga } from './rootSaga';

followLocale();
