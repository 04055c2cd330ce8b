/*
 * Draws one row of the calendar's list: a visit's type icon, its restaurant and, when the visit
 * allows it, a button to join or start it. What the row offers is settled once per render by
 * getOffers from the visit and isToday, and the swipe actions and the button follow from that
 * answer. Presses on the row go through unlessSwiping and swipe actions through closeAnd, so both
 * stay in step with the swipe that useSwipedRow keeps. While a removal runs, neither the detail
 * nor edit and delete can be reached from here.
 */
import { useNavigation } from '@react-navigation/native';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { capitalize } from '@/components/cadence/vocabulary';
import { useSelected } from '@/components/hooks/useSelected';
import { SvgIconFromUri } from '@/components/images/SvgIconFromUri';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { SwipeToAction } from '../../components/SwipeToAction';
import { useSwipedRow } from '../../components/swipedRows';
import { selectVisitTypeByNameCreation } from '../../Visits/selectors';
import { ECalendarNavigatorRoutes } from '../constants';
import {
  getOffers,
  isOfSeries,
  joinPlanned,
  useEditPlanned,
  useIsRemoving,
  useRemovePlanned,
  useStartPlanned,
} from '../hooks';
import type { TCalendarVisit } from '../types';

/**
 * The row's style takes its height from this constant, so code that reckons positions in the list
 * can import it and agree with what is drawn.
 */
export const SECTION_ITEM_HEIGHT = 72;

type TProps = {
  visit: TCalendarVisit;
  isToday: boolean;
  /** The row is about to open; what it gives closes it again. */
  onOpen: (close: () => void) => void;
};

/** A planned visit: where and what it is, and on its day the way into it. */
export const ListViewCalendarItem = memo(function ListViewCalendarItem({
  visit,
  isToday,
  onOpen,
}: TProps) {
  const { navigate } = useNavigation<{ navigate: (route: string, params: object) => void }>();
  // The three belong together: swipeProps go to SwipeToAction, close shuts that same row again,
  // and unlessSwiping wraps each press handler inside it.
  const { close, swipeProps, unlessSwiping } = useSwipedRow(onOpen);
  // The type can be unknown, so each use below has to cope with undefined.
  const type = useSelected(selectVisitTypeByNameCreation, visit.visitTypeName);
  const isRemoving = useIsRemoving();
  const start = useStartPlanned(visit);
  const edit = useEditPlanned(visit);
  const remove = useRemovePlanned(visit);

  const offers = getOffers(visit, isToday);
  const { corvelNumber, storeName, address } = visit.location;
  // Used both as the subject of the swipe actions and in the button's label, for example "Safety,
  // 001101", so that rows with the same type can be told apart by ear.
  const name = `${visit.visitTypeName}, ${corvelNumber}`;
  const openDetail = () => {
    if (isRemoving) return;
    // The detail gets the whole visit along with its drawing data already resolved, so an unknown
    // type arrives as grey with an empty icon address instead of undefined.
    navigate(ECalendarNavigatorRoutes.VIEW_DETAIL, {
      ...visit,
      backgroundColor: type?.backgroundColor ?? colors.gray100,
      iconUrl: type?.miniIconUrl ?? '',
      isSeries: isOfSeries(visit),
    });
  };
  // canBeOne carries over whether this visit alone may be changed, apart from its series; edit and
  // remove each have their own such permission.
  const editPlan = () => edit({ canBeOne: offers.canEditOne });
  const removePlan = () => remove({ canBeOne: offers.canRemoveOne });
  // Builds a handler that first closes the row and then acts, so the row isn't left open behind
  // whatever the action brings up.
  const closeAnd = (act: () => void) => () => {
    close();
    act();
  };
  // Joining comes before starting: a visit that offers both shows only the join button. With
  // neither, the value is falsy and no button is drawn.
  const button = offers.canJoin
    ? { text: 'mobile.common.calendar.join' as const, press: () => joinPlanned(visit) }
    : offers.canStart && { text: 'common.start' as const, press: start };

  // Later styles win, so today's colour covers the grey of a visited row. Leaving onDelete or
  // onEdit undefined is how an action is withheld from the swipe.
  return (
    <SwipeToAction
      {...swipeProps}
      subject={name}
      onDelete={offers.canRemove && !isRemoving ? closeAnd(removePlan) : undefined}
      onEdit={offers.canEdit && !isRemoving ? closeAnd(editPlan) : undefined}
    >
      <View
        style={[
          styles.row,
          visit.visitId !== undefined && styles.visitedRow,
          isToday && styles.todayRow,
        ]}
      >
        <PressableOpacity onPress={unlessSwiping(openDetail)} style={styles.visit}>
          <View role="img" aria-label={visit.visitTypeName}>
            <SvgIconFromUri
              iconUrl={type?.miniIconUrl}
              iconSize={24}
              color={type?.backgroundColor}
            />
          </View>
          <View style={styles.place}>
            <BaseText numberOfLines={1} style={styles.number}>
              {corvelNumber}
            </BaseText>
            <BaseText numberOfLines={1} style={styles.address}>
              {[storeName, address].filter(Boolean).join(', ')}
            </BaseText>
          </View>
        </PressableOpacity>
        {button && (
          <PressableOpacity
            accessibilityLabel={`${capitalize(translate(button.text))}: ${name}`}
            onPress={unlessSwiping(button.press)}
            style={styles.buttonArea}
          >
            <View style={styles.button}>
              <BaseText style={styles.buttonText}>{capitalize(translate(button.text))}</BaseText>
            </View>
          </PressableOpacity>
        )}
      </View>
    </SwipeToAction>
  );
});

/**
 * alignSelf 'stretch' on visit overrides the row's centring, so the pressable part fills the full
 * height of 72 and not just that of its texts.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    height: SECTION_ITEM_HEIGHT,
    backgroundColor: colors.white,
  },
  visitedRow: { backgroundColor: colors.gray100 },
  todayRow: { backgroundColor: colors.secondary050 },
  visit: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'stretch',
    gap: 16,
    paddingHorizontal: GRID_OFFSET_HORIZONTAL,
  },
  place: { flex: 1 },
  number: fonts.SEMIBOLD_16_24,
  address: fonts.REGULAR_14_20,
  /** As high as a finger needs. */
  buttonArea: { justifyContent: 'center', height: 48, paddingRight: GRID_OFFSET_HORIZONTAL },
  button: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 75,
    height: 32,
    borderRadius: 16,
    backgroundColor: colors.primary500,
  },
  buttonText: { ...fonts.REGULAR_12_16, color: colors.white },
});
