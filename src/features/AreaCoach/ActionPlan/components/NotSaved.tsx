import { StyleSheet } from 'react-native';
import { useSelected } from '@/components/hooks/useSelected';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { selectUnsavedAction } from '../selectors';

type TProps = { deviationId: number; actionId?: number };

/** Stands beside the button that opens the form again, where the texts still are. */
export function NotSaved({ deviationId, actionId }: TProps) {
  const unsaved = useSelected(selectUnsavedAction, deviationId, actionId);
  if (!unsaved) return null;
  const text = [translate('mobile.common.notSaved.title'), unsaved.action].filter(Boolean);
  return <BaseText style={styles.text}>{text.join(': ')}</BaseText>;
}

const styles = StyleSheet.create({
  text: { ...fonts.REGULAR_14_20, color: colors.primary500 },
});
