/*
 * Turns the missing parts of an answer into one translated line, or into nothing when all is
 * there. The type of those parts is exported, so that the components above can pass them down
 * unchanged.
 */
import type { StyleProp, ViewStyle } from 'react-native';
import { StyleSheet, View } from 'react-native';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { EPhotoCommentType } from '../../Visits/standards';

/**
 * The values are the last part of a translation key, so renaming one means renaming the text as
 * well.
 */
const commentErrors: Record<string, string> = {
  [EPhotoCommentType.TEMPERATURE]: 'temperatureRequiredError',
  [EPhotoCommentType.HUMIDITY]: 'humidityRequiredError',
  [EPhotoCommentType.NOTE]: 'noteRequiredError',
  [EPhotoCommentType.NUMBER]: 'numberRequiredError',
  [EPhotoCommentType.PERCENTAGE]: 'percentageRequiredError',
  [EPhotoCommentType.DATE]: 'dateRequiredError',
};

/**
 * A part that is left out counts as not missing.
 */
export type TMissing = {
  requiredCommentType?: string;
  picklistPhotoRequired?: boolean;
  subPicklistSelectionRequired?: boolean;
  /** The answer that it is missing of, where that isn't clear from the place. */
  subject?: string;
};

/** What comes first is asked for first. */
function getError(missing: TMissing) {
  // Only one error shows at a time. With both a comment and a photo missing, the comment's comes
  // first; the photo's follows once the comment is there. A comment type outside the table gets
  // the belt time text.
  const { requiredCommentType, picklistPhotoRequired, subPicklistSelectionRequired } = missing;
  if (requiredCommentType) return commentErrors[requiredCommentType] ?? 'beltTimeRequiredError';
  if (picklistPhotoRequired) return 'photoRequiredError';
  return subPicklistSelectionRequired ? 'subPicklistRequiredError' : undefined;
}

/** Says what a chosen answer still needs. */
export function PicklistError({
  containerStyle,
  ...missing
}: TMissing & { containerStyle?: StyleProp<ViewStyle> }) {
  const error = getError(missing);
  if (!error) return null;
  // Without a subject the filter drops it, and no stray colon is left behind.
  const text = translate(`mobile.coach.visit.picklist.${error}`);
  return (
    <View style={containerStyle}>
      <BaseText style={styles.text}>{[text, missing.subject].filter(Boolean).join(': ')}</BaseText>
    </View>
  );
}

const styles = StyleSheet.create({ text: { ...fonts.REGULAR_12_16, color: colors.primary500 } });
