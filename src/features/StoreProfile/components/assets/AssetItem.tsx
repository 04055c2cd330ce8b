import { createContext, type ReactNode, use } from 'react';
import { StyleSheet, View } from 'react-native';
import { CheckBox } from '@/components/choices/CheckBox';
import { RadioButton } from '@/components/choices/RadioButton';
import { BaseText } from '@/components/text/BaseText';
import { fonts } from '@/theme/fonts';

const BOX_SIZE = 20;

/** Phones don't say which section a choice belongs to: its name does. */
const SectionContext = createContext('');

type TProps = {
  left: 'checkbox' | 'radio';
  title: string;
  isActive?: boolean;
  /** Given the new state; a chosen radio button counts as on. */
  onPress: (isActive: boolean) => void;
  isReadOnly: boolean;
  isDisabled?: boolean;
  /** What the line says to those who can't change it. */
  readOnlyTitle?: string;
};

/** One thing that a restaurant can have. Those who can't change it see only what it has. */
export function AssetItem({
  left,
  title,
  isActive = false,
  onPress,
  isReadOnly,
  isDisabled = false,
  readOnlyTitle = title,
}: TProps) {
  const section = use(SectionContext);
  if (isReadOnly) {
    return isActive ? <BaseText style={styles.line}>{readOnlyTitle}</BaseText> : null;
  }
  return left === 'checkbox' ? (
    <CheckBox
      isSquare
      width={BOX_SIZE}
      height={BOX_SIZE}
      value={title}
      isActive={isActive}
      isDisabled={isDisabled}
      onPress={onPress}
    />
  ) : (
    <RadioButton
      isFirstElement
      value={title}
      accessibilityLabel={section ? `${title}: ${section}` : title}
      isActive={isActive}
      disabled={isDisabled}
      onPress={() => onPress(true)}
    />
  );
}

/** An asset of which there are several kinds, to choose from while it is on. */
export function AssetGroup({ children, ...item }: TProps & { children: ReactNode }) {
  if (item.isReadOnly) return item.isActive ? children : null;
  return (
    <View style={styles.group}>
      <AssetItem {...item} />
      {item.isActive && <View style={styles.kinds}>{children}</View>}
    </View>
  );
}

/** A section of the form. */
export function AssetContainer({
  header,
  children,
  testID,
}: {
  header: string;
  children: ReactNode;
  testID?: string;
}) {
  return (
    <View role="group" aria-label={header} style={styles.container} testID={testID}>
      <BaseText style={styles.header}>{header}</BaseText>
      <SectionContext value={header}>{children}</SectionContext>
    </View>
  );
}

const styles = StyleSheet.create({
  line: fonts.REGULAR_14_24,
  group: { gap: 16 },
  kinds: { gap: 16, paddingStart: 40 },
  container: { gap: 16 },
  header: fonts.BOLD_16_24,
});
