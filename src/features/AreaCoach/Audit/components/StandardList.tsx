/*
 * Draws a visit's standards as a recycled list with equal gaps and links the rows to the
 * scrolling. A row reports its id once it has opened, and the list looks up that id's present
 * index and scrolls to it. In the other direction, a successor object is passed down only to the
 * row whose id it names, which then takes the focus.
 */
import { FlashList, type FlashListRef } from '@shopify/flash-list';
import { type ReactElement, useCallback, useLayoutEffect, useRef } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { listCell } from '@/platform/listCell';
import { colors } from '@/theme/colors';
import { createParentTestIDObject } from '@/utils/testIds';
import { StandardRow } from './StandardRow';

export const SEPARATOR_HEIGHT = 16;

export const standardListIds = createParentTestIDObject('StandardList', ['List']);

export type TSuccessor = { standardId: number };

type TProps = {
  standardIds: readonly number[];
  visitId: number;
  visitTypeName: string;
  /** The standard that is shown first. */
  initialScrollToIndex?: number;
  ListFooterComponent?: ReactElement;
  /** Each new one gives the focus to its standard. */
  successor?: TSuccessor;
  style?: StyleProp<ViewStyle>;
};

const Gap = () => <View style={styles.gap} />;

/**
 * Standards one below the other; one that is opened moves to the top. Stands in an `ExpandedGroup`, so
 * that one at most is open.
 */
export function StandardList({
  standardIds,
  visitId,
  visitTypeName,
  initialScrollToIndex,
  ListFooterComponent,
  successor,
  style,
}: TProps) {
  const { bottom } = useSafeAreaInsets();
  const list = useRef<FlashListRef<number>>(null);
  const ids = useRef(standardIds);
  // Without a dependency list this runs after every commit, so `showAtTop` finds the newest ids
  // although its own identity stays the same and does not make the rows draw again.
  useLayoutEffect(() => {
    ids.current = standardIds;
  });
  const showAtTop = useCallback((id: number) => {
    // With ids 12, 15 and 18, opening 15 scrolls to index 1. An id that has meanwhile left the
    // list gives -1, and nothing scrolls.
    const index = ids.current.indexOf(id);
    if (index >= 0) void list.current?.scrollToIndex({ index, animated: true });
  }, []);
  const renderItem = useCallback(
    ({ item }: { item: number }) => (
      <StandardRow
        standardId={item}
        visitId={visitId}
        visitTypeName={visitTypeName}
        onOpened={showAtTop}
        successor={successor?.standardId === item ? successor : undefined}
      />
    ),
    [visitId, visitTypeName, showAtTop, successor],
  );

  // An empty list draws nothing at all, not even its footer.
  if (standardIds.length === 0) return null;
  return (
    <FlashList
      {...listCell}
      {...standardListIds.List}
      ref={list}
      data={standardIds}
      keyExtractor={String}
      renderItem={renderItem}
      initialScrollIndex={initialScrollToIndex}
      ListHeaderComponent={Gap}
      ItemSeparatorComponent={Gap}
      ListFooterComponent={ListFooterComponent}
      keyboardShouldPersistTaps="handled"
      scrollIndicatorInsets={INDICATOR_INSETS}
      contentContainerStyle={{ paddingBottom: bottom }}
      style={[styles.list, style]}
    />
  );
}

/**
 * Kept outside the component, so that the list gets the same object on every render.
 */
const INDICATOR_INSETS = { right: 1 };

const styles = StyleSheet.create({
  gap: { height: SEPARATOR_HEIGHT },
  list: { backgroundColor: colors.gray100 },
});
