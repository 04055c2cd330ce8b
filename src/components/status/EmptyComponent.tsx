/*
 * Draws one centred line of text in a padded box, with a translated default text and a default
 * look that others can import and build on.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';

type TProps = {
  text?: string;
  /** In place of the usual look. */
  containerStyle?: StyleProp<ViewStyle>;
};

/** Says that there are no figures. */
export const EmptyComponent = ({
  text = translate('mobile.common.noDataAvailable'),
  containerStyle = baseEmptyComponentContainerStyles,
}: TProps) => (
  <View style={containerStyle}>
    <BaseText style={styles.text}>{text}</BaseText>
  </View>
);

/**
 * A `containerStyle` replaces all of this, so a caller who wants to change one value has to spread
 * it in. `as const` keeps `'center'` a literal, as the style types demand.
 */
export const baseEmptyComponentContainerStyles = {
  alignItems: 'center',
  justifyContent: 'center',
  paddingHorizontal: GRID_OFFSET_HORIZONTAL,
  paddingVertical: 60,
  borderColor: colors.gray200,
  backgroundColor: colors.white,
} as const;

const styles = StyleSheet.create({ text: { ...fonts.REGULAR_14_24, textAlign: 'center' } });
