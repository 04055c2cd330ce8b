import { type ColorValue, StyleSheet, View } from 'react-native';
import { BaseText } from '@/components/text/BaseText';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { DEFAULT_BLANK } from '@/utils/constants';

type TProps = {
  /** Undefined where nobody knows it. */
  count?: number;
  color: ColorValue;
  /** Stands above the box, and is read out before the count. */
  label?: string;
  /** What was counted, for those who can't see the colour. */
  name?: string;
  /** The restaurant's people may be looking on. */
  isSecret?: boolean;
};

/** A count in the colour of what was counted. */
export function ScoreBox({ count, color, label, name, isSecret = false }: TProps) {
  const shown = isSecret ? '**' : (count ?? DEFAULT_BLANK);
  // A level that has no standards keeps its place, so that those below one another are in line.
  const isHidden = !name && count === undefined;
  return (
    <View
      {...(name && { accessible: true, role: 'img', 'aria-label': `${name}: ${shown}` })}
      style={[styles.column, isHidden && styles.hidden]}
    >
      {!!label && <BaseText style={styles.label}>{label}</BaseText>}
      <View style={[styles.box, { backgroundColor: isSecret ? colors.gray500 : color }]}>
        <BaseText style={styles.count}>{shown}</BaseText>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  column: { minWidth: 32, gap: 2 },
  hidden: { opacity: 0 },
  label: { ...fonts.MEDIUM_14_16, textAlign: 'center' },
  box: {
    minHeight: 24,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 4,
    borderRadius: 2,
  },
  count: { ...fonts.MEDIUM_14_16, color: colors.white },
});
