import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { translate } from '@/i18n/translate';
import { IS_RTL } from '@/platform/facts';

type TProps = {
  /** How many stars are filled. */
  value: number;
  /** Without it the stars can only be looked at. */
  onChange?: (value: number) => void;
  count?: number;
  /** What is rated, for those who can't see it. */
  accessibilityLabel: string;
  /** What one star means, two stars and so on. */
  meanings?: readonly string[];
  size?: number;
  filledIconName?: string;
  outlineIconName?: string;
  style?: StyleProp<ViewStyle>;
};

/** Stars in a row, to press. A pressed star fills those before it, too. */
export function StarRating({
  value,
  onChange,
  count = 5,
  accessibilityLabel,
  meanings = [],
  size = 40,
  filledIconName = AppIcons.VisitRatingStarFilled,
  outlineIconName = AppIcons.VisitRatingStarOutline,
  style,
}: TProps) {
  const stars = Array.from({ length: count }, (_, index) => index + 1);
  const nameOf = (star: number) => {
    const name = translate('mobile.common.stars', { star, count });
    const meaning = meanings[star - 1];
    return meaning ? `${name}: ${meaning}` : name;
  };
  const drawingOf = (star: number) => (
    <SvgIcon
      name={star <= value ? filledIconName : outlineIconName}
      width={size}
      height={size}
      isRTL={IS_RTL}
    />
  );

  if (!onChange) {
    return (
      <View
        accessible
        role="img"
        accessibilityLabel={`${accessibilityLabel}, ${nameOf(value)}`}
        style={[styles.row, style]}
      >
        {stars.map((star) => (
          <View key={star}>{drawingOf(star)}</View>
        ))}
      </View>
    );
  }
  return (
    <View role="radiogroup" accessibilityLabel={accessibilityLabel} style={[styles.row, style]}>
      {stars.map((star) => (
        <PressableOpacity
          key={star}
          role="radio"
          aria-checked={star === value}
          accessibilityLabel={nameOf(star)}
          onPress={() => onChange(star)}
          style={styles.star}
        >
          {drawingOf(star)}
        </PressableOpacity>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'center' },
  star: { paddingHorizontal: 10 },
});
