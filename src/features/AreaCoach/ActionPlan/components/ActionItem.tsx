/*
 * Lists the actions planned against a deviation in their stored order, each with its texts, a note
 * on unsaved changes and a button that opens the edit form. The three fields and their order come
 * from EDeviationActionLabel, whose values serve both as the end of a translation key and as the
 * key into the prepared texts. The edit route receives the whole deviation together with the
 * action's id.
 */
import { useNavigation } from '@react-navigation/native';
import type { StackNavigationProp } from '@react-navigation/stack';
import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';
import { SecondaryButton } from '@/components/buttons/SecondaryButton';
import { BreakdownTableSeparator } from '@/components/dashboard/BreakdownTableSeparator';
import { Badge } from '@/components/text/Badge';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { getDayDate } from '@/utils/dates';
import { EActionPlanRoutes, EDeviationActionLabel, EDeviationActionStatus } from '../constants';
import type { TActionPlanDeviation, TActionPlanParams, TDeviationAction } from '../types';
import { NotSaved } from './NotSaved';

/**
 * The keys must equal the values of EDeviationActionLabel, because the rows look their text up by
 * them. An empty deadline is passed on without being formatted.
 */
const textsOf = ({ action, assignee, deadline }: TDeviationAction) => ({
  action,
  assignee,
  deadline: deadline && getDayDate(deadline),
});

/** What is planned against one deviation. */
export function ActionItem({ deviation }: { deviation: TActionPlanDeviation }) {
  const { navigate } = useNavigation<StackNavigationProp<TActionPlanParams>>();
  const editText = translate('mobile.common.actionPlan.edit.action');
  // The array is returned as it is, so a deviation without actions renders nothing, and separators
  // stand between actions but not before the first.
  return deviation.actions.map((action, index) => {
    // A draft may have gaps: an empty text is shown as a dash, and without an action text the edit
    // button is announced with the deviation's name instead.
    const texts = textsOf(action);
    // The badge stands beside the action's own text and isn't repeated for the assignee and the
    // deadline.
    const isDraft = action.status === EDeviationActionStatus.DRAFT;
    return (
      <Fragment key={action.id}>
        {index > 0 && <BreakdownTableSeparator />}
        <View style={styles.action}>
          {Object.values(EDeviationActionLabel).map((field) => (
            <View key={field}>
              <View style={styles.label}>
                <BaseText style={styles.labelText}>
                  {translate(`mobile.common.actionPlan.file.${field}`)}
                </BaseText>
                {isDraft && field === EDeviationActionLabel.ACTION && (
                  <Badge
                    title={translate('mobile.common.actionPlan.label.draft')}
                    color={colors.primary500}
                    background={colors.orange050}
                  />
                )}
              </View>
              <BaseText style={fonts.REGULAR_14_20}>{texts[field] || '-'}</BaseText>
            </View>
          ))}
          <NotSaved deviationId={deviation.id} actionId={action.id} />
          <SecondaryButton
            text={editText}
            accessibilityLabel={`${editText}: ${texts.action || deviation.name}`}
            onPress={() =>
              navigate(EActionPlanRoutes.EditAction, { data: deviation, actionPlanId: action.id })
            }
          />
        </View>
      </Fragment>
    );
  });
}

const styles = StyleSheet.create({
  action: { gap: 12, padding: 16, backgroundColor: colors.white },
  label: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  labelText: { ...fonts.REGULAR_12_16, color: colors.gray600 },
});
