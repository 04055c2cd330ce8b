import { type ReactNode, useState } from 'react';
import {
  ActivityIndicator,
  type ColorValue,
  Image,
  type ImageProps,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { images } from '@/components/images/images';
import { colors } from '@/theme/colors';
import { INDICATOR_SIZE_SMALL } from '@/theme/metrics';

type TProps = Pick<ImageProps, 'source' | 'resizeMode'> & {
  style?: StyleProp<ViewStyle>;
  borderRadius?: number;
  /** Of the box that stands in for the picture. */
  backgroundColor?: ColorValue;
  loadingStyle?: { size?: number | 'small' | 'large'; color?: ColorValue };
  isShowActivity?: boolean;
  placeholderSize?: number;
  /** Lies over the picture. */
  children?: ReactNode;
};

/** A picture with a stand-in until it has come, and for good when it can't. */
export function ImageWithPlaceholder({
  source,
  style,
  resizeMode,
  borderRadius,
  backgroundColor = colors.gray200,
  loadingStyle,
  isShowActivity = true,
  placeholderSize = 100,
  children,
}: TProps) {
  const [hasEnded, setHasEnded] = useState(false);
  const [hasFailed, setHasFailed] = useState(false);
  return (
    <View style={style}>
      <Image
        source={source}
        resizeMode={resizeMode}
        onError={() => setHasFailed(true)}
        onLoadEnd={() => setHasEnded(true)}
        style={[styles.picture, { borderRadius }]}
      />
      {(!hasEnded || hasFailed) && (
        <View style={[styles.placeholder, { backgroundColor, borderRadius }]}>
          {isShowActivity && !hasFailed && (
            <ActivityIndicator
              size={loadingStyle?.size ?? INDICATOR_SIZE_SMALL}
              color={loadingStyle?.color ?? colors.gray400}
            />
          )}
          <Image
            source={images.imagePlaceholder}
            resizeMode="contain"
            style={{ width: placeholderSize, height: placeholderSize }}
          />
        </View>
      )}
      {children && <View style={StyleSheet.absoluteFill}>{children}</View>}
    </View>
  );
}

const styles = StyleSheet.create({
  // An image has a size of its own otherwise.
  picture: { ...StyleSheet.absoluteFill, width: '100%', height: '100%' },
  // A browser drops a press that began on it when the picture comes meanwhile.
  placeholder: {
    ...StyleSheet.absoluteFill,
    pointerEvents: 'none',
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
  },
});
