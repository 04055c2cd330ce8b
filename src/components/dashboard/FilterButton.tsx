/*
 * Draws a pressable pill with one line of text and an arrow. It keeps no state: what it says and
 * whether it is busy or disabled come from its props. While it loads, the text stays laid out but
 * transparent under a spinner, so the pill keeps its width.
 */
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { BaseText } from '@/components/text/BaseText';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { createParentTestIDObject } from '@/utils/testIds';

export const filterButtonTestIDs = createParentTestIDObject('FilterButton', [
  'Pressable',
  'ActivityIndicator',
  'RightIcon',
]);

type TProps = {
  /**
   * With a label of `Period` and a text of `Last week`, the accessibility label is `Period: Last
   * week`. Without a label none is set.
   */
  textDisplay: string;
  onPress: () => void;
  /**
   * Also takes away the arrow, since a press leads nowhere then.
   */
  isDisabled?: boolean;
  /**
   * Changes the look and `aria-busy`; presses still go through unless `isDisabled` is set too.
   */
  isLoading?: boolean;
  /** What it narrows down, for those who can't see it. */
  label?: string;
  /**
   * Takes the place of the default test props of the pressable.
   */
  testID?: string;
};

/** A pill that says what is shown, and leads to the choice. */
export const FilterButton = ({
  textDisplay,
  onPress,
  isDisabled = false,
  isLoading = false,
  label,
  testID,
}: TProps) => (
  <PressableOpacity
    {...(testID ? { testID } : filterButtonTestIDs.Pressable)}
    accessibilityLabel={label && `${label}: ${textDisplay}`}
    aria-busy={isLoading}
    disabled={isDisabled}
    onPress={onPress}
    style={styles.pill}
  >
    <View style={[styles.content, isLoading && styles.hidden]}>
      <BaseText numberOfLines={1} style={styles.text}>
        {textDisplay}
      </BaseText>
      {!isDisabled && (
        <View {...filterButtonTestIDs.RightIcon}>
          <SvgIcon name={AppIcons.MoreArrow} width={24} height={24} color={colors.primary500} />
        </View>
      )}
    </View>
    {isLoading && (
      <ActivityIndicator
        {...filterButtonTestIDs.ActivityIndicator}
        size="small"
        color={colors.primary500}
        style={StyleSheet.absoluteFill}
      />
    )}
  </PressableOpacity>
);

const styles = StyleSheet.create({
  pill: {
    alignSelf: 'flex-start',
    justifyContent: 'center',
    maxWidth: '100%',
    height: 40,
    paddingHorizontal: 16,
    borderWidth: 1,
    borderRadius: 20,
    borderColor: colors.gray200,
    backgroundColor: colors.white,
  },
  content: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  hidden: { opacity: 0 },
  text: { ...fonts.MEDIUM_14_20, flexShrink: 1, color: colors.primary500 },
});
