/*
 * Feeds the area coach's brands to BrandPicker and turns a pick into updateSelectedBrand, whose
 * route makes the brand step open the coach's home.
 */
import { useState } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { updateSelectedBrand } from '@/auth/profile/actions';
import { selectVisitAccessBrands } from '@/auth/profile/selectors';
import { LoadingScreen } from '@/components/status/LoadingScreen';
import type { EPrimaryBrand } from '@/config/brands';
import { EAppNavigatorRoutes } from '@/navigation/routes';
import { BrandPicker } from './BrandPicker';

/** Where an area coach with several brands picks the one to work in. */
export function BrandSelector() {
  const dispatch = useDispatch();
  const brands = useSelector(selectVisitAccessBrands);
  const [isLoading, setIsLoading] = useState(false);

  const pick = (brand: EPrimaryBrand) => {
    // Nothing here sets it back: the loading screen stays in the picker's place, so no second
    // brand can be picked meanwhile.
    setIsLoading(true);
    const route = EAppNavigatorRoutes.AREA_COACH_HOME;
    dispatch(updateSelectedBrand({ brand, withReset: true, route }));
  };

  if (isLoading) return <LoadingScreen />;
  // Going back clears the brand, and without a route no home is opened.
  return (
    <BrandPicker
      brands={brands}
      onPick={pick}
      onBack={() => dispatch(updateSelectedBrand({ brand: null }))}
    />
  );
}
