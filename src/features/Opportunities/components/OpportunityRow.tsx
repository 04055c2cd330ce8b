/*
 * Draws one opportunity of a list as a row with two separate press targets, the check box and the
 * body, each of which reports only the id. While a choice is still to be made, the box is shown
 * and the body ends in an arrow; afterwards the box is gone and the status takes the arrow's
 * place. The row keeps no state, so the box changes only when the parent passes a new isChosen.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { CheckBox } from '@/components/choices/CheckBox';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { IS_RTL } from '@/platform/facts';
import { colors } from '@/theme/colors';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import type { TOpportunity } from '../types';
import { OpportunityStatus } from './OpportunityStatus';
import { OpportunityTitle } from './OpportunityTitle';

type TProps = {
  opportunity: TOpportunity;
  /** The restaurant still chooses what to work on. */
  showSelection: boolean;
  isChosen: boolean;
  /**
   * Called on each press of the box, chosen or not, so the caller decides whether that adds or
   * removes the id.
   */
  onSelect: (id: number) => void;
  onPress: (id: number) => void;
};

/**
 * memo compares props shallowly; callbacks that take the id let one stable function serve many
 * rows.
 */
export const OpportunityRow = memo(function OpportunityRow({
  opportunity: { id, title, category, status },
  showSelection,
  isChosen,
  onSelect,
  onPress,
}: TProps) {
  return (
    <View style={styles.row}>
      {showSelection && (
        <CheckBox
          isSquare
          width={20}
          height={20}
          isActive={isChosen}
          accessibilityLabel={title}
          onPress={() => onSelect(id)}
          style={styles.box}
        />
      )}
      <PressableOpacity onPress={() => onPress(id)} style={styles.body}>
        <OpportunityTitle category={category} title={title} />
        {showSelection ? (
          <SvgIcon name={AppIcons.ArrowRight} width={8} height={16} isRTL={IS_RTL} />
        ) : (
          <OpportunityStatus status={status} />
        )}
      </PressableOpacity>
    </View>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', backgroundColor: colors.white },
  box: { paddingLeft: GRID_OFFSET_HORIZONTAL, minHeight: 44 },
  body: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingVertical: 16,
    paddingHorizontal: GRID_OFFSET_HORIZONTAL,
  },
});
