/*
 * Draws a question mark button that records the press and opens the tips of one category.
 */
import { IconButton } from '@/components/buttons/IconButton';
import { AppIcons } from '@/components/icons/AssetsManager';
import { translate } from '@/i18n/translate';
import { logClick } from '@/utils/analytics';
import { createHitSlop } from '@/utils/sizes';
import { titleOfCategory } from '../categories';
import { ETipEventLogger, type ETipsCategoryType, ETipsNavigatorRoutes } from '../constants';
import { openTips } from '../links';

/**
 * Made once, outside the component, so each render passes the same object.
 */
const HIT_SLOP = createHitSlop({ left: 8 });

/** Leads to the tips on what a screen is for. */
export function HelpButton({ categoryType }: { categoryType: ETipsCategoryType }) {
  const open = () => {
    logClick({ where: ETipEventLogger.TipQuestionMarks });
    openTips(ETipsNavigatorRoutes.CATEGORY_TIPS, { categoryType });
  };
  // The category is built from its id alone. With an empty title as the fallback, a category
  // without a title of the app's own leaves the label's title blank.
  return (
    <IconButton
      testID="HelpButton"
      accessibilityLabel={translate('mobile.tips.help', {
        title: titleOfCategory({ id: categoryType, title: '' }),
      })}
      iconName={AppIcons.HelpOutline}
      hitSlop={HIT_SLOP}
      onPress={open}
    />
  );
}
