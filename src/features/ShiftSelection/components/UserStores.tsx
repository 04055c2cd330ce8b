import type { ReactNode } from 'react';
import { useSelector } from 'react-redux';
import { userStores } from '@/auth/profile/actions';
import { selectProfileStores } from '@/auth/profile/selectors';
import type { TUserProfile } from '@/auth/profile/types';
import { useRequest } from '@/components/hooks/useRequest';
import { Loaded } from '@/components/status/Loaded';
import { useFeatureDecisions } from '@/config/featureToggles/hooks';
import type { TUserStore } from '@/features/stores/types';
import { emptyArray } from '@/state/slices';

type TStores = readonly TUserStore[];

type TProps = {
  /** Which of them: the user's own, unless told otherwise. */
  select?: (state: { profile: TUserProfile }) => TStores | undefined;
  children: (stores: TStores) => ReactNode;
};

/** The user's restaurants. The profile has none after a shift: whoever leads one needs no others. */
export function UserStores({ select = selectProfileStores, children }: TProps) {
  const { includeTemporaryStoresFlow } = useFeatureDecisions();
  const isKnown = useSelector(selectProfileStores) !== undefined;
  const stores: TStores = useSelector(select) ?? emptyArray;
  return (
    <Loaded
      data={isKnown ? stores : undefined}
      {...useRequest(userStores)}
      onlyMissing={!includeTemporaryStoresFlow()}
    >
      {children}
    </Loaded>
  );
}
