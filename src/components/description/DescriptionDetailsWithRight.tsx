import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { BaseText } from '@/components/text/BaseText';
import { fonts } from '@/theme/fonts';
import { useDetails } from './useDetails';

export type TDescriptionProps = {
  description?: string;
  descriptionStyle?: StyleProp<TextStyle>;
  descriptionNumberOfLines?: number;
  /** More about it: a text, or the address of a web page. */
  detailsText?: string;
  detailsTitle?: string;
};

type TProps = TDescriptionProps & {
  /** Draws what stands at the right; is given what opens the details, if there are some. */
  renderContentRight?: (openDetails?: () => void) => ReactNode;
};

/** A text with something of the caller's beside it. */
export function DescriptionDetailsWithRight({
  description = '',
  descriptionStyle,
  descriptionNumberOfLines,
  detailsText = '',
  detailsTitle,
  renderContentRight,
}: TProps) {
  const openDetails = useDetails(detailsText, detailsTitle);
  return (
    <View style={styles.row}>
      <BaseText
        // A native text may keep its height when only this number changes.
        key={descriptionNumberOfLines}
        numberOfLines={descriptionNumberOfLines}
        style={[styles.description, descriptionStyle]}
      >
        {description}
      </BaseText>
      {renderContentRight?.(detailsText ? openDetails : undefined)}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  description: {
    ...fonts.REGULAR_14_24,
    flex: 1,
    marginRight: 10,
    letterSpacing: 0.5,
  },
});
