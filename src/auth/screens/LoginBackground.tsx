import type { PropsWithChildren } from 'react';
import { Image, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { AppsImages } from '@/components/images/AppsImages';
import { images } from '@/components/images/images';
import { isFyrBot } from '@/config/brands';
import { colors } from '@/theme/colors';

type TProps = PropsWithChildren<{ style?: StyleProp<ViewStyle> }>;

/** The app's own picture behind what is shown before a sign-in; brand B's has a colour only. */
export const LoginBackground = ({ style, children }: TProps) => (
  <View style={[styles.background, style]}>
    <Image source={images[AppsImages.LoginBackground]} resizeMode="cover" style={styles.image} />
    {children}
  </View>
);

const styles = StyleSheet.create({
  background: { flex: 1, backgroundColor: isFyrBot ? '#7700EF' : colors.primary500 },
  // In a browser a picture keeps its own size unless it is told another.
  image: { ...StyleSheet.absoluteFill, width: '100%', height: '100%' },
});
