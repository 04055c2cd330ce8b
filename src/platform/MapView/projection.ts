import type { TPosition } from '@/platform/position';
import type { TMapMarker, TRegion } from './types';

type TSize = { width: number; height: number };
export type TPoint = { x: number; y: number };

/** From degrees to pixels of a map that shows at least the whole region. */
export function createProjection(region: TRegion, { width, height }: TSize) {
  // A degree of longitude gets shorter towards the poles.
  const shrink = Math.cos((region.latitude * Math.PI) / 180);
  const pixelsPerLongitude = Math.min(
    width / region.longitudeDelta,
    (height / region.latitudeDelta) * shrink,
  );
  const pixelsPerLatitude = pixelsPerLongitude / shrink;

  return {
    pixelsPerLongitude,
    pixelsPerLatitude,
    toPoint: ({ latitude, longitude }: TPosition): TPoint => ({
      x: width / 2 + (longitude - region.longitude) * pixelsPerLongitude,
      y: height / 2 - (latitude - region.latitude) * pixelsPerLatitude,
    }),
    /** Also true around the map, where a short drag leads. */
    isNear: ({ x, y }: TPoint) =>
      Math.abs(x - width / 2) < width && Math.abs(y - height / 2) < height,
  };
}
type TProjection = ReturnType<typeof createProjection>;

/** Markers nearer to each other than this many pixels are drawn as one disc. */
const GROUP_DISTANCE = 36;

export type TMarkerGroup = { id: string; coordinate: TPosition; markers: TMapMarker[] };

/**
 * The markers on and around the map, those together that would cover each other. The selected one
 * stays by itself.
 */
export function groupMarkers(
  markers: readonly TMapMarker[],
  { toPoint, isNear }: Pick<TProjection, 'toPoint' | 'isNear'>,
  selectedId?: string,
): TMarkerGroup[] {
  const groups: (TMarkerGroup & { point: TPoint })[] = [];
  for (const marker of markers) {
    const point = toPoint(marker.coordinate);
    if (!isNear(point)) continue;
    const near =
      marker.id === selectedId
        ? undefined
        : groups.find(
            (group) =>
              group.id !== selectedId &&
              Math.hypot(group.point.x - point.x, group.point.y - point.y) < GROUP_DISTANCE,
          );
    if (near) near.markers.push(marker);
    else groups.push({ id: marker.id, coordinate: marker.coordinate, point, markers: [marker] });
  }
  return groups;
}

/** What is seen after a press on a group: the place of its first marker, twice as near. */
export const closerTo = ({ coordinate }: TMarkerGroup, region: TRegion): TRegion => ({
  ...coordinate,
  latitudeDelta: region.latitudeDelta / 2,
  longitudeDelta: region.longitudeDelta / 2,
});
