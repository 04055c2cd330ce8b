/*
 * Greets the user and lists brands as buttons, leaving it to the caller what a pick means. The way
 * back is offered only if the user has more than one role and a screen lies below this one. The
 * list may shrink and scroll within the screen's height, so that the title and the back button
 * keep their place.
 */
import { useNavigation, useNavigationState } from '@react-navigation/native';
import { FlatList, StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { useSelector } from 'react-redux';
import { greetForChoice } from '@/auth/profile/greeting';
import { selectProfileFirstName } from '@/auth/profile/selectors';
import { selectOfferedVendorTools } from '@/auth/roles/selectors';
import { PrimaryButtonLarge } from '@/components/buttons/PrimaryButtonLarge';
import { SecondaryButtonLarge } from '@/components/buttons/SecondaryButtonLarge';
import { BaseText } from '@/components/text/BaseText';
import type { EPrimaryBrand } from '@/config/brands';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';

/**
 * Without brands the list is merely empty, as FlatList takes missing data for no rows.
 */
type TProps = {
  brands?: readonly EPrimaryBrand[];
  onPick: (brand: EPrimaryBrand) => void;
  /** After the screen has gone back to where the role was chosen. */
  onBack?: () => void;
};

/**
 * Stands outside the component so that FlatList gets the same separator type at each render and
 * needn't mount the separators anew.
 */
const Gap = () => <View style={styles.gap} />;

export function BrandPicker({ brands, onPick, onBack }: TProps) {
  const navigation = useNavigation();
  const name = useSelector(selectProfileFirstName);
  const hasOtherRoles = useSelector(selectOfferedVendorTools).length > 1;
  // At index 0 there is nothing to go back to. That is the case when the picker was opened by a
  // reset, because the choice of role wasn't on show.
  const isFirstScreen = useNavigationState(({ index }) => index === 0);

  const goBack = () => {
    navigation.goBack();
    onBack?.();
  };

  return (
    <SafeAreaView style={styles.screen}>
      <View style={styles.content}>
        <BaseText style={styles.title}>{greetForChoice(name)}</BaseText>
        <BaseText style={styles.title}>
          {translate('mobile.vendorTools.selector.chooseBrand')}
        </BaseText>
        <FlatList
          style={styles.list}
          data={brands}
          keyExtractor={(brand) => brand}
          ItemSeparatorComponent={Gap}
          renderItem={({ item: brand }) => (
            <SecondaryButtonLarge text={brand} onPress={() => onPick(brand)} />
          )}
        />
        {hasOtherRoles && !isFirstScreen && (
          <PrimaryButtonLarge
            text={translate('mobile.common.button.go.back.label')}
            onPress={goBack}
          />
        )}
      </View>
    </SafeAreaView>
  );
}

/**
 * Must stand before the styles, which read it as soon as the module loads. The Gap component can
 * stand above both, since it reads the styles only when it renders.
 */
const GAP = 20;

const styles = StyleSheet.create({
  screen: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.white,
  },
  content: { width: '90%', maxWidth: 480, maxHeight: '100%', paddingVertical: GAP },
  title: { ...fonts.BOLD_20_30, textAlign: 'center', color: colors.black },
  list: { flexGrow: 0, flexShrink: 1, marginVertical: GAP },
  gap: { height: GAP },
});
