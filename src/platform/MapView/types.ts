import type { Ref } from 'react';
import type { ImageSourcePropType, StyleProp, ViewStyle } from 'react-native';
import type { TPosition } from '@/platform/position';

/** The middle of what is seen, and how many degrees of it. */
export type TRegion = TPosition & { latitudeDelta: number; longitudeDelta: number };

export type TMapMarker = {
  id: string;
  coordinate: TPosition;
  image: ImageSourcePropType;
  /** Both are shown in a bubble over the marker that was pressed. */
  title: string;
  description?: string;
};

export type TMapHandle = { animateToRegion(region: TRegion, milliseconds: number): void };

export type TMapViewProps = {
  ref?: Ref<TMapHandle>;
  /** The map goes there whenever this changes; the user may leave it. */
  region: TRegion;
  markers: readonly TMapMarker[];
  markerSize: { width: number; height: number };
  /** Never joins a group. */
  selectedId?: string;
  onPressMarker: (id: string) => void;
  onReady?: () => void;
  onRegionChangeEnd?: (region: TRegion, isGesture: boolean) => void;
  /** The colour of the discs that stand for markers close together. */
  groupColor: string;
  /** How much of the map's lower edge is covered by something else. */
  bottomInset?: number;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};
