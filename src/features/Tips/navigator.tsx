/*
 * Sets up the stack of four tips screens and decides what stands above each of them. The overview
 * and the category page build their own headers, the saved tips take a titled one, and the stepper
 * has none here because it draws its header itself. Screen names come from the constants and their
 * params from TTipsParams, so a new screen has to be added to both as well as here.
 */
import { createStackNavigator } from '@react-navigation/stack';
import { IconButton } from '@/components/buttons/IconButton';
import { GeneralHeader } from '@/components/headers/GeneralHeader';
import { headerNoneOptions, titled } from '@/components/headers/options';
import { useSelected } from '@/components/hooks/useSelected';
import { AppIcons } from '@/components/icons/AssetsManager';
import { translate } from '@/i18n/translate';
import { coveredScreens } from '@/navigation/screenLayout';
import { defaultStackScreenOptions } from '@/navigation/stackHeaderOptions';
import { colors } from '@/theme/colors';
import { DEFAULT_HIT_SLOP } from '@/theme/metrics';
import { titleOfCategory } from './categories';
import { ETipsNavigatorRoutes } from './constants';
import { AllTipsPage } from './screens/AllTipsPage';
import { BookmarkTips } from './screens/BookmarkTips';
import { CategoryTipsPage } from './screens/CategoryTipsPage';
import { TipStepper } from './screens/TipStepper';
import { selectTipCategories } from './selectors';
import type { TTipsParams } from './types';

/**
 * A component of its own, since the options callback below is no place for hooks. It subscribes to
 * the categories, so the title is drawn anew when they arrive after the screen has opened.
 */
function CategoryHeader({ categoryType: id }: TTipsParams['CATEGORY_TIPS']) {
  // Undefined in two cases: the categories haven't been loaded yet, or none of them has this id.
  const known = useSelected(selectTipCategories)?.find((category) => category.id === id);
  // Without a known category the title is worked out from the route's id alone, so the header
  // doesn't have to wait for the categories.
  return <GeneralHeader title={titleOfCategory(known ?? { id, title: '' })} />;
}

const Stack = createStackNavigator<TTipsParams>();

/** How the app is used, in short lessons. */
export const TipsNavigator = () => (
  <Stack.Navigator {...coveredScreens} screenOptions={defaultStackScreenOptions}>
    <Stack.Screen
      name={ETipsNavigatorRoutes.ALL_TIPS_PAGE}
      component={AllTipsPage}
      options={({ navigation }) => ({
        // The button needs this screen's navigation, which is why the header is made inside the
        // options callback.
        header: () => (
          <GeneralHeader
            title={translate('mobile.tips.title')}
            rightElement={
              <IconButton
                accessibilityLabel={translate('mobile.tips.bookmarks.title')}
                iconName={AppIcons.Bookmark}
                iconColor={colors.black60}
                hitSlop={DEFAULT_HIT_SLOP}
                onPress={() => navigation.navigate(ETipsNavigatorRoutes.SAVED_TIPS)}
              />
            }
          />
        ),
      })}
    />
    <Stack.Screen
      name={ETipsNavigatorRoutes.CATEGORY_TIPS}
      component={CategoryTipsPage}
      options={({ route }) => ({ header: () => <CategoryHeader {...route.params} /> })}
    />
    <Stack.Screen
      name={ETipsNavigatorRoutes.SAVED_TIPS}
      component={BookmarkTips}
      options={titled('mobile.tips.bookmarks.title')}
    />
    <Stack.Screen
      name={ETipsNavigatorRoutes.TIP_STEPPER}
      component={TipStepper}
      options={headerNoneOptions}
    />
  </Stack.Navigator>
);
