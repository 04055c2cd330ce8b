import { StyleSheet } from 'react-native';
import { isQvr } from '@/config/brands';

type TStyles = Parameters<typeof StyleSheet.create>[0];

/** A style sheet in which the running app's brand may change single properties. */
export function createStyleSheet<Styles extends TStyles>({
  commonStyles,
  brandsStyles,
}: {
  commonStyles: Styles & TStyles;
  brandsStyles?: { qvr?: TStyles };
}) {
  const styles = { ...commonStyles };
  const brandStyles = (isQvr && brandsStyles?.qvr) || {};
  for (const [name, style] of Object.entries(brandStyles)) {
    Object.assign(styles, { [name]: { ...styles[name], ...style } });
  }
  return StyleSheet.create<Styles>(styles);
}
