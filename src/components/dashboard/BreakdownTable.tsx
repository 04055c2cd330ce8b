/*
 * Shows an accordion holding a table of percentages, one row per item under a header of status
 * icons. The table cuts the data to the rows shown so far, and each item renderer turns its
 * numbers into texts and, if the item leads somewhere, into a button. Header and rows are built
 * from the same row and cell parts, which keeps their columns in line. Cells are matched to icons
 * and to spoken column names by position alone, so all three lists must have the same order.
 */
import { type ReactNode, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { SimpleAccordion } from '@/components/accordion/SimpleAccordion';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { UnderlinedButton } from '@/components/buttons/UnderlinedButton';
import { AppIcons } from '@/components/icons/AssetsManager';
import { ForwardArrow } from '@/components/icons/ForwardArrow';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { NoDataComponent } from '@/components/inputs/NoDataComponent';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { DEFAULT_BLANK } from '@/utils/constants';
import { createParentTestIDObject } from '@/utils/testIds';
import { BreakdownTableSeparator } from './BreakdownTableSeparator';

export const breakdownTableRowTestIDs = createParentTestIDObject('BreakdownTableRow', [
  'Container',
]);
export const breakdownTableCellTestIDs = createParentTestIDObject('BreakdownTableCell', [
  'Container',
]);
/**
 * Keeps short texts such as 0% as wide as the header's icons, so that the columns line up from row
 * to row.
 */
export const BREAK_DOWN_TABLE_CELL_MIN_WIDTH = 50;

/** One restaurant, say, and its shares that were in time, late and missed: all 0 where there was nothing. */
export type TBreakdownTableItem = {
  title: string;
  /**
   * Whole percentages, as 80 for 80%, in the order of the header's icons. They are printed as they
   * come, without rounding.
   */
  percentages: readonly number[];
  /** Where several can have the same title. */
  id?: number | string;
  /** Leads to what stands behind the row. */
  onPress?: () => void;
};

type TPartProps = { children?: ReactNode; style?: StyleProp<ViewStyle> };

export const BreakdownTableRow = ({ children, style }: TPartProps) => (
  <View {...breakdownTableRowTestIDs.Container} style={[styles.row, style]}>
    {children}
  </View>
);

export const BreakdownTableCell = ({ children, style }: TPartProps) => (
  <View {...breakdownTableCellTestIDs.Container} style={[styles.cell, style]}>
    {children}
  </View>
);

/**
 * The order fixes what each column means: on time, late, not submitted. Changing it here means
 * changing the order of every item's percentages and of the column names too.
 */
const ICONS = [
  AppIcons.ChecklistStatusOnTime,
  AppIcons.ChecklistStatusLate,
  AppIcons.ChecklistStatusNotSubmitted,
];

/**
 * When rows can be pressed, an empty view as wide as their arrow ends the header; without it the
 * icons would stand further to the end than the shares below them.
 */
export const BreakdownTableHeader = ({ isPressable = false }) => (
  <>
    <BreakdownTableRow style={styles.header}>
      <View style={styles.name} />
      {ICONS.map((icon) => (
        <BreakdownTableCell key={icon}>
          <SvgIcon name={icon} width={24} height={24} />
        </BreakdownTableCell>
      ))}
      {isPressable && <View style={styles.arrow} />}
    </BreakdownTableRow>
    <BreakdownTableSeparator />
  </>
);

type TRowProps = TBreakdownTableItem & { columns?: readonly string[] };

/**
 * Column names are used only in the spoken text of a pressable row; they are never drawn.
 */
export function BreakdownTableItemRenderer({
  title,
  percentages,
  onPress,
  columns = [],
}: TRowProps) {
  // One share other than 0 makes the whole row known: 100, 0, 0 is shown as 100%, 0%, 0%, while 0,
  // 0, 0 becomes three blanks, because nothing was there to be shared.
  const isKnown = percentages.some(Boolean);
  const shares = percentages.map((share) => (isKnown ? `${share}%` : DEFAULT_BLANK));
  const row = (
    <BreakdownTableRow>
      <View style={styles.name}>
        <BaseText numberOfLines={onPress ? 2 : 1} style={fonts.REGULAR_14_20}>
          {title}
        </BaseText>
      </View>
      {shares.map((share, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the columns never move
        <BreakdownTableCell key={index}>
          <BaseText style={fonts.MEDIUM_14_20}>{share}</BaseText>
        </BreakdownTableCell>
      ))}
      {onPress && <ForwardArrow containerStyle={styles.arrow} />}
    </BreakdownTableRow>
  );
  // A row that leads nowhere stays plain, and its texts are read one by one.
  if (!onPress) return row;
  // Pairs each share with its column name and drops a missing name: the names "On time" and "Late"
  // with the shares 80%, 15% and 5% give "On time: 80%", "Late: 15%" and "5%". The title goes in
  // front, since the button's label stands for all the texts inside it.
  const spoken = shares.map((share, index) => [columns[index], share].filter(Boolean).join(': '));
  return (
    <PressableOpacity accessibilityLabel={[title, ...spoken].join(', ')} onPress={onPress}>
      {row}
    </PressableOpacity>
  );
}

/** So many rows are shown at first, and with each press on "more". */
const ROWS = 20;

type TProps = {
  /**
   * Left out or empty, it shows the no-data notice in place of header and rows.
   */
  data?: readonly TBreakdownTableItem[];
  title: string;
  /** For those who can't see what stands above it: what is shared, and what each column is of. */
  about?: string;
  columns?: readonly string[];
  isInitiallyExpanded?: boolean;
};

/** The shares of several restaurants, below each other. */
export function BreakdownTable({ data = [], title, about, columns, isInitiallyExpanded }: TProps) {
  // Counts the rows allowed, not those there are. With 45 items it goes 20, 40, 60; the button is
  // gone at 60, and slice simply ends at the 45th. New data does not reset the count while the
  // table stays mounted.
  const [rows, setRows] = useState(ROWS);
  return (
    <SimpleAccordion
      accordionTitle={title}
      accessibilityLabel={[title, about].filter(Boolean).join(': ')}
      isInitiallyExpanded={isInitiallyExpanded}
      headerContainerStyle={styles.title}
    >
      {data.length === 0 ? (
        <NoDataComponent />
      ) : (
        <>
          <BreakdownTableHeader isPressable={data.some(({ onPress }) => onPress)} />
          {data.slice(0, rows).map((item, index) => (
            <View key={item.id ?? item.title}>
              {index > 0 && <BreakdownTableSeparator />}
              <BreakdownTableItemRenderer {...item} columns={columns} />
            </View>
          ))}
          {data.length > rows && (
            <UnderlinedButton
              text={translate('mobile.common.showMore')}
              onPress={() => setRows(rows + ROWS)}
              containerStyle={styles.more}
            />
          )}
        </>
      )}
      <BreakdownTableSeparator />
    </SimpleAccordion>
  );
}

const styles = StyleSheet.create({
  title: { paddingVertical: 16, paddingStart: 16 },
  row: {
    flexDirection: 'row',
    paddingVertical: 16,
    paddingStart: 16,
    backgroundColor: colors.white,
  },
  header: { paddingVertical: 8 },
  name: { flex: 1, alignItems: 'flex-start', marginEnd: 8 },
  cell: {
    flexDirection: 'row',
    justifyContent: 'center',
    minWidth: BREAK_DOWN_TABLE_CELL_MIN_WIDTH,
  },
  arrow: { width: 16, marginEnd: 12 },
  more: { alignItems: 'center', padding: 16 },
});
