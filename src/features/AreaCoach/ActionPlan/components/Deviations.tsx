/*
 * Renders the red and the yellow deviations of a plan as two lists of cards. Both exported
 * components are the same list with another level: it reads its deviations from the store and
 * gives each to a memoized card. The card holds an accordion with the button for a new action, the
 * note on an unsaved one and the actions planned so far.
 */
import { useNavigation } from '@react-navigation/native';
import type { StackNavigationProp } from '@react-navigation/stack';
import { memo } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { SimpleAccordion } from '@/components/accordion/SimpleAccordion';
import { PrimaryButton } from '@/components/buttons/PrimaryButton';
import { BreakdownTableSeparator } from '@/components/dashboard/BreakdownTableSeparator';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { emptyArray } from '@/state/slices';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { FORM_COLUMN } from '@/theme/metrics';
import { EActionPlanDeviationLevels, EActionPlanRoutes, MAX_ACTIONS_NUMBER } from '../constants';
import { selectDeviations } from '../selectors';
import type { TActionPlanDeviation, TActionPlanParams } from '../types';
import { ActionItem } from './ActionItem';
import { DeviationName } from './DeviationName';
import { NotSaved } from './NotSaved';

/**
 * The memo compares item by identity. That pays off because putSavedAction replaces the one
 * deviation whose action was saved and keeps the others as the same objects. Drafts count towards
 * the limit too, as the length of the whole array is compared: with two actions and a draft the
 * button is disabled.
 */
const DeviationItem = memo(function DeviationItem({ item }: { item: TActionPlanDeviation }) {
  const { navigate } = useNavigation<StackNavigationProp<TActionPlanParams>>();
  const addText = translate('mobile.common.addAction');
  return (
    <View style={styles.card}>
      <SimpleAccordion
        isInitiallyExpanded
        headerContainerStyle={styles.header}
        customSimpleAccordionTitle={<DeviationName {...item} />}
        subHeader={<BaseText style={styles.name}>{item.name}</BaseText>}
      >
        <View style={styles.button}>
          <NotSaved deviationId={item.id} />
          <PrimaryButton
            text={addText}
            accessibilityLabel={`${addText}: ${item.name}`}
            isDisabled={item.actions.length >= MAX_ACTIONS_NUMBER}
            onPress={() => navigate(EActionPlanRoutes.CreateAction, { data: item })}
          />
        </View>
        <BreakdownTableSeparator />
        <ActionItem deviation={item} />
      </SimpleAccordion>
    </View>
  );
});

/** The deviations of one level, each with what is planned against it. */
function Deviations({ level }: { level: EActionPlanDeviationLevels }) {
  // Undefined while no plan is loaded, and also for a level the plan lacks: splitDeviations leaves
  // Y out when all standards are red, and R when all are yellow.
  const deviations = useSelector(selectDeviations)?.[level];
  return (
    <FlatList
      data={deviations ?? emptyArray}
      keyExtractor={({ id }) => String(id)}
      renderItem={renderDeviation}
      style={styles.list}
      contentContainerStyle={[FORM_COLUMN, styles.content]}
    />
  );
}

/**
 * Stands outside the component, so the list gets the same function on each render.
 */
const renderDeviation = ({ item }: { item: TActionPlanDeviation }) => <DeviationItem item={item} />;

export const DeviationsRed = () => <Deviations level={EActionPlanDeviationLevels.R} />;
export const DeviationsYellow = () => <Deviations level={EActionPlanDeviationLevels.Y} />;

const styles = StyleSheet.create({
  list: { backgroundColor: colors.gray100 },
  content: { gap: 12, paddingVertical: 12 },
  card: { backgroundColor: colors.white },
  header: { paddingTop: 16, paddingStart: 16 },
  name: { ...fonts.REGULAR_14_20, paddingVertical: 8, paddingHorizontal: 16 },
  button: { gap: 8, paddingHorizontal: 16, paddingBottom: 16 },
});
