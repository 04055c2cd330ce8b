import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { PulsingView } from '@/platform/PulsingView';
import { colors } from '@/theme/colors';

/** One box of the placeholder: its size, margins and corners. */
export type TBone = ViewStyle & { key?: string };

type TSkeletonProps = {
  isLoading: boolean;
  layout: readonly TBone[];
  containerStyle?: StyleProp<ViewStyle>;
  testID?: string;
  children?: ReactNode;
};

/**
 * Grey boxes in place of what is still loading; then the content. A finger presses what they lie on: a browser
 * knows of no press where the box that it began on has gone before its end.
 */
export function Skeleton({ isLoading, layout, containerStyle, testID, children }: TSkeletonProps) {
  return (
    <View
      testID={testID}
      style={[containerStyle, isLoading && styles.loading]}
      aria-busy={isLoading}
    >
      {isLoading
        ? layout.map(({ key, ...bone }, index) => (
            <PulsingView key={key ?? index} style={[styles.bone, bone]} />
          ))
        : children}
    </View>
  );
}

const styles = StyleSheet.create({
  loading: { pointerEvents: 'none' },
  bone: { backgroundColor: colors.gray200, borderRadius: 4 },
});
