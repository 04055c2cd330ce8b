/*
 * Offers two further ways to find a restaurant, below the word "or": a button that opens the
 * choice by area, and a grey band that leads on to the map by way of the user's location. It
 * decides nothing itself; both presses and the locating state belong to the parent.
 */
import { StyleSheet, View } from 'react-native';
import { PrimaryButton } from '@/components/buttons/PrimaryButton';
import { SecondaryButton } from '@/components/buttons/SecondaryButton';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { FORM_COLUMN, GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { selectStoresTestIDs } from '../testIds';

const ICON_SIZE = 18;

/**
 * isLocating is true while the parent is still finding the position. It both blocks the map button
 * and shows it as loading, so a second press can't start the step again; the area button stays
 * usable meanwhile.
 */
type TProps = { handleStoreArea: () => void; navigateToMap: () => void; isLocating: boolean };

/** The ways to a restaurant that isn't among the user's own. */
export function RestaurantMapSection({ handleStoreArea, navigateToMap, isLocating }: TProps) {
  return (
    <View style={styles.container}>
      <BaseText style={styles.or}>{translate('mobile.restaurantMap.or')}</BaseText>
      <View style={styles.otherRestaurant}>
        <SecondaryButton
          text={translate('mobile.areaStoreSelection.title')}
          onPress={handleStoreArea}
          nativeComponentTestProps={selectStoresTestIDs.FranchiseeStoreSelectionButtonNative}
        />
        <BaseText style={styles.hint}>{translate('mobile.restaurantMap.chooseLocation')}</BaseText>
      </View>
      <View style={styles.location}>
        <View style={styles.locationContent}>
          <View style={styles.description}>
            <SvgIcon
              name={AppIcons.Map}
              width={ICON_SIZE}
              height={ICON_SIZE}
              color={colors.black}
            />
            <BaseText style={styles.descriptionText}>
              {translate('mobile.restaurantMap.useMyLocation.description')}
            </BaseText>
          </View>
          <PrimaryButton
            text={translate('mobile.common.continue')}
            onPress={navigateToMap}
            isDisabled={isLocating}
            isLoading={isLocating}
          />
        </View>
      </View>
    </View>
  );
}

/**
 * FORM_COLUMN is spread first, so the gaps and paddings after it win where both set the same key.
 * The grey background sits on the outer view and the column on the inner one, so the band isn't
 * held to the column's layout. The description text has flex 1 to wrap in the room beside the icon
 * instead of running past the edge.
 */
const styles = StyleSheet.create({
  container: { gap: 16, paddingTop: 16 },
  or: { ...fonts.REGULAR_14_20, textAlign: 'center', color: colors.gray500 },
  otherRestaurant: { ...FORM_COLUMN, gap: 8, paddingHorizontal: GRID_OFFSET_HORIZONTAL },
  hint: { ...fonts.REGULAR_14_20, textAlign: 'center', color: colors.gray500 },
  location: { backgroundColor: colors.gray100 },
  locationContent: { ...FORM_COLUMN, gap: 16, padding: GRID_OFFSET_HORIZONTAL },
  description: { flexDirection: 'row', gap: 12 },
  descriptionText: { ...fonts.REGULAR_14_20, flex: 1 },
});
