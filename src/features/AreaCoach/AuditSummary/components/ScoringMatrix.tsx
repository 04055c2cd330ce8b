/*
 * Draws a visit's scores in two parts: a bar with the overall rating, and a list with one row per
 * category. The bar holds no state: whether the rating shows is the parent's to decide, and
 * onToggle only reports the press. For the list, createThirdPartyScoringRenderData turns the
 * categories into rows, and CategoryScores draws each as count boxes plus a rating icon. Both
 * parts can mask their values.
 */
import { type ColorValue, StyleSheet, View } from 'react-native';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { AppIcons } from '@/components/icons/AssetsManager';
import { ForwardArrow } from '@/components/icons/ForwardArrow';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { assignDynamicTestIDObject, createParentTestIDObject } from '@/utils/testIds';
import { useVisitCountryAndStandardBrand } from '../../Audit/visitBrand';
import { getOverallScoreIconAndColor } from '../../Visits/ratings';
import {
  createThirdPartyScoringRenderData,
  getUsaBrandLevelName,
  type TScoringGridRow,
} from '../matrices';
import { ScoreBox } from './ScoreBox';

export const thirdPartyVisitTypeScoringMatrixTestIDs = createParentTestIDObject('OXAScoringGrid', [
  'ScoringList',
]);

type TBarProps = {
  /** The rating in the brand's own words. */
  label?: string;
  /**
   * Looks up icon and colour, and is the text to fall back on when label is empty or absent.
   */
  rating?: string;
  isVisible?: boolean;
  /** Without it the rating always shows. */
  onToggle?: () => void;
};

/** The restaurant's rating, which can be hidden from its people until the coach wants to tell. */
export function RestaurantScoreBar({ label, rating = '', isVisible = true, onToggle }: TBarProps) {
  // A rating the lookup doesn't know leaves both values undefined; the bar then takes the primary
  // colour and the NotAvailable icon.
  const { color, iconName } = getOverallScoreIconAndColor(rating) ?? {};
  // A hidden rating gets the same gray whatever it is, loses its icon and reads as eleven
  // asterisks. Colour, icon or text length would otherwise give it away.
  const background: ColorValue = isVisible ? (color ?? colors.primary500) : colors.gray600;
  return (
    <View style={[styles.bar, { backgroundColor: background }]}>
      {isVisible && (
        <SvgIcon
          name={iconName ?? AppIcons.NotAvailable}
          width={32}
          height={32}
          color={colors.white}
        />
      )}
      <BaseText style={styles.barText}>{isVisible ? label || rating : '*'.repeat(11)}</BaseText>
      {onToggle && (
        <PressableOpacity
          accessibilityLabel={translate(
            `mobile.coach.audit.summary.${isVisible ? 'hide' : 'show'}Score`,
          )}
          onPress={onToggle}
          style={styles.eye}
        >
          <SvgIcon
            name={isVisible ? AppIcons.Eye : AppIcons.EyeSlashed}
            width={24}
            height={24}
            color={colors.white}
          />
        </PressableOpacity>
      )}
    </View>
  );
}

/**
 * Everything but the categories is spread onto each row, so a prop added here reaches
 * CategoryScores by itself.
 */
type TMatrixProps = {
  visitId: number;
  categories: Parameters<typeof createThirdPartyScoringRenderData>[0];
  /**
   * Masks the counts in the boxes and drops the rating icon. Rows can still be opened.
   */
  isSecret?: boolean;
  /** Opens what is behind a category's counts. */
  onOpen?: (category: string) => void;
};

/** Each category with its deviations by level, and its rating. */
export const ThirdPartyVisitTypeScoringMatrix = ({ categories, ...rest }: TMatrixProps) => (
  <View {...thirdPartyVisitTypeScoringMatrixTestIDs.ScoringList}>
    {createThirdPartyScoringRenderData(categories).map((row) => (
      <CategoryScores key={row.summaryCategory} row={row} {...rest} />
    ))}
  </View>
);

type TCategoryProps = Omit<TMatrixProps, 'categories'> & { row: TScoringGridRow };

/**
 * One row of the matrix. With onOpen it can be pressed, provided there is something to open;
 * without it, it is a plain view.
 */
function CategoryScores({ row, visitId, isSecret = false, onOpen }: TCategoryProps) {
  const { summaryCategory, scores, categoryIconName, categoryScoreColorAndIcon: rating } = row;
  // The wording above the boxes depends on this: a USA visit takes getUsaBrandLevelName for each
  // level, unless the category belongs to a QVR brand standard. Otherwise the row's own
  // textAboveScore is used.
  const { isUsaVisit, isQvrBrandStandard } = useVisitCountryAndStandardBrand(
    visitId,
    summaryCategory,
  );
  // Neither 0 nor undefined counts as a score. Totals of 0, undefined and 2 make the row open; 0
  // and 0 leave it disabled and without an arrow.
  const hasScores = scores.some(({ totalScore }) => totalScore);
  // Shared by both wrappers at the end, so that test id and card style are the same whether or not
  // the row can be pressed.
  const look = {
    ...assignDynamicTestIDObject(
      thirdPartyVisitTypeScoringMatrixTestIDs,
      'Category@',
      summaryCategory,
    ),
    style: styles.card,
  };
  // The boxes get no name, so ScoreBox makes one with an undefined count transparent while it
  // still takes up its place. A count of 0 stays visible.
  const content = (
    <>
      {!!categoryIconName && (
        <SvgIcon name={categoryIconName} width={30} height={30} color={colors.black} />
      )}
      <View style={styles.middle}>
        <BaseText style={styles.category}>{summaryCategory}</BaseText>
        <View style={styles.boxes}>
          {scores.map(({ bizLevel, textAboveScore, backgroundColor, totalScore }) => (
            <ScoreBox
              key={bizLevel}
              label={
                isUsaVisit && !isQvrBrandStandard ? getUsaBrandLevelName(bizLevel) : textAboveScore
              }
              color={backgroundColor}
              count={totalScore}
              isSecret={isSecret}
            />
          ))}
        </View>
      </View>
      {!isSecret && rating && (
        <SvgIcon name={rating.iconName} width={32} height={32} color={rating.color} />
      )}
      {onOpen && (
        <View style={styles.arrow}>
          {hasScores && <ForwardArrow width={12} height={16} color={colors.gray500} />}
        </View>
      )}
    </>
  );
  if (!onOpen) return <View {...look}>{content}</View>;
  return (
    <PressableOpacity {...look} disabled={!hasScores} onPress={() => onOpen(summaryCategory)}>
      {content}
    </PressableOpacity>
  );
}

/**
 * The arrow's slot keeps its width of 12 even when no arrow is drawn, so the rating icons stay in
 * line from row to row.
 */
const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    minHeight: 56,
    paddingHorizontal: 16,
  },
  barText: { ...fonts.MEDIUM_16_24, flex: 1, color: colors.white },
  eye: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    padding: 16,
    borderBottomWidth: 1,
    borderColor: colors.gray200,
    backgroundColor: colors.white,
  },
  middle: { flex: 1, gap: 8 },
  category: fonts.REGULAR_16_24,
  boxes: { flexDirection: 'row', gap: 4 },
  arrow: { width: 12 },
});
