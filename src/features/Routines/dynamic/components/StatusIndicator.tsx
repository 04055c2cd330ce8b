import { StyleSheet, View } from 'react-native';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { BaseText } from '@/components/text/BaseText';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';

const LINE_HEIGHT = 20;

type TProps = {
  /** The first of the shift has no line above it. */
  isBegin: boolean;
  status: string;
  /** A drawing's name, read from `AppIcons`. */
  iconName: string;
};

/** Ties a routine to the one before it, and tells how it stands. */
export const StatusIndicator = ({ isBegin, status, iconName }: TProps) => (
  <View style={styles.row}>
    <View style={styles.track}>
      {!isBegin && <View style={[styles.line, styles.lineAbove]} />}
      <SvgIcon name={iconName} width={26} height={26} />
      <View style={[styles.line, styles.lineBelow]} />
    </View>
    <BaseText style={[styles.status, !isBegin && styles.lowered]}>{status}</BaseText>
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 8 },
  track: { width: 30, alignItems: 'center' },
  line: { width: 1, backgroundColor: colors.gray300 },
  lineAbove: { height: LINE_HEIGHT },
  lineBelow: { flex: 1, minHeight: 10 },
  status: {
    ...fonts.MEDIUM_12_16,
    marginTop: 5,
    color: colors.gray500,
    textTransform: 'uppercase',
  },
  lowered: { marginTop: 5 + LINE_HEIGHT },
});
