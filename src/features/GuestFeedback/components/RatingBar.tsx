import { StarRating } from '@/components/choices/StarRating';
import { AppIcons } from '@/components/icons/AssetsManager';
import { translate } from '@/i18n/translate';

/** How many stars a guest gave: none is the worst there is, and not what an unknown rating shows. */
export const RatingBar = ({ rating, size = 16 }: { rating?: number; size?: number }) =>
  rating !== undefined && (
    <StarRating
      value={rating}
      size={size}
      accessibilityLabel={translate('mobile.storeFeedback.filterBar.rating')}
      filledIconName={AppIcons.StarActive}
      outlineIconName={AppIcons.StarInactive}
    />
  );
