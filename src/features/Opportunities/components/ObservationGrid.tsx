/*
 * Draws the week of observation as a grid, with a block for each day, a row for each shift and a
 * fixed number of cells in each row. The store's schedule, requested here, decides which days and
 * shifts appear. The observations of a shift fill its cells from the start, and the rest show an
 * empty radio button, which looks different where the next observation belongs. A verdict with a
 * comment or a photo can be pressed to open them in a modal.
 */
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { selectIsDVUSPrimaryBrand } from '@/auth/profile/selectors';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { getRadioButtonIcon } from '@/components/choices/RadioButton';
import { useRequest } from '@/components/hooks/useRequest';
import { useSelected } from '@/components/hooks/useSelected';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { openModal } from '@/components/modals/actions';
import { EModals } from '@/components/modals/constants';
import { Loaded } from '@/components/status/Loaded';
import { BaseText } from '@/components/text/BaseText';
import { EShiftType } from '@/features/ShiftSelection/constants';
import { scheduleFetch } from '@/features/StoreProfile/actions';
import { selectStoreSchedule } from '@/features/StoreProfile/selectors';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import {
  EOpportunityObservationStatus,
  getWeekOfObservation,
  NUMBER_OF_CHECK_POINT,
  NUMBER_OF_REQUIRED,
} from '../constants';
import { getDayLabel, getObservationIcon, getVerdictLabel, shiftTypeToShortLabel } from '../looks';
import { getObservationsOf, isSameShift, type TCheckPoint } from '../observations';
import type { TTaskObservation } from '../types';

const SIZE = 20;
/**
 * The indexes from 0 up to one less than the number of check points. They serve both to look up an
 * observation and as keys, which is fine because cells never change places.
 */
const CELLS = Array.from({ length: NUMBER_OF_CHECK_POINT }, (_, index) => index);

/** A verdict. What its observer had to say opens when it is pressed. */
function Observation({ observation }: { observation: TTaskObservation }) {
  const dispatch = useDispatch();
  const { status, comment, imageUrl, userCompletedBy } = observation;
  // False for `NON`, which React draws as nothing. Its cell still counts as taken, so no radio
  // button appears there either.
  const verdict = status !== EOpportunityObservationStatus.NON && (
    <SvgIcon
      role="img"
      aria-label={getVerdictLabel(status)}
      name={getObservationIcon(status)}
      width={SIZE}
      height={SIZE}
    />
  );
  // With neither comment nor photo there is nothing to open, so the verdict stays a plain icon
  // that can't be pressed.
  if (!comment && !imageUrl) return verdict;
  const title = translate('mobile.opportunities.details.noteModal.title');
  // `ObservationNoteModal` reads these names, so the observer is passed as `submittedBy`. No
  // `pressedText` is given, which leaves its button with the usual text.
  const params = { title, imageUrl, comment, submittedBy: userCompletedBy };
  return (
    <PressableOpacity
      accessibilityLabel={comment ? `${title}: ${comment}` : title}
      onPress={() => dispatch(openModal({ name: EModals.OPPORTUNITIES_V2, params }))}
      style={styles.note}
    >
      {verdict}
      <SvgIcon name={AppIcons.Message} width={SIZE} height={SIZE} color={colors.black} />
    </PressableOpacity>
  );
}

type TProps = {
  storeId: number;
  observations: readonly TTaskObservation[];
  /** The one that can be recorded now. */
  due?: TCheckPoint;
};

/** What was observed on each day and in each shift of the week, and what is still to come. */
export function ObservationGrid({ storeId, observations, due }: TProps) {
  // The week doesn't start on the same day for every brand; this flag is what
  // `getWeekOfObservation` orders the days by.
  const isFromTuesday = useSelector(selectIsDVUSPrimaryBrand);
  const schedule = useSelected(selectStoreSchedule, storeId);
  return (
    <Loaded data={schedule} {...useRequest(scheduleFetch, { storeId })}>
      {(days) =>
        getWeekOfObservation(isFromTuesday).map((dayOfWeek) => {
          // Undefined for a day that the schedule lacks. The check below then leaves out the whole
          // block, heading included.
          const day = days[dayOfWeek];
          const required = translate('mobile.opportunities.details.minRequired', {
            numberOfRequired: NUMBER_OF_REQUIRED,
          });
          return (
            day && (
              <View key={dayOfWeek} style={styles.day}>
                <BaseText style={fonts.MEDIUM_12_16}>
                  {`${getDayLabel(dayOfWeek)} (${required})`}
                </BaseText>
                {Object.values(EShiftType).map((shiftType) => {
                  // A shift that the store doesn't run on this day gets no row, even if there are
                  // observations for it.
                  if (!day[shiftType]) return null;
                  const shift = { shiftType, dayOfWeek };
                  // Narrowed to this day and shift, so that the index of a cell is also the index
                  // in this list. Observations beyond the number of cells aren't shown.
                  const known = getObservationsOf(observations, shift);
                  // Without `due` no cell is marked, as when nothing can be recorded now.
                  const isDue = due !== undefined && isSameShift(due.shift, shift);
                  return (
                    <View key={shiftType} style={styles.shift}>
                      <BaseText style={styles.name}>{shiftTypeToShortLabel(shiftType)}</BaseText>
                      {CELLS.map((index) => {
                        const observation = known[index];
                        // The first free cell is the one right after the known observations: with
                        // one known, cell 0 holds it and cell 1 is next. In a full row
                        // `known.length` lies past the last cell, so none is marked.
                        const isNext = isDue && index === known.length;
                        return (
                          <View key={index} style={styles.cell}>
                            {observation ? (
                              <Observation observation={observation} />
                            ) : (
                              <SvgIcon
                                name={getRadioButtonIcon(false, !isNext)}
                                width={SIZE}
                                height={SIZE}
                              />
                            )}
                          </View>
                        );
                      })}
                    </View>
                  );
                })}
              </View>
            )
          );
        })
      }
    </Loaded>
  );
}

/**
 * The fixed width of `name` makes the cells start at the same place in each row, and their equal
 * shares keep them in columns.
 */
const styles = StyleSheet.create({
  day: { gap: 4, paddingTop: 12 },
  shift: { flexDirection: 'row', alignItems: 'center', minHeight: 32 },
  name: { ...fonts.REGULAR_14_20, width: 40 },
  cell: { flex: 1, flexDirection: 'row' },
  note: { flexDirection: 'row', gap: 4 },
});
