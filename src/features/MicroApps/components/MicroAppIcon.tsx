/*
 * Draws a square SVG picture from the text that useIconLoaded yields for a URL. As long as there
 * is no such text, a skeleton around a grey box of the same size takes its place, so the layout
 * around it doesn't move when the picture arrives.
 */
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { SvgXml } from 'react-native-svg';
import { useIconLoaded } from '@/components/hooks/useIconLoaded';
import { Skeleton } from '@/components/skeleton/Skeleton';
import { colors } from '@/theme/colors';

type TProps = { imageUrl?: string; size: number; style?: StyleProp<ViewStyle> };

/** A micro-app's picture. Where there is none its place stays grey. */
export function MicroAppIcon({ imageUrl, size, style }: TProps) {
  const { xml, imageLoaded } = useIconLoaded(imageUrl);
  const place = { width: size, height: size, borderRadius: 0 };
  return (
    <View style={style}>
      {xml ? (
        <SvgXml xml={xml} width={size} height={size} color={colors.primary500} />
      ) : (
        <Skeleton isLoading={!imageLoaded} containerStyle={place} layout={[place]}>
          <View style={[place, { backgroundColor: colors.gray200 }]} />
        </Skeleton>
      )}
    </View>
  );
}
