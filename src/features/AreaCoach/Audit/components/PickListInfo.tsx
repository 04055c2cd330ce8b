/*
 * Shows an answer's description and auditor note in one of two ways, both drawn by InfoTexts. The
 * button puts them in the shared bottom sheet under the answer's name. The block shows them in
 * place, measures them once they are laid out, and cuts a tall text down until the user asks for
 * the rest.
 */
import { useState } from 'react';
import { LayoutAnimation, StyleSheet, View } from 'react-native';
import { useBottomSheet } from '@/components/bottomSheet/BottomSheetProvider';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { AppIcons } from '@/components/icons/AssetsManager';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { DEFAULT_HIT_SLOP, GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { ActionIcon } from './ActionIcon';
import { InfoTexts } from './InfoTexts';

type TInfo = { description?: string; auditorNote?: string };

/** Opens a sheet with what there is to know about an answer. */
export function PickListInfoButton({ name = '', ...info }: TInfo & { name?: string }) {
  const { handleOpen, setBottomSheetOptions } = useBottomSheet();
  const title = translate('mobile.coach.item.info.title.picklist');
  // The body is an element made at the press, so the sheet keeps the name and texts of that
  // moment. Options are set before the sheet is opened, so that it opens with this content.
  const open = () => {
    setBottomSheetOptions({ title, body: <PickListItemInfo name={name} {...info} /> });
    handleOpen();
  };
  return (
    <ActionIcon
      accessibilityLabel={`${title}: ${name}`}
      iconName={AppIcons.InfoIcon}
      onPress={open}
      style={styles.button}
    />
  );
}

export const PickListItemInfo = ({ name, ...info }: TInfo & { name: string }) => (
  <View style={styles.sheet}>
    <BaseText style={styles.name}>{name}</BaseText>
    <InfoTexts {...info} textStyle={styles.indented} />
  </View>
);

/** Of a longer text, this much shows at first. */
const CLAMPED_HEIGHT = 52;

export const EXPAND_ANIMATION_CONFIG = {
  duration: 200,
  update: { type: LayoutAnimation.Types.easeInEaseOut },
};

/** The same among an answer's second choices. */
export function PickListInfoBlock({ description, auditorNote }: TInfo) {
  const [isLong, setIsLong] = useState(false);
  const [isWhole, setIsWhole] = useState(false);
  // This return has to stay below the state hooks: React needs the same hooks in the same order on
  // every render, even when the texts come and go.
  if (!description && !auditorNote) return null;

  // The first render is unclamped, because the height isn't known before layout. Once the user has
  // asked for the whole text, nothing here clamps it again.
  const isClamped = isLong && !isWhole;
  const showAll = () => {
    // Applies to the next layout change, so it has to come before the state update that causes it.
    LayoutAnimation.configureNext(EXPAND_ANIMATION_CONFIG);
    setIsWhole(true);
  };
  return (
    <View style={[styles.block, isClamped && styles.clamped]}>
      <View
        onLayout={({ nativeEvent }) => {
          // Measured on the inner view, which keeps its natural height while the outer one is cut.
          // A text 80 high makes the outer view 52; one of exactly 52 stays as it is.
          if (nativeEvent.layout.height > CLAMPED_HEIGHT) setIsLong(true);
        }}
      >
        <InfoTexts
          description={description}
          auditorNote={auditorNote}
          headingStyle={styles.smallHeading}
          textStyle={styles.smallText}
        />
      </View>
      {isClamped && (
        <PressableOpacity hitSlop={DEFAULT_HIT_SLOP} onPress={showAll} style={styles.seeMore}>
          <BaseText style={styles.seeMoreText}>
            {`...${translate('mobile.feed.post.content.see.more').toLowerCase()}`}
          </BaseText>
        </PressableOpacity>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  button: { marginRight: 20 },
  sheet: { padding: GRID_OFFSET_HORIZONTAL, gap: 16 },
  name: fonts.MEDIUM_14_24,
  indented: { paddingLeft: 10 },
  block: { marginTop: 12 },
  clamped: { height: CLAMPED_HEIGHT, overflow: 'hidden' },
  smallHeading: fonts.REGULAR_12_16,
  smallText: { ...fonts.REGULAR_12_16, color: colors.gray500 },
  seeMore: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    paddingLeft: 4,
    backgroundColor: colors.white,
  },
  seeMoreText: { ...fonts.REGULAR_12_16, color: colors.blue800 },
});
