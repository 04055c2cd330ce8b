/*
 * Shows one visit of the calendar: what is planned at the top, and below it either how it went or
 * the buttons to act on it. The visit arrives whole as the route params, and each part gets it as
 * a prop. A visit with a `visitId` that is completed or failed gets its ratings, its course and,
 * if the role allows it, the report buttons. Any other visit gets the actions, which hand over to
 * the hooks of the calendar for starting, joining, editing and removing.
 */
import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { selectUserRoleGroups } from '@/auth/profile/selectors';
import { PrimaryButton } from '@/components/buttons/PrimaryButton';
import { SecondaryButton } from '@/components/buttons/SecondaryButton';
import { useSelected } from '@/components/hooks/useSelected';
import { useToday } from '@/components/hooks/useToday';
import { SvgIconFromUri } from '@/components/images/SvgIconFromUri';
import { BaseText } from '@/components/text/BaseText';
import { date } from '@/i18n/dates';
import { translate } from '@/i18n/translate';
import { useToggleTabBottomNavigation } from '@/navigation/tabBarVisibility';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { FORM_COLUMN, GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { WEEK_DAY_NAME_FORMAT } from '@/utils/time';
import { AuditSummaryRatingsButtons } from '../../AuditSummary/components/RatingsButtons';
import { isViewAndDownloadVisitReport } from '../../AuditSummary/reportAccess';
import { AuditSummaryRatings } from '../../AuditSummary/screens/AuditSummaryRatings';
import { toDutyOption } from '../../VisitCreation/forms/options';
import { EVisitRatingsStatus } from '../../Visits/constants';
import { selectVisitTypeByNameCreation } from '../../Visits/selectors';
import { ItemInfo } from '../components/ItemInfo';
import { VisitCourse } from '../components/VisitCourse';
import type { ECalendarNavigatorRoutes } from '../constants';
import { getPlannedDay } from '../days';
import {
  isOfSeries,
  joinPlanned,
  useEditPlanned,
  useRemovePlanned,
  useStartPlanned,
} from '../hooks';
import type { TSchedulingParams } from '../scheduling/navigation';
import type { TCalendarVisit } from '../types';

const TEXTS = 'mobile.coach.calendar.detail';
const { COMPLETED, FAILED, IN_PROGRESS } = EVisitRatingsStatus;

/**
 * `label` is the last part of the translation key: "date" becomes
 * "mobile.coach.calendar.detail.date".
 */
const Item = ({ label, value }: { label: string; value?: string }) => (
  <ItemInfo label={translate(`${TEXTS}.${label}`)} value={value} />
);

/** What is planned, where and when. */
function CalendarVisitDetail({ visit }: { visit: TCalendarVisit }) {
  // `createdAt` is the moment for which the visit is planned, as `toVisit` sets it, so the day
  // shown below comes from it.
  const { visitTypeName = '', location, createdAt, timeZone } = visit;
  const { isCustom, recurrentPatternType, mod, modMissedReason } = visit;
  // The type is looked up by name and may not be found; the name is then still shown, only without
  // its icon.
  const type = useSelected(selectVisitTypeByNameCreation, visitTypeName);
  // Parts that are missing or empty are dropped before the join, so they leave no blank lines in
  // the value.
  const places = [location.corvelNumber, location.storeName, location.address].filter(Boolean);
  // The day is that of the visit's own zone. "2025-03-05T00:00:00+01:00" in a zone that is one
  // hour ahead gives "2025-03-05", while the same moment in UTC would still be March 4. Without a
  // `timeZone` the zone of the device counts.
  const day = getPlannedDay(createdAt, timeZone);
  return (
    <View style={styles.block}>
      <View style={styles.title}>
        {type?.miniIconUrl && (
          <SvgIconFromUri iconUrl={type.miniIconUrl} iconSize={32} color={type.backgroundColor} />
        )}
        <BaseText role="heading" style={styles.name}>
          {visitTypeName}
        </BaseText>
      </View>
      <Item label="restaurant" value={places.join('\n')} />
      <Item label="date" value={`${day}, ${date(day).format(WEEK_DAY_NAME_FORMAT)}`} />
      <Item label="visitNature" value={visit.type} />
      <Item
        label="mod"
        value={(toDutyOption({ modMissedReason }) ?? toDutyOption({ mod }))?.label}
      />
      <Item
        label="repeat"
        value={translate(`mobile.calendar.repeat.${isCustom ? 'custom' : recurrentPatternType}`)}
      />
    </View>
  );
}

/** How a visit has gone that is over, and its report. */
function FinishedVisit({ visit, visitId }: { visit: TCalendarVisit; visitId: number }) {
  const { visitTypeName = '', status, testVisit = false, location } = visit;
  const type = useSelected(selectVisitTypeByNameCreation, visitTypeName);
  const roleGroups = useSelector(selectUserRoleGroups);
  // Without a type there is no `scoreMatrix` to pass on, so the check has to cope with undefined.
  // A failed visit and a test visit are told apart for it here, as the access rules can differ for
  // them.
  const canView = isViewAndDownloadVisitReport({
    visitTypeName,
    scoreMatrix: type?.scoreMatrix,
    roleGroups,
    isFailed: status === FAILED,
    isTest: testVisit,
  });
  return (
    <>
      <AuditSummaryRatings isCalendar />
      <View style={styles.block}>
        <VisitCourse visitId={visitId} />
      </View>
      {canView && (
        <AuditSummaryRatingsButtons
          visitId={visitId}
          visitTypeName={visitTypeName}
          corvelNumber={location.corvelNumber}
        />
      )}
    </>
  );
}

/**
 * Which buttons are there follows from the status. Without one, the visit can be started on its
 * day, edited and removed. In progress, it can be joined and removed, and "edit" stays only for a
 * visit of a series, since there is still the series to change.
 */
function Actions({ visit }: { visit: TCalendarVisit }) {
  const { goBack } = useNavigation();
  const { status, createdAt, timeZone, visitId } = visit;
  // `goBack` runs just before the creation form is opened, so this detail doesn't stay beneath the
  // form. If the start is refused, it isn't called and the detail remains.
  const start = useStartPlanned(visit, goBack);
  // From here a series keeps its rule, whatever the day.
  const edit = useEditPlanned({ ...visit, recurrencePattern: undefined });
  // Removal gets the visit as it is. The copy for editing has lost only `recurrencePattern`; its
  // `recurrentPatternType` is still there, so `isOfSeries` holds for both and both still ask
  // whether one visit or all are meant.
  const remove = useRemovePlanned(visit);
  // Both sides are days as text, so they have to be in the same format. `useToday` is a hook and
  // must be called on every render, which is why it stands here and not behind the check of the
  // status.
  const isToday = getPlannedDay(createdAt, timeZone) === useToday();
  const isGoingOn = status === IN_PROGRESS;
  // The detail is closed first, so that the way back from the joined visit doesn't lead to it
  // again.
  const join = () => {
    goBack();
    joinPlanned(visit);
  };
  return (
    <View style={styles.actions}>
      {isToday && !status && (
        <PrimaryButton text={translate('mobile.common.start')} onPress={start} />
      )}
      {isGoingOn && (
        <PrimaryButton text={translate('mobile.common.calendar.join')} onPress={join} />
      )}
      <View style={styles.row}>
        {(isOfSeries(visit) || !isGoingOn) && (
          <View style={styles.half}>
            <SecondaryButton
              text={translate('mobile.common.edit')}
              onPress={() => edit({ canBeOne: !(visitId && isGoingOn) })}
            />
          </View>
        )}
        <View style={styles.half}>
          <SecondaryButton
            text={translate('mobile.common.remove')}
            onPress={() => remove({ canBeOne: true, onChosen: goBack })}
          />
        </View>
      </View>
    </View>
  );
}

/** One planned visit: to start, join, change or remove it, or to see how it has gone. */
export function VisitDetail() {
  // The params are the visit itself, as it was when the screen was opened; a later change of the
  // calendar's data doesn't reach them by itself.
  const { params: visit } =
    useRoute<RouteProp<TSchedulingParams, typeof ECalendarNavigatorRoutes.VIEW_DETAIL>>();
  // Both the id and the status count. The check of `visitId` also narrows it to a number, which
  // `FinishedVisit` requires; a visit without an id gets the actions, whatever its status.
  const { visitId, status } = visit;
  useToggleTabBottomNavigation();
  return (
    <ScrollView style={styles.page} contentContainerStyle={FORM_COLUMN}>
      <CalendarVisitDetail visit={visit} />
      {visitId && (status === COMPLETED || status === FAILED) ? (
        <FinishedVisit visit={visit} visitId={visitId} />
      ) : (
        <Actions visit={visit} />
      )}
    </ScrollView>
  );
}

/**
 * `half` only shares out the row: when "edit" is left out, "remove" takes the full width.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.gray100 },
  block: {
    paddingVertical: 8,
    marginTop: 12,
    borderTopWidth: 1,
    borderBottomWidth: 1,
    borderColor: colors.gray200,
    backgroundColor: colors.white,
  },
  title: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingVertical: 8,
    paddingHorizontal: GRID_OFFSET_HORIZONTAL,
  },
  name: { ...fonts.SEMIBOLD_20_24, flexShrink: 1 },
  actions: { gap: 12, padding: GRID_OFFSET_HORIZONTAL },
  row: { flexDirection: 'row', gap: 12 },
  half: { flex: 1 },
});
