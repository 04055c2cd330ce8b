/*
 * Draws a badge with the number of follow-up questions, but only for the question that comes first
 * among those depending on one parent answer. The list of dependent ids comes from the store, by
 * the plain parent id for a past routine and by a combined key for a current one. Each question
 * may draw this component, as all but the first get null.
 */
import { StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import type { TUserProfile } from '@/auth/profile/types';
import { Badge } from '@/components/text/Badge';
import { selectDependentIdsByIdParentHistory } from '@/features/RoutineHistory/selectors';
import { selectDependentIdsByIdParent } from '@/features/Routines/dynamic/selectors';
import { setKeyWithIds } from '@/features/Routines/questions/keys';
import type { TChecklistsState } from '@/features/Routines/types';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';

type TProps = {
  parentItemId: number;
  itemId: number;
  /** In a past routine questions are found by their ids alone. */
  isHistory?: boolean;
  /**
   * Used only when isHistory is false, to build the key together with parentItemId.
   */
  checklistId?: number;
  sectionId?: number;
};

/** Stands above the first of the questions that an answer has led to, and counts them. */
export function HeaderFollowUpQuestion({
  parentItemId,
  itemId,
  isHistory = false,
  checklistId,
  sectionId,
}: TProps) {
  const followUps = useSelector((state: { checklists: TChecklistsState; profile: TUserProfile }) =>
    isHistory
      ? selectDependentIdsByIdParentHistory(state, parentItemId)
      : selectDependentIdsByIdParent(state, setKeyWithIds(checklistId, sectionId, parentItemId)),
  );
  // With follow-ups [12, 15, 18], item 12 shows the badge with the number 3, while 15 and 18 show
  // nothing. A missing or empty list matches no item.
  if (followUps?.[0] !== itemId) return null;
  return (
    <Badge
      title={translate('mobile.checklists.DR.followUpQuestion', { number: followUps.length })}
      color={colors.primary500}
      background={colors.primary050}
      textStyle={styles.text}
      containerStyle={styles.badge}
    />
  );
}

const styles = StyleSheet.create({
  badge: { alignSelf: 'flex-start', marginTop: 8 },
  text: fonts.MEDIUM_10_16,
});
