/*
 * Shows markers on a Google map and draws those that would cover each other as one disc with their
 * number. The region the map last reported is kept as `seen`, and the groups are worked out from
 * it. A press on a marker goes to the caller, while a press on a disc moves the map closer. The
 * end of that movement reports a new region, which may split the disc.
 */
import { useImperativeHandle, useMemo, useRef, useState } from 'react';
import { Image, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import NativeMap, { Marker, PROVIDER_GOOGLE } from 'react-native-maps';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { ALLOW_FONT_SCALING } from '@/utils/device';
import { closerTo, createProjection, groupMarkers } from './projection';
import type { TMapViewProps } from './types';

export type { TMapHandle, TMapMarker, TMapViewProps, TRegion } from './types';

const ZOOM_MS = 300;

function KeyedMap({
  ref,
  region,
  markers,
  markerSize,
  selectedId,
  onPressMarker,
  onReady,
  onRegionChangeEnd,
  groupColor,
  bottomInset = 0,
  style,
  testID,
}: TMapViewProps) {
  const map = useRef<NativeMap>(null);
  const window = useWindowDimensions();
  // Starts as the given region and then follows only what the map reports, so a new `region`
  // counts for the groups once the map has got there.
  const [seen, setSeen] = useState(region);
  useImperativeHandle(ref, () => ({
    animateToRegion: (next, milliseconds) => map.current?.animateToRegion(next, milliseconds),
  }));
  // The projection takes the window's size for the map's, so distances are those of a map that
  // fills the window.
  const groups = useMemo(
    () => groupMarkers(markers, createProjection(seen, window), selectedId),
    [markers, seen, window, selectedId],
  );

  return (
    <NativeMap
      ref={map}
      provider={PROVIDER_GOOGLE}
      region={region}
      onMapReady={() => onReady?.()}
      onRegionChangeComplete={(next, { isGesture = false }) => {
        // Comes when a movement is over, so the groups stay as they are during it. The caller
        // hears of it too, and a missing `isGesture` counts as false.
        setSeen(next);
        onRegionChangeEnd?.(next, isGesture);
      }}
      mapPadding={{ top: 0, left: 0, right: 0, bottom: bottomInset }}
      showsUserLocation
      showsMyLocationButton
      zoomEnabled
      zoomControlEnabled
      scrollDuringRotateOrZoomEnabled
      style={style}
      testID={testID}
    >
      {groups.map((group) => {
        // A group has at least one marker; the check below is what tells the type checker.
        const [marker] = group.markers;
        if (marker && group.markers.length === 1) {
          return (
            <Marker
              key={marker.id}
              identifier={marker.id}
              coordinate={marker.coordinate}
              title={marker.title}
              description={marker.description}
              onPress={() => onPressMarker(marker.id)}
            >
              <Image source={marker.image} style={markerSize} resizeMode="contain" />
            </Marker>
          );
        }
        // A group bears the id of its first marker. The prefix keeps its key apart from that
        // marker's own, so React makes a new one when a single marker becomes a disc or the other
        // way round.
        return (
          <Marker
            key={`group ${group.id}`}
            coordinate={group.coordinate}
            onPress={() => map.current?.animateToRegion(closerTo(group, seen), ZOOM_MS)}
          >
            <View style={[styles.group, { backgroundColor: groupColor }]}>
              <Text allowFontScaling={ALLOW_FONT_SCALING} style={styles.count}>
                {group.markers.length}
              </Text>
            </View>
          </Marker>
        );
      })}
    </NativeMap>
  );
}

/**
 * A map with markers, the user's own place and the usual controls. A phone ends an app whose map has no key:
 * in a build without one its place stays empty.
 */
export const MapView = process.env.EXPO_PUBLIC_GOOGLE_MAPS_API_KEY
  ? KeyedMap
  : ({ style, testID }: TMapViewProps) => <View style={style} testID={testID} />;

const styles = StyleSheet.create({
  group: {
    width: 44,
    height: 44,
    borderRadius: 22,
    alignItems: 'center',
    justifyContent: 'center',
  },
  count: { ...fonts.BOLD_14_20, color: colors.white },
});
