/*
 * Heads the hours tab with a description and the choice of the store's timezone. The zone that
 * holds comes from the Redux store, and a new choice goes out as a request action. While that
 * request is loading, the field shows the local pick; otherwise it shows the zone from the store.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { useIsLoading } from '@/components/hooks/useIsLoading';
import { useSelected } from '@/components/hooks/useSelected';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { Select } from '@/components/inputs/Select';
import { BaseText } from '@/components/text/BaseText';
import { useIsShiftSupervisor } from '@/features/ShiftSelection/hooks';
import { translate } from '@/i18n/translate';
import { fonts } from '@/theme/fonts';
import { FORM_COLUMN, GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { availableTimezones } from '@/utils/timezones';
import { timezoneUpdate } from '../../actions';
import { selectStoreTimezone } from '../../selectors';

/**
 * Built once, when the module loads. The zone's name serves as the option's value, and `change`
 * finds the whole zone again by it.
 */
const options = availableTimezones.map(({ name, abbrev, utcOffset }) => ({
  value: name,
  label: `(${abbrev} ${utcOffset}) ${name}`,
}));

const DropDownIcon = () => <SvgIcon name={AppIcons.ArrowDown} width={16} height={16} />;

export function HoursTabHeader({ storeId }: { storeId: number }) {
  const dispatch = useDispatch();
  const name = useSelected(selectStoreTimezone, storeId)?.name;
  const isUpdating = useIsLoading(timezoneUpdate);
  // A shift supervisor sees the zone but can't change it: the field is disabled and loses its
  // arrow.
  const isReadOnly = useIsShiftSupervisor(storeId);
  // Shows while it is being saved. When that fails, what holds is back in the field.
  const [picked, setPicked] = useState(name);

  const change = (value?: string) => {
    const timezone = availableTimezones.find((zone) => zone.name === value);
    // A cleared or unknown value, or the zone that already holds, sends no request.
    if (!timezone || timezone.name === name) return;
    // Set before the request goes out, so the new zone is there to show as soon as the loading
    // state switches the field over to it.
    setPicked(value);
    dispatch(timezoneUpdate.request(timezone, { storeId }));
  };
  return (
    <View style={styles.header}>
      <BaseText style={styles.description}>
        {translate('mobile.storeProfile.hoursTab.description')}
      </BaseText>
      <Select
        label={translate('mobile.storeProfile.selectDrovTimezone')}
        options={options}
        value={isUpdating ? picked : name}
        onChange={change}
        disabled={isReadOnly}
        isLoading={isUpdating}
        Icon={isReadOnly ? undefined : DropDownIcon}
        testID="StoreTimezone"
      />
    </View>
  );
}

const styles = StyleSheet.create({
  header: { ...FORM_COLUMN, gap: 16, padding: GRID_OFFSET_HORIZONTAL },
  description: fonts.REGULAR_14_20,
});
