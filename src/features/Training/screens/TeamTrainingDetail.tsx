/*
 * Shows one member of the team with two tabs, one for the courses in progress and one for the
 * completed ones. The route brings only a velmoraId; the member comes from the trainings that are
 * already in the state, and this screen sends no request of its own. The courses are split once
 * per render, and each entry of sections turns its group into a tab with a label and a content.
 * The header with the person stands above both tabs.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { formatToPercent } from '@/components/dashboard/scores';
import { useSelected } from '@/components/hooks/useSelected';
import { NoDataComponent } from '@/components/inputs/NoDataComponent';
import { ProgressBar } from '@/components/progress/ProgressBar';
import { CollapsibleTabs } from '@/components/tabs/CollapsibleTabs';
import { CollapsedTabBarLabel } from '@/components/tabs/TabBar';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { FORM_COLUMN, GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { parseZoneDate } from '@/utils/dates';
import { getFullName } from '@/utils/texts';
import { DATE_FORMAT } from '@/utils/time';
import { Initials } from '../components/Initials';
import { TrainingEmptyPage } from '../components/TrainingEmptyPage';
import { ETrainingsSections } from '../constants';
import { getTrainingCoursesWithStatus } from '../courses';
import { selectTeamMemberTraining } from '../selectors';
import type { TTeamMemberTraining, TTrainingCourse, TTrainingParams } from '../types';

const { IN_PROGRESS, COMPLETED } = ETrainingsSections;

/**
 * Progress is in per cent while the bar gets a fraction: 45 becomes 0.45. The check is against
 * undefined and not for a falsy value, so a course at 0 still has its bar, and only one without
 * progress goes without.
 */
const InprogressTrainings = ({ name, progress }: TTrainingCourse) => (
  <View style={styles.course}>
    <View style={styles.line}>
      <BaseText style={styles.name}>{name}</BaseText>
      <BaseText style={fonts.REGULAR_14_20}>{formatToPercent(progress)}</BaseText>
    </View>
    {progress !== undefined && <ProgressBar progress={progress / 100} color="primary500" />}
  </View>
);

/**
 * The date is optional even for a completed course, which then shows its name alone.
 */
const CompletedTrainings = ({ name, completedAt }: TTrainingCourse) => (
  <View style={[styles.course, styles.line, styles.completed]}>
    <BaseText style={styles.name}>{name}</BaseText>
    {!!completedAt && (
      <BaseText style={fonts.REGULAR_14_20}>{parseZoneDate(completedAt, DATE_FORMAT)}</BaseText>
    )}
  </View>
);

/**
 * The order here is the order of the tabs. Each status picks a group of the split, each label ends
 * a translation key as in 'teamStatusCompleted', and Course draws one row of that group.
 */
const sections = [
  { status: IN_PROGRESS, label: 'InProgress', Course: InprogressTrainings },
  { status: COMPLETED, label: 'Completed', Course: CompletedTrainings },
];

/**
 * It takes the member's fields as its props, so the whole member can be passed on to Initials and
 * getFullName.
 */
const MemberHeader = (member: TTeamMemberTraining) => (
  <View>
    <View style={styles.member}>
      <Initials {...member} size={56} />
      <BaseText role="heading" style={styles.memberName}>
        {getFullName(member)}
      </BaseText>
      <BaseText style={styles.role}>{member.operationalRole}</BaseText>
    </View>
    <BaseText style={styles.band}>{translate('mobile.dashboard.trainingDetail.Training')}</BaseText>
  </View>
);

/** Somebody of the team, with the courses that they are at and those that they have behind them. */
export function TeamTrainingDetail() {
  const { velmoraId } =
    useRoute<RouteProp<TTrainingParams, 'TEAM_MEMBER_TRAINING_DETAIL'>>().params;
  const member = useSelected(selectTeamMemberTraining, velmoraId);
  // Happens when the trainings aren't in the state, for instance after a failed reload has removed
  // them, or when nobody in the team has this id. Hooks have to stay above this return, so that
  // each render calls the same ones.
  if (!member) return <NoDataComponent />;

  const split = getTrainingCoursesWithStatus(member.courses);
  const tabs = sections.map(({ status, label, Course }) => {
    const courses = split[status];
    const name = translate(`mobile.dashboard.tabs.teamStatus${label}`);
    return {
      name: status,
      // An empty group shows no number: three courses give 'In Progress (3)', none gives 'In
      // Progress'.
      renderLabel: (tabLabelProps: { isFocused: boolean }) => (
        <CollapsedTabBarLabel
          label={courses.length > 0 ? `${name} (${courses.length})` : name}
          tabLabelProps={tabLabelProps}
        />
      ),
      // The content decides by itself between rows and the empty page, so a tab stays in place
      // even when its group is empty.
      renderContent: () =>
        courses.length > 0 ? (
          <View style={styles.courses}>
            {courses.map((course, index) => (
              // biome-ignore lint/suspicious/noArrayIndexKey: a course can be taken twice
              <Course key={index} {...course} />
            ))}
          </View>
        ) : (
          <TrainingEmptyPage />
        ),
    };
  });
  return <CollapsibleTabs tabs={tabs} renderHeader={() => <MemberHeader {...member} />} />;
}

/**
 * The order of the styles counts for a completed course: completed comes after course and replaces
 * its horizontal padding with a margin of the same width. The text stays where it was, but the
 * line below it no longer reaches the edges. In name, flex takes up the free width, which pushes
 * the percentage or date to the right.
 */
const styles = StyleSheet.create({
  member: {
    alignItems: 'center',
    gap: 8,
    padding: 24,
    borderTopWidth: 1,
    borderBottomWidth: 1,
    borderColor: colors.gray200,
    backgroundColor: colors.white,
  },
  memberName: { ...fonts.BOLD_20_24, color: colors.gray600, textAlign: 'center' },
  role: { ...fonts.REGULAR_14_20, color: colors.gray600 },
  band: {
    ...fonts.SEMIBOLD_14_20,
    paddingVertical: 12,
    paddingHorizontal: GRID_OFFSET_HORIZONTAL,
    backgroundColor: colors.gray100,
  },
  courses: FORM_COLUMN,
  course: { gap: 8, padding: GRID_OFFSET_HORIZONTAL },
  line: { flexDirection: 'row', alignItems: 'flex-start', gap: 16 },
  completed: {
    marginHorizontal: GRID_OFFSET_HORIZONTAL,
    paddingHorizontal: 0,
    borderBottomWidth: 1,
    borderColor: colors.gray200,
  },
  name: { ...fonts.REGULAR_14_20, flex: 1 },
});
