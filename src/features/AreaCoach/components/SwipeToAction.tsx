import { type ReactNode, type Ref, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Swipeable, { type SwipeableMethods } from 'react-native-gesture-handler/ReanimatedSwipeable';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { InertView } from '@/platform/InertView';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { createParentTestIDObject } from '@/utils/testIds';
import { DEFAULT_DEBOUNCE_WAIT } from '@/utils/time';

export const swipeToActionTestIds = createParentTestIDObject('SwipeToAction', [
  'Swipeable',
  'DeleteBtn',
]);

type TProps = {
  ref?: Ref<SwipeableMethods>;
  onDelete: () => void;
  /** A finger has begun to move the row. */
  onSwipe?: () => void;
  /** The row is about to open. */
  onOpen?: () => void;
  children?: ReactNode;
};

/** A row that shows the way to delete it when it is swiped to the left. */
export function SwipeToAction({ ref, onDelete, onSwipe, onOpen, children }: TProps) {
  const [isOpen, setIsOpen] = useState(false);
  return (
    <Swipeable
      {...swipeToActionTestIds.Swipeable}
      ref={ref}
      overshootRight={false}
      renderRightActions={() => (
        <View style={styles.actions}>
          <InertView isInert={!isOpen}>
            <PressableOpacity
              {...swipeToActionTestIds.DeleteBtn}
              debounceTime={DEFAULT_DEBOUNCE_WAIT}
              onPress={onDelete}
              style={styles.action}
            >
              <SvgIcon name={AppIcons.TrashBin} width={20} height={20} color={colors.white} />
              <BaseText style={styles.text}>{translate('mobile.common.remove')}</BaseText>
            </PressableOpacity>
          </InertView>
        </View>
      )}
      onSwipeableOpenStartDrag={onSwipe}
      onSwipeableCloseStartDrag={onSwipe}
      onSwipeableWillOpen={() => {
        setIsOpen(true);
        onOpen?.();
      }}
      onSwipeableWillClose={() => setIsOpen(false)}
    >
      {children}
    </Swipeable>
  );
}

const styles = StyleSheet.create({
  actions: { width: 100 },
  action: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    backgroundColor: colors.primary500,
  },
  text: { ...fonts.REGULAR_16_18, color: colors.white },
});
