import CircleDashed from 'lucide-react-native/icons/circle-dashed';
import { colors } from '@/theme/colors';
import { GROUPS } from './catalogue';
import { glyph, type TDrawings } from './kit';

const placeholder = glyph(CircleDashed, { color: colors.gray300, strokeWidth: 1 });

export const drawings: TDrawings = Object.fromEntries(
  GROUPS.pictures.map((name) => [name, placeholder]),
);
