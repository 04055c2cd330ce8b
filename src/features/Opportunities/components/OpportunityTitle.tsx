/*
 * Lays out the category icon and, beside it, the category name above the title. It returns a
 * fragment, so the parent has to supply the row that places the icon next to the texts.
 */
import { StyleSheet, View } from 'react-native';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { BaseText } from '@/components/text/BaseText';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { type EOpportunityCategory, TITLE_MAX_NUMBER_OF_LINES } from '../constants';
import { getCategoryIcon, getCategoryLabel } from '../looks';

/**
 * Without a category the icon is left out and the category's text is empty, while the title is
 * still drawn; only the title's font depends on isBold.
 */
type TProps = { category?: EOpportunityCategory; title: string; isBold?: boolean };

/** What an opportunity is about, with the picture of its category. */
export const OpportunityTitle = ({ category, title, isBold = false }: TProps) => (
  <>
    {category && <SvgIcon name={getCategoryIcon(category)} width={40} height={40} />}
    <View style={styles.texts}>
      <BaseText numberOfLines={2} style={styles.category}>
        {getCategoryLabel(category)}
      </BaseText>
      <BaseText
        numberOfLines={TITLE_MAX_NUMBER_OF_LINES}
        style={isBold ? fonts.BOLD_16_24 : fonts.REGULAR_16_24}
      >
        {title}
      </BaseText>
    </View>
  </>
);

const styles = StyleSheet.create({
  texts: { flex: 1, gap: 2 },
  category: { ...fonts.MEDIUM_12_16, color: colors.gray600, textTransform: 'uppercase' },
});
