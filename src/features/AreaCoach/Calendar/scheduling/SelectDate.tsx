/*
 * Shows a plan's day as a form row and, when pressed, dispatches an action that opens the date
 * modal. The parent holds the value: the picked day goes back through a callback in the modal's
 * params, and the row changes only when a new `item` comes in.
 */
import { useDispatch } from 'react-redux';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { FormItem } from '@/components/cadence/FormItem';
import { AppIcons } from '@/components/icons/AssetsManager';
import { openModal } from '@/components/modals/actions';
import { EModals } from '@/components/modals/constants';
import { date, dateNow } from '@/i18n/dates';
import { getDayDate } from '@/utils/dates';
import { SELECT_DATE_FORMAT } from '../constants';

const MOST_YEARS_AHEAD = 3;

type TProps = {
  title: string;
  /** A day, "YYYY-MM-DD". */
  item: string;
  onChange: (day: string) => void;
  disabled?: boolean;
};

/** The day of a plan, from today on. */
export function SelectDate({ title, item, onChange, disabled = false }: TProps) {
  const dispatch = useDispatch();
  const open = () => {
    // The limits are worked out at the press, not at render, so a form left open past midnight
    // still starts from the current day.
    const propsCalendar = {
      minDate: getDayDate(),
      maxDate: getDayDate(dateNow().add(MOST_YEARS_AHEAD, 'year')),
      initialDate: item,
    };
    const onSelectedDate = (day: string) => onChange(getDayDate(day));
    const params = { title, selectedDate: item, propsCalendar, onSelectedDate };
    dispatch(openModal({ name: EModals.SELECT_DATE, params }));
  };
  return (
    <PressableOpacity disabled={disabled} onPress={open}>
      <FormItem
        title={title}
        content={date(item).format(SELECT_DATE_FORMAT)}
        iconName={AppIcons.Calendar}
      />
    </PressableOpacity>
  );
}
