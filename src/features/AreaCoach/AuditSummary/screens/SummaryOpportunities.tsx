/*
 * Shows one category's deviations in sections, one for each business level that has some. The
 * selector takes no visit id and reads the active visit, while the visitId of the route serves the
 * brand lookup, the list and the editing. In review the rows also lead to their standard for a
 * change.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSelected } from '@/components/hooks/useSelected';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { FORM_COLUMN } from '@/theme/metrics';
import { getLevelName } from '../../Audit/labels';
import { openStandard } from '../../Audit/openStandard';
import { getStandardColorByBizLevel } from '../../Audit/tags';
import { useVisitCountryAndStandardBrand } from '../../Audit/visitBrand';
import { ACCEPTED_OXA_BIZ_LEVELS } from '../../Visits/standards';
import { Deviations } from '../components/Deviations';
import { getUsaBrandLevelName } from '../matrices';
import type { EAuditSummaryRoutes, TAuditSummaryParams } from '../navigation';
import { selectDeviationsWithScoresForOXA } from '../selectors';

/** The deviations of one category, the gravest first. */
export function SummaryOpportunities() {
  const { category, visitId, isReview } =
    useRoute<RouteProp<TAuditSummaryParams, typeof EAuditSummaryRoutes.OPPORTUNITIES>>().params;
  const scored = useSelected(selectDeviationsWithScoresForOXA);
  // Stays undefined when there is no scored visit or the category isn't in it; each level then
  // counts as empty and the screen shows no section.
  const deviations = scored?.categoriesWithScores.find(
    (item) => item.category === category,
  )?.deviations;
  const { isUsaVisit, isQvrBrandStandard } = useVisitCountryAndStandardBrand(visitId, category);
  // USA visits have level names of their own, except under the QVR brand standard, which goes by
  // the general ones.
  const nameOf = isUsaVisit && !isQvrBrandStandard ? getUsaBrandLevelName : getLevelName;
  // The levels are copied before they are reversed, because reverse works in place and would flip
  // the shared constant on every render.
  return (
    <ScrollView style={styles.screen} contentContainerStyle={FORM_COLUMN}>
      {[...ACCEPTED_OXA_BIZ_LEVELS].reverse().map((level) => {
        const own = deviations?.[level] ?? [];
        // Skips empty levels, so the wording below has only two cases: '1 Deviation' and, from two
        // on, '2 Deviations'.
        if (own.length === 0) return null;
        const word = translate(`mobile.coach.audit.deviation.${own.length > 1 ? 'many' : 'one'}`);
        return (
          <View key={level}>
            <BaseText style={styles.title}>{`${nameOf(level)} - ${own.length} ${word}`}</BaseText>
            <Deviations
              visitId={visitId}
              deviations={own.map((standard) => ({
                ...standard,
                activeColor: getStandardColorByBizLevel(level),
              }))}
              onEdit={isReview ? (standard) => openStandard(visitId, standard) : undefined}
            />
          </View>
        );
      })}
    </ScrollView>
  );
}

/**
 * The title's padding sets it in from the edges.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.gray100 },
  title: { ...fonts.MEDIUM_16_24, padding: 16 },
});
