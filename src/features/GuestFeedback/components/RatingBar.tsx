import { StarRating } from '@/components/choices/StarRating';
import { AppIcons } from '@/components/icons/AssetsManager';
import { translate } from '@/i18n/translate';

/** How many stars a guest gave. */
export const RatingBar = ({ rating = 0, size = 16 }: { rating?: number; size?: number }) => (
  <StarRating
    value={rating}
    size={size}
    accessibilityLabel={translate('mobile.storeFeedback.filterBar.rating')}
    filledIconName={AppIcons.StarActive}
    outlineIconName={AppIcons.StarInactive}
  />
);
