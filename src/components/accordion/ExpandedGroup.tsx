import {
  type ComponentRef,
  createContext,
  isValidElement,
  type ReactNode,
  type Ref,
  use,
  useRef,
  useState,
} from 'react';
import { Keyboard, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { colors } from '@/theme/colors';
import { createParentTestIDObject } from '@/utils/testIds';

/** Stands for "no id was given". */
const NO_ID = -100;

export type TExpandedGroupContextType = {
  /** The open row's id; null after the open row was closed. */
  expandedItemId: unknown;
  /** Opens the row of this id and closes the others; null closes all. */
  onItemChange: (id: unknown) => void;
  allItemsId: readonly unknown[];
};

const ignore = () => {};

export const ExpandedGroupContext = createContext<TExpandedGroupContextType>({
  expandedItemId: NO_ID,
  onItemChange: ignore,
  allItemsId: [],
});

export type TGroupProps = { children?: ReactNode };

const idOf = (child: ReactNode) =>
  (isValidElement<{ id?: unknown }>(child) ? child.props.id : undefined) ?? NO_ID;

/** Rows of which at most one is open, the first one to begin with. */
export function ExpandedGroup({ children }: TGroupProps) {
  const allItemsId = (Array.isArray(children) ? children : [children]).map(idOf);
  const [expandedItemId, onItemChange] = useState<unknown>(allItemsId[0]);
  return (
    <ExpandedGroupContext value={{ expandedItemId, onItemChange, allItemsId }}>
      {children}
    </ExpandedGroupContext>
  );
}

export const expandedItemTestIDs = createParentTestIDObject('ExpandedItem', [
  'Container',
  'ContentContainer',
]);

type TItemProps = {
  /** Its header, which opens and closes it. */
  ref?: Ref<ComponentRef<typeof View>>;
  id?: unknown;
  children?: ReactNode;
  expandHeader?: ReactNode;
  /** Buttons of the header. A press beside them counts as one on the header. */
  headerActions?: ReactNode;
  headerStyle?: StyleProp<ViewStyle>;
  expandedHeaderStyle?: StyleProp<ViewStyle>;
  hideTopBorder?: boolean;
  /** Called once for each opening, when the content has got its place: the moment to scroll to it. */
  onExpandCallback?: () => void;
  expandFooter?: ReactNode;
};

export function ExpandedItem({
  ref,
  id = NO_ID,
  children,
  expandHeader,
  headerActions,
  headerStyle,
  expandedHeaderStyle,
  hideTopBorder = false,
  onExpandCallback,
  expandFooter,
}: TItemProps) {
  const { expandedItemId, onItemChange } = use(ExpandedGroupContext);
  const isInGroup = onItemChange !== ignore;
  const [isOpenAlone, setIsOpenAlone] = useState(true);
  const isOpen = expandedItemId === id && (isInGroup || isOpenAlone);

  const toggle = () => {
    Keyboard.dismiss();
    if (isInGroup) onItemChange(isOpen ? null : id);
    else setIsOpenAlone(!isOpenAlone);
  };

  return (
    <View style={[styles.row, hideTopBorder && styles.withoutTopBorder]}>
      <PressableOpacity
        {...expandedItemTestIDs.Container}
        ref={ref}
        aria-expanded={isOpen}
        onPress={toggle}
        style={[headerStyle, isOpen && expandedHeaderStyle]}
      >
        {expandHeader}
      </PressableOpacity>
      {headerActions && (
        <PressableOpacity activeOpacity={1} accessible={false} tabIndex={-1} onPress={toggle}>
          {headerActions}
        </PressableOpacity>
      )}
      <View {...expandedItemTestIDs.ContentContainer}>
        {isOpen && <Content onFirstLayout={onExpandCallback}>{children}</Content>}
      </View>
      {expandFooter}
    </View>
  );
}

/** Lives as long as its row is open. */
function Content({ onFirstLayout, children }: TGroupProps & { onFirstLayout?: () => void }) {
  const isLaidOut = useRef(false);
  const reportOnce = () => {
    if (isLaidOut.current) return;
    isLaidOut.current = true;
    // After this turn, when the rows below have got their places too.
    setTimeout(() => onFirstLayout?.());
  };
  return (
    <View onLayout={reportOnce} style={styles.content}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    backgroundColor: colors.white,
    borderTopWidth: 1,
    borderBottomWidth: 1,
    borderColor: colors.gray200,
  },
  withoutTopBorder: { borderTopWidth: 0 },
  content: { paddingBottom: 8 },
});
