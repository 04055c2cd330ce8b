import { useFocusEffect } from '@react-navigation/native';
import { createContext, type ReactNode, use, useCallback, useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';

/** Takes how much of the screen's bottom messages have to leave free. */
export const MessageRoomContext = createContext<(height: number) => void>(() => {});

type TProps = { style?: StyleProp<ViewStyle>; children?: ReactNode };

/** Buttons at the bottom of a screen: messages show above them. */
export function BottomBar({ style, children }: TProps) {
  const leaveFree = use(MessageRoomContext);
  const [height, setHeight] = useState(0);
  useFocusEffect(
    useCallback(() => {
      leaveFree(height);
      return () => leaveFree(0);
    }, [leaveFree, height]),
  );
  return (
    <View onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)} style={style}>
      {children}
    </View>
  );
}
