import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { Markdown } from '@/components/text/Markdown';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';

/** What the bot says, or that it is about to. */
export const BotRow = ({ children }: { children: ReactNode }) => (
  <View style={styles.row}>
    <SvgIcon
      name={AppIcons.AIBot}
      width={40}
      height={40}
      accessible
      role="img"
      aria-label={translate('mobile.feed.dud.bot.header.text')}
    />
    <View style={styles.column}>{children}</View>
  </View>
);

export const BotBubble = ({ text }: { text: string }) => (
  <View style={styles.bubble}>
    <Markdown isLarge>{text}</Markdown>
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 8 },
  column: { flexShrink: 1, alignItems: 'flex-start', gap: 8 },
  bubble: {
    // A browser would make room for a table or a long word, and nothing would wrap any more.
    maxWidth: '100%',
    minHeight: 40,
    paddingTop: 8,
    paddingHorizontal: 12,
    borderRadius: 12,
    backgroundColor: colors.white,
  },
});
