import type { ComponentProps } from 'react';
import { IS_RTL } from '@/platform/facts';
import { colors } from '@/theme/colors';
import { AppIcons } from './AssetsManager';
import { SvgIcon } from './SvgIcon';

type TProps = Omit<ComponentProps<typeof SvgIcon>, 'name' | 'isRTL'>;

/** At the end of what leads to another screen; points the way that is read. */
export const ForwardArrow = (props: TProps) => (
  <SvgIcon
    name={AppIcons.ArrowRight}
    width={16}
    height={16}
    color={colors.gray400}
    isRTL={IS_RTL}
    {...props}
  />
);
