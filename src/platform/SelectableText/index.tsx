import type { ReactNode } from 'react';
import { StyleSheet, Text, TextInput } from 'react-native';
import { IS_IOS } from '@/platform/facts';

type TProps = {
  hasLinks: boolean;
  /** A text. */
  children: ReactNode;
};

/**
 * A text of which people can copy a part. On iOS only a field lets them choose it, and no link can be
 * pressed in there: a text with links is copied whole.
 */
export const SelectableText = ({ hasLinks, children }: TProps) =>
  IS_IOS && !hasLinks ? (
    <TextInput multiline editable={false} scrollEnabled={false} style={styles.field}>
      {children}
    </TextInput>
  ) : (
    <Text selectable>{children}</Text>
  );

const styles = StyleSheet.create({ field: { padding: 0, paddingTop: 0 } });
