import { useFocusEffect } from '@react-navigation/native';
import { createContext, type ReactNode, use, useCallback, useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';

/** Takes how much of the screen's bottom messages have to leave free, until the function is called that it gives. */
export const MessageRoomContext = createContext((_height: number) => () => {});

/** While the calling screen shows, messages leave so much free at its bottom. */
export function useMessageRoom(height: number) {
  const leaveFree = use(MessageRoomContext);
  useFocusEffect(useCallback(() => leaveFree(height), [leaveFree, height]));
}

type TProps = { style?: StyleProp<ViewStyle>; children?: ReactNode };

/** Buttons at the bottom of a screen: messages show above them. */
export function BottomBar({ style, children }: TProps) {
  const [height, setHeight] = useState(0);
  useMessageRoom(height);
  return (
    <View onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)} style={style}>
      {children}
    </View>
  );
}
