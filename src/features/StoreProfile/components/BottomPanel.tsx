/*
 * Shows the centred note that closes a store form, worded by whether its reader may edit the form.
 * Read-only users get the `contactRGM` text with the form's subject put into it; the others get
 * the `contactAdministration` text, which takes no subject, so `from` has no effect for them.
 */
import { StyleSheet, View } from 'react-native';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { DEFAULT_BLANK } from '@/utils/constants';
import { EStoreProfileNavigatorRoute } from '../constants';

/**
 * Partial on purpose of the lookup below: a route may lack an entry and still be passed as `from`.
 */
const SUBJECTS: Readonly<Partial<Record<EStoreProfileNavigatorRoute, TTextKey>>> = {
  [EStoreProfileNavigatorRoute.HOURS]: 'mobile.storeProfile.contactVariants.hours',
  [EStoreProfileNavigatorRoute.ASSETS]: 'mobile.storeProfile.contactVariants.assets',
  [EStoreProfileNavigatorRoute.EQUIPMENT]: 'mobile.storeProfile.contactVariants.equipment',
};

type TProps = { isReadOnly: boolean; from: EStoreProfileNavigatorRoute };

/** Who helps with a form, or changes it for those who can't. */
export function BottomPanel({ isReadOnly, from }: TProps) {
  // Undefined for a route without an entry; the sentence then gets `DEFAULT_BLANK` instead of a
  // translated subject.
  const subjectKey = SUBJECTS[from];
  return (
    <View style={styles.panel}>
      <BaseText style={styles.text}>
        {isReadOnly
          ? translate('mobile.storeProfile.contactRGM', {
              subject: subjectKey ? translate(subjectKey) : DEFAULT_BLANK,
            })
          : translate('mobile.storeProfile.contactAdministration')}
      </BaseText>
    </View>
  );
}

const styles = StyleSheet.create({
  panel: {
    padding: GRID_OFFSET_HORIZONTAL,
    borderTopWidth: 1,
    borderTopColor: colors.gray200,
  },
  text: { ...fonts.REGULAR_12_20, textAlign: 'center' },
});
