/*
 * Draws visit types as a grid of tiles, and a grid of skeletons in the same measures for the time
 * before they are known. Both take their styles from useCells, so the tiles appear where the
 * skeletons stood as long as both get the same sizes. VisitTypes groups the types by parent first
 * and hands the pressed tile to the caller, who decides what happens next.
 */
import { memo, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { Skeleton } from '@/components/skeleton/Skeleton';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { selectIsNetworkConnected } from '@/network/connectivity/selectors';
import { fonts } from '@/theme/fonts';
import { createParentTestIDObject } from '@/utils/testIds';
import { VISIT_TYPES_GAP_SIZE, VISIT_TYPES_ROW_SIZE } from '../constants';
import { groupVisitTypeByParent } from '../families';
import type { TVisitType, TVisitTypeTile } from '../types';
import { HomeVisitTypeIcon } from './HomeVisitTypeIcon';

const visitTypesTestIds = createParentTestIDObject('VisitTypes', ['VisitTypesContainer']);
const placeholderTestIds = createParentTestIDObject('VisitsTypesPlaceholder', [
  'VisitsTypesPlaceholderContainer',
  'VisitTypeItem',
]);

type TSizeProps = {
  /** Tiles in a row. */
  rowSize?: number;
  /**
   * Half of it becomes padding on each side of a cell, and the row's negative margin takes it back
   * at the outer edges.
   */
  gapSize?: number;
  /** A tile's height, as a part of its width. */
  boxSizeScaleRatio?: number;
};
type TProps = TSizeProps & {
  visitTypes: readonly TVisitType[];
  /**
   * The type is the tile as grouped, so a family arrives together with its children.
   */
  onItemPress: (name: string, type: TVisitTypeTile) => void;
};

/** Cells that fill the row, whatever its width, with half of the gap around each. */
const useCells = ({
  rowSize = VISIT_TYPES_ROW_SIZE,
  gapSize = VISIT_TYPES_GAP_SIZE,
  boxSizeScaleRatio = 1.1,
}: TSizeProps) =>
  useMemo(
    () =>
      StyleSheet.create({
        row: { flexDirection: 'row', flexWrap: 'wrap', margin: -gapSize / 2 },
        cell: { width: `${100 / rowSize}%`, padding: gapSize / 2 },
        tile: { width: '100%', height: undefined, aspectRatio: 1 / boxSizeScaleRatio },
      }),
    [rowSize, gapSize, boxSizeScaleRatio],
  );

/** Stands where the tiles will be. */
export function VisitsTypesPlaceholder({ rowSize = VISIT_TYPES_ROW_SIZE, ...sizes }: TSizeProps) {
  // The row size gets its default here as well as in useCells, because the number of cells depends
  // on it: 4 in a row make 8 placeholders, which is two rows.
  const cells = useCells({ rowSize, ...sizes });
  return (
    <View {...placeholderTestIds.VisitsTypesPlaceholderContainer} style={cells.row}>
      {Array.from({ length: 2 * rowSize }, (_, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: They are all alike.
        <View key={index} {...placeholderTestIds.VisitTypeItem} style={cells.cell}>
          <Skeleton isLoading layout={[cells.tile]} />
        </View>
      ))}
    </View>
  );
}

/** The types of visits to start. Those with a common parent stand behind one tile. */
export const VisitTypes = memo(function VisitTypes({ visitTypes, onItemPress, ...sizes }: TProps) {
  // Being offline dims the grid and holds back the text for an empty one, as an empty list then
  // doesn't prove that there are no types.
  const isOnline = useSelector(selectIsNetworkConnected);
  const tiles = useMemo(() => groupVisitTypeByParent(visitTypes), [visitTypes]);
  // With 4 tiles in a row and a gap of 4, a cell is 25% wide with a padding of 2, so neighbouring
  // tiles stand 4 apart. At the ratio of 1.1 a tile 100 wide is 110 high. The sizes object is new
  // on each render, but useCells compares its three numbers, so the styles are made again only
  // when one of them changes.
  const cells = useCells(sizes);
  return (
    <View
      {...visitTypesTestIds.VisitTypesContainer}
      style={[cells.row, !isOnline && styles.dimmed]}
    >
      {tiles.map((type) => (
        <View key={type.id} style={cells.cell}>
          <HomeVisitTypeIcon
            type={type}
            onPress={() => onItemPress(type.name, type)}
            containerStyle={cells.tile}
          />
        </View>
      ))}
      {tiles.length === 0 && isOnline && (
        <BaseText style={styles.empty}>
          {translate('mobile.coach.home.noVisitTypesAvailable')}
        </BaseText>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  dimmed: { opacity: 0.3 },
  empty: { ...fonts.REGULAR_14_20, flex: 1, padding: 24, textAlign: 'center' },
});
