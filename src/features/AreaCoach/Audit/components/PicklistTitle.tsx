/*
 * Draws the text part of an answer: icon, name, recorded comment, chosen second choices and the
 * error for what is missing. It reads nothing from the store; the caller passes all of it in. One
 * flag, isWhole, decides whether the lines below the name show, and the members of TMissing are
 * gathered as rest props and passed to PicklistError untouched.
 */
import { memo } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { BaseText } from '@/components/text/BaseText';
import { BULLET_SIGN } from '@/components/text/BulletText';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import type { EScoring } from '../../Visits/standards';
import { getPickListColor } from '../labels';
import { PickListIcon } from './PickListIcon';
import { PicklistError, type TMissing } from './PicklistError';

export type TCommentText = { title: string; comment: string };

/** "Temperature • 4°C (39.2°F)", or what was typed alone. */
export const formatCommentText = ({ title, comment }: TCommentText) =>
  title ? `${title} ${BULLET_SIGN} ${comment}` : comment;

/**
 * A prop added here but not destructured in the component ends up in the rest and so reaches
 * PicklistError.
 */
type TProps = TMissing & {
  name?: string;
  scoring?: EScoring;
  scoringValue?: number;
  bizType?: string;
  isSelected?: boolean;
  commentText?: TCommentText;
  /** The whole comment, on as many lines as it takes. */
  showFullText?: boolean;
  /** It has second choices. While they show, they say themselves what is chosen and missing. */
  isExpandable?: boolean;
  isExpanded?: boolean;
  /** The second choices made. */
  subPicklistsText?: string;
  showIcon?: boolean;
  textContainerStyle?: StyleProp<ViewStyle>;
};

/** An answer's name, with what was recorded for it and what is missing. */
export const PicklistTitle = memo(function PicklistTitle({
  name,
  scoring,
  scoringValue,
  bizType,
  isSelected = false,
  commentText,
  showFullText = false,
  isExpandable = false,
  isExpanded = false,
  subPicklistsText = '',
  showIcon = true,
  textContainerStyle,
  ...missing
}: TProps) {
  // For an unselected answer both colours are undefined: the name gets no colour override and the
  // icon falls back to its default.
  const { textColor, iconColor } = isSelected ? getPickListColor(scoring) : {};
  // False only for an expandable answer that is open. A plain answer stays whole even if
  // isExpanded is passed as true.
  const isWhole = !(isExpandable && isExpanded);
  // A numberOfLines of 0 means no limit, which is how showFullText lets the comment wrap.
  return (
    <View style={styles.row}>
      {showIcon && (
        <PickListIcon
          scoring={scoring}
          scoringValue={scoringValue}
          bizType={bizType}
          color={iconColor}
          containerStyle={styles.icon}
        />
      )}
      <View style={[styles.texts, textContainerStyle]}>
        <BaseText style={[styles.name, textColor !== undefined && { color: textColor }]}>
          {name}
        </BaseText>
        {isWhole && !!commentText?.comment && (
          <BaseText numberOfLines={showFullText ? 0 : 1} style={styles.detail}>
            {formatCommentText(commentText)}
          </BaseText>
        )}
        {isExpandable && isWhole && !!subPicklistsText && (
          <BaseText numberOfLines={1} style={styles.detail}>
            {subPicklistsText}
          </BaseText>
        )}
        {isWhole && <PicklistError {...missing} />}
      </View>
    </View>
  );
});

/**
 * The texts are at least as high as the 24-high icon and centred in that height, so a name of one
 * line sits level with it.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexShrink: 1 },
  icon: { marginRight: 12 },
  texts: { flex: 1, justifyContent: 'center', minHeight: 24 },
  name: fonts.REGULAR_14_20,
  detail: { ...fonts.REGULAR_12_16, color: colors.gray500 },
});
