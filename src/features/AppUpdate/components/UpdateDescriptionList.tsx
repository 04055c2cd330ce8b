/*
 * Renders an optional heading and the parsed entries of a description in a scrolling list, in the
 * order given. An empty heading is left out, and missing descriptions count as none.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { BaseText } from '@/components/text/BaseText';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { EAppDescriptionRender } from '../constants';
import type { TDescriptionEntry } from '../descriptions';

type TProps = { primaryText: string; descriptions?: readonly TDescriptionEntry[] };

/** What an update brings. */
export function UpdateDescriptionList({ primaryText, descriptions = [] }: TProps) {
  return (
    <ScrollView style={styles.list} contentContainerStyle={styles.content}>
      {primaryText !== '' && <BaseText style={styles.primaryText}>{primaryText}</BaseText>}
      {descriptions.map(({ type, text }, index) => {
        // Whatever isn't a bullet point is shown as a paragraph, so a new entry type would need
        // its own case here.
        const Entry = type === EAppDescriptionRender.Li ? BulletPoint : Paragraph;
        // biome-ignore lint/suspicious/noArrayIndexKey: the entries never change their order
        return <Entry key={index} text={text} />;
      })}
    </ScrollView>
  );
}

type TEntryProps = { text: string };

const Paragraph = ({ text }: TEntryProps) => <BaseText style={styles.text}>{text}</BaseText>;

/**
 * The text takes the width left beside the bullet, so long entries wrap there instead of running
 * out of the row.
 */
const BulletPoint = ({ text }: TEntryProps) => (
  <View style={styles.point}>
    <View style={styles.bullet} />
    <BaseText style={[styles.text, styles.pointText]}>{text}</BaseText>
  </View>
);

/**
 * The radius is half of this, 4 for a size of 8, which makes the square a circle.
 */
const BULLET_SIZE = 8;

const styles = StyleSheet.create({
  list: { flex: 1 },
  content: { gap: 8 },
  primaryText: fonts.MEDIUM_16_28,
  text: fonts.REGULAR_16_24,
  point: { flexDirection: 'row', gap: 8 },
  pointText: { flex: 1 },
  bullet: {
    width: BULLET_SIZE,
    height: BULLET_SIZE,
    marginTop: 8,
    borderRadius: BULLET_SIZE / 2,
    backgroundColor: colors.primary500,
  },
});
