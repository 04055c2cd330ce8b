/*
 * Lists the team of the assigned restaurant, with how many courses each member is at and has
 * completed. TeamOverview takes the store id from the profile and hands it to Team, which requests
 * the trainings and reads them from the state; Loaded gets both and passes the members on to the
 * list. A pressed row navigates with the velmoraId alone, and the detail screen finds the person
 * in the same state again.
 */
import { FlatList, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { selectAssignedStoreId } from '@/auth/profile/selectors';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { useRequest } from '@/components/hooks/useRequest';
import { ForwardArrow } from '@/components/icons/ForwardArrow';
import { NoDataComponent } from '@/components/inputs/NoDataComponent';
import { Loaded } from '@/components/status/Loaded';
import { BaseText } from '@/components/text/BaseText';
import { EDashboardNavigatorRoutes } from '@/features/Dashboard/constants';
import { translate } from '@/i18n/translate';
import { navigate } from '@/navigation/service';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { FORM_COLUMN, GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { getFullName } from '@/utils/texts';
import { trainingsFetch } from '../actions';
import { Initials } from '../components/Initials';
import { TrainingEmptyPage } from '../components/TrainingEmptyPage';
import { ETrainingsSections } from '../constants';
import { getTrainingCoursesWithStatus } from '../courses';
import { selectTrainings } from '../selectors';
import type { TTeamMemberTraining } from '../types';

/**
 * The name is the end of a translation key and not a text: 'InProgress' makes
 * 'mobile.dashboard.tabs.teamStatusInProgress'. Another value needs its own entry in
 * trainingTexts.
 */
const CourseCount = ({ name, count }: { name: string; count: number }) => (
  <BaseText style={fonts.REGULAR_12_16}>
    {`${translate(`mobile.dashboard.tabs.teamStatus${name}`)} `}
    <BaseText style={fonts.SEMIBOLD_12_18}>{count}</BaseText>
  </BaseText>
);

function TeamMemberItem({ item }: { item: TTeamMemberTraining }) {
  const { velmoraId, courses } = item;
  // Each course lands in exactly one of the two groups, so the counts add up to courses.length.
  // One without progress counts as in progress, because undefined is not 100.
  const split = getTrainingCoursesWithStatus(courses);
  return (
    <PressableOpacity
      onPress={() => navigate(EDashboardNavigatorRoutes.TEAM_MEMBER_TRAINING_DETAIL, { velmoraId })}
      style={styles.row}
    >
      <Initials {...item} size={48} />
      <View style={styles.person}>
        <BaseText style={fonts.SEMIBOLD_14_20}>{getFullName(item)}</BaseText>
        <View style={styles.counts}>
          <CourseCount name="InProgress" count={split[ETrainingsSections.IN_PROGRESS].length} />
          <CourseCount name="Completed" count={split[ETrainingsSections.COMPLETED].length} />
        </View>
      </View>
      <ForwardArrow width={23} height={23} />
    </PressableOpacity>
  );
}

/**
 * From two on the key ends in '.plural': 1 gives '1 member', 2 gives '2 members'. Zero doesn't
 * come up, as Team leaves the header out when the list is empty.
 */
const TeamHeader = ({ count }: { count: number }) => (
  <View style={styles.header}>
    <BaseText role="heading" style={styles.title}>
      {translate('mobile.dashboard.tabs.team')}
    </BaseText>
    <BaseText style={fonts.REGULAR_14_20}>
      {`${count} ${translate(`mobile.dashboard.tabs.totalMember${count > 1 ? '.plural' : ''}`)}`}
    </BaseText>
  </View>
);

/**
 * The request goes out for the storeId given here, while selectTrainings looks up the assigned
 * store by itself. Both have to mean the same store, or the list would wait for data filed under
 * another id.
 */
const Team = ({ storeId }: { storeId: number }) => (
  <Loaded {...useRequest(trainingsFetch, { storeId })} data={useSelector(selectTrainings)}>
    {(members) => (
      <FlatList
        data={members}
        keyExtractor={({ velmoraId }) => velmoraId}
        renderItem={({ item }) => <TeamMemberItem item={item} />}
        ListHeaderComponent={members.length > 0 ? <TeamHeader count={members.length} /> : undefined}
        ListEmptyComponent={TrainingEmptyPage}
        showsVerticalScrollIndicator={false}
        style={styles.list}
        contentContainerStyle={styles.content}
      />
    )}
  </Loaded>
);

/** The restaurant's team, and how far everybody is with their courses. */
export function TeamOverview() {
  const storeId = useSelector(selectAssignedStoreId);
  // The hooks that request and read the trainings run only once Team is mounted, so nothing is
  // requested without a store. An id of 0 counts as none.
  return storeId ? <Team storeId={storeId} /> : <NoDataComponent />;
}

/**
 * In content, flexGrow stretches a short list to the full height, which lets the empty page stand
 * in the middle.
 */
const styles = StyleSheet.create({
  list: { flex: 1, backgroundColor: colors.background },
  content: { ...FORM_COLUMN, flexGrow: 1 },
  header: { padding: GRID_OFFSET_HORIZONTAL },
  title: { ...fonts.SEMIBOLD_20_24, textTransform: 'capitalize' },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    padding: GRID_OFFSET_HORIZONTAL,
    borderBottomWidth: 2,
    borderColor: colors.gray100,
    backgroundColor: colors.white,
  },
  person: { flex: 1, gap: 4 },
  counts: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 16 },
});
