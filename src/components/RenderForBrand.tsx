import type { ReactNode } from 'react';
import { useSelector } from 'react-redux';
import { selectPrimaryBrand } from '@/auth/profile/selectors';
import type { EPrimaryBrand } from '@/config/brands';

type TProps = {
  /** Show the children to these brands only. */
  brands?: readonly EPrimaryBrand[];
  /** Show them to all but these. `brands` wins. */
  ignoreBrands?: readonly EPrimaryBrand[];
  children: ReactNode;
};

export function RenderForBrand({ brands, ignoreBrands, children }: TProps) {
  const brand = useSelector(selectPrimaryBrand);
  const isIn = (list: readonly string[]) => brand != null && list.includes(brand);
  const isShown = brands ? isIn(brands) : !ignoreBrands || !isIn(ignoreBrands);
  return isShown ? children : null;
}
