/*
 * Shows a line of warning while texts of an action are kept unsaved, and nothing otherwise. The
 * title says either that they aren't saved yet or that it is unclear whether they have arrived,
 * and the entered action follows after a colon if there is one.
 */
import { StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import { useSelected } from '@/components/hooks/useSelected';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { useIsUnclear } from '@/network/once/useIsUnclear';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { NEW_ACTION, toPlace } from '../constants';
import { selectActiveActionPlanVisitId, selectUnsavedAction } from '../selectors';

type TProps = { deviationId: number; actionId?: number };

/** Stands beside the button that opens the form again, where the texts still are. */
export function NotSaved({ deviationId, actionId }: TProps) {
  const unsaved = useSelected(selectUnsavedAction, deviationId, actionId);
  const visitId = useSelector(selectActiveActionPlanVisitId);
  // toPlace names the deviation but no action, so without the check on actionId an unsaved edit
  // would be called unclear because of the deviation's new action.
  const isUnclear = useIsUnclear(NEW_ACTION, toPlace({ visitId, deviationId })) && !actionId;
  if (!unsaved) return null;
  const title = translate(`mobile.common.${isUnclear ? 'unclear' : 'notSaved'}.title`);
  const text = [title, unsaved.action].filter(Boolean);
  return <BaseText style={styles.text}>{text.join(': ')}</BaseText>;
}

const styles = StyleSheet.create({
  text: { ...fonts.REGULAR_14_20, color: colors.primary500 },
});
