import { BottomSheetItemComponent } from '@/components/bottomSheet/BottomSheetItemComponent';
import { useSelected } from '@/components/hooks/useSelected';
import { FULL_PERCENTAGE, PercentageProgress } from '@/components/progress/PercentageProgress';
import { selectSectionItemsCompleted } from '@/features/Routines/dynamic/selectors';
import { setKeyWithIds } from '@/features/Routines/questions/keys';

/** One section of a routine, as the section picker lists it. */
export type TMenuEntry = { value: number; index: number; label: string };

function SectionPercentage({ sectionKey }: { sectionKey: string }) {
  const counts = useSelected(selectSectionItemsCompleted, sectionKey);
  // Rounded down: it says 100 only when nothing is left to do.
  const percentage = counts?.countItems
    ? Math.floor((counts.countCompleted * FULL_PERCENTAGE) / counts.countItems)
    : 0;
  return <PercentageProgress percentage={percentage} />;
}

type TProps = {
  item: TMenuEntry;
  onPress: (item: TMenuEntry) => void;
  isSelected: boolean;
  /** With how much of the section is done. */
  isShow?: boolean;
  checklistId: number;
};

export const MenuItemWithPercent = ({
  item,
  onPress,
  isSelected,
  isShow = true,
  checklistId,
}: TProps) => (
  <BottomSheetItemComponent
    title={item.label}
    selected={isSelected}
    onPress={() => onPress(item)}
    rightElement={
      isShow && <SectionPercentage sectionKey={setKeyWithIds(checklistId, item.value)} />
    }
  />
);
