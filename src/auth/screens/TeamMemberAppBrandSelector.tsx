/*
 * Passes the brands a selector finds in the store to BrandPicker and answers a pick with one
 * updateSelectedBrand action. The screen keeps no state and navigates nowhere itself: the action
 * carries the route and the wish for a reset.
 */
import { useDispatch, useSelector } from 'react-redux';
import { updateSelectedBrand } from '@/auth/profile/actions';
import { selectTeamMemberAppAccessBrands } from '@/auth/profile/selectors';
import type { EPrimaryBrand } from '@/config/brands';
import { EAppNavigatorRoutes } from '@/navigation/routes';
import { BrandPicker } from './BrandPicker';

/** Where a team member with several brands picks the one to work in. */
export function TeamMemberAppBrandSelector() {
  const dispatch = useDispatch();
  const brands = useSelector(selectTeamMemberAppAccessBrands);

  const pick = (brand: EPrimaryBrand) => {
    const route = EAppNavigatorRoutes.TEAM_MEMBER_APP;
    dispatch(updateSelectedBrand({ brand, withReset: true, route }));
  };

  return <BrandPicker brands={brands} onPick={pick} />;
}
