import { useState } from 'react';
import {
  Image,
  type ImageProps,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { LoadingOverlay } from '@/components/status/LoadingOverlay';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { files } from '@/platform/files';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { useAspectRatio } from './useAspectRatio';

type TProps = Omit<ImageProps, 'source'> & {
  /** A web address, or the path of a file of ours. */
  image?: string;
  /** It lies on something dark. */
  isOnDark?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
};

/** A picture as high as its container, with a spinner until it shows and a word if it can't. */
export function ImageLoader(props: TProps) {
  // Each picture starts anew: one that failed must not speak for the next.
  return <Loader key={props.image} {...props} />;
}

function Loader({
  image = '',
  isOnDark = false,
  containerStyle,
  onError,
  onLoadEnd,
  style,
  ...rest
}: TProps) {
  // Without an address nothing would ever be loaded, or fail.
  const [isLoaded, setIsLoaded] = useState(!image);
  const [hasFailed, setHasFailed] = useState(!image);
  // Until it is known, the picture fills its container.
  const aspectRatio = useAspectRatio(image);

  const isShown = isLoaded && !hasFailed;
  return (
    <View style={[styles.container, containerStyle]}>
      {isLoaded && hasFailed ? (
        <View style={styles.error}>
          <BaseText style={[styles.errorText, isOnDark && styles.lightText]}>
            {translate('mobile.common.photoLoadError')}
          </BaseText>
          <SvgIcon name={AppIcons.NoCamera} width={100} height={100} />
        </View>
      ) : (
        <Image
          source={{ uri: files.toDisplayUri(image) }}
          resizeMode="cover"
          {...rest}
          style={[
            styles.picture,
            aspectRatio ? { aspectRatio } : styles.wide,
            style,
            !isShown && styles.hidden,
          ]}
          onError={(event) => {
            setHasFailed(true);
            onError?.(event);
          }}
          onLoadEnd={() => {
            setIsLoaded(true);
            onLoadEnd?.();
          }}
        />
      )}
      {!isLoaded && <LoadingOverlay containerStyle={isOnDark && styles.clear} />}
    </View>
  );
}

const styles = StyleSheet.create({
  container: { alignItems: 'center', justifyContent: 'center' },
  picture: { height: '100%', maxWidth: '100%' },
  wide: { width: '100%' },
  hidden: { opacity: 0 },
  // Clear of a button in the corner, also where the photo is small.
  error: { alignItems: 'center', gap: 8, paddingHorizontal: 24 },
  errorText: { ...fonts.REGULAR_16_20, textAlign: 'center' },
  lightText: { color: colors.white },
  clear: { backgroundColor: colors.transparent },
});
