/*
 * Counts, for each category of a visit, its standards, those done, those applicable and those with
 * unsent changes, and shows the totals above the single lines. countCategories takes the first
 * three from the visit and asks getIsStandardPending about each standard for the last. Nothing
 * here changes the state.
 */
import { StyleSheet, View } from 'react-native';
import { useSelected } from '@/components/hooks/useSelected';
import { BaseText } from '@/components/text/BaseText';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { generatePicklistReduxStateId, readPhotoKey } from '../Audit/keys';
import { selectPendingVisitById, selectVisitById } from '../Audit/selectors';
import type { TAuditVisit, TPendingVisit } from '../Audit/types';

/** For developers: how much of a visit is done, and how much waits to be sent. */

const photoMaps = [
  ['pendingStandardsPhotos', 'pendingPicklistsPhotos'],
  ['pendingStandardsPhotosToRemove', 'pendingPicklistsPhotosToRemove'],
  ['pendingStandardsPhotoLabel', 'pendingPicklistsPhotoLabel'],
] as const satisfies readonly (keyof TPendingVisit)[][];

/**
 * Object keys are strings, so they become numbers before they are compared with ids. A missing map
 * counts as empty.
 */
const idsOf = (map: object = {}) => Object.keys(map).map(Number);
/**
 * A photo key names its parent first and its item last: 'c:1_s:12' gives 12.
 */
const itemIdsOf = (map: object = {}) => Object.keys(map).map((key) => readPhotoKey(key).itemId);

/** Whether something of a standard or its answers waits; what belongs to second choices doesn't count. */
export function getIsStandardPending(
  standardId: number,
  picklists: readonly { id: number }[],
  pending: TPendingVisit,
) {
  const isAnswer = (id: number) => picklists.some((picklist) => picklist.id === id);
  // Comments on standards and on answers share one map, so its ids are checked against both.
  const comments = idsOf(pending.pendingComments);
  // Only keys are looked at, so an entry with an empty list, such as answers that were all taken
  // back, still waits.
  return (
    idsOf(pending.pendingPicklistIds).includes(standardId) ||
    comments.includes(standardId) ||
    comments.some(isAnswer) ||
    photoMaps.some(
      ([ofStandards, ofPicklists]) =>
        itemIdsOf(pending[ofStandards]).includes(standardId) ||
        itemIdsOf(pending[ofPicklists]).some(isAnswer),
    )
  );
}

function countCategories(visit: TAuditVisit, pending?: TPendingVisit) {
  return Object.values(visit.categories).map(({ id, order, subCategories }) => {
    // A subcategory without stored standards adds nothing.
    const standards = subCategories.flatMap((item) => visit.standards[item.id] ?? []);
    // Without a pending visit no standard waits. Answers are stored by category and standard
    // together, so both ids are needed to find them.
    const isPending = (standardId: number) =>
      pending !== undefined &&
      getIsStandardPending(
        standardId,
        visit.pickLists[generatePicklistReduxStateId(id, standardId)] ?? [],
        pending,
      );
    // A missing or zero order is shown as 1, so category 7 without an order reads 1/7. The id
    // keeps the label unique, as it also serves as the React key.
    return {
      label: `${order || 1}/${id}`,
      standards: standards.length,
      done: visit.progress[id]?.doneStandardsIds.length ?? 0,
      applicable: visit.progress[id]?.totalApplicable ?? 0,
      pending: standards.filter(isPending).length,
    };
  });
}
/**
 * Without the label all fields are numbers, so sum accepts no key that can't be added up.
 */
type TCounts = Omit<ReturnType<typeof countCategories>[number], 'label'>;

const sum = (counts: readonly TCounts[], key: keyof TCounts) =>
  counts.reduce((total, one) => total + one[key], 0);

/**
 * Ends before the pending count, which is drawn separately in its own colour. Ten standards, four
 * done and eight applicable give '10/ done.4(8) / pend.'.
 */
const textOf = ({ standards, done, applicable }: TCounts) =>
  `${standards}/ done.${done}(${applicable}) / pend.`;

export function InfoBar({ visitId }: { visitId: number }) {
  const visit = useSelected(selectVisitById, visitId);
  const pending = useSelected(selectPendingVisitById, visitId);
  // Stands after both hooks, which have to run even when the visit isn't there.
  if (!visit) return null;
  const categories = countCategories(visit, pending);
  // With no categories the totals are all 0.
  const totals = {
    standards: sum(categories, 'standards'),
    done: sum(categories, 'done'),
    applicable: sum(categories, 'applicable'),
    pending: sum(categories, 'pending'),
  };
  return (
    <View style={styles.panel}>
      <BaseText style={styles.text}>
        <BaseText style={styles.bold}>Audit id: </BaseText>
        {visitId}
        <BaseText style={styles.bold}> st: </BaseText>
        {textOf(totals)}
        <BaseText style={styles.pending}>{totals.pending}</BaseText>
      </BaseText>
      <BaseText style={[styles.bold, styles.categories]}>Categories:</BaseText>
      {categories.map(({ label, ...counts }) => (
        <BaseText key={label} style={styles.text}>
          {`${label}: st. ${textOf(counts)}`}
          <BaseText style={styles.pending}>{counts.pending}</BaseText>
        </BaseText>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  panel: {
    padding: 8,
    borderTopWidth: 1,
    borderColor: colors.gray200,
    backgroundColor: colors.white,
  },
  text: fonts.REGULAR_12_16,
  bold: fonts.BOLD_12_16,
  categories: { marginTop: 8 },
  pending: { color: colors.primary500 },
});
