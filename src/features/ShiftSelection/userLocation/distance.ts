/*
 * Computes the great-circle distance in kilometres between two positions with the haversine
 * formula, taking the earth as a sphere.
 */
import type { TPosition } from '../types';

const EARTH_RADIUS_IN_KM = 6371.0088;

const toRadians = (degrees: number) => (degrees * Math.PI) / 180;

/** The way as the crow flies. */
export function getDistanceFromLatLonInKm(from: TPosition, { latitude, longitude }: TPosition) {
  const halfLatitude = toRadians(latitude - from.latitude) / 2;
  const halfLongitude = toRadians(longitude - from.longitude) / 2;
  const haversine =
    Math.sin(halfLatitude) ** 2 +
    Math.cos(toRadians(from.latitude)) *
      Math.cos(toRadians(latitude)) *
      Math.sin(halfLongitude) ** 2;
  // Rounding can lift the root just above 1 for opposite points, where asin would give NaN.
  return 2 * EARTH_RADIUS_IN_KM * Math.asin(Math.min(1, Math.sqrt(haversine)));
}
