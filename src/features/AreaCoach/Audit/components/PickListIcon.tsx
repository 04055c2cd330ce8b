/*
 * Draws an answer's icon at 24 by 24, letting getPickListIcon pick the picture from the scoring,
 * the bizType and the scoring value.
 */
import type { StyleProp, ViewStyle } from 'react-native';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { colors } from '@/theme/colors';
import type { EScoring } from '../../Visits/standards';
import { getPickListIcon } from '../labels';

/**
 * Also applies when color is passed as undefined, which PicklistTitle does for an answer that
 * isn't selected.
 */
export const DEFAULT_ICON_COLOR = colors.gray400;

type TProps = {
  scoring?: EScoring;
  scoringValue?: number;
  bizType?: string;
  color?: string;
  containerStyle?: StyleProp<ViewStyle>;
};

/** How an answer is judged, as a picture. */
export const PickListIcon = ({
  scoring,
  scoringValue,
  bizType,
  color = DEFAULT_ICON_COLOR,
  containerStyle,
}: TProps) => (
  <SvgIcon
    name={getPickListIcon(scoring, bizType, scoringValue)}
    width={24}
    height={24}
    color={color}
    containerStyle={containerStyle}
  />
);
