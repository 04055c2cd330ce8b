/*
 * Shows the number in a plain ring until it equals `COMPLETE_PROGRESS`, and the finished circle
 * with its check from then on. The value isn't rounded or limited, so callers pass what should be
 * read.
 */
import { StyleSheet, View } from 'react-native';
import {
  BORDER_WIDTH,
  CIRCLE_SIZE,
  PercentageProgress,
} from '@/components/progress/PercentageProgress';
import { BaseText } from '@/components/text/BaseText';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { COMPLETE_PROGRESS } from '../Audit/constants';

/** How much of a visit is done, in per cent; a check once all is. */
export const VisitProgress = ({ progress }: { progress: number }) =>
  progress === COMPLETE_PROGRESS ? (
    <PercentageProgress percentage={progress} isCompletedIcon />
  ) : (
    <View style={styles.circle}>
      <BaseText style={styles.text}>{`${progress}%`}</BaseText>
    </View>
  );

/**
 * Shares its measures with `PercentageProgress`, and half the size as radius makes the square
 * round.
 */
const styles = StyleSheet.create({
  circle: {
    width: CIRCLE_SIZE,
    height: CIRCLE_SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: BORDER_WIDTH,
    borderRadius: CIRCLE_SIZE / 2,
    borderColor: colors.blue300,
  },
  text: fonts.MEDIUM_10_16,
});
