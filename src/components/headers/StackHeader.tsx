import { Header, type StackHeaderProps } from '@react-navigation/stack';
import { Animated } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ACTUAL_HEADER_HEIGHT } from '@/theme/metrics';
import { useScreenFocus } from './useScreenFocus';

/** A stack's own header. Its title keeps its height under any status bar, however high that is. */
export function StackHeader({ options, ...rest }: StackHeaderProps) {
  const { top } = useSafeAreaInsets();
  const headerStyle = [options.headerStyle, { height: top + ACTUAL_HEADER_HEIGHT }];
  return <Header {...rest} options={{ ...options, headerStyle }} />;
}

type TTitleProps = Parameters<
  Exclude<StackHeaderProps['options']['headerTitle'], string | undefined>
>[0];

export const StackTitle = ({ children, style, allowFontScaling, onLayout }: TTitleProps) => (
  <Animated.Text
    ref={useScreenFocus()}
    role="heading"
    aria-level={1}
    numberOfLines={1}
    allowFontScaling={allowFontScaling}
    onLayout={onLayout}
    style={style}
  >
    {children}
  </Animated.Text>
);
