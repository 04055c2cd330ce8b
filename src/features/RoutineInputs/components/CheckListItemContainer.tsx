/*
 * Connects one question in the store with its row on the screen. It selects the item by its three
 * ids, decides whether it is shown at all, and then surrounds the answer row with a spacing band
 * or follow-up header and the device bars. The question is looked up here and handed down, while
 * opening the snooze screen passes only ids and options.
 */
import { memo } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { useSelected } from '@/components/hooks/useSelected';
import { ChecklistDeviceBars } from '@/devices/ChecklistDeviceBars';
import { EChecklistRoutes } from '@/features/Routines/constants';
import { selectIsActiveRoutine, selectItemById } from '@/features/Routines/dynamic/selectors';
import { setKeyWithIds } from '@/features/Routines/questions/keys';
import { navigate } from '@/navigation/service';
import { isUnasked } from '../rules';
import { ChecklistItem } from './ChecklistItem';
import { HeaderFollowUpQuestion } from './HeaderFollowUpQuestion';
import { SpacingBand } from './SpacingBand';

type TProps = {
  checklistId: number;
  sectionId: number;
  itemId: number;
  /** The first question of its section. */
  isFirstItem?: boolean;
  /** Shows a follow-up on its own: without its number, and apart from its parent. */
  isHideFollowUp?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
};

/** A question of a dynamic routine: it comes and goes with the answers before it. */
export const CheckListItemContainer = memo(function CheckListItemContainer({
  checklistId,
  sectionId,
  itemId,
  isFirstItem = false,
  isHideFollowUp = false,
  containerStyle,
}: TProps) {
  const item = useSelected(selectItemById, setKeyWithIds(checklistId, sectionId, itemId));
  const isActive = useSelected(selectIsActiveRoutine, checklistId);
  // This return has to stay below the hooks, which must run on every render, also while the
  // question is hidden.
  if (!item || item.snooze || isUnasked(item)) return null;

  const { snoozeOptions, isItemCompleted, dependency } = item;
  // Without a parent id the header goes, and the row below is told of no parent either.
  const parentItemId = isHideFollowUp ? undefined : dependency?.parentItemId;
  const canSnooze = snoozeOptions && isActive && !isItemCompleted;
  const snooze = () =>
    navigate(EChecklistRoutes.CREATE_SNOOZE, { snoozeOptions, checklistId, itemId, sectionId });
  // The band separates questions that stand for themselves: the first has none, a later one has
  // it, and a follow-up has its header instead. A follow-up shown on its own gets the band again.
  return (
    <View style={containerStyle}>
      {(isHideFollowUp || !(parentItemId || isFirstItem)) && <SpacingBand />}
      {parentItemId && (
        <HeaderFollowUpQuestion
          parentItemId={parentItemId}
          itemId={itemId}
          checklistId={checklistId}
          sectionId={sectionId}
        />
      )}
      <ChecklistDeviceBars checklistId={checklistId} itemId={itemId} />
      <ChecklistItem
        item={item}
        checklistId={checklistId}
        sectionId={sectionId}
        parentItemId={parentItemId}
        onPressSnooze={canSnooze ? snooze : undefined}
      />
    </View>
  );
});
