import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { Select } from '@/components/inputs/Select';
import { BaseText } from '@/components/text/BaseText';
import { useIsShiftSupervisor } from '@/features/ShiftSelection/hooks';
import { translate } from '@/i18n/translate';
import { fonts } from '@/theme/fonts';
import { FORM_COLUMN, GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { availableTimezones } from '@/utils/timezones';
import { updateStoreTimezone } from '../../actions';
import { selectIsStoreTimezoneUpdating, selectStoreTimezone } from '../../selectors';

const options = availableTimezones.map(({ name, abbrev, utcOffset }) => ({
  value: name,
  label: `(${abbrev} ${utcOffset}) ${name}`,
}));

const DropDownIcon = () => <SvgIcon name={AppIcons.ArrowDown} width={16} height={16} />;

export function HoursTabHeader({ storeId }: { storeId: number }) {
  const dispatch = useDispatch();
  const { name } = useSelector((state: Parameters<typeof selectStoreTimezone>[0]) =>
    selectStoreTimezone(state, { storeId }),
  );
  const isUpdating = useSelector(selectIsStoreTimezoneUpdating);
  const isReadOnly = useIsShiftSupervisor(storeId);

  const change = (picked?: string) => {
    const timezone = availableTimezones.find((zone) => zone.name === picked);
    if (timezone && timezone.name !== name) dispatch(updateStoreTimezone(timezone, { storeId }));
  };
  return (
    <View style={styles.header}>
      <BaseText style={styles.description}>
        {translate('mobile.storeProfile.hoursTab.description')}
      </BaseText>
      <Select
        label={translate('mobile.storeProfile.selectDrovTimezone')}
        options={options}
        value={name}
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
