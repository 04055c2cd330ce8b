/*
 * Draws one tip as a row with picture, title and description, and a bookmark button beside them. A
 * press on the row goes to the stepper with the tip's id alone, and the stepper looks the tip up
 * in the store by it. Callers fit the row to their list through the picture's width, the place to
 * log, and the two slots for more content.
 */
import { type NavigationProp, useNavigation } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { BaseText } from '@/components/text/BaseText';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { logClick } from '@/utils/analytics';
import { type ETipEventLogger, ETipsNavigatorRoutes } from '../constants';
import type { TTip, TTipsParams } from '../types';
import { BookmarkButton } from './BookmarkButton';

type TProps = {
  tip: TTip;
  /** Where the click is noted. */
  where: ETipEventLogger;
  /**
   * The height follows from it as twice the width: 32 gives a picture of 32 by 64.
   */
  pictureWidth: number;
  /**
   * Passed on to the bookmark button as isCross; the rest of the row doesn't depend on it.
   */
  isSaved?: boolean;
  /** Stands between its title and what it is about. */
  children?: ReactNode;
  footer?: ReactNode;
};

/** A tip in a list, which opens it. */
export function TipRow({ tip, where, pictureWidth, isSaved, children, footer }: TProps) {
  const { navigate } = useNavigation<NavigationProp<TTipsParams>>();
  const open = () => {
    navigate(ETipsNavigatorRoutes.TIP_STEPPER, { id: tip.id });
    logClick({ where });
  };
  // The bookmark button stands next to the pressable part and not inside it, so that a press on it
  // doesn't open the tip as well.
  return (
    <View style={styles.row}>
      <PressableOpacity onPress={open} style={styles.tip}>
        <Image
          source={{ uri: tip.image }}
          resizeMode="contain"
          style={{ width: pictureWidth, height: 2 * pictureWidth }}
        />
        <View style={styles.words}>
          <BaseText style={fonts.SEMIBOLD_16_28}>{tip.title}</BaseText>
          {children}
          <BaseText style={fonts.REGULAR_16_28}>{tip.description}</BaseText>
          {footer}
        </View>
      </PressableOpacity>
      <BookmarkButton tip={tip} isCross={isSaved} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    gap: 12,
    paddingVertical: 16,
    paddingHorizontal: GRID_OFFSET_HORIZONTAL,
    backgroundColor: colors.white,
  },
  tip: { flex: 1, flexDirection: 'row', gap: 16 },
  words: { flex: 1 },
});
