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

/** So many milliseconds after a finger has gone its press has come. */
const AFTER_PRESS = 50;

type TProps = {
  ref?: Ref<SwipeableMethods>;
  /** What is deleted, for those who can't see where the button stands. */
  subject: string;
  onDelete: () => void;
  /** Whether a finger moves the row. In a browser that ends with a press on it, which isn't meant. */
  onSwipe: (isSwiping: boolean) => void;
  /** The row is about to open. */
  onOpen?: () => void;
  children?: ReactNode;
};

/** A row that shows the way to delete it when it is swiped to the left. */
export function SwipeToAction({ ref, subject, onDelete, onSwipe, onOpen, children }: TProps) {
  const [isOpen, setIsOpen] = useState(false);
  const startSwipe = () => onSwipe(true);
  const endSwipe = () => setTimeout(onSwipe, AFTER_PRESS, false);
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
              accessibilityLabel={`${translate('mobile.common.remove')}: ${subject}`}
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
      onSwipeableOpenStartDrag={startSwipe}
      onSwipeableCloseStartDrag={startSwipe}
      onSwipeableWillOpen={() => {
        endSwipe();
        setIsOpen(true);
        onOpen?.();
      }}
      onSwipeableWillClose={() => {
        endSwipe();
        setIsOpen(false);
      }}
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
