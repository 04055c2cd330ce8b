/*
 * Draws a button that fills the shared bottom sheet with a list of actions and opens it. Nothing
 * is handed to the sheet until the press. Picking an action goes back through the sheet's
 * `closeThen`, which is given the action to run.
 */
import type { ComponentRef, Ref } from 'react';
import { Keyboard, type View } from 'react-native';
import { BottomSheetItemComponent } from '@/components/bottomSheet/BottomSheetItemComponent';
import { useBottomSheet } from '@/components/bottomSheet/BottomSheetProvider';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { DEFAULT_HIT_SLOP } from '@/theme/metrics';
import { createParentTestIDObject, type TTestId } from '@/utils/testIds';

/**
 * The default test ids of the list and its items, for callers that don't pass their own.
 */
export const moreBottomSheetIds = createParentTestIDObject('ContentBottomSheet', [
  'List',
  'ListItem',
]);

/**
 * One row of the list; `onItemPress` takes no arguments, so it has to know its subject already.
 */
export type TMoreAction = { label: string; iconName: string; onItemPress: () => void };

type TProps = {
  ref?: Ref<ComponentRef<typeof View>>;
  moreSheetData: readonly TMoreAction[];
  /** What the actions are about, for those who can't see where the button stands. */
  subject?: string;
  /** Of the list, and of each action in it. */
  listTestId?: TTestId;
  itemTestId?: TTestId;
};

/** Three dots that open a list of what else can be done. */
export function MoreActionHeader({
  ref,
  moreSheetData,
  subject,
  listTestId = moreBottomSheetIds.List,
  itemTestId = moreBottomSheetIds.ListItem,
}: TProps) {
  const { handleOpen, closeThen, setBottomSheetOptions } = useBottomSheet();
  // Serves as the heading of the sheet and as the start of the button's spoken label, where a
  // subject follows after a colon.
  const title = translate('mobile.coach.visit.header.more.bottomSheet.title');

  // Uses the actions of the render that was pressed: a later `moreSheetData` is handed over only
  // at the next press.
  const openList = () => {
    Keyboard.dismiss();
    setBottomSheetOptions<TMoreAction>({
      title,
      sheetData: moreSheetData,
      bottomSheetProps: {
        listTestId,
        // Labels may repeat, so the index keeps the keys apart: two rows 'Edit' become 'Edit0' and
        // 'Edit1'.
        keyExtractor: ({ label }, index) => `${label}${index}`,
        renderListItem: ({ item: { label, iconName, onItemPress } }) => (
          <BottomSheetItemComponent
            {...itemTestId}
            title={label}
            iconName={iconName}
            iconColor={colors.gray500}
            onPress={() => closeThen(onItemPress)}
          />
        ),
      },
    });
    // Comes after the options, so that the sheet is asked to open with this button's list.
    handleOpen();
  };

  return (
    <PressableOpacity
      ref={ref}
      accessibilityLabel={[title, subject].filter(Boolean).join(': ')}
      hitSlop={DEFAULT_HIT_SLOP}
      onPress={openList}
    >
      <SvgIcon name={AppIcons.VerticalThreeDots} width={24} height={24} color={colors.gray600} />
    </PressableOpacity>
  );
}
