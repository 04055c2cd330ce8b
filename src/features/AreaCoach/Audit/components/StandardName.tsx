/*
 * Puts a standard's title on one row: an optional icon, the level prefix joined to the name, and
 * the safety code if there is one. The prefix comes from a hook that takes the visit, the summary
 * category and the level.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { BaseText } from '@/components/text/BaseText';
import { fonts } from '@/theme/fonts';
import type { EBizLevel } from '../../Visits/standards';
import { useLevelPrefix } from '../visitBrand';

export type TStandardNameProps = {
  visitId: number;
  name?: string;
  bizLevel?: EBizLevel;
  safetyCode?: string;
  summaryCategory?: string;
  /** Shows in the colour of its answers. */
  isActive?: boolean;
  activeColor?: string;
  icon?: ReactNode;
  containerStyle?: StyleProp<ViewStyle>;
};

/** A standard's level, name and safety code. */
export function StandardName({
  visitId,
  name = '',
  bizLevel,
  safetyCode,
  summaryCategory,
  isActive = false,
  activeColor,
  icon,
  containerStyle,
}: TStandardNameProps) {
  const level = useLevelPrefix(visitId, summaryCategory, bizLevel);
  // False when the row is inactive or has no colour; style arrays skip false. It comes last in
  // both arrays, so a given colour wins over the base style.
  const color = isActive && activeColor !== undefined && { color: activeColor };
  return (
    <View style={[styles.row, containerStyle]}>
      {icon}
      <BaseText style={[styles.name, color]}>{`${level}${name}`}</BaseText>
      {!!safetyCode && <BaseText style={[styles.code, color]}>{safetyCode}</BaseText>}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  name: { ...fonts.MEDIUM_14_20, flex: 1 },
  code: { ...fonts.MEDIUM_14_20, marginLeft: 10, textAlign: 'right' },
});
