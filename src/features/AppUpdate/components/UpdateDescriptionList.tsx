import { ScrollView, StyleSheet } from 'react-native';
import { BaseText } from '@/components/text/BaseText';
import { BulletText } from '@/components/text/BulletText';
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
        const Entry = type === EAppDescriptionRender.Li ? BulletText : Paragraph;
        // biome-ignore lint/suspicious/noArrayIndexKey: the entries never change their order
        return <Entry key={index} text={text} textStyle={styles.text} />;
      })}
    </ScrollView>
  );
}

const Paragraph = ({ text }: { text: string }) => <BaseText style={styles.text}>{text}</BaseText>;

const styles = StyleSheet.create({
  list: { flex: 1 },
  content: { gap: 8 },
  primaryText: fonts.MEDIUM_16_28,
  text: fonts.REGULAR_16_24,
});
