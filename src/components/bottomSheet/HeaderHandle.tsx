import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { BaseText } from '@/components/text/BaseText';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';

/** The height of a handle with one line in it. */
export const DEFAULT_HANDLE_HEIGHT = 58;

/** The element that names a sheet for assistive technology. */
export const SHEET_TITLE_ID = 'sheetTitle';

type TProps = { children?: string; isVerbatim?: boolean; style?: StyleProp<ViewStyle> };

/**
 * The strip at the top of a sheet, with its title. A sheet can be dragged by it. The kit draws it last, so what
 * is read out is the `SpokenTitle`.
 */
export function HeaderHandle({ children, isVerbatim, style }: TProps) {
  if (!children) return null;
  return (
    <View style={[styles.strip, style]}>
      <BaseText
        aria-hidden
        id={SHEET_TITLE_ID}
        numberOfLines={1}
        style={[styles.title, isVerbatim && styles.verbatim]}
      >
        {children}
      </BaseText>
    </View>
  );
}

/** For those who can't see it, a sheet begins with its title. */
export const SpokenTitle = ({ children }: { children?: string }) =>
  !!children && <View accessible role="heading" aria-label={children} style={styles.spoken} />;

const styles = StyleSheet.create({
  spoken: { height: DEFAULT_HANDLE_HEIGHT },
  strip: {
    justifyContent: 'center',
    minHeight: DEFAULT_HANDLE_HEIGHT,
    paddingVertical: 16,
    paddingHorizontal: GRID_OFFSET_HORIZONTAL,
    borderTopLeftRadius: 15,
    borderTopRightRadius: 15,
    borderBottomWidth: 1,
    borderBottomColor: colors.gray200,
    backgroundColor: colors.white,
  },
  title: { ...fonts.SEMIBOLD_16_24, textTransform: 'capitalize' },
  verbatim: { textTransform: 'none' },
});
