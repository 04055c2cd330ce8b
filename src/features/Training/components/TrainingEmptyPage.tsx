/*
 * Shows a title and a hint in the middle of the free space, both for a team without members and
 * for a tab without courses. It takes no props, so it can be handed to a list as its empty
 * component.
 */
import { StyleSheet, View } from 'react-native';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';

/** Says where to look when there are no courses. */
export const TrainingEmptyPage = () => (
  <View style={styles.page}>
    <BaseText style={styles.title}>
      {translate('mobile.dashboard.training.emptyPageTitle')}
    </BaseText>
    <BaseText style={styles.description}>
      {translate('mobile.dashboard.training.emptyPageDescription')}
    </BaseText>
  </View>
);

/**
 * flexGrow can only centre the page vertically where the container around it has height to spare.
 */
const styles = StyleSheet.create({
  page: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: 8, padding: 32 },
  title: { ...fonts.BOLD_16_24, color: colors.black, textAlign: 'center' },
  description: { ...fonts.REGULAR_14_20, color: colors.black, textAlign: 'center' },
});
