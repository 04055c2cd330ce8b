/*
 * Shows four tiles for the shift: one with the progress, which can't be pressed, and three that
 * lead to the snoozed tasks, the other forms and the shift notes. The numbers come ready from the
 * caller, and nothing is read from the store here. All tiles share one frame and wrap on to
 * further rows as the width demands.
 */
import { type NavigationProp, useNavigation } from '@react-navigation/native';
import { type ColorValue, StyleSheet, View } from 'react-native';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { EChecklistRoutes } from '../../constants';
import type { TRoutinesParams } from '../../types';
import { cardStyle, NavigationCard } from './NavigationCard';
import { ProgressCircle } from './ProgressCircle';

type TProps = {
  /** Submitted routines of all, "3/4". */
  routineCountDisplay: string;
  /**
   * Shown when it is 0 as well; the card stays and can still be pressed.
   */
  snoozedTasksCount: number;
  /**
   * Goes from 0 to 100 and isn't a fraction: 75 fills three quarters of the ring.
   */
  routineCompletionPercentage: number;
};

/**
 * Gives the cards' icons one size, so that only drawing and colour differ.
 */
const icon = (name: string, color: ColorValue) => (
  <SvgIcon name={name} width={36} height={36} color={color} />
);

/** How far the shift is with its routines, and the way to what else there is to do. */
export function NavigationGrid({
  routineCountDisplay,
  snoozedTasksCount,
  routineCompletionPercentage,
}: TProps) {
  // Typed by the feature's routes, so a name that isn't among them doesn't compile.
  const { navigate } = useNavigation<NavigationProp<TRoutinesParams>>();
  return (
    <View style={styles.grid}>
      <View style={[cardStyle, styles.card, styles.progress]}>
        <ProgressCircle percentage={routineCompletionPercentage}>
          <BaseText style={styles.count}>{routineCountDisplay}</BaseText>
        </ProgressCircle>
        <BaseText style={styles.label}>{translate('mobile.common.progress')}</BaseText>
      </View>
      <NavigationCard
        leftHeader={icon(AppIcons.Snooze, colors.blue700)}
        title={translate('mobile.routine.snoozedTasks')}
        description={translate('mobile.routine.snoozedTasks.count', { number: snoozedTasksCount })}
        onPress={() => navigate(EChecklistRoutes.SNOOZE_LIST)}
        style={styles.card}
      />
      <NavigationCard
        leftHeader={icon(AppIcons.Clipboard, colors.violet500)}
        title={translate('mobile.routine.otherForms')}
        onPress={() => navigate(EChecklistRoutes.OTHER_FORMS)}
        style={styles.card}
      />
      <NavigationCard
        leftHeader={icon(AppIcons.ShiftNotes, colors.orange500)}
        title={translate('mobile.shiftnotes.routineName')}
        onPress={() => navigate(EChecklistRoutes.SHIFT_NOTES)}
        style={styles.card}
      />
    </View>
  );
}

/**
 * Each tile starts at 150 wide and grows to fill its row. With 343 inside the padding, two tiles
 * and a gap need 308 and a third would need 466, so two stand side by side and grow to 167.5 each.
 */
const styles = StyleSheet.create({
  grid: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: 8,
    padding: GRID_OFFSET_HORIZONTAL,
  },
  card: { flexGrow: 1, flexBasis: 150 },
  progress: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  count: fonts.BOLD_14_20,
  label: { ...fonts.MEDIUM_14_20, flexShrink: 1 },
});
