/*
 * Draws a card with a restaurant's name under a picture, its title beyond a dividing line, and a
 * settings button laid over the corner. It is memoized, so a parent that passes a new
 * onSettingsPress at every render makes it render every time too.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { IconButton } from '@/components/buttons/IconButton';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { DEFAULT_HIT_SLOP } from '@/theme/metrics';
import { DEFAULT_BLANK } from '@/utils/constants';

/**
 * The defaults step in for undefined only. An empty name stays empty, and minHeight then keeps its
 * line open.
 */
type TProps = { name?: string; title?: string; onSettingsPress: () => void };

/** Which restaurant this is, with the way to what its leaders say about it. */
export const ProfileCard = memo(function ProfileCard({
  name = DEFAULT_BLANK,
  title = DEFAULT_BLANK,
  onSettingsPress,
}: TProps) {
  return (
    <View style={styles.card}>
      <View style={styles.name}>
        <SvgIcon name={AppIcons.DefaultAvatar} width={92} height={83} />
        <BaseText role="heading" style={styles.nameText}>
          {name}
        </BaseText>
      </View>
      <View style={styles.line} />
      <BaseText style={styles.title}>{title.trim()}</BaseText>
      <View style={styles.settings}>
        <IconButton
          accessibilityLabel={translate('mobile.storeProfile.headerTitle')}
          iconName={AppIcons.Settings}
          iconWidth={24}
          iconHeight={24}
          hitSlop={DEFAULT_HIT_SLOP}
          onPress={onSettingsPress}
        />
      </View>
    </View>
  );
});

/**
 * The absolute position takes settings out of the row, so name and title share the width equally
 * by flex: 1. The line must stretch itself, since the row centres its children and the line has no
 * content to give it a height.
 */
const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    // As an address of six lines.
    minHeight: 146,
    padding: 12,
    borderTopWidth: 1,
    borderBottomWidth: 1,
    borderColor: colors.gray200,
    backgroundColor: colors.white,
  },
  name: { flex: 1, alignItems: 'center' },
  nameText: { ...fonts.BOLD_16_24, minHeight: 24, textAlign: 'center' },
  line: { alignSelf: 'stretch', width: 1, backgroundColor: colors.gray200 },
  title: { ...fonts.REGULAR_14_20, flex: 1 },
  settings: { position: 'absolute', top: 8, start: 8 },
});
