/*
 * Draws a badge whose text and colours are looked up by tag type and visit type together; a pair
 * for which the lookup gives nothing draws no badge.
 */
import { StyleSheet } from 'react-native';
import { Badge } from '@/components/text/Badge';
import type { EStandardTagType } from '../constants';
import { getStandardTagConfigByType } from '../tags';

type TProps = { type: EStandardTagType; visitType: string };

export function StandardTag({ type, visitType }: TProps) {
  const look = getStandardTagConfigByType(type, visitType);
  if (!look) return null;
  return (
    <Badge
      title={look.textDefault}
      color={look.color}
      background={look.background}
      containerStyle={styles.tag}
    />
  );
}

const styles = StyleSheet.create({ tag: { marginRight: 2, marginBottom: 2 } });
