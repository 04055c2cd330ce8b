/*
 * Shows current against required progress in the look that the badge's code and target call for.
 * The code gives a kind, the kind and the target give the look, and the kind also decides how both
 * numbers are written. One look sets two scores side by side with an arrow between them; the
 * others share a line of numbers, with marbles beside it, a bar below it, or nothing more.
 */
import { StyleSheet, View } from 'react-native';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { BaseProgressBar } from '@/components/progress/ProgressBar';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { IS_RTL } from '@/platform/facts';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { createParentTestIDObject } from '@/utils/testIds';
import { getKind, getProgressLook, writeProgress } from '../progress';
import type { TBadgeRecord } from '../types';

const testIDs = createParentTestIDObject('BadgeProgress', [
  'ProgressNumbers',
  'MarblesProgress',
  'ScoreProgress',
]);

/** From so many on they are small. */
const MANY = 10;

/**
 * One marble for each required step, filled up to the current value. With 2.9 of 5 the first two
 * are filled, which agrees with the written 2. The row is hidden from screen readers, as the
 * numbers beside it say the same.
 */
const Marbles = ({ current, required }: { current: number; required: number }) => {
  // Nine marbles are still 24 wide; from ten on they are 12.
  const size = required < MANY ? 24 : 12;
  const round = { width: size, height: size, borderRadius: size / 2 };
  return (
    <View aria-hidden {...testIDs.MarblesProgress} style={styles.marbles}>
      {Array.from({ length: required }, (_, index) => index + 1).map((number) => (
        <View key={number} style={[styles.marble, round]}>
          {number <= current && (
            <SvgIcon name={AppIcons.MarbleCompleted} width={size} height={size} />
          )}
        </View>
      ))}
    </View>
  );
};

type TScoreProps = { value: string; unit: string; condition?: string };

/**
 * A value over its unit. The condition, if there is one, stands small in front of the value, on
 * the same line.
 */
const Score = ({ value, unit, condition }: TScoreProps) => (
  <View {...testIDs.ScoreProgress} style={styles.score}>
    <BaseText style={styles.value}>
      {condition && <BaseText style={styles.small}>{`${condition} `}</BaseText>}
      {value}
    </BaseText>
    <BaseText style={styles.unit}>{unit}</BaseText>
  </View>
);

type TProps = Pick<TBadgeRecord, 'badgeCode' | 'currentValue' | 'requiredValue'>;

/** How far somebody is with a badge. */
export function BadgeProgress({ badgeCode, currentValue, requiredValue }: TProps) {
  // Only the drawing takes a missing value for zero; the text is written from currentValue itself
  // and shows a dash.
  const reached = currentValue ?? 0;
  const kind = getKind(badgeCode);
  const look = getProgressLook(kind, requiredValue);
  const current = writeProgress(currentValue, kind);
  const required = writeProgress(requiredValue, kind);
  // Stays empty for a code of no known kind. The space left before it in the line of numbers is
  // then trimmed off.
  const unit = kind ? translate(`mobile.badges.progressUnit.${kind}`) : '';

  if (look === 'lessThan') {
    return (
      <View {...testIDs.ProgressNumbers} style={styles.comparison}>
        <Score value={current} unit={unit} />
        <SvgIcon name={AppIcons.ArrowRight} width={14} height={14} isRTL={IS_RTL} />
        <Score
          value={required}
          unit={translate('mobile.badges.requiredUnit.CMBE')}
          condition={translate('mobile.badges.conditionUnit.CMBE')}
        />
      </View>
    );
  }
  // The bar gets a fraction: 3 of 200 is 0.015. The checks before the division hand on a zero or
  // missing value as it is, so nothing is divided by a target of zero.
  return (
    <View style={look === 'marbles' && styles.beside}>
      <BaseText nativeComponentTestProps={testIDs.ProgressNumbers} style={styles.value}>
        {current}
        <BaseText style={styles.small}>{` / ${required} ${unit}`.trimEnd()}</BaseText>
      </BaseText>
      {look === 'marbles' && (
        <Marbles current={reached} required={Math.floor(requiredValue ?? 0)} />
      )}
      {look === 'bar' && (
        <BaseProgressBar
          color={colors.secondary300}
          progress={reached && requiredValue && reached / requiredValue}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  beside: { flexDirection: 'row', alignItems: 'flex-start', gap: 16 },
  value: { ...fonts.BOLD_24_32, color: colors.black },
  small: fonts.REGULAR_14_20,
  marbles: {
    flex: 1,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'flex-end',
    minHeight: 24,
  },
  marble: { margin: 2, overflow: 'hidden', backgroundColor: colors.gray200 },
  comparison: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  score: { flexShrink: 1 },
  unit: { ...fonts.REGULAR_12_16, textTransform: 'uppercase' },
});
