/*
 * Shows a heading, a text and a single button as the body of a sheet. The two texts come from the
 * caller, while the button's label is translated here. It holds no state: closing is left to
 * `handleClose`, which runs when the button is pressed.
 */
import { StyleSheet, View } from 'react-native';
import { PrimaryButton } from '@/components/buttons/PrimaryButton';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { fonts } from '@/theme/fonts';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';

type TProps = { title: string; description: string; handleClose: () => void };

/** What a sheet says when a question has as many photos as it may. */
export function PhotoLimitWarning({ title, description, handleClose }: TProps) {
  // The heading role lets a screen reader announce the title as one.
  return (
    <View style={styles.container}>
      <BaseText role="heading" style={styles.title}>
        {title}
      </BaseText>
      <BaseText style={styles.description}>{description}</BaseText>
      <PrimaryButton text={translate('mobile.common.gotIt')} onPress={handleClose} />
    </View>
  );
}

const styles = StyleSheet.create({
  container: { gap: 16, paddingTop: 8, paddingHorizontal: GRID_OFFSET_HORIZONTAL },
  title: { ...fonts.MEDIUM_16_24, textAlign: 'center' },
  description: { ...fonts.REGULAR_16_24, textAlign: 'center' },
});
