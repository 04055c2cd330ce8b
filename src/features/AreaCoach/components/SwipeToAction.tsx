import { type ReactNode, type Ref, useState } from 'react';
import { type ColorValue, StyleSheet, View } from 'react-native';
import Swipeable, { type SwipeableMethods } from 'react-native-gesture-handler/ReanimatedSwipeable';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { InertView } from '@/platform/InertView';
import { SwipeArea } from '@/platform/SwipeArea';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { createParentTestIDObject, type TTestId } from '@/utils/testIds';
import { DEFAULT_DEBOUNCE_WAIT } from '@/utils/time';

export const swipeToActionTestIds = createParentTestIDObject('SwipeToAction', [
  'Swipeable',
  'DeleteBtn',
  'EditBtn',
]);

const ACTION_WIDTH = 100;
/** So many milliseconds after a finger has gone its press has come. */
const AFTER_PRESS = 50;

type TActionProps = {
  testIds: TTestId;
  iconName: string;
  text: string;
  subject: string;
  background: ColorValue;
  onPress: () => void;
};

const SwipeAction = ({ testIds, iconName, text, subject, background, onPress }: TActionProps) => (
  <PressableOpacity
    {...testIds}
    accessibilityLabel={`${text}: ${subject}`}
    debounceTime={DEFAULT_DEBOUNCE_WAIT}
    onPress={onPress}
    style={[styles.action, { backgroundColor: background }]}
  >
    <SvgIcon name={iconName} width={20} height={20} color={colors.white} />
    <BaseText style={styles.text}>{text}</BaseText>
  </PressableOpacity>
);

type TProps = {
  ref?: Ref<SwipeableMethods>;
  /** What the buttons belong to, for those who can't see where they stand. */
  subject: string;
  /** What can't be done with the row isn't offered. */
  onDelete?: () => void;
  onEdit?: () => void;
  /** Whether a finger moves the row. In a browser that ends with a press on it, which isn't meant. */
  onSwipe: (isSwiping: boolean) => void;
  /** The row is about to open. */
  onOpen?: () => void;
  children?: ReactNode;
};

/** A row that shows what can be done with it when it is swiped to the left. */
export function SwipeToAction({
  ref,
  subject,
  onDelete,
  onEdit,
  onSwipe,
  onOpen,
  children,
}: TProps) {
  const [isOpen, setIsOpen] = useState(false);
  // Most rows of a list are never touched: their buttons needn't be drawn.
  const [wasTouched, setWasTouched] = useState(false);
  const startSwipe = () => onSwipe(true);
  const endSwipe = () => setTimeout(onSwipe, AFTER_PRESS, false);
  return (
    <SwipeArea onTouch={() => setWasTouched(true)}>
      <Swipeable
        {...swipeToActionTestIds.Swipeable}
        ref={ref}
        enabled={Boolean(onDelete || onEdit)}
        overshootRight={false}
        renderRightActions={() => (
          // The wrapper takes all the width that there is.
          <View style={{ width: ACTION_WIDTH * [onDelete, onEdit].filter(Boolean).length }}>
            <InertView isInert={!isOpen}>
              <View style={styles.actions}>
                {wasTouched && onDelete && (
                  <SwipeAction
                    testIds={swipeToActionTestIds.DeleteBtn}
                    iconName={AppIcons.TrashBin}
                    text={translate('mobile.common.remove')}
                    subject={subject}
                    background={colors.primary500}
                    onPress={onDelete}
                  />
                )}
                {wasTouched && onEdit && (
                  <SwipeAction
                    testIds={swipeToActionTestIds.EditBtn}
                    iconName={AppIcons.Pencil}
                    text={translate('mobile.common.edit')}
                    subject={subject}
                    background={colors.gray400}
                    onPress={onEdit}
                  />
                )}
              </View>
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
    </SwipeArea>
  );
}

const styles = StyleSheet.create({
  actions: { flex: 1, flexDirection: 'row' },
  action: { width: ACTION_WIDTH, alignItems: 'center', justifyContent: 'center', gap: 8 },
  text: { ...fonts.REGULAR_16_18, color: colors.white },
});
