import { useMemo } from 'react';
import { useSelected } from '@/components/hooks/useSelected';
import { colors } from '@/theme/colors';
import { EVisitTypePermission } from '../../Visits/constants';
import { selectAllVisitTypes } from '../../Visits/selectors';

/** How the calendar draws a visit: by its type, if the coach may create such visits. */
export function useCreatableTypes() {
  const types = useSelected(selectAllVisitTypes, EVisitTypePermission.CREATION);
  return useMemo(() => {
    const byName = new Map(types?.map((type) => [type.name, type]));
    return {
      colorOf: (name = '') => byName.get(name)?.backgroundColor ?? colors.gray100,
      iconOf: (name = '') => byName.get(name)?.iconUrl,
    };
  }, [types]);
}

export type TVisitTypes = ReturnType<typeof useCreatableTypes>;
