/*
 * Draws a close button at the right end of its parent, kept below the status bar or notch by the
 * top safe area inset.
 */
import { StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { createHitSlop } from '@/utils/sizes';

/** The cross above a photo. */
export function ImageViewerModalHeader({ closePreviewModal }: { closePreviewModal: () => void }) {
  // The inset counts only above 25: an inset of 47 gives a margin of 47, an inset of 0 still gives
  // 25.
  const { top } = useSafeAreaInsets();
  return (
    <PressableOpacity
      accessibilityLabel={translate('common.close')}
      hitSlop={area}
      onPress={closePreviewModal}
      style={[styles.cross, { marginTop: Math.max(top, 25) }]}
    >
      <SvgIcon name={AppIcons.Close} width={20} height={20} color={colors.white} />
    </PressableOpacity>
  );
}

/**
 * Widens the touch area, as the cross itself is only 20 by 20.
 */
const area = createHitSlop({ top: 30, bottom: 30, left: 30, right: 30 });

const styles = StyleSheet.create({ cross: { alignSelf: 'flex-end', marginRight: 25 } });
