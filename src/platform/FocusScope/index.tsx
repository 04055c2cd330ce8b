import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useLayer } from '@/utils/taps';

type TProps = {
  /** The id of the element that names what lies in the scope. */
  titleId?: string;
  children?: ReactNode;
};

/** A layer over its parent that assistive technology doesn't leave while it is there. */
export function FocusScope({ children }: TProps) {
  useLayer();
  return (
    <View accessibilityViewIsModal pointerEvents="box-none" style={StyleSheet.absoluteFill}>
      {children}
    </View>
  );
}
