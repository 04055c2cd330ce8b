/*
 * Draws a list of tips as cards with a picture, a category and a title. It keeps no state: the
 * handlers that the caller passes decide whether a card can be pressed or removed, and both get
 * the tip's id back, so the caller has to change the list itself.
 */
import { Image, StyleSheet, View } from 'react-native';
import { DeleteButton } from '@/components/buttons/DeleteButton';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';

/**
 * The id is also the key of the card, so it must not occur twice in one list. A tip without an
 * image still keeps the picture's space of 32 by 64.
 */
type TTip = { tipId: string | number; title: string; category?: string; image?: string };

type TProps = {
  tips: readonly TTip[];
  /** Opens a tip. Where there is no way to it, the card only tells of it. */
  onPress?: (tipId: TTip['tipId']) => void;
  /** Gives each card a button that takes it away. */
  onRemove?: (tipId: TTip['tipId']) => void;
};

/** The tips that a post points to. */
export const TipCards = ({ tips, onPress, onRemove }: TProps) => (
  <View style={styles.list}>
    {tips.map(({ tipId, title, category, image }) => {
      // Built once and then put into either wrapper, so a card looks the same whether or not it
      // can be pressed.
      const content = (
        <>
          <Image source={{ uri: image }} resizeMode="contain" style={styles.picture} />
          <View style={styles.words}>
            <BaseText style={fonts.MEDIUM_16_24}>{category}</BaseText>
            <BaseText style={fonts.REGULAR_14_20}>{title}</BaseText>
          </View>
        </>
      );
      // The delete button is a sibling of the pressable card, not its child, so removing a tip
      // doesn't also open it.
      return (
        <View key={tipId}>
          {onPress ? (
            <PressableOpacity onPress={() => onPress(tipId)} style={styles.card}>
              {content}
            </PressableOpacity>
          ) : (
            <View style={[styles.card, onRemove && styles.removable]}>{content}</View>
          )}
          {onRemove && (
            <DeleteButton
              accessibilityLabel={translate('mobile.feed.post.tip.remove', { title })}
              onPress={() => onRemove(tipId)}
            />
          )}
        </View>
      );
    })}
  </View>
);

const styles = StyleSheet.create({
  list: { gap: 8 },
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    padding: 8,
    borderRadius: 4,
    backgroundColor: colors.secondary050,
  },
  removable: { paddingRight: 48 },
  picture: { width: 32, height: 64 },
  words: { flex: 1 },
});
