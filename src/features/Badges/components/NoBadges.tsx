/*
 * Stands in for a list of badges that is empty: a picture, mirrored for right-to-left languages,
 * with a line on how badges are awarded beside it.
 */
import { StyleSheet, View } from 'react-native';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { IS_RTL } from '@/platform/facts';
import { fonts } from '@/theme/fonts';
import { createParentTestIDObject } from '@/utils/testIds';

/**
 * BadgesWidget builds its own IDs under the same parent name, so the names must differ between the
 * two.
 */
const testIDs = createParentTestIDObject('BadgesWidget', ['BadgesStack', 'EmptyBadgesDescription']);

export const NoBadges = () => (
  <View style={styles.row}>
    <View {...testIDs.BadgesStack}>
      <SvgIcon name={AppIcons.EmptyBadgesStack} width={138} height={96} isRTL={IS_RTL} />
    </View>
    <BaseText nativeComponentTestProps={testIDs.EmptyBadgesDescription} style={styles.text}>
      {translate('mobile.badges.awardDescription')}
    </BaseText>
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 16 },
  text: { ...fonts.REGULAR_14_24, flex: 1 },
});
