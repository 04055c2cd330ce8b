import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { DescriptionWithDetails } from '@/components/description/DescriptionWithDetails';
import { ProgressBar } from '@/components/progress/ProgressBar';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { parseZoneDate } from '@/utils/dates';
import { TIME_FORMAT } from '@/utils/time';
import {
  selectChecklistData,
  selectCompletedChecklistItemsNumberV2,
  selectTotalChecklistItemsNumber,
} from '../../selectors';

type TState = Parameters<typeof selectChecklistData>[0];

function Progress({ id }: { id: number }) {
  const completed = useSelector((state: TState) =>
    selectCompletedChecklistItemsNumberV2(state, id),
  );
  const total = useSelector((state: TState) => selectTotalChecklistItemsNumber(state, id));
  return (
    <ProgressBar.Container completedItems={completed} totalItems={total}>
      <ProgressBar.Header showTextProgress>
        {translate('mobile.checklists.itemsComplete')}
      </ProgressBar.Header>
      <ProgressBar />
    </ProgressBar.Container>
  );
}

/** What the routine is, when it is due, and how much of it is done. */
export function ChecklistDetailsHeader({ id }: { id: number }) {
  const { category, qualifier, name, dueDate, description, details } = useSelector(
    (state: TState) => selectChecklistData(state, id),
  );
  return (
    <View style={styles.header}>
      <View style={styles.row}>
        <BaseText style={styles.category}>
          {[category, qualifier].filter(Boolean).join(' - ').toLowerCase()}
        </BaseText>
        {dueDate && <BaseText style={styles.time}>{parseZoneDate(dueDate, TIME_FORMAT)}</BaseText>}
      </View>
      <BaseText role="heading" style={styles.name}>
        {name}
      </BaseText>
      {(description || details) && (
        <>
          <View style={styles.rule} />
          <DescriptionWithDetails
            description={description ?? undefined}
            detailsTitle={name}
            detailsText={details ?? undefined}
          />
        </>
      )}
      <Progress id={id} />
    </View>
  );
}

const styles = StyleSheet.create({
  header: { gap: 8, padding: GRID_OFFSET_HORIZONTAL },
  row: { flexDirection: 'row', gap: 8 },
  category: { ...fonts.MEDIUM_12_16, flex: 1, color: colors.gray500, textTransform: 'capitalize' },
  time: { ...fonts.MEDIUM_12_16, color: colors.gray500 },
  name: fonts.BOLD_20_24,
  rule: { width: 48, height: 2, marginVertical: 8, backgroundColor: colors.gray200 },
});
