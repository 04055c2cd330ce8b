/*
 * Offers the API environments in a select and dispatches the chosen one, while the current one is
 * read back from the store rather than kept here.
 */
import { useDispatch, useSelector } from 'react-redux';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { Select } from '@/components/inputs/Select';
import { updateApiEnvironment } from '@/config/apiConfig/actions';
import { selectApiEnvironment } from '@/config/apiConfig/selectors';
import { EApiEnvironments } from '@/config/build';

/**
 * Each value serves as its own label. The list is built once, as it doesn't change.
 */
const options = Object.values(EApiEnvironments).map((value) => ({ label: value, value }));

export function EnvironmentSelector() {
  const dispatch = useDispatch();
  const current = useSelector(selectApiEnvironment);
  return (
    <Select
      label="Config API Environment (before login)"
      options={options}
      value={options.find(({ value }) => value === current)?.value}
      onChange={(apiEnvironment) => {
        // Picking the current environment again must not set off an update.
        if (apiEnvironment !== current) dispatch(updateApiEnvironment({ apiEnvironment }));
      }}
      Icon={() => <SvgIcon name={AppIcons.ArrowDown} width={16} height={8} />}
    />
  );
}
