import { memo } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { SvgIconFromUri } from '@/components/images/SvgIconFromUri';
import { BaseText } from '@/components/text/BaseText';
import { colors } from '@/theme/colors';
import { DROVBOT_SEMI_BOLD_VISIT_TYPE } from '@/theme/typography';
import { createParentTestIDObject } from '@/utils/testIds';
import { DEFAULT_DEBOUNCE_WAIT } from '@/utils/time';
import { THIRD_PARTY_LABEL } from '../constants';
import { removeThirdPartyLabel } from '../families';
import type { TVisitTypeTile } from '../types';

const visitTypeIconTestIds = createParentTestIDObject('VisitTypeIcon', ['Icon', 'ThirdParty']);

type TProps = {
  type: TVisitTypeTile;
  iconSize?: number;
  /** Leaves out the name, for a picture of what there is. */
  isOnlyIcon?: boolean;
  /** Without it the tile can't be pressed. */
  onPress?: () => void;
  /** The size, unless it is the common one. */
  containerStyle?: StyleProp<ViewStyle>;
};

/** The tile of a visit type, in its colour. */
export const HomeVisitTypeIcon = memo(function HomeVisitTypeIcon({
  type: { name, iconUrl, backgroundColor, isThirdParty },
  iconSize = 36,
  isOnlyIcon = false,
  onPress,
  containerStyle,
}: TProps) {
  return (
    <PressableOpacity
      {...visitTypeIconTestIds.Icon}
      disabled={!onPress}
      role={onPress ? 'button' : 'img'}
      aria-label={name}
      debounceTime={DEFAULT_DEBOUNCE_WAIT}
      onPress={onPress}
      style={[styles.tile, { backgroundColor }, containerStyle]}
    >
      <SvgIconFromUri
        iconUrl={iconUrl}
        iconSize={iconSize}
        iconWidth={2 * iconSize}
        color={colors.white}
      />
      {!isOnlyIcon && (
        <>
          <BaseText numberOfLines={3} style={styles.name}>
            {isThirdParty ? removeThirdPartyLabel(name) : name}
          </BaseText>
          {isThirdParty && (
            <View {...visitTypeIconTestIds.ThirdParty} style={styles.tag}>
              <BaseText style={styles.name}>{THIRD_PARTY_LABEL}</BaseText>
            </View>
          )}
        </>
      )}
    </PressableOpacity>
  );
});

const styles = StyleSheet.create({
  tile: {
    width: 82,
    height: 90,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    padding: 4,
    borderRadius: 8,
    overflow: 'hidden',
  },
  // Below its last line, what reaches under it would be cut off.
  name: { ...DROVBOT_SEMI_BOLD_VISIT_TYPE, paddingBottom: 2, textAlign: 'center' },
  tag: {
    paddingVertical: 2,
    paddingHorizontal: 4,
    borderRadius: 2,
    backgroundColor: colors.black,
  },
});
