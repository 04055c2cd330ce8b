/*
 * Draws one row of a list of people: an avatar made from the name, and beside it the name with the
 * role below. The name is put together once, so avatar and text can't differ.
 */
import { StyleSheet, View } from 'react-native';
import { AvatarByLetter } from '@/components/images/AvatarByLetter';
import { BaseText } from '@/components/text/BaseText';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { getFullName } from '@/utils/texts';

type TProps = {
  firstName?: string | null;
  lastName?: string | null;
  operationalRole?: string | null;
};

/** A person in a list: name and role. */
export function UserRecordItem({ operationalRole, ...person }: TProps) {
  // `person` holds whatever props are left when the role is taken out, so a prop added to `TProps`
  // reaches `getFullName` as well.
  const name = getFullName(person);
  return (
    <View style={styles.row}>
      <AvatarByLetter name={name} />
      <View style={styles.texts}>
        <BaseText style={fonts.MEDIUM_16_24}>{name}</BaseText>
        <BaseText style={styles.role}>{operationalRole}</BaseText>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    padding: GRID_OFFSET_HORIZONTAL,
  },
  texts: { flex: 1, gap: 4 },
  // As high without a role, so that all rows are.
  role: { ...fonts.REGULAR_14_20, minHeight: 20, color: colors.gray500 },
});
